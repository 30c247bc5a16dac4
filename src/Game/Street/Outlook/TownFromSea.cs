namespace Pennyway;

/// <summary>The town as one sees it from the water: backs of houses with cafés at their feet,
/// promenade and quay, and the hill behind. Only postcards show it.</summary>
sealed partial class TownFromSea(Node parent, Surface skin, Surface? round, TimeOfYear season) : TownPainter(parent, skin, round, season)
{
    const float ClearTo = 50;                                             // z from where the air gathers towards the hill
    const float HazyFor = 110;                                            // metres
    const float GroundFloorHeight = 2.4f;                                 // metres; a lower house has nothing else
    const float HillZ = -26;                                              // behind whoever looks out of the shop

    /// <summary>A house between street and square, from behind: `Z` is its back wall's, `Ridge` that of its roof.</summary>
    public readonly record struct Rear(float X0, float X1, float Z, float Ridge, float Eaves, int Roof, Color Wall, Color Tile, int Seed)
    {
        public float Width => X1 - X0;
        public float Middle => (X0 + X1) / 2;
    }

    Vector3 clock;                                                        // the tower's face towards the sea

    /// <summary>Builds the town's other face, a piece a step.
    /// `behind`: what the town's builder painted, and only somebody out there sees.</summary>
    public IEnumerable<int> Build(List<Rear> rears, Vector3 clockFace, Geo behind)
    {
        clock = clockFace;
        dice = new(5501);
        Hill();
        // alone: together with what stands before the shop it would be lit like the room between them
        foreach (int part in Dress(solid, Landward).BakeParts(new Node("Hill", Parent), 4 * PieceLength)) yield return part;
        OwnHouse();
        yield return 0;
        for (int i = 0; i < Neighbourhood.Across; i++) AcrossFromBehind(Neighbourhood.HouseAcross(i), i);
        yield return 0;
        foreach (var house in rears) BackOf(house, seafront: house.Z > 25);
        yield return 0;
        ClockOverTheSquare();
        Arches();
        Paving();
        Promenade();
        Ripples();
        yield return 0;
        foreach (int some in Foliage()) yield return some;
        yield return 0;
        solid.Add(behind, Matrix4x4.Identity);
        yield return 0;
        foreach (int part in Dress(solid, Landward).BakeParts(new Node("Backs", Parent), 2 * PieceLength)) yield return part;
        foreach (int part in shade.BakeParts(new Node("BackShade", Parent), 2 * PieceLength)) yield return part;
        if (Round == null) yield break;
        shine.BakeParts("BackLights", Parent, 2 * PieceLength).Add(new ShinesBy { Source = ShinesBy.Kind.Town, From = 0.15f });
    }

    // The haze at a depth: seen from the water the air thickens towards the hill.
    void From(float z) => haze = 0.4f * Math.Clamp((ClearTo - z) / HazyFor, 0, 1);

    // An upright plate that looks out to sea.
    void Back(Color color, float x, float y, float z, float width, float height) =>
        Upright(color, Vector3.UnitZ, x, y, z, width, height);

    void ClockOverTheSquare()
    {
        From(Tower.Z);
        Face(Gold, -0.07f, 1.05f);
        solid.Glow = 0.5f;
        Face(new(1, 0.97f, 0.88f), -0.05f, 0.9f);
        solid.Glow = 0;
        for (int i = 0; i < 12; i++)
        {
            var (sin, cos) = (MathF.Sin(i * MathF.PI / 6), MathF.Cos(i * MathF.PI / 6));
            Back(ShopPaint.Ink, Tower.X + 0.74f * sin, 11.95f + 0.74f * cos, clock.Z - 0.04f, 0.08f, 0.1f);
        }
        foreach (float y in (float[])[5.3f, 8.1f]) Slit(y);
        float wall = Tower.Z + 1.27f;
        for (int i = 0; i < 20; i++) if (i is not (8 or 14)) CornerStones(0.02f + 0.5f * i, wide: i % 2 == 0);
        Back(Stone, Tower.X, 0, wall + 0.01f, 1.36f, 2.5f);
        Back(new(0.25f, 0.56f, 0.56f), Tower.X, 0, wall + 0.02f, 1.04f, 2.3f);
        foreach (float side in Geo.Sides) Back(new(0.36f, 0.66f, 0.64f), Tower.X + side * 0.25f, 0.3f, wall + 0.03f, 0.36f, 1.7f);
        Block(Stone, Tower.X, 0, wall + 0.35f, 1.7f, 0.16f, 0.7f);
        Shine(Tower.X, 2.9f, wall + 0.4f, 2.6f, 2.4f, 0.7f);

        void Face(Color color, float off, float size)
        {
            Span<Vector3> rim = stackalloc Vector3[14];
            for (int i = 0; i < rim.Length; i++)
            {
                float angle = i * MathF.Tau / rim.Length;
                rim[i] = clock + new Vector3(size * MathF.Cos(angle), size * MathF.Sin(angle), off);
            }
            Paint(color).Poly(Vector3.UnitZ, rim);
        }

        void CornerStones(float y, bool wide)
        {
            foreach (float side in Geo.Sides)
                Back(new(1, 0.95f, 0.85f), Tower.X + side * (wide ? 0.97f : 1.05f), y, wall, wide ? 0.56f : 0.4f, 0.46f);
        }

        void Slit(float y)
        {
            Back(Color.White, Tower.X, y - 0.08f, Tower.Z + 1.27f, 0.7f, 1.46f);
            solid.Glow = WindowLight(Tower.X, y);
            Back(new(0.64f, 0.58f, 0.52f), Tower.X, y, Tower.Z + 1.28f, 0.5f, 1.3f);
            solid.Glow = 0;
        }
    }

    // The tall windows of the mosque, towards the water and the square.
    void Arches()
    {
        const float left = 5.5f;                                          // x of the wall towards the square
        const float sea = 37.4f;                                          // z of the wall towards the water
        const float middle = 10;                                          // x of that wall's middle
        const float width = 9;
        From(sea);
        Back(Dark(Stone, 0.1f), middle, 0, sea + 0.02f, width, 0.5f);
        Back(Dark(Stone, 0.06f), middle, 4.75f, sea + 0.02f, width, 0.16f);
        for (int i = 0; i < 5; i++) Arch(new(left + 1.1f + 1.7f * i, 1.2f, sea), Vector3.UnitX, Vector3.UnitZ);
        for (int i = 0; i < 4; i++) Arch(new(left, 1.2f, 30.8f + 1.85f * i), Vector3.UnitZ, -Vector3.UnitX);
    }

    void Arch(Vector3 foot, Vector3 along, Vector3 facing)
    {
        const float height = 3.2f, shoulder = 0.78f;
        solid.Glow = 0;
        Pane(Color.White, 0.56f, height + 0.14f, 0.03f);
        solid.Glow = 0.4f;
        Pane(new(0.36f, 0.54f, 0.66f), 0.42f, height, 0.05f);
        solid.Glow = 0;
        Shine(foot.X + 0.3f * facing.X, foot.Y + height / 2, foot.Z + 0.3f * facing.Z, 1.9f, 3.2f, 0.7f);

        void Pane(Color color, float half, float top, float off)
        {
            Vector3 middle = foot + facing * off, from = middle - along * half, to = middle + along * half;
            Vector3 rise = new(0, shoulder * top, 0);
            Paint(color).Poly(facing, [from, from + rise, middle + new Vector3(0, top, 0), to + rise, to]);
        }
    }
}
