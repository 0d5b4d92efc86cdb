/*
 * Holds the fixed bill of fare in four languages and turns a dish of it into the plain object that
 * goes out to a client. The nested list is the single source: it is flattened once when the module
 * loads, findDish searches that flat copy by id, and dishEntry joins the dish found with its
 * ingredient texts and its drawing. Nothing here changes after loading. What differs between
 * trains, such as the dishes sold out, is kept on each Kitchen as a set of dish ids, so it has to
 * be combined with these entries elsewhere.
 */
import type { Language } from '../language.ts';
import { allergensText, type Ingredient, ingredientText, type KitchenTexts } from './ingredients.ts';
import { type DishPicture, pictureOf } from './pictures.ts';

/**
 * A dish in neutral form, with no language chosen and its price still a whole number. Orders keep
 * a reference to the whole object in their meals, and priceOf multiplies this integer price by the
 * count, so sums stay exact until somebody divides them. The readonly marks bind only the
 * compiler; the objects aren't frozen, and a write forced past the types would show in the menu
 * and in every order that shares the dish.
 */
export interface Dish {
  /**
   * Has to be unique across all categories, not just within its own, because findDish searches
   * them together and a kitchen's soldOut set holds nothing but this number. By convention the
   * hundreds follow the category's place, 101 to 105 for the first and 501 to 507 for the fifth,
   * but no code here derives the category from it.
   */
  readonly id: number;
  /**
   * All translations travel with the dish, and dishEntry picks one by language at the last moment.
   * The same dish object can therefore serve travellers with different languages.
   */
  readonly names: KitchenTexts;
  /** In grosze. */
  readonly price: number;
  /** In grams, millilitres or pieces. */
  readonly size: { readonly weight: number } | { readonly capacity: number } | { readonly quantity: number };
  /**
   * The key of a drawing, not the image itself. Its type comes from the keys of the drawings, so a
   * dish naming a picture that doesn't exist fails to compile, and a new picture has to be drawn
   * before a dish can use it.
   */
  readonly picture: DishPicture;
  /**
   * The order counts: dishEntry numbers the components by their place in this list, so inserting
   * an ingredient at the front shifts the component ids of all that follow. The allergens are also
   * worked out from this list, so leaving an ingredient out can leave its allergen out too.
   */
  readonly ingredients: readonly Ingredient[];
}

/**
 * A heading with its dishes. It has no id of its own, so its place in the list is all that orders
 * it. The interface isn't exported; other modules get at its shape through the type of the
 * exported list.
 */
interface Category {
  /**
   * Translated like the names of dishes, but dishEntry doesn't pass the heading on, so whoever
   * builds the menu has to choose the language for it.
   */
  readonly names: KitchenTexts;
  /**
   * Kept in display order, which the flattening below preserves. Listing one dish under two
   * headings would put it into the flat list twice.
   */
  readonly dishes: readonly Dish[];
}

