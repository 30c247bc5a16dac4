using static Pennyway.CardKit;

namespace Pennyway;

/// The six projects of the town: what stands can be looked at, what is open can be paid for.
sealed class ProjectsCard(TownProjects projects) : HudPart(projects.Shop)
{
    const float Wide = 460, High = 390, Gap = 16, Left = 44, Top = 142;
    const int Columns = 3;

    readonly List<(Button Buy, int Cost)> offers = [];

    public void Show()
    {
        var card = Hud.OpenModal(new(1500, 1024));
        var header = Header(card, "town_fountain", Tr.Get("Mahalle projeleri"), Palette.Sky);
        var gain = Maths.Round(projects.Owned * TownProjects.AppealEach * 100);
        if (gain > 0)
        {
            var appeal = UIBuild.Text("Appeal", header, Tr.F("Mahalle <b>+%{0}</b> müşteri", gain), 30, OnBand(Palette.Sky), Align.Right);
            UIBuild.Anchor(appeal.Rect, new(1, 0.5f), new(-110, 0), new(620, 50));
            FitBesideTitle(appeal, 0);
        }
        Hud.Close(card);
        offers.Clear();
        for (int i = 0; i < TownProject.All.Length; i++) Project(card, TownProject.All[i], i);
        Say(card, Tr.Get("Her proje mahalleyi güzelleştirir, müşteri getirir"), SmallText, 60, 946, 1356, 44, SoftInk, Align.Center);
        Priced(card, offers);
    }

    void Project(RectNode card, TownProject project, int i)
    {
        bool owned = projects.Owns(project), locked = !owned && Shop.Progress.Level < project.Level;
        var tile = Showcase(card, "Project", Catalog.Icon(project.Icon), Left + i % Columns * (Wide + Gap), Top + i / Columns * (High + Gap), Wide, High, 150, owned ? DoneMint : null, locked ? 0.45f : 1);
        Say(tile, project.Name, PlainText, 16, 170, Wide - 32, 46, null, Align.Center).Bold = true;
        Say(tile, project.Blurb, 26, 20, 214, Wide - 40, 64, SoftInk, Align.Center);
        if (owned) Press("Look", Tr.Get("Yapıldı · Bak"), Palette.Mint, () => projects.Look(project, fresh: false));
        else if (locked)
        {
            Picture(tile, Catalog.Icon("lock"), Wide / 2 - 90, High - 56, 52, 0.7f);
            Say(tile, Tr.F("Seviye {0}", project.Level), 32, Wide / 2 - 56, High - 80, 220, 50, SoftInk).Bold = true;
        }
        else offers.Add((Press("Buy", Tr.F("Yaptır · {0}", Money.Whole(project.Cost)), Palette.Coral, () => projects.Buy(project)), project.Cost));
        Grow(tile, 0.3f, 0.1f + 0.05f * i);

        Button Press(string name, string text, Color colour, Action press)
        {
            var button = Act(tile, name, text, colour, 50, High - 98, Wide - 100, 80, press, 32);
            FitLabel(button, 22, 32);
            return button;
        }
    }
}
