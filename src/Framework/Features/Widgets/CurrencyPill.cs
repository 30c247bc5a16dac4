namespace Tarn;

/// <summary>Shows a balance: counts to it, flashes on a spend, pops when coins land.</summary>
public sealed class CurrencyPill : Component
{
    const float CoinPop = 0.18f;
    static readonly Color spendRed = new(0.91f, 0.27f, 0.24f), gainGreen = new(0.16f, 0.6f, 0.36f);
    static readonly List<CurrencyPill> active = [];               // in the order they were shown

    /// <summary>The currency that is shown; none: the soft one.</summary>
    public CurrencyDefinition? ShownCurrency;
    public Label? AmountLabel;
    public Image? Icon;
    /// <summary>Where coins land; by default on the icon.</summary>
    public RectNode? Target;
    public Image? Glow;
    public Button? AddButton;

    IEconomyService? economy;
    IUIService? ui;
    ICoinShopService? coinShop;
    long shown;
    int heldFlights;                                              // flights that have the display to themselves
    Tween? count, punch, glow, ink, hop;
    Color plainInk = Color.White;

    /// <summary>Opens the coin shop; whoever owns the popup sets it.</summary>
    public static Action<IUIService>? OpenShop;

    public CurrencyDefinition? Currency => ShownCurrency ?? economy?.Soft;
    public long Balance => economy?.Get(Currency) ?? 0;
    public RectNode FlyTarget => Target.IfAlive ?? Icon.IfAlive?.Rect ?? Rect;

    /// <summary>The pill of this currency that was shown last: coins fly to it.</summary>
    public static CurrencyPill? FindActive(CurrencyDefinition? currency)
    {
        for (var i = active.Count - 1; i >= 0; i--)
            if (active[i].Alive && active[i].Running && active[i].Currency == currency) return active[i];
        return null;
    }

    void Construct(IEconomyService? economyService, IUIService? uiService, ICoinShopService? coinShopService)
    {
        (economy, ui, coinShop) = (economyService, uiService, coinShopService);
        if (Running) SnapToBalance();
    }

    protected override void OnCreated()
    {
        if (AddButton.Alive) AddButton.Clicked += OpenCoinShop;
    }

    protected override void OnEnabled()
    {
        active.Add(this);
        Currency?.SpinSheet?.Texture?.PaintAhead();              // coins will fly here
        EventBus.Subscribe<CurrencyChangedEvent>(OnCurrencyChanged);
        SnapToBalance();
    }

    protected override void OnDisabled()
    {
        active.Remove(this);
        EventBus.Unsubscribe<CurrencyChangedEvent>(OnCurrencyChanged);
        count?.Kill();
        punch?.Kill();
        glow?.Kill();
        ink?.Kill();
        hop?.Finish();
        if (Glow.Alive) Glow.Node.Active = false;
        heldFlights = 0;
    }

    /// <summary>Keeps this amount on show until as many releases as holds have come.</summary>
    public void Hold(long display)
    {
        if (heldFlights++ > 0) return;
        count?.Kill();
        SetShown(display);
    }

    public void Release()
    {
        heldFlights = Math.Max(0, heldFlights - 1);
        if (heldFlights == 0) CountTo(Balance);
    }

    public void AddShown(long delta)
    {
        count?.Kill();
        SetShown(shown + delta);
        Punch();
    }

    public void Punch(float strength = CoinPop)
    {
        punch?.Finish();
        FlyTarget.Scale = Vector3.One;
        punch = FlyTarget.PunchScale(new(strength, strength, strength), (strength - CoinPop) * 0.5f + 0.18f).Real().With(Node);
        Flash();
    }

    public void Flash()
    {
        if (!Glow.Alive) return;
        glow?.Kill();
        Glow.Node.Active = true;
        Glow.Alpha = 0.85f;
        Glow.Node.Scale = new(0.8f, 0.8f, 0.8f);
        var flash = new Sequence().Append(Glow.Node.ScaleTo(1.25f, 0.3f).Ease(Ease.OutCubic)).Join(Glow.FadeTo(0, 0.3f).Ease(Ease.InQuad));
        glow = flash.Real().With(Node).OnDone(() => Glow.Node.Active = false);
    }

    public void SnapToBalance()
    {
        if (Icon.Alive && Currency?.Icon is { } picture) Icon.Sprite = picture;
        if (AddButton.Alive) AddButton.Node.Active = coinShop is { IsEnabled: true } && economy != null && Currency == economy.Soft;
        SetShown(Balance);
    }

    public void SetShown(long value)
    {
        shown = value;
        if (AmountLabel.Alive) AmountLabel.Text = NumberFormat.Cash(value);
    }

    public void CountTo(long target)
    {
        count?.Kill();
        if (target == shown) return;
        var from = shown;
        count = Tween.Value(0, 1, 0.45f, t => SetShown(from + (long)((double)t * (target - from)))).Ease(Ease.OutCubic).Real().With(Node)
            .OnDone(() => SetShown(target));
    }

    void OnCurrencyChanged(CurrencyChangedEvent change)
    {
        if (change.Currency != Currency) return;
        if (heldFlights == 0) CountTo(change.Amount);
        else if (change.Delta < 0) ShowSpend(change.Delta);       // what comes in while held is brought by the coins
    }

    void ShowSpend(long delta)
    {
        count?.Kill();
        SetShown(Math.Max(0, shown + delta));
        Write(spendRed, 0.25f);
    }

    /// <summary>Makes the pill hop and flash, because the last coin of a flight is in.</summary>
    public void Cheer()
    {
        Punch(0.3f);
        Write(gainGreen, 0.6f);
        if (!AmountLabel.Alive) return;
        hop?.Finish();
        hop = AmountLabel.Node.PunchScale(new(0.1f), 0.35f, 5, 0.7f).Real().With(Node);
    }

    // The amount in another colour, which fades.
    void Write(Color color, float seconds)
    {
        if (!AmountLabel.Alive) return;
        if (ink is { Running: true }) ink.Kill();                 // gives the label its own colour back first
        plainInk = AmountLabel.Color;
        AmountLabel.Color = color;
        ink = Tween.Value(0, 1, seconds, t => AmountLabel.Color = Color.Lerp(color, plainInk, t)).Ease(Ease.InQuad).Real().With(Node)
            .OnKill(() => { if (AmountLabel.Alive) AmountLabel.Color = plainInk; });
    }

    void OpenCoinShop()
    {
        if (ui == null || coinShop == null) return;
        if (coinShop.IsUnlocked) OpenShop?.Invoke(ui);
        else ui.ShowToast(Loc.Format("feature.locked", coinShop.UnlockLevel));
    }
}
