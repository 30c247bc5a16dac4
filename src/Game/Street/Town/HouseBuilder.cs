/*
 * Writes a house as boxes and balls into one Geo, and its evening light into a second. Build deals
 * the chances from the house's seed, then goes from the walls and the shop front up through the
 * storeys to the bay and the roof; windows, display, signs and roofs are helpers on the same kit.
 * Paint and Glow stay set on the Geo from one call to the next, so each step sets its colour
 * before it draws. The front stands at house.Face, and a smaller Z comes out towards the street.
 */
using static System.MathF;
using static Pennyway.Neighbourhood;

namespace Pennyway;

/// <summary>Turns a house record into walls, shop front, windows and roof.
/// Each draws its chances in a fixed order, so a house always looks the same.</summary>
public sealed class HouseBuilder : HousePart
{
    readonly HouseWindows windows;
    readonly HouseDisplay display;
    readonly HouseSigns signs;
    readonly HouseRoofs roofs;

    public HouseBuilder(HouseKit kit) : base(kit)
    {
        windows = new(kit);
        display = new(kit);
        signs = new(kit);
        // Takes the windows helper as well, so that one has to exist first.
        roofs = new(kit, windows);
    }

    public void Build(Geo g, Geo glow, House house)
    {
        // Comes before any chance is drawn. A draw added or dropped further on shifts those after
        // it, and changes how the rest of the house looks.
        Kit.Deal(house.Seed);
        Walls(g, house);
        Shopfront(g, glow, house);

        // At most two storeys, and no more than stand above the shop: four storeys give 2, two
        // give 1, and a single one gives 0, so no bay is built.
        int bayStoreys = house.Bay ? Math.Min(house.Storeys - 1, 2) : 0;
        // A 4 m front gets 2.08 m; from about 4.4 m on the limit of 2.3 m holds.
        float bayWidth = house.Bay ? Min(0.52f * house.Width, 2.3f) : 0;
        // Starts at 1 because storey 0 is the shop front; a house of one storey skips the loop.
        for (int j = 1; j < house.Storeys; j++) UpperStorey(g, glow, house, j, bayStoreys, bayWidth);
        if (bayStoreys >= 1) windows.Bay(g, glow, house, bayWidth, bayStoreys);

        roofs.Build(g, glow, house);
    }

    // With a dark foot, a ledge under each storey, and the eaves.
    static void Walls(Geo g, in House house)
    {
        float top = house.Top, middleX = house.Middle, width = house.Width, face = house.Face;
        g.Paint = house.Wall;
        // Box takes its centre, hence half the height and Face plus half the depth: the wall's
        // front lands exactly on Face.
        g.Box(middleX, top / 2, face + house.Depth / 2, width - 0.04f, top, house.Depth);
        g.Paint = Color.Lerp(house.Wall, ShopPaint.Ink, 0.22f);
        g.Box(middleX, 0.22f, face - 0.02f, width - 0.04f, 0.44f, 0.06f);
        if (house.Quoins) Quoins(g, house);
        g.Paint = house.Trim;
        for (int i = 1; i < house.Storeys; i++)
            g.Box(middleX, house.GroundHeight + house.StoreyHeight * (i - 1), face - 0.05f, width - 0.04f, 0.12f, 0.1f);
        // A terrace roof gets no eaves; the ledges above are drawn for it all the same.
        if (house.Roof == Roof.Terrace) return;
        if (house.Bay) g.Paint = Color.Lerp(house.Trim, house.Wall, 0.45f); // in the shade of the bay's own eaves
        g.Box(middleX, top - 0.08f, face - 0.08f, width + 0.04f, 0.16f, 0.2f);
        g.Box(middleX, top - 0.22f, face - 0.04f, width - 0.04f, 0.1f, 0.1f);
    }

    static void Quoins(Geo g, in House house)
    {
        g.Paint = Color.Lerp(house.Wall, Color.White, 0.55f);
        int row = 0;
        // Rows rise by 0.36 with stones 0.3 high, which leaves a joint of 0.06 between them.
        for (float y = house.GroundHeight + 0.05f; y < house.Top - 0.35f; y += 0.36f, row++)
        {
            // Long and short stones take turns. Half the width goes into the position, so the
            // outer edge stays 0.02 inside the corner for both.
            float width = row % 2 == 0 ? 0.38f : 0.24f;
            g.Box(house.X0 + width / 2 + 0.02f, y + 0.15f, house.Face - 0.025f, width, 0.3f, 0.05f);
            g.Box(house.X1 - width / 2 - 0.02f, y + 0.15f, house.Face - 0.025f, width, 0.3f, 0.05f);
        }
    }

    void UpperStorey(Geo g, Geo glow, in House house, int storey, int bayStoreys, float bayWidth)
    {
        float floor = house.GroundHeight + house.StoreyHeight * (storey - 1);
        // Only above the bay, on odd storeys and on the top one. Five storeys without a bay get
        // balconies on 1, 3 and 4; with a bay of two storeys, on 3 and 4.
        bool balcony = storey > bayStoreys && house.Balconies && (storey % 2 == 1 || storey == house.Storeys - 1);
        // About one window for each 1.35 m: a 4 m front gets 3, a 6 m front 4.
        int count = Math.Clamp((int)Round(house.Width / 1.35f), 1, 4);
        for (int k = 0; k < count; k++)
        {
            float x = house.X0 + house.Width * (k + 0.5f) / count;
            // Leaves out windows that the bay would cover, with 0.35 m to spare. A 6 m front keeps
            // the outer two of its four; a 4 m front loses all three.
            if (storey <= bayStoreys && Abs(x - house.Middle) < bayWidth / 2 + 0.35f) continue;
            // The balcony's door takes the middle place, or the one right of the middle when the
            // count is even. The bay can't swallow it, as a balcony is always above the bay.
            if (balcony && k == count / 2)
                windows.Window(g, glow, house, x, floor + 0.12f, 0.78f, 0.78f * house.StoreyHeight, house.Face, door: true);
            else windows.Window(g, glow, house, x, floor + 0.75f, 0.74f, 0.56f * house.StoreyHeight, house.Face, door: false);
        }
        if (balcony) windows.Balcony(g, house, floor, Min(house.Width - 0.5f, 2.6f));
    }

