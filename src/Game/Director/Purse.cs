namespace Pennyway;

/// The player's purse: what features earn and spend goes through here; only the tills put their sales straight into the wallet.
public sealed class Purse(MarketDirector shop) : Feature(shop)
{
    IEconomyService? economy;
    CoinFly? coinFly;

    /// In cents.
    public long Coins => economy?.Get(economy.Soft) ?? 0;
    public bool IsCoins(CurrencyChangedEvent change) => economy != null && change.Currency == economy.Soft;
    public bool CanAfford(long amount) => economy?.CanAfford(economy.Soft, amount) == true;
    public CurrencyDefinition? Currency => economy?.Soft;

    /// Coins fly from a point on the screen, or from above the people in its middle.
    public void Earn(int amount, MoneyReason reason, Vector2? from = null)
    {
        if (amount < 1 || economy == null) return;
        economy.Add(economy.Soft, amount, reason.ToString());
        FlyCoins(amount, from ?? Shop.Tills.CoinsFrom ?? new(Screen.Width * 0.5f, Screen.Height * 0.24f));
    }

    /// …or from a place in the shop. They burst above it, not in a face; whoever works at a till finds it in the register. Out of sight, or under a card, none fly: the purse just counts up.
    public void Earn(int amount, MoneyReason reason, Vector3 place)
    {
        if ((Shop.Tills.CoinsFrom ?? (Hud.ModalOpen || Shop.ScreenPoint(place) == null ? null : Towards(place + 0.35f * Vector3.UnitY))) is { } from) Earn(amount, reason, from);
        else if (amount > 0) Give(amount, reason);
    }

    public Vector2 Towards(Vector3 place)
    {
        var at = View.ToScreen(place);
        return Vector2.Clamp(at.Z < 0 ? new(-at.X, -at.Y) : new(at.X, at.Y), default, new(Screen.Width, Screen.Height));
    }

    /// Without a word or a flying coin.
    public void Give(int cents, MoneyReason reason) => economy?.Add(economy.Soft, cents, reason.ToString());

    /// Without a word.
    public bool Pay(int cents, MoneyReason reason) => economy?.TrySpend(economy.Soft, cents, reason.ToString()) == true;

    /// False, and a word about it, when the purse is too light.
    public bool Spend(int amount, MoneyReason reason)
    {
        if (Pay(amount, reason)) return true;
        Refuse(Coins < amount ? Tr.F("Yeterli para yok: {0} daha gerek", Money.Format(amount - Coins)) : Tr.Get("Yeterli para yok"));
        return false;
    }

    /// Into the purse; so many coins, or as many as suit the sum. None fly over the faces in a photograph.
    public void FlyCoins(long amount, Vector2 from, int? count = null)
    {
        const int fewest = 3, most = 12;
        if (coinFly.Alive && !Shop.Joy.Posing) coinFly.Play(economy?.Soft, amount, from, count ?? Math.Clamp((int)MathF.Sqrt(amount / 100f) + fewest, fewest, most), Shop.Tills.Bend(from));
    }

    /// Over the display, and behind its cards.
    public override void Start()
    {
        coinFly = CoinFly.Create(Hud.Board);
        UIBuild.OwnCanvas(coinFly.Node, clicks: false);
        Shop.Services?.Inject(coinFly.Node);
    }

    // The wallet outlives the shop ---------------------------------------------------------------------------------------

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
