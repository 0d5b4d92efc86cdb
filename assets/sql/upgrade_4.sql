CREATE TABLE Offers (
  id INTEGER PRIMARY KEY,
  code INTEGER NOT NULL,
  name TEXT NOT NULL,
  type INTEGER NOT NULL,
  presaleDates TEXT NOT NULL,
  saleDates TEXT NOT NULL,
  trainClass TEXT NOT NULL,
  trainsCategories TEXT NOT NULL,
  discounts TEXT NOT NULL,
  shortDescription TEXT NOT NULL,
  longDescription TEXT NOT NULL,
  updatedOn INTEGER
);
