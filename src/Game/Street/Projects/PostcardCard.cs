using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// <summary>A project as a postcard: the living picture in a white frame, a little crooked, with a stamp on its corner.</summary>
sealed class PostcardCard(TownProjects projects) : HudPart(projects.Shop)
{
    const float Tilt = -1.2f;                                             // degrees
    const float StampTilt = -4;                                           // degrees

    /// <summary>Shows the postcard. `fresh`: its project was just paid for. `gone` ends the film, however the card is closed.</summary>
    public void Show(TownProject project, Postcard film, bool fresh, Action gone)
    {
        var card = Hud.OpenModal(new(1500, 1010));
        Header(card, project.Icon, fresh ? Tr.F("{0} hazır!", project.Name) : project.Name, Palette.Sky);
        var body = UIBuild.Stretch(Column(card, 14), 40, 40, 26, 140);
        var shade = UIBuild.Panel("Postcard", Space(body), PhotoShade, raycast: false).Rect;
        UIBuild.Anchor(shade, Middle, default, new(1122, 650));
        shade.LocalRotation = Maths.Euler(0, 0, Tilt);
        var frame = UIBuild.Stretch(UIBuild.Panel("Frame", shade, PolaroidWhite, raycast: false).Rect, -6, 6, 8, -8);
        var view = UIBuild.Stretch(UIBuild.Rect("View", frame), 20, 20, 20, 20);
        film.ShowIn(view);
        view.Add(new WhenGone { Gone = gone });
        Stamp(frame, Catalog.Icon(project.Icon), Palette.Sky, new(-50, -46), StampTilt);

        OneLine(body, fresh ? Tr.F("{0}. Mahalle sana teşekkür ediyor!", project.Blurb) : project.Blurb, PlainText, align: Align.Center);
        Buttons(Row(body, 30), fresh, fromWindow: Shop.OpenFloors > 1 && !project.BehindHouses);
        shade.Scale = new(0.92f);
        shade.ScaleTo(1, 0.45f).Ease(Ease.OutBack).Delay(0.1f).Real().With(shade);
    }

    void Buttons(RectNode row, bool fresh, bool fromWindow)
    {
        var (close, look) = fresh ? (Palette.Coral, Palette.Cream) : (Palette.Cream, Palette.Coral);
        Act(row, "Close", Tr.Get(fresh ? "Harika!" : "Kapat"), close, 360, 96, Hud.StepBack, 42);
        if (fromWindow) Act(row, "FromWindow", Tr.Get("Pencereden bak"), look, 460, 96, Shop.WindowView.GoAndLook, 42);
    }
}
