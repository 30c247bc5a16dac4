namespace Pennyway;

/// <summary>What the staff carry, large and bright enough to tell a job from across the shop.</summary>
static class StaffKit
{
    /// <summary>A clipboard with lists on both sides, so that whoever faces the viewer still holds one.</summary>
    public static Node Clipboard(Node parent, ShopCatalog catalog) => Make("Clipboard", parent, catalog, static g =>
    {
        g.Color("B77B4A").Box(0, 0, 0, 0.23f, 0.31f, 0.016f, 0.007f);
        foreach (var side in Geo.Sides)
        {
            g.Color("FFFCF3").Box(new(0, -0.014f, side * 0.0095f), new(0.195f, 0.25f, 0.004f));
            for (var row = 0; row < 4; row++)
            {
                var y = 0.062f - 0.047f * row;
                var (middle, wide) = row == 3 ? (-0.002f, 0.07f) : (-0.022f, 0.112f);
                g.Color(row < 2 ? "62B56F" : "EF7D69").Box(new(side * 0.068f, y, side * 0.013f), new(0.027f, 0.027f, 0.003f));
                g.Color("93A3B6").Box(new(side * middle, y, side * 0.013f), new(wide, 0.012f, 0.003f));
            }
        }
        g.Color("FFC850").Box(new(0, 0.142f, 0), new(0.1f, 0.042f, 0.042f), 0.008f);
    });

    /// <summary>A red receiver with two thick ends: a flat phone vanishes behind the hand.</summary>
    public static Node Phone(Node parent, ShopCatalog catalog) => Make("Phone", parent, catalog, static g =>
    {
        g.Color("E2574B").Path(0.028f, 8, new(0.004f, -0.11f, 0), new(0.04f, -0.056f, 0), new(0.04f, 0.056f, 0), new(0.004f, 0.11f, 0));
        foreach (var end in Geo.Sides)
            g.Ball(new Vector3(-0.008f, end * 0.115f, 0), new Vector3(0.037f, 0.044f, 0.046f), 1);
        g.Color("FFC7BA").Ball(new Vector3(0.067f, 0.022f, 0), new Vector3(0.005f, 0.046f, 0.01f), 0);
    });

    /// <summary>A mop that stands on its head, the stick pointing up.</summary>
    public static Node Mop(Node parent, ShopCatalog catalog) => Make("Mop", parent, catalog, static g =>
    {
        const int strands = 13;
        g.Color("D8A067").Tube(new(0, 0.08f, 0), new(0, 0.95f, 0), 0.017f, 8);
        g.Color("EF6F5A").Tube(new(0, 0.8f, 0), new(0, 0.97f, 0), 0.025f, 8);
        g.Ball(new Vector3(0, 0.97f, 0), new Vector3(0.026f, 0.02f, 0.026f), 1);
        g.Color("3E9D9B").Lathe(new(0, 0.045f, 0), [0.088f, 0, 0.076f, 0.03f, 0.03f, 0.052f, 0.023f, 0.11f], 10);
        for (var i = 0; i < strands; i++)
        {
            var (round, away) = (i * 2.4f, 0.035f + 0.09f * MathF.Sqrt(i / (strands - 1f)));  // a sunflower's order leaves no gap
            var at = new Vector3(MathF.Cos(round) * away * 1.15f, 0.03f, MathF.Sin(round) * away);
            g.Color(i % 3 == 0 ? "E8DBC2" : "FFF7E8").Ball(at, new Vector3(0.042f, 0.03f, 0.042f), 1);
        }
    });

    public static Node Cloth(Node parent, ShopCatalog catalog) => Make("TableCloth", parent, catalog, static g =>
    {
        g.Color("70CCAD").Ball(default, new Vector3(0.1f, 0.024f, 0.085f), 1, 0.3f);
        g.Color("9EE6CC").Ball(new Vector3(-0.035f, 0.014f, 0.02f), new Vector3(0.05f, 0.018f, 0.045f), 1, 0.25f);
    });

    /// <summary>A tub for dishes, with some water in it.</summary>
    public static Node Tub(Node parent, ShopCatalog catalog) => Make("DishTub", parent, catalog, static g =>
    {
        g.Color("99ABC2").Box(default, new(0.3f, 0.12f, 0.21f), 0.025f);
        g.Color("B8C7DB").Box(new(0, 0.058f, 0), new(0.32f, 0.018f, 0.23f), 0.008f);
        g.Color("D6EAF2").Box(new(0, 0.063f, 0), new(0.26f, 0.012f, 0.17f), 0.004f);
    });

    static Node Make(string name, Node parent, ShopCatalog catalog, Action<Geo> build)
    {
        var holder = new Node(name, parent);
        Geo.Shared("Staff" + name, holder, g =>
        {
            g.Skin = new(catalog.Toon);
            build(g);
        });
        return holder;
    }
}
