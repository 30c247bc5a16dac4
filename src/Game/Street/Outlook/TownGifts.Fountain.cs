using static System.MathF;

namespace Pennyway;

// The fountain beside the clock tower, its water and its pigeons.
partial class TownGifts
{
    // A basin beside the clock tower, with two bowls over it: tall enough to be seen over the roofs.
    void Fountain(Node root, ShopCatalog catalog)
    {
        Vector3 at = new(-7.7f, 0, 36);
        SetAir(at.Z);
        var fountain = Piece("Fountain", root, at, () =>
        {
            Basin(at);
            if (near) Pigeons(at);
        });
        FountainWater.Create(fountain, catalog, at + new Vector3(0, 3.75f, 0));
    }

    const float BasinRim = 2.7f;                                          // metres from the fountain's middle

    // Outlines of its stone, from near and from afar: metres from the middle and up, one pair after the other.
    static readonly float[] fineBasin =
    [
        BasinRim - 0.02f, 0.1f, BasinRim, 0.42f, BasinRim + 0.14f, 0.5f, BasinRim + 0.16f, 0.62f, BasinRim + 0.04f, 0.68f,
        BasinRim - 0.2f, 0.67f, BasinRim - 0.25f, 0.4f,
    ];
    static readonly float[] plainBasin = [BasinRim, 0, BasinRim + 0.1f, 0.6f, BasinRim - 0.2f, 0.65f, BasinRim - 0.25f, 0.4f];
    static readonly float[] fineBowl =
    [
        0.72f, 0.4f, 0.66f, 0.62f, 0.34f, 0.82f, 0.27f, 1.3f, 0.36f, 1.84f, 0.9f, 2.06f,
        1.4f, 2.28f, 1.56f, 2.44f, 1.54f, 2.53f, 1.4f, 2.5f,
    ];
    static readonly float[] plainBowl = [0.6f, 0.4f, 0.3f, 0.8f, 0.3f, 1.9f, 1.5f, 2.3f, 1.55f, 2.5f, 1.4f, 2.5f];
    static readonly float[] fineTop = [0.34f, 2.4f, 0.2f, 2.7f, 0.2f, 3.2f, 0.42f, 3.42f, 0.76f, 3.62f, 0.8f, 3.75f, 0, 3.7f];
    static readonly float[] plainTop = [0.3f, 2.4f, 0.2f, 3.3f, 0.75f, 3.6f, 0.8f, 3.75f, 0, 3.7f];

    void Basin(Vector3 at)
    {
        Shade(at.X, at.Y, at.Z, 4.1f, 3.9f, 0.8f, 0.1f);
        Color water = new(0.42f, 0.76f, 0.90f);
        solid.Smoothed = near;
        if (near) Paint(Dark(Stone, 0.1f)).Lathe(at, [BasinRim + 0.5f, 0, BasinRim + 0.46f, 0.14f, BasinRim, 0.16f], 40);
        Paint(Stone).Lathe(at, near ? fineBasin : plainBasin, near ? 40 : 16);
        if (near) BasinTiles(at);
        Paint(water).Lathe(at + new Vector3(0, near ? 0.52f : 0.42f, 0), [BasinRim - 0.22f, 0, 0, 0.02f], near ? 40 : 16);
        Paint(Stone).Lathe(at, near ? fineBowl : plainBowl, near ? 32 : 12);
        Paint(water).Lathe(at + new Vector3(0, 2.44f, 0), [1.42f, 0, 0, 0.02f], near ? 32 : 12);
        Paint(Stone).Lathe(at, near ? fineTop : plainTop, near ? 24 : 10);
        solid.Smoothed = false;
        Shine(at.X, 3.4f, at.Z - 1.4f, 7, 6, 0.4f, new(0.6f, 0.85f, 1));
    }

