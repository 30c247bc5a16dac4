namespace Pennyway;

/// <summary>The quick till: small baskets pay there by themselves, with a card. It keeps its room on the middle lane,
/// steps aside for new counters, and closes when they leave it none.</summary>
public sealed partial class QuickTill(ShopDirector shop) : Feature(shop)
{
    public const int Cost = 100000;                                       // cents
    public const int FromLevel = 10;

    const int UsedWorth = 70000;                                          // cents
    const int PowerADay = 250;                                            // cents
    const float ScanSeconds = 0.85f;                                      // from one thing to the next
    const float HintAfter = 3;                                            // seconds
    const float SameXWithin = 0.01f;                                      // metres

    static readonly Vector3 bodyMiddle = new(-0.3f, 0.5f, 0), bodySize = new(1.38f, 1, 0.62f);

    Checkout? till;
    QuickTillLane? lane;
    QuickTillCard? card;
    QuickTillPlace place;
    Vector3 firstPlace;                                                   // where it stands until the player moves it
    bool parked, mustMove, moving, guards;

    /// <summary>Whether the quick till was bought and not sold again, wherever it stands.</summary>
    public bool Bought => State.Data.kiosk;
    public bool Declined => State.Data.kioskRemoved;
    public bool Owned => State.Data.kiosk && till.Alive;
    public bool Parked => parked && Owned;
    public Checkout? Counter => Owned ? till : null;
    public int Served => till.Alive ? till.ServedToday : 0;

    /// <summary>The cents that the quick till gives back: all of its price once its place was taken away.</summary>
    public int Refund => parked ? Cost : UsedWorth;

    public override int Takings => till.Alive ? till.TakingsToday : 0;
    public override int Power => Owned ? PowerADay : 0;

    /// <summary>Keeps room for it before the units are loaded, so that the shop stays long enough.</summary>
    public void HoldRoom()
    {
        if (World.Find(Names.QuickTill) is not { } node || node.Get<Checkout>() is not { } counter) return;
        (till, firstPlace) = (counter, node.Position);
        lane = new(Grid, node.Child("ShopperSpot")?.LocalPosition.X ?? 0);
        place = State.Data.kioskMoved ? new(State.Data.kioskX, State.Data.kioskLeft) : new(firstPlace.X, Left: false);
        Grid.QuickTill = this;
    }

    /// <summary>Wall cells that the ground storey keeps for it, whatever its units need.</summary>
    public int Cells => Owned ? lane!.CellsFor(place) : 0;

    /// <summary>Whether the quick till stands, with its line, on a stretch of a storey's middle lane.</summary>
    public bool Takes(int floor, float from, float to)
    {
        if (!Owned || floor != 0) return false;
        var (low, high) = lane!.Span(place);
        return from < high && to > low;
    }

    /// <summary>Whether the quick till keeps a unit from that place: never while the units load, for they stay where they stood.</summary>
    public bool Refuses(int floor, float from, float to, Unit? unit) =>
        guards && Owned && !moving && !choosing && lane!.Refuses(place, floor, from, to, unit);

    public override void Start()
    {
        if (till is not { } counter) return;
        guards = true;
        Shop.Tills.Wire(counter);
        (counter.CardOnly, counter.AutoServe, counter.AutoInterval) = (true, true, ScanSeconds);
        if (Owned)
        {
            MoveTo(lane!.Fits(place) ? place : lane.Nearest(place.X) ?? place, animate: false);
            parked = !lane.Fits(place);
        }
        counter.Node.Active = Owned;
        Letter(counter.Node);
        if (counter.Node.Child(Names.QuickTillDisc) is { } disc) _ = new QuickTillDisc(counter, disc);
        Shop.Editing.Build.Tapped += TapEditing;
        Serve();
        Grid.Changed += KeepClear;
        if (Owned) Grid.Refit();
    }

