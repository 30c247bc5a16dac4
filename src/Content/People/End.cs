namespace Pennyway.Content.People;

/// How a loft ends. Cap: a plain dome that hides in a joint; Round: a fine dome; Hem: the cloth turns in;
/// Cuff: a hem that closes round arm or leg.
enum End { Open, Cap, Round, Hem, Cuff }
