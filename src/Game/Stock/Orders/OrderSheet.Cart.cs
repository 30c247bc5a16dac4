namespace Pennyway;

/// The order cart and everything that puts cartons into it or takes them out.
partial class OrderSheet
{
    const float EmptyArmed = 3;                                           // seconds in which a second tap empties the cart
    const float MostLeft = 9;                                             // so that shelf room never outweighs a worse status

    const string NoCompartment = "Rafında boş bölme kalmadı: bunu yarına bırak";

    readonly OrderedDictionary<ProductDefinition, int> cart = [];
    bool cartLoaded;
    float emptyArmedUntil;

    public int CartBoxes => CartOf(static _ => true);

    void CartReady()
    {
        if (!cartLoaded)
        {
            cartLoaded = true;
            Shop.Ordering.LoadCart(cart);
        }
        else if (Shop.Ordering.AdoptCart(cart)) Shop.Ordering.KeepCart(cart);
    }

    void CartChanged()
    {
        Shop.Ordering.KeepCart(cart);
        Refresh();
    }

    /// One tap on a card's "−" or "+".
    void StepCart(ProductDefinition product, int by)
    {
        var boxes = cart.GetValueOrDefault(product);
        if (by > 0 && (CartFull(boxes) || boxes < 1 && Unshelvable(product))) return;
        cart[product] = Math.Clamp(boxes + by, 0, Ordering.MostOfOne);
        Voice?.Click();
        if (by > 0 && listed.Find(line => line.Product == product)?.Card is { } card) Load(card.Root, 1);
        CartChanged();
    }

    /// Cartons hop into the van on the ribbon: nothing need be said where the total stands.
    void Load(RectNode from, int boxes)
    {
        const int most = 7;
        const float apart = 0.07f, grow = 0.1f, flight = 0.34f;           // seconds
        if (!board.Alive || board.Child("Header")?.Child("Icon") is not RectNode van) return;
        var (start, end) = (OnBoard(from), OnBoard(van) + new Vector2(-12, 4));
        for (int i = 0; i < Math.Min(boxes, most); i++)
        {
            var carton = CardKit.Picture("Carton", board, Catalog.Icon("box"), CardKit.Middle, start, 76).Rect;
            carton.Scale = default;
            carton.ScaleTo(1, grow).Ease(Ease.OutBack).Delay(apart * i).Real().With(carton);
            carton.SlideTo(end, flight).Ease(Ease.InOutSine).Delay(apart * i + grow / 2).Real().With(carton).OnDone(() =>
            {
                carton.Destroy();
                Juice.Squash(van, 0.14f, 0.25f);
            });
        }

        Vector2 OnBoard(RectNode piece) => board.FromScreen(CardKit.MiddleOf(piece), out var at) ? at - board.Area.Center : default;
    }

    /// The first purse is small: goods that no shelf has room for would leave nothing for a second shelf.
    bool Unshelvable(ProductDefinition product)
    {
        if (!Guided || lines.Find(line => line.Product == product) is not { } line || !ShelvesTaken(line, product)) return false;
        Shop.Refuse(MissingUnit(product) is { } unit ? NoShelf(unit) : Tr.Get(NoCompartment));
        return true;
    }

    static string NoShelf(string unit) => Tr.F("Rafı yok: {0} al", Tr.Lowered(unit));

    bool CartFull(int boxes)
    {
        if (boxes < Ordering.MostOfOne) return false;
        Shop.Refuse(Tr.F("Bir üründen en fazla {0} koli", Ordering.MostOfOne));
        return true;
    }

    /// From other panels; answers how many cartons of the product the cart holds now.
    public int AddToCart(ProductDefinition? product, int boxes, bool toast)
    {
        if (product == null || !Shop.Ordering.Orderable(product)) return 0;
        CartReady();
        var now = cart.GetValueOrDefault(product);
        if (toast ? CartFull(now) : now >= Ordering.MostOfOne) return now;
        cart[product] = now = Math.Min(now + Math.Max(boxes, 1), Ordering.MostOfOne);
        CartChanged();
        if (!toast) return now;
        Voice?.Click();
        Hud.Toast(Tr.F("Sepete eklendi: {0} · {1} koli", product.DisplayName, now));
        return now;
    }

