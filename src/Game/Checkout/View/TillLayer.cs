using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The display at the till: giving change, and typing the amount of a card payment.</summary>
public sealed partial class TillLayer(ShopDirector shop) : HudPart(shop)
{
    const float PopSeconds = 0.3f;
    const float ShrinkSeconds = 0.26f;
    const float TeachingPatience = 1.5f;                                  // seconds

    static readonly Color keypadEdge = Color.Hex("#F0806C"), keypadColor = Color.Hex("#5A4650"), screenColor = new(0.82f, 0.95f, 0.86f);
    static readonly Color totalInk = new(0.3f, 0.45f, 0.36f), rightInk = new(0.18039216f, 0.54509807f, 0.34117648f);

    RectNode face = null!;
    RectNode? cashButtons, giveButton, hintButton, keypad;
    Button? give, endAtTill;
    Label? hint, keypadTotal, keypadTyped;
    string? said;
    bool giveReady, keypadGoes;

    public RectNode Face => face;
    public Label? Hint => hint;

    /// <summary>How high what stands below the line or the message at the upper edge may reach, as a share of the screen.</summary>
    public float RoomBelowHint => MathF.Min(Below(hint?.Node.Parent as RectNode), Below(Hud.Toasts.ShownLine));

    /// <summary>How far to the left there is room for what reaches from `low` up to `high`:
    /// beside the till's board, the pause button and the buttons here. All are shares of the picture.</summary>
    public float RoomFrom(float low, float high)
    {
        var room = BoardCorner is { X: > 0 and < 0.5f, Z: > 0 } board && low < board.Y ? board.X : 0;
        if (World.First<GameplayScreen>()?.PauseButton is { Alive: true } pause) Narrow(pause.Rect);
        foreach (var child in face.Children)
            if (child is RectNode { Active: true } piece && piece.Get<Button>() != null) Narrow(piece);
        return room;

        void Narrow(RectNode button)
        {
            var there = ScreenRect(button);
            if (there.Center.X < Screen.Width / 2 && there.Y < high * Screen.Height && there.Max.Y > low * Screen.Height)
                room = MathF.Max(room, there.Max.X / Screen.Width);
        }
    }

    Vector3? BoardCorner => Shop.Till.IfAlive?.Screens.DisplayCorner is { } corner ? Shop.View.ToView(corner) : null;

    static float Below(RectNode? pill) =>
        pill is { Alive: true, ActiveInTree: true } && ScreenRect(pill).Y / Screen.Height is > 0.5f and var foot ? foot : 1;

    public RectNode? GiveButton => giveButton;
    public RectNode? Keypad => keypad;

    // The step of the payment that shows.
    PayStep ShownStep { get; set; }

    public RectNode Build()
    {
        face = UIBuild.Stretch(UIBuild.Rect("Till", Hud.Root));
        Hud.BackButton(face);
        hint = HintLine(face, "");
        hint.Node.Parent!.Active = false;
        cashButtons = UIBuild.Anchor(UIBuild.Rect("CashButtons", face), new(1, 0), new(-40, 40), new(250, 150));
        give = UIBuild.Button("Give", cashButtons, Tr.Get("Ver"), Palette.Coral, 56, () => Shop.Tills.SubmitCash());
        giveButton = UIBuild.Anchor(give.Rect, new(0.5f, 0), default, new(250, 150));
        // over the counter's front: on the right the next in line stands
        var asks = UIBuild.Button("Hint", face, Tr.Get("İpucu"), Palette.Sky, 36, CashHint);
        hintButton = UIBuild.Anchor(asks.Rect, default, new(280, 40), new(210, 110));
        BuildKeypad();
        endAtTill = UIBuild.Button("EndAtTill", face, Tr.Get("Günü bitir"), Palette.Lilac, 48, () => Shop.Day.Button());
        UIBuild.Anchor(endAtTill.Rect, new(1, 0), new(-40, 40), new(340, 130));
        endAtTill.Node.Active = false;
        return face;
    }

