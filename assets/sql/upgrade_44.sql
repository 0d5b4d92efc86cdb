CREATE INDEX Ticket_returnedDate ON Ticket (returnedDate);