    void FillCartTapped()
    {
        if (Shop.Grid.Units.All(unit => unit.IsTill) && lines.Find(line => line.Product != null)?.Product is { } first)
        {
            Shop.Refuse(NoShelf(UnitFor(first)));
            return;
        }
        var missing = openTab == MissingKey;
        if (missing) FollowMissingList(now: true);
        List<(ProductDefinition, int, float)> wanted = [];
        var skipped = false;
        foreach (var line in missing ? listed : lines)
        {
            if (line.Product is not { } product) continue;
            var snap = Shop.Stock.Of(product);
            if (!Shop.Stock.OrderRules.Auto(product)) skipped = true;
            else if (missing) wanted.Add((product, Shop.Stock.MissingBoxes(product), 10 * StockCount.MissingRank(snap.status) + MathF.Min(snap.Left, MostLeft)));
            else if (Shop.Stock.SuggestBoxes(product) is >= 1 and var boxes) wanted.Add((product, boxes, snap.Left));
        }
        if (!missing && wanted.Count == 0) FirstGoods(wanted);
        var added = Shop.Ordering.FillCart(cart, wanted, out var roomShort, out var moneyShort);
        if (added < 1)
        {
            if (roomShort) NudgeStockroom();
            Shop.Refuse(Tr.Get(roomShort ? "Depo dolu: önce rafları doldur ya da depoyu büyüt"
                : moneyShort ? KeptForBills(wanted) ? "Kalan para bugünün giderlerine ayrıldı: istersen + ile ekle" : "Para yetmiyor"
                : CartBoxes > 0 && (!missing || wanted.Count > 0) ? "Sepet zaten yeterli"
                : wanted.Count > 0 ? "Şimdilik yeterince mal var"
                : skipped ? "Otomatik siparişi kapalı olanları + ile ekle" : "Eksik ürün yok"));
            return;
        }
        Voice?.Click();
        Juice.Squash(fill?.Node, 0.08f, 0.25f);
        if (fill.Alive) Load(fill.Rect, added);
        CartChanged();
    }

    /// The purse would pay for one of them; filling the cart leaves some money in it.
    bool KeptForBills(List<(ProductDefinition Product, int Boxes, float Left)> wanted)
    {
        long left = Shop.Coins;
        foreach (var (product, boxes) in cart) left -= (long)boxes * Shop.Ordering.BoxPrice(product);
        return wanted.Exists(line => cart.GetValueOrDefault(line.Product) < line.Boxes && Shop.Ordering.BoxPrice(line.Product) <= left);
    }

    /// Nothing sells yet that could run out: a carton for each compartment that no goods in the shop or the cart will take.
    void FirstGoods(List<(ProductDefinition Product, int Boxes, float Left)> wanted)
    {
        foreach (var line in lines)
        {
            if (line.Product is not { } product || Shop.Stock.Of(product).room > 0 || Coming(product)) continue;
            int free = FreeSections(product);
            foreach (var other in lines)
                if (other.Product is { } good && good.Storage == product.Storage && Shop.Stock.Of(good).room < 1 && Coming(good)) free--;
            foreach (var (other, _, _) in wanted) if (other.Storage == product.Storage) free--;
            if (free > 0) wanted.Add((product, 1, wanted.Count));
        }

        bool Coming(ProductDefinition product) => Shop.Stock.Of(product) is { units: > 0 } or { van: > 0 } || cart.GetValueOrDefault(product) > 0;
    }

    /// Two taps within a few seconds.
    void EmptyCartTapped()
    {
        if (CartBoxes == 0) return;
        Voice?.Click();
        if (emptyArmedUntil <= 0 || Time.Real > emptyArmedUntil)
        {
            emptyArmedUntil = Time.Real + EmptyArmed;
            UIBuild.SetColour(emptyCart, Palette.Coral);
            UIBuild.SetLabel(emptyCart, Tr.Get("Emin misin?"));
            Juice.Squash(emptyCart?.Node, 0.1f, 0.25f);
            return;
        }
        if (Time.Real < emptyArmedUntil - EmptyArmed + CardKit.Question) return;                // a quick double tap is no answer
        cart.Clear();
        DisarmEmpty();
        Hud.Toast(Tr.Get("Sepet boşaltıldı"));
        CartChanged();
    }

    void DisarmEmpty()
    {
        emptyArmedUntil = 0;
        if (!emptyCart.Alive) return;
        UIBuild.SetColour(emptyCart, Palette.Disabled);
        UIBuild.Quiet(emptyCart);
        UIBuild.SetLabel(emptyCart, Tr.Get("Sepeti boşalt"));
    }

    /// A refused order leaves cart and sheet as they are; the shop has said why.
    void Send()
    {
        if (!Shop.Ordering.PlaceOrder(cart)) return;
        Hud.Toasts.Unsay(Tr.Get(NoCompartment));
        cart.Clear();
        Shop.Ordering.KeepCart(cart);
        Hud.CloseModal();
    }
}
