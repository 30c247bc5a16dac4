/*
 * Builds the modal that asks what to sow and hands the chosen seed to the caller's callback. Show
 * lays out the header, one tile for each entry of Seed.All and a row of two facts; Tile fills in a
 * single plant, pale and without a tap action while the player's level is too low. Portrait draws
 * the ripe plant in its pot and keeps the picture in a static dictionary, so later cards reuse it.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>"What shall we sow?": each plant as it will look, how long it takes and what it brings.</summary>
sealed class SeedCard(ShopDirector shop) : HudPart(shop)
{
    /// <summary>
    /// Outlives the single card, so an entry may hold a sprite that has since been destroyed;
    /// Portrait checks for that before it uses one.
    /// </summary>
    static readonly Dictionary<Seed, Sprite?> pictures = [];

    public void Show(Action<Seed> chosen, Action? basket)
    {
        var card = Hud.OpenModal(new(1640, 860));
        var header = Header(card, "flower", Tr.Get("Ne ekelim?"), Palette.Mint);
        Hud.AddCross(card);
        var rows = Body(Column(card, 24));
        var tiles = Filling(Row(rows, 18));
        for (var i = 0; i < Seed.All.Length; i++) Tile(tiles, Seed.All[i], i, chosen);
        var told = Filling(Row(rows, 18), FactHeight);
        Fact(told, Catalog.Icon("basket"), Tr.Get("Topladığın tezgâhın yanındaki sepete gider, kasaya uğrayan bir avuç kapar."), 1.35f);
        Fact(told, Catalog.Icon("hand"), Tr.Get("Saksıya her gün bir dokunuş yeter; yağışlı günde o da gerekmez."));
        // Without a basket callback the card simply has no button beside its title.
        if (basket == null) return;
        const float width = 380;
        Act(BesideTitle(header, width), "ShowBasket", Tr.Get("Sepeti göster"), Palette.Cream, width, 0, () =>
        {
            Hud.CloseModal(quiet: true);
            basket();
        });
    }

    void Tile(RectNode tiles, Seed seed, int index, Action<Seed> chosen)
    {
        // At level 4 mint is open, while strawberry (level 5) shows only its name and the level it
        // needs.
        var open = Shop.Progress.Level >= seed.Level;
        var tile = Cell(tiles, "Seed_" + seed.Id, open ? null : Later);
        Filling(tile.Rect);
        var rows = UIBuild.Stretch(Column(tile.Node, 4), 14, 14, 16, 14);
        var plate = Patch(rows, "Plate", Color.Lerp(seed.Leaf, Color.White, 0.78f), 0, 0, 26);
        Picture("Picture", plate, Portrait(seed, Catalog), Middle, new(0, 6), 330).Alpha = open ? 1 : 0.45f;
        var name = Line(rows, seed.Name, 38, null, Align.Center);
        name.Bold = true;
        Filling(name.Rect, 54);
        if (open)
        {
            var days = Filling(Row(rows, 8, Align.Center), 50);
            Picture(days, Catalog.Icon("hourglass"), 46);
            Line(days, Tr.F("{0} gün", seed.Days), 34);
        }
        // A locked tile has no row of days, so this text takes over its room: 66 + 50 and the
        // column's gap of 4 make 120.
        Filling(Line(rows, open ? Yield(seed) : Tr.F("Ustalık {0} ister", seed.Level), 30, SoftInk, Align.Center).Rect, open ? 66 : 120);
        if (open) Tappable(tile, () =>
        {
            // Closes before it calls back, so a modal that the callback opens isn't the one that
            // gets closed.
            Hud.CloseModal(quiet: true);
            chosen(seed);
        });
        Settle(tile.Rect, 0.3f, 0.06f * index);
    }

    // How much the plant brings, on two lines.
    static string Yield(Seed seed) =>
        Tr.F("{0} avuç · avucu {1}", seed.Bunches, Money.Format(seed.Cents)).Replace(" · ", "\n", StringComparison.Ordinal);

    public static Sprite? Portrait(Seed seed, ShopCatalog catalog)
    {
        // A dead sprite counts as missing and is taken anew, replacing the old entry.
        if (pictures.TryGetValue(seed, out var known) && known.Alive) return known;
        return pictures[seed] = UnitPortraits.Take("Seed_" + seed.Id, 0.4f, subject => Geo.Shared("SeedPortrait_" + seed.Id, subject, g =>
        {
            g.Skin = new(catalog.Toon);
            GardenModels.Pot(g, Array.IndexOf(Seed.All, seed));
            // Lifts the plant onto the soil; the pot before it is built from the foot, and the
            // matrix is put back afterwards.
            g.At = Matrix4x4.CreateTranslation(0, GardenModels.SoilHeight, 0);
            GardenModels.Plant(g, seed, Pots.RipeStage);
            g.At = Matrix4x4.Identity;
        }));
    }
}
