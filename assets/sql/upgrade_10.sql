CREATE TABLE RailwayCompany (
  id INTEGER PRIMARY KEY,
  code INTEGER NOT NULL,
  name TEXT NOT NULL,
  startDate TEXT NOT NULL,
  stopDate TEXT NOT NULL,
  updatedOn INTEGER
);