/** The same on every train. */
export const categories: readonly Category[] = [
  {
    names: { pl: 'Zupy', en: 'Soups', de: 'Suppen', uk: 'Супи' },
    dishes: [
      {
        id: 101,
        names: {
          pl: 'Zupa pomidorowa z makaronem',
          en: 'Tomato soup with noodles',
          de: 'Tomatensuppe mit Nudeln',
          uk: 'Томатний суп із локшиною',
        },
        price: 1999,
        size: { capacity: 350 },
        picture: 'tomatoSoup',
        ingredients: ['water', 'tomatoes', 'noodles', 'carrots', 'celery', 'cream', 'salt', 'pepper'],
      },
      {
        id: 102,
        names: {
          pl: 'Żurek z jajkiem i białą kiełbasą',
          en: 'Sour rye soup with egg and sausage',
          de: 'Saure Roggensuppe mit Ei und Wurst',
          uk: 'Журек із яйцем і ковбасою',
        },
        price: 2450,
        size: { capacity: 350 },
        picture: 'ryeSoup',
        ingredients: ['water', 'ryeSourdough', 'whiteSausage', 'egg', 'potatoes', 'cream', 'garlic', 'salt'],
      },
      {
        id: 103,
        names: { pl: 'Rosół z kury', en: 'Chicken broth', de: 'Hühnerbrühe', uk: 'Курячий бульйон' },
        price: 1790,
        size: { capacity: 350 },
        picture: 'broth',
        ingredients: ['water', 'chicken', 'noodles', 'carrots', 'celery', 'onion', 'parsley', 'salt'],
      },
      {
        id: 104,
        names: {
          pl: 'Barszcz czerwony z uszkami',
          en: 'Beetroot soup with small dumplings',
          de: 'Rote-Bete-Suppe mit Teigtaschen',
          uk: 'Борщ із вушками',
        },
        price: 2150,
        size: { capacity: 350 },
        picture: 'borscht',
        ingredients: ['water', 'beetroot', 'wheatFlour', 'mushrooms', 'onion', 'celery', 'salt', 'pepper'],
      },
      {
        id: 105,
        names: {
          pl: 'Zupa ogórkowa',
          en: 'Pickled cucumber soup',
          de: 'Suppe mit sauren Gurken',
          uk: 'Суп із квашених огірків',
        },
        price: 1840,
        size: { capacity: 350 },
        picture: 'cucumberSoup',
        ingredients: ['water', 'cucumbers', 'potatoes', 'carrots', 'celery', 'cream', 'dill', 'salt'],
      },
    ],
  },
  {
    names: { pl: 'Dania główne', en: 'Main courses', de: 'Hauptgerichte', uk: 'Основні страви' },
    dishes: [
      {
        id: 201,
        names: {
          pl: 'Pierogi ruskie',
          en: 'Dumplings with potato and cheese',
          de: 'Piroggen mit Kartoffeln und Quark',
          uk: 'Вареники з картоплею та сиром',
        },
        price: 3100,
        size: { weight: 300 },
        picture: 'dumplings',
        ingredients: ['wheatFlour', 'potatoes', 'curd', 'onion', 'egg', 'oil', 'salt', 'pepper'],
      },
      {
        id: 202,
        names: {
          pl: 'Schabowy z ziemniakami i kapustą',
          en: 'Pork cutlet, potatoes, cabbage',
          de: 'Schweineschnitzel, Kartoffeln, Kraut',
          uk: 'Відбивна з картоплею і капустою',
        },
        price: 4290,
        size: { weight: 450 },
        picture: 'cutlet',
        ingredients: ['pork', 'potatoes', 'cabbage', 'wheatFlour', 'egg', 'oil', 'salt', 'pepper'],
      },
      {
        id: 203,
        names: {
          pl: 'Bigos z chlebem',
          en: 'Cabbage and meat stew with bread',
          de: 'Krauteintopf mit Fleisch und Brot',
          uk: 'Бігос із хлібом',
        },
        price: 3490,
        size: { weight: 400 },
        picture: 'stew',
        ingredients: ['sauerkraut', 'cabbage', 'pork', 'mushrooms', 'driedPlums', 'bread', 'onion', 'pepper'],
      },
      {
        id: 204,
        names: {
          pl: 'Kurczak w sosie z ryżem',
          en: 'Chicken in sauce with rice',
          de: 'Hähnchen in Soße mit Reis',
          uk: 'Курка в соусі з рисом',
        },
        price: 3950,
        size: { weight: 420 },
        picture: 'chickenRice',
        ingredients: ['chicken', 'rice', 'cream', 'mushrooms', 'mustard', 'onion', 'salt', 'pepper'],
      },
      {
        id: 205,
        names: {
          pl: 'Makaron ze szpinakiem i serem',
          en: 'Pasta with spinach and cheese',
          de: 'Nudeln mit Spinat und Käse',
          uk: 'Паста зі шпинатом і сиром',
        },
        price: 3240,
        size: { weight: 380 },
        picture: 'pasta',
        ingredients: ['noodles', 'spinach', 'cheese', 'cream', 'garlic', 'walnuts', 'salt'],
      },
      {
        id: 206,
        names: {
          pl: 'Placki ziemniaczane ze śmietaną',
          en: 'Potato pancakes with sour cream',
          de: 'Kartoffelpuffer mit saurer Sahne',
          uk: 'Деруни зі сметаною',
        },
        price: 2780,
        size: { weight: 320 },
        picture: 'potatoPancakes',
        ingredients: ['potatoes', 'onion', 'egg', 'wheatFlour', 'cream', 'oil', 'salt'],
      },
      {
        id: 207,
        names: {
          pl: 'Warzywa z ciecierzycą',
          en: 'Vegetables with chickpeas',
          de: 'Gemüse mit Kichererbsen',
          uk: 'Овочі з нутом',
        },
        price: 2990,
        size: { weight: 360 },
        picture: 'vegetables',
        ingredients: ['chickpeas', 'courgette', 'peppers', 'tomatoes', 'onion', 'garlic', 'oil', 'salt'],
      },
    ],
  },
  {
    names: { pl: 'Śniadania', en: 'Breakfast', de: 'Frühstück', uk: 'Сніданки' },
    dishes: [
      {
        id: 301,
        names: {
          pl: 'Jajecznica ze szczypiorkiem i chlebem',
          en: 'Scrambled eggs with chives and bread',
          de: 'Rührei mit Schnittlauch und Brot',
          uk: 'Яєчня із зеленою цибулею та хлібом',
        },
        price: 2390,
        size: { weight: 250 },
        picture: 'eggs',
        ingredients: ['egg', 'butter', 'bread', 'onion', 'salt'],
      },
      {
        id: 302,
        names: {
          pl: 'Kiełbaski z musztardą',
          en: 'Sausages with mustard',
          de: 'Würstchen mit Senf',
          uk: 'Ковбаски з гірчицею',
        },
        price: 2250,
        size: { quantity: 2 },
        picture: 'sausages',
        ingredients: ['whiteSausage', 'mustard', 'bread'],
      },
      {
        id: 303,
        names: {
          pl: 'Owsianka z owocami leśnymi',
          en: 'Porridge with berries',
          de: 'Haferbrei mit Beeren',
          uk: 'Вівсянка з ягодами',
        },
        price: 1680,
        size: { weight: 280 },
        picture: 'porridge',
        ingredients: ['oats', 'milk', 'berries', 'sugar'],
      },
      {
        id: 304,
        names: { pl: 'Kanapka z serem', en: 'Cheese sandwich', de: 'Käsebrot', uk: 'Бутерброд із сиром' },
        price: 1490,
        size: { weight: 160 },
        picture: 'cheeseSandwich',
        ingredients: ['bread', 'cheese', 'butter', 'tomatoes'],
      },
      {
        id: 305,
        names: { pl: 'Kanapka z szynką', en: 'Ham sandwich', de: 'Schinkenbrot', uk: 'Бутерброд із шинкою' },
        price: 1590,
        size: { weight: 160 },
        picture: 'hamSandwich',
        ingredients: ['bread', 'ham', 'butter', 'cucumbers'],
      },
    ],
  },
  {
    names: { pl: 'Coś słodkiego', en: 'Something sweet', de: 'Etwas Süßes', uk: 'Щось солодке' },
    dishes: [
      {
        id: 401,
        names: {
          pl: 'Domowa szarlotka z bitą śmietaną',
          en: 'Home-made apple pie with whipped cream',
          de: 'Hausgemachter Apfelkuchen mit Schlagsahne',
          uk: 'Домашній яблучний пиріг зі збитими вершками',
        },
        price: 1690,
        size: { weight: 150 },
        picture: 'applePie',
        ingredients: ['apples', 'wheatFlour', 'butter', 'sugar', 'egg', 'cream', 'cinnamon'],
      },
      {
        id: 402,
        names: {
          pl: 'Sernik z owocami',
          en: 'Cheesecake with berries',
          de: 'Käsekuchen mit Beeren',
          uk: 'Сирник із ягодами',
        },
        price: 1790,
        size: { weight: 150 },
        picture: 'cheesecake',
        ingredients: ['curd', 'egg', 'sugar', 'butter', 'wheatFlour', 'berries'],
      },
      {
        id: 403,
        names: {
          pl: 'Ciasto czekoladowe',
          en: 'Chocolate cake',
          de: 'Schokoladenkuchen',
          uk: 'Шоколадний торт',
        },
        price: 1790,
        size: { weight: 130 },
        picture: 'chocolateCake',
        ingredients: ['cocoa', 'wheatFlour', 'egg', 'butter', 'sugar', 'walnuts'],
      },
      {
        id: 404,
        names: { pl: 'Sałatka owocowa', en: 'Fruit salad', de: 'Obstsalat', uk: 'Фруктовий салат' },
        price: 1450,
        size: { weight: 200 },
        picture: 'fruit',
        ingredients: ['apples', 'oranges', 'berries', 'lemon'],
      },
      {
        id: 405,
        names: {
          pl: 'Rogaliki maślane',
          en: 'Butter croissants',
          de: 'Buttercroissants',
          uk: 'Круасани з маслом',
        },
        price: 1240,
        size: { quantity: 2 },
        picture: 'croissants',
        ingredients: ['wheatFlour', 'butter', 'milk', 'egg', 'sugar'],
      },
    ],
  },
  {
    names: { pl: 'Napoje', en: 'Drinks', de: 'Getränke', uk: 'Напої' },
    dishes: [
      {
        id: 501,
        names: { pl: 'Kawa z mlekiem', en: 'Coffee with milk', de: 'Milchkaffee', uk: 'Кава з молоком' },
        price: 1020,
        size: { capacity: 250 },
        picture: 'coffee',
        ingredients: ['coffee', 'water', 'milk'],
      },
      {
        id: 502,
        names: { pl: 'Espresso', en: 'Espresso', de: 'Espresso', uk: 'Еспресо' },
        price: 850,
        size: { capacity: 40 },
        picture: 'espresso',
        ingredients: ['coffee', 'water'],
      },
      {
        id: 503,
        names: { pl: 'Herbata z cytryną', en: 'Tea with lemon', de: 'Tee mit Zitrone', uk: 'Чай із лимоном' },
        price: 890,
        size: { capacity: 300 },
        picture: 'tea',
        ingredients: ['tea', 'water', 'lemon'],
      },
      {
        id: 504,
        names: {
          pl: 'Gorąca czekolada',
          en: 'Hot chocolate',
          de: 'Heiße Schokolade',
          uk: 'Гарячий шоколад',
        },
        price: 1280,
        size: { capacity: 250 },
        picture: 'chocolate',
        ingredients: ['milk', 'cocoa', 'sugar'],
      },
      {
        id: 505,
        names: {
          pl: 'Woda niegazowana',
          en: 'Still water',
          de: 'Stilles Wasser',
          uk: 'Негазована вода',
        },
        price: 650,
        size: { capacity: 500 },
        picture: 'water',
        ingredients: ['water'],
      },
      {
        id: 506,
        names: { pl: 'Sok pomarańczowy', en: 'Orange juice', de: 'Orangensaft', uk: 'Апельсиновий сік' },
        price: 990,
        size: { capacity: 300 },
        picture: 'juice',
        ingredients: ['oranges'],
      },
      {
        id: 507,
        names: {
          pl: 'Kompot z wiśni',
          en: 'Cherry drink (kompot)',
          de: 'Kirschgetränk (Kompot)',
          uk: 'Вишневий компот',
        },
        price: 890,
        size: { capacity: 300 },
        picture: 'compote',
        ingredients: ['water', 'cherries', 'sugar'],
      },
    ],
  },
];

