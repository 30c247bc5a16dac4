namespace Pennyway;

// Where the camera stands when the player stocks the unit: it frames the whole of it, or a band that pans up and down.
partial class Unit
{
    const float BandShare = 0.785f;                                       // of the view's height that a band takes
    const float HalfViewTan = 0.30573067f;                                // of a lens of 34 degrees
    const float SteppedDrop = 0.12f;                                      // metres

    // Of the view's height, what stays free around a wall unit
    const float AirOverSign = 0.09f;
    const float RoomBelow = 0.2f;                                         // for boxes and buttons

    const float SignReach = 0.27f;                                        // metres from a wall unit's top to its sign's
    const float EyeLift = 0.6f;                                           // metres of the eye over the middle: it sees behind the front row

    // Metres beside the crates: the box in hand stands at the left, and each tells its count at the right.
    const float FreshMargin = 0.85f;

    bool stepped;                                                         // rows step back like a stand's

    /// <summary>How much of the unit's height the close-up shows.</summary>
    public float StockBand => Vend?.Band ?? Kind.Height + 0.1f;

    public bool StockBanded => !InMiddle && StockBand < Kind.Height + 0.05f;

    public float ClampBand(float y)
    {
        var half = StockBand / 2;
        var low = half + 0.11f;                                           // a machine needs no floor before it
        return Math.Clamp(y, low, Math.Max(low, Kind.Height + 0.1f - half));
    }

    /// <summary>Works out the camera's pose before the unit. A negative height stands for the top.</summary>
    public void FocusPose(out Vector3 position, out Quaternion rotation, float bandY = -1)
    {
        if (InMiddle)
        {
            FrontFocus(out position, out rotation);
            return;
        }
        if (Vend == null)
        {
            WallFocus(out position, out rotation);
            return;
        }
        var band = StockBand;
        var middle = ClampBand(bandY < 0 ? Kind.Height : bandY);
        var aim = new Vector3(CenterX, FootY + middle - 0.0925f * band / BandShare, -Kind.Depth);
        position = aim + new Vector3(0, Math.Min(0.12f * band, 0.18f), -(band / BandShare * 0.5f) / HalfViewTan);
        rotation = Maths.Look(aim - position, Vector3.UnitY);
    }

    // The whole unit from the floor before it to its sign.
    void WallFocus(out Vector3 position, out Quaternion rotation)
    {
        var seen = (Kind.Height + SignReach) / (1 - AirOverSign - RoomBelow);
        var aim = new Vector3(CenterX, FootY + (0.5f - RoomBelow) * seen, -Kind.Depth);
        position = aim + new Vector3(0, EyeLift, -seen / 2 / HalfViewTan);
        rotation = Maths.Look(aim - position, Vector3.UnitY);
    }

    void FrontFocus(out Vector3 position, out Quaternion rotation)
    {
        var (height, depth, z) = (Kind.Height, Kind.Depth, Node.Position.Z);
        var frozen = Kind.Storage == StorageKind.Frozen;
        var fresh = Kind.Storage == StorageKind.Fresh;
        var reach = Math.Max(Width + (fresh ? FreshMargin : 0.35f), frozen || fresh ? 1.45f : 1.7f);
        var aim = frozen ? 0.5f : Math.Max(0.7f * height, 0.52f);
        var eye = frozen ? FreezerEye(reach) : aim - 0.52f + 1.9f;
        if (stepped) (aim, eye) = (aim - SteppedDrop, eye - SteppedDrop);
        position = new(CenterX, FootY + eye, z - depth - 0.62f * reach);
        rotation = Maths.Look(new Vector3(CenterX, FootY + aim, z - 0.55f * depth) - position, Vector3.UnitY);
    }

    static float FreezerEye(float span) => Math.Min(Math.Max(span - 1.45f, 0) * 0.45f + 2.25f, 2.7f);

    /// <summary>The heights that the close-up steps through, from the lowest row.</summary>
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
