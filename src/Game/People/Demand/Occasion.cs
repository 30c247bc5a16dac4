namespace Pennyway;

/// <summary>What brings a whole crowd at once, and is seen on them: satchels after school, a team's colours, luggage.</summary>
public sealed record Occasion(params (string Group, string[] Pieces)[] Wears)
{
    public static readonly Occasion
        School = new(("Bag", Clothes.Called("Backpacks"))) { Children = true },
        Match = new(("Top", Clothes.Called("number")), ("Headgear", Clothes.Called("fan"))) { Sides = true },
        Journey = new(
            ("Bag", Clothes.Called("travel")),
            ("Headgear", [.. Clothes.Everyday("Headgear").Intersect(Clothes.Called("BucketHats"))]));

    /// <summary>Whether grown-ups bring children, who are the ones to wear it.</summary>
    public bool Children { get; init; }

    // The first of each belong together, and so do the second.
    bool Sides { get; init; }

    public void Dress(Dice dice, List<(string Group, string? Piece)> outfit, bool young, bool winter)
    {
        if (Children && !young) return;
        var side = dice.Range(0, Wears[0].Pieces.Length);
        foreach (var (group, pieces) in Wears)
            if (!winter || group != "Top") Wardrobe.Put(outfit, group, pieces[Sides ? side : dice.Range(0, pieces.Length)]);
    }
}
