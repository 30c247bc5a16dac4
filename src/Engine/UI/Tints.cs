namespace Engine;

/// <summary>What a button's target is multiplied with in each state; `Fade` is the seconds from one to the next.</summary>
public record struct Tints(
    Color Normal, Color Over, Color Pressed, Color Selected, Color Disabled, float Multiplier = 1, float Fade = 0.1f)
{
    internal static readonly Tints Usual = new(
        Normal: Color.White,
        Over: new(1.05f, 1.05f, 1.05f),
        Pressed: new(0.78f, 0.78f, 0.78f),
        Selected: Color.White,
        Disabled: new(0.78f, 0.78f, 0.78f, 0.5f));
}
