using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// How far the order is: a tap on a line leads to its shelf.
sealed class PhoneOrderCard(PhoneOrders phone) : HudPart(phone.Shop)
{
    const float From = 362, Room = 372;                                   // of the lines
    static readonly Color shortTint = Color.Hex("FFE5E0");

    public void Show(PhoneOrderSave order)
    {
        var face = Hud.OpenModal(new(1300, 900));
        var header = Header(face, "phone", Tr.F("Sipariş: {0}", PhoneOrders.Caller(order)), Palette.Sky);
        Hud.Close(face);
        BirdCard.Corner(face, header, Shop.Bird, Shop.Bird.Open);
        PhoneCard.Hello(face, phone.Portrait(order), PhoneOrders.Caller(order), !order.Complete && phone.Waits is { } why ? why : Tr.Get(order.Complete ? "Hepsi sandıkta! Kurye yolda."
            : phone.Stranded.Count > 0 ? "Rafta kalmayanları depodan rafa koy ya da toplananları eksik gönder."
            : "Raflarda sandık işareti olan ürünlere dokun; her dokunuş bir tane alır."));

        phone.Crate(face, order, alpha: order.Complete ? 1 : 0.6f);       // what it will be
        var bar = Lay(UIKit.Bar(face, Palette.Mint, out var fill), 90, 700, 400, 52);
        UIKit.SetBar(fill, order.Packed / (float)Math.Max(1, order.Units));
        Say(bar, $"{Number(order.Packed)}/{Number(order.Units)}", 32, 0, 2, 400, 44, null, Align.Center).Bold = true;

        float pitch = Room / Math.Max(4, order.lines.Count);
        int shown = 0;
        foreach (var line in order.lines)
            if (Catalog.Product(line.product) is { } product) Line(face, line, product, From + pitch * shown++, pitch - 10);

        if (order.Complete) return;
        Act(face, "GiveUp", Tr.Get("Vazgeç"), Palette.Cream, 180, 774, 220, 72, phone.Cancel, 28);
        if (order.Packed > 0) Act(face, "SendShort", Tr.Get("Eksik gönder"), Palette.Cream, 560, 754, 310, 100, phone.SendShort, SmallText);
        if (Next(order) is not { } next) return;
        var left = order.Packed > 0 ? 890 : 560;
        Act(face, "ToShelf", Tr.Get("Rafa git"), phone.Waits == null ? Palette.Coral : Palette.Disabled, left, 754, 1232 - left, 100, () => phone.LeadTo(next));
    }

    /// The first product that is still to be packed and stands on a shelf.
    ProductDefinition? Next(PhoneOrderSave order) =>
        order.lines.Find(line => line.have < line.want && !phone.Stranded.ContainsKey(line.product)) is { } line ? Catalog.Product(line.product) : null;

    /// The lift's sign tells on which storey it stands.
    void Line(RectNode face, PhoneOrderLine line, ProductDefinition product, float y, float high)
    {
        bool done = line.have >= line.want, none = !done && phone.Stranded.ContainsKey(line.product);
        var row = Tile(face, "Line_" + line.product, 560, y, 672, high, done ? DoneMint : none ? shortTint : null, touch: true);
        row.Add(new Button { Target = row.Get<Image>()!, Clicked = () => phone.LeadTo(product) });
        float middle = high / 2 - 4;
        Picture(row, product.Icon, 56, middle, MathF.Min(78, high - 4));
        Fitted(Say(row, product.DisplayName, PlainText, 106, 0, none ? 380 : 320, none ? high / 2 + 2 : high - 8)).Bold = true;
        if (none) Say(row, Tr.F("Rafta kalmadı · depoda {0}", phone.Stranded[line.product]), SmallText, 106, high / 2 - 4, 390, high / 2 - 6, WeakInk);
        else
        {
            var storey = Seal(row, BoardWood, Color.White, 462, middle, 56);
            UIBuild.Stretch(UIBuild.Text("Storey", storey, ShopFloors.Sign(ShopFloors.Of(product)), 28, Palette.Ink).Rect);
        }
        Say(row, $"{Number(Math.Min(line.have, line.want))}/{Number(line.want)}", PlainText, 500, 0, 92, high - 8, done ? PackedInk : null, Align.Right).Bold = true;
        if (done) Tick(row, 630, middle, 50);
        else Picture("Go", row, Catalog.Icon("arrow"), TopLeft, new(630, -middle), 46).Rect.LocalRotation = Maths.Euler(0, 0, -90);
    }
}
