ALTER TABLE TicketGroup ADD COLUMN exchangeRefusal TEXT;
ALTER TABLE TicketGroup ADD COLUMN replacement INTEGER;
