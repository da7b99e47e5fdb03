import type { Locator, Page } from 'playwright-core';

const controls = ['button', 'tab', 'checkbox', 'switch', 'link', 'menuitem'] as const;

/** Someone who uses the app: goes by what the screen on top says, and waits until it says so. */
export class Person {
  readonly page: Page;
  constructor(page: Page) {
    this.page = page;
  }

  /** The browser's driver also finds what lies beneath, where nobody sees or reaches it. */
  #onTop = (found: Locator) => found.and(this.page.locator(':not([inert] *)'));

  /** What can be pressed, by how its name begins. */
  control(name: string): Locator {
    const begins = new RegExp(`^${name.replace(/\W/g, '\\$&')}(?!\\w)`, 'i');
    return this.#onTop(controls.map(role => this.page.getByRole(role, { name: begins })).reduce((found, more) => found.or(more)));
  }
  field(label: string): Locator {
    const exact = { exact: true };
    return this.#onTop(this.page.getByLabel(label, exact).or(this.page.getByPlaceholder(label, exact)));
  }
  text = (text: string | RegExp): Locator => this.#onTop(this.page.getByText(text)).filter({ visible: true });

  /** Nobody is quicker than a screen that leaves: a way back taken meanwhile would count as a double tap. */
  async tap(name: string) {
    await this.page.locator('[inert]:last-child').first().waitFor({ state: 'detached' });
    await this.control(name).click();
  }
  choose = (label: string, option: string) => this.field(label).selectOption(option);
  async fill(values: { readonly [label: string]: string }) {
    for (const [label, value] of Object.entries(values)) await this.field(label).fill(value);
  }

  async see(...texts: (string | RegExp)[]) {
    for (const text of texts) await this.text(text).first().waitFor();
  }
  async seeNo(...texts: (string | RegExp)[]) {
    for (const text of texts) await this.text(text).first().waitFor({ state: 'hidden' });
  }
}
