namespace Pennyway;

/// <summary>The close-up of one unit, in which the player fills it by hand. It is driven by touches and by the display's buttons.</summary>
public sealed partial class ShelfFingers(ShopDirector shop) : IShopTouch
{
    const string VisitOne = "shelf_visit_1";
    const string VisitTwo = "shelf_visit_2";
    const string VisitMore = "shelf_visit_3";
    public const string StockedOnce = "shelf_stocked";
    const float PanAfter = 0.05f;                                         // seconds until the view follows a choice

    ShopState State => shop.State;
    BoxInHands? Hands => shop.ShelfView.Hands;
    BoxRow? Row => shop.ShelfView.Row;

    /// <summary>Raised when the row of boxes and the take-back button have something new to show.</summary>
    public event Action? Changed;
    public void Tell() => Changed?.Invoke();

    /// <summary>What moves goods onto the unit, and off it.</summary>
    public Filling Filling => field ??= new(shop, this);

    public Unit? Unit { get; private set; }
    /// <summary>The product in the box in hand; null: the hands are empty.</summary>
    public ProductDefinition? Selected => State.HeldProduct;
    /// <summary>Whether a touch takes goods back into their boxes.</summary>
    public bool TakingBack { get; private set; }

    public void Enter(Unit target)
    {
        var fresh = !Unit.Alive;
        var carried = !fresh && target != Unit && Unit!.StockBanded && target.StockBanded ? BandHere : -1;
        if (Unit.Alive) Unit.SetFocused(false);
        Unit = target;
        target.SetFocused(true, shop.Prices);
        Forget();
        TakingBack = false;
        if (Selected is { } product && !target.Kind.Keeps(product))
        {
            shop.ShelfView.PutBoxBack();
            shop.Hud.Toast(Tr.F("{0} kolisi depoya kondu. Yeri: {1}", product, shop.ShelfView.HomeOf(product)));
        }
        if (fresh) Visit();
        Frame(carried);
        Changed?.Invoke();
        if (fresh) shop.Signs.NameHint(target);
    }

    public void Exit()
    {
        if (Unit.Alive) Unit.SetFocused(false);
        Unit = null;
        Forget();
        TakingBack = false;
    }

    /// <summary>Takes a product's box into the hands, or puts it back when it is there already.</summary>
    public void Select(ProductDefinition? product, bool frame = true)
    {
        if (product == null) return;
        TakingBack = false;
        if (frame) Tween.After(PanAfter, () =>
        {
            if (!Unit.Alive || Selected != product || Working) return;
            if (Banded) PanTo(new(panAt.X, BandPan(WantedRow())));
            else if (Unit.InMiddle && PlaceHere() is { } place) Reveal(place);        // a wide counter's ends lie under the buttons
        }, shop);

        if (Selected == product) shop.ShelfView.PutBoxBack();
        else if (Unit.Alive && !Unit.Kind.Keeps(product))
        {
            Refuse(Tr.F("{0} bu rafa uymaz. Yeri: {1}", product, shop.ShelfView.HomeOf(product)));
            return;
        }
        else if (State.BoxesOf(product) == 0)
        {
            Refuse(Tr.F("Depoda {0} kolisi yok", product));
            return;
        }
        else shop.ShelfView.TakeBox(product);
        Changed?.Invoke();
    }

    public void ToggleTakeBack()
    {
        if (!Unit.Alive) return;
        TakingBack = !TakingBack;
        shop.Sounds.Click();
        Changed?.Invoke();
    }

    void Refuse(string why) => shop.Hud.Refuse(why);

    // What the player has learned ---------------------------------------------------------------------------------------

    bool Seen(string key) => State.Seen(key);

    void Visit()
    {
        if (Seen(VisitMore) || Seen(StockedOnce)) return;
        var first = Seen(VisitOne) ? VisitTwo : VisitOne;
        State.Once(Seen(VisitTwo) ? VisitMore : first);
    }

    /// <summary>Whether the hand shows how to fill, on the first two visits until an item has been put;
    /// a bare row says itself what helps.</summary>
    public bool HintWanted => Row is { Bare: false } && !Seen(StockedOnce) && !Seen(VisitMore);
}
