namespace Pennyway;

/// <summary>Sizes a pill around its text: as wide as one line up to a limit,
/// then more lines of even length, then smaller letters, then an ellipsis.</summary>
public sealed class PillFit : Component, ILayout
{
    const float Slack = 1.04f;                                            // lines may be this much higher than one line times their number
    const float LeastWidth = 80;                                          // canvas units

    /// <summary>How wide the pill may get, in canvas units.</summary>
    public float MaxWidth = 1100;
    public int MaxLines = 2;
    /// <summary>How small the letters may get, as a share of the label's own size.</summary>
    public float Floor = 0.7f;

    Label? label;
    float own = -1, set = -1;
    (string? Text, float Own, float Width, float Floor, int Lines) measured = (null, -1, -1, -1, -1);
    Vector2 size;
    bool cut;

    /// <summary>How large the text was fitted, against the label's own size.</summary>
    [Fresh] public float Ratio = 1;

    public bool GaveUp => cut;
    public int Priority => 1;

    public void SetMaxWidth(float width)
    {
        width = MathF.Max(width, LeastWidth);
        if (MathF.Abs(width - MaxWidth) < 0.5f) return;
        MaxWidth = width;
        Rect.Relayout();
    }

    public Extent Measure(bool vertical)
    {
        var answer = Measure();
        return new(-1, vertical ? answer.Y : answer.X);
    }

    protected override void OnCreated()
    {
        label = Node.Get<Label>();
        if (label.Alive) label.Wrap = Wrap.Normal;
    }

    protected override void OnEnabled() => Rect.Relayout();
    protected override void OnDisabled() => Rect.Relayout();

    Vector2 Measure()
    {
        if (!label.Alive) label = Node.Get<Label>();
        if (!label.Alive) return default;
        if (label.Size != set) own = label.Size;                          // somebody else sized the label: that is its own size now

        var asked = (label.Text, own, MaxWidth, Floor, MaxLines);
        if (asked == measured) return size;
        measured = asked;
        return size = Fit(label, label.Text ?? "");
    }

    Vector2 Fit(Label label, string text)
    {
        if (cut && label.Overflow == Overflow.Ellipsis) label.Overflow = Overflow.Overflow;
        cut = false;
        Ratio = 1;
        Give(own);
        if (text.Length == 0) return default;

        var line = label.Preferred(text);
        if (MaxWidth >= line.X + 1) return new(line.X + 1, line.Y);

        int breaks = 1 + text.AsSpan().Count('\n');
        float allowed = line.Y / breaks * Math.Max(breaks, MaxLines) * Slack + 1;
        float height = Height(own), result = own;
        if (height > allowed)
        {
            float low = own * Math.Clamp(Floor, 0, 1);
            (result, height) = (low, Height(low));
            if (height > Allowed(low))
            {
                cut = true;
                height = MathF.Max(Allowed(low), TextCut.OneLine(label, low));
            }
            else Shrink(low, ref result, ref height);
        }
        Give(result);
        Ratio = result / MathF.Max(own, 0.01f);
        if (cut && label.Overflow == Overflow.Overflow) label.Overflow = Overflow.Ellipsis;
        return new(MaxWidth - (cut ? 0 : CardKit.Loose(label, MaxWidth)), height);

        float Allowed(float at) => allowed * at / own;

        void Shrink(float fits, ref float best, ref float high)
        {
            float tooTall = own;
            for (int i = 0; i < 5; i++)
            {
                float middle = (fits + tooTall) / 2, needs = Height(middle);
                if (needs <= Allowed(middle)) (fits, best, high) = (middle, middle, needs);
                else tooTall = middle;
            }
        }

        float Height(float at)
        {
            Give(at);
            return label.Preferred(text, MaxWidth).Y;
        }
    }

    void Give(float points)
    {
        if (label!.Size != points) label.Size = points;
        set = label.Size;
    }
}
