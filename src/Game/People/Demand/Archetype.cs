using static Pennyway.Aisles;

namespace Pennyway;

/// <summary>What kind of shopper somebody is. Reviews save the names.</summary>
public enum ArchetypeKind { Student, Family, Retiree, Athlete, NightOwl }

/// <summary>The kinds of shoppers: how much they buy, how fast they walk, when they come and what they like.
/// How long they wait stands in `Patience`.</summary>
public sealed class Archetype
{
    public static readonly IReadOnlyList<Archetype> All =
    [
        new(ArchetypeKind.Student, "Öğrenci")
        {
            Items = (2, 3), Pace = 1.3f, Comes = (0.4f, 1.2f, 1),
            Likes = [Snacks, Drinks, ReadyMeals, Candy, Pastries, Stationery],
        },
        new(ArchetypeKind.Family, "Çoluklu çocuklu")
        {
            Items = (4, 7), Pace = 1, Comes = (0.5f, 1.2f, 0.9f),
            Likes = [Dairy, Breakfast, Produce, Bread, Candy, Toys, Pets, Stationery],
        },
        new(ArchetypeKind.Retiree, "Emekli")
        {
            Items = (3, 5), Pace = 0.9f, Comes = (1.4f, 0.8f, 0.3f),
            Likes = [Produce, Basics, Breakfast, Bread, Home, Pets],
        },
        new(ArchetypeKind.Athlete, "Sporcu")
        {
            Items = (2, 3), Pace = 1.3f, Comes = (1.3f, 0.4f, 0.9f),
            Likes = [Drinks, Produce, Deli, Pets],
        },
        new(ArchetypeKind.NightOwl, "Gece kuşu")
        {
            Items = (2, 4), Pace = 1.05f, Comes = (0.1f, 0.4f, 1.5f),
            Likes = [Frozen, Snacks, Drinks, Sushi, Pastries],
        },
    ];

    readonly string name;

    Archetype(ArchetypeKind kind, string name) => (Kind, this.name) = (kind, name);

    public ArchetypeKind Kind { get; }
    public string Name => Tr.Get(name);

    /// <summary>How many things are on their list.</summary>
    public required (int Least, int Most) Items { get; init; }

    /// <summary>How fast they walk, in metres a second.</summary>
    public required float Pace { get; init; }

    /// <summary>How common this kind of shopper is in the morning, at midday and in the evening.</summary>
    public required (float Morning, float Midday, float Evening) Comes { private get; init; }

    /// <summary>The aisles that this kind of shopper likes.</summary>
    public required string[] Likes { private get; init; }

    public bool LikesAisle(string aisle) => Array.IndexOf(Likes, aisle) >= 0;

    public static Archetype Of(ArchetypeKind kind)
    {
        foreach (var archetype in All) if (archetype.Kind == kind) return archetype;
        return All[0];
    }

    /// <summary>A kind of shopper by chance, as they come at that time: 0 is opening, 1 closing.</summary>
    public static Archetype Draw(float dayFraction) => All[Dice.Free.Draw(All, archetype => archetype.HowCommon(dayFraction))];

    float HowCommon(float dayFraction)
    {
        var (morning, midday, evening) = Comes;
        return dayFraction < 0.5f
            ? morning + Math.Clamp(2 * dayFraction, 0, 1) * (midday - morning)
            : midday + Math.Clamp(2 * (dayFraction - 0.5f), 0, 1) * (evening - midday);
    }
}
