/** Small drawings of the dishes, all seen from above on the same table. */
const plate = `<circle cx="48" cy="51" r="39" fill="#88C9E9"/><circle cx="48" cy="48" r="39" fill="#fff"/><circle cx="48" cy="48" r="30" fill="#EDF3F7"/>`;
/**
 * The handle runs from (64,40) to (77,33) and comes before the last circle, the cup itself, which
 * covers its inner end; drawn later, it would lie across the cup. Everything is centred at x 46,
 * two units left of the plate, so whatever goes into a cup has to be centred there too.
 */
const saucer = `<circle cx="46" cy="51" r="36" fill="#88C9E9"/><circle cx="46" cy="48" r="36" fill="#fff"/><circle cx="46" cy="48" r="28" fill="#E2EBF1"/><path fill="none" stroke="#fff" stroke-width="7" stroke-linecap="round" d="M64 40l13-7"/><circle cx="46" cy="48" r="23" fill="#fff"/>`;
/**
 * The blue circle has the same radius as the one above it but sits 3 units lower, so only a thin
 * crescent shows, as a shadow. The plate and the saucer do the same.
 */
const coaster = `<circle cx="48" cy="51" r="30" fill="#88C9E9"/><circle cx="48" cy="48" r="30" fill="#F4DFB4"/>`;

/**
 * Two leaves at fixed coordinates near the middle of the plate. Such fragments carry no position
 * of their own choosing, so they fit only drawings that share this centre.
 */
const herbs = `<path fill="#5E9E3A" d="M49 50q1-7 8-7-1 7-8 7zM50 52q6-2 9 3-7 2-9-3z"/>`;

/**
 * The liquid's radius of 29 leaves one unit of the plate's inner disc, radius 30, visible as a
 * rim. The two arcs of shine lie at the upper left and lower right. SVG paints in document order,
 * so the contents come last to float on top. Porridge and fruit salad use this bowl as well.
 */
const soup = (colour: string, shine: string, inIt: string) =>
  `${plate}<circle cx="48" cy="48" r="29" fill="${colour}"/><path fill="none" stroke="${shine}" stroke-width="3" stroke-linecap="round" d="M27 41a24 24 0 0 1 14-15M69 55a24 24 0 0 1-12 14"/>${inIt}`;
/**
 * The drink's radius of 18.5 inside the cup's 23 leaves a white wall of 4.5 units. The empty
 * default keeps a missing argument from putting the word "undefined" into the markup.
 */
const cup = (colour: string, inIt = '') =>
  `${saucer}<circle cx="46" cy="48" r="18.5" fill="${colour}"/>${inIt}`;
/**
 * Seen from outside in, the coaster has radius 30, the glass 23 and the drink 20. The highlight is
 * partly transparent, so it takes on the colour of the drink, and the contents are painted over
 * it.
 */
const glass = (colour: string, inIt = '') =>
  `${coaster}<circle cx="48" cy="48" r="23" fill="#fff"/><circle cx="48" cy="48" r="20" fill="${colour}"/><path fill="none" stroke="#fff" stroke-opacity=".6" stroke-width="3" stroke-linecap="round" d="M34 43a15 15 0 0 1 9-9"/>${inIt}`;
/**
 * Both paths have the same outline, but the filling starts at y 52 and the crust at y 57. The
 * filling painted second hides all of the crust except a strip 5 units high along the lower edge,
 * which gives the slice its thickness.
 */
const slice = (crust: string, filling: string, top = '') =>
  `${plate}<path fill="${crust}" d="M25 57l42-25q7 9 4 22-2 8-8 13z"/><path fill="${filling}" d="M25 52l42-25q7 9 4 22-2 8-8 13z"/>${top}`;
/**
 * A brown triangle with a smaller pale one inside it, leaving the crust as a border. The contents
 * have to stay within the inner triangle, roughly x 29 to 67 and y 31 to 58, or they cover the
 * crust.
 */
const sandwich = (inIt: string) =>
  `${plate}<path fill="#B9722E" d="M24 60l24-34 24 34q1 6-6 6H30q-7 0-6-6z"/><path fill="#F1CF96" d="M29 58l19-27 19 27q1 3-3 3H32q-4 0-3-3z"/>${inIt}`;

/**
 * Only strokes: without fill="none" SVG would fill each curve with black. Each t continues the
 * curve before it by mirroring its control point, which makes the waves.
 */
