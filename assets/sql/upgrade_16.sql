CREATE TABLE TrainCategories (
  id INTEGER PRIMARY KEY,
  code TEXT NOT NULL,
  name TEXT NOT NULL,
  updatedOn INTEGER
);
