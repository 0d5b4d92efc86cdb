/** The bounds of what has been valid for long and has no end in sight. */
export const alwaysFrom = '2020-01-01 00:00:00';
export const alwaysTo = '2049-12-31 23:59:59';
