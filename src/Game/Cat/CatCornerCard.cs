using static Pennyway.CardKit;

namespace Pennyway;

/// "Ruvev'in köşesi": how close the two are, and what she would like.
sealed class CatCornerCard(CatCare care) : HudPart(care.Shop)
{
    const float ToyWide = 372, ToyHigh = 470, ToyTop = 420;

    public void Show()
    {
        var face = Hud.OpenModal(new(1240, 950));
        Header(face, "cat", Tr.Get("Ruvev'in köşesi"), Palette.Lilac);
        Hud.Close(face);
        Bond(MailPanel(face, -146, 250), care.Bond);

        var toys = CatToys.All;
        List<(Button, int)> offers = [];
        for (int i = 0; i < toys.Length; i++)
        {
            var (id, name, about, price, level) = toys[i];
            bool has = care.Toys.Contains(id), close = care.Bond.Level >= level;
            var toy = Showcase(face, "Toy", Catalog.Icon("cat_" + id), 40 + i * (ToyWide + 14), ToyTop, ToyWide, ToyHigh, 180, has ? DoneMint : null, has || close ? 1 : 0.45f);
            Say(toy, name, PlainText, 14, 214, ToyWide - 28, 48, null, Align.Center).Bold = true;
            Say(toy, about, SmallText, 20, 262, ToyWide - 40, 84, SoftInk, Align.Center);
            if (has) Tick(toy, ToyWide / 2, ToyHigh - 68, 72);
            else if (!close)
                Say(toy, Tr.F("Aranız: {0}", CatBond.Titles[level]), SmallText, 14, ToyHigh - 92, ToyWide - 28, 60, SoftInk, Align.Center).Bold = true;
            else offers.Add((Act(toy, "Toy" + Number(i), Money.Whole(price), Palette.Coral, 50, ToyHigh - 118, ToyWide - 100, 96, () => care.BuyToy(id), 40), price));
        }
        Priced(face, offers, quiet: !care.Bond.FedToday);                 // food comes first
    }

    void Bond(RectNode row, CatBond bond)
    {
        Answers(Picture(row, Catalog.Icon("cat"), 124, 122, 190), cat: true);
        Say(row, Tr.F("Aranız: <b>{0}</b>", bond.Title), 40, 240, 20, 560, 56);
        float wide = bond.FedToday ? 880 : 570;
        Bar(row, bond.Fill, new(240, -92), wide, Palette.Coral);
        Say(row, Tr.Get(bond.FedToday ? "Bugün maması verildi, karnı tok." : "Maması bekliyor: kasanın solundaki kaba dokun."), SmallText, 240, 134, wide, 44).Bold = !bond.FedToday;
        Say(row, Tr.Get("Okşadıkça, besledikçe, müşteriler sevdikçe aranız ısınır."), SmallText, 240, 178, wide, 62, SoftInk);
        FitLabel(Act(row, "Look", Tr.Get("Adı ve rengi"), Palette.Cream, 830, 10, 290, 72, care.OpenLook, 28), 20, 28);
        if (!bond.FedToday) Beckon(Act(row, "Feed", Tr.Get("Mama ver"), Palette.Coral, 830, 104, 290, 112, care.FeedFromCard, 44));
    }
}
