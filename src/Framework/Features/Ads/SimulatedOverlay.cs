/*
 * Shows one question card or a banner over the game, on a canvas built in code at first use. Show
 * opens the card and returns a task; a press on either button calls Finish, which closes the card
 * and completes that task. The static field pending links the two, so only one question can be
 * open at a time. Sound stays paused, and AdTrail stays begun, from Show until Finish.
 */
namespace Tarn;

/// <summary>The full-screen card that stands in for what a phone would show over the game:
/// adverts, permission questions, the consent form.</summary>
public static class SimulatedOverlay
{
    const string Name = "[Simulated Overlay]";
    const int SortingOrder = 32000;

    static readonly Color dark = new(0.08f, 0.10f, 0.14f, 0.97f);
    static readonly Color confirm = new(0.15f, 0.80f, 0.55f);
    static readonly Color cancel = new(0.40f, 0.44f, 0.52f);
    static readonly Color strip = new(0.82f, 0.84f, 0.88f);
    static readonly Color stripText = new(0.35f, 0.38f, 0.45f);

    static Canvas? canvas;
    /// <summary>
    /// EnsureCanvas fills these, so Show and SetBanner call it first. Finish needs no such call,
    /// because a pending question means that Show has already built the card.
    /// </summary>
    static RectNode dialog = null!, buttonRow = null!, banner = null!;
    static Label title = null!, confirmLabel = null!, cancelLabel = null!;
    static Button cancelButton = null!;
    /// <summary>
    /// Set while a question waits for its answer; Show refuses a second one by this alone.
    /// </summary>
    static TaskCompletionSource<bool>? pending;

    /// <summary>
    /// Forgets the canvas and the open question when the host begins, so the next Show or SetBanner
    /// builds a new card.
    /// </summary>
    static SimulatedOverlay() => Host.Begins += static () => (canvas, pending) = (null, null);

    /// <summary>Shows the card and answers which button was pressed; false at once while another question is up.</summary>
    public static Task<bool> Show(string text, string confirm, string? cancel = null, float buttonDelay = 0)
    {
        // Must come before the check of pending, because building a new canvas clears a question
        // left over from the old one.
        EnsureCanvas();
        if (pending != null) return Task.FromResult(false);

        pending = new TaskCompletionSource<bool>();
        title.Text = text;
        confirmLabel.Text = confirm;
        cancelLabel.Text = cancel ?? "";
        // Null leaves the confirm button alone in the row; an empty string would still show a
        // cancel button, without words.
        cancelButton.Node.Active = cancel != null;
        dialog.Active = true;
        Sound.Paused = true;
        AdTrail.Begin();

        // With a delay of 2 the card opens without buttons and the row appears 2 seconds later;
        // zero or less shows it at once.
        buttonRow.Active = buttonDelay <= 0;
        if (buttonDelay > 0) Tween.After(buttonDelay, static () => buttonRow.Active = true, dialog).Real();
        return pending.Task;
    }

    public static void Finish(bool result)
    {
        if (pending == null) return;
        dialog.Active = false;
        Sound.Paused = false;
        AdTrail.End();
        var answered = pending;
        // Cleared before the result is set, since waiting code may run inside SetResult and ask
        // its next question there.
        pending = null;
        answered.SetResult(result);
    }

    public static void SetBanner(bool visible, BannerPlacement placement, float heightPixels)
    {
        EnsureCanvas();
        banner.Active = visible;
        if (!visible) return;
        var edge = placement == BannerPlacement.Top ? 1 : 0;
        banner.AnchorMin = new(0, edge);
        banner.AnchorMax = new(1, edge);
        banner.Pivot = new(0.5f, edge);
        banner.Anchored = default;
        // Turns pixels into canvas units: 150 pixels at a scale of 1.5 make a height of 100. The
        // lower bound keeps a scale of zero from dividing.
        banner.SizeDelta = new(0, heightPixels / Math.Max(0.01f, canvas!.Scale));
    }

    static void EnsureCanvas()
    {
        if (canvas.Alive) return;
        pending = null;
        var root = new RectNode(Name) { Layer = HitLayers.UI };
        root.Keep();
        canvas = root.Add(new Canvas
        {
            Order = SortingOrder,
            TakesTouches = true,
            Match = 0.5f,
            Reference = Screen.Width > Screen.Height ? new(1920, 1080) : new(1080, 1920),
        });

        banner = Plate("Banner", root, strip);
        Text("Label", banner, 34, stripText).Text = "BANNER (SIMULATED)";
        banner.Active = false;

        dialog = Plate("Panel", root, dark);
        dialog.Active = false;
        title = Text("Title", dialog, 90, Color.White);
        title.Rect.OffsetMin = new(0, 300);

        buttonRow = Rect("Buttons", dialog);
        buttonRow.AnchorMin = new(0.1f, 0.15f);
        buttonRow.AnchorMax = new(0.9f, 0.15f);
        buttonRow.SizeDelta = new(0, 150);
        buttonRow.Add(new StackLayout
        {
            Spacing = new(40), ControlWidth = true, ControlHeight = true, ExpandWidth = true, ExpandHeight = true,
        });
        (cancelButton, cancelLabel) = Choice("Cancel", cancel, static () => Finish(false));
        (_, confirmLabel) = Choice("Confirm", confirm, static () => Finish(true));
    }

    static (Button, Label) Choice(string name, Color color, Action clicked)
    {
        var plate = Plate(name, buttonRow, color);
        return (plate.Add(new Button { Clicked = clicked }), Text("Label", plate, 40, Color.White));
    }

    static RectNode Plate(string name, RectNode parent, Color color)
    {
        var rect = Rect(name, parent);
        rect.Add(new Image { Color = color, TakesTouches = true });
        return rect;
    }

    /// <summary>
    /// Labels take no touches, so a press on the words is left to the plate that carries the
    /// button.
    /// </summary>
    static Label Text(string name, RectNode parent, float size, Color color) =>
        Rect(name, parent).Add(new Label { Size = size, Color = color, Align = Align.Center, Rich = true, TakesTouches = false });

    /// <summary>
    /// Stretches over the whole parent by default; callers then change only the anchors or offsets
    /// that differ.
    /// </summary>
    static RectNode Rect(string name, RectNode parent) => new(name, parent)
    {
        Layer = HitLayers.UI,
        AnchorMin = Vector2.Zero,
        AnchorMax = Vector2.One,
        OffsetMin = Vector2.Zero,
        OffsetMax = Vector2.Zero,
    };
}
