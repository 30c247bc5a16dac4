namespace Pennyway;

/// <summary>Makes shoppers see-through who stand before the shelves of a phone order while the player picks it;
/// the bird sees the shelves anyhow.</summary>
public sealed class OrderView(ShopDirector shop) : Feature(shop)
{
    const float LookEvery = 0.15f;                                        // seconds
    const float FadedSeconds = 0.5f;                                      // seconds that somebody stays faded
    const float BodyHeight = 1.65f;                                       // in the body's own size
    const float HalfBodyWidth = 0.3f;                                     // of its width, likewise
    const float MayCover = 0.025f;                                        // share of the view: whoever covers no more hides nothing
    const float AtLens = 0.02f;                                           // metres

    // What something covers of the view, and how far off it is.
    readonly record struct Frame(Vector2 Low, Vector2 High, float Distance)
    {
        public bool Hides(Frame other, float touch) => Distance < other.Distance
            && High.X - touch > other.Low.X && Low.X + touch < other.High.X
            && High.Y - touch > other.Low.Y && Low.Y + touch < other.High.Y;
    }

    readonly List<Frame> shelves = [];
    readonly Dictionary<Shopper, float> until = [];
    readonly HashSet<Shopper> faded = [];
    float lookAt;

    /// <summary>Whether the phone order decides who fades now; otherwise nobody does.</summary>
    public bool Clears { get; private set; }

    public override void Step()
    {
        Clears = Shop.Roaming && !Shop.Bird.Helps && Shop.Phone.Marked.Count > 0;
        if (!Clears)
        {
            until.Clear();
            faded.Clear();
            return;
        }
        if (Time.Real < lookAt) return;
        lookAt = Time.Real + LookEvery;
        Look();
    }

    public void Fade() => People.Fading.Only(faded);

    void Look()
    {
        shelves.Clear();
        foreach (var section in Shop.Phone.Marked)
        {
            if (!section.Alive) continue;
            var half = section.InnerSize / 2;
            var middle = new Vector3(0, half.Y, 0);
            if (Span(middle, half, section.Node.ToWorld, OrderMarks.PlainPlace(section)) is { } frame) shelves.Add(frame);
        }
        foreach (var shopper in People.Shoppers)
            if (MayFade(shopper) && HidesShelf(shopper)) until[shopper] = Time.Real + FadedSeconds;
        faded.Clear();
        foreach (var (shopper, end) in until)
            if (Time.Real < end && !People.Fading.Spares(shopper)) faded.Add(shopper);
        foreach (var shopper in until.Keys) if (!faded.Contains(shopper)) until.Remove(shopper);
    }

    bool MayFade(Shopper shopper) =>
        !People.Fading.Spares(shopper) && ShopFloors.At(shopper.Node.Position.Y) == Shop.ViewFloor;

    bool HidesShelf(Shopper shopper)
    {
        var half = new Vector3(HalfBodyWidth, BodyHeight / 2, 0) * shopper.Node.WorldScale.Y;
        var middle = shopper.Node.Position + new Vector3(0, half.Y, 0);
        if (Span(middle, half, Matrix4x4.Identity, null) is not { } body) return false;
        var touch = faded.Contains(shopper) ? 0 : MayCover;
        foreach (var shelf in shelves)
            if (body.Hides(shelf, touch)) return true;
        return false;
    }

    // What a box covers of the view, and a point beside it; null when part of it lies behind the camera.
    Frame? Span(Vector3 middle, Vector3 half, Matrix4x4 place, Vector3? also)
    {
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        float nearest = float.MaxValue;
        for (int corner = 0; corner < 8; corner++)
        {
            var side = new Vector3((corner & 1) * 2 - 1, (corner & 2) - 1, (corner & 4) / 2 - 1);
            var at = View.ToView(Vector3.Transform(middle + half * side, place));
            if (at.Z <= AtLens) return null;
            nearest = MathF.Min(nearest, at.Z);
            (low, high) = (Vector2.Min(low, new(at.X, at.Y)), Vector2.Max(high, new(at.X, at.Y)));
        }
        if (also is { } point)
        {
            var at = View.ToView(point);
            if (at.Z <= AtLens) return null;
            (low, high) = (Vector2.Min(low, new(at.X, at.Y)), Vector2.Max(high, new(at.X, at.Y)));
        }
        return new(low, high, nearest);
    }
}
