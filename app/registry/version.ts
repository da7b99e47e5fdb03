/** Names this build in requests and reports. */
export const version = 'e461d72d-5cd4-495b-8335-8918cf1199c6';
