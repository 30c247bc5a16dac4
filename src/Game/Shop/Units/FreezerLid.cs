/*
 * Models a sliding freezer lid as pairs of panes: each even pane moves, and the odd pane beside it
 * stays put. The constructor builds the panes and records where each moving one rests shut and
 * where it rests open. Peek opens the pair over a column and sets its closing time, and Tick must
 * be called regularly to shut it once that time has come. Both go through Slide, which keeps the
 * Open flag and starts the tween.
 */
namespace Pennyway;

/// <summary>The glass panes of a freezer, which slide over each other in pairs.</summary>
public sealed class FreezerLid
{
    // Two neighbouring panes, of which one slides over the other.
    sealed class LidPair
    {
        public required Node Pane;
        public float Shut, Slid, Middle, Span, CloseAt;
        public bool Open;
    }

    static readonly string[] both = ["PaneLeft", "PaneRight"];

    readonly List<LidPair> pairs = [];
    readonly Unit unit;
    readonly Node lid;

    public int Panes { get; }
    public int Pairs => pairs.Count;
    public bool PairOpen(int pair) => pair >= 0 && pair < pairs.Count && pairs[pair].Open;

    /// <summary>Lays the panes over a freezer.</summary>
    public FreezerLid(Unit unit, float bodyWidth, int panes)
    {
        this.unit = unit;
        var depth = unit.Kind.Depth;
        lid = new Node("Lid", unit.Body) { LocalPosition = new(0, unit.Kind.Height + 0.02f, -depth / 2) };
        Panes = panes;
        var width = bodyWidth / panes;
        for (var i = 0; i < panes; i++)
        {
            var x = -bodyWidth / 2 + width * (i + 0.5f);
            var (even, right) = (i % 2 == 0, i + 1 < panes);
            // An odd last pane slides left over its fixed neighbour, where the pane before it may
            // already lie at 0.016, so it runs at 0.03 and clears both.
            var above = right ? 0.016f : 0.03f;                           // the pane that it slides over
            var pane = new Node(panes == 2 ? both[i] : $"Pane{i}", lid) { LocalPosition = new(x, even ? above : 0, 0) };
            BuildPane(pane, unit.Catalog, width, depth - 0.12f);
            // With three panes, panes 0 and 2 make two pairs. Pane 2 has no right neighbour, so it
            // goes left and its cold air spans one pane instead of two.
            if (even)
                pairs.Add(new()
                {
                    Pane = pane, Shut = x, Slid = right ? x + width - 0.015f : x - width + 0.015f, Middle = right ? x + width / 2 : x,
                    Span = unit.Width * (right ? 2 * width : width) / Math.Max(bodyWidth, 0.01f),
                });
        }
    }

    static void BuildPane(Node pane, ShopCatalog catalog, float width, float depth)
    {
        UnitParts.Cube("Glass", pane, catalog.CoolerGlass ?? catalog.Paint(new(0.82f, 0.92f, 0.98f))).Scale = new(width, 0.01f, depth);
        var geo = UnitParts.Start(catalog);
        geo.Color(UnitParts.Steel);
        for (var side = -1; side <= 1; side += 2)
        {
            geo.Box(new(0, 0, side * (depth / 2 - 0.012f)), new(width, 0.016f, 0.024f), 0.005f);
            geo.Box(new(side * (width / 2 - 0.012f), 0, 0), new(0.024f, 0.016f, depth), 0.005f);
        }
        geo.Stand("Frame", pane);
        var slant = UnitParts.Turn(x: 90) * UnitParts.Turn(z: 24);
        UnitParts.Shine(pane, catalog, new(0.12f * width, 0.0065f, 0), slant, new(0.035f, 0.7f * depth), 0.16f);
    }

    void Slide(int index, bool open)
    {
        // Asking for the state a pair already has does nothing, so repeated reaches do not restart
        // the tween or the cold air.
        if (index < 0 || index >= pairs.Count || pairs[index].Open == open) return;
        var pair = pairs[index];
        pair.Open = open;
        var pane = pair.Pane;
        if (!pane.Alive) return;

        pane.StopTweens();
        var to = pane.LocalPosition with { X = open ? pair.Slid : pair.Shut };
        (open ? pane.MoveTo(to, 0.32f, Axis.X).Ease(Ease.OutCubic) : pane.MoveTo(to, 0.4f, Axis.X).Ease(Ease.OutBounce)).With(pane);
        if (open) unit.Cold(Vector3.Transform(new(pair.Middle, 0, 0), lid.ToWorld) - new Vector3(0, 0.3f, 0), 0.6f * pair.Span);
    }

    public void Slide(bool open)
    {
        for (var i = 0; i < pairs.Count; i++) Slide(i, open);
    }

    /// <summary>Opens the lid for somebody who reaches in; it shuts a moment after the last reach.</summary>
    public void Peek(int column)
    {
        // Math.Clamp throws when its maximum lies below its minimum, as it would here with no
        // pairs.
        if (pairs.Count == 0) return;
        var pair = Math.Clamp(column / 2, 0, pairs.Count - 1);
        // Each reach moves the closing time on, even if the pair is open already. Columns 0 and 1
        // belong to pair 0.
        pairs[pair].CloseAt = Time.Now + CoolerDoors.OpenSeconds;
        Slide(pair, open: true);
    }

    public void Tick()
    {
        for (var i = 0; i < pairs.Count; i++)
        {
            // Zero means that no closing is due, so a pair opened through Slide alone stays open.
            if (pairs[i].CloseAt <= 0 || Time.Now < pairs[i].CloseAt) continue;
            pairs[i].CloseAt = 0;
            Slide(i, open: false);
        }
    }
}
