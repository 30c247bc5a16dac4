/*
 * Puts up a coarser set of the houses for a player who looks down from upstairs. BuildAbove works
 * in steps: it builds the houses into shared meshes, adds what belongs to the roofs, drops what is
 * small, low or turned away, and bakes the rest under `town` after its last pause, so it has to be
 * run to the end. SeenFromAbove hides or brings back the street's own houses, lights and signs.
 * TellRoofs hands the washing lines, chimneys and perches to the town.
 */
using static System.MathF;

namespace Pennyway;

/// The houses across as the upper storeys look down on them: roofs, upper walls, and what people do up there.
partial class Neighbourhood
{
    const float LowestSeen = 3.4f, SmallestSeen = 0.115f;                  // metres: the street itself and what is smaller than a hand stay out
    static readonly Vector3[] eyesAbove = [new(-3, 5.6f, -2), new(4, 5.6f, -2), new(18, 5.6f, -2), new(-3, 13, -2), new(4, 13, -2), new(18, 13, -2)];

    /// <summary>
    /// On only while BuildAbove calls Build, and off again before each pause, so nothing that runs
    /// between two steps finds it set.
    /// </summary>
    [Fresh] bool roofsOnly;

    /// What the town behind is painted with.
    public Surface Skin => toon;
    public Surface? Round => glowRound;
    public IReadOnlyList<Node> Skies => skies;

    /// The houses step aside for those that `BuildAbove` put up.
    public bool SeenFromAbove
    {
        get => houses is { Replaced: true };
        set
        {
            if (houses.Alive) houses.Replaced = value;
            // Switches only a node whose state is wrong: with `value` true an active one goes off,
            // and one already off is left alone.
            foreach (var node in (Node?[])[lights, signs]) if (node.Alive && node.Active == value) node.Active = !value;
        }
    }

    /// Turned to one of the places from which the player looks down. Asked for every face of the town.
    static bool Faces(Vector3 middle, Vector3 facing)
    {
        // One eye before the face's plane is enough; edge-on counts as unseen. At z = 10 a back
        // wall facing (0, 0, 1) gives -2 - 10 = -12 for each eye and goes, while a front facing
        // (0, 0, -1) gives 12 and stays.
        foreach (var eye in eyesAbove) if (Vector3.Dot(facing, eye - middle) > 0) return true;
        return false;
    }

    /// One house a step, coarser than from the street.
    public IEnumerable<int> BuildAbove(Node town, TimeOfYear season)
    {
        // Emptied first, or a second run would add to what the last one left.
        smoke.Clear();
        pigeonPerches.Clear();
        laundryLines.Clear();
        Geo g = new() { Skin = toon, BevelFloor = 1, SphereDetail = 1 }, glow = new();
        for (int i = 0; i < across.Length; i++)
        {
            var house = HouseAcross(i);
            // HouseAcross makes a new record for each call, so the storey comes off in this view
            // only. TerraceWalls, FairyLights and the roof gardens use fixed heights, which have
            // to be changed along with the storeys.
            if (house.Trade is Trade.Cafe or Trade.Bakery or Trade.Barber or Trade.Greengrocer) house.Storeys--;        // they would hide the sea
            roofsOnly = true;
            Build(g, glow, house);
            roofsOnly = false;
            yield return i;
        }
        TerraceWalls(g);
        ParapetFlowers(g);
        FairyLights(g, glow);
        RoofGarden(g, new(-8.1f, 8.22f, 10.1f), Blooms[0], Accents[1], -1);
        RoofGarden(g, new(4.5f, 8.22f, 9.9f), Blooms[1], Accents[0], 1);
        yield return across.Length;
        // Low pieces stay if they are more than 0.5 behind the front. Snow comes after this step,
        // so it is laid only on what is left.
        g.Keep(static (middle, facing, reach) => reach > SmallestSeen && (middle.Y + reach > LowestSeen || middle.Z > Face + 0.5f) && Faces(middle, facing));
        if (season == TimeOfYear.Winter) TownBuilder.SnowOn(g);
        yield return across.Length + 1;
        g.BakeParts("AcrossAbove", town, 2 * PartLength);
        if (glowRect == null) yield break;
        glow.Keep(static (middle, _, _) => middle.Y > LowestSeen);
        glow.BakeParts("AcrossAboveLights", town, 2 * PartLength).Add(new ShinesBy { Source = ShinesBy.Kind.Town });
    }

