namespace Pennyway;

/// <summary>The café's oven: the player bakes with a tap, the barista by the player's rules.
/// Whoever bakes, the shop pays, and the tray goes to the storeroom.</summary>
public sealed partial class Bakery(ShopDirector shop) : Feature(shop)
{
    public const string BaristaSpent = "staff_barista_spent";
    const string NewsSeen = "bake_settings_16";

    KeptSection<BakeSettingsSave>? kept;
    Node? choice;                                                         // the card on which the player chooses a pastry

    /// <summary>The café's oven, only while the café is open.</summary>
    public Oven? Oven => Shop.Cafe.Bar?.Oven;
    public bool Holds(ProductDefinition pastry) => State.Data.ovenProduct == pastry.Id;

    public BakeSettings Rules => field ??= ReadRules();

    BakeSettings ReadRules()
    {
        kept = new(Shop.Saves, "market_bakes", "[Bake] The oven settings' section could not be read (all \"Otomatik\" this session)");
        var read = new BakeSettings(kept.Data, kept.Mark);
        read.Changed += () => lookUntil = 0;
        return read;
    }

    /// <summary>Opens the card of what the barista bakes by herself; `back`: what its close button leads to.</summary>
    public void OpenRules(Action? back)
    {
        Sounds.Click();
        new BakeRulesCard(this).Show(back);
    }

    public override bool Offers(string task) => task == Deeds.Bake && Oven != null;

    public override void Morning()
    {
        if (Oven != null && Shop.Staff.Count(StaffRole.Barista) > 0 && State.Once(NewsSeen) && Rules.Default)
            Shop.TodayNote.Tell("clipboard", Tr.Get("Fırın ayarları geldi: barista ne kadar pişirsin, fırından seç"));
    }

    /// <summary>Takes over the café's new oven: what baked when the game ended bakes on.</summary>
    public void Light(Oven oven)
    {
        if (Catalog.Product(State.Data.ovenProduct) is { } product) oven.Restore(product, State.Data.ovenReady ? 0 : State.Data.ovenLeft);
        oven.Changed += () =>
        {
            Remember(oven);
            State.MarkDirty();
        };
    }

    public override void Step()
    {
        if (Oven is not { Baking: not null } oven) return;
        State.Data.ovenLeft = oven.SecondsLeft;                           // whoever saves next saves it too
        if (oven.Ready) oven.Stuck = !RoomForTray;
    }

    void Remember(Oven oven)
    {
        State.Data.ovenProduct = oven.Baking?.Id ?? "";
        State.Data.ovenLeft = oven.SecondsLeft;
        State.Data.ovenReady = oven.Ready;
    }

    bool RoomForTray => Shop.Storeroom.Used < Shop.Storeroom.Capacity;

    /// <summary>Cents for one tray: flour and butter cost what they cost, whatever the shop asks for the cake.</summary>
    public int CostOf(ProductDefinition pastry) => Oven.IngredientCost(pastry, pastry.MarketPrice * PriceBook.AutoPercent / 100);

    public override IEnumerable<Finding> Check()
    {
        if (Oven is not { } oven) yield break;
        if (oven.Baking is { } pastry && !pastry.Baked) yield return new($"{pastry.Id} is in the oven", Shop.Cafe.Bar!.OvenTop);
        var (baking, saved) = (oven.Baking?.Id ?? "", State.Data.ovenProduct ?? "");
        if (baking != saved) yield return new($"the oven holds '{baking}', the save '{saved}'", Shop.Cafe.Bar!.OvenTop);
    }

    // By hand --------------------------------------------------------------------------------------------------------

    /// <summary>Whether the player is looking at what could be baked: the barista leaves the oven alone.</summary>
    public bool Choosing => choice.Alive;

    public void TapOven()
    {
        if (Oven is not { } oven) return;
        if (oven.Ready)
        {
            if (!TakeOut()) Refuse(Tr.Get("Depo dolu: tepsi fırında bekliyor. Rafları doldur ya da depoyu büyüt"));
            return;
        }
        Sounds.Click();
        if (oven.Baking is { } baking) Hud.ToastNow(Tr.F("{0} pişiyor: {1} sn", baking, (int)MathF.Ceiling(oven.SecondsLeft)));
        else choice = new BakeCard(this).Show();
    }

    public void BakeByHand(ProductDefinition pastry)
    {
        if (!Bake(pastry)) return;
        if (!RoomForTray) Hud.ToastNow(Tr.Get("Depo dolu: tepsi, depoda yer açılana dek fırında bekler"));
        if (State.Once("baked")) Hud.Toast(Tr.F("Fırında {0}! Pişince fırına dokun, tepsiyi depoya al", pastry));
    }

    /// <summary>Pieces that came out of the oven since the game started.</summary>
    public int Baked { get; private set; }
    public event Action? TrayOut;

    // Pays the ingredients and lights the oven; false when either can't be.
    bool Bake(ProductDefinition pastry)
    {
        var cost = CostOf(pastry);
        if (Oven is not { Baking: null } oven || !Shop.Purse.Spend(cost, MoneyReason.Bake)) return false;
        Shop.Kept.AddCount(ShopDaySave.Ingredients, cost);
        oven.Bake(pastry);
        return true;
    }

    /// <summary>Puts the tray into the storeroom; false when none is ready or no box fits there.</summary>
    public bool TakeOut()
    {
        if (!RoomForTray || Oven?.TakeOut() is not { } pastry) return false;
        var pieces = Oven.TraySize(pastry);
        State.Add(pastry, pieces);
        Baked += pieces;
        TrayOut?.Invoke();
        Shop.Storeroom.PileOn(Cafe.Floor)?.Refresh(true);
        Shop.Later(OvenDoor.TrayComes, () => Hud.Toast(Tr.F("+{0} {1} depoda", pieces, pastry)));        // once it is seen
        Shop.Report(Deeds.Bake);
        State.Once("tray");
        Shop.Diary.Write("first_tray", Tr.F("Fırından ilk tepsi çıktı: {0}! Ben de burnumla yardım ettim.", pastry.DisplayName), pastry.Id,
            at: Shop.Cafe.Bar!.OvenTop);
        return true;
    }
}
