import { randomInt, randomUUID } from 'node:crypto';
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { Hono } from 'hono';
import { Access } from '../access.ts';
import type { Row } from '../database/database.ts';
import { sql } from '../database/sql.ts';
import { hashPassword, isOutdated, matchPassword, withHashes } from '../passwords.ts';
import { PasswordTries } from '../passwordTries.ts';
import { Refusal, signInFirst } from '../refusal.ts';
import { addressOf, bearerOf, bodyOf } from '../request.ts';
import type { Services } from '../services.ts';

/** Without letters and digits that look alike. */
const letters = 'abcdefghjkmnpqrstuvwxyz23456789';

/** Signing in, and the ways back in. */
export function sessionRoutes(services: Services) {
  const { database, users, sessions, definition, folder, identify } = services;
  const routes = new Hono();
  if (!users?.columns.has('password')) return routes;
  const outbox = join(folder, 'outbox');
  const tries = new PasswordTries();

  const accountWith = (field: 'email' | 'username', name: unknown) => {
    const column = users.columns.get(field);
    return column && database.get(sql`SELECT id, password FROM ${users.name} WHERE ${column.name} = ${String(name).trim()} COLLATE NOCASE`);
  };

  /** Stores an account's password as those of today. */
  const renew = async ({ id, password }: Row, given: string) => {
    if (!isOutdated(password as string)) return;
    const hash = await hashPassword(given);
    database.run(sql`UPDATE ${users.name} SET password = ${hash} WHERE id = ${id!} AND password = ${password!}`);
  };

  /** Through an outside service, whose word the server's own function has to confirm. */
  const signInWith = async (request: { readonly [member: string]: unknown }) => {
    const identity = await identify?.(request);
    const account = identity && accountWith('email', identity.email);
    if (!account) throw new Refusal(400, identify ? 'There is no account for this sign-in.' : 'Signing in through another service is not set up here.');
    const { retcode = 0, payload } = identity;
    return { token: sessions.open(account.id as number, payload), retcode };
  };

  routes.post('/', async context => {
    const body = await bodyOf(context);
    if (body.oauth) return context.json(await signInWith(body));
    const [field, name] = body.email === undefined ? (['username', body.username] as const) : (['email', body.email] as const);
    const from = `${addressOf(context)} ${String(name).trim().toLowerCase().slice(0, 200)}`;
    const opened = await tries.run(from, async () => {
      const account = accountWith(field, name);
      const hashes = [account?.password as string | undefined, account && sessions.temporaryPasswordOf(account.id as number)];
      const [isOwn, isMailed] = await matchPassword(String(body.password), hashes);
      // A mailed password shares the salt of the own one, and would no longer match beside a new salt.
      if (isOwn && !hashes[1]) await renew(account!, String(body.password));
      return isOwn || isMailed ? { token: sessions.open(account!.id as number), ...(!isOwn && { temporary: true }) } : undefined;
    });
    if (!opened) throw new Refusal(400, 'This email address and password do not belong together.');
    return context.json(opened);
  });

  routes.post('/external_login', async context => context.json(await signInWith(await bodyOf(context))));

  // Whether the address has an account shows neither in the answer nor in its time.
  routes.post('/forgot_password', async context => {
    const { email } = await bodyOf(context);
    const password = Array.from({ length: 10 }, () => letters[randomInt(letters.length)]).join('');
    const account = accountWith('email', email);
    const hash = await hashPassword(password, (account?.password as string | null) ?? undefined);
    // Without the mail nobody would know the password that they then had to wait for.
    database.transaction(() => {
      if (!account || !sessions.setTemporaryPassword(account.id as number, hash)) return;
      mkdirSync(outbox, { recursive: true });
      writeFileSync(join(outbox, `${randomUUID()}.txt`), mailFor(String(email).trim(), definition.name, password), { mode: 0o600 });
    });
    return context.json({});
  });

  routes.post('/reset_password', async context => {
    const { id, password } = await bodyOf(context);
    const session = sessions.read(bearerOf(context));
    if (!session || Number(id) !== session.userId) throw signInFirst();
    if (!password) throw new Refusal(422, 'Passwords can not be empty');
    new Access(services, session).update(users, session.userId, await withHashes(users, { password }));
    return context.json({});
  });
  return routes;
}

const mailFor = (to: string, app: string, password: string) => `To: ${to}
Subject: Your temporary password for ${app}

Sign in to ${app} with this temporary password. You will then choose a new one.

    ${password}

It works for one day. If you did not ask for it, leave it: your own password still works.
`;
