/*
 * Holds the fixed table of shopper kinds and picks from it at random by the time of day. Of looks
 * a kind up by its enum value, while Draw weighs the whole table with Weight, which slides from
 * the morning figure to the midday one and on to the evening one. Entries are built only here,
 * through the private constructor, and can't be changed afterwards.
 */
using static Pennyway.Aisles;

namespace Pennyway;

/// The kinds of shoppers: how much they buy, how fast they walk, how long they wait, what they like and when they come.
public sealed class Archetype
{
    /// <summary>
    /// Factor on the table's patience: a Student's 14 becomes 42 seconds.
    /// </summary>
    const float PatienceScale = 3;

    /// <summary>
    /// The first entry is also what Of and Draw fall back on, so the order matters and the table
    /// must not be empty.
    /// </summary>
    public static readonly IReadOnlyList<Archetype> All =
    [
        new(ArchetypeKind.Student, "Öğrenci", (2, 3), 1.3f, 14, (0.4f, 1.2f, 1),
            [Snacks, Drinks, ReadyMeals, Candy, Pastries, Stationery]),
        new(ArchetypeKind.Family, "Çoluk çocuklu", (4, 7), 1, 20, (0.5f, 1.2f, 0.9f),
            [Dairy, Breakfast, Produce, Bread, Candy, Toys, Pets, Stationery]),
        new(ArchetypeKind.Retiree, "Emekli", (3, 5), 0.9f, 32, (1.4f, 0.8f, 0.3f),
            [Produce, Basics, Breakfast, Bread, Home, Pets]),
        new(ArchetypeKind.Athlete, "Sporcu", (2, 3), 1.3f, 16, (1.3f, 0.4f, 0.9f),
            [Drinks, Produce, Deli, Pets]),
        new(ArchetypeKind.NightOwl, "Gece kuşu", (2, 4), 1.05f, 20, (0.1f, 0.4f, 1.5f),
            [Frozen, Snacks, Drinks, Sushi, Pastries]),
    ];

    readonly string name;
    readonly string[] likes;
    readonly float morning, midday, evening;

    Archetype(ArchetypeKind kind, string name, (int Min, int Max) items, float pace, float patience, (float Morning, float Midday, float Evening) weight, string[] likes)
    {
        (Kind, this.name, MinItems, MaxItems, Pace, Patience) = (kind, name, items.Min, items.Max, pace, patience * PatienceScale);
        (morning, midday, evening) = weight;
        this.likes = likes;
    }

    public ArchetypeKind Kind { get; }
    public string Name => Tr.Get(name);
    public int MinItems { get; }
    public int MaxItems { get; }
    public float Pace { get; }
    public float Patience { get; }                                        // seconds

    public static Archetype Of(ArchetypeKind kind)
    {
        foreach (var archetype in All) if (archetype.Kind == kind) return archetype;
        return All[0];
    }

    public bool LikesAisle(string aisle) => Array.IndexOf(likes, aisle) >= 0;

    /// How common the kind is; 0 is opening, 1 closing.
    float Weight(float dayFraction) => dayFraction < 0.5f
        ? morning + Math.Clamp(2 * dayFraction, 0, 1) * (midday - morning)
        : midday + Math.Clamp(2 * (dayFraction - 0.5f), 0, 1) * (evening - midday);

    /// <summary>
    /// At opening the weights are 0.4, 0.5, 1.4, 1.3 and 0.1, together 3.7. A roll of 0.5 leaves
    /// 1.85, which the third entry brings below zero: a Retiree.
    /// </summary>
    public static Archetype Draw(float dayFraction)
    {
        float sum = 0;
        foreach (var archetype in All) sum += archetype.Weight(dayFraction);
        var left = sum * Dice.Free.Value();
        foreach (var archetype in All) if ((left -= archetype.Weight(dayFraction)) <= 0) return archetype;
        // Reached only if rounding leaves a tiny rest after the last weight.
        return All[0];
    }
}
