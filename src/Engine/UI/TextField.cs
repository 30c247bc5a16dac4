namespace Engine;

/// <summary>A line that the player types into.
/// It shows in the labels "Text" and "Placeholder" below it, and makes them when they are missing.
/// The first press marks what stands there, so that typing replaces it, also where it was marked already;
/// the next one puts the caret between the letters.</summary>
public class TextField : Component, IPress
{
    const float BlinkSeconds = 0.5f;
    const float CaretWidth = 3;
    const float BeforeHint = 2 * CaretWidth;                              // from the caret to the words in the middle of an empty field

    static readonly Color markedColor = new(0.25f, 0.55f, 0.95f, 0.3f);

    string text = "", placeholder = "";
    int caret;
    float touched;
    (string? Text, int Caret, float Size, float At, float Whole) measured;
    bool centered, marked, full;
    bool writing;                                                         // the player has typed or pressed here since it got the keys
    float left, right;                                                    // free beside the line
    Label? line, hint;
    Image? bar;

    public string Text
    {
        get => text;
        set
        {
            text = value ?? "";
            caret = text.Length;
            marked = false;
            Show();
        }
    }

    /// <summary>The text that shows while the field is empty.</summary>
    public string Placeholder
    {
        get => placeholder;
        set
        {
            placeholder = value ?? "";
            measured = default;
            Show();
        }
    }

    /// <summary>The most characters; 0: any number.</summary>
    public int Limit { get; set; }

    /// <summary>Whether the text so far may take a character.</summary>
    public Func<string, char, bool>? Allows { get; set; }

    /// <summary>Called when the player changed the text.</summary>
    public Action<string>? Changed { get; set; }

    /// <summary>Called when what the player typed has no room any more.</summary>
    public Action? Full { get; set; }

    /// <summary>Called when the player pressed Enter.</summary>
    public Action<string>? Entered { get; set; }

    public void Press(Touch touch)
    {
        if (line is not { } label || !label.Rect.FromScreen(touch.At, out var at)) return;
        touched = Time.Real;
        marked = !writing && text.Length > 0;
        writing = true;
        if (marked)
        {
            caret = text.Length;
            Show();
            return;
        }
        var from = label.Rect.Area.X;
        caret = 0;
        while (caret < text.Length && from + (Width(caret) + Width(After(caret))) / 2 < at.X) caret = After(caret);
        Show();
    }

    public void Release(Touch touch) { }

    /// <summary>Lets the keys write here from now on, in place of what stands there, or after it.</summary>
    public void Select(bool after = false)
    {
        Ui.Selected = this;
        (touched, caret, marked, writing) = (Time.Real, text.Length, !after && text.Length > 0, after);
        Show();
    }

    /// <summary>Takes in what the keys did in this frame.</summary>
    internal void Edit()
    {
        var before = text;
        writing |= Keys.Strokes.Length > 0;
        foreach (var (key, typed) in Keys.Strokes)
        {
            touched = Time.Real;
            if (typed != null) Write(typed);
            else Strike(key);
        }
        Show();
        if (text != before) Changed?.Invoke(text);
        if (Keys.Pressed(Key.Escape)) Ui.Selected = null;
        if (!Keys.Pressed(Key.Enter)) return;
        Ui.Selected = null;
        Entered?.Invoke(text);
    }

    void Strike(Key key)
    {
        if (key == Key.Paste)
        {
            Write(Device.Clipboard?.Read().ReplaceLineEndings(" ").Trim() ?? "");
            return;
        }
        if (marked && key is (Key.Copy or Key.Cut)) Device.Clipboard?.Write(text);
        if (marked && key is (Key.Backspace or Key.Delete or Key.Cut)) (text, caret) = ("", 0);
        else if (key == Key.Backspace && caret > 0)
        {
            var from = Before(caret);
            text = text.Remove(from, caret - from);
            caret = from;
        }
        else if (key == Key.Delete) text = text.Remove(caret, After(caret) - caret);
        caret = key switch
        {
            Key.Left => Before(caret),
            Key.Right => After(caret),
            Key.Up or Key.Home => 0,
            Key.Down or Key.End or Key.MarkAll => text.Length,
            _ => caret,
        };
        marked = key == Key.MarkAll ? text.Length > 0 : marked && key == Key.Copy;
    }

    // Some letters take two characters, which stay together.
    int Before(int at) => Math.Max(0, at > 1 && char.IsLowSurrogate(text[at - 1]) ? at - 2 : at - 1);
    int After(int at) => Math.Min(text.Length, at < text.Length && char.IsHighSurrogate(text[at]) ? at + 2 : at + 1);

