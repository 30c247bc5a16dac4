/*
 * Hangs small paper sheets on the wall, one for each headline up to three. Create makes the node
 * and its paint, and Show clears the old sheets and builds them again from the list it is given.
 * Only the number of headlines matters, as Sheet draws the same page with bars in place of words.
 */
namespace Pennyway;

/// <summary>Newspaper pages about the shop, pinned over each other beside the slate: the last three, the newest in front.</summary>
public sealed class NoticeClippings : Component
{
    const int MostShown = 3;                                              // at once
    const float ClippingsApart = 0.075f;                                  // metres
    const float Tilt = 4;                                                 // degrees
    static readonly Color paper = new(1, 0.99f, 0.96f);
    static readonly Color edge = new(0.74f, 0.63f, 0.52f);
    static readonly Color ink = new(0.36f, 0.32f, 0.34f);

    /// <summary>
    /// Filled in by Create, so a component made any other way has no skin to draw with.
    /// </summary>
    Surface white = null!;

    /// <summary>Puts the clippings up; null without the catalogue's paint.</summary>
    public static NoticeClippings? Create(Node parent, ShopCatalog catalog)
    {
        if (catalog.Paint(Color.White) is not { } paint) return null;
        var node = new Node("NoticeClippings", parent) { Position = GroundFloor.Clippings };
        node.Add(new StreetSide { Indoors = true });
        return node.Add(new NoticeClippings { white = new(paint) });
    }

    /// <summary>
    /// Takes headlines from the start of the list, oldest first, so the caller must already have
    /// cut it to the newest three. The clearing loop ends only because DestroyNow takes the child
    /// out at once.
    /// </summary>
    public void Show(IReadOnlyList<string> headlines)
    {
        while (Node.Children.Count > 0) Node.Children[0].DestroyNow();
        for (var i = 0; i < Math.Min(headlines.Count, MostShown); i++)
        {
            // Each later sheet hangs lower and nearer the viewer, with its tilt turned the other
            // way. The third, i = 2, sits at (0, -0.15, -0.036) and tilts by 4 degrees.
            var sheet = new Node($"Clipping{i}", Node)
            {
                LocalPosition = new(0.03f * (i % 2), -ClippingsApart * i, -0.012f * (i + 1)),
                LocalRotation = Maths.Euler(0, 0, i % 2 == 0 ? Tilt : -Tilt),
            };
            Geo.Shared("ClippingSheet", sheet, Sheet);
        }
        Node.Get<StreetSide>()?.Refresh();
    }

    void Sheet(Geo g)
    {
        g.Skin = white;
        g.Glow = 0.3f;                                                    // stays paper in the evening
        g.Color(edge).Box(0.006f, -0.007f, 0.004f, 0.226f, 0.262f, 0.002f);      // tells white paper from the pale wall
        g.Color(paper).Box(0, 0, 0, 0.22f, 0.26f, 0.004f);
        g.Glow = 0;
        g.Color(ink).Box(0, 0.09f, -0.003f, 0.18f, 0.03f, 0.002f);
        // Two columns of three bars: i / 2 picks the row, at heights 0.045, 0 and -0.045, and i %
        // 2 the side.
        for (var i = 0; i < 6; i++)
            g.Box(i % 2 == 0 ? -0.045f : 0.045f, 0.045f - 0.045f * (i / 2), -0.003f, 0.075f, 0.01f, 0.002f);
        g.Color(ShopPaint.Mint).Box(0, -0.088f, -0.003f, 0.165f, 0.06f, 0.002f);
        g.Color(ShopPaint.Coral).Ball(new(0, 0.125f, -0.008f), new(0.012f, 0.012f, 0.008f));
    }
}
