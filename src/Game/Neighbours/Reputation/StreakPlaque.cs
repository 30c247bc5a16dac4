/*
 * Shows the shop's best streak as a round plaque on the wall. Create hangs an empty node and gives
 * it paint; Show then decides from the streak whether a plaque is due and in which metal, and has
 * Build shape it. What hangs there is remembered in golden, so Show may be called again with the
 * same streak at no cost.
 */
namespace Pennyway;

/// <summary>The plaque beside the slate for the longest run of three-star days: brass after a week, gold after a month.</summary>
public sealed class StreakPlaque : Component
{
    const int Sides = 20;
    const float Radius = 0.17f;                                           // metres
    static readonly Color wood = new(0.55f, 0.35f, 0.24f);
    static readonly Color brass = new(0.8f, 0.58f, 0.32f);
    static readonly Color gold = new(1, 0.8f, 0.3f);
    static readonly Color cream = new(1, 0.95f, 0.82f);
    static readonly Color red = new(0.89f, 0.34f, 0.29f);

    Surface white = null!;
    /// <summary>
    /// Null while nothing hangs, false for brass, true for gold.
    /// </summary>
    bool? golden;

    /// <summary>Puts the plaque up; null without the catalogue's paint.</summary>
    public static StreakPlaque? Create(Node parent, ShopCatalog catalog)
    {
        if (catalog.Paint(Color.White) is not { } paint) return null;
        var node = new Node("StreakPlaque", parent) { Position = GroundFloor.StreakPlaque, Rotation = Maths.Euler(0, -90, 0) };
        node.Add(new StreetSide { Indoors = true });
        return node.Add(new StreakPlaque { white = new(paint) });
    }

    public void Show(int bestStreak, bool animate)
    {
        // Too short a streak changes nothing, so a plaque that already hangs stays.
        if (bestStreak < Reputation.WeekStreak) return;
        var month = bestStreak >= Reputation.MonthStreak;
        if (golden == month) return;
        golden = month;
        while (Node.Children.Count > 0) Node.Children[0].DestroyNow();
        var plaque = new Node("Plaque", Node);
        // Each metal has its own name, as the shared shape includes the colour.
        Geo.Shared(month ? "GoldPlaque" : "BrassPlaque", plaque, g => Build(g, month ? gold : brass));
        Node.Get<StreetSide>()?.Refresh();
        if (animate) Juice.Grow(plaque);
    }

    /// <summary>
    /// Layers from the wall outwards, towards negative z. Wood, metal and star each reach 0.002
    /// into the one before, so no gap shows; the ribbon's tails hang out below the wood.
    /// </summary>
    void Build(Geo g, Color metal)
    {
        g.Skin = white;
        foreach (var side in Geo.Sides)
            g.Color(red).Prism(-0.012f, -0.002f,
                side * 0.02f, -0.1f, side * 0.11f, -0.1f, side * 0.13f, -0.3f, side * 0.07f, -0.26f, side * 0.03f, -0.31f);
        g.Color(wood).Prism(-0.022f, 0, Round(Radius));
        g.Glow = 0.25f;
        g.Color(metal).Prism(-0.034f, -0.02f, Round(Radius * 0.86f));
        g.Color(cream);
        FacadeStars.Star(g, -0.042f, -0.032f, Radius * 0.6f);
        g.Glow = 0;
    }

    /// <summary>A circle's corners, for a prism.</summary>
    public static float[] Round(float radius)
    {
        // x and y in turn, 40 numbers for 20 corners. Corner 0 is (radius, 0) and corner 5, a
        // quarter turn on, is (0, radius); the first isn't repeated at the end.
        var pairs = new float[2 * Sides];
        for (var i = 0; i < Sides; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Sides);
            (pairs[2 * i], pairs[2 * i + 1]) = (cos * radius, sin * radius);
        }
        return pairs;
    }
}