    /// For the life of the town: what hangs, smokes and sits on these roofs.
    public void TellRoofs(TownBuilder town)
    {
        // Call this after BuildAbove, which empties these lists. A second call would enter
        // everything twice. The smoke goes in at the front, so chimneys already listed move to
        // higher indices.
        town.WashingLines.AddRange(laundryLines);
        town.Chimneys.InsertRange(0, smoke);
        town.Perches.AddRange(pigeonPerches);
        (town.Reader, town.TerraceCat) = (terraceSeat, terraceCatSpot);
    }

    /// The side walls that look down on the florist's terrace: shuttered windows with flowers.
    void TerraceWalls(Geo g)
    {
        // `x` is the edge of a house in the row and `way` the direction its wall faces. Sills go
        // down by 2.6 from 1.9 under `high` while they are above `low`: 8.2 and 3.6 give 6.3 and
        // 3.7. With three columns on each wall that makes 12 windows.
        foreach (var (x, way, low, high) in ((float, int, float, float)[])[(-6.4f, 1, 3.6f, 8.2f), (-0.6f, -1, 3.6f, 5.6f), (2.8f, -1, 5.8f, 8.2f)])
            for (float z = Face + 1.6f; z < Face + 6.5f; z += 2.2f)
                for (float sill = high - 1.9f; sill > low; sill -= 2.6f)
                {
                    bool home = (int)(z * 3 + sill) % 2 == 0;
                    On(Shutters[2], 0.82f, 0, 1.2f, 0.03f);
                    On(Color.White, 0.44f, 0, 1.16f, 0.05f);
                    g.Glow = home ? 0.7f : 0;
                    On(home ? new(1, 0.84f, 0.55f) : PaneColour, 0.36f, 0.04f, 1.1f, 0.07f);
                    g.Glow = 0;
                    g.Paint = Terracotta;
                    g.Box(x + way * 0.16f, sill - 0.1f, z, 0.26f, 0.2f, 1.1f);
                    for (int i = 0; i < 4; i++)
                    {
                        g.Paint = i % 2 == 0 ? Leaf : Blooms[(int)(z + sill) % Blooms.Length];
                        g.Ball(new(x + way * 0.2f, sill + 0.08f, z - 0.4f + i * 0.27f), new(0.16f, 0.15f, 0.16f), 0);
                    }

                    // `off` keeps the plates apart: shutters 0.03 from the wall, frame 0.05, pane
                    // 0.07. At one distance they would fight for the same pixels.
                    void On(Color paint, float half, float from, float to, float off)
                    {
                        g.Paint = paint;
                        float at = x + way * off;
                        g.Poly(new(way, 0, 0), [new(at, sill + from, z - half), new(at, sill + to, z - half), new(at, sill + to, z + half), new(at, sill + from, z + half)]);
                    }
                }
    }

    /// Boxes along the terrace, and a bougainvillea that falls over the next roof's edge.
    void ParapetFlowers(Geo g)
    {
        // `terraceCatSpot` has to be set by now. The first box starts 0.75 beyond it along x,
        // which keeps the spot free.
        float edge = terraceCatSpot.Y - 0.26f;
        for (int box = 0; box < 3; box++)
        {
            float x = terraceCatSpot.X + 1.25f + 1.35f * box;
            g.Paint = Terracotta;
            g.Box(x, edge, Face - 0.1f, 1, 0.2f, 0.22f);
            for (int i = 0; i < 7; i++)
            {
                g.Paint = i % 2 == 0 ? Leaf : Blooms[box % Blooms.Length];
                g.Ball(new(x - 0.42f + 0.14f * i, edge + 0.15f + 0.04f * (i % 3), Face - 0.14f), new(0.15f, 0.14f, 0.14f), 0);
            }
        }
        ReadOnlySpan<(float X, float Down)> tufts = [(-0.42f, 0.78f), (-0.3f, 0.5f), (-0.48f, 0.26f), (0.02f, 0.42f), (-0.2f, 0.08f), (0.16f, 0.16f), (0.5f, 0.3f), (0.46f, 0.02f), (0.82f, 0.1f), (1.12f, 0.02f)];
        for (int i = 0; i < tufts.Length; i++)
        {
            float size = 0.33f - 0.11f * tufts[i].Down;
            g.Paint = i % 3 == 1 ? Leaf : Color.Lerp(new(0.93f, 0.42f, 0.6f), new(0.98f, 0.62f, 0.72f), Geo.Hash(i, 5));
            g.Ball(new(tufts[i].X, 6.36f - tufts[i].Down, Face - 0.04f), new(size, size * 0.72f, 0.2f), 1, 0.3f);
        }
    }

