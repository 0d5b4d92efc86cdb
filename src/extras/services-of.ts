import { serviceIcons } from '#design/icons/service-icons';
import type { CommercialAttribute } from '#records/trains/commercial-attribute';
import type { TrainService } from './train-services';

/** What is on board of a train, by the codes that it names, as the operator describes them. Others mean nothing to travellers. */
export function servicesOf(
  codes: readonly string[],
  attributes: readonly CommercialAttribute[],
): readonly TrainService[] {
  return [...serviceIcons.keys()].flatMap((key) => {
    const attribute = codes.includes(key) && attributes.find(({ symbol }) => symbol === key);
    return attribute && attribute.show !== 0 ? [{ key, names: attribute.description }] : [];
  });
}
