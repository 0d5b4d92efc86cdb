CREATE TABLE TicketSearchResultSection (
  id INTEGER PRIMARY KEY,
  ticketId INTEGER NOT NULL REFERENCES TicketSearchResult ON DELETE CASCADE,
  dateStart INTEGER,
  dateEnd INTEGER,
  stationFromCode INTEGER NOT NULL,
  stationToCode INTEGER NOT NULL,
  trainNo INTEGER NOT NULL,
  trainName TEXT NOT NULL,
  trainCategory TEXT NOT NULL
);
