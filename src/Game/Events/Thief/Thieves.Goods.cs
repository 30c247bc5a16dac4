namespace Pennyway;

// Which goods tempt him, and how every one that he loses gets back to its place.
partial class Thieves
{
    const float MetresPerStorey = 100;                                    // metres that a storey counts for
    const float FarFromDoorMetres = 14;                                   // metres
    const float DearCents = 800;

    /// <summary>Where a thief steals next: full, dear and near, but never quite the same choice.</summary>
    internal Section? NextShelf(Thief who, Section? last)
    {
        var (x, door) = (who.Node.Position.X, People.Layout.Door.X);
        return Shelves(0).SelectMany(unit => unit.Sections).Where(Tempts).MaxBy(Lure);

        static bool Tempts(Section section) =>
            section is { Product.Baked: false, IsEmpty: false, BeingStocked: false };

        float Lure(Section section)
        {
            var at = section.Node.Position.X;
            var full = 0.15f * Math.Min(section.Count, 10);
            var away = 0.12f * MathF.Abs(at - x);
            var deep = 0.5f * MathF.Max(0, MathF.Abs(at - door) - FarFromDoorMetres);
            var dear = MathF.Min(Shop.Prices.Price(section.Product!) / DearCents, 1.5f);
            var again = section.Unit == last?.Unit ? 1.2f : 0;
            return 3 * Dice.Free.Value() + full - away - deep + dear - again;
        }
    }

    IEnumerable<Unit> Shelves(int? floor = null) =>
        Grid.Shelves.Where(unit => unit.Alive && !unit.Kind.IsMachine && (floor == null || unit.Floor == floor));

    /// <summary>Notes a stolen item in the save, which knows what is in the sack at any moment.</summary>
    internal void Stolen(ProductDefinition product) => Line(product, 1);

    void Line(ProductDefinition product, int count)
    {
        var sack = State.Data.thiefSack;
        var line = sack.Find(one => one.product == product.Id);
        if (line == null) sack.Add(line = new() { product = product.Id });
        line.units += count;
        sack.RemoveAll(one => one.units < 1);
        State.MarkDirty();
    }

    /// <summary>Brings something back that fell out of the sack: to its shelf, to another one of its kind, or into the storeroom.</summary>
    internal void BringBack(ProductDefinition product, Section? from, Node? item)
    {
        Line(product, -1);
        var shelf = from is { Alive: true, HasRoom: true } && from.Product == product ? from : WithRoom(product, item?.Position.X ?? 0);
        if (item == null)
        {
            Restock(product, shelf);
            return;
        }
        if (shelf == null)
        {
            if (StoreroomTakes(product)) IntoStoreroom(product, item);
            else PayFor(product, item);
            return;
        }
        WorldFx.Twinkle(item.Position, new(1, 0.85f, 0.4f), 3, 0.8f);
        shelf.Put(item, () =>
        {
            shelf.PopCount();
            Sounds.Sparkle();
        }, 0.55f, lost: () => State.Add(product, 1));
    }

    void Restock(ProductDefinition product, Section? shelf)
    {
        if (shelf == null) State.Add(product, 1);
        else shelf.Restore(product, shelf.Count + 1);
    }

    bool StoreroomTakes(ProductDefinition product)
    {
        if (Shop.Storeroom.Used < Shop.Storeroom.Capacity) return true;
        return State.Pile.Exists(box => box.product == product.Id && box.units < Math.Max(1, product.BoxSize));
    }

    // Has an item hop over to its boxes.
    void IntoStoreroom(ProductDefinition product, Node item)
    {
        State.Add(product, 1);
        var pile = Shop.Storeroom.PileOf(product)?.Node.Position ?? item.Position;
        item.ScaleTo(0.4f, 0.6f).Ease(Ease.InCubic);
        var onPile = Vector3.Transform(pile + new Vector3(0, 0.6f, 0), item.Parent!.ToLocal);
        item.JumpTo(onPile, 0.8f, 1, 0.6f).With(item).OnDone(() =>
        {
            Sounds.Pickup();
            item.Destroy();
        });
    }

    // Pays for an item that has room nowhere: it is as good as sold.
    void PayFor(ProductDefinition product, Node item)
    {
        var cents = Shop.Prices.Price(product);
        Lost++;                                                           // out of the shop, though paid for
        Shop.Purse.Earn(cents, MoneyReason.Thief, item.Position);
        WorldFx.Float("+" + Money.Format(cents), item.Position + new Vector3(0, 0.3f, 0), WorldFx.Gold, Catalog.Font, 0.8f);
        CoinFx.Pop(item.Position + new Vector3(0, 0.05f, 0));
        item.ScaleTo(0.01f, 0.25f).Ease(Ease.InBack).OnDone(item.Destroy);
    }

    Section? WithRoom(ProductDefinition product, float x) =>
        Shelves().SelectMany(unit => unit.Sections).Where(section => section.Product == product && section.HasRoom)
            .MinBy(section => MathF.Abs(section.Node.Position.X - x) + MetresPerStorey * section.Unit.Floor);

    // The day ends, or the shop closes for good: what he still holds goes to the storeroom.
    void PutAway()
    {
        if (Current is not { } here) return;
        foreach (var product in here.Remove()) State.Add(product, 1);
        State.Data.thiefSack.Clear();
        State.MarkDirty();
        HidePointer();
    }

    // The game ended while he was here: what was in his sack stands on the shelves again.
    void GiveBack()
    {
        if (State.Data.thiefSack.Count == 0) return;
        foreach (var line in State.Data.thiefSack)
            if (Catalog.Product(line.product) is { } product)
                for (var left = line.units; left > 0; left--) Restock(product, WithRoom(product, 0));
        State.Data.thiefSack.Clear();
        State.MarkDirty();
        Grid.Save();
    }
}
