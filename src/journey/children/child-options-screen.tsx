import { useState } from 'react';
import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { MessageBox } from '#design/feedback/message-box';
import { Form } from '#design/fields/form';
import { SubmitButton } from '#design/fields/submit-button';
import { ActionBar } from '#design/frame/action-bar';
import { Page } from '#design/frame/page';
import { childOptions, hasCompany, openQuestion, sharedSeat } from '#travel/party/child-options';
import { ownSeatNotice } from '#travel/party/child-rules';
import { asAnswered, type InternationalPassenger } from '#travel/party/passenger';
import { useTariff } from '#travel/tariff';
import type { InternationalTravel } from '#travel/travel';
import { BirthDateQuestion } from './birth-date-question';
import { CarerTicketFields } from './carer-ticket-fields';
import styles from './child-options-screen.module.css';
import { ChildQuestion } from './child-question';

const missing = { birthDate: 'enterBirthDate', choice: 'chooseAnswer' } as const;

interface Props {
  passenger: InternationalPassenger;
  travel: InternationalTravel;
  answer: Answer<InternationalPassenger>;
}

/** How old a child is and who looks after it. Abroad the price depends on that. */
export function ChildOptionsScreen({ passenger, travel, answer }: Props) {
  const [draft, setDraft] = useState(() => asAnswered(passenger));
  const { internationalDiscounts } = useTariff();
  const options = childOptions(draft, travel);
  const { asks, child } = options;
  const open = openQuestion(options);
  const notice = ownSeatNotice(child, travel, internationalDiscounts);
  const change = (answers: Partial<InternationalPassenger>) => setDraft({ ...draft, ...answers });
  return (
    <Form onSubmit={() => answer(child)}>
      <Page
        title={t('childOptions')}
        onClose={() => answer()}
        footer={
          <ActionBar>
            <SubmitButton missing={open && t(missing[open])}>{t('done')}</SubmitButton>
          </ActionBar>
        }
      >
        <div className={styles.questions}>
          {asks.birthDate && (
            <BirthDateQuestion
              birthDate={child.birthDate}
              departure={travel.departure}
              onChange={(birthDate) => change({ birthDate })}
            />
          )}
          {notice && <MessageBox level="information" text={t(notice)} />}
          {asks.company && (
            <ChildQuestion
              label={t('internationalChildCarer')}
              options={[
                { value: 'withCarer', label: t('internationalChildWithCarer') },
                { value: 'individual', label: t('internationalChildWithoutCarer') },
              ]}
              value={child.childCarer}
              onChange={(childCarer) => change({ childCarer })}
            />
          )}
          {asks.carer && (
            <ChildQuestion
              label={t('internationalCarer')}
              options={[
                ...(hasCompany(travel)
                  ? [{ value: 'isPassenger', label: t('internationalCarerIsOneOfPassengers') } as const]
                  : []),
                { value: 'other', label: t('internationalOtherCarer') },
              ]}
              value={child.carer}
              onChange={(carer) => change({ carer })}
            />
          )}
          {asks.carerTicket && (
            <ChildQuestion
              label={t('internationalCarerTicketType')}
              options={[
                {
                  value: 'normal',
                  label: t('internationalCarerTicketTypeNormal'),
                  details: <CarerTicketFields child={child} onChange={change} />,
                },
                { value: 'other', label: t('internationalCarerTicketTypeOther') },
              ]}
              value={child.carerTicketType}
              onChange={(carerTicketType) => change({ carerTicketType })}
            />
          )}
          {asks.seat && child.discount && (
            <ChildQuestion
              label={t('internationalSelectSharedPlace')}
              options={[
                { value: 'separate', label: t('internationalSeparateSeat') },
                sharedSeat(child.discount) === 'together'
                  ? { value: 'together', label: t('internationalSharedSeat') }
                  : { value: 'togetherIfPossible', label: t('internationalSharedSeatIfPossible') },
              ]}
              value={child.sharedPlace}
              onChange={(sharedPlace) => change({ sharedPlace })}
            />
          )}
        </div>
      </Page>
    </Form>
  );
}
