namespace Pennyway;

/// <summary>The three small screens of a counter: what was scanned, what is owed, and the card terminal's.</summary>
public sealed class TillScreens(Checkout till)
{
    const float RegisterFlashSeconds = 1.3f;                              // seconds that a word stands on the register
    const float PosFlashSeconds = 0.9f;                                   // seconds that it stands on the terminal while somebody pays
    const float IdlePosFlashSeconds = 1.2f;                               // seconds that it stands on the terminal between two shoppers
    const float EnlargedScale = 1.28f;                                    // times its size
    const int LargeLetters = 150;                                         // of its letters on the terminal
    const string Red = "#D9534A";
    const string Approval = "<color=#2E8B57><b>ONAY</b></color>";
    const string WrongAmount = "<color=#D9534A><b>HATALI TUTAR</b></color>";

    static readonly Color registerIdle = new(0.8f, 0.92f, 0.83f);
    static readonly Color registerExact = new(0.6f, 0.93f, 0.7f);
    static readonly Color registerOver = new(1, 0.82f, 0.77f);

    static readonly Quaternion raised = Maths.Euler(-10, 0, 0);
    static readonly Vector3 displaySize = new(0.44f, 0.42f, 0.1f);
    static readonly Vector3 belowDisplay = new(0, -0.08f, 0.025f);

    /// <summary>The display that shows what was scanned.</summary>
    public WorldText? Display { get; private set; }
    /// <summary>The register's screen, which shows what is owed.</summary>
    public WorldText? Register { get; private set; }
    WorldText? Pos { get; set; }                                          // the card terminal's

    string? approvedText;                                                 // stays readable while thanks are given
    float approvedUntil;
    Vector3 displayRest;
    readonly PriceTag tag = new(till);
    Tween? displayRoll;
    string? lastLine, lineBefore;
    SpriteRenderer? registerLight;
    int registerVersion;
    bool exact;

    public void Find()
    {
        Register = till.Node.Child(Names.Register)?.Child(Names.RegisterText)?.Get<WorldText>();
        Display = till.Node.Child(Names.DisplayText)?.Get<WorldText>();
        Pos = till.Node.Child(Names.PosText)?.Get<WorldText>();
        if (Display.Alive) displayRest = Display.Node.LocalPosition;
    }

    /// <summary>The display's edge, on the side of whoever is served.</summary>
    public Vector3? DisplayEdge => AtEdge(0);

    /// <summary>The upper end of the display's edge on the side of whoever is served.</summary>
    public Vector3? DisplayCorner => AtEdge(displaySize.Y / 2);

    Vector3? AtEdge(float up)
    {
        if (!Display.Alive) return null;
        var aside = (displaySize.X / 2 + 0.02f) * till.Counter.Side;
        return till.Counter.ToWorld(Display.Node.LocalPosition + new Vector3(-aside, up, 0));
    }

    /// <summary>Where a name plate stands: on the display, in the till's own frame.</summary>
    public Vector3? PlateAt => Display.Alive ? Display.Node.LocalPosition + belowDisplay + new Vector3(0, displaySize.Y / 2, 0) : null;

    /// <summary>Makes the register larger while the player counts change: what is owed is read from further away.</summary>
    public void Enlarge(bool on, float seconds)
    {
        if (Register.IfAlive?.Node.Parent is not { Alive: true } register) return;
        register.StopTweens();
        register.ScaleTo(on ? EnlargedScale : 1, seconds).Ease(Ease.OutCubic);
        register.TurnTo(on ? raised : Quaternion.Identity, seconds).Ease(Ease.OutCubic);
    }

    // The display --------------------------------------------------------------------------------------------------------

