namespace Pennyway;

/// <summary>Makes the storey in view shorter again: its last units move into the gaps before them, and the far wall follows.</summary>
public sealed class Shortening(ShopDirector shop) : Feature(shop)
{
    const float LookEvery = 1;                                            // seconds of real time
    const float GlideSeconds = 0.6f;
    const float GlideEvery = 0.04f;                                       // seconds between one unit and the next
    const float LastAfter = 0.4f;                                         // seconds after which the last one sets off at the latest
    const float PopHeight = 1.2f;                                         // metres

    ShortenTag? tag;
    ShortenCard? card;
    int gain;
    float lookAt;

    /// <summary>Whether the far wall glides to its new place.</summary>
    public bool WallGlides { get; private set; }

    /// <summary>How many wall cells the storey in view could lose.</summary>
    public int Gain
    {
        get
        {
            if (Time.Real < lookAt) return gain;
            lookAt = Time.Real + LookEvery;
            return gain = Plan().Gain;
        }
    }

    ShorterRoom Plan() => new(Grid, Shop.ViewFloor, Stays);

    public override void Step() => (tag ??= new(this)).Show(Shop.Mode == ShopMode.Build && !Shop.Guided && HandsFree);

    bool HandsFree => Shop.Editing.Build is { Carrying: false, Awaited: null };

    public void Ask()
    {
        if (Hud.ModalOpen || Shop.Mode != ShopMode.Build || Shop.Editing.Build.Carrying) return;
        Sounds.Click();
        var plan = Plan();
        (card ??= new(this)).Show(plan, Why(plan));
    }

    // Whether the unit can't move now: a till with somebody at it, a table with guests.
    bool Stays(Unit unit)
    {
        if (!unit.IsTill) return unit.Table is { Alive: true } table && table.Count(SeatState.Taken) > 0;
        foreach (var till in Shop.Tills.All)
            if (Shop.Tills.UnitOf(till) == unit) return till.Alive && (till.Line.Count > 0 || till.Serving.Alive);
        return false;
    }

    /// <summary>Why it doesn't get any shorter; null: it does.</summary>
    public static string? Why(ShorterRoom plan) => plan switch
    {
        { Gain: >= 1, KeptByUnits: true } => Tr.Get("Kasada müşteri var: sıra bitince biraz daha kısalır"),
        { Gain: >= 1 } => null,
        { KeptByUnits: true } => Tr.Get("Kasada müşteri var: sıra bitince yeniden dene"),
        { KeptByQuickTill: true } => Tr.Get("Hızlı kasa dükkânın sonunda duruyor: onu öne taşırsan dükkân kısalır"),
        { KeptByFloor: > 0 } => Tr.F("{0}. kat daha uzun: zemin kat onunla aynı boyda kalır. Önce o katı kısalt.", ShopFloors.Number(plan.KeptByFloor)),
        { LastUnit: { } last, CellsBefore: > ShopGrid.FirstRoomCells } => Tr.F("{0}: öne taşı, dükkân kısalsın", last.Kind),
        _ => Tr.Get("Dükkân ilk boyunda: daha kısa olamaz"),
    };

    /// <summary>Takes the view to what keeps the room long.</summary>
    public void ShowLimit()
    {
        var plan = Plan();
        if (plan.KeptByQuickTill && Shop.QuickTill.Counter is { } counter) Point(counter.Node.Position + new Vector3(-0.3f, 1.1f, -0.4f));
        else if (plan.KeptByFloor > 0) Hud.Toast(Tr.F("{0}. katta", ShopFloors.Number(plan.KeptByFloor)));
        else if (plan.LastUnit is { } last) Point(new(last.CenterX, ShopFloors.Base(last.Floor) + PopHeight, last.Node.Position.Z - 0.4f));
    }

    void Point(Vector3 at)
    {
        Camera.Roam(at.X);
        Shop.Fx?.Play("pop", at, scale: 1.2f);
    }

    public void Shorten()
    {
        var plan = Plan();
        if (plan.Gain < 1)
        {
            Refuse(Why(plan)!);
            return;
        }
        var stood = plan.Moves.ConvertAll(move => (move.Unit, move.Unit.Node.Position));
        WallGlides = true;
        try { Grid.Shorten(plan); }
        finally { WallGlides = false; }
        lookAt = 0;
        Glide(stood);
        Haptics?.Play(HapticType.Medium);
        Shop.Run(Told(Grid.RoomEndOn(plan.Floor), plan.CellsBefore - Grid.CellsOn(plan.Floor)));
    }

    static void Glide(List<(Unit Unit, Vector3 From)> stood)
    {
        var after = 0f;
        foreach (var (unit, from) in stood)
        {
            var to = unit.Node.Position;
            if (!unit.Alive || MathF.Abs(to.X - from.X) < 0.01f) continue;
            unit.Node.StopTweens();
            unit.Node.Position = from;
            unit.Node.MoveToWorld(to, GlideSeconds).Ease(Ease.InOutCubic).Delay(MathF.Min(after, LastAfter)).With(unit.Node);
            after += GlideEvery;
        }
    }

    IEnumerator Told(float end, int cells)
    {
        Camera.Roam(Camera.MaxX);
        yield return Wait.Seconds(0.55f);
        var (dice, foot) = (Dice.Free, ShopFloors.Base(Shop.ViewFloor));
        for (var i = 0; i < 5; i++)
        {
            Shop.Fx?.Play("pop", new(end - 0.3f + dice.Range(-0.2f, 0.2f), foot + dice.Range(0.2f, 2.2f), -0.4f - 1.2f * i), scale: 1.3f);
            Sounds.Place(PlaceSound.Soft, i);
            yield return Wait.Seconds(0.08f);
        }
        Sounds.Shelf();
        Hud.Toast(Tr.F("Dükkân kısaldı · {0}", Tr.F("{0} raf yeri", Math.Max(cells, 1))));
    }
}
