/*
 * Paints the houses as seen from the sea, at several depths: the shop's own front, the houses
 * across its street, and the row between street and square. Build calls OwnHouse, then
 * AcrossFromBehind, then BackOf for each Rear, which adds roof, café or door, and windows. Details
 * are thin plates that look towards +z, and a few centimetres in z decide which covers which. The
 * methods share `haze`, set by From before a house is painted, `solid.Glow`, raised for lit panes
 * and put back to 0, and `dice`, whose results depend on the order of calls.
 */
namespace Pennyway;

// Houses from behind: cafés and doors towards the promenade, and what one sees over their roofs.
partial class TownFromSea
{
    /// <summary>
    /// Adds what belongs on the wall, not the wall itself. `seafront` is true for houses whose Z
    /// lies beyond 25; the others get no door, café or shade at their foot.
    /// </summary>
    void BackOf(in Rear house, bool seafront)
    {
        From(house.Z);
        Roof(house);
        Back(Dark(house.Wall, 0.2f), house.Middle, 0, house.Z + 0.03f, house.Width, 0.4f);
        if (seafront) shade.Dim(new(house.X0, 0.04f, house.Z), new(house.X1, 0.04f, house.Z), new(0.5f, 0, 1.1f), Vector3.UnitY, 0.7f);
        // Cafe takes 1.65 m of the width for its door and margins, so above 3.6 m at least 1.95 m
        // is left for the window.
        if (seafront && house.Width > 3.6f && house.Seed % 3 != 0) Cafe(house);
        else if (seafront) Door(house);
        float sill = house.Eaves - 1.35f;
        // The sill lies 1.35 m under the eaves, so a house with eaves below 3.75 m ends here
        // without upper windows.
        if (sill < GroundFloorHeight) return;
        // A house 5 m wide gets three windows, in the middle of equal thirds: 0.83, 2.5 and 4.17 m
        // from X0.
        int windows = Math.Max(2, (int)(house.Width / 1.4f));
        for (int i = 0; i < windows; i++)
            Window(house, house.X0 + house.Width * (i + 0.5f) / windows, sill, flowers: (i + house.Seed) % 2 == 0);
    }

    // `Rear.Roof`: 1 a gable, 3 flat, else tiles.
    void Roof(in Rear house)
    {
        if (house.Roof == 3) return;
        if (house.Roof == 1)
        {
            Gable(house);
            return;
        }
        const float rise = 1.35f;
        // `front` mirrors the back wall across the ridge: Z 30 and Ridge 27 give 24. The two
        // triangles close the roof's ends; of its slopes, just the one towards the sea is painted.
        float top = house.Eaves + rise, front = 2 * house.Ridge - house.Z;
        foreach (float x in (float[])[house.X0, house.X1])
            Paint(house.Wall).Poly(new(x == house.X0 ? -1 : 1, 0, 0),
                [new(x, house.Eaves, front), new(x, top, house.Ridge), new(x, house.Eaves, house.Z)]);
        Course(house, 0, 1, house.Tile);
        Course(house, 0.30f, 0.36f, Dark(house.Tile, 0.16f));
        Course(house, 0.64f, 0.70f, Dark(house.Tile, 0.16f));

        // A band across the slope, with `from` and `to` as shares of the way from eaves (0) to
        // ridge (1). At 1 the height is eaves + rise, which meets the top of the end triangles.
        // Bands that start above 0 are lifted 2 cm, or they would lie in the same plane as the
        // full slope.
        void Course(in Rear house, float from, float to, Color color)
        {
            const float overhang = 0.35f;
            float lift = from > 0 ? 0.02f : 0;
            float near = house.Z + overhang, low = house.Eaves - 0.16f, high = rise + 0.16f, ridge = house.Ridge;
            float left = house.X0 - 0.2f, right = house.X1 + 0.2f;
            Paint(color).Poly(new(0, 1, 1), [On(left, from), On(left, to), On(right, to), On(right, from)]);
            Vector3 On(float x, float t) => new(x, low + high * t + lift, near + (ridge - near) * t + lift);
        }
    }