/**
 * Flattened once at load, one level deep, in the order of the headings. It holds the same dish
 * objects as the nested list rather than copies. It must stay below that list, since a const can't
 * be read before its own line has run.
 */
const dishes = categories.flatMap((category) => category.dishes);

/**
 * Gives the shared dish object itself, or undefined for a number that no dish has, which callers
 * must handle before they price or show it. For example, 203 passes the five soups and the first
 * two main courses and stops at the stew, while 199 runs through the whole list and gives
 * undefined.
 */
export function findDish(id: number): Dish | undefined {
  // Strict equality doesn't convert, so an id that arrives as the text "203" matches nothing and
  // has to be made a number beforehand. If two dishes shared an id, the earlier one would win and
  // the later could never be found.
  return dishes.find((dish) => dish.id === id);
}

/** A dish as menus and orders have it. */
export function dishEntry({ id, names, price, size, picture, ingredients }: Dish, language: Language) {
  // Fetched ahead of the object because the description uses it twice, as the test and as the
  // text. When it is empty, && hands the empty text on, so a dish without allergens gets no lone
  // asterisk.
  const allergens = allergensText(ingredients, language);
  // Spreading the size puts its one key straight into the entry, so a reader tells grams,
  // millilitres and pieces apart by which field is present. The price leaves here in złoty. Dish
  // 101 in English becomes id 101, name "Tomato soup with noodles", capacity 350 and price 19.99,
  // with components numbered from 1 for water to 8 for pepper. Those numbers mean something only
  // within one dish: water is 1 in that soup but 2 in the espresso. The picture is encoded anew on
  // each call.
  return {
    id,
    name: names[language],
    // From the first asterisk on it is a footnote.
    description: allergens && `*${allergens}`,
    short_description: '',
    ...size,
    price: price / 100,
    imageBase64: pictureOf(picture),
    components: ingredients.map((ingredient, place) => ({
      id: place + 1,
      name: ingredientText(ingredient, language),
    })),
  };
}
