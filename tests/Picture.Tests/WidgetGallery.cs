/*
 * Builds a card of 1400 by 900 in the middle of a canvas and lets one method per group of widgets
 * fill its part of it. Place, Stretch, Panel and Write do the laying out, and the rounded sprite
 * and the arrow texture are shared by the groups. Build also leaves a list and a text field in
 * static fields, which are null before it has run. WidgetTests scrolls that list and then reads
 * single pixels at fixed points, so moving or recolouring a widget here can mean changing the
 * points or colours there.
 */
namespace Pennyway.Pictures;

/// <summary>Every widget of the interface on one sheet, to be looked at and clicked through.</summary>
static class WidgetGallery
{
    static readonly Color ink = Color.Hex("#5A4650"), cream = Color.Hex("#FFF7EC"), mint = Color.Hex("#6DD19C"),
        coral = Color.Hex("#F46F5E"), sand = Color.Hex("#F6E4CB");

    internal static ScrollView List = null!;
    /// <summary>
    /// Typing sets this twice, so it ends as the second field, the empty one that has only its
    /// placeholder.
    /// </summary>
    internal static TextField Field = null!;

    internal static RectNode Build()
    {
        Font.Default ??= Face();
        var root = new RectNode("Gallery");
        // WidgetTests turns its points into pixels by height / 1080 for x as well as y, which
        // holds for its three window shapes only while the canvas scales by height.
        root.Add(new Canvas { Match = 1 });
        Fill(root, Color.Hex("#BFE3F2"));

        // Centred on the root, the card reaches from -700 to 700 across and from -450 to 450
        // upwards, the units WidgetTests measures in.
        var card = Place("Card", root, new(0.5f), default, new(1400, 900));
        Panel(card, cream, 48);
        card.Add(new Outline { Color = Color.Hex("#D9BEA4"), Distance = new(4, -4) });
        card.Add(new Shadow { Color = new(0.22f, 0.12f, 0.16f, 0.28f), Distance = new(0, -16) });
        Write(card, "Bütün düğmeler · gallery", new(0.5f, 1), new(0, -20), new(1000, 80), 54);

        Buttons(card);
        Slices(card);
        Pictures(card);
        Scrolling(card);
        Typing(card);
        Columns(card);
        // The two bits of i choose the corner: 0 is (0, 0), 1 is (1, 0), 2 is (0, 1) and 3 is (1,
        // 1). The anchor is also the pivot, so each square lies inside the window and covers its
        // outermost pixel.
        for (var i = 0; i < 4; i++) Fill(Place("Corner", root, new(i & 1, i >> 1), default, new(60, 60)), coral);
        return root;
    }

    static void Buttons(RectNode card)
    {
        string[] names = ["Olağan", "Basılı", "Kapalı", "Solgun"];
        for (var i = 0; i < 4; i++)
        {
            // The first button has its left edge at -700 + 50 = -650 and its top at 450 - 120 =
            // 330, so the point (-630, 300) in WidgetTests falls on it, left of its text.
            var rect = Place("Button" + i, card, new(0, 1), new(50 + i * 210, -120), new(190, 96));
            Panel(rect, i == 2 ? sand : mint, 30);
            var button = rect.Add(new Button { Interactable = i != 2 });
            Write(rect, names[i], new(0.5f), default, new(180, 80), 34);
            if (i == 1) button.Press(null!);
            if (i == 3) rect.Add(new CanvasGroup { Alpha = 0.5f });
        }
    }

    static void Slices(RectNode card)
    {
        (float Width, float Height)[] sizes = [(300, 60), (60, 60), (120, 30), (180, 120)];
        // The left edge of the next piece: 50, 370, 450 and 590, then 790 for the hollow one.
        var x = 50f;
        foreach (var (width, height) in sizes)
        {
            Panel(Place("Slice", card, new(0, 1), new(x, -250), new(width, height)), coral, 24);
            x += width + 20;
        }
        var hollow = Panel(Place("Hollow", card, new(0, 1), new(x, -250), new(120, 120)), ink, 48);
        hollow.FillCenter = false;
    }

    static void Pictures(RectNode card)
    {
        // The sprite is twice as high as it is wide, so a square has to distort it unless
        // KeepAspect is set.
        var sprite = new Sprite(arrow, new(0, 0, 64, 128), new(0.5f));
        Place("Stretched", card, new(0, 1), new(50, -400), new(128, 128)).Add(new Image { Sprite = sprite });
        Place("Fitted", card, new(0, 1), new(200, -400), new(128, 128)).Add(new Image { Sprite = sprite, KeepAspect = true });
        Place("Tiled", card, new(0, 1), new(350, -400), new(160, 160))
            .Add(new Image { Sprite = sprite, Fill = Engine.Fill.Tiled, PixelsPerUnit = 2 });
        for (var i = 0; i < 4; i++)
            Place("Clock" + i, card, new(0, 1), new(540 + i * 90, -400), new(80, 80))
                .Add(new Image { Fill = Engine.Fill.Radial, Amount = 0.15f + i * 0.25f, Color = mint });
        Place("Part", card, new(0, 1), new(540, -490), new(80, 80)).Add(new RawImage { Texture = arrow, Uv = new(0, 0.5f, 1, 0.5f) });
        var turned = Place("Turned", card, new(0, 1), new(720, -540), new(80, 80));
        // Place left the pivot in the top left corner; the turn is to go round the middle.
        turned.Pivot = new(0.5f);
        turned.LocalRotation = Maths.Euler(0, 0, 30);
        Panel(turned, coral, 16);
    }

