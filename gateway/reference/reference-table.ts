/** One of the tables that the operator publishes and the app keeps a copy of. */
export interface ReferenceTable {
  /** The method that asks for it, and the key under which the answer holds its entries. */
  method: string;
  answerKey: string;
  entries: readonly object[];
  /** Sent whole each time, whatever the app says it has. */
  alwaysWhole?: boolean;
}
