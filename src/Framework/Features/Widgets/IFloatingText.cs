namespace Tarn;

public enum PraiseTier { Good, Great, Awesome, Perfect }

/// <summary>Short labels that pop up and drift away, and a big word of praise.</summary>
public interface IFloatingText
{
    void Show(string text, Vector3 worldPosition, Color? color = null, float scale = 1);
    void Show(string text, RectNode? uiTarget, Color? color = null, float scale = 1);
    void Praise(PraiseTier tier);
    void Praise(string text, Color top, Color bottom);
}

/// <summary>Shows nothing: for a scene without floating texts.</summary>
public sealed class NoFloatingText : IFloatingText
{
    public void Show(string text, Vector3 worldPosition, Color? color = null, float scale = 1) { }
    public void Show(string text, RectNode? uiTarget, Color? color = null, float scale = 1) { }
    public void Praise(PraiseTier tier) { }
    public void Praise(string text, Color top, Color bottom) { }
}