    static void Scrolling(RectNode card)
    {
        // The top edge is at 450 - 120 = 330 and the area starts 14 further in. At a height of 323
        // WidgetTests therefore meets the sand frame, and at 300 a row.
        var well = Place("Well", card, new(1, 1), new(-50, -120), new(420, 500));
        Panel(well, sand, 40);
        var area = Stretch("Area", well, 14);
        area.Add(new Image { Color = default });
        area.Add(new ClipMask());
        // Hangs from the top edge with no height of its own; the SizeFitter takes that from the
        // grid. Twelve rows of 90 with eleven gaps of 12 make 1212, against an area of 500 - 28 =
        // 472, so there is something to scroll.
        var content = new RectNode("Content", area) { AnchorMin = new(0, 1), AnchorMax = Vector2.One, Pivot = new(0.5f, 1), SizeDelta = default };
        content.Add(new GridLayout { Cell = new(370, 90), Spacing = new(12), Columns = 1, Align = Align.Top });
        content.Add(new SizeFitter { Height = true });
        List = area.Add(new ScrollView { Content = content });
        for (var i = 0; i < 12; i++)
        {
            var row = new RectNode("Row" + i, content);
            Panel(row, cream, 24);
            row.Add(new Button());
            Write(row, $"{i + 1}. raf · süt, yoğurt", new(0, 0.5f), new(20, 0), new(340, 60), 30, Align.Left);
        }
    }

    static void Typing(RectNode card)
    {
        for (var i = 0; i < 2; i++)
        {
            var rect = Place("Field" + i, card, new(0, 0), new(50, 60 + i * 110), new(500, 90));
            Panel(rect, sand, 24);
            var room = Stretch("Area", rect, 12);
            room.Add(new ClipMask());
            Stretch("Text", room, 0).Add(new Label { Size = 44, Color = ink, Align = Align.Left, Wrap = Wrap.None });
            Field = rect.Add(new TextField { Placeholder = "Adını yaz", Text = i == 0 ? "Ayşegül, köşedeki komşu" : "" });
        }
    }

    static void Columns(RectNode card)
    {
        var row = Place("Chips", card, new(1, 0), new(-50, 60), new(700, 90));
        row.Add(new StackLayout { Spacing = new(14), Align = Align.Right, ControlWidth = true, ControlHeight = true, ExpandHeight = true });
        foreach (var text in (string[])["Süt", "Taze ekmek", "Yoğurt 5×"])
        {
            var chip = new RectNode("Chip", row);
            Panel(chip, mint, 30);
            // The inner layout makes a chip as wide as its text plus the padding, and the outer
            // one sets the chips side by side from the right.
            chip.Add(new StackLayout { Padding = new(24, 8, 24, 8), ControlWidth = true, ControlHeight = true, ExpandHeight = true });
            new RectNode("Text", chip).Add(new Label { Text = text, Size = 36, Color = ink, Align = Align.Center, Wrap = Wrap.None });
        }
    }

    /// <summary>
    /// One point serves as both anchors and as pivot, so `at` leads from that point of the parent
    /// to the same point of the new rectangle: (1, 1) with (-50, -120) puts the top right corner 50
    /// left of and 120 below the parent's.
    /// </summary>
    internal static RectNode Place(string name, Node parent, Vector2 anchor, Vector2 at, Vector2 size) =>
        new(name, parent) { AnchorMin = anchor, AnchorMax = anchor, Pivot = anchor, Anchored = at, SizeDelta = size };

    static RectNode Stretch(string name, Node parent, float inset) =>
        new(name, parent) { AnchorMin = default, AnchorMax = Vector2.One, OffsetMin = new(inset), OffsetMax = new(-inset) };

    static void Fill(RectNode rect, Color color) => rect.Add(new Image { Color = color });

    /// <summary>
    /// The sprite's corners are 48 pixels, so 48 / radius pixels to a unit brings them to the
    /// radius asked for: 24 gives 2. The radius must be above zero.
    /// </summary>
    static Image Panel(RectNode rect, Color color, float radius) =>
        rect.Add(new Image { Sprite = rounded, Fill = Engine.Fill.Sliced, Color = color, PixelsPerUnit = 48 / radius });

    static void Write(RectNode parent, string text, Vector2 anchor, Vector2 at, Vector2 size, float points, Align align = Align.Center) =>
        Place("Label", parent, anchor, at, size)
            .Add(new Label { Text = text, Size = points, Color = ink, Align = align, Wrap = Wrap.None });

    /// <summary>
    /// The border of 48 has to equal the radius of the arcs in the path, or slicing would stretch
    /// part of a curve. White lets the Image's Color come out unchanged.
    /// </summary>
    static readonly Sprite rounded = new(Texture.Painted(128, 128, new Drawing(128, 128).Fill("M48 0H80A48 48 0 0 1 128 48V80A48 48 0 0 1 80 128H48A48 48 0 0 1 0 80V48A48 48 0 0 1 48 0Z", Color.White)),
        new(0, 0, 128, 128), new(0.5f), 100, new(48, 48, 48, 48));

    static readonly Texture arrow = Texture.Painted(64, 128,
        new Drawing(64, 128).Fill("M0 0H64V128H0Z", Color.Hex("#FFC94F")).Fill("M32 8L60 56H40V120H24V56H4Z", Color.Hex("#5A4650")));

    static Font Face()
    {
        // The name has to match the embedded resource exactly; with none found the stream is null
        // and the next line throws.
        using var file = typeof(Content.Contents).Assembly.GetManifestResourceStream("Inter-SemiBold.ttf")!;
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return new("Inter", bytes);
    }
}
