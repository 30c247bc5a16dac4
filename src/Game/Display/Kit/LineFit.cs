namespace Pennyway;

/// <summary>Makes a translated text fit its label: it shrinks to a floor, and what still does not fit ends in an ellipsis.
/// All live ones are looked at once a frame, right before canvases are drawn; a steady label costs a few comparisons.</summary>
public sealed class LineFit : Component
{
    const float LineFloor = 0.6f;                                         // of the label's own size, at least, for one line
    const float WrapFloor = 0.7f;                                         // of the label's own size, at least, for a text that wraps
    const float Slack = 1.25f;                                            // a wrapped text may be this much higher than its box

    static readonly List<LineFit> live = new(256);
    static bool hooked;

    static LineFit() => Host.Begins += ResetAll;

    Label? label;
    string? fitted, cutFailed;
    float width = -1, height = -1, size, set = -1;
    Wrap wrapped;
    bool auto, autoCheck, verify;
    int slot = -1;
    TextCut.State cut;

    /// <summary>How large the text was fitted last, against the label's own size.</summary>
    [Fresh] public float Ratio = 1;

    /// <summary>Whether the last fit reached the floor without fitting.</summary>
    [Fresh] public bool GaveUp;

    [Fresh] public int Measured;

    public bool CutOn => cut.On;

    protected override void OnCreated() => label = Node.Get<Label>();

    protected override void OnEnabled()
    {
        if (slot >= 0) return;
        slot = live.Count;
        live.Add(this);
        if (!hooked) Ui.Fitting += TickAll;
        hooked = true;
    }

    protected override void OnDisabled()
    {
        Drop(slot);
        slot = -1;
    }

    // At the start of the process, and between tests.
    static void ResetAll()
    {
        foreach (var fit in live) fit.slot = -1;
        live.Clear();
        Ui.Fitting -= TickAll;
        hooked = false;
    }

    public void PutCut(float extra)
    {
        if (!label.Alive) label = Node.Get<Label>();
        cut.Put(label, extra);
    }

    public void TakeCut() => cut.Off(label);

    static void Drop(int index)
    {
        if (index < 0 || index >= live.Count) return;
        var last = live[^1];
        live[index] = last;
        last.slot = index;
        live.RemoveAt(live.Count - 1);
    }

    static void TickAll()
    {
        for (int i = live.Count - 1; i >= 0; i--)
            if (i < live.Count) TryFit(live[i], i);
    }

    static void TryFit(LineFit fit, int index)
    {
        try
        {
            fit.Tick();
        }
        catch (Exception error)
        {
            if (fit.Alive)
            {
                Device.Log($"[Fit] {fit.Node.Name}: the fit stopped ({error.GetType().Name}: {error.Message})");
                fit.Enabled = false;
            }
            if (index >= live.Count || live[index] != fit) return;
            fit.slot = -1;
            Drop(index);
        }
    }

    void Tick()
    {
        if (!label.Alive) return;
        if (verify) Verify();

        var text = label.Text ?? "";
        var box = Rect.Area;
        bool steady = label.Wrap == wrapped && box.Width == width && box.Height == height;
        if (label.AutoSize)
        {
            if (!auto || !steady || !Same(text)) OnChanged(text, box, autoNow: true);
            else if (autoCheck && !label.Pending) CheckAuto(box);
            return;
        }
        if (label.Size != set) size = label.Size;                         // somebody else sized the label: that is its own size now
        else if (!auto && steady && Same(text)) return;
        OnChanged(text, box, autoNow: false);
    }

    bool Same(string text)
    {
        if (ReferenceEquals(text, fitted)) return true;
        if (text != fitted) return false;
        fitted = text;                                                    // the next comparison is one of identity
        return true;
    }

