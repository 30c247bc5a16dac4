/*
 * Draws a shelf unit's body and lays out the sections its goods stand in. Build comes first: it
 * draws the cabinet through BuildCabinet, then adds one section for each board and column.
 * WearAisle and WearPlace later compare the unit with what BuildCabinet noted when it last drew;
 * on a difference DressAnew swaps the mesh and leaves the sections alone. Measures are in metres
 * from the middle of the unit's back: the floor is y 0, the back z 0 and the front z -depth.
 */
using static Pennyway.ShelfTrim;

namespace Pennyway;

/// <summary>The painted cabinet with boards that most goods stand on, dressed for what it sells.</summary>
sealed class Cabinet(Unit unit)
{
    public static readonly Color Gold = new(0.98f, 0.8f, 0.3f);
    static readonly Color brass = new(0.86f, 0.68f, 0.32f);

    // Bread glows before a cool back
    static readonly Color ovenCool = Color.Hex("D6E8E1"), ovenShade = Color.Hex("B4CFC6"), toasted = Color.Hex("A8744A");

    static readonly Color coldLight = new(0.8f, 0.92f, 1);                // falls on a cooler's back from above

    static readonly Color recessColor = Color.Hex("9C86A6");              // what it darkens to towards its back

    Color wornColor;                                                      // as it stands
    bool heldStationery;
    int placeInRow, builtAtTenth;

    bool Awned => unit.Kind.Storage is StorageKind.Bakery or StorageKind.Cafe or StorageKind.Deli;
    bool HoldsStationery => unit.Sign.Category?.Key == Aisles.Stationery;

    /// <summary>
    /// The last case is the deli's alone, since Awned lets just three storages through. The café's
    /// colour is the noted one, so BuildCabinet must note it before the awning is drawn.
    /// </summary>
    Color AwningColor => unit.Kind.Storage switch
    {
        StorageKind.Cafe => wornColor,
        StorageKind.Bakery => new(0.93f, 0.74f, 0.45f),
        _ => DeliRed,
    };

    public void Build()
    {
        var (kind, cell) = (unit.Kind, unit.CellWidth);
        var (columns, rows, height, depth) = (kind.Width, kind.Rows, kind.Height, kind.Depth);
        BuildCabinet();
        unit.Sign.Letter(unit.Catalog);

        for (var row = 0; row < rows; row++)
            for (var column = 0; column < columns; column++)
            {
                var top = kind.BoardTop(row);
                // Clear height over a board, with 2 cm to spare: up to the underside of the next
                // board, or for the uppermost row to 4 cm below the cabinet's height. At height
                // 1.6 with the top board at 1.2 that leaves 0.34.
                var free = (row + 1 < rows ? kind.BoardTop(row + 1) - UnitKind.Board : height - 0.04f) - top - 0.02f;
                var (from, to) = Bay(column, columns, cell);
                // The section's origin lies on the board, halfway deep. The offset after its size
                // therefore comes out level with the middle of the price strip and 4 mm before its
                // face.
                unit.AddSection(row, column, new((from + to) / 2, top, -depth / 2), Quaternion.Identity,
                    new(cell - 0.06f - (columns == 1 ? 0.07f : 0.035f), free, depth - 0.06f), new(0, -0.014f, -depth / 2 - 0.004f),
                    new(0, free / 2, -0.02f), new(cell - 0.02f, free + 0.04f, depth + 0.06f));
            }
    }

    /// <summary>Gives the cabinet other colours when its goods or its player made it part of another aisle.</summary>
    public void WearAisle()
    {
        if (unit.WearsAisle && (wornColor != unit.Color || heldStationery != HoldsStationery)) DressAnew();
    }

    /// <summary>Gives the cabinet the crown and the goods on top that belong to its place: no neighbour wears
    /// the same, also after a move.</summary>
    public void WearPlace()
    {
        // Compares rounded tenths, so a tiny shift costs no rebuild: from x 1.23 to 1.24 both give
        // 12, while 1.34 gives 13 and dresses it anew.
        if (builtAtTenth != TenthsAlong) DressAnew();
    }

    // Where the unit stands along the shop, in tenths of a metre.
    int TenthsAlong => Maths.Round(unit.CenterX * 10);

    void DressAnew()
    {
        // Without a mesh nothing is drawn or noted, so the difference remains for the next call to
        // find. The old mesh goes at once, because the new one takes the same name and is looked
        // up by it.
        if (unit.Body.Child(Cabinetry) is not { } old) return;
        old.DestroyNow();
        BuildCabinet();
    }

    const string Cabinetry = "Mesh";

