/** The percentages and amounts that the Polish text of a discount tells, each once: "-30%", "15 zł". */
export function amountLabels(polishText: string): string[] {
  const labels = polishText.match(/([0-9-]|[A-Z]){1,3}(%| zł)/g) ?? [];
  return [...new Set(labels)].filter((label) => label !== '---%');
}
