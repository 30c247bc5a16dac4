namespace Pennyway;

/// <summary>The spills on all floors of the shop, and the finger that rubs them.</summary>
public sealed partial class SpillField : Component, IShopTouch
{
    const float LeastTouch = 0.075f;                                      // of the screen's height
    const float RubReach = 1.15f;                                         // of a spill's own reach
    const float BegunReach = 2;                                           // the same, for strokes over the held one, and where the next begins
    const float NextStroke = 1.5f;                                        // seconds after one in which the next begins, whoever passes by

    readonly List<Spill> spills = [], under = [];
    readonly GoneMarks gone = new(), clean = new();                       // for taps; for strokes, which begin further away
    Spills owner = null!;
    Camera? view;
    ShopCamera? shopView;
    Spill? held;
    float wipedBefore;                                                    // the held one's progress as the finger came down

    public IReadOnlyList<Spill> Spills => spills;
    public int ViewFloor { get; set; }
    /// <summary>Whether the spills take no touch.</summary>
    public bool Locked { get; set; }

    Vector2 Finger { get; set; }

    public static SpillField Create(Spills owner, Camera? view, ShopCamera? shopView) =>
        new Node("Spills", owner.Shop.Node).Add(new SpillField { owner = owner, view = view, shopView = shopView });

    public Spill Make(SpillKind kind, Vector3 place, int floor, float yaw, int variant, Color tint)
    {
        var spill = Spill.Create(kind, Node, owner.Shop.Catalog, place, floor, yaw, variant, tint);
        spill.Wiped += OnWiped;
        spills.Add(spill);
        return spill;
    }

    void OnWiped(Spill spill)
    {
        spills.Remove(spill);
        if (held == spill)
        {
            gone.Add(Finger);                                             // which may not have seen yet that it was the last stroke
            if (ScreenOf(spill) is { } middle) clean.Add(middle, BegunReach * ReachOf(spill, middle) / Screen.Height);
            held = null;
        }
        owner.OnWiped(spill);
    }

    public void FadeAll()
    {
        foreach (var spill in spills) if (spill.Alive) spill.Finish(wiped: false);
        spills.Clear();
        held = null;
    }

    /// <summary>Takes spills away that something was set up on: whoever furnishes takes them along.</summary>
    public void FadeUnderThings()
    {
        for (var i = spills.Count - 1; i >= 0; i--)
        {
            if (!FloorBlocks.Blocked(spills[i].Node.Position, HalfWidth)) continue;
            spills[i].Finish(wiped: false);
            spills.RemoveAt(i);
        }
    }

    // The finger ------------------------------------------------------------------------------------------------

    public bool Press(Vector2 at)
    {
        if (Locked) return false;
        Finger = at;
        if (Under(at) is not { } spill || Time.Now > spill.RubbedAt + NextStroke && owner.Covered(at, spill)) return gone.WasUnder(at);
        (held, wipedBefore) = (spill, spill.Progress);
        return true;
    }

    public void Hold(Vector2 at)
    {
        float pixels = Vector2.Distance(at, Finger) * 1080 / Math.Max(Screen.Height, 1);
        Finger = at;
        if (Locked || pixels < 0.5f) return;
        under.Clear();
        foreach (var spill in spills) if (InView(spill) && Distance(spill, at) < (spill == held ? BegunReach : RubReach)) under.Add(spill);
        foreach (var spill in under)                                      // a wiped one leaves the list of all
        {
            owner.Rub(spill, at, pixels);
            spill.Rub(pixels);
        }
    }

    public void Release(Vector2 at)
    {
        if (!Locked && held is { Alive: true, IsWiped: false }) owner.EndStroke(held, at, held.Progress - wipedBefore);
        held = null;
    }

    public void Tap(Vector2 at) { }

    /// <summary>Whether the finger has just rubbed the floor clean there: another stroke means neither the view nor what stands behind.</summary>
    public bool RubbedClean(Vector2 at) => clean.WasUnder(at);

    bool InView(Spill spill) => spill is { Alive: true, IsWiped: false } && spill.Floor == ViewFloor;

    Spill? Under(Vector2 at)
    {
        Spill? found = null;
        float least = 1;
        foreach (var spill in spills)
        {
            float distance = InView(spill) ? Distance(spill, at) / (spill.Meant ? BegunReach : 1) : least;
            if (distance >= least) continue;
            (found, least) = (spill, distance);
        }
        return found;
    }

    // Below 1: on the spill, or on its sign. A little taller than wide, and never smaller than a fingertip.
    float Distance(Spill spill, Vector2 at)
    {
        if (!view.Alive || ScreenOf(spill) is not { } middle) return float.MaxValue;
        if (spill.SignOn(view.RayAt(at)) != null) return 0;
        return new Vector2(middle.X - at.X, (middle.Y - at.Y) * 0.8f).Length() / ReachOf(spill, middle);
    }

    // In pixels around its middle.
    float ReachOf(Spill spill, Vector2 middle)
    {
        var rim = view!.ToScreen(spill.Center + view.Node.Right * spill.Reach);
        return MathF.Max(LeastTouch * Screen.Height, Vector2.Distance(middle, new(rim.X, rim.Y)));
    }

    public Vector2? ScreenOf(Spill spill) => view.IfAlive?.OnScreen(spill.Center);
}
