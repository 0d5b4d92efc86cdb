CREATE INDEX TicketGroup_userId ON TicketGroup (userId);
