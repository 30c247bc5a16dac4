using static Pennyway.CardKit;

namespace Pennyway;

/// The six projects of the town: what stands can be looked at, what is open can be paid for.
sealed class ProjectsCard(TownProjects projects) : HudPart(projects.Shop)
{
    const float First = -140, Every = 118, High = 110;
    static readonly Color Stands = new(0.875f, 0.949f, 0.906f);

    public void Show()
    {
        var card = Hud.OpenModal(new(1500, 990));
        var header = Header(card, "star", Tr.Get("Mahalle projeleri"), Palette.Sky);
        var gain = Maths.Round(projects.Owned * TownProjects.AppealEach * 100);
        var appeal = UIBuild.Text("Appeal", header, gain < 1 ? Tr.Get("Her proje mahalleyi güzelleştirir, müşteri getirir") : Tr.F("Mahalle <b>+%{0}</b> müşteri", gain), 30, OnBand(Palette.Sky), Align.Right);
        UIBuild.Anchor(appeal.Rect, new(1, 0.5f), new(-40, 0), new(720, 50));
        FitBesideTitle(appeal, 0);
        for (int i = 0; i < TownProject.All.Length; i++) Row(card, TownProject.All[i], i);
        UIBuild.Anchor(UIBuild.Button("Close", card, Tr.Get("Kapat"), Palette.Cream, 40, Hud.CloseModal).Rect, new(0.5f, 0), new(0, 24), new(300, 96));
    }

    void Row(RectNode card, TownProject project, int i)
    {
        bool owned = projects.Owns(project), locked = Shop.Progress.Level < project.Level;
        var row = MailPanel(card, First - Every * i, High);
        if (owned && row.Get<Image>() is { } paper) paper.Color = Stands;
        Picture("Icon", row, Catalog.Icon(project.Icon), LeftMiddle, new(66, 0), 86).Color = White.With(locked && !owned ? 0.45f : 1);
        Caption(row, project.Name, 36, new(132, -8), new(800, 50));
        Fitted(Words(row, "Blurb", project.Blurb, 26, Faded, Align.Left, TopLeft, new(132, -56), new(920, 46)), 20);
        if (owned) Act("Look", Tr.Get("Yapıldı · Bak"), Palette.Mint, 300, () => projects.Look(project, fresh: false));
        else if (locked)
        {
            var level = UIBuild.Panel("Locked", row, Palette.Ink, raycast: false);
            UIBuild.Anchor(level.Rect, RightMiddle, new(-30, 0), new(260, 80));
            UIBuild.Stretch(UIBuild.Text("Text", level.Node, Tr.F("Seviye {0}", project.Level), 32, Palette.Cream).Rect);
        }
        else Act("Buy", Tr.F("Yaptır · {0}", Money.Whole(project.Cost)), Shop.CanAfford(project.Cost) ? Palette.Coral : Palette.Disabled, 340, () => projects.Buy(project));
        Grow(row, 0.3f, 0.1f + 0.05f * i);

        void Act(string name, string text, Color colour, float wide, Action press)
        {
            var button = UIBuild.Button(name, row, text, colour, 32, press);
            UIBuild.Anchor(button.Rect, RightMiddle, new(-30, 0), new(wide, 86));
            FitLabel(button, 22, 32);
        }
    }
}
