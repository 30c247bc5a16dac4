/*
 * Builds a chest freezer and moves its lid. BuildFreezer draws the chest, adds one row of sections
 * in the well and calls BuildLid, which makes the panes and fills `lidPairs`; the sliding methods
 * work on that list. SlidePair does each move, SlideLid asks it for all pairs, and PeekLid opens
 * one pair and sets its closing time. TickLid has to be called again and again, as it is what
 * shuts a peeked pair.
 */
namespace Pennyway;

/// A chest freezer: goods stand in an open well under glass panes that slide over each other in pairs.
partial class Fixture
{
    const float WellDepth = 0.26f;                                        // metres from the goods' floor to the rim
    const float Rim = 0.03f;

    /// Two neighbouring panes, of which one slides over the other.
    sealed class LidPair
    {
        public required Node Pane;
        /// <summary>
        /// Shut, Slid and Middle are X positions within the lid. Middle and Span describe the
        /// opening and only place and size the cold air. CloseAt is a moment of Time.Now, with 0
        /// for nothing due.
        /// </summary>
        public float Shut, Slid, Middle, Span, CloseAt;
        public bool Open;
    }

    readonly List<LidPair> lidPairs = [];
    Node? lid;

    public bool IsFreezer => lid.Alive;
    public int LidPanes { get; private set; }
    public int LidPairs => lidPairs.Count;
    public bool LidPairOpen(int pair) => pair >= 0 && pair < lidPairs.Count && lidPairs[pair].Open;

    void BuildFreezer(FixtureDefinition kind, float cell, MarketCatalog catalog)
    {
        float height = kind.Height, depth = kind.Depth, width = kind.Width * cell, body = width - 0.06f;
        // Rows counts compartments side by side in a cell here, at least one. Two cells with three
        // rows give 6 sections under 6 panes; a single cell has two panes however many sections it
        // holds.
        var columns = Math.Max(kind.Rows, 1);
        var count = kind.Width * columns;
        var panes = kind.Width == 1 ? 2 : count;

        var geo = UnitParts.Start(catalog);
        geo.Color(Colour.Towards(UnitParts.Violet, 0.2f)).Box(new(0, 0.04f, -depth / 2), new(body - 0.04f, 0.08f, depth - 0.04f), 0.02f);
        geo.Color(FreezerWhite);
        geo.Box(new(0, height / 2 + 0.04f, -0.04f), new(body, height - 0.08f, 0.08f), 0.025f);
        // The front wall ends at height - 0.03, which leaves just the space that the Rim piece
        // fills up to the full height.
        geo.Box(new(0, (height + 0.05f) / 2, 0.04f - depth), new(body, height - 0.11f, 0.08f), 0.025f);
        geo.Box(new(0, height - 0.015f, 0.04f - depth), new(body, Rim, 0.08f), 0.012f);
        for (var side = -1; side <= 1; side += 2) geo.Box(new(side * (body / 2 - 0.04f), height / 2 + 0.04f, -depth / 2), new(0.08f, height - 0.08f, depth), 0.025f);
        geo.Color(new(0.82f, 0.92f, 0.98f)).Box(new(0, height - WellDepth - 0.01f, -depth / 2), new(body - 0.14f, 0.02f, depth - 0.14f), 0.006f);
        PaintFreezer(geo, body, height, -depth);
        geo.Color(UnitParts.Steel);
        geo.Box(new(0, height + 0.005f, -0.06f), new(body - 0.04f, 0.02f, 0.04f), 0.008f);
        geo.Box(new(0, height + 0.005f, 0.06f - depth), new(body - 0.04f, 0.02f, 0.04f), 0.008f);
        // Bars lie between pairs, not between the panes of a pair: 6 panes get them at the second
        // and fourth boundary.
        if (kind.Width > 1 && panes > 2)
            for (var i = 2; i < panes; i += 2) geo.Box(new(-body / 2 + i * body / panes, height + 0.005f, -depth / 2), new(0.03f, 0.02f, depth - 0.12f), 0.008f);

        var slim = (cell - 0.18f) / columns;
        // Several cells share the space between the two side walls of 0.08. Two cells of 1 m with
        // two rows give (1.94 - 0.16) / 4 = 0.445 a compartment, while slim stays 0.41 and sizes
        // the goods' room.
        var wide = kind.Width == 1 ? slim : (body - 0.16f) / count;
        var start = kind.Width == 1 ? -body / 2 + 0.12f : -(body - 0.16f) / 2;
        geo.Color(FreezerWhite);
        // Starts at 1 because dividers stand between compartments, so a single compartment gets
        // none. They reach from just below the goods' floor to 4 cm under the rim.
        for (var i = 1; i < count; i++)
            geo.Box(new(start + wide * i, height - 0.155f, -depth / 2), new(kind.Width > 1 && i % 2 == 0 ? 0.045f : 0.03f, 0.23f, depth - 0.16f), 0.008f);
        geo.Stand("Mesh", Body);

        var glass = catalog.CoolerGlass ?? catalog.Paint(new(0.82f, 0.92f, 0.98f));

        // The floor at height - WellDepth is the top of the plate drawn above. Adding WellDepth
        // back in the label's offset puts the tag at 0.45 of the height, on the chest's front.
        for (var i = 0; i < count; i++)
            AddSection(0, i, new(start + wide * (i + 0.5f), height - WellDepth, -depth / 2), Quaternion.Identity, new(slim - 0.06f, WellDepth, depth - 0.2f),
                new(0, WellDepth - 0.55f * height, -depth / 2 - 0.012f), new(wide, 0.4f, depth - 0.1f));
        BuildLid(catalog, glass, body, width, height, depth, panes);
        TapBox(new(0, height / 2, -depth / 2), new(body, height + 0.1f, depth + 0.1f));
        PostSign(catalog);
    }