    /// <summary>Tells who still stands at the till that the last shopper has gone; the day can be ended from there.</summary>
    public void Evening(bool on)
    {
        endAtTill!.Node.Active = on;
        if (on) Deaf(endAtTill.Rect, UnaskedSeconds);                     // it comes by itself, perhaps under a finger
        Say(on ? Tr.Get("Dükkân kapandı. İşin bitince Günü bitir'e dokun.") : null);
    }

    void BuildKeypad()
    {
        var pad = UIBuild.Panel("Keypad", face, keypadEdge);
        keypad = UIBuild.Anchor(pad.Rect, new(1, 0.5f), new(-40, -20), new(460, 678));
        if (UIKit.Skin(pad, "btn_base") && keypad.Get<RoundedFit>() is { } corners)
        {
            corners.MaxRadius = 36;
            corners.Fit();
        }
        var body = UIBuild.Panel("Body", keypad, keypadColor, raycast: false);       // like the reader on the counter
        UIBuild.Stretch(body.Rect, 10, 10, 10, 10);
        if (UIKit.Skin(body, "btn_base") && body.Rect.Get<RoundedFit>() is { } inner)
        {
            inner.MaxRadius = 28;
            inner.Fit();
        }
        var display = UIBuild.Panel("Screen", keypad, screenColor, raycast: false);
        UIKit.Skin(display, "slot");
        UIBuild.Anchor(display.Rect, new(0.5f, 1), new(0, -24), new(412, 150));
        keypadTotal = UIBuild.Text("Total", display.Node, "", 40, Palette.Ink);
        (keypadTotal.AutoSize, keypadTotal.MinSize, keypadTotal.MaxSize) = (true, 26, 40);
        UIBuild.Anchor(keypadTotal.Rect, new(0.5f, 1), new(0, -10), new(390, 50));
        keypadTyped = UIBuild.Text("Typed", display.Node, "", 70, Palette.Ink);
        UIBuild.Anchor(keypadTyped.Rect, new(0.5f, 0), new(0, 8), new(390, 90));

        for (int i = 0; i < 12; i++)
        {
            int digit = i == 10 ? 0 : i + 1;
            var key = i switch
            {
                9 => UIBuild.Button("KeyErase", keypad, Tr.Get("Sil"), Palette.Coral, 36, () => Shop.Till.Reader.Erase()),
                11 => UIBuild.Button("KeyOk", keypad, Tr.Get("Onay"), Palette.Mint, 36, () => Shop.Till.Reader.Confirm()),
                _ => UIBuild.Button("Key" + Number(digit), keypad, Number(digit), Palette.Cream, 56, () => Shop.Till.Reader.Type(digit)),
            };
            if (i is 9 or 11) FitLabel(key, 18, 36);
            UIBuild.Anchor(key.Rect, new(0.5f, 1), new((i % 3 - 1) * 142, -196 - 118 * (i / 3)), new(128, 104));
        }
        keypad.Active = false;
    }

    public void ShowStep(PayStep step)
    {
        ShownStep = step;
        bool counted = cashButtons!.Active, typed = keypad!.Active && !keypadGoes;
        cashButtons.Active = hintButton!.Active = step == PayStep.Change;
        if (step != PayStep.Keypad && typed) ShrinkKeypad(keypad);

        if (step == PayStep.Change)
        {
            hint!.Node.Parent!.Active = false;
            RefreshCash();
            if (!counted) Hud.Pop(cashButtons, PopSeconds);
            return;
        }
        hint!.Node.Parent!.Active = Speaks;
        if (step != PayStep.Keypad) return;
        RefreshTyped();
        if (typed) return;
        keypad.StopTweens();
        keypad.Active = true;
        Hud.Pop(keypad, PopSeconds);
        Deaf(keypad, PopSeconds);                                         // a quick tap was meant for the card
    }