    /// <summary>Shows what was just scanned, if anything, below what came before it, and the sum of both.</summary>
    public void ShowSale(ProductDefinition? last)
    {
        if (!Display.Alive) return;
        if (!till.Serving.Alive || till.Sale.Total == 0 && last == null)
        {
            Display.Text = till.Serving?.Regular is { } regular
                ? ByName(till.Shop?.PutAside.ComesFor(regular) ?? Tr.Get("Merhaba!"), regular)
                : Greeting(Display, 88);
            return;
        }
        if (last != null) (lineBefore, lastLine) = (RowBefore(last), Line(last.DisplayName, till.PriceOf(last)));
        var before = lineBefore == null ? "<size=46%> </size>" : $"<size={Fit(Display, lineBefore, 46)}%>{lineBefore}</size>";
        var now = lastLine == null ? "<size=52%> </size>" : $"<size={Fit(Display, lastLine, 52)}%>{lastLine}</size>";
        Display.Text = $"{before}\n{now}\n<size=88%><b>{Money.Format(till.Sale.Total)}</b></size>";
        if (last == null) return;
        RollDisplay(Display.Node);
        if (till.Payment.Method == PayMethod.None) ShowRegister(null);
    }

    // One product by its name, several by what they come to.
    string? RowBefore(ProductDefinition last)
    {
        var earlier = till.Sale.Goods - 1;
        return earlier > 1 ? Line(Tr.F("{0} ürün", earlier), till.Sale.Total - till.PriceOf(last)) : lastLine;
    }

    static string Line(string name, int cents) => name + "  " + Money.Format(cents);

    // A word and a regular's name: whoever keeps coming back is known here.
    string ByName(string word, RegularDefinition regular) =>
        $"<size={Fit(Display, word, 52)}%>{word}</size>\n<size={Fit(Display, Bold(regular.Name), 76)}%><color=#D9534A><b>{regular.Name}</b></color></size>";

    public void ShowPrice(int cents) => tag.Show(cents);

    public void ForgetLines() => (lineBefore, lastLine) = (null, null);

    public void PulseDisplay() => Pulse(Display, 0.08f, 0.2f);

    void RollDisplay(Node text)
    {
        displayRoll?.Kill();
        text.LocalPosition = displayRest - Vector3.Transform(new(0, 0.018f, 0), text.LocalRotation);    // along the leaning board
        displayRoll = text.MoveTo(displayRest, 0.16f).Ease(Ease.OutCubic);
    }

    // The register -------------------------------------------------------------------------------------------------------

    public void ShowRegister(string? flash)
    {
        registerVersion++;
        if (!Register.Alive) return;
        var light = registerIdle;
        var fourRows = till is { Payment.Step: PayStep.Change, Serving.Alive: true };
        Register.Align = fourRows ? Align.Top : Align.Center;
        if (!till.Serving.Alive || till.Payment.Method == PayMethod.None) Register.Text = flash ?? Resting;
        else if (till.Payment.Step is PayStep.Swipe or PayStep.Keypad) Register.Text = "";  // the view on the card reader would cut it
        else if (till.Payment.Method == PayMethod.Card)
            Register.Text = Owed + "<size=40%> </size>\n" + Tr.Get("<align=center><size=80%>KART</size></align>");
        else if (till.Payment.Step != PayStep.Change)
            Register.Text = Owed + "<size=45%> </size>\n" + Row(Tr.Get("NAKİT"), Money.Format(till.Payment.Given), 100);
        else
        {
            Register.Text = Row(Tr.Get("TOPLAM"), Money.Format(till.Sale.Total), 94)
                + Row(Tr.Get("NAKİT"), Money.Format(till.Payment.Given), 94)
                + Row(Tr.Get("PARA ÜSTÜ"), Bold(Money.Format(till.Cash.Due)), 94) + ChangeState(flash);
            light = till.Cash.Missing switch
            {
                0 => registerExact,
                > 0 => registerIdle,
                _ => registerOver,
            };
            MarkExact();
        }
        LightRegister(light);
    }

    string Owed => Row(Tr.Get("TOPLAM"), Bold(Money.Format(till.Sale.Total)), 100);

