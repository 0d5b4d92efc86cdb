CREATE INDEX Ticket_validFrom ON Ticket (validFrom);
