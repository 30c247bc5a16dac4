/*
 * Writes the texts of the shopper display and the register, and keeps those two and the terminal's
 * screen at a known rest. RestScreens records the rest poses once; tweens start from them and end
 * at them, and GuardScreens puts back a screen that has drifted while no tween of its own runs.
 * Show and ShowRegister rebuild their whole text from the state of the sale, so they have to be
 * called again after that state changes. Until RestScreens has run, the guards do nothing.
 */
namespace Pennyway;

/// The three small screens of a counter: what was scanned, what is owed, and the card terminal's.
partial class Checkout
{
    /// <summary>
    /// The first caps the drift messages in the log; the second is the longest hint that lists its
    /// pieces one by one before equal ones are grouped.
    /// </summary>
    const int MostDriftsTold = 12, MostPieces = 4;
    const float FlashSeconds = 1.3f;
    const string Red = "#D9534A", Green = "#2E8B57";

    static readonly Color RegisterIdle = new(0.8f, 0.92f, 0.83f), RegisterExact = new(0.6f, 0.93f, 0.7f), RegisterOver = new(1, 0.82f, 0.77f);

    Vector3 displayRest, displayScale = Vector3.One, registerScale = Vector3.One, posScale = Vector3.One;
    Tween? displayPulse, displayRoll, registerPulse;
    string? lastLine, lineBefore;
    SpriteRenderer? registerLight;
    /// <summary>
    /// registerVersion rises with each ShowRegister, which lets a delayed callback see that
    /// something newer is on the screen. driftsLogged is one count for the three screens together.
    /// </summary>
    int registerVersion, driftsLogged;
    /// <summary>
    /// `exact` remembers that the chime for the present right amount has sounded.
    /// </summary>
    bool screensRested, exact;

    void RestScreens()
    {
        // Once only: a later call could catch a screen in the middle of a tween and take that pose
        // for its rest.
        if (screensRested) return;
        screensRested = true;
        if (display.Alive) displayRest = display.Node.LocalPosition;
        displayScale = Rest(display);
        registerScale = Rest(register);
        posScale = Rest(pos);
    }

    /// The size a screen always returns to; what was authored out of shape stands at 1.
    static Vector3 Rest(WorldText? screen)
    {
        if (!screen.Alive) return Vector3.One;
        if (Catalog?.Font is { Alive: true } font && screen.Font != font) screen.Font = font;
        var scale = screen.Node.Scale;
        // Sane means equal on the three axes within 0.001 and between 0.05 and 20: (0.5, 0.5, 0.5)
        // is kept, (0.5, 0.5, 0.6) becomes 1.
        var sane = MathF.Abs(scale.X - scale.Y) < 0.001f && MathF.Abs(scale.X - scale.Z) < 0.001f && scale.X is > 0.05f and < 20;
        return screen.Node.Scale = sane ? scale : Vector3.One;
    }

    // The display --------------------------------------------------------------------------------------------------------

    /// The last two products and the sum; `last` was just scanned.
    void Show(ProductDefinition? last)
    {
        GuardScreens();
        if (!display.Alive) return;
        if (!Serving.Alive)
        {
            SettleDisplay();
            display.Text = Tr.Get("<size=60%>Hoş geldiniz</size>");
            return;
        }
        // The right side is read before anything is assigned, so the old last line moves up. With
        // null both lines stay and only the text is built anew.
        if (last != null) (lineBefore, lastLine) = (lastLine, last.DisplayName + "  " + Money.Format(PriceOf(last)));
        // An empty line still holds a space at its size, so the sum keeps its row when fewer than
        // two products are known.
        var before = lineBefore == null ? "<size=46%> </size>" : $"<size={Fit(display, lineBefore, 46)}%><color=#8E8996>{lineBefore}</color></size>";
        var now = lastLine == null ? "<size=52%> </size>" : $"<size={Fit(display, lastLine, 52)}%>{lastLine}</size>";
        display.Text = $"{before}\n{now}\n<size=88%><b>{Money.Format(Total)}</b></size>";
        if (last != null) RollDisplay(display.Node);
    }

    void RollDisplay(Node text)
    {
        // Kill comes first because the old roll's OnKill moves the text to its rest, which would
        // undo the lowered start set next.
        displayRoll?.Kill();
        text.LocalPosition = displayRest - new Vector3(0, 0.018f, 0);
        displayRoll = text.MoveTo(displayRest, 0.16f).Ease(Ease.OutCubic).OnKill(() => text.LocalPosition = displayRest);
    }

