namespace Pennyway;

// Lines and bubbles that speak to the player over the shop.
static partial class CardKit
{
    const float EvenStep = 16;                                            // canvas units

    static readonly Color hintColor = new(1, 0.97f, 0.92f, 0.94f);

    /// <summary>A line at a layer's top that says what can be done there.</summary>
    public static Label HintLine(Node layer, string text)
    {
        var pill = UIBuild.Panel("Hint", layer, hintColor, raycast: false);
        if (UIKit.Skin(pill, "hint")) pill.Color = Color.White;
        else UIKit.Lift(pill, UIKit.CreamRim, 3.5f, 6, 0.18f);
        UIBuild.Anchor(pill.Rect, new(0.5f, 1), new(0, -28), new(980, 80));
        var label = UIBuild.Text("Text", pill.Node, text, 36, Palette.Ink);
        UIBuild.Stretch(label.Rect, 34, 34);
        return label;
    }

    /// <summary>How much narrower a text may be set so that its lines come out about equally long,
    /// with no lonely word on the last.</summary>
    public static float Loose(Label label, float room)
    {
        var line = label.Preferred(label.Text);
        float width = line.X, height = label.Preferred(label.Text, room).Y;
        if (width <= room) return 0;
        float even = width / MathF.Max(MathF.Ceiling(width / room), MathF.Round(height / line.Y));
        while (even < room && label.Preferred(label.Text, even).Y > height) even += EvenStep;
        return MathF.Max(0, room - even);
    }

    public static void MoveTail(RectNode tail, float x)
    {
        var place = tail.Anchored with { X = x };
        if (Apart(tail.Anchored, place)) tail.Anchored = place;
    }
}
