import type { Language } from '../language.ts';

export type KitchenTexts = Readonly<Record<Language, string>>;

const texts = (pl: string, en: string, de: string, uk: string): KitchenTexts => ({ pl, en, de, uk });

/** What travellers have to know of, as it can do them harm. */
const allergens = {
  gluten: texts('gluten', 'gluten', 'Gluten', 'глютен'),
  milk: texts('mleko', 'milk', 'Milch', 'молоко'),
  egg: texts('jaja', 'egg', 'Ei', 'яйця'),
  celery: texts('seler', 'celery', 'Sellerie', 'селера'),
  mustard: texts('gorczyca', 'mustard', 'Senf', 'гірчиця'),
  nuts: texts('orzechy', 'nuts', 'Nüsse', 'горіхи'),
  sulphites: texts('siarczyny', 'sulphites', 'Sulfite', 'сульфіти'),
};
type Allergen = keyof typeof allergens;

const plain = {
  water: texts('woda', 'water', 'Wasser', 'вода'),
  salt: texts('sól', 'salt', 'Salz', 'сіль'),
  pepper: texts('pieprz', 'pepper', 'Pfeffer', 'перець'),
  sugar: texts('cukier', 'sugar', 'Zucker', 'цукор'),
  oil: texts('olej rzepakowy', 'rapeseed oil', 'Rapsöl', 'ріпакова олія'),
  onion: texts('cebula', 'onion', 'Zwiebeln', 'цибуля'),
  garlic: texts('czosnek', 'garlic', 'Knoblauch', 'часник'),
  dill: texts('koperek', 'dill', 'Dill', 'кріп'),
  parsley: texts('pietruszka', 'parsley', 'Petersilie', 'петрушка'),
  potatoes: texts('ziemniaki', 'potatoes', 'Kartoffeln', 'картопля'),
  carrots: texts('marchew', 'carrots', 'Karotten', 'морква'),
  tomatoes: texts('pomidory', 'tomatoes', 'Tomaten', 'помідори'),
  beetroot: texts('buraki', 'beetroot', 'Rote Bete', 'буряк'),
  cucumbers: texts('ogórki kiszone', 'pickled cucumbers', 'saure Gurken', 'квашені огірки'),
  cabbage: texts('kapusta', 'cabbage', 'Weißkohl', 'капуста'),
  sauerkraut: texts('kapusta kiszona', 'sauerkraut', 'Sauerkraut', 'квашена капуста'),
  mushrooms: texts('pieczarki', 'mushrooms', 'Champignons', 'печериці'),
  peppers: texts('papryka', 'sweet peppers', 'Paprika', 'солодкий перець'),
  courgette: texts('cukinia', 'courgette', 'Zucchini', 'кабачок'),
  chickpeas: texts('ciecierzyca', 'chickpeas', 'Kichererbsen', 'нут'),
  spinach: texts('szpinak', 'spinach', 'Spinat', 'шпинат'),
  rice: texts('ryż', 'rice', 'Reis', 'рис'),
  pork: texts('wieprzowina', 'pork', 'Schweinefleisch', 'свинина'),
  chicken: texts('kurczak', 'chicken', 'Hähnchen', 'курка'),
  ham: texts('szynka', 'ham', 'Schinken', 'шинка'),
  apples: texts('jabłka', 'apples', 'Äpfel', 'яблука'),
  oranges: texts('pomarańcze', 'oranges', 'Orangen', 'апельсини'),
  berries: texts('owoce leśne', 'berries', 'Beeren', 'лісові ягоди'),
  cherries: texts('wiśnie', 'cherries', 'Kirschen', 'вишні'),
  cinnamon: texts('cynamon', 'cinnamon', 'Zimt', 'кориця'),
  lemon: texts('cytryna', 'lemon', 'Zitrone', 'лимон'),
  tea: texts('czarna herbata', 'black tea', 'schwarzer Tee', 'чорний чай'),
  coffee: texts('kawa', 'coffee', 'Kaffee', 'кава'),
  cocoa: texts('kakao', 'cocoa', 'Kakao', 'какао'),
};

const harmful = {
  wheatFlour: [texts('mąka pszenna', 'wheat flour', 'Weizenmehl', 'пшеничне борошно'), 'gluten'],
  ryeSourdough: [texts('zakwas żytni', 'rye sourdough', 'Roggensauerteig', 'житня закваска'), 'gluten'],
  oats: [texts('płatki owsiane', 'oats', 'Haferflocken', 'вівсяні пластівці'), 'gluten'],
  bread: [texts('chleb pszenny', 'wheat bread', 'Weizenbrot', 'пшеничний хліб'), 'gluten'],
  noodles: [texts('makaron pszenny', 'wheat noodles', 'Weizennudeln', 'пшенична локшина'), 'gluten'],
  milk: [texts('mleko', 'milk', 'Milch', 'молоко'), 'milk'],
  butter: [texts('masło', 'butter', 'Butter', 'масло'), 'milk'],
  cream: [texts('śmietana', 'cream', 'Sahne', 'сметана'), 'milk'],
  curd: [texts('twaróg', 'curd cheese', 'Quark', 'домашній сир'), 'milk'],
  cheese: [texts('ser żółty', 'hard cheese', 'Schnittkäse', 'твердий сир'), 'milk'],
  egg: [texts('jaja', 'egg', 'Ei', 'яйця'), 'egg'],
  celery: [texts('seler', 'celery', 'Sellerie', 'селера'), 'celery'],
  mustard: [texts('musztarda', 'mustard', 'Senf', 'гірчиця'), 'mustard'],
  whiteSausage: [texts('biała kiełbasa', 'white sausage', 'weiße Wurst', 'біла ковбаса'), 'mustard'],
  walnuts: [texts('orzechy włoskie', 'walnuts', 'Walnüsse', 'волоські горіхи'), 'nuts'],
  driedPlums: [texts('suszone śliwki', 'dried plums', 'getrocknete Pflaumen', 'сушені сливи'), 'sulphites'],
} as const satisfies Record<string, readonly [KitchenTexts, Allergen]>;

export type Ingredient = keyof typeof plain | keyof typeof harmful;

function isHarmful(ingredient: Ingredient): ingredient is keyof typeof harmful {
  return ingredient in harmful;
}

export function ingredientText(ingredient: Ingredient, language: Language): string {
  return isHarmful(ingredient) ? harmful[ingredient][0][language] : plain[ingredient][language];
}

const footnote = texts('Alergeny', 'Allergens', 'Allergene', 'Алергени');

/** "Allergens: gluten, milk"; empty where there are none. */
export function allergensText(ingredients: readonly Ingredient[], language: Language): string {
  const found = new Set(ingredients.filter(isHarmful).map((ingredient) => harmful[ingredient][1]));
  const names = [...found].map((allergen) => allergens[allergen][language]);
  return names.length === 0 ? '' : `${footnote[language]}: ${names.join(', ')}`;
}
