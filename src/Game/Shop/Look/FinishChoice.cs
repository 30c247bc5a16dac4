/*
 * Lets the player try wall paint, lower wall and floor for one storey and buy the three together.
 * Build sets up the sample, the tabs, the pages and the answers; after that each pick goes through
 * Choose, which stores the new look and passes it to the shop, the tiles and the sample. The field
 * `look` is what is shown, and comparing it with what the storey wears decides whether there is
 * anything to pay. Keep buys and closes, Leave closes and returns to where the player came from.
 */
using static Pennyway.CardKit;
using static Pennyway.FinishPreviews;

namespace Pennyway;

/// <summary>The choice of finishes: a large sample, and below it paints in tins, lower walls or floors, all of a kind at once.
/// Every tap shows the finish in the sample and in the shop beside the card; one button buys what is shown.</summary>
sealed partial class FinishChoice(Finishes finishes, Action? back) : HudPart(finishes.Shop)
{
    public const float Width = 880;
    const float SideMargin = 30;
    const float SampleHeight = 304;

    /// <summary>
    /// Fixed when the choice is created, so the card goes on dressing the same storey.
    /// </summary>
    readonly int floor = finishes.Storey;
    StoreyLook look = finishes.LookOf(finishes.Storey);
    StoreyPaint? built;                                                   // an upper storey's own colours

    (string Name, Color Color, int Level, int Price)[] walls = ShopStyle.Walls;
    (string Name, Color First, Color Second, int Level, int Price)[] lowers = ShopStyle.Lowers, floors = ShopStyle.Floors;

    /// <summary>
    /// Null when there is no live screen to draw for, hence the `?.` in Dress.
    /// </summary>
    FinishSample? sample;
    Label chosen = null!;
    RectNode tabs = null!, shelf = null!;
    /// <summary>
    /// Walls, lower walls, floors: Refresh counts on this order, both for the tiles and for the
    /// name of what was chosen.
    /// </summary>
    FinishPage[] pages = [];
    int openPage;                                                         // the page in sight
    Image[] lowerPaints = [];                                             // the wall above each lower wall
    Button buy = null!;

    // All finishes of a kind, and the tab that shows them.
    readonly record struct FinishPage(Button Tab, RectNode Place, FinishTile[] Tiles);

    public void Build(RectNode card)
    {
        // Must come before the pages, which read names and colours from the three arrays as they
        // are built.
        OfferAsBuilt();
        var several = Shop.OpenFloors > 1;
        var rows = UIBuild.Stretch(Column(card, 12), SideMargin, SideMargin, 18, 134);
        sample = Sample(rows, several ? floor : null);
        tabs = Filling(Row(rows, 10), 66);
        shelf = Space(rows, 0, 2 * tileStep.Y);
        // The tabs get their numbers in the order of these calls, so changing the order here means
        // changing Refresh as well.
        pages = [WallPage(), LowerPage(), FloorPage()];

        var hint = Tr.Get(several ? "Her kat ayrı boyanır. Aldığın renk her katta bedava" : "Rengi dene, beğenirsen al");
        Filling(Line(rows, hint, 32, SoftInk, Align.Center).Rect, 44);
        // Only now, since Refresh, which the purse watcher in Answers is given, needs the pages,
        // the lower paints and the button.
        Answers(rows);
        Dress();
    }

    // On an upper storey the first of each kind is the storey as it was.
    void OfferAsBuilt()
    {
        built = floor > 0 ? Shop.StoreyModels?.Paint(floor) : null;
        // On the ground floor, or without a model's paint, the shared lists stay in use. Otherwise
        // they are copied before their first entries are written over, or every storey would be
        // offered these colours. The entries keep their levels and prices.
        if (built is not { } own) return;
        (walls, lowers, floors) = ([.. walls], [.. lowers], [.. floors]);
        (walls[0].Name, walls[0].Color) = (Tr.Get("Duvar kâğıdı"), own.Paper);
        (lowers[0].First, lowers[0].Second) = (own.Panel, own.Rail);
        (floors[0].Name, floors[0].First, floors[0].Second) = (Tr.Get("Tahta"), own.Boards, Color.Lerp(own.Boards, Palette.Ink, 0.12f));
    }

