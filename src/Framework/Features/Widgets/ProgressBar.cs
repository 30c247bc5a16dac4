using System.Globalization;

namespace Tarn;

/// <summary>A bar that fills from the left, with an optional percentage.</summary>
public sealed class ProgressBar : Component
{
    const float LeastShown = 0.001f;                              // below it the fill hides

    Tween? change;

    public RectNode? Fill;
    public Label? Label;
    public string LabelFormat = "{0}%";
    /// <summary>The least share of the bar that is filled, while the fill shows at all.</summary>
    public float MinVisible = 0.06f;
    public float AnimationTime = 0.35f;             // seconds

    public float Value { get; private set; }

    public void SetValue(float target, bool animate = true)
    {
        change?.Kill();
        target = Math.Clamp(target, 0, 1);
        if (animate && Running) change = Tween.Value(Value, target, AnimationTime, Apply).Ease(Ease.OutCubic).Real().With(this);
        else Apply(target);
    }

    protected override void OnDisabled() => change?.Kill();

    void Apply(float value)
    {
        Value = value;
        if (Fill.Alive)
        {
            Fill.Active = value > LeastShown;
            Fill.AnchorMin = new(0, Fill.AnchorMin.Y);
            Fill.AnchorMax = new(Math.Max(MinVisible, value), Fill.AnchorMax.Y);
            Fill.OffsetMin = new(0, Fill.OffsetMin.Y);
            Fill.OffsetMax = new(0, Fill.OffsetMax.Y);
        }
        if (Label.Alive) Label.Text = string.Format(CultureInfo.InvariantCulture, LabelFormat, Maths.Round(value * 100));
    }
}
