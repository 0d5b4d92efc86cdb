CREATE TABLE TicketIdentifier (
  id INTEGER PRIMARY KEY,
  userId INTEGER NOT NULL,
  transactionNumber INTEGER NOT NULL,
  ticketSeries TEXT NOT NULL,
  ticketNumber INTEGER NOT NULL,
  ticketValidityFrom INTEGER,
  ticketValidityTo INTEGER,
  ticketType INTEGER NOT NULL,
  returned INTEGER NOT NULL
);
