import type { Hook } from './hooks.ts';

/** A message is the latest that happened in its conversation, and its sender has read it. */
export const follow: Hook<'Messages'> = (_, records, { Conversation, Sender }) => {
  if (!Conversation) return;
  records.change('Conversations', Conversation, { LastActivity: new Date().toISOString() });
  records.add('ConversationReads', { Conversation, Reader: Sender });
};

/** Only the latest time that somebody has read a conversation says something. */
export const forgetFormer: Hook<'ConversationReads'> = (id, records, { Conversation, Reader }) => {
  if (!Conversation || !Reader) return;
  for (const read of records.of('ConversationReads', 'Conversation', Conversation))
    if (read.Reader === Reader && read.id !== id) records.remove('ConversationReads', read.id);
};
