/*
 * Attach builds the row and connects the button to Tap. Each tap either warns, with growing heat,
 * shaking and sound, or starts Erase, which awaits the reset it was given. Step lets an abandoned
 * row of taps run out, and Calm brings count and looks back to rest. They share Taps, lastTap and
 * Busy: while Busy is set, taps are ignored and neither Step, Refresh nor disabling calms the
 * button, and only a failed reset clears it.
 */
namespace Tarn;

/// <summary>Erases all progress on the fifth tap in a row, and gets hotter with each.
/// A tap before the last warning could be read only brings it again, and asks for slower ones.</summary>
public sealed class SaveResetButton : Component
{
    const int TapsNeeded = 5;
    const float ReadSeconds = 0.6f;                               // of real time, from tap to tap
    const float TapWindow = 2;                                    // seconds of real time
    const float FadeWindow = 0.5f;                                // seconds of real time
    const float Size = 64;                                        // canvas units
    const float Gap = 14;                                         // canvas units
    const string RowKey = "Her şeye baştan başla";
    const string Bin = "M24 8H40V13H54V20H10V13H24ZM14 24H50L47 56H17ZM23 30L25 50H29L27 30ZM37 30L35 50H39L41 30Z";

    static readonly Color warn = Color.Hex("E24E42"), restBack = Color.Hex("F4ECE4");
    /// <summary>
    /// Indexed by Taps - 1 for the warning taps, so it needs TapsNeeded - 1 entries.
    /// </summary>
    static readonly HapticType[] buzz = [HapticType.Light, HapticType.Medium, HapticType.Heavy, HapticType.Warning];

    RectNode face = null!;
    Image danger = null!, glyph = null!;
    Button button = null!;
    Label rowLabel = null!, hint = null!;
    IHapticService? haptics;
    IAudioService? audio;
    Func<bool> wipesBackup = null!;
    Func<Task> reset = null!;
    /// <summary>
    /// The glyph's colour before it was first heated, taken at the first tap; Heat blends from it,
    /// so repeated heating doesn't drift.
    /// </summary>
    Color? glyphRest;
    float lastTap;
    Tween? fade;

    public int Taps { get; private set; }
    public bool Busy { get; private set; }

    /// <summary>Puts the button into a row of its own below the cloud's, else above the version; null where neither stands.</summary>
    public static SaveResetButton? Attach(
        Node? cloudRow, Label? fontSource, IHapticService? haptics, Func<bool> wipesBackup, Func<Task> reset)
    {
        var beside = cloudRow.Alive ? cloudRow : fontSource.IfAlive?.Node;
        if (beside?.Parent is not { } panel) return null;

        var row = ScreenKit.Box("ResetRow", panel).Tall(104);
        // Below the cloud's row, or at the version label's own index, which pushes the label down.
        row.Index = cloudRow.Alive ? beside.Index + 1 : beside.Index;
        var label = Text("Label", row, fontSource, Palette.Quiet);
        var box = ScreenKit.Box("ResetButton", row);
        // An invisible image takes the touches. Only the face beside it shakes and scales, so the
        // area to tap stays still.
        var touch = box.Add(new Image { Color = Color.White.With(0), TakesTouches = true });

        var face = ScreenKit.Box("Face", box).Fill();
        ScreenKit.Panel("Back", face, restBack).Fill();
        var made = new SaveResetButton
        {
            face = face,
            danger = ScreenKit.Panel("Danger", face, warn.With(0)).Fill(),
            glyph = ScreenKit.Icon(face, Bin, Palette.Quiet, 34, "Glyph").Pin(new(0.5f), new(0, 2), new(34)),
            button = box.Add(new Button { Target = touch, Tinted = false, Interactable = true }),
            rowLabel = label,
            hint = Text("ResetHint", row, fontSource, warn),
            haptics = haptics,
            wipesBackup = wipesBackup,
            reset = reset,
        };
        // A sprite among the assets takes precedence over the drawn bin.
        if (Assets.Get<Sprite>("TarnIcons/delete") is { } own) made.glyph.Sprite = own;
        made.hint.Node.Active = false;
        made.button.Clicked += made.Tap;
        box.Add(made);
        made.Place();
        return made;
    }

