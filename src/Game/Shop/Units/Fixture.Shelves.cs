/*
 * Builds a cabinet with boards as one mesh, divides it into sections for goods and puts its sign
 * face on. BuildShelves sets dressed first, as the awning and the sign board's height depend on
 * it. StandCabinet then draws all parts into one Geo, and SignFace must come after it, because the
 * sign board sets the size and place that the face reads. Bay gives sections and baskets the same
 * inner edges of a column. When the sign changes, WearAisle may swap the mesh for one in the new
 * colour, while sections and face stay. Depth runs from the back at z 0 to the front at -depth.
 */
namespace Pennyway;

/// The painted cabinet with boards that most goods stand on, dressed for what it sells.
partial class Fixture
{
    /// <summary>
    /// Basket compares its rim with BasketRim to choose the cloth, so the two heights must stay
    /// different.
    /// </summary>
    const float BasketRim = 0.04f, TrayRim = 0.02f;

    static readonly Color CafeMint = new(0.62f, 0.85f, 0.76f), CafeCream = new(0.99f, 0.96f, 0.9f);
    static readonly Color DeliRed = new(0.88f, 0.4f, 0.38f), Brass = new(0.86f, 0.68f, 0.32f), Gold = new(0.98f, 0.8f, 0.3f);

    static readonly Color OvenCool = Color.Hex("D6E8E1"), OvenShade = Color.Hex("B4CFC6"), Toasted = Color.Hex("A8744A"), Check = Color.Hex("7FA9C9");       // bread glows before a cool back

    static readonly Color ColdLight = new(0.8f, 0.92f, 1);                // falls on a cooler's back from above

    bool dressed;                                                         // an awning hangs over it
    Color worn;                                                           // by the cabinet as it stands

    void BuildShelves(FixtureDefinition kind, float cell, MarketCatalog catalog)
    {
        var (columns, rows, height, depth) = (kind.Width, kind.Rows, kind.Height, kind.Depth);
        var outer = columns * cell - 0.04f;
        var bakery = kind.Storage is StorageKind.Bakery or StorageKind.Cafe;
        dressed = bakery || kind.Storage == StorageKind.Deli;
        if (bakery) nextScent = Time.Now + Dice.Free.Range(2f, 6f);
        StandCabinet(kind, cell, catalog);
        SignFace(catalog);

        for (var row = 0; row < rows; row++)
            for (var column = 0; column < columns; column++)
            {
                var top = kind.BoardTop(row);
                // Clear height up to the underside of the next board, less 0.02 of air. The top
                // row ends at height - 0.06, just below the top slab, whose underside lies at
                // height - 0.05.
                var free = (row + 1 < rows ? kind.BoardTop(row + 1) - FixtureDefinition.Board : height - 0.04f) - top - 0.02f;
                var (from, to) = Bay(column, columns, cell);
                // The last bay of a wide unit is its narrowest, cell - 0.085, because the cabinet
                // is 0.04 narrower than its cells; a section of cell - 0.095 fits them all. A
                // single bay lies between two side panels and has only cell - 0.11, so its section
                // shrinks to cell - 0.13.
                AddSection(row, column, new((from + to) / 2, top, -depth / 2), Quaternion.Identity,
                    new(cell - 0.06f - (columns == 1 ? 0.07f : 0.035f), free, depth - 0.06f), new(0, -0.014f, -depth / 2 - 0.004f),
                    new(0, free / 2, -0.02f), new(cell - 0.02f, free + 0.04f, depth + 0.06f));
            }
        if (kind.Storage == StorageKind.Cold) BuildCooler(kind, cell, catalog);
        TapBox(new(0, (height + 0.25f) / 2, -depth / 2), new(outer, height + 0.25f, depth + 0.1f));
    }

    /// Its goods or its player made it part of another aisle.
    void WearAisle()
    {
        // Rebuilds only if the colour differs from the one last built with, and a mesh and a
        // catalogue are there. The old mesh goes first, since the new one takes the same name and
        // the next call finds it by that name.
        if (Paint != 0 || !WearsAisle || worn == Colour || Body.Child(Cabinetry) is not { } old || catalogue is not { } catalog) return;
        old.DestroyNow();
        StandCabinet(Definition, CellWidth, catalog);
    }

