namespace Pennyway;

/// <summary>The open box in the player's hands. It hangs in a corner of the view;
/// what it holds is counted in the game's state.</summary>
public sealed partial class BoxInHands : Component
{
    const float EyeDistance = 1.45f;                                      // metres before the eye
    const float ModelScale = 0.78f;                                       // of the model
    const float ShelfX = 0.136f;                                          // before a shelf: its middle across the view
    const float ShelfHalf = 0.165f;                                       // and half its width in screen heights
    const float FollowSpeed = 12;                                         // a second
    const float SameWithin = 0.5f;                                        // degrees that count as the same pose

    static readonly Vector3 size = new(0.36f, 0.24f, 0.3f);
    static readonly Quaternion roamTilt = Maths.Euler(-26, 22, 0), shelfTilt = Maths.Euler(-26, 18, 0);

    Camera view = null!;
    ShopCatalog catalog = null!;
    ShopSounds sounds = null!;
    Vector2 placeInView = new(0.125f, 0.44f);                             // of the safe area
    float screenHeight = 0.115f, near = 1;
    bool large, docked;                                                   // large: before a shelf, with fewer and bigger goods
    Vector3 dockAt, dockSize = Vector3.One;

    public ProductDefinition? Product { get; private set; }
    /// <summary>The row of boxes below: where they come nearer, so does this one.</summary>
    public BoxRow? Row { get; set; }
    int ShownGoods { get; set; }
    Quaternion RestTilt { get; set; } = roamTilt;
    int ShownNow => large ? 4 : 6;

    public static BoxInHands Create(Camera view, ShopCatalog catalog, ShopSounds sounds) =>
        new Node("BoxInHands", view.Node).Add(new BoxInHands { view = view, catalog = catalog, sounds = sounds });

    public void DockRoam() => Dock(new(0.12f, 0.31f), 0.1f, roamTilt, bigGoods: false);
    public void DockShelf() => Dock(new(ShelfX, 0.31f), 0.135f, shelfTilt, bigGoods: true);

    /// <summary>How far left of the view's middle the box in hand ends before a shelf; 1 is the view's edge.</summary>
    public static float ShelfEdge(float aspect) => 1 - 2 * (ShelfX + ShelfHalf / aspect);

    void Dock(Vector2 at, float height, Quaternion tilt, bool bigGoods)
    {
        var changed = bigGoods != large || Maths.Degrees(tilt, RestTilt) > SameWithin;
        (placeInView, screenHeight, RestTilt, large) = (at, height, tilt, bigGoods);
        if (!changed || !box.Alive) return;
        box.TurnTo(RestTilt, 0.3f).Ease(Ease.OutCubic);
        foreach (var item in peeking) item.Destroy();
        peeking.Clear();
        Refill(animate: true);
    }

    /// <summary>Keeps the box's corner and its size on screen, whatever the lens;
    /// low over the floor it comes closer instead of sinking in.</summary>
    protected override void LateStep()
    {
        if (!view.Alive) return;
        var (safe, tan) = (Screen.Safe, MathF.Tan(view.Fov * MathF.PI / 360));
        var half = tan * EyeDistance;
        var x = (safe.X + safe.Width * placeInView.X) / Screen.Width - 0.5f;
        var y = (safe.Y + safe.Height * placeInView.Y) / Screen.Height - 0.5f;
        var at = new Vector3(2 * x * half * view.Aspect, 2 * y * half, EyeDistance);
        var scale = new Vector3(2 * half * screenHeight / (size.Y * ModelScale));
        var share = docked ? 1 - MathF.Exp(-FollowSpeed * Time.RealDelta) : 1;
        (dockAt, dockSize, docked) = (Vector3.Lerp(dockAt, at, share), Vector3.Lerp(dockSize, scale, share), true);
        near = Row.IfAlive?.Near ?? 1;
        (Node.LocalPosition, Node.Scale) = (near * dockAt, near * dockSize);
        Reach();
    }

