using static Pennyway.CardKit;

namespace Pennyway;

/// "Yenilikler": what an update has brought, two columns of lines that pop in one after the other.
sealed class WhatsNewCard(MarketDirector shop) : HudPart(shop)
{
    const float Pitch = 104, Top = 182, Column = 410;
    static readonly Color kept = new(0.62f, 0.88f, 0.74f, 0.75f);

    public void Show(IReadOnlyList<News> news, bool onlyLater)
    {
        var rows = (news.Count + 1) / 2;
        float below = Top + Pitch * rows + 4;
        var card = Hud.OpenModal(new(1720, below + 256));
        Header(card, "gift", Tr.Get("Yenilikler"), Palette.Lilac);
        Hud.Close(card);
        Centred(card, "Lead", Tr.Get("Dükkânında yeni neler var?"), 30, Faded, -128, new(1000, 44));

        for (int i = 0; i < news.Count; i++)
            Line("News" + Number(i), new((i / rows * 2 - 1) * Column, -(Top + Pitch * (i % rows))), new(800, 92), Color.White.With(0.55f), news[i], 34, i);
        Line("NewsKept", new(0, -below), new(1630, 72), kept, new("star", "Açık olan ürünlerin, seviyen ve depon aynen duruyor"), 34, news.Count);
        Fitted(Centred(card, "Foot", Tr.Get(onlyLater ? "Yeni çalışanlar Personel kartında, sipariş ayarları müdür ve depo görevlisinde" : "Yeni ürünler artık lisansla açılıyor: Lisanslar kartına göz at"),
            28, Faded, -below - 80, new(1600, 40)), 20);

        var great = UIBuild.Button("NewsOk", card, Tr.Get("Harika!"), Palette.Coral, 46, Hud.CloseModal);
        UIBuild.Anchor(great.Rect, BottomMiddle, new(0, 22), new(400, 100));
        Voice?.Register();

        void Line(string name, Vector2 at, Vector2 size, Color colour, News line, float most, int turn)
        {
            var row = UIBuild.Panel(name, card, colour, raycast: false).Rect;
            UIBuild.Anchor(row, TopMiddle, at, size);
            Icon(row, line.Icon, LeftMiddle, new(18, 0), size.Y - 12);
            var text = Words(row, "Text", Tr.Get(line.Text), most, Palette.Ink, Align.Left, LeftMiddle, new(size.Y + 28, 0), new(size.X - size.Y - 44, size.Y - 2));
            Wrapped(text, 20, most, -10);
            Juice.PopIn(row, 0.12f + 0.05f * turn);
        }
    }
}
