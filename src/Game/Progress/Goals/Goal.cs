namespace Pennyway;

/// <summary>A thing to aim for. The id stays the same as long as the reason does. Cost in cents; Level is what it waits for.
/// Pressing: whatever was told yesterday.</summary>
public readonly record struct Goal(GoalKind Kind, string Id, string Title, string Reason, int Cost, Sprite? Picture,
    UnitKind? Unit = null, License? License = null, int Level = 0, bool Pressing = false)
{
    /// <summary>Whether it is something big that the shop saves for.</summary>
    public bool IsDream => Kind is GoalKind.Floor or GoalKind.Project or GoalKind.Room;

    /// <summary>What it costs, in words. Also said when it can be had: nobody takes a bill for a present.</summary>
    public string Price => Cost > 0 ? Money.Whole(Cost) : "";

    /// <summary>What a goal is about, so that whoever was told of one shelf yesterday hears of something else today.
    /// Each licence is something else.</summary>
    public string About => Kind switch
    {
        GoalKind.Unit => Unit!.Id,
        GoalKind.License => Id,
        GoalKind.Hands => Id[..Id.IndexOf('_', StringComparison.Ordinal)],
        _ => Kind.ToString(),
    };

    public static readonly Goal None = new(GoalKind.None, "", "", "", 0, null);
}

/// <summary>What a goal is about.</summary>
public enum GoalKind { None, Unit, License, Level, Star, Week, Floor, Project, Decor, Upgrade, Quest, Stock, Helper, Room, Treat, Hands }
