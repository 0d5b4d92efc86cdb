/** The percentages and amounts that the Polish name of an offer or a discount tells, each once: "-30%", "15 zł". */
export function amountLabelsInName(polishName: string): string[] {
  const labels = polishName.match(/([0-9-]|[A-Z]){1,3}(%| zł)/g) ?? [];
  return [...new Set(labels)].filter((label) => label !== '---%');
}