    static readonly Color FreezerWhite = new(0.97f, 0.98f, 0.99f), LollyStick = Color.Hex("#E3B67C");
    static readonly Color[] lollies = [Color.Hex("#F2788C"), Color.Hex("#FAC773"), Color.Hex("#8FD4B5")];

    /// A band of snowflakes along the front's upper edge, and ice lollies below.
    void PaintFreezer(Geo geo, float body, float height, float front)
    {
        const float flake = 0.042f, apart = 0.15f, lollyHigh = 0.2f, lollyWide = 0.1f, print = 0.003f;
        var band = height - 0.12f;
        geo.Color(Colour).Box(new(0, band, front - 0.001f), new(body - 0.05f, 0.11f, 0.008f), 0.003f);
        // Only whole flakes count, centred on the band: a body of 0.94 gives (int)(0.84 / 0.15) =
        // 5, from -0.3 to 0.3. They lie `print` before the band's face so that the two surfaces
        // don't coincide.
        for (int i = 0, count = (int)((body - 0.1f) / apart); i < count; i++) Flake(geo, new((i - (count - 1) / 2f) * apart, band, front - 0.005f - print), flake);

        // Three lollies to each rounded metre, so 1.94 gives 6. A body under half a metre gives
        // none, and the loop that divides by the number doesn't run.
        int pictures = 3 * (int)MathF.Round(body);
        for (var i = 0; i < pictures; i++)
        {
            Vector3 at = new((i + 0.5f - pictures / 2f) * body / pictures, 0.21f * height, front - print);
            geo.Color(LollyStick).Poly(-Vector3.UnitZ, [at + new Vector3(-0.011f, -0.5f * lollyHigh, 0), at + new Vector3(-0.011f, -0.2f * lollyHigh, 0), at + new Vector3(0.011f, -0.2f * lollyHigh, 0), at + new Vector3(0.011f, -0.5f * lollyHigh, 0)]);
            Lolly(geo.Color(lollies[i % lollies.Length]), at, lollyWide / 2, -0.22f * lollyHigh, 0.5f * lollyHigh);
            Lolly(geo.Color(UnitParts.White), at + new Vector3(-0.024f, 0.01f, -0.001f), 0.007f, -0.02f, 0.3f * lollyHigh);
        }
    }

