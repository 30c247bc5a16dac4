namespace Pennyway;

// The sheet's buttons that change the cart.
partial class OrderSheet
{
    const float ArmedSeconds = 3;                                         // seconds in which a second tap empties the cart
    const float MostLeft = 9;                                             // full shelves count no more: a worse status outweighs them

    internal const string StoreroomFull = "Depo dolu: önce rafları doldur ya da depoyu büyüt";

    float emptyArmedUntil;
    string refused = "";                                                  // why goods didn't go into the cart

    /// <summary>Changes the cart by one tap on a card's "−" or "+".</summary>
    internal void ChangeCart(ProductDefinition product, int by)
    {
        var boxes = Cart.Of(product);
        if (by > 0 && (CartFull(boxes) || boxes < 1 && Unshelvable(product))) return;
        Voice?.Click();
        if (by > 0 && list.ShownLines.Find(line => line.Product == product)?.Card is { } card) FlyBoxes(card.Root, 1);
        Cart.Set(product, boxes + by);
        Refresh();
    }

    // Boxes hop into the van on the ribbon: nothing need be said where the total stands.
    void FlyBoxes(RectNode from, int boxes)
    {
        const int mostBoxes = 7;
        const float nextAfter = 0.07f;                                    // seconds
        const float growSeconds = 0.1f;
        const float flightSeconds = 0.34f;
        if (!board.Alive || board.Child("Header")?.Child("Icon") is not RectNode van) return;
        var (start, end) = (OnBoard(from), OnBoard(van) + new Vector2(-12, 4));
        for (int i = 0; i < Math.Min(boxes, mostBoxes); i++)
        {
            var box = CardKit.Picture("Box", board, Catalog.Icon("box"), CardKit.Middle, start, 76).Rect;
            box.Scale = default;
            box.ScaleTo(1, growSeconds).Ease(Ease.OutBack).Delay(nextAfter * i).Real().With(box);
            box.SlideTo(end, flightSeconds).Ease(Ease.InOutSine).Delay(nextAfter * i + growSeconds / 2).Real().With(box).OnDone(() =>
            {
                box.Destroy();
                Juice.Squash(van, 0.14f, 0.25f);
            });
        }

        Vector2 OnBoard(RectNode piece) => board.FromScreen(CardKit.MiddleOf(piece), out var at) ? at - board.Area.Center : default;
    }

    // The first purse is small: goods that no shelf has room for would leave nothing for a second shelf.
    bool Unshelvable(ProductDefinition product)
    {
        if (!Shop.Guided || Shop.ShelfPlaces.WhyNone(product) is not { } why) return false;
        Hud.Refuse(refused = why);
        return true;
    }

    bool CartFull(int boxes)
    {
        if (boxes < Cart.MostOfOne) return false;
        Hud.Refuse(Tr.F("Bir üründen en çok {0} koli", Cart.MostOfOne));
        return true;
    }

    /// <summary>Adds boxes to the cart from other panels; answers how many of the product it holds now.</summary>
    public int AddToCart(ProductDefinition? product, int boxes, bool toast)
    {
        if (product == null || !Shop.Ordering.Orderable(product)) return 0;
        Cart.Ready();
        var now = Cart.Of(product);
        if (toast ? CartFull(now) : now >= Cart.MostOfOne) return now;
        Cart.Set(product, now + Math.Max(boxes, 1));
        Refresh();
        now = Cart.Of(product);
        if (!toast) return now;
        Voice?.Click();
        Hud.Toast(Tr.F("Sepete eklendi: {0} · {1} koli", product.DisplayName, now));
        return now;
    }

