import { type Language, languageOf } from './language.ts';

const messages: Record<Language, string> = {
  pl: 'Coś poszło nie tak po naszej stronie. Spróbuj ponownie za chwilę.',
  en: 'Something went wrong on our side. Try again in a moment.',
  de: 'Bei uns ist etwas schiefgelaufen. Versuch es gleich noch einmal.',
  uk: 'На нашому боці стався збій. Спробуйте ще раз через хвилину.',
};

/** What the gateway answers when it fails itself. */
export function serverError(request: Request, status = 500): Response {
  const body = {
    message: messages[languageOf(request)],
    error: 'server_error',
    errorCode: status,
    statusCode: status,
    fullScreen: false,
  };
  return Response.json(body, { status });
}
