namespace Pennyway;

/// <summary>Offers to pack a complete order by hand, for a better tip; left alone, it packs itself after some seconds.</summary>
public sealed class OrderPacking(PhoneOrders phone)
{
    const int FirstDay = 2;
    const int ManyGoods = 8;                                              // more are packed by kind
    const float OfferSeconds = 6;
    const float TidyTipFactor = 1.5f;                                     // of the plain one

    PhoneOrderSave? asked;
    PackOffer? offer;
    PackBoard? board;

    ShopDirector Shop => phone.Shop;
    ActivitiesSave Tally => Shop.State.Activities;

    bool Pending => offer is { Visible: true } || board is { IsOpen: true };

    /// <summary>Offers to pack an order by hand, once for each; after that its crate is closed.</summary>
    public void Pack(PhoneOrderSave order)
    {
        if (Pending) return;
        if (asked != order && !phone.Book.Data.packed && Shop.State.Day >= FirstDay && Shop.Quiet && !Shop.Guided)
        {
            asked = order;
            Shop.Sounds.Ding();
            (offer ??= new(Shop)).Show(OfferSeconds, () => OpenBoard(order));
            return;
        }
        asked = order;
        phone.PutOut(order);
    }

    /// <summary>Takes the offer back when the order went or the shop has closed meanwhile; whoever packs by then may finish.</summary>
    public void Step()
    {
        offer?.Step();
        if (!Pending) return;
        var gone = phone.Order != asked;
        if (gone || !phone.Working) offer?.Lapse();
        if (gone && board is { IsOpen: true }) Shop.Hud.CloseModal(quiet: true);
    }

    public void OpenBoard(PhoneOrderSave order)
    {
        if (phone.Order != order) return;
        board ??= new(Shop);
        var title = Tr.F("{0}'nin siparişi", PhoneOrders.Caller(order));
        board.Show(title, Items(order), result => OnPacked(order, result), waits: phone.Friend(order));
    }

    List<PackItem> Items(PhoneOrderSave order)
    {
        bool many = order.Packed > ManyGoods;
        List<PackItem> items = [];
        foreach (var line in order.lines)
        {
            if (Shop.Catalog.Product(line.product) is not { } product || line.have < 1) continue;
            int together = many ? line.have : 1;
            for (int packed = 0; packed < line.have; packed += together) items.Add(new(product, together));
        }
        return items;
    }

    void OnPacked(PhoneOrderSave order, PackResult result)
    {
        if (result == PackResult.Quick) Tally.packsQuick++;
        else
        {
            Tally.packsDone++;
            Shop.Report(Deeds.PackByHand);
        }
        if (result == PackResult.Tidy) Tally.packsTidy++;
        Shop.State.MarkActivitiesDirty();
        if (phone.Order != order) return;
        (phone.Book.Data.packed, phone.Book.Data.tidy) = (true, result == PackResult.Tidy);
        phone.Book.Mark();
    }

    /// <summary>An order's tip: half as much again when nothing had to be put in twice.</summary>
    public int Bonus(int tip)
    {
        if (!phone.Book.Data.tidy) return tip;
        Shop.Book.Chips.ShowEarned(Tr.Get("Derli toplu, bahşişi bol!"));        // over the crate it would lie on the till and the coins
        WorldFx.Ribbons(OrderStool.Opening, 10, 1.1f);
        Shop.Sounds.Sparkle();
        return Tips.SmallStep * (int)MathF.Round(tip * TidyTipFactor / Tips.SmallStep, MidpointRounding.ToEven);
    }
}