    static Label Text(string name, Node row, Label? fontSource, Color color)
    {
        var label = ScreenKit.Text(name, row, 36, color, Align.Left).Fill(28, 108, 4, 4);
        (label.MinSize, label.Wrap, label.LineSpacing, label.Rich) = (22, Wrap.Normal, -6, true);
        if (fontSource.Alive) label.Font = fontSource.Font;
        return label;
    }

    public void Place() => Rect.Pin(new(1, 0.5f), new(-Gap, 0), new(Size));

    public void Refresh()
    {
        Place();
        ShowName();
        if (!Busy) Calm(0);
    }

    protected override void OnEnabled()
    {
        Loc.Changed += ShowName;
        ShowName();
    }

    /// <summary>
    /// Hiding the button forfeits the taps so far, so a later visit starts from the first warning.
    /// The handler has to go too, or the static event would hold on to this button.
    /// </summary>
    protected override void OnDisabled()
    {
        Loc.Changed -= ShowName;
        if (!Busy) Calm(0);
    }

    void ShowName() => rowLabel.Text = Loc.Get(RowKey);

    /// <summary>
    /// Taps at 10, 10.3 and 11 seconds count 1, 1 and 2: the second comes within 0.6 seconds and
    /// only repeats the warning, the third comes 0.7 after it.
    /// </summary>
    public void Tap()
    {
        if (Busy || !Node.ActiveInTree) return;
        audio ??= GameServices.Find<IAudioService>();
        var since = Time.Real - lastTap;
        // Hasty taps move the clock as well, so hammering the button never gets past the first
        // tap.
        lastTap = Time.Real;
        // Step does the same, but a late tap may arrive before the next step.
        if (Taps > 0 && since > TapWindow) Calm(0);
        if (Taps == 0) glyphRest ??= glyph.Color;
        var hasty = Taps > 0 && since < ReadSeconds;
        if (!hasty) Taps++;
        if (Taps >= TapsNeeded)
        {
            Erase().Forget();
            return;
        }

        // Taps is 1 to 4 from here on, which keeps the heat between 0.25 and 1 and the index into
        // buzz in range.
        var left = TapsNeeded - Taps;
        var warning = left > 1 ? Loc.Format("{0} dokunuş daha: her şey silinir", left)
            : Loc.Get(wipesBackup() ? "Son dokunuşta her şey silinir, yedek de" : "Son dokunuşta her şey silinir");
        ShowHint(hasty ? Loc.Format("Acele etme! {0}", warning) : warning);
        Heat(Taps * 0.25f, 0.18f);
        Shake();
        haptics?.Play(buzz[Taps - 1]);
        Tick();
    }

    protected override void Step()
    {
        if (Taps == 0 || Busy) return;
        var since = Time.Real - lastTap;
        // The hint dims over the last half second of the window: 1.75 seconds after a tap its
        // alpha is (2 - 1.75) / 0.5 = 0.5.
        if (since > TapWindow) Calm(0.3f);
        else if (since > TapWindow - FadeWindow) hint.Alpha = Math.Clamp((TapWindow - since) / FadeWindow, 0, 1);
    }

    /// <summary>
    /// Busy is set before the first await, so no further tap can start a second reset. On success
    /// it stays set; a failure is logged and the button can be used again.
    /// </summary>
    async Task Erase()
    {
        Busy = true;
        button.Interactable = false;
        ShowHint(Loc.Get("Siliniyor..."));
        Heat(1, 0.08f);
        Settle();
        face.PunchScale(new(0.26f), 0.32f, 7).Real();
        glyph.Node.LocalRotation = Maths.Euler(0, 0, -9);
        glyph.Node.TurnTo(Maths.Euler(0, 0, 9), 0.14f).Ease(Ease.InOutSine).Loop(-1, yoyo: true).Real();
        haptics?.Play(HapticType.Heavy);
        audio?.Play(audio.Config.ButtonClick, 1, 0.8f);
        try
        {
            await reset();                                        // the game starts over when it succeeds
        }
        catch (Exception fault)
        {
            Device.Log("The progress was not reset", fault);
            // The popup may have been destroyed while the reset was awaited.
            if (!this.Alive) return;
            Busy = false;
            button.Interactable = true;
            Calm(0.3f);
        }
    }

