namespace Pennyway;

/// All that makes a routine. A new one is the next id in `RoutineIds`, a row in `Routines.Kinds.cs` and a `Routine` that plays it;
/// what a row forgets doesn't compile.
sealed record RoutineKind(int Id)
{
    public required bool Evening { get; init; }                           // after the shop has closed; else before it opens
    public required Func<Routines, (string Icon, string Title)> Name { get; init; }
    public required Func<Routines, bool> Fits { get; init; }              // there is something to do; asked several times a second
    public required (int Least, int EachLevel) Tip { get; init; }         // cents
    public required Func<Routines, string, string> Reward { get; init; }  // the card's promise, given the tip as a text
    public string Joy { get; init; } = "";                                // why one does it once a tip is small change
    public required Action<Routines>? Gives { get; init; }                // what it brings besides the tip
    public required Func<Routines, Routine> Begin { get; init; }
    public bool Last { get; init; }                                       // it opens the shop or locks it
}
