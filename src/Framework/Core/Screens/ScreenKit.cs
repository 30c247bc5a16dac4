namespace Tarn;

/// <summary>Builds the framework's own screens from plain panels, texts and buttons, with names by which a game restyles them.</summary>
public static class ScreenKit
{
    public static readonly Color Mint = Color.Hex("5CC08C");
    public static readonly Color Sky = Color.Hex("4FA3E0");
    public static readonly Color Coral = Color.Hex("F0705F");
    public static readonly Color Sun = Color.Hex("F5B73C");
    public static readonly Color Line = Color.Hex("EADFD3");
    public static readonly Color Dim = new(0.24f, 0.18f, 0.22f, 0.55f);
    public static readonly Color Shade = new(0.24f, 0.14f, 0.18f, 0.22f);

    const int CornerSize = 48;                                    // canvas units from a panel's edge to where its corners end

    static Sprite? rounded, soft;

    static Sprite Soft => soft.IfAlive ?? (soft = PaintSoft());

    static Sprite PaintSoft()
    {
        var light = new Drawing(64, 64).Fill("M32 20A12 12 0 1 1 32 44A12 12 0 1 1 32 20Z", Color.White).Blur(20);
        return new(Texture.Painted(128, 128, light), new(0, 0, 128, 128), new(0.5f));
    }

    static Sprite Rounded => rounded.IfAlive ?? (rounded = Paint(CornerSize * 2 + 4,
        $"M{CornerSize} 0H{CornerSize + 4}A{CornerSize} {CornerSize} 0 0 1 {CornerSize * 2 + 4} {CornerSize}V{CornerSize + 4}A{CornerSize} {CornerSize} 0 0 1 {CornerSize + 4} {CornerSize * 2 + 4}H{CornerSize}A{CornerSize} {CornerSize} 0 0 1 0 {CornerSize + 4}V{CornerSize}A{CornerSize} {CornerSize} 0 0 1 {CornerSize} 0Z",
        new Vector4(CornerSize)));

    public static RectNode Box(string name, Node? parent) => new(name, parent);

    /// <summary>Fills its parent but for the margins.</summary>
    public static T Fill<T>(this T item, float left = 0, float right = 0, float bottom = 0, float top = 0) where T : Thing
    {
        var rect = RectOf(item);
        rect.AnchorMin = Vector2.Zero;
        rect.AnchorMax = Vector2.One;
        rect.OffsetMin = new(left, bottom);
        rect.OffsetMax = new(-right, -top);
        return item;
    }

    /// <summary>Hangs a box on a point of its parent, by its own same point or by the pivot that is given.</summary>
    public static T Pin<T>(this T item, Vector2 point, Vector2 position, Vector2 size, Vector2? pivot = null) where T : Thing
    {
        var rect = RectOf(item);
        rect.AnchorMin = rect.AnchorMax = point;
        rect.Pivot = pivot ?? point;
        rect.SizeDelta = size;
        rect.Anchored = position;
        return item;
    }

    public static Image Panel(string name, Node? parent, Color color, bool touches = false)
    {
        var panel = Box(name, parent).Add(new Image
        {
            Sprite = Rounded, Fill = Engine.Fill.Sliced, FillCenter = true, Color = color, TakesTouches = touches,
        });
        panel.Node.Add(new RoundCorners { Own = Rounded });
        return panel;
    }

    /// <summary>Covers everything behind a popup and closes it on a tap.</summary>
    public static Button Curtain(Node parent)
    {
        var dim = Box("Dim", parent).Add(new Image { Color = Dim, TakesTouches = true }).Fill();
        return dim.Node.Add(new Button { Target = dim, Interactable = true });
    }

    public static Image Icon(Node parent, string path, Color color, float size, string name = "Icon")
    {
        var icon = new Image { Sprite = ScreenIcons.Get(path), KeepAspect = true, Color = color, TakesTouches = false };
        return Box(name, parent).Add(icon).Pin(new(0.5f), default, new(size));
    }

    /// <summary>A soft round light, dark until it flashes.</summary>
    public static Image Glow(Node parent, Color color, float size)
    {
        var light = new Image { Sprite = Soft, Color = color.With(0), TakesTouches = false };
        return Box("Glow", parent).Add(light).Pin(new(0.5f), default, new(size));
    }

    public static Label Text(string name, Node? parent, float size, Color color, Align align = Align.Center) =>
        Box(name, parent).Add(new Label
        {
            Size = size, AutoSize = true, MinSize = size * 0.55f, MaxSize = size,
            Color = color, Align = align, Wrap = Wrap.None, TakesTouches = false,
        });

    /// <summary>Gives a label the text of a key; it follows the language by itself.</summary>
    public static Label Says(this Label label, string key)
    {
        label.Node.Add(new LocalizedText { Key = key });
        return label;
    }

    /// <summary>A broad button with a text.</summary>
    public static Button Button(string name, Node parent, Color color, string? key = null, float size = 42)
    {
        var face = Panel(name, parent, color, touches: true);
        var label = Text("Label", face.Node, size, Color.White).Fill(24, 24, 6, 6);
        label.Bold = true;
        if (key != null) label.Says(key);
        return Press(face.Node, face);
    }

    /// <summary>A round button with a picture.</summary>
    public static Button Disc(string name, Node parent, Color color, string icon, float size)
    {
        var box = Box(name, parent);
        box.SizeDelta = new(size);
        Panel("Shadow", box, Shade).Fill(0, 0, -8, 8);
        var face = Panel("Background", box, color, touches: true).Fill();
        Icon(box, icon, Color.White, size * 0.5f);
        return Press(box, face);
    }

    static Button Press(Node node, Graphic face)
    {
        var button = node.Add(new Button { Target = face, Interactable = true });
        node.Add(new ButtonFeedback());
        return button;
    }

    public static StackLayout Stack(Node node, bool vertical, Vector4 padding, float spacing, Align align = Align.Top) =>
        node.Add(new StackLayout
        {
            Vertical = vertical, Padding = padding, Spacing = new(spacing), Align = align,
            ControlWidth = true, ControlHeight = true, ExpandWidth = true, ExpandHeight = false,
        });

    /// <summary>A row: what it holds stands side by side and shares its width evenly.</summary>
    public static RectNode Row(string name, Node parent, float height, float spacing, float margin = 0)
    {
        var row = Box(name, parent).Tall(height);
        row.Add(new StackLayout
        {
            Padding = new(margin, 0, margin, 0), Spacing = new(spacing), Align = Align.Center,
            ControlWidth = true, ControlHeight = true, ExpandWidth = true, ExpandHeight = true,
        });
        return row;
    }

    public static T Tall<T>(this T item, float height) where T : Thing
    {
        RectOf(item).Add(new LayoutElement { Min = new(-1, height), Preferred = new(-1, height), Flexible = new(-1) });
        return item;
    }

    /// <summary>A white square picture of an outline, to be tinted. `path`: as in SVG; `border`: what keeps its size when it is stretched.</summary>
    internal static Sprite Paint(int size, string path, Vector4 border = default)
    {
        var texture = Texture.Painted(size, size, new Drawing(size, size).Fill(path, Color.White));
        return new(texture, new(0, 0, size, size), new(0.5f), 100, border);
    }

    static RectNode RectOf(Thing item) => item as RectNode ?? ((Component)item).Rect;
}
