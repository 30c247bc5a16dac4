using static Pennyway.CardKit;
using static Pennyway.ListKit;

namespace Pennyway;

/// The cards that give a unit or a till its own name, and the hand that shows where a unit's sign hangs.
partial class SignCard
{
    const float LogoRoom = 300, LogoTile = 186, LogoPitch = 202, FirstLogo = 107;
    public const string Unwanted = "\t\n\r" + ShelfSigns.Dropped;       // in a name that a player types

    IdleHand? hand;
    Tween? handRun;

    RectNode NameCard(string icon, string title, Color colour, string current, string automatic, Action<string> save, Action? back, float taller = 0)
    {
        var card = Hud.OpenModal(new(1500, 600 + taller));
        Header(card, icon, title, colour);
        Hud.CloseThen(card, back);

        var field = NameField(card, TopLeft, new(150, -170), new(960, 120), ShelfSigns.MaxName, Tr.Get("Kendi adını yaz"), current);
        var clear = UIBuild.Button("ClearName", card, Tr.Get("Sil"), Palette.Cream, 36, () =>
        {
            if (field.Text.Length == 0) return;
            field.Text = "";
            Juice.Squash(field.Node, 0.06f, 0.22f);
            Shop.Sounds.Click();
        });
        UIBuild.Anchor(clear.Rect, new(0, 1), new(1130, -180), new(220, 100));

        var says = UIBuild.Text("Auto", card, AutoLine(automatic), 32, Faded);
        (says.AutoSize, says.MinSize, says.MaxSize) = (true, 22, 32);
        UIBuild.Anchor(says.Rect, new(0.5f, 1), new(0, -320), new(1380, 60));

        UIBuild.Anchor(UIBuild.Button("Cancel", card, Tr.Get("Vazgeç"), Palette.Cream, 40, () => Leave(null)).Rect, default, new(40, 30), new(360, 120));
        UIBuild.Anchor(UIBuild.Button("SaveName", card, Tr.Get("Kaydet"), Palette.Coral, 46, () => Leave(field.Text)).Rect, new(1, 0), new(-40, 30), new(420, 120));
        field.Entered = Leave;
        return card;

        void Leave(string? typed)
        {
            Hud.CloseModal(quiet: back != null);
            if (typed != null) save(typed);
            back?.Invoke();
        }
    }

    static string AutoLine(string automatic) => Tr.F("Boş bırakırsan tabelada yine <b>{0}</b> yazar", automatic);

    public void ShowTillName(string? current, string automatic, Action<string> save) =>
        NameCard("till", Tr.Get("Kasanın adı"), Palette.Coral, current ?? "", automatic, save, null);

    public void ShowName(Fixture? unit, Action? back)
    {
        if (!unit.Alive) return;
        var first = unit.Sign.CategoryChosen ? unit.Sign.CategoryKey : "";
        var picked = first;
        var card = NameCard("shelf", Tr.Get("Rafın adı"), unit.Sign.Category?.Colour ?? Palette.Mint, unit.Sign.Name, unit.Sign.OwnText, typed =>
        {
            if (!unit.Alive) return;
            if (picked != first) signs.SetCategory(unit, picked);
            signs.SetName(unit, typed);
        }, back, LogoRoom);
        Logos(card, unit, first, key => picked = key);
    }

    /// The sign's category, chosen together with the name.
    void Logos(RectNode card, Fixture unit, string first, Action<string> pick)
    {
        UIBuild.Anchor(UIBuild.Text("LogoTitle", card, Tr.Get("Tabelanın logosu"), 34, Palette.Ink, Align.Left).Rect, new(0, 1), new(60, -392), new(900, 50));
        var suggested = ShelfSigns.Suggest(unit);
        List<(string Key, string Name, Color Colour, Sprite? Picture)> options = [("", Tr.Get("Ürünlere göre"), suggested?.Colour ?? PlainSign, ShelfSigns.Picture(suggested, Catalog) ?? Catalog.Icon("shelf"))];
        foreach (var category in ShelfSigns.ForFloor(unit.Floor)) options.Add((category.Key, category.Name, category.Colour, ShelfSigns.Picture(category, Catalog)));

        var chosen = Math.Max(0, options.FindIndex(option => option.Key == first));
        var row = ScrollRow("Logos", card, new(40, -446), new(1420, 216), options.Count * LogoPitch + 14, chosen * LogoPitch + FirstLogo, LogoPitch);
        var tiles = new Image[options.Count];
        for (var i = 0; i < tiles.Length; i++)
        {
            var index = i;
            var (key, name, colour, picture) = options[i];
            var tile = tiles[i] = Cell(row, $"Logo_{i}");
            UIBuild.Anchor(tile.Rect, new(0, 1), default, new(LogoTile, 200));
            (tile.Rect.Pivot, tile.Rect.Anchored) = (Middle, new(i * LogoPitch + FirstLogo, -108));
            var disc = Picture("Disc", tile.Node, Catalog.Disc, new(0.5f, 1), new(0, -70), 112);
            disc.Color = colour;
            if (picture.Alive)
            {
                Picture("Ground", disc.Node, Catalog.Disc, Middle, default, 94).Color = DiscGround;
                Picture("Icon", disc.Node, picture, Middle, default, 78);
            }
            var label = UIBuild.Text("Name", tile.Node, name, 28, Palette.Ink);
            (label.Wrap, label.AutoSize, label.MinSize, label.MaxSize) = (Wrap.Normal, true, 18, 28);
            UIBuild.Anchor(label.Rect, new(0.5f, 0), new(0, 8), new(176, 62));
            tile.Node.Add(new Button { Target = tile, Tinted = false, Clicked = () =>
            {
                Mark(index);
                pick(key);
                Juice.Squash(tile.Node, 0.06f, 0.2f);
                Shop.Sounds.Click();
            } });
        }
        Mark(chosen);

        void Mark(int on)
        {
            for (var i = 0; i < tiles.Length; i++)
            {
                tiles[i].Color = i == on ? Color.Lerp(options[i].Colour, Color.White, 0.62f) : Color.White;
                tiles[i].Rect.StopTweens();
                tiles[i].Rect.Scale = new(i == on ? 1.04f : 1);
            }
            card.Child("Auto")!.Get<Label>()!.Text = AutoLine(on > 0 ? options[on].Name : suggested?.Name ?? unit.Definition.DisplayName);
        }
    }

    public void PointAt(Fixture? unit, float seconds)
    {
        if (!unit.Alive) return;
        hand ??= new(Hud.Root, "SignHand");
        handRun?.Kill();
        hand.Reset();
        hand.Now();
        Tween run = null!;
        run = handRun = Tween.Value(0, 1, seconds, _ =>
        {
            if (Shop.Mode == MarketMode.Shelf && Shop.ShelfView.Shelf?.Fixture == unit && !Hud.ModalOpen && unit.Sign.Shown && hand.Ready("sign")) hand.Point(Shop.ScreenPoint(unit.Sign.Place));
            else run?.Kill();
        }).Real().With(Hud).OnKill(hand.Reset);
    }
}
