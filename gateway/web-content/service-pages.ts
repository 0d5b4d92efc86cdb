import type { Language } from '../language.ts';

export interface ServicePage {
  title: string;
  introduction: string;
  sections: readonly Section[];
}

interface Section {
  heading: string;
  text: string;
  /** Where the text leads. */
  address?: string;
}

/** What is said to the staff, whatever the traveller's own language. */
const askForInterpreter = 'Proszę o tłumacza języka migowego.';

/** An e-mail that asks for what the staff have to know. */
function emailForm(subject: string, questions: readonly string[]): string {
  const body = questions.map((question) => `${question}: `).join('\r\n');
  return `mailto:help@kolvena.example?subject=${encodeURIComponent(subject)}&body=${encodeURIComponent(body)}`;
}

/** How the operator serves its travellers, by the pages of its web site. */
export const servicePages: Readonly<Record<string, Record<Language, ServicePage>>> = {
  'tariff.html': {
    pl: {
      title: 'Taryfa',
      introduction: 'Co obowiązuje, gdy jedziesz z nami.',
      sections: [
        { heading: 'Bilet', text: 'Obowiązuje w pociągu i w dniu, które są na nim podane.' },
        {
          heading: 'Przesiadka',
          text: 'Gdy przez nasze opóźnienie nie zdążysz na przesiadkę, jedź następnym pociągiem z tym samym biletem.',
        },
        {
          heading: 'Zniżka',
          text: 'Weź ze sobą dokument, który ją potwierdza. Bez niego dopłacasz w pociągu do pełnej ceny.',
        },
        {
          heading: 'Zwrot',
          text: 'Bilet możesz zwrócić do odjazdu pociągu. Część ceny możemy potrącić.',
        },
      ],
    },
    en: {
      title: 'Fares and rules',
      introduction: 'What counts when you travel with us.',
      sections: [
        { heading: 'Ticket', text: 'It’s valid on the train and the day that it names.' },
        {
          heading: 'Changes',
          text: 'If a delay of ours makes you miss your next train, take the one after it with the same ticket.',
        },
        {
          heading: 'Discount',
          text: 'Bring the document that proves it. Without it you pay the rest of the full fare on the train.',
        },
        {
          heading: 'Refund',
          text: 'You can have your ticket refunded until the train leaves. We may keep part of the price.',
        },
      ],
    },
    de: {
      title: 'Tarif',
      introduction: 'Was gilt, wenn du mit uns fährst.',
      sections: [
        { heading: 'Ticket', text: 'Es gilt in dem Zug und an dem Tag, die darauf stehen.' },
        {
          heading: 'Umstieg',
          text: 'Verpasst du durch unsere Verspätung den Anschluss, nimm mit demselben Ticket den Zug danach.',
        },
        {
          heading: 'Ermäßigung',
          text: 'Nimm den passenden Nachweis mit. Ohne ihn zahlst du im Zug bis zum Normalpreis nach.',
        },
        {
          heading: 'Stornierung',
          text: 'Bis zur Abfahrt kannst du dein Ticket stornieren. Einen Teil des Preises können wir behalten.',
        },
      ],
    },
    uk: {
      title: 'Тариф',
      introduction: 'Що діє, коли ви їдете з нами.',
      sections: [
        { heading: 'Квиток', text: 'Діє в поїзді та в день, які на ньому вказані.' },
        {
          heading: 'Пересадка',
          text: 'Якщо через наше запізнення ви не встигнете на пересадку, їдьте наступним поїздом із тим самим квитком.',
        },
        {
          heading: 'Знижка',
          text: 'Візьміть із собою документ, який її підтверджує. Без нього ви доплачуєте в поїзді до повної ціни.',
        },
        {
          heading: 'Повернення квитка',
          text: 'Квиток можна повернути до відправлення поїзда. Частину ціни ми можемо утримати.',
        },
      ],
    },
  },

  'rules-abroad.html': {
    pl: {
      title: 'Za granicę',
      introduction: 'Co obowiązuje w pociągach, które przekraczają granicę.',
      sections: [
        {
          heading: 'Rower',
          text: 'Potrzebuje własnego biletu i miejsca. Kupisz je razem z biletem dla siebie, jeśli pociąg zabiera rowery.',
        },
        {
          heading: 'Pies',
          text: 'Jedzie na smyczy i w kagańcu. Weź ze sobą jego paszport i dowód szczepienia.',
        },
        { heading: 'Dokumenty', text: 'Na granicy możesz potrzebować dowodu osobistego lub paszportu.' },
      ],
    },
    en: {
      title: 'Travelling abroad',
      introduction: 'What counts on trains that cross the border.',
      sections: [
        {
          heading: 'Bicycles',
          text: 'Your bicycle needs a ticket and a space of its own. You buy them with your ticket if the train takes bicycles.',
        },
        {
          heading: 'Dogs',
          text: 'Your dog travels on a lead and with a muzzle. Bring its passport and proof of vaccination.',
        },
        { heading: 'Documents', text: 'You may need your identity card or your passport at the border.' },
      ],
    },
    de: {
      title: 'Reisen ins Ausland',
      introduction: 'Was in Zügen gilt, die über die Grenze fahren.',
      sections: [
        {
          heading: 'Fahrrad',
          text: 'Es braucht ein eigenes Ticket und einen Stellplatz. Beides kaufst du zusammen mit deinem Ticket, wenn der Zug Fahrräder mitnimmt.',
        },
        {
          heading: 'Hund',
          text: 'Er fährt an der Leine und mit Maulkorb. Nimm seinen Heimtierausweis und den Impfnachweis mit.',
        },
        { heading: 'Ausweis', text: 'An der Grenze kannst du Personalausweis oder Reisepass brauchen.' },
      ],
    },
    uk: {
      title: 'Поїздки за кордон',
      introduction: 'Що діє в поїздах, які перетинають кордон.',
      sections: [
        {
          heading: 'Велосипед',
          text: 'Йому потрібні окремий квиток і місце. Їх можна купити разом зі своїм квитком, якщо поїзд перевозить велосипеди.',
        },
        {
          heading: 'Собака',
          text: 'Їде на повідку й у наморднику. Візьміть його паспорт і довідку про щеплення.',
        },
        { heading: 'Документи', text: 'На кордоні може знадобитися посвідчення особи або паспорт.' },
      ],
    },
  },

  'eco-programme.html': {
    pl: {
      title: 'Program ekologiczny Verdolo',
      introduction: 'Tu trafia to, co wpłacasz przy zakupie biletu na rekompensatę CO₂.',
      sections: [
        { heading: 'Drzewa', text: 'Sadzimy je wzdłuż torów, gdzie tłumią hałas i dają cień.' },
        { heading: 'Prąd', text: 'Na dachach naszych stacji powstają panele słoneczne.' },
      ],
    },
    en: {
      title: 'The eco-programme of Verdolo',
      introduction: 'This is where the money goes that you give to offset CO₂ when you buy a ticket.',
      sections: [
        {
          heading: 'Trees',
          text: 'We plant them along the tracks, where they give shade and keep the noise down.',
        },
        { heading: 'Power', text: 'The roofs of our stations get solar panels.' },
      ],
    },
    de: {
      title: 'Das Umweltprogramm von Verdolo',
      introduction: 'Hierhin geht, was du beim Ticketkauf für den CO₂-Ausgleich zahlst.',
      sections: [
        {
          heading: 'Bäume',
          text: 'Wir pflanzen sie an den Gleisen, wo sie Schatten geben und den Lärm dämpfen.',
        },
        { heading: 'Strom', text: 'Auf die Dächer unserer Bahnhöfe kommen Solarzellen.' },
      ],
    },
    uk: {
      title: 'Екологічна програма Verdolo',
      introduction: 'Сюди йде те, що ви платите за компенсацію CO₂, коли купуєте квиток.',
      sections: [
        { heading: 'Дерева', text: 'Ми садимо їх уздовж колій, де вони дають тінь і стишують шум.' },
        { heading: 'Струм', text: 'На дахах наших станцій з’являються сонячні панелі.' },
      ],
    },
  },

  'accessibility.html': {
    pl: {
      title: 'Deklaracja dostępności',
      introduction: 'Chcemy, żeby każdy mógł z nami jechać bez przeszkód.',
      sections: [
        {
          heading: 'Aplikacja',
          text: 'Możesz z niej korzystać z czytnikiem ekranu, z dużymi literami i w wysokim kontraście.',
        },
        { heading: 'Pociągi', text: 'W wyszukiwarce wybierzesz te, które mają miejsce dla osoby na wózku.' },
        { heading: 'Coś nie działa?', text: 'Napisz do nas', address: 'mailto:help@kolvena.example' },
      ],
    },
    en: {
      title: 'Accessibility statement',
      introduction: 'We want everybody to travel with us without barriers.',
      sections: [
        {
          heading: 'The app',
          text: 'You can use it with a screen reader, with large text and in high contrast.',
        },
        { heading: 'The trains', text: 'When you search, you can ask for those with a wheelchair space.' },
        { heading: 'Something doesn’t work?', text: 'Write to us', address: 'mailto:help@kolvena.example' },
      ],
    },
    de: {
      title: 'Erklärung zur Barrierefreiheit',
      introduction: 'Mit uns sollen alle ohne Hindernisse reisen können.',
      sections: [
        {
          heading: 'Die App',
          text: 'Du kannst sie mit Screenreader, mit großer Schrift und mit hohem Kontrast benutzen.',
        },
        { heading: 'Die Züge', text: 'In der Suche kannst du nach Zügen mit Rollstuhlplatz fragen.' },
        { heading: 'Etwas klappt nicht?', text: 'Schreib uns', address: 'mailto:help@kolvena.example' },
      ],
    },
    uk: {
      title: 'Заява про доступність',
      introduction: 'Ми хочемо, щоб усі їздили з нами без перешкод.',
      sections: [
        {
          heading: 'Застосунок',
          text: 'Ним можна користуватися з програмою читання з екрана, з великим шрифтом і з високим контрастом.',
        },
        { heading: 'Поїзди', text: 'Під час пошуку можна вибрати ті, що мають місце для крісла колісного.' },
        { heading: 'Щось не працює?', text: 'Напишіть нам', address: 'mailto:help@kolvena.example' },
      ],
    },
  },

  'travel-help.html': {
    pl: {
      title: 'Pomoc w podróży',
      introduction:
        'Pomożemy Ci na stacji, przy wsiadaniu i przy wysiadaniu. Daj nam znać najpóźniej 24 godziny przed odjazdem.',
      sections: [
        {
          heading: 'Formularz w e-mailu',
          text: 'Zamów pomoc',
          address: emailForm('Pomoc w podróży', [
            'Dzień',
            'Pociąg',
            'Skąd',
            'Dokąd',
            'Potrzebna pomoc',
            'Telefon',
          ]),
        },
      ],
    },
    en: {
      title: 'Help on your journey',
      introduction:
        'We help you at the station and on and off the train. Tell us at least 24 hours before it leaves.',
      sections: [
        {
          heading: 'A form by e-mail',
          text: 'Ask for help',
          address: emailForm('Help on my journey', ['Day', 'Train', 'From', 'To', 'Help I need', 'Phone']),
        },
      ],
    },
    de: {
      title: 'Hilfe auf der Reise',
      introduction:
        'Wir helfen dir am Bahnhof und beim Ein- und Aussteigen. Sag uns mindestens 24 Stunden vor der Abfahrt Bescheid.',
      sections: [
        {
          heading: 'Formular per E-Mail',
          text: 'Hilfe bestellen',
          address: emailForm('Hilfe auf der Reise', ['Tag', 'Zug', 'Von', 'Nach', 'Nötige Hilfe', 'Telefon']),
        },
      ],
    },
    uk: {
      title: 'Допомога в поїздці',
      introduction:
        'Ми допоможемо вам на станції, під час посадки й висадки. Повідомте нас щонайменше за 24 години до відправлення.',
      sections: [
        {
          heading: 'Форма в листі',
          text: 'Замовити допомогу',
          address: emailForm('Допомога в поїздці', [
            'День',
            'Поїзд',
            'Звідки',
            'Куди',
            'Потрібна допомога',
            'Телефон',
          ]),
        },
      ],
    },
  },

  'sign-language.html': {
    pl: {
      title: 'Tłumacz języka migowego',
      introduction: 'W kasie połączymy Cię przez wideo z tłumaczem polskiego języka migowego (PJM).',
      sections: [
        { heading: 'Kiedy', text: 'Od poniedziałku do piątku, 08:00–18:00' },
        { heading: 'Pokaż w kasie', text: askForInterpreter },
      ],
    },
    en: {
      title: 'Sign language interpreter',
      introduction:
        'At the ticket office we put you through by video to an interpreter for Polish Sign Language (PJM).',
      sections: [
        { heading: 'When', text: 'Monday to Friday, 08:00–18:00' },
        { heading: 'Show this at the ticket office', text: askForInterpreter },
      ],
    },
    de: {
      title: 'Dolmetschen in Gebärdensprache',
      introduction:
        'Am Schalter verbinden wir dich per Video mit jemandem, der in die Polnische Gebärdensprache (PJM) dolmetscht.',
      sections: [
        { heading: 'Wann', text: 'Montag bis Freitag, 08:00–18:00 Uhr' },
        { heading: 'Zeig das am Schalter', text: askForInterpreter },
      ],
    },
    uk: {
      title: 'Перекладач жестової мови',
      introduction: 'У касі ми з’єднаємо вас через відео з перекладачем польської жестової мови (PJM).',
      sections: [
        { heading: 'Коли', text: 'З понеділка до п’ятниці, 08:00–18:00' },
        { heading: 'Покажіть це в касі', text: askForInterpreter },
      ],
    },
  },
};