    void OnChanged(string text, Area box, bool autoNow)
    {
        Measured++;
        bool wasAuto = auto;
        (fitted, width, height) = (text, box.Width, box.Height);
        (wrapped, auto, GaveUp, Ratio) = (label!.Wrap, autoNow, false, 1);
        if (autoNow)
        {
            if (!wasAuto) cut.Off(label);
            autoCheck = true;
            return;
        }
        autoCheck = false;
        cut.Off(label);
        float own = size, fit = own;
        bool wraps = Wraps(label);
        if (own > 0.01f && text.Length > 0 && !FollowsText(wraps))
        {
            var inner = Inner(label, box);
            if (inner.X > 1) fit = wraps ? FitWrapped(text, own, inner.X, inner.Y) : FitLine(text, own, inner.X, inner.Y);
        }
        if (label.Size != fit) label.Size = fit;
        set = label.Size;
        Ratio = fit / MathF.Max(own, 0.01f);
    }

    float FitLine(string text, float own, float width, float height)
    {
        var preferred = label!.Preferred(text) * (label.Size > 0.01f ? own / label.Size : 1);
        if (width >= preferred.X) return own;
        float ratio = width / preferred.X;
        if (ratio >= LineFloor) return ratio * own;

        GaveUp = true;
        if (!text.Contains('\n', StringComparison.Ordinal)) TryCut(preferred.Y * LineFloor, height);
        return LineFloor * own;
    }

    float FitWrapped(string text, float own, float width, float height)
    {
        if (height <= 1) return own;
        float word = TextCut.LongestWord(label!, text) * (label!.Size > 0.01f ? own / label.Size : 1);
        float floor = WrapFloor * own, allowed = Slack * height + 1;
        float fit = width < word ? MathF.Max(floor, own * width / word) : own;
        if (Lines(fit) <= allowed) return fit;

        if (Lines(floor) > allowed)
        {
            GaveUp = true;
            TryCut(MathF.Max(TextCut.OneLine(label, floor), allowed - 1), height);
            return floor;
        }
        float fits = floor, tooTall = fit;
        for (int i = 0; i < 5; i++)
        {
            float middle = (fits + tooTall) / 2;
            if (Lines(middle) <= allowed) fits = middle;
            else tooTall = middle;
        }
        return fits;

        float Lines(float at)
        {
            label!.Size = at;
            return label.Preferred(text, width).Y;
        }
    }

    void TryCut(float show, float height)
    {
        if (cutFailed != fitted && cut.Put(label, show + 1 - height)) verify = true;
    }

    // Takes a cut back that leaves nothing to read: a text that sticks out is better.
    void Verify()
    {
        if (label!.Pending) return;
        verify = false;
        if (!cut.On || string.IsNullOrWhiteSpace(fitted) || label.Letters.Count > 0) return;
        cut.Off(label);
        cutFailed = fitted;
    }

    void CheckAuto(Area box)
    {
        autoCheck = false;
        bool over = Overflows(box);
        if (cut.On)
        {
            if (!over) cut.Off(label);
            GaveUp = over;
            return;
        }
        if (!over) return;
        GaveUp = true;
        if (TextCut.OneLine(label!, label!.MinSize) > Inner(label, box).Y || cutFailed == fitted) return;
        if (cut.Put(label, 0)) verify = true;
    }

    bool Overflows(Area box)
    {
        if (Wraps(label!)) return label!.Overflowing;
        if (label!.Size > label.MinSize + 0.01f || string.IsNullOrEmpty(fitted)) return false;
        float scale = label.MaxSize > 0.01f ? label.MinSize / label.MaxSize : 1;
        return label.Preferred(fitted).X * scale > Inner(label, box).X + 0.5f;
    }

    // Whether the box grows with its text, and so never asks it to shrink.
    bool FollowsText(bool wraps)
    {
        if (Node.Get<SizeFitter>() is { Enabled: true } fitter && (wraps ? fitter.Height : fitter.Width)) return true;
        return Node.Parent?.Get<StackLayout>() is { Enabled: true } stack && (wraps ? stack.ControlHeight : stack.ControlWidth);
    }

    internal static bool Wraps(Label label) => label.Wrap is Wrap.Normal or Wrap.Preserve;

    internal static Vector2 Inner(Label label, Area box) =>
        new(box.Width - label.Margin.X - label.Margin.Z, box.Height - label.Margin.Y - label.Margin.W);
}