    // Before the payment: the sum so far; between two shoppers what came in today.
    string Resting
    {
        get
        {
            if (till.Serving.Alive && till.Sale.Total > 0) return Owed;
            if (till.Serving.Alive || TakenToday < 1) return $"<align=center>{Greeting(Register, 160)}</align>";
            var taken = Bold(Money.Format(TakenToday));
            return $"<align=center><size=110%>{Tr.Get(HoldsAll ? "Ciro" : "Bugün")}</size>\n<size={Fit(Register, taken, 190)}%>{taken}</size></align>";
        }
    }

    // Each till tells its own; in the evening all of the day's money lies in the main one.
    int TakenToday => HoldsAll ? till.Shop!.Features.TotalTakings : till.TakingsToday;

    bool HoldsAll => till.Shop is { Day.AfterHours: true } shop && till == shop.MainTill;

    // A word a line, as large as they fit: it is read from across the shop. Behind a closed door nobody is welcomed any more.
    string Greeting(WorldText? screen, int percent)
    {
        var lines = Tr.Get(till.Shop switch
        {
            not { Day.Closed: true } => "Hoş geldiniz!",
            { Clock.Hour: < DayClock.EveningFrom } => "Merhaba!",                      // closed early, and the last ones are still in
            _ => "İyi akşamlar!",
        }).Split(' ');
        return $"<size={lines.Min(line => Fit(screen, Bold(line), percent))}%>{Bold(string.Join('\n', lines))}</size>";
    }

    string ChangeState(string? flash)
    {
        if (flash != null) return $"<size={Fit(Register, flash, 100)}%><align=center>{flash}</align></size>";
        var (label, value) = till.Cash.Missing switch
        {
            0 => (Tr.Get("<color=#2E8B57>TAMAM</color>"), ""),
            > 0 => (Tr.Get("<color=#D9534A>KALAN</color>"), InRed(till.Cash.Missing)),
            _ => (Tr.Get("<color=#D9534A>FAZLA</color>"), InRed(-till.Cash.Missing)),
        };
        return Row(Bold(label), Bold(value), 116).Replace("\n</size>", "</size>", StringComparison.Ordinal);   // the last row

        static string InRed(int cents) => $"<color={Red}>{Money.Format(cents)}</color>";
    }

    // A chime as soon as the change is right, once.
    void MarkExact()
    {
        if (till.Cash.Missing != 0)
        {
            exact = false;
            return;
        }
        if (exact || till.Cash.Due < 1) return;
        exact = true;
        till.OwnSounds?.Approved();
        Pulse(Register, 0.12f, 0.3f);
    }

    void LightRegister(Color light)
    {
        if (!registerLight.Alive && Checkout.Catalog?.Rounded is { Alive: true } rounded)
        {
            var size = Register!.Box + new Vector2(0.027f, 0.012f);
            registerLight = WorldPill.AddBack(Register.Node, rounded, registerIdle, size, 0.008f, Register.Order - 1);
            registerLight.Node.LocalPosition = new(0, 0, 0.0015f);
        }
        if (!registerLight.Alive || registerLight.Color == light) return;
        registerLight.StopTweens();
        registerLight.ColorTo(light, 0.2f);
    }

    public void FlashRegister(string text, float seconds = RegisterFlashSeconds)
    {
        ShowRegister(text);
        Pulse(Register, 0.1f, 0.25f);
        var version = registerVersion;
        Tween.After(seconds, () =>
        {
            if (version == registerVersion) ShowRegister(null);
        }, till).Real();
    }

    static string Bold(string text) => $"<b>{text}</b>";

    // Label left, value right, on one line.
    string Row(string label, string value, int percent) =>
        $"<size={Fit(Register, label + "   " + value, percent)}%><align=left>{label}<line-height=0>\n<align=right>{value}<line-height=1em>\n</size>";