    const string Cabinetry = "Mesh";

    void StandCabinet(FixtureDefinition kind, float cell, MarketCatalog catalog)
    {
        worn = Colour;
        var (columns, rows, height, depth) = (kind.Width, kind.Rows, kind.Height, kind.Depth);
        float width = columns * cell, outer = width - 0.04f, left = -outer / 2;
        bool cold = kind.Storage == StorageKind.Cold, cafe = kind.Storage == StorageKind.Cafe, bakery = cafe || kind.Storage == StorageKind.Bakery;
        var deli = kind.Storage == StorageKind.Deli;
        var shade = worn.Towards(UnitParts.Violet, 0.22f);

        var geo = UnitParts.Start(catalog);
        Cabinet(geo, columns, cell, width, height, depth, shade, cold || deli);
        for (var row = 0; row < rows; row++)
        {
            float top = kind.BoardTop(row), ceiling = row + 1 < rows ? kind.BoardTop(row + 1) - FixtureDefinition.Board : height - 0.04f;
            Board(geo, width, depth, top, ceiling, kind.Storage);
            if (bakery)
                for (var i = 0; i < columns; i++)
                {
                    var (from, to) = Bay(i, columns, cell);
                    // Side walls are 0.016 thick and centred on the edges of this width, so the
                    // basket spans 0.016 more and must still fit its bay. A single bay of cell -
                    // 0.11 gives cell - 0.126; a middle bay has room and takes cell - 0.1.
                    Basket(geo, (from + to) / 2, top, Math.Min(cell - 0.1f, to - from - 0.016f), depth, cafe ? TrayRim : BasketRim);
                }
            if (Tier > 0)
                geo.Color(Tier < TopTier ? Brass : Gold).Tube(new(left + 0.045f, top + 0.04f, 0.004f - depth), new(-left - 0.045f, top + 0.04f, 0.004f - depth), 0.011f, 8);
            // The strip hangs under this row's board and lights the row below, so the lowest board
            // has none.
            if (Tier > 1 && row > 0) Lit(geo, new(1, 0.95f, 0.78f), 0.8f, new(0, top - 0.038f, 0.035f - depth), new(width - 0.15f, 0.014f, 0.03f), 0.003f);
        }
        if (dressed) Awning(geo, outer, height, depth, cafe ? CafeMint : bakery ? new(0.93f, 0.74f, 0.45f) : DeliRed);
        // At most one kind of top is built. The cartons' seed comes from the kind's id and the x
        // position in tenths, so a repaint on the spot draws the same ones.
        if (cafe) CafeCrown(geo, outer, height, depth);
        else if (kind.Storage == StorageKind.Home) HomeCrown(geo, outer, height, depth);
        else if (kind.Storage == StorageKind.Toys) ToyCrown(geo, outer, height);
        else if (!Bare) TopStock(geo, outer, height, depth, cold, Maths.Hash(kind.Id) + 31 * Maths.Round(Node.Position.X * 10));
        if (deli) DeliTrim(geo, width, outer, height, depth);
        if (!Bare) WallSignBoard(geo, outer, height, depth, shade, cold);
        geo.Stand(Cabinetry, Body);
    }

    /// The space between two uprights, where the goods of a column stand.
    static (float From, float To) Bay(int column, int columns, float cell)
    {
        // The side panels are 0.035 thick and the dividers 0.02, as Cabinet draws them; change
        // both together. Three columns of 1 give an outer width of 2.96 and bays from -1.445 to
        // -0.49, -0.47 to 0.51 and 0.53 to 1.445.
        var outer = columns * cell - 0.04f;
        return (column == 0 ? 0.035f - outer / 2 : column * cell + 0.01f - outer / 2, column == columns - 1 ? outer / 2 - 0.035f : (column + 1) * cell - 0.01f - outer / 2);
    }

