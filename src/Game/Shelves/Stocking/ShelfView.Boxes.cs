namespace Pennyway;

// Boxes between the storeroom's pile and the player's hands.
partial class ShelfView
{
    // Where a product's box stands: in the row while the player is at a shelf, else on the pile.
    Vector3 BoxPlace(ProductDefinition product, int index)
    {
        if (Shop.Mode == ShopMode.Shelf && Row.Alive) return Row.SlotWorld(product);
        return Shop.Storeroom.PlaceOf(product, index) ?? View.Node.Position - Vector3.UnitY;
    }

    /// <summary>Takes a box into the hands: the least full one of the product, unless a certain one is meant.</summary>
    public bool TakeBox(ProductDefinition product, int index = -1)
    {
        if (index < 0) index = LeastFull(product);
        if (index < 0 || index >= State.Pile.Count) return false;

        var from = BoxPlace(product, index) + (Shop.Mode == ShopMode.Shelf ? default : new Vector3(0, 0.2f, 0));
        var before = State.HeldProduct;
        if (!State.PickUp(product, index)) return false;
        if (Hands.Alive)
        {
            if (before != null) Hands.PutAway(BoxPlace(before, State.Pile.Count - 1));
            Hands.Hold(State.HeldProduct, State.HeldBox?.units ?? 0, from);
        }
        Sounds.Work.Lift();
        Haptics?.Play(HapticType.Light);
        RedrawTray();
        return true;
    }

    int LeastFull(ProductDefinition product)
    {
        var least = -1;
        for (var i = 0; i < State.Pile.Count; i++)
            if (State.Pile[i].product == product.Id && (least < 0 || State.Pile[i].units < State.Pile[least].units)) least = i;
        return least;
    }

    /// <summary>Says where a product belongs, for the player who stands before the wrong unit.</summary>
    public string HomeOf(ProductDefinition? product)
    {
        if (product == null) return "";
        var place = Placed(kind => kind.IsHomeOf(product)) ?? Placed(kind => kind.Keeps(product))
            ?? Shop.ShelfPlaces.NameToBuy(product);
        var floor = ShopFloors.Of(product);
        return floor == 0 ? $"<b>{place}</b>" : ShopFloors.Heading(floor, place);
    }

    string? Placed(Predicate<UnitKind> holds)
    {
        foreach (var unit in Grid.Units) if (holds(unit.Kind)) return unit.Kind.DisplayName;
        return null;
    }

    /// <summary>Whether the wholesaler's button shows beside a shelf: from the second day it is a way out of an empty row.</summary>
    public static bool ShelfOrderShown(Unit unit, ShopCatalog catalog, int day) => day >= 2 && catalog.Products.Exists(product =>
        unit.Kind.Keeps(product) && product.BoxSize > 0 && Ordering.Wholesale(product));
}
