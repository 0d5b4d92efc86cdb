CREATE INDEX Ticket_groupId ON Ticket (groupId);
