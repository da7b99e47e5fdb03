// Browsers know all of `Intl`.
