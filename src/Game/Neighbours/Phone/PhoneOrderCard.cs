/*
 * Builds the card of the order that is being packed, from the order's counts and from what
 * PhoneOrders knows of shelves and rider. Show lays everything out once; Wish writes each product,
 * Advice picks the sentence at the top, and NextMissing finds where the main button leads. The
 * card changes nothing itself: its buttons hand over to PhoneOrders. Coming back from the bird's
 * card calls Show again, which reads the counts anew.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>How far the order is: a tap on a line leads to its shelf.</summary>
sealed class PhoneOrderCard(PhoneOrders phone) : HudPart(phone.Shop)
{
    static readonly Color shortTint = Color.Hex("FFE5E0");

    public void Show(PhoneOrderSave order)
    {
        var face = Hud.OpenModal(PhoneCard.Size);
        var header = Header(face, "phone", Tr.F("{0}'nin siparişi", PhoneOrders.Caller(order)), Palette.Sky);
        Hud.AddCross(face);
        var body = Body(Column(face, 20));
        var hello = PhoneCard.Hello(body, phone.Portrait(order), "", Advice(order));
        BirdCard.Corner(hello, header, Shop.Bird, () => Hud.Lead(Shop.Bird.Open, () => Show(order)));

        var halves = Filling(Row(body, 36));
        var left = Sized(Column(halves, 20), 480, 0);
        phone.Crate(left, order, pale: !order.Complete);
        // Packed counts no line beyond what it wants: wants of 3 and 2 with 3 and 1 in the crate
        // fill 4/5, or 0.8. The Max keeps an order without units from dividing by zero.
        Gauge(left, Palette.Mint, order.Packed / (float)Math.Max(1, order.Units), $"{Number(order.Packed)}/{Number(order.Units)}", 420, 58);
        var right = Filling(Column(halves, 12));
        foreach (var line in order.lines)
            if (Catalog.Product(line.product) is { } product) Wish(right, line, product);
        for (int i = order.lines.Count; i < PhoneCard.LeastLines; i++) Space(right);

        // A complete order can be neither given up nor sent short from here, so the card ends
        // without buttons.
        if (order.Complete) return;
        AsksFirst(Act(left, "GiveUp", Tr.Get("Siparişi bırak|sipariş"), Palette.Cream, 380, 84, phone.Cancel, 32));
        var ways = Filling(Row(right), 116);
        if (order.Packed > 0) Act(ways, "SendShort", Tr.Get("Eksik gönder"), Palette.Cream, 330, 104, phone.SendShort, 34);
        // Null when no missing product is left on the shelves; then there is no button to a shelf,
        // though a started order can still be sent short.
        if (NextMissing(order) is not { } next) return;
        // While something holds the picking up, the button stays but is pale and isn't the card's
        // main one. Advice shows the reason from the same Waits.
        bool free = phone.Waits == null;
        var color = free ? Palette.Coral : Palette.Disabled;
        var go = Act(ways, "ToShelf", Tr.Get("Rafa git"), color, 0, 112, () => phone.LeadTo(next), 46);
        if (free) Main(go);
    }

    /// <summary>
    /// The order of the tests matters: a complete order comes before any reason to wait, and that
    /// before the hint about empty shelves.
    /// </summary>
    string Advice(PhoneOrderSave order)
    {
        if (order.Complete) return Tr.Get(phone.RiderComes ? "Hepsi sandıkta! Kurye yolda." : "Sipariş: dükkân açılınca");
        if (phone.Waits is { } why) return why;
        return Tr.Get(phone.Stranded.Count > 0
            ? "Rafta kalmayanı depodan rafa koy ya da sandığı eksik gönder."
            : "Rafta sandık işaretini gördün mü dokun: her dokunuşta bir tane.");
    }

    // The first product that is still to be packed and stands on a shelf.
    ProductDefinition? NextMissing(PhoneOrderSave order)
    {
        var next = order.lines.Find(line => line.have < line.want && !phone.Stranded.ContainsKey(line.product));
        return next == null ? null : Catalog.Product(next.product);
    }

    // Writes a line of the order; with several storeys it names the one on which the product stands.
    void Wish(RectNode lines, PhoneOrderLine line, ProductDefinition product)
    {
        bool done = line.have >= line.want;
        // Only an unfinished line can be marked as short, so a finished one stays mint even if its
        // shelf is empty.
        bool none = !done && phone.Stranded.ContainsKey(line.product);
        Color? tint = none ? shortTint : null;
        var tile = Cell(lines, "Line_" + line.product, done ? DoneMint : tint);
        tile.Node.Add(new Button { Target = tile, Clicked = () => phone.LeadTo(product) });
        var row = UIBuild.Stretch(Row(Filling(tile.Rect), 18), 22, 22, 4, 10);
        Sized(Picture(row, product.Icon, 92).Rect, 92, 0);
        var told = Filling(Column(row, 0, Align.Left));
        Line(told, product.DisplayName, 40).Bold = true;
        if (none) Line(told, Tr.F("Rafta kalmadı · depoda {0}", phone.Stranded[line.product]), SmallText, WeakInk);
        else if (Shop.OpenFloors > 1) Line(told, ShopFloors.Name(ShopFloors.Of(product)), SmallText, SoftInk);
        // Healing a save limits have on its own and not by want, so the count is capped here: 4 of
        // 3 reads 3/3.
        Line(row, $"{Number(Math.Min(line.have, line.want))}/{Number(line.want)}", 42, done ? PackedInk : null).Bold = true;
        if (done) Tick(Space(row, 52, 52), 26, 26, 52);
        else Picture(row, Catalog.Icon("arrow"), 50).Rect.LocalRotation = Maths.Euler(0, 0, -90);
    }
}
