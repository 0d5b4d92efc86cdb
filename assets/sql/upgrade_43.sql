CREATE INDEX Ticket_type ON Ticket (type);