    // In a white frame, like a photograph, with the name of what was chosen.
    // `storeyShown`: the storey that it shows, where there are several.
    FinishSample? Sample(RectNode rows, int? storeyShown)
    {
        // 880 - 60 - 12 gives 808 for the frame, and 792 for the picture inside the rim.
        const float rim = 8, width = Width - 2 * SideMargin - 12;
        var frame = Patch(rows, "Sample", Color.White, width, SampleHeight, 26);
        UIKit.Lift(frame.Get<Image>()!, CardLip, 3, 4, 0.15f);
        var box = Lay(UIBuild.Rect("Picture", frame), rim, rim, width - 2 * rim, SampleHeight - 2 * rim);
        if (storeyShown is { } storey)
        {
            var chip = PatchAt(frame, "Storey", Lightened(ShopFloors.AllKeys[storey].Color, 0.25f), 18, 18, 290, 50, 25);
            UIBuild.Stretch(Fitted(UIBuild.Text("Text", chip, ShopFloors.Heading(storey), 28, Palette.Ink), 18).Rect, 14, 14);
        }
        var name = PatchAt(frame, "Name", Palette.Cream, width - 18 - 330, 18, 330, 50, 25);
        chosen = Fitted(UIBuild.Text("Text", name, "", 30, Palette.Ink), 20);
        chosen.Bold = true;
        UIBuild.Stretch(chosen.Rect, 14, 14);
        // Screen height over board height is the number of pixels to a board unit, by which the
        // sample can match the screen's sharpness.
        return Screen.Live ? FinishSample.Put(box, Catalog, Screen.Height / Hud.Board.Area.Height, Shop.CatCare.Met) : null;
    }

    FinishPage WallPage()
    {
        return Page("Wall", Tr.Get("Duvar boyası"), [.. walls.Select(kind => (kind.Name, kind.Level))], Pick, Preview);

        // Reads `look` at the moment of the tap, so the other two choices stay as they are by
        // then.
        void Pick(int i) => Choose(look with { Wall = i });
        void Preview(RectNode tile, int i, bool locked) =>
            WallPreview(Tin(tile, Dimmed(walls[i].Color, locked)), walls[i].Color, i, locked);
    }

    FinishPage LowerPage()
    {
        // Sized before Page is called, because Page draws the previews at once and they write into
        // it.
        lowerPaints = new Image[lowers.Length];
        return Page("Lower", Tr.Get("Alt duvar"), [.. lowers.Select(kind => (kind.Name, kind.Level))], Pick, Preview);

        void Pick(int i) => Choose(look with { Lower = i });
        // The first lower wall of an upper storey is drawn without battens.
        void Preview(RectNode tile, int i, bool locked) =>
            lowerPaints[i] = LowerPreview(Slab(tile), lowers[i].First, lowers[i].Second, i, locked, plain: floor > 0 && i == 0);
    }

    FinishPage FloorPage()
    {
        return Page("Floor", Tr.Get("Zemin"), [.. floors.Select(kind => (kind.Name, kind.Level))], Pick, Preview);

        void Pick(int i) => Choose(look with { Tiles = i });
        // The first floor of an upper storey is drawn as boards, whatever ShopStyle says of index
        // 0.
        void Preview(RectNode tile, int i, bool locked) =>
            FloorPreview(Slab(tile), floors[i].First, floors[i].Second, i, locked, planks: floor > 0 && i == 0);
    }

    FinishPage Page(string name, string title, (string Name, int Level)[] kinds, Action<int> pick, Action<RectNode, int, bool> preview)
    {
        // The pages lie on top of one another and fill the shelf; Refresh leaves only the open one
        // active.
        var place = UIBuild.Stretch(UIBuild.Rect(name + "Page", shelf));
        // Taken before the new tab is added: 0, 1, 2, the same as the page's place in `pages`.
        var number = tabs.Children.Count;
        var tab = Tab(tabs, name, title, () =>
        {
            openPage = number;
            Refresh();
        });
        Filling(tab.Rect);
        return new(tab, place, Tiles(place, kinds, pick, preview));
    }

