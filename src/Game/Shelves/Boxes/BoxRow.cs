namespace Pennyway;

/// <summary>The storeroom's boxes that fit the unit in the close-up, in a row along the foot of the view: one for each product.</summary>
public sealed partial class BoxRow : Component
{
    const float RowDepth = 1.4f;                                          // metres before the eye
    const float BoxShare = 0.085f;                                        // of the view's height
    const float LeftShare = 0.315f;                                       // of the safe area's width
    const float RightShare = 0.035f;                                      // of the safe area's width
    const float BandHeight = 0.13f;                                       // of the view's height
    const float LeastPitch = 1.42f;                                       // box widths from one to the next, at least
    const float PeekPart = 0.75f;                                         // of a place: what the last one in sight gets when more follow
    const float Lacks = 0.2f;                                             // of a place: what a full row may lack
    const float RollHaste = 18;                                           // a second

    // How boxes shrink as they leave at either end, and lose their tags
    const float SmallestScale = 0.55f;
    const float GoneBelow = 0.02f;
    const float NamedFrom = 0.7f;

    readonly List<Slot> slots = [], spare = [];

    Camera view = null!;
    ShopCatalog catalog = null!;
    ShopState state = null!;
    Unit? shelf;
    float scroll, scrollMax, rolling;                                     // view widths; what the wheel still has to go
    string listedSign = "";
    ProductDefinition? listedInHand;

    public static BoxRow Create(Camera view, ShopCatalog catalog, ShopState state)
    {
        var row = new Node("BoxRow", view.Node).Add(new BoxRow { view = view, catalog = catalog, state = state });
        row.BuildTray();
        row.Node.Active = false;
        return row;
    }

    /// <summary>Lists the boxes anew for a unit, which asks for others now.</summary>
    public void Refresh(Unit? target)
    {
        if (!view.Alive) return;
        var same = target == shelf;
        shelf = target;
        shownFloor = target.Alive && Node.ActiveInTree ? target.FootY : float.NaN;
        listedSign = target.IfAlive?.Sign.CategoryKey ?? "";
        listedInHand = state.HeldProduct;
        if (!same)
        {
            scroll = rolling = 0;
            ranks.Clear();
        }
        List(order, same && IndexOf(state.HeldProduct) >= 0 ? state.HeldProduct : null);      // its place stays free: the others don't move
        if (same) JoinLast();
        if (!order.Exists(product => state.BoxesOf(product) > 0)) order.Clear();
        for (var i = slots.Count - 1; i >= 0; i--)
        {
            if (order.Contains(slots[i].Product!)) continue;
            Retire(slots[i], same);
            slots.RemoveAt(i);
        }
        for (var i = 0; i < order.Count; i++) Fill(SlotAt(i, order[i], same), same);
        scrollMax = Math.Max(0, Width * (slots.Count - 1) - (BandRight - BandLeft - Width));
        scroll = Math.Clamp(scroll, 0, scrollMax);
        WriteEmpty();
    }

    // What comes while the player looks joins at the end: nothing changes places under the finger.
    void JoinLast()
    {
        ProductDefinition[] stay = [.. order.Where(product => IndexOf(product) >= 0).OrderBy(IndexOf)], come = [.. order.Except(stay)];
        order.Clear();
        order.AddRange([.. stay, .. come]);
    }

    Slot SlotAt(int index, ProductDefinition product, bool same)
    {
        var at = IndexOf(product);
        if (at >= 0)
        {
            var known = slots[at];
            if (at == index) return known;
            slots.RemoveAt(at);
            slots.Insert(index, known);
            return known;
        }
        var made = Make(product);
        slots.Insert(Math.Min(index, slots.Count), made);
        made.Root.Scale = default;
        made.Root.ScaleTo(1, 0.28f).Ease(Ease.OutBack).Delay(same ? 0.05f : 0.04f * index);
        return made;
    }

    int IndexOf(ProductDefinition? product)
    {
        for (var i = 0; i < slots.Count; i++) if (slots[i].Product == product) return i;
        return -1;
    }

    // Where things stand, in shares of the view ---------------------------------------------------------------------------

    float HalfHeight => Tan * RowDepth;
    float Tan => MathF.Tan(view.Fov * MathF.PI / 360);
    float BoxScale => HalfHeight * 2 * BoxShare / GoodsBox.Size.Y;

    // More boxes than the row has room for: the last one in sight is on its way out, so that one sees there are others.
    float Width
    {
        get
        {
            var least = GoodsBox.Size.X * BoxScale * LeastPitch / (2 * HalfHeight * view.Aspect);
            var band = BandRight - BandLeft;
            var places = band / least;
            return slots.Count <= places + Lacks ? least : band / (MathF.Floor(places - PeekPart) + PeekPart);
        }
    }

    static float BandY => Screen.Safe.Y / Screen.Height + BandHeight;
    static float BandLeft => (Screen.Safe.X + LeftShare * Screen.Safe.Width) / Screen.Width;
    static float MessageX => Screen.Safe.Center.X / Screen.Width;           // under the unit
    static float BandRight => (Screen.Safe.X + (1 - RightShare) * Screen.Safe.Width) / Screen.Width;

