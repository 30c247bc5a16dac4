/*
 * Builds the modal card that sells the town's projects, with a living picture, a text column
 * beside it and a row of stamps below. Show lays the card out and keeps the nodes that will change
 * in fields; after that Choose moves the shared `chosen` index, and Stamp and ShowProject empty
 * those nodes and fill them again. Ownership, level and price are read afresh at each drawing, so
 * a redraw is all it takes to bring a stamp up to date. The film comes from TownProjects.Glimpse
 * and lives as long as the node that shows it.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The six projects of the town: a living picture of the chosen one's corner,
/// where it grows out of the ground, and a stamp for each.</summary>
sealed class ProjectsCard(TownProjects projects) : HudPart(projects.Shop)
{
    const float ViewWidth = 1000;
    const float ViewHeight = 562;
    /// <summary>
    /// Counted on both sides: the postcard is 1036 by 598 around a view of 1000 by 562.
    /// </summary>
    const float Rim = 18;
    const float StampHeight = 166;
    const float AboutWidth = 590;
    const float Tilt = -0.8f;                                             // degrees
    const float FilmAfter = 0.2f;                                         // seconds: the card itself comes first
    const float AskAgainAfter = 0.5f;                                     // seconds

    static readonly Color ring = Color.Hex("5AA9EA");

    /// <summary>
    /// Shares its index with TownProject.All. The slots belong to the card that is open, so Show
    /// must fill them before Stamp is called.
    /// </summary>
    readonly RectNode?[] stamps = new RectNode?[TownProject.All.Length];
    RectNode view = null!, about = null!;
    /// <summary>
    /// Stays null until a card is built with two or more floors open. It can outlive the card that
    /// made it, which is why ShowProject asks IfAlive first.
    /// </summary>
    RectNode? window;
    int chosen;

    /// <summary>Opens the card at the first project that the town still lacks.</summary>
    public void Show() => Show(Math.Max(0, Array.FindIndex(TownProject.All, project => !projects.Owns(project))));

    /// <summary>
    /// The public overload passes the first project not owned; when all are owned FindIndex gives
    /// -1, which Max turns into 0. The look button comes back here with the same project chosen.
    /// </summary>
    void Show(int first)
    {
        var card = Hud.OpenModal(new(1760, 980));
        var header = Header(card, "town_fountain", Tr.Get("Mahalleye armağan"), Palette.Sky);
        // Three projects at 0.05 each give 15. With none owned the gain is 0, and a general
        // sentence takes the place of the number.
        var gain = Maths.Round(projects.Owned * TownProjects.AppealEach * 100);
        var praise = gain > 0 ? Tr.F("Mahalleye <b>+%{0}</b> müşteri", gain) : Tr.Get("Mahalle güzelleştikçe müşteri de çoğalır");
        HeaderNote(BesideTitle(header), praise, OnBand(Palette.Sky)).Wrap = Wrap.None;
        Hud.AddCross(card);

        var body = Body(Column(card, 30));
        var top = Filling(Row(body, 44));
        Postcard(Space(top, ViewWidth + 2 * Rim));
        about = Filling(Column(top, 18, Align.Center));
        var row = Filling(Row(body, 8), StampHeight);
        for (int i = 0; i < stamps.Length; i++) stamps[i] = Space(row, 0, StampHeight);
        // Must be set before the stamps are drawn, because Stamp compares its index with it to
        // place the ring.
        chosen = first;
        for (int i = 0; i < stamps.Length; i++) Stamp(i);
        ShowProject(FilmAfter);
    }

    // A photograph with a white rim, put down a little crooked.
    void Postcard(RectNode place)
    {
        var shade = UIBuild.Panel("Postcard", place, PhotoShade, raycast: false).Rect;
        UIBuild.Anchor(shade, Middle, default, new(ViewWidth + 2 * Rim, ViewHeight + 2 * Rim));
        shade.LocalRotation = Maths.Euler(0, 0, Tilt);
        var frame = UIBuild.Stretch(UIBuild.Panel("Frame", shade, PolaroidWhite, raycast: false).Rect, -6, 6, 8, -8);
        view = UIBuild.Stretch(UIBuild.Rect("View", frame), Rim, Rim, Rim, Rim);
        if (Shop.OpenFloors < 2) return;
        var look = UIBuild.Button("FromWindow", frame, Tr.Get("Pencereden bak"), Palette.Cream, 32, Shop.WindowView.GoAndLook);
        UIBuild.Anchor(look.Rect, new(1, 0), new(-30, 30), new(380, 76));
        FitLabel(look, 22, 32);
        window = look.Rect;
    }

    void Choose(int index)
    {
        // Without this, a second tap on the same stamp would tear down the film and start it anew.
        if (index == chosen) return;
        Voice?.Click();
        (var before, chosen) = (chosen, index);
        // `chosen` already holds the new index, so redrawing the former stamp leaves out its ring.
        Stamp(before);
        Stamp(index);
        Juice.Squash(stamps[index], 0.08f, 0.3f);
        ShowProject(0);
    }

    void ShowProject(float filmAfter)
    {
        var project = TownProject.All[chosen];
        // Destroying the old film node also sets off its WhenGone, which ends the glimpse of the
        // project shown before.
        Empty(view);
        UIBuild.Stretch(Square("Sky", view, UIKit.Lighter(Palette.Sky, 0.6f)).Rect);
        CardKit.Picture("Sun", view, Catalog.Icon("sun"), new(0.82f, 0.72f), default, 170);
        // Laid over the sky and the sun, which fill the picture for as long as Film has nothing to
        // show.
        var showing = UIBuild.Stretch(UIBuild.Rect("Film", view));
        if (filmAfter > 0) Tween.After(filmAfter, () => Film(project, showing), showing).Real();
        else Film(project, showing);

        Empty(about);
        bool owned = projects.Owns(project);
        Picture(about, Catalog.Icon(project.Icon), 190);
        Line(about, project.Name, 52, null, Align.Center).Bold = true;
        var blurb = Line(about, project.Blurb, 34, SoftInk, Align.Top);
        Sized(blurb.Rect, AboutWidth - Loose(blurb, AboutWidth), 0);
        // A project behind houses, such as the playground, hides the button even before it is
        // bought, since the window wouldn't show it.
        if (window.IfAlive is { } look) look.Active = !owned && !project.BehindHouses;      // the postcard of one that stands has its own
        if (!owned) Line(about, Tr.F("Müşteri <b>+%{0}</b>", Maths.Round(TownProjects.AppealEach * 100)), 38, PackedInk, Align.Center);
        // Three cases that exclude each other: owned offers another look, a level too low names
        // the level needed, and what is left is for sale.
        if (owned)
            Act(about, "Look", Tr.Get("Yapıldı · Bak"), Palette.Mint, 460, 112,
                () => Hud.Lead(() => projects.Look(project, fresh: false), () => Show(chosen)), 42);
        else if (Locked(project)) OpensAt(project);
        else Offer(project);
    }

    /// <summary>
    /// Reaching the level is enough: the playground needs 15, so it is locked at 14 and open at 15.
    /// </summary>
    bool Locked(TownProject project) => !projects.Owns(project) && Shop.Progress.Level < project.Level;

    void OpensAt(TownProject project)
    {
        var level = Row(about, 14, Align.Center);
        Picture(level, Catalog.Icon("lock"), 84);
        Line(level, Tr.F("Ustalık {0}", project.Level), 50, SoftInk).Bold = true;
    }

    /// <summary>
    /// The button is there even when the purse is too light; only its emphasis as the main one
    /// depends on the money. Buy checks the level and the payment itself.
    /// </summary>
    void Offer(TownProject project)
    {
        var text = Tr.F("Yaptır · {0}", Money.Whole(project.Cost));
        var buy = Act(about, "Buy", text, Palette.Coral, 510, 116, () => projects.Buy(project), 44);
        Priced(buy, project.Cost);
        if (Shop.Purse.CanAfford(project.Cost)) Main(buy);
    }

    // The corner of the town where it stands, or will. Sky and sun stay until the town is there.
    void Film(TownProject project, RectNode showing)
    {
        // Glimpse gives null until the town is ready and a film can start, so this method calls
        // itself again every half second until it gets one.
        if (projects.Glimpse(project) is not { } glimpse)
        {
            Tween.After(AskAgainAfter, () => Film(project, showing), showing).Real();
            return;
        }
        glimpse.Film.ShowIn(showing);
        // Tied to the node and not to a button, so the preview and the film end both when another
        // project is chosen and when the card goes.
        showing.Add(new WhenGone { Gone = glimpse.End });
    }

    static void Empty(RectNode place)
    {
        // Backwards, so that a child leaving the list doesn't shift those still to be visited.
        for (int i = place.Children.Count - 1; i >= 0; i--) place.Children[i].DestroyNow();
    }

    /// <summary>
    /// Draws one slot from nothing. At level 14 the playground is faded and names level 15; from 15
    /// on it shows its price in gold ink; once owned it turns mint, with a larger icon and a tick.
    /// </summary>
    void Stamp(int index)
    {
        var project = TownProject.All[index];
        var place = stamps[index]!;
        Empty(place);
        bool owned = projects.Owns(project);
        bool locked = Locked(project);
        // Added before the tile and reaching 7 beyond the slot on each side, so only its edge
        // shows around the tile.
        if (index == chosen) UIBuild.Stretch(Rounder(UIBuild.Panel("Ring", place, ring, raycast: false), 34).Rect, -7, -7, -7, -7);
        var tile = Cell(place, "Tile", owned ? DoneMint : null);
        UIBuild.Stretch(tile.Rect);
        Tappable(tile, () => Choose(index));
        var column = UIBuild.Stretch(Column(tile.Node, 0, Align.Center), 10, 10, 12, 8);
        Picture(column, Catalog.Icon(project.Icon), owned ? 100 : 80).Alpha = locked ? 0.45f : 1;
        if (owned)
        {
            Below(project.Name, PackedInk);
            Seal(tile);
        }
        else
        {
            Below(project.Name, locked ? SoftInk : Palette.Ink);
            Below(locked ? Tr.F("Ustalık {0}", project.Level) : Money.Whole(project.Cost), locked ? SoftInk : GoldInk);
        }

        void Below(string text, Color ink)
        {
            var line = Line(column, text, 28, ink, Align.Center);
            (line.Bold, line.Wrap) = (true, Wrap.None);
        }
    }

    static void Seal(Image tile)
    {
        var corner = UIBuild.Anchor(UIBuild.Rect("Corner", tile.Node), Vector2.One, new(-8, -6), new(52));
        Tick(corner, 26, 26, 52);
    }
}
