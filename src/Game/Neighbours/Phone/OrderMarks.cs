namespace Pennyway;

/// <summary>Over each shelf with goods for the phone order floats a crate:
/// a tap on it takes one. The marks keep clear of the display.</summary>
public sealed class OrderMarks(PhoneOrders phone)
{
    const float LookEvery = 0.3f;                                         // seconds
    const float MostDrift = 0.03f;                                        // metres that a mark may be off
    const float MarkSize = 0.3f;                                          // metres
    const float PictureSize = 0.24f;                                      // metres
    const float AbovePlace = 0.3f;                                        // metres over the compartment
    const float BeforePlace = 0.32f;                                      // metres in front of it
    const float OverLid = 0.25f;                                          // metres over a chest's lid
    const float OverUnit = 0.3f;                                          // metres that a covered mark rises over its unit
    const float FreeBeside = 0.15f;                                       // metres beside a mark's middle that must be free
    const float AstrayBeyond = 0.6f;                                      // metres from its shelf: it went astray
    const float ThumbShare = 0.075f;                                      // share of the screen's height
    const float LeastThumb = 70;                                          // pixels
    const float HopSeconds = 0.9f;                                        // while a mark shows where it is
    const float LongestGlide = 2;                                         // seconds at most until the camera is there
    const float HintSeconds = 3;
    const float HintLift = 30;

    const float RoundFace = 0.45f;                                        // metres round somebody's face, until the next look

    static readonly Material[] onTop = [new("OrderMark", Look.Sprite) { OnTop = true }];
    static readonly Material[] behindPeople = [new("OrderMark", Look.Sprite)];        // nobody wears a mark on the forehead
    static readonly Color back = new(1, 0.97f, 0.91f, 0.96f);

    readonly Dictionary<Section, Node> marks = [];
    readonly List<Section> gone = [];
    readonly List<Area> covered = [];
    float lookAt, hopUntil;
    Node? hopping;

    ShopDirector Shop => phone.Shop;
    ShopHud Hud => Shop.Hud;

    /// <summary>How many pixels around a small thing a tap still means it.</summary>
    public static float Reach => MathF.Max(LeastThumb, ThumbShare * Screen.Height);

    /// <summary>Compartments that are marked now.</summary>
    public IReadOnlyCollection<Section> Marked => marks.Keys;

    public void Step(PhoneOrderSave order)
    {
        if (Time.Real < lookAt) return;
        lookAt = Time.Real + LookEvery;
        Seek(order);
    }

    /// <summary>Has the marks look again at once, because something was taken.</summary>
    public void Refresh() => lookAt = 0;

    public void Clear()
    {
        if (marks.Count == 0) return;
        foreach (var mark in marks.Values) Remove(mark);
        marks.Clear();
        lookAt = 0;
    }

    /// <summary>For developers: tells of marks that float beside their shelf.</summary>
    public IEnumerable<Finding> Astray()
    {
        foreach (var (section, mark) in marks)
        {
            if (!section.Alive || !mark.Alive || MathF.Abs(mark.Position.X - section.Node.Position.X) <= AstrayBeyond) continue;
            yield return new($"The mark for {section.Product?.Id} floats beside its shelf", mark.Position);
        }
    }

    void Seek(PhoneOrderSave order)
    {
        if (!Shop.Roaming)
        {
            Clear();
            return;
        }
        covered.Clear();
        Hud.Blockers(covered);
        gone.Clear();
        foreach (var (section, mark) in marks)
            if (!Wanted(section, order)) gone.Add(section);
            else if (mark != hopping || Time.Real >= hopUntil) Follow(mark, PlaceOf(section, out _));
        foreach (var section in gone)
        {
            Remove(marks[section]);
            marks.Remove(section);
        }
        foreach (var section in phone.Shelves())
        {
            if (marks.ContainsKey(section) || !Wanted(section, order) || !Settled(section.Unit)) continue;
            marks[section] = Make(PlaceOf(section, out _));
        }
        foreach (var mark in marks.Values)
        {
            var paint = Shop.Bird.Helps || BehindSomebody(mark.Position) ? behindPeople : onTop;
            foreach (var part in mark.Children)
                if (part.Get<SpriteRenderer>() is { } picture && picture.Materials != paint) picture.Materials = paint;
        }
    }

