namespace Pennyway;

/// <summary>The stool before the counter: the crate on it fills with what is picked, until a rider fetches it.</summary>
public sealed class OrderStool(ShopDirector shop)
{
    const float StoolHeight = 0.27f;                                      // metres
    const float CrateScale = 0.86f;                                       // of its own: it must not hide the counter
    const float ShrinkSeconds = 0.25f;

    Node? stool;
    OrderCrate? crate;
    StreetSide? side;
    PhoneOrderSave? holds;
    int inside = -1;

    /// <summary>Whether the order is closed and waits for its rider.</summary>
    public bool Packed { get; private set; }

    public Node? Crate => crate?.Node.IfAlive;

    /// <summary>The crate's opening, where things land that are thrown in.</summary>
    public static Vector3 Opening => GroundFloor.OrderStool + new Vector3(0, StoolHeight + OrderCrate.CrateHeight * CrateScale, 0);

    /// <summary>Shows what is picked so far, but for a product that is still in the air.</summary>
    public void Show(PhoneOrderSave? order, ProductDefinition? missing = null)
    {
        if (order == null)
        {
            if (stool.Alive && !Packed) Clear(puff: false);
            return;
        }
        int now = order.Packed - (missing == null ? 0 : 1);
        if (stool.Alive && holds == order && inside == now) return;
        if (!stool.Alive) Build();
        bool more = holds == order && now > inside;
        (holds, inside) = (order, now);
        crate!.Fill(Goods(order, missing), animate: more);
        side!.Refresh();
        if (more) crate.Node.PunchScale(new(0.05f, -0.06f, 0.05f), 0.22f, 5);
    }

    IEnumerable<(ProductDefinition, int)> Goods(PhoneOrderSave order, ProductDefinition? missing)
    {
        foreach (var line in order.lines)
        {
            if (shop.Catalog.Product(line.product) is not { } product) continue;
            int inAir = product == missing ? 1 : 0;
            yield return (product, Math.Min(line.have, line.want) - inAir);
        }
    }

    void Build()
    {
        stool = new("OrderStool", shop.Node) { Position = GroundFloor.OrderStool };
        Geo.Shared("OrderStoolWood", stool, g =>
        {
            g.Skin = new(shop.Catalog.Toon);
            g.Color("F0806C").Box(0, StoolHeight - 0.02f, 0, 0.42f, 0.04f, 0.3f, 0.012f);
            g.Color("FFF3DC");
            foreach (float x in Geo.Sides)
            {
                foreach (float z in Geo.Sides)
                    g.Tube(new(x * 0.18f, 0, z * 0.13f), new(x * 0.15f, StoolHeight - 0.03f, z * 0.1f), 0.019f);
                g.Tube(new(x * 0.17f, 0.1f, -0.12f), new(x * 0.17f, 0.1f, 0.12f), 0.012f, 5);
            }
        });
        shop.Catalog.Shadow(stool, new(0, 0.006f, 0), new(0.6f, 0.46f), round: false, 0.8f);
        crate = new(stool, shop.Catalog);
        crate.Node.LocalPosition = new(0, StoolHeight, 0);
        crate.Node.LocalRotation = Maths.Euler(0, 6, 0);
        crate.Node.Scale = new(CrateScale);
        side = stool.Add(new StreetSide { Indoors = true });
        Juice.Grow(stool, 0.4f, 0);
    }

    /// <summary>Closes the crate: nothing more goes in.</summary>
    public void Pack(PhoneOrderSave order)
    {
        Show(order);
        Packed = true;
        crate!.Node.StopTweens(finish: true);
        crate.Node.PunchScale(new(0.12f, -0.16f, 0.12f), 0.35f);
        WorldFx.Twinkle(Opening, WorldFx.Gold, 5, 0.9f);
    }

    /// <summary>Puts the stool away, because the rider has the crate now.</summary>
    public void OnFetched()
    {
        crate = null;
        Clear(puff: false);
    }

    public void Clear(bool puff)
    {
        if (stool.IfAlive is { } gone)
        {
            if (puff) WorldFx.Twinkle(Opening, WorldFx.Cream, 4);
            gone.StopTweens();
            gone.ScaleTo(0.01f, ShrinkSeconds).Ease(Ease.InBack).OnDone(gone.Destroy);
        }
        (stool, crate, holds, inside, Packed) = (null, null, null, -1, false);
    }
}
