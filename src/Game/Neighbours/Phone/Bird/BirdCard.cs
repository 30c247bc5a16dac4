using static Pennyway.CardKit;

namespace Pennyway;

/// The budgie's card: what it can do and costs, later its name, its day and its two switches.
sealed class BirdCard(DeliveryBird bird) : HudPart(bird.Shop)
{
    RectNode? owned;                                                      // the card of a bird that lives here

    public void Show()
    {
        var face = Hud.OpenModal(new(1300, bird.Owned ? 740 : 630));
        Header(face, "budgie", Tr.Get("Muhabbet kuşu"), Palette.Mint);
        Hud.Close(face);
        var plate = Tile(face, "Plate", 40, 146, 250, 250, Color.Hex("E2F6EC"));
        var picture = Picture(plate, Catalog.Icon("budgie"), 125, 119, 210);
        picture.Rect.SlideTo(picture.Rect.Anchored + new Vector2(0, 10), 0.8f).Ease(Ease.InOutSine).Loop(yoyo: true).Real().With(picture.Node);
        owned = bird.Owned ? face : null;
        if (bird.Owned) Mine(face);
        else Offer(face);
    }

    /// One of its switches was turned.
    public void Refresh()
    {
        if (owned.Alive && Hud.OpenCard is { } card && card.Children.Contains(owned.Parent!)) Show();
    }

    void Offer(RectNode face)
    {
        Say(face, Tr.Get("Telefon siparişlerini raflardan senin için toplar: her seferinde bir ürün, tezgâhtaki sandığa."), PlainText, 326, 150, 904, 150);
        Say(face, Tr.Get("Kuşla kapanışa kadar çevrimiçi sipariş alabilirsin."), SmallText, 326, 310, 904, 90, SoftInk);
        bool ready = bird.Shop.Progress.Level >= DeliveryBird.FromLevel;
        var buy = Act(face, "BuyBird", ready ? Tr.F("Muhabbet kuşu al · {0}", Money.Whole(DeliveryBird.Cost)) : Tr.F("Seviye {0} gerekir", DeliveryBird.FromLevel), bird.MayBuy ? Palette.Coral : Palette.Disabled, 300, 440, 680, 124, bird.Buy, 40);
        FitLabel(buy, 24, 40);
        buy.Interactable = bird.MayBuy;
        if (bird.MayBuy) Beckon(buy);
    }

    void Mine(RectNode face)
    {
        var name = Tile(face, "Name", 326, 146, 904, 104, touch: true);
        name.Add(new Button { Target = name.Get<Image>()!, Clicked = bird.OpenName });
        Fitted(Say(name, bird.Name, 46, 34, 4, 740, 84)).Bold = true;
        Picture("Go", name, Catalog.Icon("arrow"), RightMiddle, new(-52, 4), 48).Rect.LocalRotation = Maths.Euler(0, 0, -90);
        Say(face, bird.Status, SmallText, 340, 262, 880, 44, SoftInk);
        Say(face, DayCount(bird), SmallText, 340, 308, 880, 44).Bold = true;
        Say(face, Tr.F("Bugüne kadar {0} ürün taşıdı", bird.Trips), SmallText, 340, 354, 880, 44, SoftInk);

        Row("BirdHelp", 416, "budgie", "Kuş yardımı", "Telefon siparişlerini raflardan toplar", bird.On, true, bird.Toggle);
        Row("BirdOnline", 560, "phone", "Çevrimiçi sipariş", bird.On ? "Kapanışa kadar sipariş gelir. İtibar ve mevsim puanı günün ilk 3 siparişinden." : "Çevrimiçi sipariş için kuş yardımı açık olmalı", bird.OnlineOn, bird.On, bird.ToggleOnline);

        void Row(string part, float y, string icon, string title, string about, bool on, bool works, Action turn)
        {
            var row = Tile(face, part, 40, y, 1190, 130, touch: true);
            row.Add(new Button { Target = row.Get<Image>()!, Clicked = turn });
            Picture(row, Catalog.Icon(icon), 72, 60, 96, works ? 1 : 0.45f);
            Say(row, Tr.Get(title), PlainText, 144, 12, 860, 48).Bold = true;
            Say(row, Tr.Get(about), SmallText, 144, 58, 860, 60, SoftInk);
            Switch(row, 1034, 26, on && works, turn);
        }
    }

    /// Orders taken today, and how many there may be.
    static string DayCount(DeliveryBird bird)
    {
        var phone = bird.Shop.Phone;
        return phone.Cap == int.MaxValue ? Tr.F("Bugün {0} sipariş", phone.Book.Answered) : Tr.F("Bugün {0}/{1} sipariş", phone.Book.Answered, phone.Cap);
    }

    public void AskName(string typed, string usual)
    {
        var face = Hud.OpenModal(new(1300, 560));
        Header(face, "budgie", Tr.Get("Kuşun adı"), Palette.Mint);
        Hud.CloseThen(face, bird.Open);
        var field = NameField(face, TopLeft, new(60, -160), new(880, 120), ShelfSigns.MaxName, Tr.Get("Kendi adını yaz"), typed);
        Act(face, "ClearName", Tr.Get("Sil"), Palette.Cream, 970, 168, 260, 104, () =>
        {
            if (field.Text.Length == 0) return;
            field.Text = "";
            Juice.Squash(field.Node, 0.06f, 0.22f);
            Voice?.Click();
        });
        Say(face, Tr.F("Boş bırakırsan adı yine <b>{0}</b> olur", usual), SmallText, 60, 300, 1170, 50, SoftInk, Align.Center);
        Act(face, "SaveName", Tr.Get("Kaydet"), Palette.Coral, 440, 376, 420, 116, () => Save(field.Text));
        field.Entered = Save;

        void Save(string name)
        {
            Hud.CloseModal(quiet: true);
            bird.Rename(name);
            bird.Open();
        }
    }

    /// On the phone's cards: how many orders were taken today, and the way to the bird that helps with them.
    public static void Corner(RectNode face, RectNode header, DeliveryBird bird, Action open)
    {
        var today = Words(header, "Today", DayCount(bird), 32, Palette.Cream, Align.Right, RightMiddle, new(-64, 0), new(400, 60));
        UIKit.OnColour(Fitted(today), Palette.Sky, 0.2f);
        FitBesideTitle(today, 0);
        if (!bird.Announced) return;
        bool locked = !bird.Owned && bird.Shop.Progress.Level < DeliveryBird.FromLevel;
        var disc = UIKit.RoundButton("Bird", face, bird.Owned && !bird.Helps ? Palette.Disabled : Palette.Mint, Pictures.Icon("budgie"), open, 110);
        Lay(disc.Rect, 1126, 152, 110, 110);
        if (locked) Picture("Lock", disc.Node, Pictures.Icon("lock"), new(1, 0), new(-12, 12), 44);
        var name = Say(face, Tr.Get("Kuş yardımı"), 26, 1114, 268, 134, 70, null, Align.Center);
        Wrapped(name, 18, 26, -16);
        name.Bold = true;
    }
}
