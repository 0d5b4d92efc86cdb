CREATE TABLE TicketSection (
  id INTEGER PRIMARY KEY,
  ticketId INTEGER NOT NULL REFERENCES Ticket ON DELETE CASCADE,
  dateStart INTEGER,
  dateEnd INTEGER,
  stationFromCode INTEGER NOT NULL,
  stationToCode INTEGER NOT NULL,
  trainEndStation INTEGER NOT NULL,
  trainNo INTEGER NOT NULL,
  trainName TEXT NOT NULL,
  trainCategory TEXT NOT NULL,
  carriageClass INTEGER NOT NULL,
  sectionLength INTEGER NOT NULL,
  reservationRefNo TEXT NOT NULL
);
