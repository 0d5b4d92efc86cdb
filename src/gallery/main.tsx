/** Every control in every state, for those who build with them: `npm run dev`, then /src/gallery/. */
import '@fontsource-variable/montserrat/index.css';
import '#design/look/palette.css';
import '#design/look/scale.css';
import '#design/look/base.css';
import { createRoot } from 'react-dom/client';
import { giveRooms } from '#core/navigation/rooms';
import { languageOf } from '#core/texts/language';
import { loadRoomTexts, setLanguage } from '#core/texts/translations';
import { rooms } from '#rooms';
import { Gallery } from './gallery';

const { searchParams } = new URL(location.href);
// Set before the first render, so the page appears in the chosen look straight away.
document.documentElement.dataset.look = searchParams.get('look') ?? 'default';
document.documentElement.lang = languageOf(searchParams.get('language') ?? '');
// Both waits come before the render, so that the texts are there when the first component asks for
// them.
await setLanguage(searchParams.get('language') ?? 'pl');
await loadRoomTexts();
giveRooms(rooms);
// `get` gives null for an absent parameter, but the default subject in `Gallery` applies to
// undefined only.
createRoot(document.getElementById('root') as HTMLElement).render(
  <Gallery subject={searchParams.get('subject') ?? undefined} />,
);