    /// From house to house across the terrace, in one long bow.
    void FairyLights(Geo g, Geo glow)
    {
        const int bulbs = 11;
        Vector3 from = new(-6.4f, 7.4f, Face + 0.6f), to = new(-0.6f, 5.5f, Face + 3.2f), last = from;
        // Eleven bulbs need twelve stretches of wire, and the last one only reaches `to`. The bow
        // hangs furthest below the straight line at t = 0.5, by 2.8 * 0.25 = 0.7 m.
        for (int i = 1; i <= bulbs + 1; i++)
        {
            float t = i / (bulbs + 1f);
            var at = Vector3.Lerp(from, to, t) - new Vector3(0, 2.8f * t * (1 - t), 0);
            g.Paint = ShopPaint.Ink;
            g.Tube(last, at, 0.014f, 3);
            last = at;
            if (i > bulbs) break;
            var tint = Color.Lerp(Blooms[i % 4], new(1, 0.90f, 0.62f), 0.6f);
            g.Glow = 1.1f;
            g.Paint = tint;
            g.Ball(at - new Vector3(0, 0.1f, 0), new(0.13f, 0.17f, 0.13f), 0);
            g.Glow = 0;
            Glow(glow, at - new Vector3(0, 0.1f, 0.1f), new(0.9f, 0.9f), 0.9f, tint, true);
        }
    }

    /// Where somebody drinks tea up there: a rug, a low table, cushions, a parasol and a lemon tree.
    void RoofGarden(Geo g, Vector3 at, Color parasol, Color rug, int tree)
    {
        foreach (var (paint, by) in ((Color, float)[])[(rug, 0), (Cream, 0.15f), (rug, 0.3f)])
        {
            g.Paint = paint;
            g.Box(at + new Vector3(0, 0.015f + by * 0.06f, 0), new(2.3f - 2 * by, 0.03f, 1.7f - 2 * by));
        }
        g.Paint = Wood;
        // Pairs of radius and height, from the foot up. The table's top comes to 0.05 + 0.37 =
        // 0.42, where the next piece is set down.
        g.Lathe(at + new Vector3(0, 0.05f, 0), [0.1f, 0, 0.1f, 0.3f, 0.42f, 0.32f, 0.42f, 0.37f, 0, 0.37f], 10);
        g.Paint = ShopPaint.Coral;
        g.Lathe(at + new Vector3(-0.12f, 0.42f, -0.1f), [0.07f, 0, 0.11f, 0.1f, 0.05f, 0.16f], 6);
        foreach (int side in (int[])[-1, 1])
        {
            g.Paint = side < 0 ? Blooms[1] : ShopPaint.Teal;
            g.Ball(at + new Vector3(side * 0.8f, 0.14f, 0), new(0.3f, 0.14f, 0.3f), 1);
        }
        Vector3 pole = at + new Vector3(0.5f, 0, 0.7f), tub = at + new Vector3(tree * 1.5f, 0, 0.9f);
        g.Paint = Color.White;
        g.Tube(pole, pole + new Vector3(0, 2.3f, 0), 0.035f, 5);
        for (int i = 0; i < 8; i++)
        {
            g.Paint = i % 2 == 0 ? parasol : Color.White;
            // Eight cloths slope from 2.45 at the tip to 1.98 at the rim; Rim(8) falls on Rim(0)
            // and closes the circle.
            g.Poly(Vector3.UnitY, [pole + new Vector3(0, 2.45f, 0), Rim(i), Rim(i + 1)]);
        }
        g.Paint = Terracotta;
        g.Lathe(tub, [0.24f, 0, 0.32f, 0.45f, 0, 0.42f], 8);
        g.Paint = Leaf;
        g.Ball(tub + new Vector3(0, 1.05f, 0), new(0.5f, 0.55f, 0.5f), 1, 0.15f);
        g.Paint = Gold;
        // The minus before Abs keeps the fruit on the side the player sees, and % holds the climb
        // of 0.12 a piece below 0.6.
        for (int i = 0; i < 6; i++) g.Ball(tub + new Vector3(0.42f * Cos(i * 2.2f), 0.85f + 0.12f * i % 0.6f, -0.4f * Abs(Sin(i * 2.2f))), new(0.09f), 0);

        Vector3 Rim(int i) => pole + new Vector3(1.15f * Cos(i * PI / 4), 1.98f, 1.15f * Sin(i * PI / 4));
    }
}
