CREATE TABLE TrainInformation (
  id INTEGER PRIMARY KEY,
  trainNumber INTEGER NOT NULL,
  stationFromCode INTEGER NOT NULL,
  stationToCode INTEGER NOT NULL,
  validFrom INTEGER,
  validTo INTEGER,
  date INTEGER NOT NULL,
  message TEXT NOT NULL
);
