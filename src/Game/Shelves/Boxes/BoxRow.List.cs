/*
 * Picks the products that get a box in the row, and writes the message that stands there when none
 * does. List runs through the catalog, drops what the unit can't keep, what has no box and what
 * its sign or sections refuse, and sorts the rest by rank. Refresh fills order with it; SlotWorld
 * fills scratch to foretell a place. Both runs share the here and others lists and the remembered
 * ranks. WriteEmpty reads hiddenBySign from the last run into order and also needs the finished
 * slots, so Refresh calls it last.
 */
namespace Pennyway;

// Which boxes stand in the row and in which order: new goods that find a place here first, then what this unit holds, then the others.
partial class BoxRow
{
    enum Rank { New, Here, Other }

    /// <summary>
    /// The two lists here and others are working space that List clears on each call; only the list
    /// passed as into holds a result afterwards.
    /// </summary>
    readonly List<ProductDefinition> order = [], scratch = [], here = [], others = [];
    readonly Dictionary<ProductDefinition, Rank> ranks = [];
    ShopGrid? grid;
    int hiddenBySign;
    WorldText? empty;
    /// <summary>
    /// Width of the message in the label's own units; WantedTray sizes the panel from it.
    /// </summary>
    float emptyWide;
    int emptyLines;

    // `also` is listed whether it has a box or not.
    void List(List<ProductDefinition> into, ProductDefinition? also)
    {
        into.Clear();
        here.Clear();
        others.Clear();
        if (!shelf.Alive) return;
        // Only the real listing counts: a run into scratch must leave the number for WriteEmpty as
        // it was.
        if (into == order) hiddenBySign = 0;
        foreach (var product in catalog.Products)
        {
            // The kind of unit rules out even the product given as also, which is excused only
            // from needing a box.
            if (!shelf.Kind.Keeps(product) || product != also && state.BoxesOf(product) < 1) continue;
            var rank = RankOf(product);
            // Goods already on this unit, and also, pass without the sign and fit tests, so a
            // changed sign doesn't take their boxes away.
            if (rank != Rank.Here && product != also)
            {
                if (!ShelfSigns.Shows(shelf, product, catalog))
                {
                    if (into == order) hiddenBySign++;
                    continue;
                }
                if (!FitsUnit(product)) continue;
            }
            (rank switch { Rank.Here => here, Rank.Other => others, _ => into }).Add(product);
        }
        // New goods went straight into the result during the loop, so these two appends complete
        // the order; inside each group the catalog's order stays.
        into.AddRange(here);
        into.AddRange(others);
    }

    // Remembered while the unit is shown, so that boxes don't change places under the finger.
    Rank RankOf(ProductDefinition product)
    {
        if (!ranks.TryGetValue(product, out var rank)) ranks[product] = rank = RankNow(product);
        return rank;
    }

    Rank RankNow(ProductDefinition product)
    {
        // Standing here is tested first, so a product that is on this unit and on another one too
        // still ranks as Here.
        if (ShelfSigns.OnUnit(shelf, product)) return Rank.Here;
        return StandsElsewhere(product) || !HasPlace(product) ? Rank.Other : Rank.New;
    }

    bool StandsElsewhere(ProductDefinition product)
    {
        // Looked up on first use and again once the grid is gone; with no grid, nothing counts as
        // standing elsewhere.
        if (!grid.Alive) grid = World.First<ShopGrid>();
        if (!grid.Alive) return false;
        foreach (var unit in grid.Units) if (unit != shelf && ShelfSigns.OnUnit(unit, product)) return true;
        return false;
    }

    bool HasPlace(ProductDefinition product)
    {
        foreach (var section in shelf!.Sections) if (section.Accepts(product)) return true;
        return false;
    }

    bool FitsUnit(ProductDefinition product)
    {
        foreach (var section in shelf!.Sections) if (section.Fits(product)) return true;
        return false;
    }

    /// <summary>Whether no box stands here, and none is in hand.</summary>
    public bool Bare => slots.Count == 0 && listedInHand == null;

    // Says why no box stands here, and what helps.
    void WriteEmpty()
    {
        var shop = ShopDirector.FindDirector();
        // The guide has the word.
        var guided = shop.Alive && shop.Guide.FirstDay is { Active: true };
        // During the guide's active first day the message stays hidden even if the row is bare.
        if (!shelf.Alive || !Bare || guided)
        {
            emptyLines = 0;
            if (empty.Alive) empty.Node.Active = false;
            return;
        }
        // Built at the first need, then kept and only switched on and off.
        if (!empty.Alive) empty = Label("Empty", Node, default, 1, new(0.45f, 0.36f, 0.4f), new(5, 1.2f), 12);
        empty.Node.Active = true;

        // A full unit comes before all other reasons: neither the sign nor an order is mentioned
        // then.
        if (Full)
        {
            Write(Tr.Get("Bu raf dolu"), 1);
            return;
        }
        var category = hiddenBySign > 0 ? ShelfSigns.FilterOf(shelf) : null;
        // At most one hint is given: the sign's comes first, and a stray box is looked for only
        // without it.
        var strange = category == null ? Stranger() : null;
        var coming = shop.Alive ? shop.Ordering.ComingFor(shelf!) : 0;
        var orderable = coming < 1 && ShelfView.ShelfOrderShown(shelf!, catalog, state.Day);
        var text = category != null ? Tr.F("Depoda {0} kolisi yok", category.Name) : Tr.Get("Depoda bu rafa göre koli yok");
        if (state.Pile.Count == 0) text = Tr.Get(orderable || coming > 0 ? "Depo boş" : "Depo boş: Toptancı'dan ısmarla");
        if (category != null) text += $"\n<size=75%>{Tr.Get("Tabelayı değiştirince öbür ürünler de çıkar")}</size>";
        if (strange != null && shop.Alive)
            text += $"\n<size=75%>{Tr.F("Son gelen koli {0}, yeri: {1}", strange, shop.ShelfView.HomeOf(strange))}</size>";
        string? help = null;
        if (coming > 0) help = Tr.F("{0} koli yolda", coming);
        else if (orderable) help = Tr.Get("Sepet düğmesine bas, toptancıdan ısmarla");
        if (help != null) text += $"\n<size=75%><color=#3FA874>{help}</color></size>";
        // Gives 1 to 3, the index into messageHalf. With goods hidden by the sign and 2 boxes on
        // their way it is 1 + 1 + 1 = 3, a half height of 0.08.
        Write(text, 1 + (category != null || strange != null ? 1 : 0) + (help != null ? 1 : 0));

        void Write(string words, int lines)
        {
            emptyLines = lines;
            empty!.Text = words;
            emptyWide = empty.Preferred(words).X;
        }
    }

    bool Full
    {
        get
        {
            // One section with room is enough for false; a unit without sections counts as full.
            foreach (var section in shelf!.Sections) if (!section.IsFull) return false;
            return true;
        }
    }

    // The product that was stored last and belongs on another unit.
    ProductDefinition? Stranger()
    {
        // Goes from the pile's end to its start, passing over empty boxes, unknown products and
        // those this unit keeps.
        for (var i = state.Pile.Count - 1; i >= 0; i--)
        {
            if (state.Pile[i].units < 1 || catalog.Product(state.Pile[i].product) is not { } product) continue;
            if (!shelf!.Kind.Keeps(product)) return product;
        }
        return null;
    }
}
