namespace Pennyway;

/// The close-up of one unit, in which the player fills it by hand.
public sealed partial class ShelfMode
{
    public Fixture? Fixture { get; private set; }
    public ProductDefinition? Selected { get; private set; }              // in the carton at hand
    public bool TakingBack { get; private set; }                          // goods go back into their cartons
    public bool Banded { get; private set; }                              // a tall unit, seen a few rows at a time
    public bool HintWanted { get; private set; }                          // the player never filled a shelf

    public void Step(int rows) => Stepped(rows);
    public void ToggleTakeBack() => TakeBackToggled();

    /// Where the finger should go next: on the compartment that wants the goods at hand, or on the first carton.
    public Vector2? WantedAt => AskWanted();
    public Vector2? FirstCartonAt => AskCarton();

    public Func<Vector2?> AskWanted { get; set; } = () => null;
    public Func<Vector2?> AskCarton { get; set; } = () => null;

    partial void Stepped(int rows);
    partial void TakeBackToggled();
}
