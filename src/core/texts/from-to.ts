/** From where to where, or from when until when: "Gdańsk – Kraków". The dash never begins a line. */
export function fromTo(...ends: readonly string[]): string {
  return ends.join('\u00a0– ');
}
