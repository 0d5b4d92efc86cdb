CREATE TABLE TicketDescription (
  id INTEGER PRIMARY KEY,
  transactionNo INTEGER NOT NULL,
  ticketSeries TEXT NOT NULL,
  ticketNo INTEGER NOT NULL,
  description TEXT NOT NULL
);
