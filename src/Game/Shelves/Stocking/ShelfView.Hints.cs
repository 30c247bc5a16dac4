namespace Pennyway;

// Tells what is missing on the shelves while nothing else speaks, once a day for each product;
// to beginners already in the morning. From the till the way there leads back first.
partial class ShelfView
{
    const int CoachedMornings = 5;
    // Seconds until it is told again
    const float EmptyRest = 240;
    const float OutRest = 120;
    const float MorningRest = 30;
    const float NothingRest = 45;

    public override bool Hint()
    {
        if (Shop.Day.Closed) return false;
        if (Shop.Mode == ShopMode.Till && Shop.Guide.ShelfGoods == 0) return NothingHint("nothing");
        if (!Shop.Day.Prepping) return EmptyHint("empty", EmptyRest) || OutHint("out", OutRest);
        return State.Day <= CoachedMornings && (EmptyHint("emptymorning", MorningRest) || OutHint("outmorning", MorningRest));
    }

    // Tells that nothing is on the shelves: nobody will come to the till.
    bool NothingHint(string key)
    {
        if (!Shop.Hints.Due(key)) return false;
        Shop.Hints.TellAt(key, NothingRest, Tr.Get("Raflar boş: gelen eli boş döner"), "Back");
        return true;
    }

    // The storeroom has what a shelf lacks, and nobody is there to bring it.
    bool EmptyHint(string key, float rest)
    {
        if (Shop.Staff.Works(StaffRole.Stocker) || !Shop.Hints.Due(key)) return false;
        foreach (var unit in Grid.Units)
            foreach (var section in unit.Sections)
            {
                if (section.Product is not { } product || section.Stocked > 0 || State.GoodsOf(product) == 0) continue;
                if (Shop.Mode == ShopMode.Roam && Point(section) == null) continue;
                var text = Tr.F("<b>{0}</b> bölmesi boş: depoda var, doldur", product);
                if (!Shop.Hints.Rested(text, days: 1)) continue;
                if (Shop.Mode == ShopMode.Till) Shop.Hints.TellAt(key, rest, text, "Back");
                else Shop.Hints.Tell(key, rest, text, PointerTo(section), button: false);
                return true;
            }
        return false;
    }

    Func<Vector2?> PointerTo(Section section) => () => section.Alive ? Point(section) : null;
    Vector2? Point(Section section) => Shop.ScreenPoint(section.Node.Position + new Vector3(0, 0.15f, 0));

    // Tells what ran out altogether, but for goods that the staff order anyway.
    bool OutHint(string key, float rest)
    {
        if (!Shop.Hints.Due(key)) return false;
        foreach (var unit in Grid.Units)
            foreach (var section in unit.Sections)
            {
                if (section.Product is not { } product || section.Count > 0 || !Shop.SoldOut.Of(product)) continue;
                if (Shop.Buyers.OrdersItself && Shop.Stock.OrderRules.Auto(product)) continue;
                var text = Tr.F("<b>{0}</b> bitti: toptancıdan ısmarla", product);
                if (!Shop.Hints.Rested(text, days: 1)) continue;
                Shop.Hints.TellAt(key, rest, text, Shop.Mode == ShopMode.Till ? "Back" : "Order");
                return true;
            }
        return false;
    }
}