    // Whether somebody's head is between the eye and that place.
    bool BehindSomebody(Vector3 place)
    {
        var eye = Shop.View.Node.Position;
        var sight = place - eye;
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (!body.Walker.Alive) continue;
            var face = body.Node.Position + Grown.FaceAt - eye;
            var share = Vector3.Dot(face, sight) / sight.LengthSquared();
            if (share is > 0 and < 1 && Vector3.Distance(face, share * sight) < RoundFace) return true;
        }
        return false;
    }

    bool Wanted(Section section, PhoneOrderSave order) =>
        section is { Alive: true, Unit.Alive: true, Count: > 0 }
        && section.Unit.Floor == Shop.ViewFloor
        && order.Wants(section.Product) != null
        && Shop.Bird.PicksFrom != section;

    // Whether a unit of the middle row that was lowered out of the view has come up again.
    static bool Settled(Unit unit) => !unit.InMiddle || MathF.Abs(unit.Node.Position.Y - unit.FootY) < 0.02f || !unit.Node.Tweening();

    static void Follow(Node mark, Vector3 place)
    {
        if (Vector3.DistanceSquared(mark.Position, place) <= MostDrift * MostDrift) return;
        mark.StopTweens();
        mark.Scale = Vector3.One;
        mark.MoveToWorld(place, 0.25f).Ease(Ease.OutCubic);
        Breathe(mark);
    }

    Node Make(Vector3 place)
    {
        var mark = new Node("OrderMark", Shop.Node) { Position = place };
        mark.Add(new Billboard { View = Shop.View });
        Picture("Badge", Shop.Catalog.Disc, default, MarkSize, 5).Color = back;
        Picture("Crate", Shop.Catalog.Icon("crate"), new(0, 0.004f, -0.002f), PictureSize, 6);
        mark.Scale = default;
        mark.ScaleTo(1, 0.3f).Ease(Ease.OutBack).OnDone(() => Breathe(mark));
        return mark;

        SpriteRenderer Picture(string name, Sprite? sprite, Vector3 at, float width, int order)
        {
            var place = new Node(name, mark) { LocalPosition = at, Scale = new(width / MathF.Max(0.01f, sprite?.Size.X ?? 1)) };
            return place.Add(new SpriteRenderer { Sprite = sprite, Order = order, Materials = onTop });
        }
    }

    static void Breathe(Node mark) => mark.ScaleTo(1.12f, 0.55f).Ease(Ease.InOutSine).Loop(yoyo: true);

    // Where they float ---------------------------------------------------------------------------------------------------------

    /// <summary>Where a compartment's mark floats: before it, or over a chest's lid.</summary>
    public static Vector3 PlainPlace(Section section)
    {
        var at = section.Node.Position;
        if (section.Unit is not { IsFreezer: true, Hit: { Alive: true } box }) return new(at.X, at.Y + AbovePlace, at.Z - BeforePlace);
        return new(at.X, TopOf(box) + OverLid, box.Bounds.Center.Z - box.Bounds.Size.Z / 2);
    }

    static float TopOf(BoxCollider box) => box.Bounds.Center.Y + box.Bounds.Size.Y / 2;

    // `seen`: on the screen, and no button lies over it. One that would be covered rises over its unit.
    Vector3 PlaceOf(Section section, out bool seen)
    {
        var place = PlainPlace(section);
        seen = IsFree(place);
        if (seen) return place;
        float top = section.Unit.Hit is { Alive: true } box ? TopOf(box) : section.Node.Position.Y + 0.4f;
        var raised = place with { Y = MathF.Max(top + OverUnit, place.Y + OverUnit) };
        seen = IsFree(raised);
        return seen ? raised : place;
    }

    bool IsFree(Vector3 place)
    {
        if (Shop.ScreenPoint(place) is not { } at) return false;
        var beside = Shop.View.ToScreen(place + Shop.View.Node.Right * FreeBeside);
        float margin = MathF.Abs(beside.X - at.X);
        foreach (var area in covered)
        {
            var aside = MathF.Abs(at.X - area.X - area.Width / 2) < area.Width / 2 + margin;
            var above = MathF.Abs(at.Y - area.Y - area.Height / 2) < area.Height / 2 + margin;
            if (aside && above) return false;
        }
        return true;
    }

    // Taps -----------------------------------------------------------------------------------------------------------------------

    readonly GoneMarks goneMarks = new();

    public bool Tap(Vector2 at)
    {
        if (!phone.Working || SectionUnder(at) is not { } chosen) return goneMarks.WasUnder(at);
        goneMarks.Add(at);
        phone.Pick(chosen);
        return true;
    }

    void Remove(Node mark)
    {
        if (!mark.Alive) return;
        if (Shop.ScreenPoint(mark.Position) is { } at) goneMarks.Add(at);
        mark.Destroy();
    }

    /// <summary>The mark under the finger, the compartment behind it, or the nearest mark.</summary>
    public Section? SectionUnder(Vector2 at)
    {
        if (marks.Count == 0 || !Shop.Roaming) return null;
        float reach = Reach, least = reach, first = float.MaxValue;
        Section? nearest = null, hit = null;
        var ray = Shop.View.RayAt(at);
        foreach (var (section, mark) in marks)
        {
            if (!section.Alive || !mark.Alive) continue;
            var far = Shop.View.OnScreen(mark.Position) is { } point ? Vector2.Distance(point, at) : float.MaxValue;
            if (far < least) (nearest, least) = (section, far);
            if (Meets(section, ray, out float distance) && distance < first) (hit, first) = (section, distance);
        }
        return least < reach / 2 ? nearest : hit ?? nearest;
    }

    static bool Meets(Section section, Ray ray, out float distance)
    {
        var (to, half) = (section.Node.ToLocal, section.InnerSize / 2);
        var from = Vector3.Transform(ray.From, to) - new Vector3(0, half.Y, 0);
        distance = float.MaxValue;
        return BoxCollider.Meets(from, Vector3.TransformNormal(ray.Along, to), half, ref distance);
    }

    // Leading the player to them ---------------------------------------------------------------------------------------------------

    /// <summary>Brings something to pick into sight, because the order was just taken.</summary>
    public void ShowFirst(PhoneOrderSave order)
    {
        if (Shop.Mode != ShopMode.Roam) return;
        covered.Clear();
        Hud.Blockers(covered);
        Section? nearest = null;
        SortedSet<int> elsewhere = [];
        foreach (var section in phone.Shelves())
        {
            if (order.Wants(section.Product) == null) continue;
            if (section.Unit.Floor != Shop.ViewFloor)
            {
                elsewhere.Add(section.Unit.Floor);
                continue;
            }
            PlaceOf(section, out bool seen);
            if (seen) return;
            if (nearest == null || Away(section) < Away(nearest)) nearest = section;
        }
        if (nearest != null) Shop.Camera.Roam(nearest.Node.Position.X);
        else if (elsewhere.Count == 1) Hud.Toast(Tr.F("Siparişin ürünleri {0} katında", new Storey(elsewhere.Min)));
        else if (elsewhere.Count > 1) Hud.Toast(Tr.F("Siparişin ürünleri şu katlarda: {0}", Tr.Listed(elsewhere.Select(ShopFloors.Name))));
    }

    float Away(Section section) => MathF.Abs(section.Node.Position.X - Shop.Camera.X);

    /// <summary>Leads from a line on the order's card to the shelf that has the product.</summary>
    public void LeadTo(ProductDefinition product)
    {
        Section? best = null;
        foreach (var section in phone.Shelves())
            if (section.Product == product && (best == null || Rank(section) < Rank(best))) best = section;
        Hud.CloseModal();
        if (best == null)
        {
            Hud.Refuse(Tr.F("{0} hiçbir rafta yok", product));
            return;
        }
        Shop.Haptics?.Play(HapticType.Selection);
        if (Shop.Mode == ShopMode.Roam) Shop.Run(Glide(best));

        float Rank(Section section) => (section.Unit.Floor == Shop.ViewFloor ? 0 : 1 + section.Unit.Floor) * 1000 + Away(section);
    }

    IEnumerator Glide(Section section)
    {
        if (Shop.ViewFloor != section.Unit.Floor) Shop.Camera.GoToFloor(section.Unit.Floor);
        for (float until = Time.Real + LongestGlide; Shop.Camera.FloorMoving && Time.Real < until;) yield return null;
        if (!Stays()) yield break;
        Shop.Camera.Roam(section.Node.Position.X);
        yield return null;
        for (float until = Time.Real + LongestGlide; (Shop.Camera.Busy || Shop.Camera.IsGliding) && Time.Real < until;) yield return null;
        if (!Stays() || phone.Order is not { Complete: false } order || !phone.Working) yield break;
        Seek(order);
        if (marks.GetValueOrDefault(section).IfAlive is { } mark) HopUp(mark);
        else if (section.Product is { } product && order.lines.Find(line => line.product == product.Id) is { } line)
        {
            var count = $"{product.DisplayName}  {Math.Min(line.have, line.want)}/{line.want}";
            Hud.ShowHint(count, () => Stays() ? Hud.OnScreen(PlainPlace(section)) : null, HintSeconds, HintLift);
        }

        bool Stays() => section.Alive && Shop.Roaming && Shop.ViewFloor == section.Unit.Floor;
    }

    // Lets a mark hop, to show where it is.
    void HopUp(Node mark)
    {
        (hopping, hopUntil) = (mark, Time.Real + HopSeconds);
        mark.StopTweens();
        mark.Scale = Vector3.One;
        mark.PunchScale(new(0.6f), HopSeconds, 5, 0.5f).OnDone(() => Breathe(mark));
        WorldFx.Twinkle(mark.Position, WorldFx.Gold, 4, 0.8f);
        Shop.Sounds.Pickup();
    }
}
