namespace Pennyway;

/// The one next thing to aim for. The id stays the same as long as the reason does. Cost in cents.
public readonly record struct Goal(
    GoalKind Kind, string Id, string Title, string Reason, int Cost, Sprite? Picture, FixtureDefinition? Unit = null, License? License = null)
{
    public static readonly Goal None = new(GoalKind.None, "", "", "", 0, null);
}