    /// <summary>
    /// Notes first what it draws from: Frame, Trim and AwningColor read wornColor, and the Wear
    /// methods compare with these notes later.
    /// </summary>
    void BuildCabinet()
    {
        (wornColor, heldStationery, placeInRow, builtAtTenth) = (unit.Color, HoldsStationery, unit.InRow, TenthsAlong);
        var (kind, cell, bare) = (unit.Kind, unit.CellWidth, unit.Bare);
        var (columns, rows, height, depth) = (kind.Width, kind.Rows, kind.Height, kind.Depth);
        float width = columns * cell, outer = width - 0.04f, left = -outer / 2;
        bool cold = kind.Storage == StorageKind.Cold, deli = kind.Storage == StorageKind.Deli;
        bool cafe = kind.Storage == StorageKind.Cafe, bakery = cafe || kind.Storage == StorageKind.Bakery;
        var shade = wornColor.Towards(UnitParts.Violet, 0.22f);

        var geo = UnitParts.Start(unit.Catalog);
        Frame(geo, columns, cell, width, height, depth, shade, cold || deli);
        for (var row = 0; row < rows; row++)
        {
            float top = kind.BoardTop(row), ceiling = row + 1 < rows ? kind.BoardTop(row + 1) - UnitKind.Board : height - 0.04f;
            Board(geo, width, depth, top, ceiling, kind.Storage);
            if (bakery)
                for (var i = 0; i < columns; i++)
                {
                    // The narrower limit wins. With a cell of 0.6, a single column's bay is 0.49
                    // wide and its basket 0.474; in a middle column the bay is 0.58, and the
                    // basket stops at 0.5.
                    var (from, to) = Bay(i, columns, cell);
                    Basket(geo, (from + to) / 2, top, Math.Min(cell - 0.1f, to - from - 0.016f), depth, cafe ? TrayRim : BasketRim);
                }
            if (unit.Tier > 0)
            {
                var end = new Vector3(left + 0.045f, top + 0.04f, 0.004f - depth);
                geo.Color(unit.Tier < Unit.TopTier ? brass : Gold).Tube(end, end with { X = -end.X }, 0.011f, 8);
            }
            // This strip hangs right under the board and lights the row below, so the lowest board
            // gets none.
            if (unit.Tier > 1 && row > 0)
                Lit(geo, new(1, 0.95f, 0.78f), 0.8f, new(0, top - 0.038f, 0.035f - depth), new(width - 0.15f, 0.014f, 0.03f), 0.003f);
        }
        // Leaves faces that look to the front, and whatever is above the cabinet's height, as they
        // are. Elsewhere the strength grows with depth: 0 at the front edge, 0.35 halfway, 0.7 at
        // the back.
        geo.Shade(0, recessColor, (at, facing) => facing.Z < -0.5f || at.Y > height ? 0 : 0.7f * Math.Clamp(1 + at.Z / depth, 0, 1));
        // A café with a fan has that where the awning would be.
        if (Awned && !(cafe && Fanned(placeInRow))) Awning(geo, outer, height, depth, AwningColor);
        // The order matters: cafés, homeware and toys get their crowns even on a bare unit, while
        // the last two cases need one that isn't. The seed for the goods on top takes in the
        // place, adding 372 at tenth 12 and 403 at 13, so equal kinds side by side get different
        // seeds.
        if (cafe) CafeCrown(geo, outer, height, depth, placeInRow, wornColor);
        else if (kind.Storage == StorageKind.Home) HomeCrown(geo, outer, height, depth, placeInRow, wornColor);
        else if (kind.Storage == StorageKind.Toys) ToyCrown(geo, outer, height, depth, placeInRow, heldStationery);
        else if (!bare && columns == 1 && kind.Storage == StorageKind.Dry) GrocerCrown(geo, outer, height, depth, placeInRow);
        else if (!bare) TopStock(geo, outer, height, depth, cold, Maths.Hash(kind.Id) + 31 * builtAtTenth);
        if (deli) DeliTrim(geo, width, outer, height, depth);
        if (!bare) unit.Sign.BoardOver(geo, outer, shade, Awned);
        geo.Stand(Cabinetry, unit.Body);
    }

    // The space between two uprights, where the goods of a column stand.
    static (float From, float To) Bay(int column, int columns, float cell)
    {
        // Must agree with the panels and uprights in Frame. Two cells of 0.6 make outer 1.16: the
        // bays run from -0.545 to 0.01 and from 0.03 to 0.545, and the upright fills the 2 cm
        // between.
        var outer = columns * cell - 0.04f;
        var from = column == 0 ? 0.035f - outer / 2 : column * cell + 0.01f - outer / 2;
        var to = column == columns - 1 ? outer / 2 - 0.035f : (column + 1) * cell - 0.01f - outer / 2;
        return (from, to);
    }

