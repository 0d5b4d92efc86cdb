/*
 * Lets one passenger's discount be searched for and chosen, and answers with the changed
 * passenger. Choices gather in a draft that leaves the screen only through the button at the
 * bottom; going back answers with nothing. If the discount calls for a railway company, a second
 * dialog asks for it before the answer is given. The search only narrows the list and never
 * touches the draft.
 */
import { useState } from 'react';
import { type Answer, openDialog } from '#core/navigation/screens';
import { t, translatePlural } from '#core/texts/translations';
import { Button } from '#design/button';
import { announce } from '#design/feedback/announce';
import { Loading } from '#design/feedback/loading';
import { MessageBox } from '#design/feedback/message-box';
import { TextField } from '#design/fields/text/text-field';
import { ActionBar } from '#design/frame/action-bar';
import { Page } from '#design/frame/page';
import { Icon } from '#design/icons/icon';
import type { SaleDiscount } from '#records/offers/sale-discount';
import type { RailwayCompany } from '#records/trains/railway-company';
import { needsRailwayCompany, type Passenger } from '#travel/party/passenger';
import { useTariff } from '#travel/tariff';
import { discountTitle } from '#travel/texts/discount-text';
import { onlyTrainsOf } from '#travel/texts/discount-trains';
import { findDiscounts } from '#travel/texts/find-discounts';
import { canBeTaken, offeredDiscounts } from '#travel/texts/offered-discounts';
import type { Travel } from '#travel/travel';
import { DiscountList } from './discount-list';
import styles from './discount-screen.module.css';

interface Props {
  passenger: Passenger;
  /**
   * Left out, it becomes an empty list, which is what offeredDiscounts and canBeTaken receive when
   * there is no limit.
   */
  travel: Travel;
  /** Plain codes of those that may be chosen; without any, all may. */
  discounts?: readonly number[];
  answer: Answer<Passenger>;
}

/** Answers the passenger with the discount that was chosen and, if it is for railway staff, with the employer. */
export function DiscountScreen({ passenger, travel, discounts: admitted = [], answer }: Props) {
  const tariff = useTariff();
  // Starts from the passenger as handed in and is changed here alone, so leaving by the back
  // button discards it.
  const [draft, setDraft] = useState(passenger);
  const [search, setSearch] = useState('');
  // Worked out from the original passenger and not from the draft, so the list doesn't shift while
  // somebody tries out one discount after another.
  const offered = offeredDiscounts(tariff.discounts, passenger, travel, admitted);
  const { discount } = draft;

  const choose = (chosen: SaleDiscount) => {
    setDraft({ ...draft, discount: chosen });
    // Told at once, since the warning in the footer appears far from the card that was pressed.
    if (onlyTrainsOf(chosen)) announce(t('discountFiltersResults'));
  };
  const changeSearch = (typed: string) => {
    setSearch(typed);
    // Counts with the text just typed, because search still holds the previous one until the next
    // render.
    announce(translatePlural('sDiscountSelectFound.amount', findDiscounts(offered, typed).length));
  };
  const confirm = async () => {
    // Without a discount, or with one that needs no employer, the draft is the whole answer.
    if (!discount || !needsRailwayCompany(draft)) return answer(draft);
    const railwayCompany = await askForCompany(discount, draft.railwayCompany);
    // Closing the sheet without a company gives undefined, and then nothing is answered: this
    // screen stays open with the draft as it was, and the button can be pressed again.
    if (railwayCompany) answer({ ...draft, railwayCompany });
  };

  const person = t(passenger.age === 'adult' ? 'adult' : 'kid');
  return (
    <Page
      title={t('selectDiscount')}
      subtitle={discount ? `${person}: ${discountTitle(discount)}` : person}
      onBack={() => answer()}
      footer={
        <ActionBar>
          {discount && onlyTrainsOf(discount) && (
            <MessageBox level="warning" text={t('discountFiltersResults')} />
          )}
          <Button onPress={confirm} isDisabled={!canBeTaken(discount, travel, admitted)}>
            {t('done')}
          </Button>
        </ActionBar>
      }
    >
      <div className={styles.search}>
        <TextField
          label={t('search')}
          value={search}
          onChange={changeSearch}
          enterKeyHint="search"
          autoComplete="off"
          // The results are there already: this only puts the phone's keyboard away.
          onKeyDown={(event) => event.key === 'Enter' && event.currentTarget.blur()}
          trailing={<Icon name="searchGlass" />}
        />
      </div>
      {tariff.discounts.length === 0 ? (
        <Loading />
      ) : (
        <DiscountList
          discounts={findDiscounts(offered, search)}
          passenger={draft}
          travel={travel}
          onChoose={choose}
        />
      )}
    </Page>
  );
}

/**
 * Resolves to the company picked, or to undefined if the sheet is closed without one. The company
 * known so far is passed in for the sheet to start from.
 */
async function askForCompany(discount: SaleDiscount, company: RailwayCompany | undefined) {
  const { RailwayCompanySheet } = await import('./railway-company/railway-company-sheet');
  return openDialog<RailwayCompany>((answer) => (
    <RailwayCompanySheet discount={discount} company={company} answer={answer} />
  ));
}
