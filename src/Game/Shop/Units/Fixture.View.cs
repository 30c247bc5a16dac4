namespace Pennyway;

/// Where the camera stands when the player stocks the unit: it frames the whole of it, or a band that pans up and down.
partial class Fixture
{
    const float Fill = 0.785f;                                            // of the view's height that a band takes
    const float HalfViewTan = 0.30573067f;                                // of a lens of 34 degrees
    const float SteppedDrop = 0.12f;

    bool stepped;                                                         // rows step back like a stand's

    static float StockAspect => Camera.Main is { Aspect: > 0.1f } view ? view.Aspect : 16 / 9f;

    /// How much of the unit's height the close-up shows.
    public float StockBand
    {
        get
        {
            if (VendBand is { } vend) return vend;
            var whole = Definition.Height + 0.1f;
            return InMiddle ? whole : Math.Clamp(Width / 0.62f / StockAspect * Fill, Math.Min(whole, 1.3f), whole);
        }
    }

    /// A vending machine shows its own band.
    float? VendBand { get; set; }

    public bool StockBanded => !InMiddle && StockBand < Definition.Height + 0.05f;

    public float ClampBand(float y)
    {
        var half = StockBand / 2;
        var low = half + (VendBand == null ? -0.06f : 0.11f);             // a machine needs no floor before it
        return Math.Clamp(y, low, Math.Max(low, Definition.Height + 0.1f - half));
    }

    /// A negative height stands for the top.
    public void FocusPose(out Vector3 position, out Quaternion rotation, float bandY = -1)
    {
        if (InMiddle)
        {
            FrontFocus(out position, out rotation);
            return;
        }
        var band = StockBand;
        var middle = StockBanded ? ClampBand(bandY < 0 ? Definition.Height : bandY) : (Definition.Height + 0.1f) / 2;
        var aim = new Vector3(CenterX, FootY + middle - 0.0925f * band / Fill, -Definition.Depth);
        position = aim + new Vector3(0, Math.Min(0.12f * band, 0.18f), -(band / Fill * 0.5f) / HalfViewTan);
        rotation = Maths.Look(aim - position, Vector3.UnitY);
    }

    void FrontFocus(out Vector3 position, out Quaternion rotation)
    {
        var (height, depth, z) = (Definition.Height, Definition.Depth, Node.Position.Z);
        var frozen = Definition.Storage == StorageKind.Frozen;
        var reach = Math.Max(Width + 0.35f, frozen || Definition.Storage == StorageKind.Fresh ? 1.45f : 1.7f);
        var aim = frozen ? 0.5f : Math.Max(0.7f * height, 0.52f);
        var eye = frozen ? FreezerEye(reach) : aim - 0.52f + 1.9f;
        if (stepped) (aim, eye) = (aim - SteppedDrop, eye - SteppedDrop);
        position = new(CenterX, FootY + eye, z - depth - 0.62f * reach);
        rotation = Maths.Look(new Vector3(CenterX, FootY + aim, z - 0.55f * depth) - position, Vector3.UnitY);
    }

    static float FreezerEye(float span) => Math.Min(Math.Max(span - 1.45f, 0) * 0.45f + 2.25f, 2.7f);

    /// The heights that the close-up steps through, from the lowest row.
    public List<float> RowHeights()
    {
        var rows = new SortedDictionary<int, float>();
        foreach (var section in sections)
        {
            var y = section.Node.Position.Y - Node.Position.Y + 0.17f;
            rows[section.Row] = rows.TryGetValue(section.Row, out var known) ? Math.Min(known, y) : y;
        }
        List<float> heights = [.. rows.Values];
        heights.Sort();
        return heights;
    }
}