    void Answers(RectNode rows)
    {
        var answers = Filling(Row(rows, 20));
        Act(answers, "Cancel", Tr.Get("Vazgeç"), Palette.Cream, 250, 0, Leave, 38);
        buy = Act(answers, "Buy", "", Palette.Coral, 0, 0, Keep, 42);
        buy.Node.Add(new MainButton());
        // Whether the price can be paid changes with the purse, so the button's colour has to
        // follow it.
        buy.Node.Add(FigureWatch.Purse(Shop, Refresh));
    }

    /// <summary>
    /// Closes before going back: the other way round, the card that `back` opens would be the one
    /// closed.
    /// </summary>
    void Leave()
    {
        Hud.CloseModal();
        back?.Invoke();
    }

    /// <summary>
    /// With nothing changed there is nothing to buy. If the purchase doesn't go through, the card
    /// stays open with the choice as it was.
    /// </summary>
    void Keep()
    {
        if (Kept || finishes.Buy(floor, look.Wall, look.Tiles, look.Lower)) Hud.CloseModal();
    }

    // Whether the storey wears already what is shown.
    bool Kept => look == finishes.LookOf(floor);

    /// <summary>
    /// `look` is set first, for all that follows reads it.
    /// </summary>
    void Choose(StoreyLook wanted)
    {
        look = wanted;
        Shop.Sounds.Click();
        Try();
        Refresh();
        Dress();
    }

    /// <summary>
    /// The floor goes before the lower wall in this call, as in Buy and Cost, unlike in the tabs.
    /// </summary>
    void Try() => finishes.Try(floor, look.Wall, look.Tiles, look.Lower);

    /// <summary>
    /// The wall colour comes from this card's own list, so an upper storey's first paint reaches
    /// the sample in that storey's colour.
    /// </summary>
    void Dress() => sample?.Wear(look, walls[look.Wall].Color, built);

    void Refresh()
    {
        string[] names = [walls[look.Wall].Name, lowers[look.Lower].Name, floors[look.Tiles].Name];
        chosen.Text = names[openPage];
        foreach (var (i, page) in pages.Index())
        {
            page.Place.Active = i == openPage;
            UIKit.SetTab(page.Tab, i == openPage);
        }
        for (var i = 0; i < walls.Length; i++)
            TileState(pages[0].Tiles[i], i == look.Wall, finishes.OwnsWall(i), walls[i].Level, walls[i].Price);
        for (var i = 0; i < floors.Length; i++)
            TileState(pages[2].Tiles[i], i == look.Tiles, finishes.OwnsTiles(i), floors[i].Level, floors[i].Price);
        for (var i = 0; i < lowers.Length; i++)
        {
            TileState(pages[1].Tiles[i], i == look.Lower, finishes.OwnsLower(i), lowers[i].Level, lowers[i].Price);
            // Each lower wall is drawn under the paint chosen now, so a new wall colour changes
            // that page too.
            lowerPaints[i].Color = Dimmed(walls[look.Wall].Color, Locked(lowers[i].Level));
        }
        // The price covers all three parts of the look, not just the open page.
        ShowPrice(Kept ? 0 : finishes.Cost(look.Wall, look.Tiles, look.Lower));
    }

    /// <summary>
    /// A cost of 0 turns the button into a plain confirmation; if the look still differs from what
    /// is worn, Keep sends it through Buy all the same. Too high a price only greys the button,
    /// which can still be tapped.
    /// </summary>
    void ShowPrice(int cost)
    {
        UIBuild.SetLabel(buy, cost == 0 ? Tr.Get("Tamam") : Tr.F("Al · {0}", Money.Whole(cost)));
        var payable = Shop.Purse.CanAfford(cost) ? Palette.Coral : Palette.Disabled;
        UIBuild.SetColor(buy, cost == 0 ? Palette.Cream : payable);
    }
}