    void SettleDisplay()
    {
        displayPulse?.Kill();
        displayRoll?.Kill();
        (displayPulse, displayRoll) = (null, null);
        if (display.Alive) (display.Node.Scale, display.Node.LocalPosition) = (displayScale, displayRest);
    }

    public void PlaceDisplay(Vector3 localPosition, Quaternion localRotation, Vector2 size, float largest)
    {
        if (!display.Alive) return;
        // Takes the authored scale before SettleDisplay writes displayScale back to the node;
        // otherwise the default of 1 would replace it.
        RestScreens();
        // The new place becomes the rest, so that SettleDisplay moves the text there and the guard
        // in Show does not pull it back.
        displayRest = localPosition;
        SettleDisplay();
        display.Node.LocalRotation = localRotation;
        (display.Box, display.AutoSize, display.MinSize, display.MaxSize) = (size, true, largest * 0.3f, largest);
        // Redrawn because Fit measures the rows against the box, which has just changed.
        Show(null);
    }

    // The register -------------------------------------------------------------------------------------------------------

    void ShowRegister(string? flash)
    {
        // Counted even when the register is gone, so a pending flash callback is outdated by any
        // call.
        registerVersion++;
        GuardScreens();
        if (!register.Alive) return;
        var light = RegisterIdle;
        // A flash replaces the whole text here and the last row during change; the card and
        // cash-counting texts ignore it.
        if (!Serving.Alive || Paying == PayMethod.None)
        {
            if (flash == null)
            {
                registerPulse?.Kill();
                register.Node.Scale = registerScale;
            }
            register.Text = flash ?? Tr.Get("<align=center><size=110%>Hoş geldiniz</size></align>");
        }
        else if (Paying == PayMethod.Card) register.Text = Line(Tr.Get("TOPLAM"), Bold(Money.Format(Total)), 100) + Tr.Get("<align=center><size=80%>KART</size></align>");
        else if (PayStep != PayStep.Change) register.Text = Line(Tr.Get("TOPLAM"), Bold(Money.Format(Total)), 100) + Line(Tr.Get("NAKİT"), Money.Format(Given), 100);
        else
        {
            register.Text = Line(Tr.Get("TOPLAM"), Money.Format(Total), 100) + Line(Tr.Get("NAKİT"), Money.Format(Given), 100)
                + Line(Tr.Get("PARA ÜSTÜ"), Bold(Money.Format(ChangeDue)), 100) + ChangeState(flash);
            // Missing is what is still to give: 0 lights exact, 50 stays idle, and -25 means 25
            // cents too many and lights over.
            light = Missing == 0 ? RegisterExact : Missing > 0 ? RegisterIdle : RegisterOver;
            MarkExact();
        }
        LightRegister(light);
    }

    string ChangeState(string? flash)
    {
        if (flash != null) return $"<size={Fit(register, flash, 115)}%><align=center>{flash}</align></size>";
        var (label, value) = Missing switch
        {
            0 => (Tr.Get("<color=#2E8B57>TAMAM</color>"), ""),
            > 0 => (Tr.Get("<color=#D9534A>KALAN</color>"), InRed(Missing)),
            _ => (Tr.Get("<color=#D9534A>FAZLA</color>"), InRed(-Missing)),
        };
        // Line ends each row with a newline before its closing size tag; here it is cut so that no
        // empty row follows.
        return Line(Bold(label), Bold(value), 125).Replace("\n</size>", "</size>", StringComparison.Ordinal);   // the last row

        static string InRed(int cents) => $"<color={Red}>{Money.Format(cents)}</color>";
    }

    /// A chime as soon as the change is right, once.
    void MarkExact()
    {
        // A wrong amount arms the chime again. With 75 cents due, reaching 0 chimes, redraws at 0
        // stay silent, and taking a coin back and returning it chimes once more.
        if (Missing != 0)
        {
            exact = false;
            return;
        }
        // With no change due, Missing is 0 from the start and nothing was achieved, so there is no
        // chime.
        if (exact || ChangeDue < 1) return;
        exact = true;
        sounds.IfAlive?.Till.Approved();
        Pulse(register, ref registerPulse, registerScale, 0.12f, 0.3f);
    }

    void LightRegister(Color light)
    {
        // Built on first need and tried again on later calls until the catalog's sprite is there.
        // The caller has already checked that the register is alive.
        if (!registerLight.Alive && Catalog?.Rounded is { Alive: true } rounded)
        {
            registerLight = WorldPill.Back(register!.Node, rounded, RegisterIdle, register.Box + new Vector2(0.012f), 0.008f, register.Order - 1);
            registerLight.Node.LocalPosition = new(0, 0, 0.0015f);
        }
        if (!registerLight.Alive || registerLight.Color == light) return;
        registerLight.StopTweens();
        registerLight.ColorTo(light, 0.2f);
    }

