CREATE TABLE Stations (
  id INTEGER PRIMARY KEY,
  code INTEGER NOT NULL,
  ibnrCode INTEGER NOT NULL,
  epaCode INTEGER NOT NULL,
  evaCode INTEGER NOT NULL,
  name TEXT NOT NULL,
  type INTEGER NOT NULL,
  longitude REAL NOT NULL,
  latitude REAL NOT NULL,
  slug TEXT NOT NULL,
  updatedOn INTEGER,
  agglomerationCode INTEGER NOT NULL,
  agglomerationExchange INTEGER NOT NULL
);
