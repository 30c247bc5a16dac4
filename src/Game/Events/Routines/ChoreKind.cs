namespace Pennyway;

/// All that makes one of the small jobs of morning and evening. A new one is the next id in `RoutineIds`, a row in `Chores.Kinds.cs` and a `Chore` that plays it; what a row forgets doesn't compile.
sealed record ChoreKind(int Id)
{
    public required bool Evening { get; init; }                           // after the shop has closed; else before it opens
    public required Func<Chores, (string Icon, string Title)> Name { get; init; }
    public required Func<Chores, bool> Fits { get; init; }                // there is something to do; asked several times a second
    public required (int Least, int EachLevel) Tip { get; init; }         // cents
    public required Func<Chores, string, string> Reward { get; init; }    // the card's promise, given the tip as a text
    public required Action<Chores>? Gives { get; init; }                  // what it brings besides the tip
    public required Func<Chores, Chore> Begin { get; init; }
    public bool Last { get; init; }                                       // it opens the shop or locks it
}