    /// <summary>
    /// The gable's triangle rises 1.7 m from the wall's own plane. Its two sloping boards lie 2 cm
    /// before it and reach 0.25 m past the corners.
    /// </summary>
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
        foreach (float side in Geo.Sides) Back(Shutters[house.Seed % Shutters.Length], x + side * 0.4f, sill, house.Z + 0.03f, 0.26f, 1);
        // The frame reaches 0.30 m from the middle and the shutters begin at 0.27, so it lies half
        // a centimetre before them to cover their inner edges.
        Back(Color.White, x, sill - 0.04f, house.Z + 0.035f, 0.6f, 1.08f);
        if (home) solid.Glow = WindowLight(x, sill);
        Back(home ? new(1, 0.70f, 0.44f) : Pane, x, sill + 0.04f, house.Z + 0.05f, 0.46f, 0.92f);
        // Glow stays on `solid` until changed; without this the flower box and all that follows
        // would shine too.
        solid.Glow = 0;
        if (home) Shine(x, sill + 0.5f, house.Z + 0.2f, 1.4f, 1.8f, WindowLight(x, sill));
        if (!flowers) return;
        Block(Wood, x, sill - 0.22f, house.Z + 0.12f, 0.66f, 0.18f, 0.2f);
        solid.Blooming = true;
        for (int i = 0; i < 3; i++)
        {
            Vector3 at = new(x + 0.2f * (i - 1), sill + 0.02f, house.Z + 0.15f);
            Paint(Blooms[(house.Seed + i) % Blooms.Length]).Ball(at, new(0.13f, 0.1f, 0.1f), 0);
        }
        solid.Blooming = false;
    }

    void Door(in Rear house)
    {
        // The window takes the door's mirrored place about the middle: in a house from 0 to 4, an
        // even seed puts the door at 1.2 and the window at 2.8.
        float x = house.X0 + house.Width * (house.Seed % 2 == 0 ? 0.3f : 0.7f), other = 2 * house.Middle - x;
        Back(Color.White, x, 0, house.Z + 0.03f, 1.1f, 2.2f);
        Back(Shutters[(house.Seed + 2) % Shutters.Length], x, 0, house.Z + 0.05f, 0.9f, 2.08f);
        Back(Color.White, other, 0.75f, house.Z + 0.03f, 1.1f, 1.3f);
        Back(Pane, other, 0.83f, house.Z + 0.05f, 0.94f, 1.14f);
        float pots = house.Z + 0.3f;
        foreach (float side in Geo.Sides)
            Paint(new(0.85f, 0.50f, 0.38f)).Lathe(new(x + side * 0.75f, 0, pots), [0.16f, 0, 0.22f, 0.36f, 0, 0.34f], 6);
        foreach (float side in Geo.Sides) Paint(Leaf()).Ball(new(x + side * 0.75f, 0.6f, pots), new(0.3f, 0.32f, 0.3f), 0, 0.15f);
    }

    // A lit window, a striped awning, and `outside` it tables.
    void Cafe(in Rear house, bool outside = true)
    {
        var accent = Lanterns[house.Seed % Lanterns.Length];
        // An even seed puts the door at the X0 end, an odd one at the X1 end. The window fills the
        // rest, up to 0.25 m from the far corner: in a house 5 m wide with its door at the left,
        // it runs from 1.4 to 4.75.
        bool left = house.Seed % 2 == 0;
        float door = left ? house.X0 + 0.75f : house.X1 - 0.75f;
        float from = left ? house.X0 + 1.4f : house.X0 + 0.25f;
        float width = house.Width - 1.65f, middle = from + width / 2, z = house.Z;
        Back(Dark(accent, 0.3f), house.Middle, 2.36f, z + 0.08f, house.Width - 0.2f, 0.4f);
        solid.Glow = 0.3f;
        Back(Color.White, house.Middle, 2.44f, z + 0.1f, house.Width * 0.5f, 0.24f);
        solid.Glow = 0.6f;
        Back(new(1, 0.84f, 0.58f), middle, 0.5f, z + 0.04f, width, 1.6f);
        solid.Glow = 0;
        for (int i = 0; i <= 3; i++) Back(Color.White, from + width * i / 3, 0.46f, z + 0.06f, 0.07f, 1.68f);
        Back(Color.White, middle, 0.42f, z + 0.06f, width, 0.1f);
        Back(Dark(accent, 0.3f), door, 0, z + 0.05f, 0.92f, 2.16f);
        Back(Pane, door, 0.9f, z + 0.06f, 0.6f, 1.1f);
        Shine(middle, 1.2f, z + 0.4f, width * 1.3f, 2.8f, 0.55f);
        Awning(from - 0.15f, width + 0.3f, z, accent);

        // No tables stand before a house that reaches within 8 m of Park.X on either side.
        bool playground = house.X1 > Park.X - 8 && house.X0 < Park.X + 8;
        if (!outside || playground) return;
        int tables = width > 3 ? 3 : 2;
        // Odd tables stand 0.7 m further out, so that the parasols don't form one straight row.
        for (int i = 0; i < tables; i++)
            Table(new(from + width * (i + 0.5f) / tables, 0, z + 2.5f + 0.7f * (i % 2)), i % 2 == 0 ? accent : Color.White);
    }

    void Awning(float from, float width, float z, Color accent)
    {
        const float leastStripe = 0.42f;                                  // metres at least
        const float high = 2.34f, low = 1.98f;
        // The count is rounded down, so stripes are never narrower than 0.42 m unless the least
        // number, three, applies. An awning of 3.65 m gets eight of about 0.46.
        int stripes = Math.Max(3, (int)(width / leastStripe));
        float each = width / stripes, wall = z + 0.05f, edge = z + 1.1f;
        for (int i = 0; i < stripes; i++)
        {
            float a = from + each * i, b = a + each;
            var color = i % 2 == 0 ? accent : Color.White;
            Paint(color).Poly(new(0, 1, 0.4f), [new(a, high, wall), new(b, high, wall), new(b, low, edge), new(a, low, edge)]);
            // The hanging edge goes on in its stripe's colour; it reaches up to 1.99, a centimetre
            // over the cloth's lower edge, so no slit opens.
            Back(color, (a + b) / 2, 1.82f, edge, each, 0.17f);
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
        // Eight wedges share the tip. Rim(8) is a full turn and falls on Rim(0), which closes the
        // parasol.
        for (int i = 0; i < 8; i++)
            Paint(i % 2 == 0 ? parasol : Pale(parasol, 0.55f)).Poly(Vector3.UnitY, [at + new Vector3(0, 2.45f, 0), Rim(i), Rim(i + 1)]);

        Vector3 Rim(int i)
        {
            float angle = i * MathF.PI / 4;
            return at + new Vector3(1.15f * MathF.Cos(angle), 2.02f, 1.15f * MathF.Sin(angle));
        }
    }

    // The shop's own street stands behind: one sees its upper storeys over the roofs.
    void AcrossFromBehind(in House house, int number)
    {
        float z = house.Face + house.Depth, top = house.Top;
        From(z);
        // The block is 2 m deep and centred 1 m behind `z`, so its face lies at `z`, from where
        // the windows' small offsets count.
        Block(house.Wall, house.Middle, 0, z - 1, house.Width, top, 2);
        bool flat = house.Roof is Pennyway.Roof.Flat or Pennyway.Roof.Terrace;
        if (flat) Back(Pale(house.Wall, 0.5f), house.Middle, top, z, house.Width + 0.1f, 0.5f);
        else Slope(Tiles[number % Tiles.Length], house.X0, house.X1);
        if (house.X0 < LaneMiddle && LaneMiddle < house.X1)
        {
            // The house that spans the lane's middle gets a café 4.6 m wide to close the view down
            // the lane. Cafe reads ends, Z and Seed; ridge, eaves, roof and colours are there just
            // to fill the record.
            var atLanesEnd = new Rear(LaneMiddle - 2.3f, LaneMiddle + 2.3f, z, z, top, 0, house.Wall, default, number);
            Cafe(atLanesEnd, outside: false);
        }
        int windows = Math.Max(2, (int)(house.Width / 1.5f));
        // Rows are counted from the top down and end before a sill at 4 m or lower: a top of 12
        // and storeys of 3 m give 10.1, 7.1 and 4.1. StoreyHeight must be above zero, or the loop
        // wouldn't end.
        for (float sill = top - 1.9f; sill > 4; sill -= house.StoreyHeight)
            for (int i = 0; i < windows; i++) UpperWindow(house.X0 + house.Width * (i + 0.5f) / windows, sill, z, house.Trim);

        void Slope(Color tile, float x0, float x1)
        {
            // The ridge is 0.9 m shorter than the wall at either end, so the slope leans in at the
            // sides too.
            float eaves = top - 0.1f, ridge = top + 1.7f, near = z + 0.3f, far = z - 3;
            Paint(tile).Poly(new(0, 1, 1),
                [new(x0 - 0.2f, eaves, near), new(x0 + 0.9f, ridge, far), new(x1 - 0.9f, ridge, far), new(x1 + 0.2f, eaves, near)]);
        }
    }

    void UpperWindow(float x, float sill, float z, Color trim)
    {
        bool home = dice.Value() < 0.5f;
        Back(trim, x, sill - 0.06f, z + 0.02f, 0.84f, 1.32f);
        if (home) solid.Glow = WindowLight(x, sill);
        Back(home ? new(1, 0.70f, 0.44f) : Pane, x, sill, z + 0.04f, 0.68f, 1.2f);
        solid.Glow = 0;
        if (home) Shine(x, sill + 0.6f, z + 0.2f, 1.8f, 2.2f, WindowLight(x, sill));
    }

    // The shop's own, over the roofs before it. Without its front one would look into the storeys.
    void OwnHouse()
    {
        const float left = -6.7f, right = 31, height = 14.7f, z = 0.6f, bay = 2.2f;
        const float ridge = 0.1f;                                         // further in the light would be a room's
        From(z);
        Color wall = new(0.98f, 0.84f, 0.76f);
        for (float x = left; x < right; x += bay)
        {
            float middle = x + bay / 2;
            Back(wall, middle, 0, z, bay, height);
            // Storey 0 gets wall but no windows. Each window takes one draw, so another number of
            // storeys changes the lights of the houses Build paints next.
            for (int storey = 1; storey < ShopFloors.Count; storey++)
            {
                float sill = ShopFloors.Base(storey) + 1;
                bool home = dice.Value() < 0.4f;
                foreach (float side in Geo.Sides) Back(new(0.34f, 0.60f, 0.60f), middle + side * 0.62f, sill, z + 0.02f, 0.34f, 1.5f);
                Back(Color.White, middle, sill - 0.06f, z + 0.02f, 0.9f, 1.62f);
                if (home) solid.Glow = WindowLight(middle, sill);
                Back(home ? new(1, 0.76f, 0.48f) : Pane, middle, sill, z + 0.04f, 0.74f, 1.5f);
                solid.Glow = 0;
                if (home) Shine(middle, sill + 0.7f, z + 0.2f, 2, 2.6f, WindowLight(middle, sill));
            }
        }
        for (int storey = 1; storey < ShopFloors.Count; storey++)
            Back(Color.White, (left + right) / 2, ShopFloors.Base(storey) + 0.1f, z + 0.05f, right - left, 0.16f);
        Paint(new(0.93f, 0.50f, 0.43f))
            .Poly(new(0, 1, 1),
            [
                new(left - 0.3f, height - 0.1f, z + 0.5f), new(left + 1, height + 2, ridge),
                new(right - 1, height + 2, ridge), new(right + 0.3f, height - 0.1f, z + 0.5f),
            ]);
    }
}
