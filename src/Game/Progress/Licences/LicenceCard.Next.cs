/*
 * Builds the large plate at the top of the licence card in one of three forms: the next licence to
 * buy or wait for, the one just bought, or a note that the whole chain is owned. ShowLicenseChain
 * picks the form. Each starts from LicensePlate, which gives back the outer card for animation and
 * the inner face for content. The first two share ProductTiles, and BoughtCard finds those tiles
 * again by their node names, so the "Product_" prefix must stay the same in both.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// The next licence of a department, with everything it opens.
partial class LicenceCard
{
    /// <summary>
    /// The tiles begin right of the text column, which ends at 26 + 380 = 406, and run to 430 + 990
    /// = 1420.
    /// </summary>
    const float TilesFrom = 430, TilesWidth = 990, TileMost = 215, TileHeight = 290;

    RectNode NextLicenseCard(RectNode pane, License next)
    {
        var progress = Shop.Progress;
        // Null means it can be bought now. This one answer sets the plate's colour, the button or
        // waiting line, and whether the tiles are faint. Blocker gives null for an owned licence
        // too, so next must be one the shop doesn't own.
        var blocker = progress.Blocker(next);
        var (card, face) = LicensePlate(pane, "Next_" + next.Id, blocker == null ? NewCream : Color.White);
        var products = Licenses.Products(next, Catalog);
        LicenceLine(face, "Name", next.Name, 44, 27, Palette.Ink, TopLeft, new(26, -16), new(380, 60)).Bold = true;
        LicenceLine(face, "Count", CountLine(next, products.Count), 28, 17, Faded, TopLeft, new(26, -80), new(380, 38));
        if (licences!.Opens(next) is { } unit)
        {
            Picture("Unit", face, unit.Icon, TopLeft, new(50, -150), 50);
            LicenceLine(face, "Opens", Tr.F("Açar: {0}", unit.DisplayName), 26, 16, Palette.Ink, TopLeft, new(84, -128), new(322, 44));
        }
        // The button and the waiting text share the lower left corner, so just one of them is
        // built. When the level is all that is missing, a short level line replaces the blocker's
        // words.
        if (blocker == null) BuyNext(face, next);
        else Wait(face, licences.OnlyLevelMissing(next) ? Tr.F("Seviye {0}", next.Level) : blocker);
        ProductTiles(face, products, blocker != null);
        CornerTag(face, Palette.Mustard, Tr.Get("Sıradaki"));
        return card;
    }

    /// What it opened comes out one by one, with the way to the first carton.
    RectNode BoughtCard(RectNode pane, License license)
    {
        // Tile i appears at 0.35 + 0.14 × i, so the third comes at 0.63.
        const float first = 0.35f, apart = 0.14f;                         // seconds
        var (card, face) = LicensePlate(pane, "Bought_" + license.Id, OwnedMint);
        var products = Licenses.Products(license, Catalog);
        LicenceLine(face, "Name", license.Name, 44, 27, Palette.Ink, TopLeft, new(26, -16), new(380, 60)).Bold = true;
        LicenceLine(face, "Count", Tr.F("{0} ürün", products.Count), 28, 17, Faded, TopLeft, new(26, -80), new(380, 38));
        OrderButton(face, products, default, new(26, 22));
        PaperBurst(face, Palette.Lilac);
        ProductTiles(face, products, blocked: false);
        for (var i = 0; i < products.Count; i++)
        {
            // The tiles must have been built by ProductTiles before this, or the lookup by name
            // finds nothing.
            var (tile, at) = (face.Child("Product_" + products[i].Id)!, first + apart * i);
            Grow(tile, 0.35f, at);
            // A for loop has one i for all its rounds, and the sound plays later; without this
            // copy each tile would use the final count.
            var step = i;
            Tween.After(at, () => Voice?.Coin(step + 2), tile).Real();
        }
        CornerTag(face, Palette.Mint, Tr.Get("Sende ✓"));
        return card;
    }

    /// <summary>
    /// Adds a button that leads to ordering one of these goods, or nothing when none can be
    /// ordered.
    /// </summary>
    void OrderButton(RectNode face, IEnumerable<ProductDefinition> products, Vector2 anchor, Vector2 at)
    {
        bool HasUnit(ProductDefinition product) => Shop.Storeroom.HomeUnit(product) != null;
        // True sorts before false and equal goods keep their order: the first orderable product
        // with a unit to stand in wins, else the first orderable one. HasUnit is asked again at
        // the tap, so a unit placed since then counts.
        if (products.Where(Shop.Ordering.Orderable).OrderByDescending(HasUnit).FirstOrDefault() is not { } good) return;
        UIBuild.Anchor(UIBuild.Button("OrderIt", face, Tr.Get("Sipariş ver"), Palette.Coral, 42, () =>
        {
            Voice?.Click();
            Shop.Ordering.Sheet.ShowFor(good, take: HasUnit(good));       // no goods before there is a place for them
        }).Rect, anchor, at, new(330, 104));
    }

    RectNode AllOwnedCard(RectNode pane, int chain)
    {
        var (card, face) = LicensePlate(pane, "Next", OwnedMint);
        var all = Licenses.Chain(chain);
        LicenceLine(face, "Done", Tr.Get("Hepsi sende ✓"), 60, 36, Palette.Ink, TopLeft, new(40, -18), new(560, 84)).Bold = true;
        LicenceLine(face, "Sub", Tr.F("{0}: {1} lisans", ChainName(chain), all.Length), 32, 20, Faded, TopLeft, new(620, -40), new(420, 50));
        // Looks through the goods of the whole chain, not of one licence.
        OrderButton(face, all.SelectMany(license => Licenses.Products(license, Catalog)), Vector2.One, new(-36, -20));
        Parade(face, all);
        return card;
    }

    /// A sample of everything, side by side.
    void Parade(RectNode face, License[] all)
    {
        const int most = 9;
        const float from = 30, across = 1380, size = 176;
        // Spreads the sample evenly over the chain: of 20 licences, nine pictures take 0, 2, 4, 6,
        // 8, 11, 13, 15 and 17. Nine or fewer are each taken once, and an empty chain skips the
        // loop. A licence without a living picture leaves a gap.
        int many = Math.Min(most, all.Length);
        for (int i = 0; i < many; i++)
            if (LicensePicture(all[i * all.Length / many]) is { Alive: true } picture) Picture($"Good{i}", face, picture, default, new(from + across * (i + 0.5f) / many, 100), size);
    }

    static (RectNode Card, RectNode Face) LicensePlate(RectNode pane, string name, Color colour)
    {
        var back = UIBuild.Panel(name, pane, CardLip, raycast: false);
        UIBuild.Anchor(back.Rect, TopLeft, default, LicenseNext);
        // The face stops 8 short of the bottom, so the plate behind shows as a lip.
        return (back.Rect, UIBuild.Stretch(UIBuild.Panel("Face", back.Node, colour, raycast: false).Rect, bottom: 8));
    }

    /// <summary>
    /// Picks one line, the most telling first: a part already open, then customers' questions, then
    /// the level still needed.
    /// </summary>
    string CountLine(License next, int products)
    {
        int fresh = Shop.Progress.NewIn(next).Count, asks = Shop.State.Asks(next);
        // When some goods are kept open already, Price charges just the share of the fresh ones,
        // so the full cost is shown struck through. At a cost of 6000 cents with 2 of 6 fresh, the
        // price is 2000. With none or all fresh the line falls through to the plain count.
        if (fresh >= 1 && fresh < products) return $"{(fresh == 1 ? Tr.Get("1 yeni ürün") : Tr.F("{0} yeni ürün", fresh))}  ·  <s>{Money.Whole(next.Cost)}</s>";
        if (asks >= 1) return Tr.F("{0} ürün  ·  <color=#3F8A8A><b>{1} kez soruldu</b></color>", products, asks);
        // A licence that comes with a floor names no level here; its blocker speaks of the floor
        // instead.
        return next.WithFloor || Shop.Progress.Level >= next.Level ? Tr.F("{0} ürün", products) : Tr.F("{0} ürün  ·  Seviye {1}", products, next.Level);
    }

    void BuyNext(RectNode face, License next)
    {
        // Comes to 0 when the licence costs nothing or all its goods are kept open already.
        int price = Shop.Progress.Price(next);
        // No focus is passed: after the purchase the licence takes the big plate itself, so there
        // is no row to point at.
        var buy = UIBuild.Button("Buy", face, Tr.F("Al · {0}", Money.Whole(price)), Palette.Coral, 42, () => BuyOnCard(next, update: false, focus: null));
        UIBuild.Anchor(Priced(buy, price).Rect, default, new(26, 22), new(330, 104));
    }

    static void Wait(RectNode face, string text)
    {
        var label = Words(face, "Waiting", text, 40, SoftInk, Align.Left, default, new(26), new(370, 96));
        Wrapped(label, 24, 40, -20);
        label.Bold = true;
    }

    static void CornerTag(RectNode face, Color colour, string text)
    {
        var tag = UIBuild.Panel("CornerTag", face, colour, raycast: false);
        UIBuild.Anchor(tag.Rect, Vector2.One, new(10, 16), new(190, 46));
        // A slight tilt; the positive offsets above let the tag stick out past the top right
        // corner.
        tag.Node.LocalRotation = Maths.Euler(0, 0, 4);
        var label = UIBuild.Text("Text", tag.Node, "", 28, Palette.Ink);
        UIBuild.Stretch(label.Rect, 8, 8);
        TextFit.Set(label, text, 28, 17, 28);
    }

    /// <summary>
    /// Lays the goods side by side, centred in the space for tiles and shrinking as they grow in
    /// number.
    /// </summary>
    void ProductTiles(RectNode face, List<ProductDefinition> products, bool blocked)
    {
        // Three goods get the full step of 215 and icons of 172; nine get a step of 110 and icons
        // of 90.
        float step = MathF.Min(TilesWidth / Math.Max(1, products.Count), TileMost), icon = MathF.Min(step - 20, 172);
        // Half of the unused width goes to the left: three goods take 645 of 990, so the first
        // starts at 430 + 172.5 = 602.5.
        float x = (TilesWidth - products.Count * step) * 0.5f + TilesFrom;
        foreach (var product in products)
        {
            // A kept product is open without this licence, so it stays at full strength on a
            // blocked card and gets the tick.
            bool kept = Shop.Progress.Kept(product);
            var tile = UIBuild.Panel("Product_" + product.Id, face, TileCream, raycast: false).Rect;
            // The middle pivot makes the position the tile's centre: it reaches from x to x + step
            // - 8, which leaves a gap of 8 before the next.
            UIBuild.Anchor(tile, new(0, 0.5f), new(x + step / 2 - 4, 0), new(step - 8, TileHeight)).Pivot = Middle;
            var picture = Picture("Icon", tile, product.Icon, new(0.5f, 1), new(0, -icon / 2 - 14), icon);
            picture.Node.Active = product.Icon.Alive;
            if (blocked && !kept) picture.Alpha = 0.6f;
            var name = UIBuild.Text("Name", tile, "", 24, Palette.Ink);
            (name.Wrap, name.LineSpacing) = (Wrap.Normal, -22);
            // The name gets the height the icon leaves: 290 - 172 - 30 = 88 under the largest
            // icon.
            UIBuild.Anchor(name.Rect, new(0.5f, 0), new(0, 8), new(step - 16, TileHeight - icon - 30));
            TextFit.Set(name, product.DisplayName, 24, 17, 24);
            if (kept) KeptBadge(tile);
            x += step;
        }
    }

    static void KeptBadge(RectNode tile)
    {
        var badge = UIBuild.Panel("Kept", tile, Palette.Mint, raycast: false);
        UIBuild.Anchor(badge.Rect, Vector2.One, new(-4), new(40));
        UIBuild.Stretch(UIBuild.Text("Text", badge.Node, "✓", 28, Palette.Ink).Rect);
    }

    /// <summary>
    /// The label starts empty and gets its box first; TextFit then sets the words at a size between
    /// least and size.
    /// </summary>
    static Label LicenceLine(RectNode parent, string name, string text, float size, float least, Color colour, Vector2 anchor, Vector2 at, Vector2 box)
    {
        var label = UIBuild.Text(name, parent, "", size, colour, Align.Left);
        UIBuild.Anchor(label.Rect, anchor, at, box);
        TextFit.Set(label, text, size, least, size);
        return label;
    }
}