    void Cabinet(Geo geo, int columns, float cell, float width, float height, float depth, Color shade, bool icy)
    {
        float outer = width - 0.04f, side = outer / 2 - 0.0175f;
        var trim = Trim(icy);
        geo.Color(shade).Box(new(0, 0.05f, -depth / 2 + 0.01f), new(width - 0.06f, 0.1f, depth - 0.04f), 0.02f);
        geo.Color(trim).Box(new(0, (height - 0.01f) / 2, -0.015f), new(width - 0.05f, height - 0.01f, 0.03f), 0.01f);
        geo.Color(Colour);
        geo.Box(new(-side, height / 2, -depth / 2), new(0.035f, height, depth), 0.012f);
        geo.Box(new(side, height / 2, -depth / 2), new(0.035f, height, depth), 0.012f);
        for (var i = 1; i < columns; i++) geo.Box(new(-outer / 2 + i * cell, height / 2, -depth / 2), new(0.02f, height - 0.05f, depth - 0.02f), 0.006f);
        geo.Box(new(0, height - 0.025f, -depth / 2 - 0.01f), new(width - 0.01f, 0.05f, depth + 0.03f), 0.018f);
        geo.Color(shade).Box(new(0, height + 0.012f, -depth / 2 - 0.005f), new(width - 0.08f, 0.025f, depth - 0.02f), 0.01f);
    }

    Color Trim(bool icy) => Colour.Towards(Color.White, icy ? 0.55f : 0.35f);

    /// A board with its price strip, and behind it the back panel in the shade of the board above: goods stand out from it.
    void Board(Geo geo, float width, float depth, float top, float ceiling, StorageKind storage)
    {
        // Deli counts as icy for board and trim, but takes the default fade below and glows only
        // by tier.
        var icy = storage is StorageKind.Cold or StorageKind.Deli;
        var dark = icy ? new Color(0.4f, 0.5f, 0.65f) : UnitParts.Violet;
        var trim = Trim(icy);
        geo.Color(icy ? new(0.9f, 0.93f, 0.95f) : storage is StorageKind.Bakery or StorageKind.Cafe ? Toasted : new(0.93f, 0.82f, 0.66f));
        geo.Box(new(0, top - 0.015f, -depth / 2), new(width - 0.11f, 0.03f, depth - 0.03f), 0.006f);
        geo.Color(storage == StorageKind.Deli ? DeliRed : new(0.99f, 0.97f, 0.93f));
        geo.Box(new(0, top - 0.014f, 0.01f - depth), new(width - 0.114f, 0.05f, 0.02f), 0.008f);

        var (low, high) = storage switch
        {
            StorageKind.Cold => (trim.Towards(dark, 0.34f), trim.Towards(ColdLight, 0.65f)),
            StorageKind.Dry => (trim.Towards(Color.White, 0.3f), trim.Towards(dark, 0.2f)),
            StorageKind.Bakery or StorageKind.Cafe => (OvenCool, OvenShade),
            _ => (trim.Towards(dark, 0.2f), trim.Towards(dark, 0.42f)),
        };
        // Two strips meet 0.16 below the ceiling and share colour and glow there, so no seam
        // shows. The lower makes 30 % of the colour change, the upper the rest. A cooler's glow
        // goes 0.225, 0.375, 0.75 from bottom to top.
        var (middle, between) = (ceiling - 0.16f, low.Towards(high, 0.3f));
        var glow = storage == StorageKind.Cold ? 0.75f : Tier > 1 ? 0.4f : 0;                // shows after dark
        // The back panel's face lies at -0.03; half a millimetre before it keeps the two surfaces
        // from flickering through each other.
        geo.Fade(0, top, middle, -0.0305f, width - 0.11f, low, between, glow * 0.3f, glow * 0.5f);
        geo.Fade(0, middle, ceiling, -0.0305f, width - 0.11f, between, high, glow * 0.5f, glow);
    }

