import { create } from '../../builders/actions.ts';
import { chat } from '../../builders/chat.ts';
import { when } from '../../builders/objects.ts';
import { given, user } from '../../builders/sources.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';
import { partners } from './conversation-rows.ts';

const conversation = given('Conversations');

const thread = (key: ScreenKey) =>
  chat(key, {
    title: 'Conversation',
    about: partners(conversation),
    messages: conversation.Messages,
    writes: { Conversation: conversation },
    // Whoever else takes part may have deleted it meanwhile.
    onVisit: when(conversation.CreatedAt.hasValue, create('ConversationReads', { Conversation: conversation, Reader: user })),
  });

export const threads = [thread('privateConversationThread'), thread('conversationMessages')];