    static void Flake(Geo geo, Vector3 at, float size)
    {
        geo.Color(UnitParts.White);
        // Three bars through the centre, 60 degrees apart, make six arms, since each reaches
        // `size` both ways.
        for (var i = 0; i < 3; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 3);
            Vector3 along = size * new Vector3(sin, cos, 0), aside = 0.16f * size * new Vector3(cos, -sin, 0);
            geo.Poly(-Vector3.UnitZ, [at - along - aside, at + along - aside, at + along + aside, at - along + aside]);
        }
    }

    /// Straight sides under a round head.
    static void Lolly(Geo geo, Vector3 at, float half, float foot, float head)
    {
        const int steps = 6;
        // Seven points go round the head from left to right, then two close the foot. With half
        // 0.05 and head 0.1 the curve starts at 0.05 and peaks at 0.1 above `at`.
        Span<Vector3> outline = stackalloc Vector3[steps + 3];
        for (var i = 0; i <= steps; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * i / steps);
            outline[i] = at + new Vector3(-half * cos, head - half + half * sin, 0);
        }
        (outline[^2], outline[^1]) = (at + new Vector3(half, foot, 0), at + new Vector3(-half, foot, 0));
        geo.Poly(-Vector3.UnitZ, outline);
    }

    void BuildLid(MarketCatalog catalog, Material? glass, float body, float width, float height, float depth, int panes)
    {
        lid = new Node("Lid", Body) { LocalPosition = new(0, height + 0.02f, -depth / 2) };
        LidPanes = panes;
        var wide = body / panes;
        for (var i = 0; i < panes; i++)
        {
            var x = -body / 2 + wide * (i + 0.5f);
            // An even pane slides over its right neighbour, raised by the 0.016 that a pane's
            // frame is thick. With an odd number the last one has no right neighbour, so it lies
            // at 0.03 and slides left.
            var (even, right) = (i % 2 == 0, i + 1 < panes);
            var pane = new Node(panes == 2 ? even ? "PaneLeft" : "PaneRight" : $"Pane{i}", lid) { LocalPosition = new(x, !even ? 0 : right ? 0.016f : 0.03f, 0) };
            BuildPane(pane, catalog, glass, wide, depth - 0.12f);
            if (even)
                lidPairs.Add(new()
                {
                    Pane = pane, Shut = x, Slid = right ? x + wide - 0.015f : x - wide + 0.015f, Middle = right ? x + wide / 2 : x,
                    Span = width * (right ? 2 * wide : wide) / Math.Max(body, 0.01f),
                });
        }
    }

    static void BuildPane(Node pane, MarketCatalog catalog, Material? material, float wide, float deep)
    {
        UnitParts.Cube("Glass", pane, material).Scale = new(wide, 0.01f, deep);
        var geo = UnitParts.Start(catalog);
        geo.Color(UnitParts.Steel);
        for (var side = -1; side <= 1; side += 2)
        {
            geo.Box(new(0, 0, side * (deep / 2 - 0.012f)), new(wide, 0.016f, 0.024f), 0.005f);
            geo.Box(new(side * (wide / 2 - 0.012f), 0, 0), new(0.024f, 0.016f, deep), 0.005f);
        }
        geo.Stand("Frame", pane);
        // The quarter turn about X lays the shine flat, just above the glass, whose top is at
        // 0.005.
        Shine(pane, catalog, new(0.12f * wide, 0.0065f, 0), UnitParts.Turn(x: 90) * UnitParts.Turn(z: 24), new(0.035f, 0.7f * deep), 0.16f);
    }

    void SlidePair(int index, bool open)
    {
        // A pair already in the wanted state is left alone, so repeated calls neither restart the
        // slide nor let out cold again.
        if (!lid.Alive || index < 0 || index >= lidPairs.Count || lidPairs[index].Open == open) return;
        var pair = lidPairs[index];
        pair.Open = open;
        var pane = pair.Pane;
        if (!pane.Alive) return;

        // Stops a slide still under way, so that the new one starts from where the pane is now and
        // the two don't pull against each other.
        pane.StopTweens();
        var to = pane.LocalPosition with { X = open ? pair.Slid : pair.Shut };
        (open ? pane.MoveTo(to, 0.32f, Axis.X).Ease(Ease.OutCubic) : pane.MoveTo(to, 0.4f, Axis.X).Ease(Ease.OutBounce)).With(pane);
        // Middle is local to the lid and has to go through its transform first; the drop of 0.3 is
        // then taken in world space, down into the chest.
        if (open) Cold(Vector3.Transform(new(pair.Middle, 0, 0), lid.ToWorld) - new Vector3(0, 0.3f, 0), 0.6f * pair.Span);
    }

    void SlideLid(bool open)
    {
        for (var i = 0; i < lidPairs.Count; i++) SlidePair(i, open);
    }

    void PeekLid(int column)
    {
        if (lidPairs.Count == 0) return;
        // Two columns share a pair: 0 and 1 open pair 0, 2 and 3 pair 1. The clamp covers a single
        // cell with three sections, where column 2 would ask for a second pair.
        var pair = Math.Clamp(column / 2, 0, lidPairs.Count - 1);
        // Set even if the pair is open already, so each new reach puts off the closing.
        lidPairs[pair].CloseAt = Time.Now + StaysOpen;
        SlidePair(pair, true);
    }

    void TickLid()
    {
        for (var i = 0; i < lidPairs.Count; i++)
        {
            if (lidPairs[i].CloseAt <= 0 || Time.Now < lidPairs[i].CloseAt) continue;
            // Cleared before the slide, so a due closing happens once.
            lidPairs[i].CloseAt = 0;
            SlidePair(i, false);
        }
    }
}
