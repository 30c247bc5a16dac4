using static Pennyway.CardKit;

namespace Pennyway;

/// "What shall we sow?": each plant as it will look, how long it takes and what it brings.
sealed class SeedCard(MarketDirector shop) : HudPart(shop)
{
    const float Wide = 270, High = 430, Pitch = 284;

    static readonly Dictionary<Seed, Sprite?> pictures = [];

    public void Show(Action<Seed> chosen, Action? basket)
    {
        var card = Hud.OpenModal(new(1500, 736));
        Header(card, "flower", Tr.Get("Ne ekelim?"), Palette.Mint);
        Hud.Close(card);
        for (var i = 0; i < Seed.All.Length; i++) Tile(card, Seed.All[i], i, chosen);
        var hint = UIBuild.Text("Hint", card, Tr.Get("Topladıkların kasa tezgâhının ucundaki hasır sepete gider; kasaya uğrayan birer demet alır."), 28, Faded);
        hint.Wrap = Wrap.Normal;
        UIBuild.Anchor(hint.Rect, BottomMiddle, new(0, 66), new(1400, 42));
        UIBuild.Anchor(UIBuild.Text("Note", card, Tr.Get("Saksıya her gün bir dokunuş yeter; yağmur kendisi sular."), 26, Faded).Rect, BottomMiddle, new(0, 26), new(1400, 40));
        if (basket == null) return;
        var show = UIBuild.Button("ShowBasket", card, Tr.Get("Sepeti göster"), Palette.Cream, 32, () =>
        {
            Hud.CloseModal(quiet: true);
            basket();
        });
        UIBuild.Anchor(show.Rect, Vector2.One, new(-110, -24), new(320, 84));
    }

    void Tile(RectNode card, Seed seed, int index, Action<Seed> chosen)
    {
        var open = Shop.Progress.Level >= seed.Level;
        var tile = Cell(card, "Seed_" + seed.Id, open ? null : Later);
        UIBuild.Anchor(tile.Rect, TopLeft, new(47 + index * Pitch, -160), new(Wide, High));
        var plate = Rounder(UIBuild.Panel("Plate", tile.Node, Color.Lerp(seed.Leaf, Color.White, 0.78f), raycast: false), 26);
        UIBuild.Anchor(plate.Rect, TopMiddle, new(0, -14), new(Wide - 28, 212));
        var picture = Picture("Picture", plate.Node, Portrait(seed), Middle, default, 204);
        picture.Enabled = picture.Sprite.Alive;
        if (!open) picture.Color = Color.White.With(0.45f);
        var text = UIBuild.Text("Text", tile.Node, open ? Tr.F("<b>{0}</b>\n<size=88%>{1} gün</size>\n<size=84%>{2} demet · demeti {3}</size>", seed.Name, seed.Days, seed.Bunches, Money.Format(seed.Cents))
            : Tr.F("<b>{0}</b>\n<size=88%>Seviye {1} gerekir</size>", seed.Name, seed.Level), 34, Palette.Ink);
        (text.Wrap, text.AutoSize, text.MinSize, text.MaxSize, text.LineSpacing) = (Wrap.Normal, true, 20, 34, -4);
        UIBuild.Anchor(text.Rect, TopMiddle, new(0, -230), new(Wide - 16, High - 238));
        if (open) Tappable(tile, () =>
        {
            Hud.CloseModal(quiet: true);
            chosen(seed);
        });
        Grow(tile.Rect, 0.3f, 0.06f * index);
    }

    Sprite? Portrait(Seed seed)
    {
        if (pictures.TryGetValue(seed, out var known) && known.Alive) return known;
        return pictures[seed] = UnitPortraits.Take("Seed_" + seed.Id, 0.4f, subject => Geo.Shared("SeedPortrait_" + seed.Id, subject, g =>
        {
            g.Skin = new(Catalog.Toon);
            GardenModels.Pot(g, Array.IndexOf(Seed.All, seed));
            g.At = Matrix4x4.CreateTranslation(0, GardenModels.Soil, 0);
            GardenModels.Plant(g, seed, Pots.Ripe);
            g.At = Matrix4x4.Identity;
        }));
    }
}
