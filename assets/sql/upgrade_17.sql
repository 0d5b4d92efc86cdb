CREATE TABLE TicketGroup (
  id INTEGER PRIMARY KEY,
  ticketSeries TEXT NOT NULL,
  ticketNo INTEGER NOT NULL,
  transactionNo INTEGER NOT NULL,
  userId INTEGER NOT NULL,
  search TEXT NOT NULL
);
