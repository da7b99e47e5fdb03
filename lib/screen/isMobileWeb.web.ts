export const isMobileWeb = () => window.self === window.top;
