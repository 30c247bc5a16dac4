namespace Pennyway;

/// The town as one sees it from the water: backs of houses with cafés at their feet, promenade and quay, and the hill behind. Only
/// postcards show it.
sealed class TownFromSea(Node parent, Surface skin, Surface? round, TimeOfYear season) : TownPainter(parent, skin, round, season)
{
    const float ClearTo = 50;                                             // z from where the air gathers towards the hill
    const float HazyFor = 110;                                            // metres
    const float GroundFloor = 2.4f;                                       // metres; a lower house has nothing else
    const float HillZ = -26;                                              // behind whoever looks out of the shop

    /// A house between street and square, from behind: `Z` is its back wall's, `Ridge` that of its roof.
    public readonly record struct Rear(float X0, float X1, float Z, float Ridge, float Eaves, int Roof, Color Wall, Color Tile, int Seed)
    {
        public float Wide => X1 - X0;
        public float Middle => (X0 + X1) / 2;
    }

    Vector3 clock;                                                        // the tower's face towards the sea

    /// `behind`: what the town's builder painted, and only somebody out there sees. A piece a step.
    public IEnumerable<int> Build(List<Rear> rears, Vector3 clockFace, Geo behind)
    {
        clock = clockFace;
        dice = new(5501);
        Hill();
        // alone: together with what stands before the shop it would be lit like the room between them
        foreach (int part in Dress(solid, landward).BakeParts(new Node("Hill", Parent), 4 * PieceLength)) yield return part;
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
        foreach (int part in Dress(solid, landward).BakeParts(new Node("Backs", Parent), 2 * PieceLength)) yield return part;
        foreach (int part in shade.BakeParts(new Node("BackShade", Parent), 2 * PieceLength)) yield return part;
        if (Round == null) yield break;
        shine.BakeParts("BackLights", Parent, 2 * PieceLength).Add(new ShinesBy { Source = ShinesBy.Kind.Town, From = 0.15f });
    }

    // From the water the air thickens the other way.
    void From(float z) => haze = 0.4f * Math.Clamp((ClearTo - z) / HazyFor, 0, 1);

    /// An upright plate that looks out to sea.
    void Back(Color colour, float x, float y, float z, float wide, float high) =>
        Upright(colour, Vector3.UnitZ, x, y, z, wide, high);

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

        void Face(Color colour, float off, float size)
        {
            Span<Vector3> rim = stackalloc Vector3[14];
            for (int i = 0; i < rim.Length; i++)
            {
                float angle = i * MathF.Tau / rim.Length;
                rim[i] = clock + new Vector3(size * MathF.Cos(angle), size * MathF.Sin(angle), off);
            }
            Paint(colour).Poly(Vector3.UnitZ, rim);
        }

        void CornerStones(float y, bool wide)
        {
            foreach (float side in Geo.Sides)
                Back(new(1, 0.95f, 0.85f), Tower.X + side * (wide ? 0.97f : 1.05f), y, wall, wide ? 0.56f : 0.4f, 0.46f);
        }

