CREATE TABLE InvoiceData (
  id INTEGER PRIMARY KEY,
  acceptElectronicInvoice INTEGER NOT NULL,
  invoiceType INTEGER,
  vatid TEXT NOT NULL,
  company TEXT NOT NULL,
  firstName TEXT NOT NULL,
  lastName TEXT NOT NULL,
  street TEXT NOT NULL,
  houseNumber TEXT NOT NULL,
  apartmentNumber TEXT NOT NULL,
  postCode TEXT NOT NULL,
  city TEXT NOT NULL,
  countryCode TEXT NOT NULL
);