    void FillCart()
    {
        if (Shop.Grid.Shelves.Count == 0 && list.All is [{ Product: { } first }, ..] && Shop.ShelfPlaces.WhyNone(first) is { } why)
        {
            Hud.Refuse(why);
            return;
        }
        var missing = list.Tab == OrderList.MissingTab;
        if (missing && list.FollowMissing(now: true)) ShowMissing();
        List<(ProductDefinition Product, int Boxes, float Rank)> wanted = [];
        var skipped = false;
        foreach (var line in missing ? list.ShownLines : list.All)
        {
            if (line.Product is not { } product) continue;
            var snap = Shop.Stock.Of(product);
            if (!Shop.Stock.OrderRules.Auto(product)) skipped = true;
            else if (missing) wanted.Add((product, Shop.Stock.MissingBoxes(product), BuyingRank(snap)));
            else if (Shop.Stock.SuggestBoxes(product) is >= 1 and var boxes) wanted.Add((product, boxes, snap.ShelvesCovered));
        }
        if (!missing) wanted.AddRange(Shop.Ordering.FirstGoods());
        var before = Cart.Lines.ToDictionary();
        var added = Cart.Fill(wanted, out var roomShort, out var moneyShort);
        if (added < 1)
        {
            if (roomShort) NudgeStoreroom();
            Hud.Refuse(Tr.Get(WhyNothing()));
            return;
        }
        Voice?.Click();
        Juice.Squash(fill?.Node, 0.08f, 0.25f);
        if (fill.Alive) FlyBoxes(fill.Rect, added);
        ShowAdded();

        // Shows the goods that were just added, also those of other groups: nobody should pay for what they don't see.
        void ShowAdded()
        {
            if (list.All.Except(list.ShownLines).Any(line => Grew(line.Product))) ShowTab(null);
            else Refresh();
            var filled = Enumerable.Range(0, list.ShownLines.Count).Where(at => Grew(list.ShownLines[at].Product)).ToArray();
            if (filled.Length > 0 && !Array.Exists(filled, grid!.Shows)) grid!.ScrollTo(filled[0]);
        }

        bool Grew(ProductDefinition? product) => product != null && Cart.Of(product) > before.GetValueOrDefault(product);

        string WhyNothing()
        {
            if (roomShort) return StoreroomFull;
            if (moneyShort) return KeptForBills(wanted) ? "Kalan para bugünün masraflarına ayrıldı: istersen + ile ekle" : "Paran yetmiyor";
            if (Cart.Count > 0 && (!missing || wanted.Count > 0)) return "Sepette yeterince var";
            if (wanted.Count > 0) return "Şimdilik yeterince mal var";
            return skipped ? "Kalanları ekip ısmarlamıyor: + ile sen ekle" : "Eksik ürün yok";
        }
    }

    // The worse its status the smaller, then by what the shelves still hold.
    static float BuyingRank(in StockSnap snap) => 10 * StockCount.MissingRank(snap.Status) + MathF.Min(snap.ShelvesCovered, MostLeft);

    // The purse would pay for one of them; filling the cart leaves some money in it.
    bool KeptForBills(List<(ProductDefinition Product, int Boxes, float Left)> wanted)
    {
        var left = Shop.Purse.Coins - Cart.Cost;
        return wanted.Exists(line => Cart.Of(line.Product) < line.Boxes && Shop.Ordering.BoxPrice(line.Product) <= left);
    }

    // Empties the cart, at the second of two taps within a few seconds.
    void EmptyCart()
    {
        if (Cart.Count == 0) return;
        Voice?.Click();
        if (emptyArmedUntil <= 0 || Time.Real > emptyArmedUntil)
        {
            emptyArmedUntil = Time.Real + ArmedSeconds;
            UIBuild.SetColor(emptyCart, Palette.Coral);
            UIBuild.SetLabel(emptyCart, Tr.Get("Emin misin?"));
            Juice.Squash(emptyCart?.Node, 0.1f, 0.25f);
            return;
        }
        if (Time.Real < emptyArmedUntil - ArmedSeconds + CardKit.AnswerAfter) return;           // a quick double tap is no answer
        Cart.Clear();
        DisarmEmpty();
        Hud.Toast(Tr.Get("Sepet boşaltıldı"));
        Refresh();
    }

    void DisarmEmpty()
    {
        emptyArmedUntil = 0;
        if (!emptyCart.Alive) return;
        UIBuild.SetColor(emptyCart, Palette.Disabled);
        UIBuild.Quiet(emptyCart);
        UIBuild.SetLabel(emptyCart, Tr.Get("Sepeti boşalt"));
    }

    // A refused order leaves cart and sheet as they are; the shop has said why.
    void Send()
    {
        if (!Shop.Ordering.PlaceOrder(Cart.Lines)) return;
        Hud.Toasts.Unsay(refused);
        Cart.Clear();
        Hud.CloseModal();
    }
}