    // The size at which all of a text fits its screen.
    static int Fit(WorldText? screen, string? row, int percent)
    {
        if (!screen.Alive || string.IsNullOrEmpty(row) || screen.Box.X <= 0.001f) return percent;
        var size = screen.Preferred(row) * percent / 100;
        var fits = MathF.Min(screen.Box.X * 0.96f / size.X, screen.Box.Y / size.Y);
        return fits >= 1 ? percent : (int)(percent * fits);
    }

    /// <summary>Shows what lies on the scales, and how many kilograms they say.</summary>
    public void ShowWeight(ProductDefinition product, float kilograms)
    {
        if (!Display.Alive) return;
        var lines = Tr.F("{0} · tartı\n{1:0.00} kg", product.DisplayName, kilograms).Split('\n');
        Display.Text = $"<size={Fit(Display, lines[0], 55)}%>{lines[0]}</size>\n{Bold(lines[1])}";
    }

    /// <summary>Says thanks on the display, while the register tells what came in today.</summary>
    public void Thank()
    {
        ShowSale(null);
        ShowRegister(null);
        ShowCardReader(null);
        if (!Display.Alive) return;
        var (word, guest) = (Tr.Get("Teşekkürler!"), till.Thanks.Shopper?.Regular);
        var thanks = guest != null ? ByName(word, guest) : $"<size={Fit(Display, Bold(word), 80)}%>{Bold(word)}</size>";
        Display.Text = thanks;
        Tween.After(till.Thanks.ShownSeconds, () =>
        {
            if (Display.Alive && Display.Text == thanks) ShowSale(null);
        }, till).Real();
    }

    // The terminal's screen ----------------------------------------------------------------------------------------------

    public void Approve() => (approvedText, approvedUntil) = (PosText(Tr.Get(Approval)), Time.Real + TillThanks.SeenSeconds);

    public void Refuse()
    {
        var wrong = Tr.Get(WrongAmount);
        ShowCardReader($"<size={Fit(Pos, wrong, 100)}%>{wrong}</size>");
    }

    public void ShowCardReader(string? flash)
    {
        if (!Pos.Alive) return;
        if (till.Payment.Method == PayMethod.Card && till.Serving.Alive)
        {
            approvedText = null;
            var plain = flash == null && till.Payment.Step is PayStep.None or PayStep.Offer;
            Pos.Text = plain ? Large(Money.Format(till.Sale.Total)) : PosText(flash ?? Asked);
            if (flash != null) RestorePos(PosFlashSeconds);
            return;
        }
        var left = approvedUntil - Time.Real;
        Pos.Text = flash ?? (left > 0 ? approvedText : null) ?? ShopsName;
        if (flash != null) RestorePos(IdlePosFlashSeconds);
        else if (left > 0) RestorePos(left);
    }

    // What is typed stands over the large keys.
    string Asked => till.Payment.Step == PayStep.Keypad ? "" : Tr.Get("<size=50%>Kartı kaydırın</size>");

    // Large enough to be read from where the player stands before the payment: the sum, or at rest the shop's name.
    string Large(string text) => $"<size={Fit(Pos, Bold(text), LargeLetters)}%>{Bold(text)}</size>";

    // A word a line, or in two lines where that leaves it larger.
    string ShopsName
    {
        get
        {
            var name = till.Shop?.Naming.Name ?? "";
            string[] ways = [name.Replace(' ', '\n'), ShopNaming.InTwoLines(name)];
            return Large(ways.MaxBy(lines => Fit(Pos, Bold(lines), LargeLetters))!);
        }
    }

    string PosText(string line) => Tr.F("<size=48%>TUTAR</size>\n<b>{0}</b>\n{1}", Money.Format(till.Sale.Total), line);

    // Back to the plain screen, if nothing newer shows by then.
    void RestorePos(float seconds)
    {
        var shown = Pos!.Text;
        Tween.After(seconds, () =>
        {
            if (Pos.Alive && Pos.Text == shown) ShowCardReader(null);
        }, till).Real();
    }

    static void Pulse(WorldText? screen, float amount, float seconds) =>
        screen.IfAlive?.Node.PunchScale(new(amount, -amount, amount), seconds);
}
