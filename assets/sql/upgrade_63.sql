ALTER TABLE TicketGroup ADD COLUMN exchangeRefusal TEXT;
