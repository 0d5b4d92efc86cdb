import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { MessagePage } from '#design/frame/message-page';

export function RegistrationScreen({ answer }: { answer: Answer<never> }) {
  return (
    <MessagePage text={t('comingSoon')}>
      <Button onPress={() => answer()}>{t('back')}</Button>
    </MessagePage>
  );
}
