namespace Pennyway;

// Pills that grow with their text, and speech bubbles.
partial class UIKit
{
    // Turns a back plate into a pill around one label.
    static Label Line(Image back, string text, float size, Color color, float padX, float padY)
    {
        float x = MathF.Truncate(padX), y = MathF.Truncate(padY);
        back.Node.Add(new StackLayout { Padding = new(x, y, x, y), Align = Align.Center, ControlWidth = true, ControlHeight = true });
        back.Node.Add(new SizeFitter { Width = true, Height = true });
        var label = UIBuild.Text("Text", back.Node, text, size, color);
        label.Node.Get<LineFit>()!.DestroyNow();                          // the pill fits itself to the text, not the text to the pill
        label.Node.Add(new PillFit { MaxWidth = PillWidth, MaxLines = 2 });
        return label;
    }

    /// <summary>A speech bubble with a text; it takes the size that its caller gives it.</summary>
    public static Label Bubble(Node? parent, string text, float size = 38)
    {
        var back = Piece("Bubble", parent, "bubble", Color.White);
        if (!IsKit(back)) Lift(back, Palette.Ink, 3, 6, 0.2f);
        Tail(back, "bubble_tail", default, new(0, 1), new(48, 7), new(48, 43));
        var label = UIBuild.Text("Text", back.Node, text, size, Palette.Ink, Align.Midline);
        UIBuild.Stretch(label.Rect, 34, 34, 14, 14);
        label.Wrap = Wrap.Normal;
        return label;
    }

    public static Label HintPill(Node? parent, string text, float size = 36)
    {
        var back = Piece("Hint", parent, "hint", Palette.Cream);
        if (IsKit(back)) back.Color = Color.White;
        else Lift(back, CreamRim, 3.5f, 6, 0.18f);
        return Line(back, text, size, Palette.Ink, 44, 14);
    }

    static Image Tail(Image back, string piece, Vector2 anchor, Vector2 pivot, Vector2 at, Vector2 size)
    {
        var tail = UIBuild.Rect("Tail", back.Node).Add(new Image { TakesTouches = false });
        UIBuild.Anchor(tail.Rect, anchor, at, size);
        tail.Rect.Pivot = pivot;
        tail.Rect.Anchored = at;
        tail.Node.Active = Skin(tail, piece);
        return tail;
    }
}
