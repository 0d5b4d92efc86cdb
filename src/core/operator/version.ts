interface Version {
  readonly numbers: readonly number[];
  readonly preRelease: string;
}

const form = /^(\d+)\.(\d+)\.(\d+)(?:-([\w.-]+))?(?:\+[\w.-]+)?$/;

function parse(text: string): Version | undefined {
  const [, major, minor, patch, preRelease = ''] = form.exec(text) ?? [];
  return patch === undefined ? undefined : { numbers: [major, minor, patch].map(Number), preRelease };
}

/** Whether a version comes after another; the build number behind "+" doesn't count, and what is no version is never newer. */
export function isNewer(text: string, thanText: string): boolean {
  const [version, than] = [parse(text), parse(thanText)];
  if (!version || !than) return false;
  const difference = version.numbers
    .map((number, place) => number - (than.numbers[place] ?? 0))
    .find((step) => step !== 0);
  if (difference !== undefined) return difference > 0;
  if (!version.preRelease || !than.preRelease) return than.preRelease !== '' && version.preRelease === '';
  return version.preRelease.localeCompare(than.preRelease, 'en', { numeric: true }) > 0;
}
