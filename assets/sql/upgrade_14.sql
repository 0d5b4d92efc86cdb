CREATE TABLE PlacesTypes (
  id INTEGER PRIMARY KEY,
  code INTEGER NOT NULL,
  placesKindsIdsList TEXT NOT NULL,
  classesList TEXT NOT NULL,
  name TEXT NOT NULL,
  description TEXT NOT NULL,
  seatsInCompartment INTEGER NOT NULL,
  locations TEXT NOT NULL,
  updatedOn INTEGER
);