const noodles = `<path fill="none" stroke="#FFE3B3" stroke-width="3.4" stroke-linecap="round" d="M33 45q6-6 12 0t12 0M36 58q5-5 10 0t10 0 8-3M52 35q5-4 9 0"/>`;
/**
 * A blob around (52,52), used on soups and on the potato pancakes alike, since both are centred on
 * the plate.
 */
const cream = `<path fill="#fff" d="M47 50c3-4 10-3 11 1s-4 7-8 6-6-4-3-7z"/>`;
/**
 * Each cube turns about a point at or near its own middle; a rotation without that point would
 * swing it around the corner of the picture. The opacity of .75 lets the drink show through.
 */
const ice = `<g fill="#fff" fill-opacity=".75"><rect x="40" y="38" width="11" height="11" rx="2" transform="rotate(-12 45 43)"/><rect x="49" y="48" width="10" height="10" rx="2" transform="rotate(20 54 53)"/></g>`;

/**
 * The markup of each picture without its background and svg element, put together once at load, so
 * the helpers have to be defined above. The order of joining is the order of painting: in the
 * tomato soup the herbs follow the cream, which would otherwise hide the lower leaf. The object
 * has no type annotation on purpose of its keys: declared as a record of strings, it would lose
 * the exact names that DishPicture is taken from.
 */