        void Slit(float y)
        {
            Back(Color.White, Tower.X, y - 0.08f, Tower.Z + 1.27f, 0.7f, 1.46f);
            solid.Glow = Comes(Tower.X, y);
            Back(new(0.64f, 0.58f, 0.52f), Tower.X, y, Tower.Z + 1.28f, 0.5f, 1.3f);
            solid.Glow = 0;
        }
    }

    /// The tall windows of the mosque, towards the water and the square.
    void Arches()
    {
        const float left = 5.5f;                                          // x of the wall towards the square
        const float sea = 37.4f;                                          // z of the wall towards the water
        const float middle = 10;                                          // x of that wall's middle
        const float wide = 9;
        From(sea);
        Back(Dark(Stone, 0.1f), middle, 0, sea + 0.02f, wide, 0.5f);
        Back(Dark(Stone, 0.06f), middle, 4.75f, sea + 0.02f, wide, 0.16f);
        for (int i = 0; i < 5; i++) Arch(new(left + 1.1f + 1.7f * i, 1.2f, sea), Vector3.UnitX, Vector3.UnitZ);
        for (int i = 0; i < 4; i++) Arch(new(left, 1.2f, 30.8f + 1.85f * i), Vector3.UnitZ, -Vector3.UnitX);
    }

    void Arch(Vector3 foot, Vector3 along, Vector3 facing)
    {
        const float high = 3.2f, shoulder = 0.78f;
        solid.Glow = 0;
        Pane(Color.White, 0.56f, high + 0.14f, 0.03f);
        solid.Glow = 0.4f;
        Pane(new(0.36f, 0.54f, 0.66f), 0.42f, high, 0.05f);
        solid.Glow = 0;
        Shine(foot.X + 0.3f * facing.X, foot.Y + high / 2, foot.Z + 0.3f * facing.Z, 1.9f, 3.2f, 0.7f);

        void Pane(Color colour, float half, float top, float off)
        {
            Vector3 middle = foot + facing * off, from = middle - along * half, to = middle + along * half;
            Vector3 rise = new(0, shoulder * top, 0);
            Paint(colour).Poly(facing, [from, from + rise, middle + new Vector3(0, top, 0), to + rise, to]);
        }
    }

    // The houses ---------------------------------------------------------------------------------------------------------

    void BackOf(in Rear house, bool seafront)
    {
        From(house.Z);
        Roof(house);
        Back(Dark(house.Wall, 0.2f), house.Middle, 0, house.Z + 0.03f, house.Wide, 0.4f);
        if (seafront) shade.Dim(new(house.X0, 0.04f, house.Z), new(house.X1, 0.04f, house.Z), new(0.5f, 0, 1.1f), Vector3.UnitY, 0.7f);
        if (seafront && house.Wide > 3.6f && house.Seed % 3 != 0) Cafe(house);
        else if (seafront) Door(house);
        float sill = house.Eaves - 1.35f;
        if (sill < GroundFloor) return;
        int windows = Math.Max(2, (int)(house.Wide / 1.4f));
        for (int i = 0; i < windows; i++)
            Window(house, house.X0 + house.Wide * (i + 0.5f) / windows, sill, flowers: (i + house.Seed) % 2 == 0);
    }

    /// `Rear.Roof`: 1 a gable, 3 flat, else tiles.
    void Roof(in Rear house)
    {
        if (house.Roof == 3) return;
        if (house.Roof == 1)
        {
            Gable(house);
            return;
        }
        const float rise = 1.35f;
        float top = house.Eaves + rise, front = 2 * house.Ridge - house.Z;
        foreach (float x in (float[])[house.X0, house.X1])
            Paint(house.Wall).Poly(new(x == house.X0 ? -1 : 1, 0, 0),
                [new(x, house.Eaves, front), new(x, top, house.Ridge), new(x, house.Eaves, house.Z)]);
        Course(house, 0, 1, house.Tile);
        Course(house, 0.30f, 0.36f, Dark(house.Tile, 0.16f));
        Course(house, 0.64f, 0.70f, Dark(house.Tile, 0.16f));

        void Course(in Rear house, float from, float to, Color colour)
        {
            const float over = 0.35f;
            float lift = from > 0 ? 0.02f : 0;
            float near = house.Z + over, low = house.Eaves - 0.16f, high = rise + 0.16f, ridge = house.Ridge;
            float left = house.X0 - 0.2f, right = house.X1 + 0.2f;
            Paint(colour).Poly(new(0, 1, 1), [On(left, from), On(left, to), On(right, to), On(right, from)]);
            Vector3 On(float x, float t) => new(x, low + high * t + lift, near + (ridge - near) * t + lift);
        }
    }

    void Gable(in Rear house)
    {
        float x = house.Middle, eaves = house.Eaves, top = eaves + 1.7f, board = house.Z + 0.02f;
        Paint(house.Wall).Poly(Vector3.UnitZ, [new(house.X0, eaves, house.Z), new(x, top, house.Z), new(house.X1, eaves, house.Z)]);
        foreach (float edge in (float[])[house.X0 - 0.25f, house.X1 + 0.25f])
            Paint(Pale(house.Tile, 0.45f)).Poly(Vector3.UnitZ,
                [new(x, top + 0.12f, board), new(edge, eaves - 0.1f, board), new(edge, eaves - 0.28f, board), new(x, top - 0.08f, board)]);
    }

    void Window(in Rear house, float x, float sill, bool flowers)
    {
        bool home = dice.Value() < 0.6f;
        foreach (float side in Geo.Sides) Back(shutters[house.Seed % shutters.Length], x + side * 0.4f, sill, house.Z + 0.03f, 0.26f, 1);
        Back(Color.White, x, sill - 0.04f, house.Z + 0.035f, 0.6f, 1.08f);
        if (home) solid.Glow = Comes(x, sill);
        Back(home ? new(1, 0.70f, 0.44f) : Pane, x, sill + 0.04f, house.Z + 0.05f, 0.46f, 0.92f);
        solid.Glow = 0;
        if (home) Shine(x, sill + 0.5f, house.Z + 0.2f, 1.4f, 1.8f, Comes(x, sill));
        if (!flowers) return;
        Block(Wood, x, sill - 0.22f, house.Z + 0.12f, 0.66f, 0.18f, 0.2f);
        solid.Blooming = true;
        for (int i = 0; i < 3; i++)
        {
            Vector3 at = new(x + 0.2f * (i - 1), sill + 0.02f, house.Z + 0.15f);
            Paint(blooms[(house.Seed + i) % blooms.Length]).Ball(at, new(0.13f, 0.1f, 0.1f), 0);
        }
        solid.Blooming = false;
    }

    void Door(in Rear house)
    {
        float x = house.X0 + house.Wide * (house.Seed % 2 == 0 ? 0.3f : 0.7f), other = 2 * house.Middle - x;
        Back(Color.White, x, 0, house.Z + 0.03f, 1.1f, 2.2f);
        Back(shutters[(house.Seed + 2) % shutters.Length], x, 0, house.Z + 0.05f, 0.9f, 2.08f);
        Back(Color.White, other, 0.75f, house.Z + 0.03f, 1.1f, 1.3f);
        Back(Pane, other, 0.83f, house.Z + 0.05f, 0.94f, 1.14f);
        float pots = house.Z + 0.3f;
        foreach (float side in Geo.Sides)
            Paint(new(0.85f, 0.50f, 0.38f)).Lathe(new(x + side * 0.75f, 0, pots), [0.16f, 0, 0.22f, 0.36f, 0, 0.34f], 6);
        foreach (float side in Geo.Sides) Paint(Leaf()).Ball(new(x + side * 0.75f, 0.6f, pots), new(0.3f, 0.32f, 0.3f), 0, 0.15f);
    }

    /// A lit window, a striped awning, and `outside` it tables.
    void Cafe(in Rear house, bool outside = true)
    {
        var accent = lanterns[house.Seed % lanterns.Length];
        bool left = house.Seed % 2 == 0;
        float door = left ? house.X0 + 0.75f : house.X1 - 0.75f;
        float from = left ? house.X0 + 1.4f : house.X0 + 0.25f;
        float wide = house.Wide - 1.65f, middle = from + wide / 2, z = house.Z;
        Back(Dark(accent, 0.3f), house.Middle, 2.36f, z + 0.08f, house.Wide - 0.2f, 0.4f);
        solid.Glow = 0.3f;
        Back(Color.White, house.Middle, 2.44f, z + 0.1f, house.Wide * 0.5f, 0.24f);
        solid.Glow = 0.6f;
        Back(new(1, 0.84f, 0.58f), middle, 0.5f, z + 0.04f, wide, 1.6f);
        solid.Glow = 0;
        for (int i = 0; i <= 3; i++) Back(Color.White, from + wide * i / 3, 0.46f, z + 0.06f, 0.07f, 1.68f);
        Back(Color.White, middle, 0.42f, z + 0.06f, wide, 0.1f);
        Back(Dark(accent, 0.3f), door, 0, z + 0.05f, 0.92f, 2.16f);
        Back(Pane, door, 0.9f, z + 0.06f, 0.6f, 1.1f);
        Shine(middle, 1.2f, z + 0.4f, wide * 1.3f, 2.8f, 0.55f);
        Awning(from - 0.15f, wide + 0.3f, z, accent);

        bool playground = house.X1 > Park.X - 8 && house.X0 < Park.X + 8;
        if (!outside || playground) return;
        int tables = wide > 3 ? 3 : 2;
        for (int i = 0; i < tables; i++)
            Table(new(from + wide * (i + 0.5f) / tables, 0, z + 2.5f + 0.7f * (i % 2)), i % 2 == 0 ? accent : Color.White);
    }

    void Awning(float from, float wide, float z, Color accent)
    {
        const float stripe = 0.42f;                                       // metres at least
        const float high = 2.34f, low = 1.98f;
        int stripes = Math.Max(3, (int)(wide / stripe));
        float each = wide / stripes, wall = z + 0.05f, edge = z + 1.1f;
        for (int i = 0; i < stripes; i++)
        {
            float a = from + each * i, b = a + each;
            var colour = i % 2 == 0 ? accent : Color.White;
            Paint(colour).Poly(new(0, 1, 0.4f), [new(a, high, wall), new(b, high, wall), new(b, low, edge), new(a, low, edge)]);
            Back(colour, (a + b) / 2, 1.82f, edge, each, 0.17f);
        }
    }

    void Table(Vector3 at, Color parasol)
    {
        Shade(at.X, at.Y, at.Z, 1.5f, 1.2f, 0.6f, 0.15f);
        Paint(Color.White).Lathe(at, [0.08f, 0, 0.05f, 0.66f, 0.44f, 0.7f, 0.44f, 0.75f, 0, 0.75f], 8);
        foreach (float side in Geo.Sides)
        {
            Block(Wood, at.X + side * 0.72f, 0, at.Z, 0.36f, 0.42f, 0.36f);
            Block(Wood, at.X + side * 0.88f, 0.42f, at.Z, 0.06f, 0.44f, 0.36f);
        }
        Paint(Wood).Tube(at, at + new Vector3(0, 2.2f, 0), 0.035f, 4);
        for (int i = 0; i < 8; i++)
            Paint(i % 2 == 0 ? parasol : Pale(parasol, 0.55f)).Poly(Vector3.UnitY, [at + new Vector3(0, 2.45f, 0), Rim(i), Rim(i + 1)]);

        Vector3 Rim(int i)
        {
            float angle = i * MathF.PI / 4;
            return at + new Vector3(1.15f * MathF.Cos(angle), 2.02f, 1.15f * MathF.Sin(angle));
        }
    }

    /// The shop's own street stands behind: one sees its upper storeys over the roofs.
    void AcrossFromBehind(in House house, int number)
    {
        float z = house.Face + house.Depth, top = house.Top;
        From(z);
        Block(house.Wall, house.Middle, 0, z - 1, house.Width, top, 2);
        bool flat = house.Roof is Pennyway.Roof.Flat or Pennyway.Roof.Terrace;
        if (flat) Back(Pale(house.Wall, 0.5f), house.Middle, top, z, house.Width + 0.1f, 0.5f);
        else Slope(tiles[number % tiles.Length], house.X0, house.X1);
        if (house.X0 < LaneMiddle && LaneMiddle < house.X1)
        {
            var atLanesEnd = new Rear(LaneMiddle - 2.3f, LaneMiddle + 2.3f, z, z, top, 0, house.Wall, default, number);
            Cafe(atLanesEnd, outside: false);
        }
        int windows = Math.Max(2, (int)(house.Width / 1.5f));
        for (float sill = top - 1.9f; sill > 4; sill -= house.StoreyHeight)
            for (int i = 0; i < windows; i++) UpperWindow(house.X0 + house.Width * (i + 0.5f) / windows, sill, z, house.Trim);

        void Slope(Color tile, float x0, float x1)
        {
            float eaves = top - 0.1f, ridge = top + 1.7f, near = z + 0.3f, far = z - 3;
            Paint(tile).Poly(new(0, 1, 1),
                [new(x0 - 0.2f, eaves, near), new(x0 + 0.9f, ridge, far), new(x1 - 0.9f, ridge, far), new(x1 + 0.2f, eaves, near)]);
        }
    }

    void UpperWindow(float x, float sill, float z, Color trim)
    {
        bool home = dice.Value() < 0.5f;
        Back(trim, x, sill - 0.06f, z + 0.02f, 0.84f, 1.32f);
        if (home) solid.Glow = Comes(x, sill);
        Back(home ? new(1, 0.70f, 0.44f) : Pane, x, sill, z + 0.04f, 0.68f, 1.2f);
        solid.Glow = 0;
        if (home) Shine(x, sill + 0.6f, z + 0.2f, 1.8f, 2.2f, Comes(x, sill));
    }

    /// The shop's own, over the roofs before it. Without its front one would look into the storeys.
    void OwnHouse()
    {
        const float left = -6.7f, right = 31, high = 14.7f, z = 0.6f, bay = 2.2f;
        const float ridge = 0.1f;                                         // further in the light would be a room's
        From(z);
        Color wall = new(0.98f, 0.84f, 0.76f);
        for (float x = left; x < right; x += bay)
        {
            float middle = x + bay / 2;
            Back(wall, middle, 0, z, bay, high);
            for (int storey = 1; storey < ShopFloors.Count; storey++)
            {
                float sill = ShopFloors.Base(storey) + 1;
                bool home = dice.Value() < 0.4f;
                foreach (float side in Geo.Sides) Back(new(0.34f, 0.60f, 0.60f), middle + side * 0.62f, sill, z + 0.02f, 0.34f, 1.5f);
                Back(Color.White, middle, sill - 0.06f, z + 0.02f, 0.9f, 1.62f);
                if (home) solid.Glow = Comes(middle, sill);
                Back(home ? new(1, 0.76f, 0.48f) : Pane, middle, sill, z + 0.04f, 0.74f, 1.5f);
                solid.Glow = 0;
                if (home) Shine(middle, sill + 0.7f, z + 0.2f, 2, 2.6f, Comes(middle, sill));
            }
        }
        for (int storey = 1; storey < ShopFloors.Count; storey++)
            Back(Color.White, (left + right) / 2, ShopFloors.Base(storey) + 0.1f, z + 0.05f, right - left, 0.16f);
        Paint(new(0.93f, 0.50f, 0.43f))
            .Poly(new(0, 1, 1),
            [
                new(left - 0.3f, high - 0.1f, z + 0.5f), new(left + 1, high + 2, ridge),
                new(right - 1, high + 2, ridge), new(right + 0.3f, high - 0.1f, z + 0.5f),
            ]);
    }

    static readonly (float X, float Y, float Size)[] clouds =
        [(46, 37, 7), (10, 30, 3.8f), (-46, 38, 5), (-88, 30, 4), (104, 34, 7.5f), (146, 28, 5)];

    /// Green terraces, each before a higher one, with the rest of the town on their edges: a house's foot stands behind its own.
    void Hill()
    {
        const int terraces = 6;
        const float town = 110;                                           // metres to either side
        Color high = new(0.54f, 0.77f, 0.56f), low = new(0.68f, 0.83f, 0.46f);
        Ridge(new(HillZ - 26, 21, 27, 41), new(0.56f, 0.74f, 0.80f));
        for (int i = 0; i < terraces; i++)
        {
            Crest crest = new(HillZ - 14 + 3 * i, 16.5f - 2.2f * i, 21 - 2.5f * i, 23 + 5 * i);
            var green = Color.Lerp(high, low, i / (terraces - 1f));
            for (float x = -town + 3 * Geo.Hash(i, 1); x < town; x += dice.Range(3.4f, 7.5f)) HillHouse(x, crest.At(x), crest.Z - 0.2f);
            Ridge(crest, green);
            for (float x = -town; x < town; x += dice.Range(2.5f, 7))
                Bush(new(x, crest.At(x), crest.Z + 0.1f), dice.Range(0.7f, 1.5f), Dark(green, dice.Range(0.08f, 0.2f)));
        }
        foreach (var (x, y, size) in clouds) Cloud(new(x, y, HillZ - 30), size);
    }

    /// The upper edge of a terrace; it sinks into the plain on either side. `Wave`: metres.
    readonly record struct Crest(float Z, float Low, float High, float Wave)
    {
        public const float End = 200;
        const float Falls = 120;

        public float At(float x)
        {
            float swing = 0.5f + 0.32f * MathF.Sin(x / Wave + Wave) + 0.18f * MathF.Sin(x / Wave * 2.7f);
            return (Low + (High - Low) * swing) * Maths.Smooth(Math.Clamp((End - MathF.Abs(x)) / Falls, 0, 1));
        }
    }

    void Ridge(in Crest crest, Color colour)
    {
        const float step = 5;
        From(crest.Z);
        haze *= 0.5f;                                                     // the sun is on it
        Paint(Season == TimeOfYear.Winter ? Color.Lerp(colour, White, 0.62f) : colour);
        for (float x = -Crest.End; x < Crest.End; x += step)
        {
            float z = crest.Z, next = x + step;
            solid.Poly(Vector3.UnitZ, [new(x, 0, z), new(x, crest.At(x), z), new(next, crest.At(next), z), new(next, 0, z)]);
        }
    }

    void HillHouse(float x, float foot, float z)
    {
        int kind = dice.Range(0, 60);
        float wide = dice.Range(2.4f, 3.8f), over = wide / 2 + 0.2f, roof = z + 0.02f;
        float eaves = foot + dice.Range(1.7f, 3), ridge = eaves + 1, sill = eaves - 1.3f;
        Back(walls[kind % walls.Length], x, foot - 2, z, wide, eaves - foot + 2);
        Paint(Season == TimeOfYear.Winter ? White : tiles[kind % tiles.Length])
            .Poly(Vector3.UnitZ, [new(x - over, eaves, roof), new(x - over / 2, ridge, roof), new(x + over / 2, ridge, roof),
                new(x + over, eaves, roof)]);
        foreach (float side in Geo.Sides)
        {
            bool home = (kind + side) % 3 == 0;
            float at = x + side * 0.24f * wide;
            if (home) solid.Glow = Comes(at, sill);
            Back(home ? new(1, 0.74f, 0.46f) : Pane, at, sill, z + 0.03f, 0.55f, 0.85f);
            solid.Glow = 0;
            if (home) Shine(at, sill + 0.4f, z + 0.4f, 3, 3, Comes(at, sill));
        }
    }

    void Bush(Vector3 foot, float size, Color green)
    {
        Paint(Season == TimeOfYear.Winter ? Color.Lerp(green, White, 0.5f) : green);
        Heap(foot - new Vector3(0, 0.4f * size, 0), size, 1.2f * size);
    }

    /// Three heaps on a flat foot.
    void Cloud(Vector3 foot, float size)
    {
        haze = 0;
        Paint(Color.White);
        foreach (var (aside, round) in ((float, float)[])[(-1.2f, 0.6f), (1.25f, 0.7f), (0, 1)])
            Heap(foot + new Vector3(aside * size, 0, 0), round * size, 0.8f * round * size);
    }

    /// Half a round plate.
    void Heap(Vector3 foot, float half, float high)
    {
        const int corners = 9;
        Span<Vector3> rim = stackalloc Vector3[corners];
        for (int i = 0; i < corners; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / (corners - 1));
            rim[i] = foot + new Vector3(half * cos, high * sin, 0);
        }
        solid.Poly(Vector3.UnitZ, rim);
    }

    // The water's edge ---------------------------------------------------------------------------------------------------

    /// Rings of pale and reddish stone round the square's middle.
    void Paving()
    {
        const int sides = 36;
        Vector3 middle = new(-7.7f, 0.02f, 36);
        From(middle.Z);
        Color pale = new(1, 0.95f, 0.87f), red = new(0.90f, 0.74f, 0.64f);
        foreach (var (from, to, colour) in ((float, float, Color)[])[(3.3f, 3.5f, red), (3.5f, 4.1f, pale), (4.1f, 4.3f, red)])
            for (int i = 0; i < sides; i++) Paint(colour).Poly(Vector3.UnitY, [On(from, i), On(to, i), On(to, i + 1), On(from, i + 1)]);
        for (float z = 29.4f; z < 40; z += 1.3f)
            for (float x = -16.4f; x < LaneLeft - 1; x += 1.3f)
            {
                Vector3 at = new(x + 0.65f * ((int)((z - 29) / 1.3f) % 2), 0.018f, z);
                if (Vector3.Distance(at, middle) <= 5 || Geo.Hash(x, z) >= 0.55f) continue;
                Ground(Color.Lerp(pale, red, 0.6f * Geo.Hash(z, x)), at.X, at.X + 1.1f, at.Z, at.Z + 1.1f, at.Y);
            }

        Vector3 On(float reach, int i)
        {
            float angle = i * MathF.Tau / sides;
            return middle + reach * new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle));
        }
    }

    /// The sea before the quay: the wall's green shade in it, and small waves that catch the light.
    void Ripples()
    {
        dice = new(77);
        haze = 0;
        Color near = new(0.15f, 0.55f, 0.74f), wall = new(0.20f, 0.46f, 0.54f);
        Color deep = new(0.10f, 0.47f, 0.68f), light = new(0.36f, 0.72f, 0.86f), foam = new(0.74f, 0.93f, 0.96f);
        const float shadeEnds = Quay + 2.6f, y = Water + 0.02f;
        for (float x = -60; x < 70; x += 10)
        {
            Span<Vector3> strip = [new(x, y, Quay), new(x, y, shadeEnds), new(x + 10, y, shadeEnds), new(x + 10, y, Quay)];
            solid.Shaded(Vector3.UnitY, strip, [wall, near, near, wall]);
        }
        solid.Glow = Gleam;
        for (int i = 0; i < 520; i++)
        {
            float far = dice.Value();
            Vector3 middle = new(dice.Range(-46f, 22f), Water + 0.03f, Quay + 0.3f + 17 * far);
            float wide = dice.Range(0.5f, 1.5f), high = dice.Range(0.035f, 0.075f), bend = dice.Range(-0.1f, 0.1f);
            Wave(i % 3 == 0 ? deep : Color.Lerp(light, foam, dice.Value()), middle, wide, high, bend);
        }
        solid.Glow = 0;
    }

    void Wave(Color tone, Vector3 middle, float wide, float high, float bend)
    {
        var (x, y, z) = (middle.X, middle.Y, middle.Z);
        float crest = z + high + bend, trough = z - high + bend;
        Vector3 left = new(x - wide / 2, y, z), right = new(x + wide / 2, y, z);
        Paint(tone).Poly(Vector3.UnitY, [left, new(x - wide / 6, y, crest), new(x + wide / 6, y, crest), right, new(x, y, trough)]);
    }

    void Promenade()
    {
        From(Quay);
        Color wall = new(0.80f, 0.74f, 0.68f), rail = new(0.30f, 0.42f, 0.46f);
        for (float x = -60; x < 70; x += 2.6f)                            // blocks of stone, green where the water reaches them
        {
            Back(Color.Lerp(wall, Stone, 0.5f * Geo.Hash(x, 3)), x + 1.3f, Water + 0.2f, Quay + 0.02f, 2.54f, 0.5f);
            Back(new(0.46f, 0.60f, 0.52f), x + 1.3f, Water - 0.1f, Quay + 0.03f, 2.6f, 0.34f);
        }
        for (float x = -60; x < 70; x += 1.2f)
        {
            if (MathF.Abs(x + 0.6f - Pier.X) < 4) continue;               // who boards the ferry walks through
            Back(rail, x, 0.1f, Quay - 0.1f, 0.07f, 0.92f);
            foreach (float y in (float[])[0.5f, 0.98f]) Back(rail, x + 0.6f, y, Quay - 0.1f, 1.2f, 0.06f);
        }
        foreach (float x in PromenadeLamps) Bench(x + 1.7f, 0.1f, 45.2f);
        foreach (float x in (float[])[-47, -40, -32.5f, -26, -20, 36, 44]) Tree(x, 0, 37.6f, dice.Range(0.8f, 1.1f));
    }
}