    /// <summary>The place of the box's opening, in the world.</summary>
    public Vector3 Mouth => box.Alive ? Vector3.Transform(new(0, 0.45f * size.Y, 0), box.ToWorld) : Node.Position;

    public bool Covers(Vector2 screen) => Within(screen, Math.Max(0.95f * screenHeight, 0.1f));
    public bool CoversClosely(Vector2 screen) => Within(screen, Math.Max(0.6f * screenHeight, 0.07f));

    bool Within(Vector2 screen, float reach)
    {
        if (!box.Alive || !view.Alive || !Node.ActiveInTree) return false;
        var at = view.ToScreen(box.Position);
        return Vector2.Distance(new(at.X, at.Y), screen) < reach * Screen.Height;
    }

    /// <summary>Shows a box of a product;
    /// it flies in from a place in the world, or comes from below if somebody is in its way.</summary>
    public void Hold(ProductDefinition? next, int inBox, Vector3? from = null)
    {
        if (next == Product && box.Alive && ShownGoods > 0 && ShownGoods == inBox) return;
        Toss(emptied: false);
        (Product, ShownGoods) = (next, inBox);
        if (next == null || inBox < 1) return;

        Build(next);
        if (from is { } there && !IsFree(there)) from = null;
        box!.LocalPosition = from is { } start ? Vector3.Transform(start, Node.ToLocal) : new(0, -HandsDrop, 0);
        box!.LocalRotation = RestTilt * Maths.Euler(0, 0, 14);
        if (from != null) box!.JumpTo(default, 0.25f, 1, 0.45f).Ease(Ease.OutQuad);
        else box!.MoveTo(default, 0.42f).Ease(Ease.OutCubic);
        box!.TurnTo(RestTilt, 0.5f).Ease(Ease.OutBack);
        for (var i = 0; i < flaps.Length; i++)
        {
            flaps[i].LocalRotation = Closed(i);
            flaps[i].TurnTo(OpenFlap(i), 0.35f).Ease(Ease.OutBack).Delay(0.3f + 0.04f * i);
        }
        var opening = box!;
        Tween.After(0.32f, () => { if (box == opening) OnOpened(); }, opening);
        Refill(animate: false);
    }

    void OnOpened()
    {
        sounds.Work.BoxOpen();
        var rim = Vector3.Transform(new(0, size.Y / 2, 0), box!.ToWorld);
        WorldFx.Twinkle(rim + new Vector3(0, 0.06f * near, 0), WorldFx.Gold, 3, 0.6f * near);
    }

    /// <summary>Takes an item out of the box; null when it is empty.</summary>
    public Node? TakeItem()
    {
        if (!box.Alive || ShownGoods < 1 || Product == null) return null;
        ShownGoods--;
        Node item;
        if (peeking.Count > 0)
        {
            item = peeking[^1];
            peeking.RemoveAt(peeking.Count - 1);
            item.StopTweens();
        }
        else
        {
            item = Spawn(Product, box);
            (item.LocalPosition, item.Scale) = (new(0, 0.4f * size.Y, 0), new(0.5f * Product.Scale));
        }
        item.Attach(null, keepWorld: true);
        WriteCount();
        Juice.Squash(box, 0.06f, 0.18f);
        if (ShownGoods < 1) Toss(emptied: true);
        else if (peeking.Count == 0) Refill(animate: true);
        return item;
    }

    /// <summary>Puts goods back into the box.</summary>
    public void Return(int amount)
    {
        if (!box.Alive || Product == null) return;
        ShownGoods = Math.Min(ShownGoods + amount, Math.Max(Product.BoxSize, 1));
        WriteCount();
        Juice.Squash(box, 0.08f, 0.2f);
        if (peeking.Count < Math.Min(ShownNow, ShownGoods)) Refill(animate: true);
    }
}