    /// <summary>
    /// With zero seconds the hint vanishes at once; otherwise it gives way to the row's name
    /// gradually.
    /// </summary>
    void Calm(float seconds)
    {
        Taps = 0;
        Settle();
        Heat(0, seconds);
        fade?.Kill();
        if (seconds <= 0)
        {
            hint.Node.Active = false;
            rowLabel.Alpha = 1;
            return;
        }
        // Step may have dimmed the hint already, so the fade starts from its present alpha and
        // doesn't flash up.
        var from = hint.Alpha;
        fade = Tween.Value(0, 1, seconds, at => (hint.Alpha, rowLabel.Alpha) = (from * (1 - at), at));
        fade.Real().With(Node).OnDone(() => hint.Node.Active = false);
    }

    void ShowHint(string message)
    {
        // A fade still running would go on to hide the new message when it ends.
        fade?.Kill();
        hint.Text = $"<b>{message}</b>";
        hint.Alpha = 1;
        hint.Node.Active = true;
        rowLabel.Alpha = 0;
        // The last punch is brought to its end first, so that quick taps don't build on a
        // half-scaled label.
        hint.Node.StopTweens(finish: true);
        hint.Node.PunchScale(new(0.05f), 0.22f, 6, 0.5f).Real();
    }

    // Colours the button, from its resting look (0) to a white glyph on a red plate (1).
    void Heat(float heat, float seconds)
    {
        var rest = glyphRest ?? glyph.Color;
        var hot = Color.Lerp(rest, Color.White, heat);
        // Earlier colour tweens would otherwise keep pulling towards their own targets.
        danger.StopTweens();
        glyph.StopTweens();
        if (seconds <= 0)
        {
            danger.Alpha = heat;
            glyph.Color = hot;
            return;
        }
        danger.FadeTo(heat, seconds).Real();
        glyph.ColorTo(hot, seconds).Real();
    }

    /// <summary>
    /// Grows with the count: the third tap shakes by 12 across and 4 up for 0.42 seconds. Settling
    /// first keeps one shake from starting where another left the face.
    /// </summary>
    void Shake()
    {
        Settle();
        face.Shake(new(3 + 3 * Taps, 1 + Taps, 0), 0.3f + 0.04f * Taps, 14 + 4 * Taps, 40).Real().OnKill(Rest);
        face.PunchScale(new(0.08f + 0.04f * Taps), 0.28f, 7).Real();
        glyph.Node.PunchTurn(new(0, 0, 8 + 5 * Taps), 0.34f, 9, 0.7f).Real();
    }

    /// <summary>
    /// Stopping tweens leaves things where they were, so the rotation, place and scale are put back
    /// by hand.
    /// </summary>
    void Settle()
    {
        face.StopTweens();
        glyph.Node.StopTweens();
        glyph.Node.LocalRotation = Quaternion.Identity;
        Rest();
    }

    void Rest()
    {
        face.Anchored = Vector2.Zero;
        face.Scale = Vector3.One;
    }

    /// <summary>
    /// Louder and deeper with each tap: volume 0.92 and pitch 0.96 at the first, 1.28 and 0.72 at
    /// the fourth. The third and fourth add a softer, lower echo.
    /// </summary>
    void Tick()
    {
        if (audio?.Config.Toggle is not { } cue) return;
        var (volume, pitch) = (0.8f + 0.12f * Taps, 1.04f - 0.08f * Taps);
        audio.Play(cue, volume, pitch);
        if (Taps >= 3) Tween.After(0.11f, () => audio.Play(cue, volume * 0.85f, pitch * 0.92f), Node).Real();
    }
}
