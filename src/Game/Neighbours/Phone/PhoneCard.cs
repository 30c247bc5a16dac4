using static Pennyway.CardKit;

namespace Pennyway;

/// What a caller wishes for, packed in a crate, and what it pays.
sealed class PhoneCard(PhoneOrders phone) : HudPart(phone.Shop)
{
    const float CrateHigh = 0.5f;                                         // metres that the picture shows
    const int Finest = 640;                                               // pixels of the picture, in a large window

    Sprite? crate;
    PhoneOrderSave? packed;                                               // whose goods are in it

    /// The goods are photographed while the phone rings, so that the card opens at once.
    public void Prepare(PhoneOrderSave call)
    {
        if (packed != call && SpareFrame.Take(this)) Film(call);
    }

    public void Show(PhoneOrderSave call, string says)
    {
        var lines = call.lines.Select(line => (Product: Catalog.Product(line.product)!, Units: line.want, line.price)).ToArray();
        int worth = lines.Sum(line => line.Units * line.price), tip = PhoneOffer.Tip(worth, call.tip, partial: false);
        var face = Hud.OpenModal(new(1300, 900));
        var header = Header(face, "phone", Tr.Get("Telefon siparişi"), Palette.Sky);
        BirdCard.Corner(face, header, Shop.Bird, phone.LookAtBird);
        Hello(face, phone.Portrait(call), PhoneOrders.Caller(call), says);

        Crate(face, call);

        float pitch = 344f / Math.Max(4, lines.Length);
        for (int i = 0; i < lines.Length; i++)
        {
            var row = Tile(face, "Line", 620, 362 + pitch * i, 612, pitch - 8);
            Picture(row, lines[i].Product.Icon, 60, (pitch - 8) / 2 - 4, MathF.Min(84, pitch - 6));
            Fitted(Say(row, lines[i].Product.DisplayName, PlainText, 124, 0, 350, pitch - 18));
            Say(row, "×" + Number(lines[i].Units), PlainText, 470, 0, 112, pitch - 18, null, Align.Right).Bold = true;
        }

        Picture(face, Catalog.Coin, 88, 764, 76);
        Say(face, "+" + Money.Format(worth + tip), BigText, 140, 738, 440, 76, PackedInk).Bold = true;
        Say(face, Tr.F("Ürünler {0} · bahşiş %{1} ({2})", Money.Format(worth), call.tip, Money.Format(tip)), SmallText, 50, 814, 560, 44, SoftInk);
        FitLabel(Act(face, "Close", Tr.Get("Şimdi olmaz"), Palette.Cream, 620, 752, 270, 100, () => phone.Decline(call), SmallText), 20, SmallText);
        var yes = Act(face, "Accept", Tr.Get("Hazırlarım"), Palette.Coral, 906, 742, 326, 120, () => phone.Accept(call));
        FitLabel(yes, 24, PlainText);
        Beckon(yes);
    }

    /// All of it in its crate, on the left.
    public void Crate(RectNode face, PhoneOrderSave call, float alpha = 1)
    {
        Lay(Picture(face, Catalog.Disc, 0, 0, 1, 0.13f).Rect, 90, 598, 400, 92);
        var shade = face.Children[^1].Get<Image>()!;
        (shade.KeepAspect, shade.Color) = (false, Palette.Ink.With(0.13f * alpha));
        if (packed != call) Film(call);
        Picture(face, crate, 290, 492, 420, alpha);
    }

    /// Who calls, and what they say.
    public static void Hello(RectNode face, Sprite? portrait, string name, string words)
    {
        var plate = Tile(face, "Caller", 40, 146, 196, 196, Color.Hex("DCEFFB"));
        Picture(plate, portrait ?? Pictures.Icon("phone"), 98, 92, portrait.Alive ? 176 : 140);
        var says = UIKit.Piece("Says", face, "bubble", Color.White);
        Lay(says.Rect, 268, 152, 846, 176);
        Say(says.Node, name, PlainText, 44, 18, 640, 54).Bold = true;
        Say(says.Node, words, SmallText, 44, 74, 764, 84, SoftInk);
        var tail = UIKit.Piece("Tail", face, "bubble_tail", Color.White);
        Lay(tail.Rect, 277, 212, 48, 43);
        tail.Rect.LocalRotation = Maths.Euler(0, 0, -90);
    }

    void Film(PhoneOrderSave call)
    {
        if (crate.Alive) crate.Texture.Destroy();
        packed = call;
        var goods = call.lines.Select(line => (Catalog.Product(line.product)!, line.want)).ToArray();
        foreach (var (product, _) in goods) product.Icon?.Texture.PaintAhead();
        crate = UnitPortraits.Take("PhoneOrder", CrateHigh, stage => new OrderCrate(stage, Catalog).Fill(goods, animate: false), Math.Min(Finest, Screen.Height * 3 / 5));
    }
}