    void Frame(Geo geo, int columns, float cell, float width, float height, float depth, Color shade, bool icy)
    {
        // The body is 4 cm narrower than its cells, which leaves a gap between neighbours. Half a
        // panel's thickness, 0.0175, is taken off so that the side panels end flush with outer.
        float outer = width - 0.04f, side = outer / 2 - 0.0175f;
        var trim = Trim(icy);
        geo.Color(shade).Box(new(0, 0.05f, -depth / 2 + 0.01f), new(width - 0.06f, 0.1f, depth - 0.04f), 0.02f);
        geo.Color(trim).Box(new(0, (height - 0.01f) / 2, -0.015f), new(width - 0.05f, height - 0.01f, 0.03f), 0.01f);
        geo.Color(wornColor);
        geo.Box(new(-side, height / 2, -depth / 2), new(0.035f, height, depth), 0.012f);
        geo.Box(new(side, height / 2, -depth / 2), new(0.035f, height, depth), 0.012f);
        for (var i = 1; i < columns; i++)
            geo.Box(new(-outer / 2 + i * cell, height / 2, -depth / 2), new(0.02f, height - 0.05f, depth - 0.02f), 0.006f);
        geo.Box(new(0, height - 0.025f, -depth / 2 - 0.01f), new(width - 0.01f, 0.05f, depth + 0.03f), 0.018f);
        geo.Color(shade).Box(new(0, height + 0.012f, -depth / 2 - 0.005f), new(width - 0.08f, 0.025f, depth - 0.02f), 0.01f);
    }

    Color Trim(bool icy) => wornColor.Towards(Color.White, icy ? 0.55f : 0.35f);

    // A board with its price strip, and behind it the back panel in the shade of the board above: goods stand out from it.
    void Board(Geo geo, float width, float depth, float top, float ceiling, StorageKind storage)
    {
        var icy = storage is StorageKind.Cold or StorageKind.Deli;
        var dark = icy ? new Color(0.4f, 0.5f, 0.65f) : UnitParts.Violet;
        var trim = Trim(icy);
        geo.Color(storage switch
        {
            StorageKind.Cold or StorageKind.Deli => new(0.9f, 0.93f, 0.95f),
            StorageKind.Bakery or StorageKind.Cafe => toasted,
            _ => new(0.93f, 0.82f, 0.66f),
        });
        geo.Box(new(0, top - 0.015f, -depth / 2), new(width - 0.11f, 0.03f, depth - 0.03f), 0.006f);
        geo.Color(storage == StorageKind.Deli ? DeliRed : new(0.99f, 0.97f, 0.93f));
        // The strip reaches 11 mm above the board, as a low lip along its front edge.
        geo.Box(new(0, top - 0.014f, 0.01f - depth), new(width - 0.114f, 0.05f, 0.02f), 0.008f);

        // Colours at the foot and at the top of the back panel. A cooler grows lighter upwards, as
        // if lit from above; the others grow darker under the next board. The last case takes the
        // deli and any storage not named before.
        var (low, high) = storage switch
        {
            StorageKind.Cold => (trim.Towards(dark, 0.34f), trim.Towards(coldLight, 0.65f)),
            StorageKind.Dry or StorageKind.Toys => (trim.Towards(Color.White, 0.08f), trim.Towards(dark, 0.56f)),
            StorageKind.Home => (trim.Towards(Color.White, 0.45f), trim.Towards(dark, 0.3f)),      // clay and copper want a pale wall
            StorageKind.Bakery or StorageKind.Cafe => (ovenCool, ovenShade),
            _ => (trim.Towards(dark, 0.24f), trim.Towards(dark, 0.58f)),
        };
        // Two fades meet 16 cm below the ceiling, with the same colour and half the glow on both
        // sides, so no seam shows. A cooler's 0.75 runs from 0.225 over 0.375 to 0.75. They lie
        // half a millimetre before the back panel, or the two surfaces would flicker.
        var (middle, between) = (ceiling - 0.16f, low.Towards(high, 0.3f));
        var shelfLight = unit.Tier > 1 ? 0.4f : 0;
        var glow = storage == StorageKind.Cold ? 0.75f : shelfLight;      // shows after dark
        geo.Fade(0, top, middle, -0.0305f, width - 0.11f, low, between, glow * 0.3f, glow * 0.5f);
        geo.Fade(0, middle, ceiling, -0.0305f, width - 0.11f, between, high, glow * 0.5f, glow);
    }
}