    /// <summary>
    /// Glow stays set on the Geo, so it goes back to 0 here; otherwise the shapes drawn next would
    /// shine too.
    /// </summary>
    static void Lit(Geo geo, Color colour, float glow, Vector3 center, Vector3 size, float bevel)
    {
        geo.Glow = glow;
        geo.Color(colour).Box(center, size, bevel);
        geo.Glow = 0;
    }

    static void Basket(Geo geo, float x, float top, float wide, float depth, float rim)
    {
        var front = 0.02f - depth;
        geo.Color(new(0.8f, 0.62f, 0.4f)).Box(new(x, top + rim / 2, front), new(wide, rim, 0.016f), 0.005f);
        for (var side = -1; side <= 1; side += 2)
            geo.Box(new(x + side * wide / 2, top + rim / 2, (front - 0.032f) / 2), new(0.016f, rim, depth - 0.052f), 0.005f);
        // Comparing floats exactly works here because the caller passes the constant itself.
        if (rim == BasketRim) Cloth(geo, x, top + rim, wide, front - 0.0085f);
        else geo.Color(new(0.9f, 0.76f, 0.55f)).Box(new(x, top + 0.62f * rim, front - 0.0095f), new(wide - 0.01f, Math.Min(0.45f * rim, 0.016f), 0.006f), 0.002f);
    }

    /// Cream with blue checks; it hangs over a bread basket's front.
    static void Cloth(Geo geo, float x, float top, float wide, float front)
    {
        const float hang = 0.032f, fold = 0.004f;
        // A whole number of checks fills the width: 0.9 gives 20 of 0.045, and a very narrow
        // basket still gets 3.
        var count = Math.Max(3, Maths.Round(wide / 0.045f));
        var check = wide / count;
        geo.Color(CafeCream).Box(new(x, top - hang / 2 + fold, front), new(wide + 0.008f, hang, 0.004f), 0.0015f);
        geo.Color(Check);
        for (var i = 0; i < count; i++)
        {
            var left = x - wide / 2 + i * check;
            // Even checks fill the lower half of the cloth and odd ones the upper, which makes a
            // chequer of two rows.
            var low = top + fold - (i % 2 == 0 ? hang : hang / 2);
            geo.Poly(-Vector3.UnitZ, [new(left, low, front - 0.003f), new(left, low + hang / 2, front - 0.003f), new(left + check, low + hang / 2, front - 0.003f), new(left + check, low, front - 0.003f)]);
        }
    }

    static void Awning(Geo geo, float width, float height, float depth, Color colour)
    {
        var span = width + 0.06f;
        // Stripes stretch to fill the span exactly. A width of 0.96 gives a span of 1.02; 9.27
        // rounds to 9, and each stripe is 0.113 wide.
        var count = Math.Max(4, Maths.Round(span / 0.11f));
        var stripe = span / count;
        var slope = UnitParts.Turn(x: -24);
        for (var i = 0; i < count; i++)
        {
            var x = stripe * (i + 0.5f) - span / 2;
            geo.Color(i % 2 == 0 ? colour : CafeCream);
            geo.Box(new(x, height + 0.33f, -0.02f - depth), new(stripe, 0.014f, 0.2f), 0.004f, slope);
            geo.Scallop(new(x, height + 0.28f, -0.115f - depth), stripe / 2, 0.035f, 0.008f);
        }
        geo.Color(new(0.45f, 0.4f, 0.42f));
        for (var side = -1; side <= 1; side += 2)
            geo.Tube(new(side * (width / 2 - 0.04f), height + 0.015f, -depth / 2), new(side * (width / 2 - 0.04f), height + 0.36f, -depth / 2), 0.01f, 6);
    }

    static void DeliTrim(Geo geo, float width, float outer, float height, float depth)
    {
        Lit(geo, new(0.94f, 0.97f, 1), 0.6f, new(0, height - 0.07f, -0.06f), new(width - 0.14f, 0.025f, 0.05f), 0.008f);
        geo.Color(new(0.62f, 0.66f, 0.72f));
        for (var x = -outer / 2 + 0.08f; x < outer / 2 - 0.06f; x += 0.05f) geo.Box(new(x, 0.06f, 0.002f - depth), new(0.018f, 0.06f, 0.01f), 0.003f);
    }

