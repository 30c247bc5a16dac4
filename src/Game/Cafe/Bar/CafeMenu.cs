namespace Pennyway;

/// <summary>The drinks and today's prices, in chalk on the slate beside the lift.</summary>
public static class CafeMenu
{
    /// <summary>The middle of the slate, on the storey's back wall.</summary>
    public static readonly Vector3 SlateMiddle = new(-0.36f, 1.92f, -0.03f);

    const float LineHeight = 0.087f;                                      // metres from one line to the next: six drinks fill the slate

    static readonly Color title = Color.Hex("FFD98A");
    static readonly Color chalk = Color.Hex("FFFDF7");
    static readonly Color pink = Color.Hex("F9B8A8");

    /// <summary>Writes what is on sale, or writes it anew.</summary>
    public static void Write(Node bar, ShopCatalog catalog, IEnumerable<ProductDefinition> drinks, Func<ProductDefinition, int> price,
        ProductDefinition? special)
    {
        bar.Child("Menu")?.DestroyNow();
        var menu = new Node("Menu", bar) { LocalPosition = SlateMiddle };
        Say(Tr.Get("<b><size=125%>KAHVE & ÇAY</size></b>"), new(0, 0.285f), 0.52f, 0.66f, Align.Center, title);
        var y = 0.185f;
        foreach (var drink in drinks)
        {
            Say(drink.DisplayName, new(-0.075f, y), 0.38f, 0.52f, Align.Left, chalk);
            Say(Money.Format(price(drink)), new(0.16f, y), 0.24f, 0.52f, Align.Right, title);
            y -= LineHeight;
        }
        if (special != null)
            Say(Tr.F("Günün önerisi: {0}", special.DisplayName), new(0, y - 0.004f), 0.54f, 0.46f, Align.Center, pink);

        void Say(string text, Vector2 at, float wide, float size, Align align, Color color)
        {
            var line = new Node("Line", menu) { LocalPosition = new(at, -0.03f) };
            line.Add(new WorldText
            {
                Text = text,
                Font = catalog.Font,
                Size = size,
                MaxSize = size,
                MinSize = 0.3f,
                AutoSize = true,
                Box = new(wide, 0.1f),
                Align = align,
                Bold = true,
                Wrap = Wrap.None,
                Color = color,
            });
        }
    }
}