    void Shopfront(Geo g, Geo glow, in House house)
    {
        var (from, to) = house.Display;
        // The door's frame is 1.02 wide, so it ends 1.29 from the corner, short of the display
        // window that begins at 1.5.
        float door = house.DoorLeft ? house.X0 + 0.78f : house.X1 - 0.78f;
        float window = to - from;
        float middle = (from + to) / 2;
        Board(g, glow, house);
        DisplayWindow(g, glow, house, middle, window);
        Door(g, house, door);
        // Reaches 0.15 past the display window at each end.
        if (house.Trade is not (Trade.Pharmacy or Trade.Barber or Trade.Watchmaker)) Awning(g, house, from - 0.15f, window + 0.3f);
        display.Outside(g, glow, house, middle, window, door);
    }

    void Board(Geo g, Geo glow, in House house)
    {
        float face = house.Face, middleX = house.Middle, width = house.Width;
        g.Paint = house.Accent;
        g.Box(middleX, 2.62f, face - 0.06f, width - 0.24f, 0.5f, 0.1f);
        g.Paint = house.Trim;
        g.Box(middleX, 2.89f, face - 0.08f, width - 0.14f, 0.06f, 0.14f);
        if (!Kit.FromAbove) signs.Paint(g, house, 2.62f, face - 0.115f);
        Glow(glow, new(middleX, 2.62f, face - 0.13f), new(width - 0.3f, 0.75f), 0.35f, new(1, 0.9f, 0.75f), round: false);
    }

    void DisplayWindow(Geo g, Geo glow, in House house, float middle, float width)
    {
        float face = house.Face;
        g.Paint = house.Accent;
        g.Box(middle, 1.3f, face - 0.03f, width + 0.14f, 1.84f, 0.06f);
        (g.Paint, g.Glow) = (WarmPane, 0.42f);
        g.Box(middle, 1.32f, face - 0.065f, width, 1.66f, 0.012f);
        // Glow would otherwise stay on the Geo and light up the sill, the door and what follows.
        g.Glow = 0;
        g.Paint = Color.Lerp(house.Accent, Color.White, 0.5f);
        g.Box(middle, 0.52f, face - 0.16f, width, 0.06f, 0.22f);
        g.Paint = house.Accent;
        g.Box(middle, 1.32f, face - 0.075f, 0.05f, 1.66f, 0.016f);
        Glow(glow, new(middle, 1.3f, face - 0.1f), new(1.1f * width, 1.9f), 0.42f, new(1, 0.74f, 0.42f), round: false);
        Kit.Spill(glow, middle, 1.7f * width, face);
        display.Goods(g, house, middle, width, face);
    }

    void Door(Geo g, in House house, float x)
    {
        float face = house.Face;
        g.Paint = house.Accent;
        g.Box(x, 1.12f, face - 0.03f, 1.02f, 2.3f, 0.06f);
        g.Paint = Chance(0.5f) ? Wood : Color.Lerp(house.Accent, Color.White, 0.25f);
        g.Box(x, 1.06f, face - 0.065f, 0.84f, 2.08f, 0.02f);
        g.Paint = Vary(PaneColor, 0.1f);
        g.Box(x, 1.45f, face - 0.08f, 0.6f, 1, 0.01f);
        g.Paint = new(0.95f, 0.78f, 0.35f);
        // The knob sits on the side nearer the display window, whichever end the door is at.
        g.Ball(x + (house.DoorLeft ? 0.32f : -0.32f), 1, face - 0.1f, 0.035f);
        g.Paint = new(0.8f, 0.78f, 0.76f);
        g.Box(x, 0.04f, face - 0.18f, 1.1f, 0.08f, 0.34f);
    }

    // Striped cloth over the display window, its outer edge lower.
    void Awning(Geo g, in House house, float from, float width)
    {
        var stripe = house.Trade switch
        {
            Trade.Fish => new(0.36f, 0.55f, 0.82f),
            Trade.Florist => new(0.45f, 0.7f, 0.5f),
            _ => house.Accent,
        };
        // Rounded down, then stretched to fit: a 4 m front has an awning of 2.52 m, which makes 8
        // stripes of 0.315 m and leaves no gap.
        int count = (int)Floor(width / 0.3f);
        float wide = width / count;
        for (int i = 0; i < count; i++)
        {
            g.Paint = i % 2 == 0 ? stripe : Color.White;
            // Half the cloth's depth, 0.43, turned by 22 degrees puts the outer edge about 0.16
            // lower and 0.4 further out, at a height of 2.06.
            g.Box(new(from + wide * (i + 0.5f), 2.22f, house.Face - 0.42f), new(wide, 0.03f, 0.86f), 0, Maths.Euler(-22, 0, 0));
        }
        // The hanging edge starts at that height and repeats the same colours by index, so each
        // stripe runs on over the fold.
        for (int i = 0; i < count; i++)
        {
            g.Paint = i % 2 == 0 ? stripe : Color.White;
            g.Box(from + wide * (i + 0.5f), 1.98f, house.Face - 0.82f, wide, 0.16f, 0.02f);
        }
    }
}
