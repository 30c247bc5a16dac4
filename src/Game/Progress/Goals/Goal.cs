namespace Pennyway;

/// <summary>The next thing to aim for. The id stays the same as long as the reason does. Cost in cents: of one unit, however many it is about;
/// of a licence with the unit that its goods need. Goods: the new ones that it is for.</summary>
public readonly record struct Goal(GoalKind Kind, string Id, string Title, string Reason, int Cost, Sprite? Picture,
    UnitKind? Unit = null, License? License = null, Unit? Shelf = null, int Count = 1, List<ProductDefinition>? Goods = null)
{
    public static readonly Goal None = new(GoalKind.None, "", "", "", 0, null);
}

/// <summary>What a goal is about.</summary>
public enum GoalKind { None, Unit, License, Level, Star, Week, Floor, Project, Decor, Upgrade, Quest, Goods }
