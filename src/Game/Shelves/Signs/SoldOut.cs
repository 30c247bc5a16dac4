namespace Pennyway;

/// <summary>Tells on labels when nothing is left of a product anywhere, nor on its way.</summary>
public sealed class SoldOut(ShopDirector shop) : Feature(shop)
{
    const float LookEvery = 1;                                            // seconds of real time

    readonly HashSet<ProductDefinition> onShelf = [], now = [], shown = [];
    float next;

    public override void Start()
    {
        Shop.Prices.Changed += _ => Relabel(null);
        Relabel(null);
    }

    public override void Step()
    {
        if (Time.Real < next) return;
        next = Time.Real + LookEvery;
        FindSoldOut();
        if (now.SetEquals(shown)) return;
        shown.SymmetricExceptWith(now);
        Relabel(shown);
        shown.Clear();
        shown.UnionWith(now);
    }

    void FindSoldOut()
    {
        onShelf.Clear();
        now.Clear();
        for (var i = 0; i < Grid.Units.Count; i++)
            for (var j = 0; j < Grid.Units[i].Sections.Count; j++)
                if (Grid.Units[i].Sections[j] is { Product: { } product } section && Holds(section)) onShelf.Add(product);
        for (var i = 0; i < Grid.Units.Count; i++)
            for (var j = 0; j < Grid.Units[i].Sections.Count; j++)
                if (Grid.Units[i].Sections[j].Product is { } product && !onShelf.Contains(product) && !Backstock(product)) now.Add(product);
    }

    // Writes the labels of these products anew; null: every label.
    void Relabel(HashSet<ProductDefinition>? products)
    {
        foreach (var unit in Grid.Units)
            foreach (var section in unit.Sections)
                if (products == null || section.Product != null && products.Contains(section.Product)) section.Relabel();
    }

    /// <summary>Whether nothing of the product is left anywhere, nor on its way.</summary>
    public bool Of(ProductDefinition product) =>
        !Backstock(product) && !Grid.Units.Any(unit => unit.Sections.Any(section => section.Product == product && Holds(section)));

    static bool Holds(Section section) => section.Stocked > 0;

    bool Backstock(ProductDefinition product) =>
        State.GoodsOf(product) > 0 || Shop.Orders.Pending(product) > 0 || Shop.Bakery.Holds(product);
}