const drawings = {
  tomatoSoup: soup('#E4502C', '#F58A5C', noodles + cream + herbs),
  ryeSoup: soup(
    '#E8D2A6',
    '#F6E7C8',
    `<ellipse cx="41" cy="43" rx="11" ry="8.5" fill="#fff" transform="rotate(-25 41 43)"/><circle cx="41.5" cy="43" r="5" fill="#F7B52C"/><g fill="#B5502F"><circle cx="58" cy="42" r="6"/><circle cx="61" cy="54" r="6"/><circle cx="49" cy="60" r="6"/></g><g fill="#CE6B45"><circle cx="58" cy="42" r="3.6"/><circle cx="61" cy="54" r="3.6"/><circle cx="49" cy="60" r="3.6"/></g>`,
  ),
  broth: soup(
    '#F2C35B',
    '#F9DE9A',
    `${noodles}<g fill="#F28B30"><circle cx="40" cy="52" r="4"/><circle cx="60" cy="48" r="4"/><circle cx="51" cy="63" r="4"/></g>${herbs}`,
  ),
  borscht: soup(
    '#9C1F45',
    '#C24B6E',
    `<g fill="#F4DFB4" stroke="#DDBB7C" stroke-width="1.6"><path d="M34 44a8 8 0 0 1 15-5q-6 8-15 5z"/><path d="M52 52a8 8 0 0 1 14 5q-9 3-14-5z"/><path d="M36 58a8 8 0 0 1 13 3q-8 5-13-3z"/></g>`,
  ),
  cucumberSoup: soup(
    '#CFDDA0',
    '#E6EEC9',
    `<g fill="#8DB255" stroke="#6B9440" stroke-width="1.5"><circle cx="40" cy="42" r="5"/><circle cx="57" cy="46" r="5"/><circle cx="46" cy="60" r="5"/></g>${cream}`,
  ),
  dumplings: `${plate}<g fill="#F4DFB4" stroke="#DDBB7C" stroke-width="1.8" stroke-linejoin="round"><path d="M28 44a13 13 0 0 1 24-9q-9 12-24 9z"/><path d="M50 37a13 13 0 0 1 20 15q-15-1-20-15z"/><path d="M27 50a13 13 0 0 0 17 19q3-15-17-19z"/><path d="M46 64a13 13 0 0 0 24-7q-11-9-24 7z"/></g><g fill="#C9832F"><circle cx="47" cy="48" r="3"/><circle cx="41" cy="52" r="2.2"/><circle cx="53" cy="53" r="2.2"/><circle cx="47" cy="57" r="1.8"/></g><path fill="#5E9E3A" d="M45 47q2-6 8-5-1 6-8 5z"/>`,
  cutlet: `${plate}<path fill="#D98F33" d="M27 45c0-11 9-17 20-17 8 0 13 4 12 10s-5 7-7 12-9 10-16 8-9-7-9-13z"/><path fill="none" stroke="#F0B45E" stroke-width="2.6" stroke-linecap="round" d="M34 40l3-3M43 35h4M37 48l3-2M47 43l3-2M34 52l2 1"/><g fill="#F8DD8E"><circle cx="64" cy="44" r="7"/><circle cx="68" cy="55" r="6"/><circle cx="60" cy="56" r="6.5"/></g><path fill="#9CC26B" d="M35 62q8-5 16 0t14 3q-7 9-17 9t-13-12z"/>`,
  stew: `${plate}<path fill="#A65B2C" d="M27 47q2-17 20-18t23 15-10 26-25 0-8-23z"/><g fill="#D9A066"><circle cx="41" cy="41" r="4"/><circle cx="56" cy="40" r="4"/><circle cx="60" cy="54" r="4"/><circle cx="44" cy="58" r="4"/></g><path fill="none" stroke="#E7C79A" stroke-width="2.6" stroke-linecap="round" d="M34 50q5-4 9 0M49 49q5-4 9 0M50 63q4-3 8 0"/>`,
  chickenRice: `${plate}<path fill="#fff" d="M28 45q3-15 18-16t10 14-10 22-18-20z"/><path fill="none" stroke="#E2D9C2" stroke-width="2" stroke-linecap="round" d="M35 40l3 1M42 36l2 2M36 49l3-1M45 46l2 2M41 56l3-1"/><path fill="#E8B04A" d="M52 38q14-6 18 7t-8 20-17-3 7-24z"/><path fill="#C9832F" d="M56 44q7-3 9 3t-4 10-9-2 4-11z"/>`,
  pasta: `${plate}<path fill="none" stroke="#F2CB6C" stroke-width="4" stroke-linecap="round" d="M30 44q9-14 18 0t18 0M29 52q9-14 19 0t19 0M33 60q7-11 15 0t15 0M38 35q6-8 12 0t10 0"/><g fill="#4F8A36"><path d="M38 44q2-7 9-6-2 7-9 6z"/><path d="M54 52q2-7 9-6-2 7-9 6z"/><path d="M43 60q2-7 9-6-2 7-9 6z"/></g>`,
  potatoPancakes: `${plate}<g fill="#CF8A32" stroke="#A8661F" stroke-width="1.8"><circle cx="40" cy="41" r="12"/><circle cx="57" cy="46" r="12"/><circle cx="44" cy="59" r="12"/></g>${cream}`,
  vegetables: `${plate}<g fill="#F28B30"><circle cx="38" cy="40" r="6"/><circle cx="58" cy="58" r="6"/></g><g fill="#5E9E3A"><circle cx="52" cy="37" r="7"/><circle cx="39" cy="57" r="7"/></g><g fill="#C43D3D"><path d="M57 42q9-2 10 6t-8 4z"/><path d="M45 46q6-4 9 2t-5 6-4-8z"/></g><g fill="#F7D36B"><circle cx="50" cy="64" r="5"/><circle cx="31" cy="49" r="4"/></g>`,
  eggs: `${plate}<path fill="#FAC93F" d="M27 47c-1-8 6-10 10-13s9-5 13-1 10 3 10 10-1 8-4 13-10 5-14 7-14-4-15-16z"/><path fill="#FFE184" d="M33 44c1-5 6-3 8-6s6-2 7 2 6 2 5 7-5 4-7 7-8 3-9-1-5-4-4-9z"/><path fill="none" stroke="#5E9E3A" stroke-width="2.4" stroke-linecap="round" d="M36 42l3-2M44 38l3 1M48 47l3-2M39 51l2 2M53 40l1 3"/><path fill="#B9722E" d="M57 55q-1-4 3-6l8-4q5-1 5 4l-3 12q-2 5-6 5l-6-3q-3-2-1-8z"/><path fill="#F1CF96" d="M60 56q-1-3 2-4l6-3q3 0 2 3l-2 9q-1 3-4 2l-3-2q-2-1-1-5z"/>`,
  sausages: `${plate}<g fill="none" stroke-linecap="round"><path stroke="#B5502F" stroke-width="10" d="M32 41q14-9 30 0M33 57q14-9 30 0"/><path stroke="#D98363" stroke-width="2" d="M38 37l4 3M47 35l4 3M56 37l4 3M39 53l4 3M48 51l4 3M57 53l4 3"/></g><circle cx="67" cy="49" r="6" fill="#E6B422"/>`,
  porridge: soup(
    '#F3E6C8',
    '#FBF3E0',
    `<g fill="#C4304B"><circle cx="41" cy="43" r="4.5"/><circle cx="53" cy="40" r="4.5"/><circle cx="48" cy="52" r="4.5"/></g><g fill="#4D4F9C"><circle cx="60" cy="51" r="3.5"/><circle cx="38" cy="55" r="3.5"/><circle cx="54" cy="62" r="3.5"/></g>`,
  ),
  cheeseSandwich: sandwich(
    `<path fill="#FAC93F" d="M36 53l12-17 12 17z"/><g fill="#E7A92A"><circle cx="46" cy="48" r="2"/><circle cx="51" cy="50" r="1.6"/></g>`,
  ),
  hamSandwich: sandwich(
    `<path fill="#E88F8F" d="M36 54q4-12 12-17 8 5 12 17-6 3-12 0t-12 0z"/><path fill="#5E9E3A" d="M38 56q10-4 20 0-9 5-20 0z"/>`,
  ),
  applePie: slice(
    '#B9722E',
    '#E9AE55',
    `<path fill="none" stroke="#C8843A" stroke-width="2.6" stroke-linecap="round" d="M41 44l27 7M51 38l21 5M37 55l22-20M49 58l21-22M34 48l20 10"/><path fill="#fff" d="M58 60c0-5 4-7 8-6s7 5 5 9-7 6-11 3-2-3-2-6z"/>`,
  ),
  cheesecake: slice(
    '#B9722E',
    '#FBF0D0',
    `<g fill="#C4304B"><circle cx="57" cy="44" r="4"/><circle cx="63" cy="51" r="4"/><circle cx="52" cy="51" r="3"/></g>`,
  ),
  chocolateCake: slice(
    '#4A2A18',
    '#7A4526',
    `<path fill="none" stroke="#4A2A18" stroke-width="3" d="M33 51l34-20M40 55l31-14"/><circle cx="62" cy="50" r="4" fill="#C4304B"/>`,
  ),
  fruit: soup(
    '#FBF3E0',
    '#fff',
    `<g fill="#F28B30"><circle cx="39" cy="41" r="6"/><circle cx="58" cy="57" r="6"/></g><g fill="#7FB241"><circle cx="54" cy="40" r="6"/><circle cx="40" cy="57" r="5"/></g><g fill="#C4304B"><circle cx="48" cy="50" r="5"/><circle cx="62" cy="46" r="4"/></g>`,
  ),
  croissants: `${plate}<g fill="#D99A45" stroke="#B9722E" stroke-width="2" stroke-linejoin="round"><path d="M28 52q2-19 20-19 7 0 11 5-14 0-18 6t-6 12q-6 1-7-4z"/><path d="M38 64q6-19 24-15 7 2 9 8-13-3-19 2t-8 9q-6 1-6-4z"/></g>`,
  coffee: cup(
    '#7A4526',
    `<path fill="#F3DDBB" d="M46 61c-8-5-13-10-13-15 0-4 3-6 6-6 4 0 6 2 7 5 1-3 3-5 7-5 3 0 6 2 6 6 0 5-5 10-13 15z"/>`,
  ),
  espresso: cup(
    '#3F2213',
    `<path fill="none" stroke="#B9722E" stroke-width="3" stroke-linecap="round" d="M35 45a12 12 0 0 1 8-8"/>`,
  ),
  tea: cup(
    '#C96A1F',
    `<circle cx="43" cy="50" r="10.5" fill="#FFD84A"/><circle cx="43" cy="50" r="8.2" fill="#FFF0A8"/><path stroke="#FFD84A" stroke-width="1.6" d="M43 42v16M35 50h16M37.3 44.3l11.4 11.4M48.7 44.3l-11.4 11.4"/>`,
  ),
  chocolate: cup(
    '#5B3420',
    `<g fill="#fff"><circle cx="42" cy="44" r="5"/><circle cx="51" cy="47" r="5"/><circle cx="44" cy="54" r="5"/></g>`,
  ),
  water: glass('#CFEAF7', ice),
  juice: glass('#F6B93B', ice),
  compote: glass(
    '#C4304B',
    `<g fill="#8E1F35"><circle cx="43" cy="45" r="4"/><circle cx="53" cy="50" r="4"/><circle cx="46" cy="56" r="4"/></g>`,
  ),
};

/**
 * Follows the keys above by itself. Renaming or removing a drawing makes each dish that still
 * names it fail to compile.
 */
export type DishPicture = keyof typeof drawings;

/** In the form in which the menu holds it. */
export function pictureOf(name: DishPicture): string {
  // Fills the whole 96 by 96 square and has to come first, or it would cover the dish.
  const table = '<path fill="#D0ECF8" d="M0 0h96v96H0z"/>';
  // The namespace is needed because the result is an image of its own, not markup inside an HTML
  // page. With a viewBox but no width or height, it scales to whatever size it is shown at.
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 96 96">${table}${drawings[name]}</svg>`;
  // Bare base64 without a "data:" prefix, so a reader that wants a data URL has to add the prefix
  // with the type image/svg+xml. As each drawing opens with the svg tag, each result begins with
  // "PHN2".
  return Buffer.from(drawing).toString('base64');
}
