namespace Pennyway;

/// <summary>A brush in the right hand of somebody who keeps company: its tip gets to where a short arm doesn't.</summary>
[Order(Late = FrameOrder.Late.HeldBrush)]
sealed class LongBrush : Component
{
    const float HandleLength = 0.5f;                                      // metres
    const float TipHaste = 14;                                            // a second
    const float DabWidth = 0.02f;                                         // metres to either side
    const float DabSpeed = 26;                                            // radians a second
    const float ShowSeconds = 0.15f;

    Friend painter = null!;
    Vector3 tip;

    /// <summary>The place that the brush paints.</summary>
    public Vector3 At { get; set; }

    public static LongBrush Give(Friend painter, ShopCatalog catalog, Vector3 at)
    {
        var node = Geo.Shared("LongBrush", painter.Node.Parent!, default, new(catalog.Toon), static g =>
        {
            g.Smoothed = true;
            g.Color("E8566A").Ball(new(0, 0, 0.022f), new(0.011f, 0.011f, 0.024f), 2);
            g.Color("F3E2C0").Tube(new(0, 0, 0.03f), new(0, 0, 0.062f), 0.013f, 8);
            g.Color("D1DBEB").Tube(new(0, 0, 0.058f), new(0, 0, 0.088f), 0.014f, 8);
            g.Color("5FB3AE").Tube(new(0, 0, 0.085f), new(0, 0, HandleLength), 0.009f, 8);
        });
        node.Scale = new(0.01f);
        node.ScaleTo(1, ShowSeconds).Real();
        return node.Add(new LongBrush { painter = painter, At = at, tip = at });
    }

    public void PutAway() => Node.ScaleTo(0.01f, ShowSeconds).Real().OnDone(Node.Destroy);

    protected override void LateStep()
    {
        tip = Vector3.Lerp(tip, At, 1 - MathF.Exp(-TipHaste * Time.RealDelta));
        if (painter.Grasp(tip) is not { } hand) return;
        Node.Position = tip + new Vector3(DabWidth * MathF.Sin(DabSpeed * Time.Real), 0, 0);
        Node.Rotation = Maths.Look(hand - Node.Position, Vector3.UnitY);
    }
}
