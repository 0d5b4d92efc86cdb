import { compartmentGenderCodes, seatTypeCodes } from '#records/sale-codes';
import type { SaleSeat } from '#records/sale-requests/registration-requests';
import type { SeatPreference } from '#travel/travel';

/** One place, as the sale service is asked for it: a certain one only where one was named. */
export function placeWanted(wish: SeatPreference): SaleSeat {
  const isNamed = wish.seatType !== 'default';
  return {
    miejsceTypKod: wish.placeType,
    usytowanieKod: wish.location,
    wyborMiejscaRodzaj: seatTypeCodes[wish.seatType],
    wagonNr: isNamed ? wish.carriage : 0,
    miejsceNr: isNamed ? wish.seat : 0,
    plecKod: compartmentGenderCodes[wish.gender],
  };
}
