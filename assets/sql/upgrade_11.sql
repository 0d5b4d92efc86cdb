CREATE TABLE CommercialAttributes (
  id INTEGER PRIMARY KEY,
  symbol TEXT NOT NULL,
  description TEXT NOT NULL,
  file TEXT NOT NULL,
  show INTEGER NOT NULL,
  updatedOn INTEGER
);