    // Its board speaks the player's language, as the other tills' do.
    void Letter(Node counter)
    {
        if (counter.Child(Names.QuickTillSign)?.Get<WorldText>() is not { } board) return;
        board.Text = Tr.Uppered(Tr.Get("Hızlı kasa"));
        board.Font = Shop.Catalog.Signs(board.Text);
    }

    public override IEnumerable<Finding> Check()
    {
        if (Owned && !parked && !lane!.Fits(place)) yield return new("takes shoppers where it has no room", till!.Node.Position);
    }

    public override void Morning()
    {
        if (till.Alive) till.TakingsToday = till.ServedToday = 0;
        askAfter = Time.Real + MorningAskAfter;
        mayAsk = parked;
    }

    public override void Keep(ShopDaySave day)
    {
        day.SetCount(ShopDaySave.QuickTillServed, Served);
        day.SetCount(ShopDaySave.QuickTillTakings, Takings);
    }

    public override void Resume(ShopDaySave day)
    {
        if (!till.Alive) return;
        till.ServedToday = day.Count(ShopDaySave.QuickTillServed);
        till.TakingsToday = day.Count(ShopDaySave.QuickTillTakings);
    }

    public override void Step()
    {
        if (mustMove && !Busy) KeepClear();
        MindChoice();
        ShowTag();
    }

    bool Busy => till is { Serving.Alive: true };

    // Shoppers find it only while it has its place.
    void Serve() => People.Tills.QuickTill = Owned && !parked ? till : null;

    // Buying and selling -----------------------------------------------------------------------------------------------

    public void Buy()
    {
        if (till is not { } counter || Owned || !Reached(FromLevel)) return;
        if ((lane!.Fits(place) ? place : lane.Nearest(place.X)) is not { } free)
        {
            Refuse(Tr.Get("Hızlı kasaya başka yer yok: orta sırada yer aç"));
            return;
        }
        if (!Shop.Purse.Spend(Cost, MoneyReason.QuickTill)) return;
        (State.Data.kiosk, State.Data.kioskRemoved, parked) = (true, false, false);
        State.MarkDirty();
        MoveTo(free, animate: false);
        counter.Node.Active = true;
        Shop.Tills.Greet();
        Serve();
        Grid.Commit();
        counter.Node.Scale = default;
        counter.Node.ScaleTo(1, 0.5f).Ease(Ease.OutBack);
        Camera.Show(counter.Node.Position + bodyMiddle);
        WorldFx.Ribbons(counter.Node.Position + new Vector3(0, 1.2f, 0), 12);
        Sounds.Goal();
        Haptics?.Play(HapticType.Success);
        Hud.Toast(Tr.Get("Hızlı kasa açıldı: sıra uzayınca en çok 5 parça alan kendi okutur"));
        Shop.Later(HintAfter, () => { if (Owned) Hud.Toast(Tr.Get("Hızlı kasaya dokun: taşıyabilir ya da kaldırabilirsin")); });
    }

    public void Sell()
    {
        if (!Owned || SaysBusy()) return;
        var refund = Refund;
        var node = till!.Node;
        StopChoosing();
        till.Line.Release();
        (State.Data.kiosk, State.Data.kioskRemoved, parked) = (false, true, false);
        State.MarkDirty();
        Serve();
        FloorBlocks.Remove(till);
        Grid.Commit();
        Shop.Fx?.Play("pop", node.Position + new Vector3(bodyMiddle.X, 0.4f, 0), scale: 0.8f);
        node.StopTweens();
        node.ScaleTo(0, 0.3f).Ease(Ease.InBack).OnDone(() =>
        {
            if (!Owned) node.Active = false;
            node.Scale = Vector3.One;
        });
        Shop.Purse.Earn(refund, MoneyReason.SellUnit, node.Position + Vector3.UnitY);
        Sounds.Purchase();
        Haptics?.Play(HapticType.Medium);
        Hud.Toast(Tr.F("Hızlı kasa kaldırıldı · {0}", Money.Signed(refund)));
    }

