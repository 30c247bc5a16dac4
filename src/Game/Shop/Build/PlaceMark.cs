namespace Pennyway;

/// <summary>What draws the eye while the shop is being edited: a bright frame around the chosen unit,
/// or around the free place that the hand leads to, with such a unit in it, as empty as it will be.</summary>
sealed class PlaceMark(ShopDirector shop)
{
    const float CornerRadius = 0.1f;                                      // metres, its radius
    const float BarThickness = 0.055f;                                    // metres, how thick the frame is
    const float FrameGap = 0.05f;                                         // metres, how far it stands from the unit
    const float SignHeight = 0.36f;                                       // over a unit at the wall

    Node? frame, sample;
    Material? bright;
    UnitKind? shown;
    bool shownOnTrial;                                                    // it isn't bought yet
    Vector3 shownAt;                                                      // where it is tried

    /// <summary>Shows the frame, once a frame of the game. `place`: where the unit stands or would stand.
    /// `empty`: nothing stands there yet; `hangs`: it hangs askew from the finger; `refused`: it can't stay there.</summary>
    public void Show(UnitKind? kind, Vector3 place, bool empty = false, bool hangs = false, bool refused = false)
    {
        if (kind == null)
        {
            frame?.Active = false;
            sample?.Active = false;
            return;
        }
        if (kind != shown || empty != shownOnTrial || !frame.Alive || empty && place != shownAt) Make(kind, place, empty);
        frame!.Position = place with { Z = place.Z - kind.Depth - 0.03f };
        frame.Rotation = hangs ? BuildFingers.HeldTilt : Quaternion.Identity;
        frame.Active = true;
        bright!.Tint = refused ? EditLayer.Refused : EditLayer.Chosen;
        sample?.Active = true;
    }

    /// <summary>Whether a finger means the unit that stands there on trial.</summary>
    public bool Samples(UnitKind kind, Ray ray)
    {
        if (shown != kind || sample is not { Alive: true, Active: true, Position: var place } || ray.Along.Z <= 0) return false;
        var at = ray.From + ray.Along * ((place.Z - kind.Depth - ray.From.Z) / ray.Along.Z);
        var half = ShopGrid.CellWidthOf(kind) * kind.Width / 2;
        return MathF.Abs(at.X - place.X) < half + FrameGap && at.Y > place.Y - FrameGap && at.Y < place.Y + kind.Height + FrameGap;
    }

    public void Nod() => Juice.Squash(sample, 0.07f, 0.3f, Vector3.One);

    void Make(UnitKind kind, Vector3 place, bool empty)
    {
        Clear();
        (shown, shownOnTrial, shownAt) = (kind, empty, place);
        bright ??= new("PlaceFrame", Look.Glass);
        var (wide, high) = (ShopGrid.CellWidthOf(kind) * kind.Width, FrameHeight(kind));
        frame = Geo.Shared($"PlaceFrame {wide:0.00} {high:0.00}", shop.Grid.Node, geo => Rim(geo, wide, high));
        bright.OnTop = empty;                                             // a place to be found shows through what stands before it
        frame.Get<MeshRenderer>()!.Materials = [bright];
        if (!empty) return;
        sample = shop.Grid.OnTrial("PlaceSample", kind, place).Node;
    }

    static float FrameHeight(UnitKind kind) => kind.Height + (ShopGrid.InMiddle(kind) ? 0 : SignHeight);

    public void Clear()
    {
        if (frame.Alive) frame.Destroy();
        if (sample.Alive) sample.Destroy();
        (frame, sample, shown) = (null, null, null);
    }

    // A band around a rectangle with round corners that stands on the floor.
    static void Rim(Geo geo, float width, float height)
    {
        const int turns = 5;
        Span<Vector3> outer = stackalloc Vector3[4 * turns], inner = stackalloc Vector3[4 * turns];
        float right = width / 2 + FrameGap - CornerRadius, top = height + FrameGap - CornerRadius, foot = CornerRadius;
        for (int i = 0; i < outer.Length; i++)
        {
            int side = i / turns;
            var (sin, cos) = MathF.SinCos((side + i % turns / (turns - 1f)) * MathF.PI / 2);
            var middle = new Vector3(side is 0 or 3 ? right : -right, side < 2 ? top : foot, 0);
            outer[i] = middle + CornerRadius * new Vector3(cos, sin, 0);
            inner[i] = middle + (CornerRadius - BarThickness) * new Vector3(cos, sin, 0);
        }
        geo.Skin = new Surface(null);
        for (int i = 0; i < outer.Length; i++)
        {
            int next = (i + 1) % outer.Length;
            geo.Poly(-Vector3.UnitZ, [outer[i], outer[next], inner[next], inner[i]]);
        }
    }
}
