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
        roofs = new(kit, windows);
    }

    public void Build(Geo g, Geo glow, House h)
    {
        Kit.Deal(h.Seed);
        Walls(g, h);
        Shopfront(g, glow, h);

        int bayStoreys = h.Bay ? Math.Min(h.Storeys - 1, 2) : 0;
        float bayWidth = h.Bay ? Min(0.52f * h.Width, 2.3f) : 0;
        for (int j = 1; j < h.Storeys; j++) UpperStorey(g, glow, h, j, bayStoreys, bayWidth);
        if (bayStoreys >= 1) windows.Bay(g, glow, h, bayWidth, bayStoreys);

        roofs.Build(g, glow, h);
    }

    // With a dark foot, a ledge under each storey, and the eaves.
    static void Walls(Geo g, in House h)
    {
        float top = h.Top, cx = h.Middle, w = h.Width, face = h.Face;
        g.Paint = h.Wall;
        g.Box(cx, top / 2, face + h.Depth / 2, w - 0.04f, top, h.Depth);
        g.Paint = Color.Lerp(h.Wall, ShopPaint.Ink, 0.22f);
        g.Box(cx, 0.22f, face - 0.02f, w - 0.04f, 0.44f, 0.06f);
        if (h.Quoins) Quoins(g, h);
        g.Paint = h.Trim;
        for (int i = 1; i < h.Storeys; i++) g.Box(cx, h.GroundHeight + h.StoreyHeight * (i - 1), face - 0.05f, w - 0.04f, 0.12f, 0.1f);
        if (h.Roof == Roof.Terrace) return;
        if (h.Bay) g.Paint = Color.Lerp(h.Trim, h.Wall, 0.45f);          // in the shade of the bay's own eaves
        g.Box(cx, top - 0.08f, face - 0.08f, w + 0.04f, 0.16f, 0.2f);
        g.Box(cx, top - 0.22f, face - 0.04f, w - 0.04f, 0.1f, 0.1f);
    }

    static void Quoins(Geo g, in House h)
    {
        g.Paint = Color.Lerp(h.Wall, Color.White, 0.55f);
        int row = 0;
        for (float y = h.GroundHeight + 0.05f; y < h.Top - 0.35f; y += 0.36f, row++)
        {
            float width = row % 2 == 0 ? 0.38f : 0.24f;
            g.Box(h.X0 + width / 2 + 0.02f, y + 0.15f, h.Face - 0.025f, width, 0.3f, 0.05f);
            g.Box(h.X1 - width / 2 - 0.02f, y + 0.15f, h.Face - 0.025f, width, 0.3f, 0.05f);
        }
    }

    void UpperStorey(Geo g, Geo glow, in House h, int storey, int bayStoreys, float bayWidth)
    {
        float floor = h.GroundHeight + h.StoreyHeight * (storey - 1);
        bool balcony = storey > bayStoreys && h.Balconies && (storey % 2 == 1 || storey == h.Storeys - 1);
        int count = Math.Clamp((int)Round(h.Width / 1.35f), 1, 4);
        for (int k = 0; k < count; k++)
        {
            float x = h.X0 + h.Width * (k + 0.5f) / count;
            if (storey <= bayStoreys && Abs(x - h.Middle) < bayWidth / 2 + 0.35f) continue;
            if (balcony && k == count / 2) windows.Window(g, glow, h, x, floor + 0.12f, 0.78f, 0.78f * h.StoreyHeight, h.Face, door: true);
            else windows.Window(g, glow, h, x, floor + 0.75f, 0.74f, 0.56f * h.StoreyHeight, h.Face, door: false);
        }
        if (balcony) windows.Balcony(g, h, floor, Min(h.Width - 0.5f, 2.6f));
    }

    void Shopfront(Geo g, Geo glow, in House h)
    {
        var (from, to) = h.Display;
        float door = h.DoorLeft ? h.X0 + 0.78f : h.X1 - 0.78f;
        float window = to - from;
        float middle = (from + to) / 2;
        Board(g, glow, h);
        DisplayWindow(g, glow, h, middle, window);
        Door(g, h, door);
        if (h.Trade is not (Trade.Pharmacy or Trade.Barber or Trade.Watchmaker)) Awning(g, h, from - 0.15f, window + 0.3f);
        display.Outside(g, glow, h, middle, window, door);
    }

    void Board(Geo g, Geo glow, in House h)
    {
        float face = h.Face, cx = h.Middle, w = h.Width;
        g.Paint = h.Accent;
        g.Box(cx, 2.62f, face - 0.06f, w - 0.24f, 0.5f, 0.1f);
        g.Paint = h.Trim;
        g.Box(cx, 2.89f, face - 0.08f, w - 0.14f, 0.06f, 0.14f);
        if (!Kit.FromAbove) signs.Paint(g, h, 2.62f, face - 0.115f);
        Glow(glow, new(cx, 2.62f, face - 0.13f), new(w - 0.3f, 0.75f), 0.35f, new(1, 0.9f, 0.75f), round: false);
    }

    void DisplayWindow(Geo g, Geo glow, in House h, float middle, float width)
    {
        float face = h.Face;
        g.Paint = h.Accent;
        g.Box(middle, 1.3f, face - 0.03f, width + 0.14f, 1.84f, 0.06f);
        (g.Paint, g.Glow) = (WarmPane, 0.42f);
        g.Box(middle, 1.32f, face - 0.065f, width, 1.66f, 0.012f);
        g.Glow = 0;
        g.Paint = Color.Lerp(h.Accent, Color.White, 0.5f);
        g.Box(middle, 0.52f, face - 0.16f, width, 0.06f, 0.22f);
        g.Paint = h.Accent;
        g.Box(middle, 1.32f, face - 0.075f, 0.05f, 1.66f, 0.016f);
        Glow(glow, new(middle, 1.3f, face - 0.1f), new(1.1f * width, 1.9f), 0.42f, new(1, 0.74f, 0.42f), round: false);
        Kit.Spill(glow, middle, 1.7f * width, face);
        display.Goods(g, h, middle, width, face);
    }

    void Door(Geo g, in House h, float x)
    {
        float face = h.Face;
        g.Paint = h.Accent;
        g.Box(x, 1.12f, face - 0.03f, 1.02f, 2.3f, 0.06f);
        g.Paint = Chance(0.5f) ? Wood : Color.Lerp(h.Accent, Color.White, 0.25f);
        g.Box(x, 1.06f, face - 0.065f, 0.84f, 2.08f, 0.02f);
        g.Paint = Vary(PaneColor, 0.1f);
        g.Box(x, 1.45f, face - 0.08f, 0.6f, 1, 0.01f);
        g.Paint = new(0.95f, 0.78f, 0.35f);
        g.Ball(x + (h.DoorLeft ? 0.32f : -0.32f), 1, face - 0.1f, 0.035f);
        g.Paint = new(0.8f, 0.78f, 0.76f);
        g.Box(x, 0.04f, face - 0.18f, 1.1f, 0.08f, 0.34f);
    }

    // Striped cloth over the display window, its outer edge lower.
    void Awning(Geo g, in House h, float from, float width)
    {
        var stripe = h.Trade switch { Trade.Fish => new(0.36f, 0.55f, 0.82f), Trade.Florist => new(0.45f, 0.7f, 0.5f), _ => h.Accent };
        int count = (int)Floor(width / 0.3f);
        float wide = width / count;
        for (int i = 0; i < count; i++)
        {
            g.Paint = i % 2 == 0 ? stripe : Color.White;
            g.Box(new(from + wide * (i + 0.5f), 2.22f, h.Face - 0.42f), new(wide, 0.03f, 0.86f), 0, Maths.Euler(-22, 0, 0));
        }
        for (int i = 0; i < count; i++)
        {
            g.Paint = i % 2 == 0 ? stripe : Color.White;
            g.Box(from + wide * (i + 0.5f), 1.98f, h.Face - 0.82f, wide, 0.16f, 0.02f);
        }
    }
}
