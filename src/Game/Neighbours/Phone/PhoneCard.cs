using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>What a caller wishes for, packed in a crate, and what it pays.</summary>
sealed class PhoneCard(PhoneOrders phone) : HudPart(phone.Shop)
{
    const float CrateHeight = 0.5f;                                       // metres that the picture shows
    /// <summary>For how many lines the card leaves room at least, so that no line gets too high.</summary>
    public const int LeastLines = 3;
    const int MostPixels = 640;                                           // pixels of the picture, in a large window

    public static readonly Vector2 Size = new(1400, 960);

    Sprite? crate;
    PhoneOrderSave? packed;                                               // whose goods are in it

    /// <summary>Photographs the goods while the phone rings, so that the card opens at once.</summary>
    public void Prepare(PhoneOrderSave call)
    {
        if (packed != call && SpareFrame.TakeTurn(this)) Film(call);
    }

    public void Show(PhoneOrderSave call, string says)
    {
        var lines = call.lines.Select(line => (Product: Catalog.Product(line.product)!, Count: line.want, line.price)).ToArray();
        int worth = lines.Sum(line => line.Count * line.price);
        int tip = PhoneOffer.Tip(worth, call.tip, partial: false);
        var face = Hud.OpenModal(Size);
        var header = Header(face, "phone", Tr.Get("Telefon siparişi"), Palette.Sky);
        Hud.AddCross(face);
        var body = Body(Column(face, 20));
        BirdCard.Corner(Hello(body, phone.Portrait(call), PhoneOrders.Caller(call), says), header, Shop.Bird, ToBird);

        var halves = Filling(Row(body, 36));
        var left = Sized(Column(halves, 4), 560, 0);
        Crate(left, call);
        var pay = Row(left, 14, Align.Center);
        Picture(pay, Catalog.Coin, 80);
        Line(pay, "+" + Money.Format(worth + tip), 66, PackedInk).Bold = true;
        Line(left, Tr.F("Ürünler {0} · bahşiş %{1} ({2})", Money.Format(worth), call.tip, Money.Format(tip)), 30, SoftInk, Align.Center);

        var right = Filling(Column(halves, 12));
        foreach (var (product, count, _) in lines) Wish(right, product, count);
        for (int i = lines.Length; i < LeastLines; i++) Space(right);
        var answers = Filling(Row(right), 124);
        Act(answers, "Decline", Tr.Get("Şimdi olmaz"), Palette.Cream, 300, 100, () => phone.Decline(call), 32);
        Main(Act(answers, "Accept", Tr.Get("Hazırlarım"), Palette.Coral, 0, 120, () => phone.Accept(call), 46));

        void ToBird() => Hud.Lead(Shop.Bird.Open, () => Show(call, says));
    }

    static void Wish(RectNode lines, ProductDefinition product, int count)
    {
        var row = UIBuild.Stretch(Row(Filling(Cell(lines, "Line", touch: false).Rect), 20), 24, 32, 4, 10);
        Sized(Picture(row, product.Icon, 96).Rect, 96, 0);
        Filling(Line(row, product.DisplayName, 40).Rect);
        Line(row, "×" + Number(count), 44).Bold = true;
    }

    /// <summary>Shows all of an order in its crate;
    /// pale, and without a shadow that would show through it, while it is only what it will be.</summary>
    public void Crate(Node stack, PhoneOrderSave call, bool pale = false)
    {
        const float size = 430;
        var place = Space(stack);
        if (!pale)
        {
            var shade = Picture("Shade", place, Catalog.Disc, Middle, new(0, -0.36f * size), 1);
            shade.KeepAspect = false;
            shade.Color = Palette.Ink.With(0.13f);
            shade.Rect.SizeDelta = new(0.95f * size, 0.22f * size);
        }
        if (packed != call) Film(call);
        Picture("Crate", place, crate, Middle, default, size).Alpha = pale ? 0.6f : 1;
    }

    /// <summary>Shows who calls, and what they say. Answers the row, for what else belongs into it.</summary>
    public static RectNode Hello(RectNode body, Sprite? portrait, string name, string words)
    {
        var row = Filling(Row(body, 40), 196);
        var plate = Sized(Cell(row, "Caller", Color.Hex("DCEFFB"), touch: false).Rect, 190, 190);
        Picture("Face", plate, portrait ?? Pictures.Icon("phone"), Middle, new(0, 4), portrait.Alive ? 172 : 136);
        var bubble = Filling(UIKit.Piece("Says", row, "bubble", Color.White).Rect, 176);
        var says = UIBuild.Stretch(Column(bubble, 6, Align.Left), 44, 36, 16, 16);
        if (name.Length > 0) Line(says, name, 40).Bold = true;
        Line(says, words, 34, SoftInk);
        var tail = UIKit.Piece("Tail", bubble, "bubble_tail", Color.White);
        Lay(tail.Rect, 9, 60, 48, 43).LocalRotation = Maths.Euler(0, 0, -90);
        return row;
    }

    void Film(PhoneOrderSave call)
    {
        if (crate.Alive) crate.Texture.Destroy();
        packed = call;
        var goods = call.lines.Select(line => (Catalog.Product(line.product)!, line.want)).ToArray();
        foreach (var (product, _) in goods) product.Icon?.Texture.PaintAhead();
        int pixels = Math.Min(MostPixels, Screen.Height * 3 / 5);
        crate = UnitPortraits.Take("PhoneOrder", CrateHeight, stage => new OrderCrate(stage, Catalog).Fill(goods, animate: false), pixels);
    }
}
