import { describe, expect, test } from 'vitest';
import { app } from '../app/registry/app.ts';
import { type ScreenKey, screens } from '../app/registry/screen-keys.ts';
import type { Phone } from './phone.ts';
import { owner, usePhones } from './phones.ts';

const built = (Object.keys(screens) as ScreenKey[]).filter(key => app.components[screens[key][0]]);

/** A way through the app fails by what the app complains of on it, too. */
const isWell = (phone: Phone) => expect(phone.takeComplaints()).toEqual([]);

/** What only a phone shows: native modules that are used wrongly, what its script engine lacks, its scrolling, keyboard and back button. */
export const testOn = (os: 'ios' | 'android') =>
  describe.concurrent(os, () => {
    const { start, startAsOwner, linkTo } = usePhones(os);

    // One phone opens screen after screen: a new one each time would take ten times as long.
    const free: Phone[] = [];
    test.each(built)('opens %s', async key => {
      const phone = free.pop() ?? (await startAsOwner());
      phone.follow(await linkTo(key));
      await phone.rest(6);
      isWell(phone);
      if (app.components[screens[key][0]]!.layout.body.length) expect(phone.texts()).not.toEqual([]);
      if (phone.isSignedIn) free.push(phone);
    });

    test('signing in by typing', async () => {
      const phone = await start();
      await phone.tap(/^make an entrance$/i);
      const [email, password] = phone.fields();
      await phone.type(email!, owner.email);
      await phone.type(password!, owner.password);
      await phone.tap(/^login$/i);
      expect(phone.isSignedIn).toBe(true);
      isWell(phone);
    });

    test('a fling through a long list goes to its end', async () => {
      const phone = await startAsOwner(await linkTo('classStudentsManage'));
      const list = phone.list();
      for (let length = 0; length < phone.hiddenHeight(phone.list()); await phone.rest()) phone.scroll(list, (length = phone.hiddenHeight(phone.list())));
      expect(phone.hiddenHeight(phone.list())).toBeGreaterThan(3000);
      for (const from of [400, 537.3]) expect(await phone.fling(list, from)).toBe('gone to its end');
      isWell(phone);
    });

    test.runIf(os === 'android')('back leaves the app from its home screen, and from no other', async () => {
      const phone = await startAsOwner(await linkTo('adminAllClasses'));
      expect(await phone.back()).toBe(false);
      expect(await phone.back()).toBe(true);
      isWell(phone);
    });

    test('typing above a keyboard, which covers nothing of the form', async () => {
      const phone = await start({ url: await linkTo('clientSignup') });
      const end = () => phone.list().at.y + phone.list().box.height;
      const before = end();
      const keyboard = await phone.keyboard(336);
      expect(end()).toBeLessThanOrEqual(keyboard + 1);
      await phone.type(phone.fields()[0]!, 'Ada');
      expect(phone.fields()[0]!.props.text).toBe('Ada');
      await phone.keyboard(0);
      expect(end()).toBe(before);
      isWell(phone);
    });

    test('choosing a day', async () => {
      const phone = await startAsOwner(await linkTo('newSeasonSetup'));
      await phone.tap(/^\w+ \d+, \d{4}$/);
      await phone.chooseDay(new Date(2031, 8, 20, 12));
      expect(phone.texts()).toContainEqual(expect.stringMatching(/^Sep\w* 20, 2031$/));
      isWell(phone);
    });

    test('choosing a photo', async () => {
      const phone = await startAsOwner(await linkTo('profileEdit'));
      await phone.tap(/photo/i);
      const question = phone.alerts.at(-1)!;
      expect(question).toMatchObject({ canCancel: true, buttons: expect.arrayContaining(['Choose From Library']) });
      question.press('Choose From Library');
      await phone.rest(40);
      // An iPhone's photo is a JPEG, whatever its name says.
      const pictures = phone.views().flatMap(({ props }) => props.source ?? []);
      expect(pictures).toContainEqual({ uri: expect.stringMatching(/\/uploads\/.*IMG_0412\.jpg/) });
      isWell(phone);
    });
  });
