CREATE TABLE AdditionalPaymentType (
  id INTEGER PRIMARY KEY,
  type INTEGER NOT NULL,
  price INTEGER NOT NULL,
  vatPercent INTEGER NOT NULL,
  pyu INTEGER NOT NULL,
  name TEXT NOT NULL,
  description TEXT NOT NULL
);
