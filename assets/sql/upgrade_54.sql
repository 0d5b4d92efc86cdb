CREATE INDEX TicketIdentifier_userId ON TicketIdentifier (userId);
