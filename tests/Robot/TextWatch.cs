using Pennyway.Content;

namespace Pennyway.Robot;

/// <summary>Reads a card as a player does, and tells which texts are cut,
/// torn, tiny, written over each other, covered, in another language,
/// or outside what they belong to, or at its very edge.</summary>
public static class TextWatch
{
    const float SmallestLetters = 10.5f;                                  // pixels on a screen of 1280 by 720
    const float SmallestEver = 8.5f;                                      // pixels, however small the window
    const float Slack = 3;                                                // pixels
    const float LeastMargin = 2.5f;                                       // pixels between a text and its button's edge, on that screen
    const float FaintAlpha = 0.25f;

    // A text that shows: where its letters are on the screen.
    readonly record struct Written(Label Label, Area Ink, Area Whole, int Turn);

    // Something solid that may lie over a text.
    readonly record struct Solid(Node Node, Area Box, int Turn);

    /// <summary>Tells which texts can't be read. Names that the player chose are the same in every language, and no fault.</summary>
    public static List<string> Faults(Node root, params string?[] chosenNames)
    {
        var (texts, solids, faults) = (new List<Written>(), new List<Solid>(), new List<string>());
        var turn = 0;
        Read(root);
        foreach (var text in texts)
        {
            var (label, said) = (text.Label, Said(text.Label));
            var height = label.Letters.Where(static letter => letter.Visible)
                .Min(static letter => letter.Size) * Vector3.TransformNormal(Vector3.UnitY, label.Rect.ToWorld).Length();
            if (label.Overflowing && label.Overflow != Overflow.Overflow) faults.Add($"cut: {said}");
            else if (height < MathF.Max(SmallestEver, SmallestLetters * MathF.Min(Screen.Height / 720f, Screen.Width / 1280f)))
                faults.Add($"{height:0.0} pixels: {said}");
            if (label.Torn) faults.Add($"torn: {said}");
            if (!Tr.Turkish && Tr.Plain(label.Text) != label.Text && !chosenNames.Contains(label.Text) && !Own.Contains(label.Text))
                faults.Add($"left in Turkish: {said}");
            if (Around(label) is { } around)
            {
                var (box, scale) = (CardKit.ScreenRect(around), MathF.Min(Screen.Height / 720f, Screen.Width / 1280f));
                var beside = MathF.Min(text.Whole.X - box.X, box.Max.X - text.Whole.Max.X);
                if (Beyond(text.Whole, box) is > Slack and var over) faults.Add($"{over:0} pixels out of {around.Name}: {said}");
                else if (beside < LeastMargin * scale) faults.Add($"touches the edge of {around.Name}: {said}");
            }
            foreach (var other in texts)
                if (other.Turn > text.Turn && !Passing(other.Label) && Shared(text.Ink, other.Ink) > Slack
                    && TextInk.Gap(label, other.Label) < 0)
                    faults.Add($"over each other: {said} / {Said(other.Label)}");
            foreach (var solid in solids)
                if (solid.Turn > text.Turn && Shared(text.Ink, solid.Box) > Slack) faults.Add($"{solid.Node.Name} covers: {said}");
        }
        return faults;

        void Read(Node node)
        {
            if (!node.Active) return;
            turn++;
            if (node is RectNode rect && node.Get<Label>() is { Running: true } label && Ink(label) is { } ink
                && Seen(rect, ink) is { Width: > 1, Height: > 1 } seen && Strength(rect, label.Alpha) > FaintAlpha)
                texts.Add(new(label, seen, ink, turn));
            if ((node.Get<Button>()?.Target ?? (node.Name is "Badge" or "Out" ? node.Find<Image>() : null)) is { Running: true } face
                && Strength(face.Rect, face.Alpha) > 0.9f
                && Seen(face.Rect, CardKit.ScreenRect(face.Rect)) is { Width: > 1, Height: > 1 } area)
                solids.Add(new(node, area, turn));
            foreach (var child in node.Children) Read(child);
        }
    }

    // A short message lies over things on purpose.
    static bool Passing(Label label) => label.Node.Parent is { Name: "Toast" };

    // What the language says itself; some of it is a Turkish word too.
    static HashSet<string> Own
    {
        get
        {
            if (own.Language != Tr.Language) own = (Tr.Language, [.. Translations.Tables.Read(Tr.Language).Select(row => row.Text)]);
            return own.Texts;
        }
    }

    static (string Language, HashSet<string> Texts) own = ("", []);

    static string Said(Label label) => label.Text.Replace("\n", "\\n", StringComparison.Ordinal);

    static Area? Ink(Label label)
    {
        if (label.Pending) label.Rebuild();
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var letter in label.Letters)
        {
            if (!letter.Visible) continue;
            low = Vector2.Min(low, Vector2.Min(letter.Min, letter.Max));
            high = Vector2.Max(high, Vector2.Max(letter.Min, letter.Max));
        }
        if (low.X > high.X) return null;
        var (a, b) = (Vector3.Transform(new(low, 0), label.Rect.ToWorld), Vector3.Transform(new(high, 0), label.Rect.ToWorld));
        var (min, max) = (Vector3.Min(a, b), Vector3.Max(a, b));
        return new(min.X, min.Y, max.X - min.X, max.Y - min.Y);
    }

    // What lists and the screen's edge leave of it.
    static Area Seen(RectNode rect, Area area)
    {
        area = Both(area, new(0, 0, Screen.Width, Screen.Height));
        for (Node? node = rect; node != null; node = node.Parent)
            if (node is RectNode mask && node.Get<ClipMask>() is { Running: true }) area = Both(area, CardKit.ScreenRect(mask));
        return area;
    }

    static float Strength(Node? node, float alpha)
    {
        for (; node != null; node = node.Parent)
            if (node.Get<CanvasGroup>() is { Running: true } group) alpha *= group.Alpha;
        return alpha;
    }

    // The button that it names; a badge hangs over its edge.
    static RectNode? Around(Label label)
    {
        for (var node = label.Node.Parent; node is { Name: not ("Badge" or "Out") }; node = node.Parent)
            if (node is RectNode rect && node.Get<Button>() != null) return rect;
        return null;
    }

    static float Beyond(Area ink, Area box)
    {
        var over = Vector2.Max(box.Min - ink.Min, ink.Max - box.Max);
        return MathF.Max(over.X, over.Y);
    }

    static float Shared(Area a, Area b) => Both(a, b) is var both ? MathF.Min(both.Width, both.Height) : 0;

    static Area Both(Area a, Area b)
    {
        var low = Vector2.Max(a.Min, b.Min);
        var size = Vector2.Max(Vector2.Min(a.Max, b.Max) - low, default);
        return new(low.X, low.Y, size.X, size.Y);
    }
}
