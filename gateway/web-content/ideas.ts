import type { Language } from '../language.ts';

export interface Idea {
  /** Names its page and its picture. */
  name: string;
  /** The stations between which a train goes there without a change. */
  train: readonly [from: string, to: string];
  texts: Record<Language, IdeaTexts>;
}

interface IdeaTexts {
  place: string;
  /** Why to go there, in a few words. */
  hook: string;
  story: string;
}

export const ideas: readonly Idea[] = [
  {
    name: 'zakopane',
    train: ['Kraków Główny', 'Zakopane'],
    texts: {
      pl: {
        place: 'Zakopane',
        hook: 'z pociągu prosto w góry',
        story:
          'Kolejka wwiezie Cię na Gubałówkę, a tam czekają całe Tatry, od krańca do krańca. W mieście pachnie oscypkiem z grilla, najlepszym z żurawiną. Zimą weź narty, latem wygodne buty.',
      },
      en: {
        place: 'Zakopane',
        hook: 'off the train, into the Tatras',
        story:
          'A funicular takes you up Gubałówka, and there they are: the Tatras from end to end. Back in town, try oscypek, a smoked mountain cheese, hot off the grill with cranberries. Bring skis in winter and good shoes in summer.',
      },
      de: {
        place: 'Zakopane',
        hook: 'vom Zug in die Berge',
        story:
          'Die Standseilbahn bringt dich auf die Gubałówka, und vor dir liegt die ganze Tatra. Unten im Ort duftet es nach Oscypek, geräuchertem Bergkäse vom Grill, am besten mit Preiselbeeren. Im Winter nimm Ski mit, im Sommer gute Schuhe.',
      },
      uk: {
        place: 'Закопане',
        hook: 'з поїзда просто в гори',
        story:
          'Фунікулер підніме вас на Губалувку, а звідти видно Татри від краю до краю. У місті пахне осципеком, копченим гірським сиром із гриля. Найкраще він смакує з журавлиною. Узимку беріть лижі, улітку зручне взуття.',
      },
    },
  },
  {
    name: 'gdansk',
    train: ['Warszawa Centralna', 'Gdańsk Główny'],
    texts: {
      pl: {
        place: 'Gdańsk',
        hook: 'bursztyn, Żuraw i morze',
        story:
          'Żuraw nad Motławą ładował statki już w XV wieku. Na Mariackiej czeka bursztyn we wszystkich odcieniach miodu. A kiedy nacieszysz się miastem, wsiądź w tramwaj: dojedziesz nim na plażę.',
      },
      en: {
        place: 'Gdańsk',
        hook: 'amber, gables and the sea',
        story:
          'The great crane on the Motława was loading ships back in the 15th century. On Mariacka Street, amber glows in every shade of honey. And when you’ve seen enough of the city, a tram takes you to the beach.',
      },
      de: {
        place: 'Danzig',
        hook: 'Bernstein, Giebel und Meer',
        story:
          'Das Krantor an der Mottlau belud schon im 15. Jahrhundert Schiffe. In der Frauengasse leuchtet Bernstein in allen Farben von Honig. Und wenn du genug von der Stadt hast, fährst du mit der Straßenbahn an den Strand.',
      },
      uk: {
        place: 'Гданськ',
        hook: 'бурштин, старий порт і море',
        story:
          'Кран «Журав» над Мотлавою вантажив кораблі ще в XV столітті. На Мар’яцькій вулиці сяє бурштин усіх відтінків меду. А коли намилуєтеся містом, сідайте на трамвай: він довезе до пляжу.',
      },
    },
  },
  {
    name: 'krakow',
    train: ['Warszawa Centralna', 'Kraków Główny'],
    texts: {
      pl: {
        place: 'Kraków',
        hook: 'tu smok zieje ogniem',
        story:
          'Pod Wawelem smok naprawdę zieje ogniem, co kilka minut. Co godzinę z wieży Mariackiej płynie hejnał, który urywa się w pół nuty. A wieczorem? Kazimierz i zapiekanka na placu Nowym.',
      },
      en: {
        place: 'Kraków',
        hook: 'where a dragon breathes fire',
        story:
          'Below Wawel Castle a dragon really does breathe fire, every few minutes. Every hour a trumpeter plays from St Mary’s tower and breaks off in the middle of a note. And in the evening? Kazimierz, with its little bars and candlelight.',
      },
      de: {
        place: 'Krakau',
        hook: 'wo ein Drache Feuer speit',
        story:
          'Unter dem Wawel speit ein Drache alle paar Minuten echtes Feuer. Zu jeder vollen Stunde bläst ein Trompeter vom Turm der Marienkirche und bricht mitten im Ton ab. Und abends? Auf nach Kazimierz, in die kleinen Bars bei Kerzenlicht.',
      },
      uk: {
        place: 'Краків',
        hook: 'тут дракон дихає вогнем',
        story:
          'Під Вавелем дракон справді дихає вогнем, кожні кілька хвилин. Щогодини з вежі Маріацького костелу лунає сурма й обривається на півноті. А ввечері? Казімеж із його маленькими барами при свічках.',
      },
    },
  },
  {
    name: 'praha',
    train: ['Kraków Główny', 'Praha hl.n.'],
    texts: {
      pl: {
        place: 'Praga',
        hook: 'most Karola o świcie',
        story:
          'Wstań wcześnie, a most Karola i jego trzydzieści posągów będziesz mieć prawie dla siebie. Potem wejdź na Hradczany. Po południu wybierz się na wzgórze Petřín, skąd widać morze czerwonych dachów.',
      },
      en: {
        place: 'Prague',
        hook: 'Charles Bridge at dawn',
        story:
          'Get up early and you have Charles Bridge and its thirty statues almost to yourself. Then climb up to the castle. Keep the afternoon for Petřín Hill and its view over a sea of red roofs.',
      },
      de: {
        place: 'Prag',
        hook: 'früh am Morgen auf der Karlsbrücke',
        story:
          'Steh früh auf, dann hast du die Karlsbrücke und ihre dreißig Statuen fast für dich. Danach geht es hinauf zur Burg. Am Nachmittag lockt der Petřín mit dem Blick über ein Meer aus roten Dächern.',
      },
      uk: {
        place: 'Прага',
        hook: 'Карлів міст на світанку',
        story:
          'Встаньте раніше, і Карлів міст із тридцятьма статуями буде майже тільки ваш. Потім підніміться до Празького граду. А по обіді вирушайте на пагорб Петршин: звідти видно море червоних дахів.',
      },
    },
  },
  {
    name: 'bialowieza',
    train: ['Warszawa Centralna', 'Białystok'],
    texts: {
      pl: {
        place: 'Białowieża',
        hook: 'na spotkanie z żubrem',
        story:
          'W jednej z ostatnich pierwotnych puszcz Europy żubry żyją na wolności. Najłatwiej spotkać je zimą, o świcie i z przewodnikiem. Z Białegostoku zawiezie Cię tam autobus.',
      },
      en: {
        place: 'Białowieża',
        hook: 'where bison roam free',
        story:
          'In one of Europe’s last primeval forests, bison live in the wild. Your best chance to meet them is in winter, at dawn and with a guide. From Białystok, a bus takes you there.',
      },
      de: {
        place: 'Białowieża',
        hook: 'zu Besuch beim Wisent',
        story:
          'In einem der letzten Urwälder Europas leben Wisente in freier Wildbahn. Am ehesten triffst du sie im Winter, im Morgengrauen und mit einem Guide. Von Białystok bringt dich ein Bus hin.',
      },
      uk: {
        place: 'Біловежа',
        hook: 'у гості до зубрів',
        story:
          'В одному з останніх пралісів Європи зубри живуть на волі. Найлегше зустріти їх узимку, на світанку й з провідником. З Білостока туди довезе автобус.',
      },
    },
  },
  {
    name: 'wroclaw',
    train: ['Warszawa Centralna', 'Wrocław Główny'],
    texts: {
      pl: {
        place: 'Wrocław',
        hook: 'miasto mostów i krasnali',
        story:
          'Ile krasnali znajdziesz, zanim zajdzie słońce? Są ich setki, jeden sprytniej schowany od drugiego. O zmierzchu idź na Ostrów Tumski: latarnik w pelerynie zapala tam co wieczór gazowe latarnie.',
      },
      en: {
        place: 'Wrocław',
        hook: 'a city of bridges and dwarfs',
        story:
          'How many bronze dwarfs can you find before sunset? There are hundreds, each better hidden than the last. At dusk, cross to Cathedral Island, where a lamplighter in a cape lights the gas lamps every evening.',
      },
      de: {
        place: 'Breslau',
        hook: 'Stadt der Brücken und Zwerge',
        story:
          'Wie viele Zwerge findest du, bevor die Sonne untergeht? Es gibt Hunderte, einer besser versteckt als der andere. In der Dämmerung geh auf die Dominsel: Dort zündet ein Mann im Umhang jeden Abend die Gaslaternen an.',
      },
      uk: {
        place: 'Вроцлав',
        hook: 'місто мостів і гномів',
        story:
          'Скільки гномів ви знайдете до заходу сонця? Їх тут сотні, і кожен сховався краще за іншого. У сутінках ідіть на Тумський острів: щовечора ліхтарник у плащі запалює там газові ліхтарі.',
      },
    },
  },
  {
    name: 'berlin',
    train: ['Poznań Główny', 'Berlin Hbf'],
    texts: {
      pl: {
        place: 'Berlin',
        hook: 'rowerem po pasie startowym',
        story:
          'Na dawnym lotnisku Tempelhof pasy startowe należą dziś do rowerów, rolek i latawców. Do Bramy Brandenburskiej dojdziesz z dworca w dwadzieścia minut. Po drodze mijasz Szprewę i Reichstag.',
      },
      en: {
        place: 'Berlin',
        hook: 'cycle down a runway',
        story:
          'At the old Tempelhof airport, the runways now belong to bikes, skates and kites. The Brandenburg Gate is a twenty-minute walk from the station, across the Spree and past the Reichstag.',
      },
      de: {
        place: 'Berlin',
        hook: 'mit dem Rad über die Startbahn',
        story:
          'Auf dem alten Flughafen Tempelhof gehören die Startbahnen heute Rädern, Skates und Drachen. Vom Hauptbahnhof spazierst du in zwanzig Minuten zum Brandenburger Tor, über die Spree und am Reichstag vorbei.',
      },
      uk: {
        place: 'Берлін',
        hook: 'велосипедом по злітній смузі',
        story:
          'На колишньому летовищі Темпельгоф злітні смуги тепер належать велосипедам, роликам і повітряним зміям. До Бранденбурзької брами від вокзалу двадцять хвилин пішки: через Шпрее й повз Рейхстаг.',
      },
    },
  },
  {
    name: 'swinoujscie',
    train: ['Poznań Główny', 'Świnoujście'],
    texts: {
      pl: {
        place: 'Świnoujście',
        hook: 'biały wiatrak nad morzem',
        story:
          'Wiatrak na końcu falochronu wskazuje statkom drogę od XIX wieku. Tuż obok zaczyna się jedna z najszerszych plaż w Polsce. Z dworca do centrum płynie prom, a piesi nie płacą za niego ani grosza.',
      },
      en: {
        place: 'Świnoujście',
        hook: 'a white windmill by the sea',
        story:
          'The windmill at the end of the breakwater has shown ships the way since the 19th century. Right beside it begins one of the widest beaches in Poland. A ferry takes you from the station to the town, free if you are on foot.',
      },
      de: {
        place: 'Swinemünde',
        hook: 'die weiße Windmühle am Meer',
        story:
          'Die Windmühle am Ende der Mole weist Schiffen seit dem 19. Jahrhundert den Weg. Gleich daneben beginnt einer der breitesten Strände Polens. Vom Bahnhof ins Zentrum fährt eine Fähre, zu Fuß kostet sie nichts.',
      },
      uk: {
        place: 'Свіноуйсьце',
        hook: 'білий вітряк над морем',
        story:
          'Вітряк на кінці хвилеріза показує кораблям шлях із XIX століття. Одразу за ним починається один із найширших пляжів Польщі. Від вокзалу до центру ходить пором, для пішоходів безкоштовний.',
      },
    },
  },
];
