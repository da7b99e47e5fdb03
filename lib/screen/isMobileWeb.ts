/** Whether this is a page of its own in a browser. */
export const isMobileWeb = () => false;
