namespace Pennyway;

/// <summary>The player's purse: what features earn and spend goes through here;
/// only the tills put their sales straight into the wallet.</summary>
public sealed class Purse(ShopDirector shop) : Feature(shop)
{
    const int FewestCoins = 3;                                            // that fly
    const int MostCoins = 12;
    const float CloseWithin = 0.7f;                                       // metres from the work that a close-up shows

    static readonly Vector3 overPlace = new(0, 0.35f, 0);                 // metres over the payer's place: coins burst in no face

    IEconomyService? economy;
    CoinFly? coinFly;
    float? spentAt;                                                       // when the player last spent money, in real time

    /// <summary>What the shop has, in cents.</summary>
    public long Coins => economy?.Get(economy.Soft) ?? 0;
    public bool IsCoins(CurrencyChangedEvent change) => economy != null && change.Currency == economy.Soft;
    public bool CanAfford(long amount) => economy?.CanAfford(economy.Soft, amount) == true;
    public CurrencyDefinition? Currency => economy?.Soft;

    /// <summary>Adds money that was earned; coins fly from a point on the screen, or from above the people in its middle.</summary>
    public void Earn(int amount, MoneyReason reason, Vector2? from = null)
    {
        if (amount < 1 || economy == null) return;
        economy.Add(economy.Soft, amount, reason.ToString());
        FlyCoins(amount, from ?? Shop.Tills.CoinsFrom ?? new(Screen.Width * 0.5f, Screen.Height * 0.24f));
    }

    /// <summary>Adds money that was earned; coins fly from above the place in the shop where somebody pays,
    /// at the player's own till from the payer on the screen.
    /// Where the picture shows another place none fly: the purse just counts up.</summary>
    public void Earn(int amount, MoneyReason reason, Vector3 place)
    {
        if (Shop.Tills.PlayerTakes(place) && Shop.Tills.CoinsFrom is { } payer) Earn(amount, reason, payer);
        else if (Seen(place) != null) Earn(amount, reason, Towards(place + overPlace));
        else if (amount > 0) Give(amount, reason);
    }

    /// <summary>Where on the screen the picture shows that place; null: it shows another one, or a card lies over it.</summary>
    public Vector2? Seen(Vector3 place)
    {
        if (Hud.ModalOpen || Camera.FloorMoving || ShopFloors.At(place.Y) != Shop.ViewFloor) return null;
        return Shop.Mode switch
        {
            ShopMode.Shelf or ShopMode.Cellar or ShopMode.Home or ShopMode.Window => null,
            ShopMode.Routine when Shop.Handwork.LooksAt is not { } work || Vector3.Distance(work, place) > CloseWithin => null,
            _ => Shop.ScreenPoint(place),
        };
    }

    public Vector2 Towards(Vector3 place)
    {
        var at = View.ToScreen(place);
        return Vector2.Clamp(at.Z < 0 ? new(-at.X, -at.Y) : new(at.X, at.Y), default, new(Screen.Width, Screen.Height));
    }

    /// <summary>Adds money without a word or a flying coin.</summary>
    public void Give(int cents, MoneyReason reason) => economy?.Add(economy.Soft, cents, reason.ToString());

    /// <summary>Takes money, if there is enough, without a word.</summary>
    public bool Pay(int cents, MoneyReason reason) => economy?.TrySpend(economy.Soft, cents, reason.ToString()) == true;

    /// <summary>Takes money, if there is enough; false, and a word about it, when the purse is too light.</summary>
    public bool Spend(int amount, MoneyReason reason)
    {
        if (!Pay(amount, reason))
        {
            Refuse(Lacks(amount));
            return false;
        }
        Settle();
        return true;
    }

    /// <summary>Ends a payment, with money or a ticket:
    /// the second tap of a double one pays for nothing, also where the same button offers the next step at once.</summary>
    public void Settle()
    {
        spentAt = Time.Real;
        Ui.Settle(CardKit.AnswerAfter);
    }

    /// <summary>Whether money was spent so lately that a second press still belongs to that.</summary>
    public bool JustSpent => Time.Real < spentAt + CardKit.AnswerAfter;

    /// <summary>What to tell whoever can't pay so many cents.</summary>
    public string Lacks(int amount) =>
        Coins < amount ? Tr.F("Paran yetmedi: {0} daha lazım", Money.Format(amount - Coins)) : Tr.Get("Paran yetmiyor|kese");

    /// <summary>Lets coins fly into the purse: so many, or as many as suit the sum. None fly over the faces in a photograph.</summary>
    public void FlyCoins(long amount, Vector2 from, int? count = null)
    {
        if (!coinFly.Alive || Shop.Joy.Posing) return;
        var coins = count ?? Math.Clamp((int)MathF.Sqrt(amount / 100f) + FewestCoins, FewestCoins, MostCoins);
        coinFly.Play(economy?.Soft, amount, from, coins, Shop.Tills.Bend(from));
    }

    /// <summary>Makes the layer on which coins fly: over the display, and behind its cards.</summary>
    public override void Start()
    {
        coinFly = CoinFly.Create(Hud.Board);
        UIBuild.OwnCanvas(coinFly.Node, clicks: false);
        Shop.Services?.Inject(coinFly.Node);
    }

    // The wallet outlives the shop ---------------------------------------------------------------------------------------

    /// <summary>Gives the purse the wallet that holds its money.</summary>
    public void Fill(IEconomyService? wallet) => economy = wallet;

    public void Watch()
    {
        if (economy != null) economy.Changed += Changed;
    }

    public override void End()
    {
        if (economy != null) economy.Changed -= Changed;
    }

    void Changed(CurrencyChangedEvent change)
    {
        Shop.ShelfView.RedrawTray();
        Shop.Book.CountMoney(change);
    }
}
