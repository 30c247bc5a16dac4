using static Pennyway.CardKit;

namespace Pennyway;

/// "Ruvev'un köşesi": how close the two are, and what she would like.
sealed class CatCornerCard(CatCare care) : HudPart(care.Shop)
{
    static readonly Color ownedGreen = new(0.247f, 0.659f, 0.455f);

    public void Show()
    {
        var bond = care.Bond;
        var face = Hud.OpenModal(new(1240, 960));
        Header(face, "cat", Tr.Get("Ruvev'un köşesi"), Palette.Lilac);
        var row = MailPanel(face, -146, 200);
        Caption(row, Tr.F("Aranız: <b>{0}</b>", bond.Title), 40, new(36, -24), new(720, 56));
        Bar(row, bond.Fill, new(36, -96), 700, Palette.Coral);
        Fitted(Words(row, "Fed", Tr.Get(bond.FedToday ? "Bugün maması verildi, karnı tok." : "Maması bekliyor: rafın solundaki kaba dokun."), 28, Faded, Align.Left, TopLeft, new(36, -136), new(720, 44)), 22);
        var look = UIBuild.Button("Look", row, Tr.Get("Adı ve rengi"), Palette.Sky, 30, care.OpenLook);
        UIBuild.Anchor(look.Rect, Vector2.One, new(-24, -12), new(340, 74));
        var hint = Words(row, "Hint", Tr.Get("Okşamak, müşterilerin sevgisi ve mama aranızı ısıtır."), 26, Faded, Align.Left, TopLeft, new(776, -96), new(368, 96));
        (hint.Wrap, hint.LineSpacing) = (Wrap.Normal, -24);
        Fitted(hint, 20);

        var toys = CatToys.All;
        for (int i = 0; i < toys.Length; i++)
        {
            var (id, name, about, price, level) = toys[i];
            var toy = MailPanel(face, -366 - 150 * i, 136);
            Caption(toy, "<b>" + name + "</b>", 36, new(36, -18), new(780, 50));
            Caption(toy, about, 26, new(36, -74), new(780, 44), Faded);
            if (care.Toys.Contains(id))
            {
                Words(toy, "Owned", Tr.Get("Ruvev'un"), 34, ownedGreen, Align.Center, RightMiddle, new(-30, 0), new(300, 50)).Bold = true;
                continue;
            }
            bool close = bond.Level >= level;
            var buy = UIBuild.Button("Toy" + Number(i), toy, close ? Money.Whole(price) : Tr.F("Aranız: {0}", CatBond.Titles[level]), close && Shop.CanAfford(price) ? Palette.Coral : Palette.Disabled, close ? 40 : 28, () => care.BuyToy(id));
            UIBuild.Anchor(buy.Rect, RightMiddle, new(-30, 0), new(300, 100));
        }
        var end = UIBuild.Button("Close", face, Tr.Get("Kapat"), Palette.Cream, 40, Hud.CloseModal);
        UIBuild.Anchor(end.Rect, BottomMiddle, new(0, 20), new(300, 92));
    }
}