    // Nobody is sent away in the middle of paying.
    bool SaysBusy()
    {
        if (Busy) Refuse(Tr.Get("Hızlı kasada müşteri var: biraz sonra dene"));
        return Busy;
    }

    // Its place --------------------------------------------------------------------------------------------------------

    // Moves the quick till if its place is taken, after every change of the layout.
    void KeepClear()
    {
        if (!Owned || moving || choosing) return;
        if (lane!.Fits(place))
        {
            mustMove = false;
            if (parked) Open("Hızlı kasa yeniden çalışıyor");
            return;
        }
        if (mustMove = Busy) return;
        if (lane.Nearest(place.X) is not { } free)
        {
            Park();
            return;
        }
        var turned = MathF.Abs(free.X - place.X) < SameXWithin;
        till!.Line.Release();
        MoveTo(free, animate: !turned);
        if (parked) Open(turned ? "Hızlı kasa yeniden çalışıyor" : "Hızlı kasa yeni yerine geçti");
        else if (!turned) Hud.Toast(Tr.Get("Hızlı kasa biraz yana kaydı"));
    }

    void Open(string word)
    {
        (parked, mayAsk) = (false, false);
        Serve();
        Hud.Toast(Tr.Get(word));
    }

    void Park()
    {
        if (parked) return;
        (parked, mayAsk, askAfter) = (true, true, Time.Real + AskAfterParking);
        till!.Line.Release();
        Serve();
        Hud.Toast(Tr.Get("Hızlı kasanın önü kapandı: Düzenle'den taşı"));
    }

    void MoveTo(QuickTillPlace at, bool animate)
    {
        moving = true;
        place = at;
        var (node, from, to) = (till!.Node, till.Node.Position, firstPlace with { X = at.X });
        Remember();
        node.StopTweens();
        (node.Position, node.Scale) = (to, Vector3.One);
        LayLine(at.Left ? -1 : 1);
        if (Owned)
        {
            FloorBlocks.Add(till, new(to + bodyMiddle, bodySize), wallBehind: false);
            Grid.LayTillLines();
            Shop.Building.Follow();                                       // a bench may stand where its line runs now
        }
        if (animate) Hop(node, from, to);
        moving = false;
    }

    void Remember()
    {
        var moved = MathF.Abs(place.X - firstPlace.X) > SameXWithin || place.Left;
        if (!moved && !State.Data.kioskMoved) return;
        State.Data.kioskMoved = moved;
        if (moved) (State.Data.kioskX, State.Data.kioskLeft) = (place.X, place.Left);
        State.MarkDirty();
    }

    void LayLine(int way)
    {
        var first = till!.Counter.FirstPlace;
        var line = new Vector3[QuickTillLane.LongestLine];
        for (var i = 0; i < line.Length; i++) line[i] = first + new Vector3(way * QuickTillLane.LineStep * i, 0, i == 0 ? 0 : 0.05f);
        till.Line.Lay(line, first + new Vector3(way * 0.7f, 0, 0.55f));
    }

    void Hop(Node node, Vector3 from, Vector3 to)
    {
        if (!node.ActiveInTree) return;
        node.Position = from;
        var rest = node.LocalPosition + (to - from);
        var hop = new Sequence();
        hop.With(node);
        hop.Append(node.JumpTo(rest, 0.45f, 1, 0.42f).Ease(Ease.OutQuad));
        hop.Append(node.ScaleTo(new Vector3(1.04f, 0.93f, 1.04f), 0.07f));
        hop.Append(node.ScaleTo(1, 0.22f).Ease(Ease.OutBack));
        hop.CallAt(0.42f, () =>
        {
            Sounds.Shelf();
            Shop.Fx?.Play("pop", to + new Vector3(bodyMiddle.X, 0.05f, -0.35f), scale: 0.6f);
            Haptics?.Play(HapticType.Medium);
        });
        hop.OnKill(() => (node.LocalPosition, node.Scale) = (rest, Vector3.One));
    }
}
