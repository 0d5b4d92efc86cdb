import type { TicketHunterSettings } from './ticket-hunters/ticket-hunter-settings';

type OwnColours = Pick<TicketHunterSettings, 'borderColor' | 'bgColor' | 'textColor' | 'descriptionColor'>;

/**
 * What a tile changes of the look's colours. Those of its ground and its texts count together or not at all, and only where
 * one can read them.
 */
export function tileColours({ borderColor, bgColor, textColor, descriptionColor }: OwnColours) {
  const border = readColour(borderColor);
  const ground = readColour(bgColor);
  const title = readColour(textColor);
  const description = readColour(descriptionColor);
  return {
    ...(border && { '--line': border.css }),
    ...(ground &&
      title &&
      description &&
      isReadable(title, ground) &&
      isReadable(description, ground) && {
        '--surface': ground.css,
        '--soft-surface': ground.css,
        '--text': title.css,
        '--accent-text': title.css,
        '--quiet-text': description.css,
        '--faint-text': description.css,
      }),
  };
}

/** The parts of a colour, from 0 to 1. */
interface Light {
  readonly red: number;
  readonly green: number;
  readonly blue: number;
}

interface Colour extends Light {
  readonly opacity: number;
  readonly css: string;
}

/** Reads six hexadecimal digits, or eight that begin with the opacity. CSS wants that at the end. */
function readColour(text: string): Colour | undefined {
  const digits = text.replaceAll('#', '');
  const parts = /^([\da-f]{2})?([\da-f]{2})([\da-f]{2})([\da-f]{2})$/i.exec(digits);
  if (!parts) return undefined;
  const [, opacity = 'ff', red = '', green = '', blue = ''] = parts;
  const share = (pair: string) => Number.parseInt(pair, 16) / 255;
  return {
    red: share(red),
    green: share(green),
    blue: share(blue),
    opacity: share(opacity),
    css: `#${red}${green}${blue}${opacity}`,
  };
}

const white: Light = { red: 1, green: 1, blue: 1 };
const black: Light = { red: 0, green: 0, blue: 0 };

/** Whether the contrast is at least 4.5 to 1, be the page below a light or a dark one. */
function isReadable(text: Colour, ground: Colour): boolean {
  return [white, black].every((page) => {
    const below = seenThrough(ground, page);
    const [darker = 0, lighter = 0] = [luminance(below), luminance(seenThrough(text, below))].toSorted(
      (one, other) => one - other,
    );
    return (lighter + 0.05) / (darker + 0.05) >= 4.5;
  });
}

function seenThrough({ opacity, ...top }: Colour, below: Light): Light {
  const mix = (part: keyof Light) => opacity * top[part] + (1 - opacity) * below[part];
  return { red: mix('red'), green: mix('green'), blue: mix('blue') };
}

/** How bright a colour is to the eye, as the WCAG reckon it. */
function luminance({ red, green, blue }: Light): number {
  const linear = (part: number) => (part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4);
  return 0.2126 * linear(red) + 0.7152 * linear(green) + 0.0722 * linear(blue);
}