    /// Cartons and plants on top, the same ones as long as the unit stands there.
    static void TopStock(Geo geo, float width, float height, float depth, bool cooler, int seed)
    {
        // The product may overflow and simply wraps; as the factor is odd, different seeds stay
        // different. The choices below come from this one stream, so an added draw changes what
        // follows it.
        var dice = new Dice(unchecked(seed * -1640531535));               // neighbours' seeds lie close together: far apart they draw unlike tops
        // The loop's x is the left edge of the next item. This limit keeps a plant's middle, at x
        // + 0.12, at least 0.08 inside the edge.
        float half = width / 2, end = half - 0.2f;
        for (var x = 0.06f - half; x < end;)
        {
            // The draw comes before the cooler test, so a cooler spends it too and gets a carton
            // where another unit would get a plant.
            if (dice.Value() < 0.16f && !cooler)
            {
                Plant(geo, new(x + 0.12f, height + 0.025f, -depth / 2), dice);
                x += 0.3f;
                continue;
            }
            var size = new Vector3(0.22f + 0.14f * dice.Value(), 0.16f + 0.12f * dice.Value(), Math.Min(depth - 0.06f, 0.26f + 0.1f * dice.Value()));
            // The first carton that would pass the right margin ends the row, even if a smaller
            // one could still fit.
            if (x + size.X > half - 0.04f) return;

            var turn = -6 + 12 * dice.Value();
            var worn = dice.Value();
            var foot = new Vector3(x + size.X / 2, height + 0.025f, -depth / 2);
            geo.Color(new(0.86f - 0.06f * worn, 0.7f - 0.06f * worn, 0.5f - 0.04f * worn)).Box(foot + new Vector3(0, size.Y / 2, 0), size, 0.012f, UnitParts.Turn(y: turn));
            geo.Color(new(0.93f, 0.86f, 0.7f)).Box(foot + new Vector3(0, size.Y + 0.002f, 0), new(0.05f, 0.006f, size.Z + 0.004f), 0.002f, UnitParts.Turn(y: turn));
            if (dice.Value() < 0.4f)
            {
                var upper = size * new Vector3(0.7f, 0.75f, 0.8f);
                var shift = -0.02f + 0.04f * dice.Value();
                geo.Color(new(0.8768f, 0.736f, 0.56f));
                geo.Box(foot + new Vector3(shift, size.Y + 0.004f + upper.Y / 2, 0), upper, 0.01f, UnitParts.Turn(y: turn - 10 + 20 * dice.Value()));
            }
            x += size.X + 0.02f + 0.1f * dice.Value();
        }
    }

    static void Plant(Geo geo, Vector3 foot, Dice dice)
    {
        geo.Color(new(0.86f, 0.5f, 0.38f)).Lathe(foot, [0.08f, 0, 0.1f, 0.14f, 0.085f, 0.14f], 10);
        var fresh = dice.Value();
        const int leaves = 11;
        for (var i = 0; i < leaves; i++)
        {
            // 2.4 radians is close to the golden angle of 137.5 degrees, so successive leaves
            // spread round the pot instead of lying over each other; fresh turns the whole plant.
            var (sin, cos) = MathF.SinCos(i * 2.4f + fresh * 6);
            // Falls from 1.5 to about 0.36 at the last of the 11 leaves, so they set out between
            // 56 and 20 degrees above level.
            var upright = 1.5f - 1.25f * i / leaves;                      // the first ones stand, the last ones hang over the rim
            geo.Color(Color.Lerp(new(0.36f, 0.62f, 0.36f), new(0.60f, 0.80f, 0.42f), (i % 3 + fresh) / 3));
            geo.Leaf(foot + new Vector3(0, 0.13f, 0), Vector3.Normalize(new(cos, upright, sin)), new(-cos, 1, -sin - 0.4f), 0.17f + 0.03f * (i % 3), 0.085f, geo.Skin!, 0.06f, 0.25f, 3);
        }
    }
}
