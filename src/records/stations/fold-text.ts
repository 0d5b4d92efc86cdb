type Letters = Readonly<Record<string, string>>;

/** Letters that Unicode doesn't take apart into a base letter and its marks. */
const undivided: Letters = { Ł: 'L', ł: 'l', Đ: 'D', đ: 'd', Ø: 'O', ø: 'o', ß: 'ss', ẞ: 'SS', ı: 'i' };

const folded = {
  /** As Germans write where there are no umlauts. */
  expanded: { ...undivided, Ä: 'Ae', ä: 'ae', Ö: 'Oe', ö: 'oe', Ü: 'Ue', ü: 'ue', Æ: 'AE', æ: 'ae' },
  reduced: { ...undivided, Æ: 'A', æ: 'a' },
} satisfies Record<string, Letters>;

/** The text in plain letters: "Łódź" is "Lodz", and "München" is "Muenchen" or, with its umlaut reduced, "Munchen". */
export function foldText(text: string, umlauts: keyof typeof folded = 'expanded'): string {
  const letters: Letters = folded[umlauts];
  return text
    .normalize('NFC')
    .replace(
      /[^\p{ASCII}]/gu,
      (letter) => letters[letter] ?? letter.normalize('NFD').replace(/\p{Mark}/gu, ''),
    );
}

/** How names are compared with what somebody types: in plain lower case, with one blank wherever words part. */
export function plainWords(text: string): string {
  return foldText(text)
    .toLowerCase()
    .replace(/[\s.,/()'’–-]+/g, ' ')
    .trim();
}
