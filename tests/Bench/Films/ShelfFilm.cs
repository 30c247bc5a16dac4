/// <summary>`shelves out/ [wall_shelf…]`: the close-up of one unit of each kind, with a box in hand before an empty compartment,
/// while it fills up, once it is full, and with a long message. `shelves out/ machines`: the vending machines.</summary>
static class ShelfFilm
{
    const int Goods = 5;
    const double HoldSeconds = 0.35;

    public static int Photograph(string folder, int seed, string language, string[] only)
    {
        using var host = new PictureHost(Days.Size.Width, Days.Size.Height, seed);
        Device.Language = language;
        var machines = only.Contains("machines");
        // Up to four machines, placed at 3, 6, 9 and 12.
        var shop = machines
            ? FullShop.Open(host, catalog => [.. Vending.Machines.Take(4).Select((spec, i) => FullShop.Machine(catalog, spec, 3 + 3 * i))])
            : FullShop.Open(host, Goods);
        DrawPhase.Unwatched = true;
        var hands = new Hands(host);
        shop.Hud.CloseModal(quiet: true);
        // Add answers false for a kind already there, so a second unit of the same kind is passed
        // over.
        var seen = new HashSet<string>(StringComparer.Ordinal);
        // Goes through a copy, so the grid's own list may change while the units are filmed.
        foreach (var unit in shop.Grid.Units.ToArray())
        {
            var kind = unit.Kind.Id;
            // `machines` is no kind, so the filter by name is off when it is given.
            if (only.Length > 0 && !machines && !only.Contains(kind) || !seen.Add(kind)
                || unit.Sections.FirstOrDefault(section => section.Product != null) is not { Product: { } goods } first)
                continue;
            while (first.Take() is { } item) item.DestroyNow();
            // Three boxes go into the storeroom: 36 pieces for a box of 12, and 3 if the box size
            // is 0.
            shop.State.Add(goods, 3 * Math.Max(1, goods.BoxSize));
            shop.ShelfView.EnterShelf(unit);
            hands.Wait(1.5);
            shop.ShelfView.Fingers!.Select(goods);
            hands.Wait(1.5);
            host.Take(folder, kind + "-1-box");
            // The place and its spot on the screen are looked up anew for each hold. It ends after
            // 40 holds, or sooner if either is missing.
            for (var step = 0; step < 40 && shop.ShelfView.Fingers.PlaceHere() is { } place
                && shop.ShelfView.Fingers.ScreenOf(place) is { } at; step++)
            {
                hands.Hold(at, HoldSeconds);
                // Taken after the second hold; a place that is full after the first has no such
                // picture.
                if (step == 1) host.Take(folder, kind + "-2-filling");
                if (place.IsFull || place.Stocked >= place.Capacity) break;
            }
            hands.Wait(0.55);
            host.Take(folder, kind + "-3-full");
            shop.Hud.ToastNow(Tr.Get("Rafta kalmayanı depodan rafa koy ya da sandığı eksik gönder."));
            hands.Wait(0.6);
            host.Take(folder, kind + "-4-message");
            // The close-up is left before the next unit is entered.
            shop.Modes.Leave();
            hands.Wait(1);
        }
        return seen.Count > 0 ? 0 : 1;
    }
}