    void FlashRegister(string text)
    {
        ShowRegister(text);
        Pulse(register, ref registerPulse, registerScale, 0.1f, 0.25f);
        // Read after ShowRegister has raised it. If the flash is version 8 and a redraw makes it
        // 9, the callback leaves the newer text alone.
        var version = registerVersion;
        Tween.After(FlashSeconds, () =>
        {
            if (version == registerVersion) ShowRegister(null);
        }, this).Real();
    }

    /// Which pieces are still to give; too many already: a nod at the dish.
    public void ShowHint()
    {
        if (Paying != PayMethod.Cash || PayStep != PayStep.Change || Missing == 0) return;
        if (Missing < 0) Juice.Squash(dish, 0.2f, 0.3f);
        else FlashRegister(PiecesOnOneLine(HintChange()));
    }

    /// "$1 + 25¢ + 10¢"; equal pieces together when there are too many to read.
    static string PiecesOnOneLine(List<int> pieces) => string.Join(" + ", pieces.Count <= MostPieces ? pieces.Select(Money.Denomination)
        : pieces.GroupBy(value => value).Select(same => same.Count() == 1 ? Money.Denomination(same.Key) : $"{same.Count()}×{Money.Denomination(same.Key)}"));

    static string Bold(string text) => $"<b>{text}</b>";

    /// Label left, value right, on one line.
    string Line(string label, string value, int percent) =>
        $"<size={Fit(register, label + "   " + value, percent)}%><align=left>{label}<line-height=0>\n<align=right>{value}<line-height=1em>\n</size>";

    /// The size at which a row fits its screen, never below half.
    static int Fit(WorldText? screen, string? row, int percent)
    {
        // Without a screen, a row or a usable width there is nothing to measure, so the wanted
        // size stands.
        if (!screen.Alive || string.IsNullOrEmpty(row) || screen.Box.X <= 0.001f) return percent;
        var wide = screen.Preferred($"<size={percent}%>{row}</size>").X;
        var room = screen.Box.X * 0.96f;
        // With a room of 0.48, a row 0.60 wide at 100 percent gets 80; one 1.20 wide would need 40
        // but stops at 50 and may still stick out.
        return wide <= room ? percent : Math.Max((int)(percent * room / wide), percent / 2);
    }

    // In their place -----------------------------------------------------------------------------------------------------

    static void Pulse(WorldText? screen, ref Tween? running, Vector3 rest, float amount, float seconds)
    {
        if (!screen.Alive) return;
        running?.Kill();
        var node = screen.Node;
        // Each punch starts from the rest, so quick pulses in a row do not add up.
        node.Scale = rest;
        // Height moves against width and depth, a squash rather than a growth. The tween goes back
        // through `running`, where GuardScreens looks for it.
        running = node.PunchScale(new(rest.X * amount, -rest.Y * amount, rest.Z * amount), seconds, 6, 0.6f).OnKill(() => node.Scale = rest);
    }

    /// Every till, each morning.
    public void SettleScreens()
    {
        if (!screensRested) return;
        // During a sale the tweens are left to finish and only the guard below runs.
        if (!Serving.Alive)
        {
            SettleDisplay();
            registerPulse?.Kill();
            registerPulse = null;
        }
        GuardScreens();
    }

    void GuardScreens()
    {
        // Before the rests are recorded the fields hold defaults, and guarding would force those
        // on the screens.
        if (!screensRested) return;
        GuardScale(display.IfAlive?.Node, displayPulse, displayScale, "display text");
        GuardScale(register.IfAlive?.Node, registerPulse, registerScale, "register text");
        // No tween is passed for this screen, so any change of its scale counts as drift.
        GuardScale(pos.IfAlive?.Node, null, posScale, "pos text");
        // A running roll is off its rest on purpose; otherwise more than 0.0001 away (1e-8
        // squared) is put back.
        if (display.Alive && displayRoll is not { Running: true } && (display.Node.LocalPosition - displayRest).LengthSquared() > 1e-8f) display.Node.LocalPosition = displayRest;
    }

    void GuardScale(Node? thing, Tween? playing, Vector3 rest, string label)
    {
        if (!thing.Alive || playing is { Running: true }) return;
        var now = thing.Scale;
        if ((now - rest).LengthSquared() < 1e-8f) return;
        thing.Scale = rest;
        // After the twelfth message the scale is still put back, only silently.
        if (driftsLogged++ < MostDriftsTold) Device.Log($"[Till] {Node.Name}: the {label} was at {now:0.000}, not at its rest {rest:0.000}; put back");
    }
}