    void BasinTiles(Vector3 at)
    {
        const float reach = BasinRim + 0.005f;
        for (int i = 0; i < 20; i++)
        {
            var (sin, cos) = SinCos((i + 0.5f) * Tau / 20);
            var turn = Maths.Euler(0, -(i + 0.5f) * 18, 0);
            Paint(i % 2 == 0 ? new(0.30f, 0.64f, 0.72f) : coral)
                .Ball(at + new Vector3(reach * cos, 0.29f, reach * sin), new(0.02f, 0.09f, 0.13f), 1, 0, turn);
        }
    }

    // A girl feeds them; her grandmother has brought the crumbs.
    void Pigeons(Vector3 fountain)
    {
        TownFolk.Pose feeds = TownFolk.Stands with { RightHand = new(0.2f, 0.5f, 0.42f), Leans = 12, Nods = 16 };
        TownFolk.Pose holdsCrumbs = TownFolk.Stands with { LeftHand = new(-0.1f, 0.56f, 0.22f), RightHand = new(0.1f, 0.56f, 0.22f) };
        Somebody(fountain + new Vector3(3.2f, 0, 2.5f), -165, girl, feeds);
        Somebody(fountain + new Vector3(4, 0, 2.2f), -120, grandmother, holdsCrumbs);
        for (int i = 0; i < 9; i++)
        {
            Vector3 at = fountain + new Vector3(3.3f + 0.9f * Geo.Hash(i, 3), 0.01f, -0.3f + 1.9f * Geo.Hash(i, 4));
            solid.At = Matrix4x4.CreateScale(1.25f) * Matrix4x4.CreateRotationY(Tau * Geo.Hash(i, 9)) * Matrix4x4.CreateTranslation(at);
            TownModels.Pigeon(solid);
            solid.At = Matrix4x4.Identity;
        }
    }
}

/// <summary>Water that leaps from the upper bowl and falls in a ring of arcs into the basin, all in one draw.</summary>
sealed class FountainWater : Component
{
    const int Jets = 9;                                                   // eight in the ring, and one in its middle
    const int Drops = 14 * Jets;
    const float FlightSeconds = 1.7f;
    const float LeapHeight = 1.5f;                                        // metres over the bowl
    const float LeapWidth = 2.2f;                                         // metres from its middle
    const float FallHeight = 3.3f;                                        // metres down to the basin
    const float Length = 0.5f;                                            // metres, a drop
    const float Width = 0.13f;                                            // metres, a drop

    SpriteBatch? water;
    Vector3 from;

    public static void Create(Node parent, ShopCatalog catalog, Vector3 from)
    {
        if (SpriteBatch.Create("Water", parent, catalog.Puff, Drops, 3) is not { } batch) return;
        parent.Add(new FountainWater { water = batch, from = Vector3.Transform(from, parent.ToLocal) });
    }

    protected override void Step()
    {
        if (!water.Alive) return;
        for (int i = 0; i < Drops; i++)
        {
            int jet = i % Jets;
            bool middle = jet == 0;
            float age = (Time.Now / FlightSeconds + i / Jets / (float)(Drops / Jets) + jet * 0.037f) % 1;
            float leap = (middle ? 1.5f : 1) * LeapHeight * (0.9f + 0.1f * MathF.Sin(Time.Now * 1.1f + jet));
            float fall = middle ? 0 : FallHeight;
            float off = middle ? 0 : LeapWidth * age;
            var (sin, cos) = MathF.SinCos((jet + 0.5f) * MathF.Tau / (Jets - 1));
            Vector3 at = new(cos * off, 4 * leap * age * (1 - age) - fall * age, sin * off);
            Vector2 way = Vector2.Normalize(new(middle ? 0.001f : LeapWidth * cos, 4 * leap * (1 - 2 * age) - fall));
            // drawn out along its way
            water.SetSprite(i, from + at, Width * new Vector3(way.Y, -way.X, 0), Length * new Vector3(way, 0), new(0.93f, 0.98f, 1, 0.9f));
        }
        water.Apply();
    }
}