    void ShrinkKeypad(RectNode pad)
    {
        keypadGoes = true;
        pad.StopTweens(finish: true);
        pad.ScaleTo(0, ShrinkSeconds).Ease(Ease.InBack, 1.4f).Real().With(pad).OnKill(() =>
        {
            keypadGoes = pad.Active = false;
            pad.Scale = Vector3.One;
        });
    }

    /// <summary>Shows the change tray as it is now.</summary>
    public void RefreshCash()
    {
        int missing = Shop.Till.Cash.Missing;
        UIBuild.SetColor(give, GiveColor(missing));
        if (missing == 0 && !giveReady) Juice.Squash(giveButton, 0.15f, 0.35f);
        giveReady = missing == 0;
    }

    // Only the right sum is green: too much can be given as well, and is lost.
    static Color GiveColor(int missing) => missing switch
    {
        0 => Palette.Mint,
        < 0 => Palette.Cream,
        _ => Palette.Disabled,
    };

    /// <summary>Shows the amount typed so far.</summary>
    public void RefreshTyped()
    {
        var serving = Shop.Till;
        keypadTotal!.Text = Tr.F("Tutar {0}", Money.Format(serving.Sale.Total));
        keypadTyped!.Text = Money.Format(serving.Reader.Typed);
        keypadTyped.Color = TypedInk(serving.Reader.Typed, serving.Sale.Total);
    }

    static Color TypedInk(int typed, int total)
    {
        if (typed == total) return rightInk;
        return typed > 0 ? Palette.Ink : totalInk.With(0.45f);
    }

    /// <summary>Lets the keyboard type the amount, too; Enter ends the payment.</summary>
    public void TakeKeys()
    {
        if (Hud.ModalOpen || ShownStep is not (PayStep.Keypad or PayStep.Change)) return;
        var reader = Shop.Till.Reader;
        foreach (var (key, typed) in Keys.Strokes)
        {
            if (typed == null && key == Key.Backspace) reader.Erase();
            foreach (var sign in typed ?? "") if (char.IsAsciiDigit(sign)) reader.Type(sign - '0');
        }
        if (!Keys.Pressed(Key.Enter)) return;
        if (ShownStep == PayStep.Keypad) reader.Confirm();
        else Shop.Tills.SubmitCash();
    }

    /// <summary>Tells that a card payment went wrong.</summary>
    public void Fumble(string line)
    {
        Hud.IdleHands.HelpAtTill();
        if (keypad is not { Alive: true, Active: true }) return;
        keypad.StopTweens(finish: true);
        keypad.Shake(new(18, 0, 0), 0.35f, 18, 0).Real().With(keypad);
        Hud.Toast(line);
    }

    public void Say(string? line)
    {
        said = line;
        if (!hint.Alive) return;
        if (line != null) hint.Text = line;
        var pill = (RectNode)hint.Node.Parent!;
        pill.Active = Speaks;
        if (pill.Active) Hud.Pop(pill, 0.25f);
    }

    // Pennants hang where the line would show: it waits for their end.
    bool Speaks => said != null && ShownStep != PayStep.Change && !Shop.Joy.Pennants;

    /// <summary>Takes the line away or brings it back, as there is room for it.</summary>
    public void Step()
    {
        if (hint is { Alive: true, Node.Parent: RectNode pill } && pill.Active != Speaks) Say(said);
    }

    /// <summary>Shows a line for what is to be done now, with a hand that doesn't wait long; null: the player knows.</summary>
    public void Teach(string? line)
    {
        Say(line);
        Hud.IdleHands.WaitAtTill(line == null ? IdleHand.Patience : TeachingPatience);
    }

    void CashHint()
    {
        if (Shop.Till.Cash.Due == Shop.Till.Cash.Tray) Juice.Squash(giveButton, 0.18f, 0.4f);
        Shop.Till.Cash.ShowHint();
        Hud.IdleHands.HelpAtTill();
    }
}
