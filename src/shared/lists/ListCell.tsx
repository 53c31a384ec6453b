/** Phones draw the rows of a list in the usual boxes. */
export const ListCell = undefined
