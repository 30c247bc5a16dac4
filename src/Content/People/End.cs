namespace Pennyway.Content.People;

/// <summary>How a loft ends. Cap: a plain dome that hides in a joint; Round: a fine dome; Hem: the cloth turns in;
/// Cuff: a hem that closes round arm or leg; Sole: flat, only where a loft starts.</summary>
enum End { Open, Sole, Cap, Round, Hem, Cuff }
