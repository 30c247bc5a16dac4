namespace Pennyway;

/// Now and then, while nothing else speaks: one thing that the player should know.
partial class MarketDirector
{
    const float HintEvery = 1.5f, HintStays = 5;                          // seconds of real time
    const float OverButton = 110, OverPlace = 26;                         // pixels from what is pointed at up to the bubble
    const int ManyWaiting = 3, PosLevel = 7;

    /// Whoever found the card without being told needs no telling.
    public const string LicencesTold = "licenses", NotebookTold = "notebook";

    /// Told once in a shop's life, the first that is due. `After` is the day's time in seconds.
    static readonly (string Key, string Button, string Text, float After, Func<MarketDirector, bool> When)[] FirstHints =
    [
        ("floorarrows", "FloorUp", "Kat değiştirmek için sağdaki oklara dokun", 0, shop => shop.Camera.Raised && (shop.OpenFloors > 1 || shop.FloorAllowed(1))),
        (LicencesTold, "Order", "Yeni ürünler: Toptancı'da <b>Lisanslar</b>'a bak", 0, shop => shop.State.Day > 1),
        (NotebookTold, "Notebook", "Defter: albüm ve müdavimler burada", 40, shop => shop.State.Day > 1)
    ];

    readonly Dictionary<string, float> hintAgain = [];                    // real time from which a hint may come again
    float nextHint;

    /// A tip from the staff's side while shoppers wait: its text and the button it points at.
    public Func<int, (string Text, string Button)?> StaffQueueTip { get; set; } = static _ => null;

    partial void HintTick()
    {
        if (Time.Real < nextHint) return;
        nextHint = Time.Real + HintEvery;
        if (!open || afterHours || mode != MarketMode.Roam || Hud.ModalOpen || Hud.HintShowing || Guided) return;
        if (closing ? LastQueueHint() : !prepping && (Hud.ToastShown == null && AskForFood() || FirstHint() || QueueHint() || FreshHint())) return;
        Any(this, static (feature, _) => feature.Hint());
    }

    public bool HintDue(string key) => Time.Real >= hintAgain.GetValueOrDefault(key);

    public void Hint(string key, float cooldown, string text, Func<Vector2?> anchor, bool button)
    {
        hintAgain[key] = Time.Real + cooldown;
        Hud.ShowHint(text, anchor, HintStays, button ? OverButton : OverPlace);
    }

    public void HintAt(string key, float cooldown, string text, string button) => Hint(key, cooldown, text, () => Hud.ScreenOf(button), button: true);

    bool FirstHint()
    {
        foreach (var (key, button, text, after, when) in FirstHints)
        {
            if (State.Data.seen.Contains(key) || dayTime < after || !when(this)) continue;
            State.Data.seen.Add(key);
            State.MarkDirty();
            HintAt(key, 60, Tr.Get(text), button);
            return true;
        }
        return false;
    }

    bool QueueHint()
    {
        int waiting = WaitingForPlayer(arrived: false);
        if (waiting < ManyWaiting || !HintDue("queue") || QueueTip(waiting) is not var (text, button)) return false;
        HintAt("queue", 45, text, button);
        return true;
    }

    /// The day can't end while somebody still waits for the player.
    bool LastQueueHint()
    {
        int waiting = WaitingForPlayer(arrived: true);
        if (waiting == 0 || MainTill.AutoServe || !HintDue("lastqueue")) return false;
        HintAt("lastqueue", 12, Tr.F("Kasada {0} kişi bekliyor: <b>Kasa</b>'ya geç", waiting), "Till");
        return true;
    }

    (string Text, string Button)? QueueTip(int waiting)
    {
        if (!MainTill.AutoServe && !SmartPos && Progress.Level >= PosLevel) return (Tr.F("Kasada {0} kişi bekliyor: <b>Akıllı POS</b> kartla ödemeyi hızlandırır", waiting), "Edit");
        return StaffQueueTip(waiting) ?? (MainTill.AutoServe ? null : (Tr.F("Kasada {0} kişi bekliyor: <b>Kasa</b>'ya geç", waiting), "Till"));
    }

    /// The way of a product that was never sold: a unit for it, an order, the shelf. True also when it is already on its way.
    bool FreshHint()
    {
        if (!HintDue("fresh") || NewestUnsold() is not { } product) return false;
        var name = product.DisplayName;
        int floor = ShopFloors.Of(product);
        if (HomeUnit(product) is { } unit && HasRoomFor(unit, product))
        {
            if (State.Units(product) > 0) Hint("fresh", 50, Tr.F("<b>{0}</b> depoda: rafa dokunup yerleştir", name), () => UnitPoint(unit), unit.Floor != ViewFloor);
            else if (CafeBar.IsBaked(product)) return false;              // nobody delivers it
            else if (Orders.Pending(product) == 0 && !CanAfford(Ordering.BoxPrice(product))) return false;
            else if (Orders.Pending(product) == 0) HintAt("fresh", 50, Tr.F("Yeni ürün <b>{0}</b>: toptancıdan sipariş ver", name), "Order");
            return true;
        }
        var buy = UnitToBuy(product, Catalog, Progress);
        if (HomeUnit(product) != null && !CanAfford(buy?.Price ?? 0)) return false;            // its shelves are full, and another must wait
        var kind = buy is { } known && Progress.IsUnlocked(known) ? known.DisplayName : Tr.Get("uygun bir raf");
        var text = floor == ViewFloor ? Tr.F("Yeni ürün <b>{0}</b>: önce bir {1} kur", name, Tr.Lowered(kind)) : Tr.F("Yeni ürün <b>{0}</b>: {1}. katta bir {2} kur", name, floor + 1, Tr.Lowered(kind));
        Hint("fresh", 50, text, () => Hud.ScreenOf(floor == ViewFloor ? "Edit" : TowardsFloor(floor)), button: true);
        return true;
    }

    ProductDefinition? NewestUnsold()
    {
        ProductDefinition? newest = null;
        HashSet<ProductDefinition>? shelved = null;
        foreach (var product in Catalog.Products)
        {
            if (newest != null && product.UnlockLevel < newest.UnlockLevel || Album.Known(product) || !ProductOpen(product)) continue;
            shelved ??= [.. from unit in Grid.Units from section in unit.Sections where section.Count > 0 && section.Product != null select section.Product];
            if (!shelved.Contains(product)) newest = product;
        }
        return newest;
    }

    Vector2? UnitPoint(Fixture unit)
    {
        if (!unit.Alive) return null;
        return unit.Floor == ViewFloor ? ScreenPoint(unit.Node.Position + new Vector3(0, unit.Definition.Height + 0.1f, -unit.Definition.Depth)) : Hud.ScreenOf(TowardsFloor(unit.Floor));
    }

    string TowardsFloor(int floor) => floor > ViewFloor ? "FloorUp" : "FloorDown";
}
