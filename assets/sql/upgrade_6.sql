CREATE TABLE SaleDiscounts (
  id INTEGER PRIMARY KEY,
  code INTEGER NOT NULL,
  age INTEGER NOT NULL,
  offerType INTEGER NOT NULL,
  availability TEXT NOT NULL,
  popularity INTEGER NOT NULL,
  type INTEGER NOT NULL,
  name TEXT NOT NULL,
  description TEXT NOT NULL,
  info TEXT NOT NULL,
  saleDates TEXT NOT NULL,
  evaPrefix INTEGER NOT NULL,
  amount INTEGER NOT NULL,
  updatedOn INTEGER
);
