CREATE INDEX Ticket_validTo ON Ticket (validTo);
