/**
 * What is typed in a way that names don't have, and how they may have it: "wlkp" and everything in Cyrillic, without its marks.
 * Some pieces of names differ more than their letters do; they stand first.
 */
const spellings: Readonly<Record<string, string>> = {
  wlkp: '(?:wlkp|wielkopolsk)',
  холм: 'chelm',
  біло: 'bi?a?l[oya]',
  пер: 'p(?:er|rz)',
  ен: '(?:i?en?|on)',
  ем: 'i?em?',
  он: 'i?[oa]n?',
  ом: '[oa]m?',
  ря: 'rz?[ij]?[ae]',
  ии: 'y',
  а: 'a',
  б: 'b',
  в: '[wv]',
  г: '[gh]',
  ґ: 'g',
  д: 'd',
  е: '(?:[ij]?e|[ij]o)',
  є: '[ij]?e',
  ж: '(?:rz|zh?)',
  з: '[zs]',
  и: '[iyj]',
  і: '(?:[ij]?[eo]|yi|[iy])',
  к: 'k',
  л: 'l',
  м: 'm',
  н: 'n',
  о: 'o',
  п: 'p',
  р: 'r',
  с: 's',
  т: 't',
  у: '[uo]',
  ф: 'f',
  х: '(?:ch|k?h)',
  ц: '(?:ts|t?z|c)',
  ч: '(?:cz|ch?)',
  ш: '(?:s[zh]?|rz)',
  щ: '(?:szcz|shch)',
  ь: '',
  ю: '[ij]?ue?',
  я: '[ij]?a',
};

const typed = new RegExp(Object.keys(spellings).join('|'), 'g');
const special = /[\\^$.*+?()[\]{}|]/g;

/** Finds plain words in a name: "варшава" in "warszawa", and "киів" in "kijow" as well as in "kyiv". */
export function namePattern(words: string): RegExp {
  return new RegExp(
    words.replace(special, '\\$&').replace(typed, (letters) => spellings[letters] ?? letters),
  );
}
