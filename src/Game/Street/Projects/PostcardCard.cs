using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// A project as a postcard: the living picture in a white frame, a little crooked, with a stamp on its corner.
sealed class PostcardCard(TownProjects projects) : HudPart(projects.Shop)
{
    const float Tilt = -1.2f, StampTilt = -4;                             // degrees

    /// `fresh`: it was just paid for. `gone` ends the film, however the card is closed.
    public void Show(TownProject project, Postcard film, bool fresh, Action gone)
    {
        var card = Hud.OpenModal(new(1500, 1010));
        Header(card, project.Icon, fresh ? Tr.F("{0} hazır!", project.Name) : project.Name, Palette.Sky);
        var shade = UIBuild.Panel("Postcard", card, PhotoShade, raycast: false).Rect;
        UIBuild.Anchor(shade, TopMiddle, new(0, -146), new(1122, 650));
        shade.LocalRotation = Maths.Euler(0, 0, Tilt);
        var frame = UIBuild.Stretch(UIBuild.Panel("Frame", shade, PolaroidWhite, raycast: false).Rect, -6, 6, 8, -8);
        var view = UIBuild.Stretch(UIBuild.Rect("View", frame), 20, 20, 20, 20);
        film.ShowIn(view);
        view.Add(new WhenGone { Gone = gone });
        Stamp(frame, Catalog.Icon(project.Icon), Palette.Sky, new(-50, -46), StampTilt);

        var line = Words(card, "Blurb", fresh ? Tr.F("{0}. Mahalle sana teşekkür ediyor!", project.Blurb) : project.Blurb, 32, Palette.Ink, Align.Center, TopMiddle, new(0, -824), new(1360, 50));
        Fitted(line);
        var upstairs = Shop.OpenFloors > 1;
        UIBuild.Anchor(UIBuild.Button("Close", card, Tr.Get(fresh ? "Harika!" : "Kapat"), fresh ? Palette.Coral : Palette.Cream, 40, Hud.CloseModal).Rect, new(0.5f, 0), new(upstairs ? -230 : 0, 22), new(320, 92));
        if (upstairs)
        {
            var look = UIBuild.Button("FromWindow", card, Tr.Get("Pencereden bak"), fresh ? Palette.Cream : Palette.Coral, 40, Shop.Lookout.GoAndLook);
            UIBuild.Anchor(look.Rect, new(0.5f, 0), new(180, 22), new(440, 92));
            FitLabel(look, 26, 40);
        }
        shade.Scale = new(0.92f);
        shade.ScaleTo(1, 0.45f).Ease(Ease.OutBack).Delay(0.1f).Real().With(shade);
    }
}
