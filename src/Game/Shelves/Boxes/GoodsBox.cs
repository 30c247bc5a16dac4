namespace Pennyway;

/// <summary>The closed box that goods come in, wherever one stands: in the storeroom, below a shelf, in front of a unit.</summary>
public static class GoodsBox
{
    public static readonly Vector3 Size = new(0.36f, 0.26f, 0.3f);        // metres
    public static readonly Color Kraft = new(0.86f, 0.7f, 0.5f), Inside = new(0.62f, 0.47f, 0.33f), Tape = new(0.93f, 0.86f, 0.72f);
    public static readonly Color Ink = new(0.42f, 0.27f, 0.18f), Paper = new(1, 0.97f, 0.92f);

    const float Bevel = 0.008f;                                           // metres, as all here
    const float TapeWidth = 0.06f;
    const float TapeOverhang = 0.05f;                                     // how far it hangs over the edge

    /// <summary>Stands a box there; all of them share one mesh.</summary>
    public static Node Stand(string name, Node parent, ShopCatalog? catalog)
    {
        var box = Geo.Shared("GoodsBox", parent, geo =>
        {
            geo.Skin = new(catalog?.Paint(Color.White));
            geo.Color(Kraft).Box(default, Size, Bevel);
            geo.Color(Tape).Box(new(0, Size.Y / 2, 0), new(TapeWidth, 0.004f, Size.Z + 0.004f));
            foreach (var side in Geo.Sides)
                geo.Box(new(0, (Size.Y - TapeOverhang) / 2, side * Size.Z / 2), new(TapeWidth, TapeOverhang, 0.004f));
            geo.Color(Kraft.Towards(Inside, 0.45f)).Box(new(0, Size.Y / 2, 0), new(Size.X - 0.02f, 0.002f, 0.004f));
        });
        box.Name = name;
        return box;
    }

    /// <summary>Puts a product's picture on a box's front, so many metres large.</summary>
    public static SpriteRenderer? Label(Node parent, ProductDefinition product, Vector3 at, float size, int order = 0)
    {
        if (product.Icon is not { Alive: true } picture) return null;
        var label = new Node("Icon", parent) { LocalPosition = at }.Add(new SpriteRenderer { Order = order });
        FloorMarks.Show(label, picture, size);
        return label;
    }
}