    void Write(string typed)
    {
        var (before, replaced) = (text, marked);
        if (marked) (text, caret, marked) = ("", 0, false);
        Take(typed);
        if (replaced && text.Length == 0) (text, caret, marked) = (before, before.Length, true);      // nothing that may stand here
    }

    internal override void OnAdded()
    {
        Build();
        Show();
    }

    internal override void OnRemoved()
    {
        if (ReferenceEquals(Ui.Selected, this)) Ui.Selected = null;
    }

    protected override void OnResized() => Show();

    internal void Show()
    {
        if (line is not { Dead: false } label) return;
        label.Text = text;
        if (hint.Alive)
        {
            hint.Text = placeholder;
            hint.Enabled = text.Length == 0;
        }
        if (!bar.Alive) return;

        var writes = ReferenceEquals(Ui.Selected, this);
        writing &= writes;
        marked &= writes;
        bar.Enabled = writes && (marked || (Time.Real - touched) % (2 * BlinkSeconds) < BlinkSeconds);
        var room = label.Rect.Parent is RectNode around ? around.Size.X - left - right : 0;
        if (!ReferenceEquals(measured.Text, text) || measured.Caret != caret || measured.Size != label.Size)
            measured = (text, caret, label.Size, Width(caret), text.Length > 0 ? Width(text.Length) : HintWidth);
        var at = writes ? measured.At : 0;
        var from = left + (centered ? MathF.Max(0, (room - measured.Whole) / 2) : 0) + MathF.Min(0, room - at - CaretWidth);
        label.Rect.OffsetMin = label.Rect.OffsetMin with { X = from };
        if (!writes) return;
        if (centered && measured.Whole > 0 && text.Length == 0) from -= BeforeHint;
        bar.Rect.Anchored = new(marked ? from : from + at, 0);
        bar.Rect.SizeDelta = new(marked ? measured.Whole : CaretWidth, label.Size * 1.1f);
        bar.Color = marked ? markedColor : label.Color;
    }

    // Letters that the fonts lack would be gaps.
    void Take(string typed)
    {
        full = false;
        foreach (var letter in typed.EnumerateRunes())
            if (line?.Font?.Draws(letter.Value) != false) Put(letter.ToString());
        if (full) Full?.Invoke();
    }

    void Put(string letter)
    {
        foreach (var part in letter) if (char.IsControl(part) || Allows?.Invoke(text, part) == false) return;
        full = Limit > 0 && text.Length + letter.Length > Limit;
        if (full) return;
        text = text.Insert(caret, letter);
        caret += letter.Length;
    }

    float HintWidth => hint.Alive ? hint.Preferred(placeholder).X : 0;

    float Width(int letters) => letters == 0 ? 0 : line!.Preferred(text[..letters]).X;

    void Build()
    {
        if (line.Alive) return;
        line = Find<Label>("Text");
        hint = Find<Label>("Placeholder");
        bar = Find<Image>("Caret");
        if (line is null)
        {
            var room = Stretched("Area", Rect);
            room.Add(new ClipMask());
            line = Stretched("Text", room).Add(Plain());
        }
        if (hint is null)
        {
            hint = Stretched("Placeholder", line.Node.Parent!).Add(Plain());
            (hint.Font, hint.Size, hint.Color) = (line.Font, line.Size, line.Color with { A = line.Color.A * 0.5f });
        }
        line.Rich = hint.Rich = false;
        (centered, left, right) = (hint.Align == Align.Center, hint.Rect.OffsetMin.X, -hint.Rect.OffsetMax.X);
        line.Align = Align.Left;                                          // a centred line moves as a whole, so the caret's place is known
        if (bar is not null) return;
        var leftEdge = new Vector2(0, 0.5f);
        var place = new RectNode("Caret", line.Node.Parent) { AnchorMin = leftEdge, AnchorMax = leftEdge, Pivot = leftEdge };
        bar = place.Add(new Image { Color = line.Color, TakesTouches = false, Enabled = false });
    }

    T? Find<T>(string name) where T : Graphic
    {
        var all = new List<T>();
        Node.Gather(all);
        return all.Find(one => one.Name == name);
    }

    static Label Plain() => new() { Align = Align.Left, Wrap = Wrap.None, TakesTouches = false, Color = new(0.2f, 0.2f, 0.2f) };

    static RectNode Stretched(string name, Node parent) =>
        new(name, parent) { AnchorMin = default, AnchorMax = Vector2.One, SizeDelta = default };
}
