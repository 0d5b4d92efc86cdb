CREATE TABLE SeasonOfferGroups (
  id INTEGER PRIMARY KEY,
  code INTEGER NOT NULL,
  name TEXT NOT NULL,
  validFrom INTEGER,
  validTo INTEGER,
  offers TEXT NOT NULL,
  updatedOn INTEGER
);