    Vector3 LocalAt(Vector2 at, float depth) =>
        new((at.X - 0.5f) * 2 * Tan * depth * view.Aspect, (at.Y - 0.5f) * 2 * Tan * depth, depth);

    float SlotX(int index) => BandLeft + Width * (index + 0.5f) - scroll;

    protected override void LateStep()
    {
        if (!view.Alive) return;
        if (shelf.Alive && (shelf.Sign.CategoryKey != listedSign || state.HeldProduct != listedInHand)) Refresh(shelf);
        shownFloor = shelf.Alive ? shelf.FootY : float.NaN;
        (Node.LocalPosition, Node.LocalRotation, Node.Scale) = (default, Quaternion.Identity, new(Near));

        var roll = rolling * (1 - MathF.Exp(-RollHaste * Time.RealDelta));
        (scroll, rolling) = (Math.Clamp(scroll + roll, 0, scrollMax), rolling - roll);
        float width = Width, left = BandLeft, right = BandRight, size = BoxScale;
        for (var i = 0; i < slots.Count; i++)
        {
            var x = SlotX(i);
            var at = LocalAt(new(x, BandY), RowDepth);
            slots[i].Place.LocalPosition = at;
            slots[i].Turn.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(at.X, at.Z));   // each faces the player
            var edge = Math.Clamp(Math.Min(x - left, right - x) / Math.Max(width / 2, 0.001f), 0, 1);
            slots[i].Place.Active = edge > GoneBelow && slots[i].ShownBoxes > 0;
            slots[i].NameTag.Active = edge > NamedFrom;
            slots[i].ManyTag.Active = edge > NamedFrom && slots[i].ShownBoxes > 1;
            ShowPicture(slots[i]);
            slots[i].Place.Scale = new(size * (SmallestScale + (1 - SmallestScale) * edge));
        }
        if (empty is { Alive: true, Node.Active: true })
        {
            empty.Node.LocalPosition = LocalAt(new(MessageX, BandY), RowDepth);
            empty.Node.Scale = new(0.6f * HalfHeight);
        }
        StepTray(Time.RealDelta);
    }

    protected override void OnDisabled()
    {
        shelf = null;
        shownFloor = float.NaN;
        ranks.Clear();
        foreach (var slot in slots) Retire(slot, animate: false);
        slots.Clear();
        if (empty.Alive) empty.Node.Active = false;
        HideTray();
    }

    // Touches and places ------------------------------------------------------------------------------------------------

    public bool InBand(Vector2 screen)
    {
        if (!Node.ActiveInTree || !shelf.Alive) return false;
        float x = screen.X / Screen.Width, y = screen.Y / Screen.Height;
        return x >= BandLeft - 0.01f && x <= BandRight + 0.02f && Math.Abs(y - BandY) < 0.105f;
    }

    public ProductDefinition? ProductAt(Vector2 screen)
    {
        if (!Node.ActiveInTree) return null;
        ProductDefinition? best = null;
        var least = BoxShare * Screen.Height;
        foreach (var slot in slots)
        {
            if (PointOf(slot) is not { } at) continue;
            var far = Vector2.Distance(at, screen);
            if (far < least) (best, least) = (slot.Product, far);
        }
        return best;
    }

    /// <summary>Moves the row of boxes with the finger.</summary>
    public void Scroll(float pixels) => (scroll, rolling) = (Math.Clamp(scroll - pixels / Screen.Width, 0, scrollMax), 0);

    /// <summary>Rolls the row with the wheel, a box a notch.</summary>
    public void Turn(float notches) => rolling = Math.Clamp(scroll + rolling - notches * Width, 0, scrollMax) - scroll;

    /// <summary>Where a product's box stands, or will stand.</summary>
    public Vector3 SlotWorld(ProductDefinition product)
    {
        var at = IndexOf(product);
        if (at >= 0 && slots[at].Place.Active) return slots[at].Body.Position;
        if (at < 0)
        {
            List(scratch, product);
            scratch.RemoveAll(other => IndexOf(other) >= 0);
            at = slots.Count + Math.Max(0, scratch.IndexOf(product));     // what comes joins last
        }
        return Vector3.Transform(LocalAt(new(Math.Clamp(SlotX(at), BandLeft, BandRight), BandY), RowDepth), Node.ToWorld);
    }

    public Vector2? ScreenOf(ProductDefinition product) => IndexOf(product) is >= 0 and var at ? PointOf(slots[at]) : null;

    /// <summary>Where the first box in sight is on the screen, of those meant if not all are.</summary>
    public Vector2? ScreenOfFirst(Predicate<ProductDefinition>? meant = null)
    {
        foreach (var slot in slots) if (PointOf(slot) is { } at && meant?.Invoke(slot.Product!) != false) return at;
        return null;
    }

    Vector2? PointOf(Slot slot)
    {
        if (!slot.Place.ActiveInTree) return null;
        var at = view.ToScreen(slot.Body.Position);
        return new(at.X, at.Y);
    }

    /// <summary>Lets a product's box give a little, because an item came back into it.</summary>
    public void Nudge(ProductDefinition product)
    {
        if (IndexOf(product) is >= 0 and var at) Juice.Squash(slots[at].Body, 0.12f, 0.25f);
    }
}
