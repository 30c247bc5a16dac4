using static Pennyway.CardKit;

namespace Pennyway;

/// A locked room: what it is good for, how large it is, and what it costs.
sealed class HomeRoomCard(Upstairs home, int room) : HudPart(home.Shop)
{
    static readonly string[] reasons =
        ["", "Bir yatak koy: günün ilk müşterileri daha çok bahşiş bırakır", "Mutfağını kur: personel biraz daha hızlı çalışır", "Bitkilerle doldur: pencere bahçesi biraz daha hızlı büyür"];

    const int Pieces = 4;

    public void Show()
    {
        var def = home.Flat.Room(room);
        var face = Hud.OpenModal(new(980, 760));
        Header(face, "lock", def.Name, Palette.Mustard);
        Hud.Close(face);
        HomeKind[] own = room switch { HomeRooms.Bedroom => [HomeKind.Bed], HomeRooms.Kitchen => [HomeKind.Kitchen], HomeRooms.Balcony => [HomeKind.Plant], _ => [] };
        var shown = Catalog.Furniture.Where(item => Flat.Offers(room, item) && item.Price > 0).OrderByDescending(item => own.Contains(item.Kind)).ThenByDescending(item => item.Comfort).Take(Pieces).ToList();
        for (var i = 0; i < shown.Count; i++)
        {
            var middle = 490 + (i - (shown.Count - 1) / 2f) * 222;
            Patch(face, "Halo", Halo, middle - 95, 166, 190, 190, 95);
            Picture(face, shown[i].Icon, middle, 261, 196);
        }
        Wrapped(Centred(face, "Reason", Tr.Get(reasons[room]), 36, Palette.Ink, -384, new(860, 110)), 24, 36, 0);
        Fitted(Centred(face, "Size", Tr.F("Döşenecek yeni bir oda: {0} × {1} kare", def.Wide, def.Deep), 30, Faded, -506, new(860, 44)));
        var buy = UIBuild.Button("HomeRoomBuy", face, Tr.F("Odayı aç · {0}", Money.Whole(def.Price)), Palette.Coral, 42, () => { if (home.OpenRoom(room)) Hud.CloseModal(); });
        UIBuild.Anchor(Priced(buy, def.Price).Rect, new(0.5f, 0), new(0, 42), new(560, 120));
    }
}

/// All rooms grow by a step.
sealed class HomeGrowCard(Upstairs home) : HudPart(home.Shop)
{
    public void Show()
    {
        var face = Hud.OpenModal(new(1000, 660));
        Header(face, "home", Tr.Get("Evi genişlet"), Palette.Orange);
        Hud.Close(face);
        var (now, then) = (home.Flat.Room(HomeRooms.Living), HomeRooms.At(HomeRooms.Living, Math.Min(home.Flat.Step + 1, HomeRooms.LastStep)));
        Picture(face, Catalog.Icon("home"), 300, 290, 130);
        Say(face, "›", 90, 400, 220, 100, 130, SoftInk, Align.Center);
        Picture(face, Catalog.Icon("home"), 630, 262, 210);
        Centred(face, "Text", Tr.Get("Bütün odalar büyür; eşyaların yerinde kalır"), 34, Palette.Ink, -366, new(900, 56)).Bold = true;
        Fitted(Centred(face, "Step", Tr.F("{0}: {1} × {2} › {3} × {4} kare", now.Name, now.Wide, now.Deep, then.Wide, then.Deep), 30, Faded, -420, new(900, 46)));
        var price = Money.Whole(home.GrowthPrice);
        var buy = UIBuild.Button("HomeExpandBuy", face, "", Palette.Coral, 42, () => { if (home.Grow()) Hud.CloseModal(); });
        buy.Node.Add(new PurseWatch(Shop, () => UIBuild.SetLabel(buy, Shop.CanAfford(home.GrowthPrice) ? Tr.F("Al · {0}", price) : Tr.Get("Para yetmiyor") + " · " + price)));
        UIBuild.Anchor(Priced(buy, home.GrowthPrice).Rect, new(0.5f, 0), new(0, 36), new(560, 116));
    }
}

/// How the flat's comfort pays off in the shop, and how it would do so more.
sealed class HomePerksCard(Upstairs home) : HudPart(home.Shop)
{
    const float RowWide = 676, RowHigh = 220;

    int rows;

    Flat Flat => home.Flat;

    public void Show()
    {
        rows = 0;
        var face = Hud.OpenModal(new(1420, 860));
        Header(face, "home", Tr.Get("Ev bonusları"), Palette.Mint);
        Hud.Close(face);
        var levels = HomePerks.Levels;
        string tips = Tr.Get("Günün ilk müşterileri daha çok bahşiş bırakır");
        Row(face, "moon", "Dinlenmiş sabah", levels.Bedroom, HomePerks.Tips > 0 ? Tr.F("Günün ilk {0} müşterisi %{1} fazla bahşiş bırakır", HomePerks.Tips, Percent(HomePerks.TipShare)) : tips,
            Raise(HomeRooms.Bedroom, HomeKind.Bed, "Yatak odasına bir yatak koy", levels.Bedroom, next => Tr.F("ilk {0} müşteri", HomePerks.TipsAt(next))));
        Row(face, "staff", "Ev yemeği", levels.Kitchen, Gives("Personel %{0} daha hızlı", "Personel biraz daha hızlı çalışır", HomePerks.Pace - 1),
            Raise(HomeRooms.Kitchen, HomeKind.Kitchen, "Mutfağa bir mutfak eşyası koy", levels.Kitchen, next => Share(HomePerks.PaceAt(next))));
        Row(face, "book", "Misafir odası", levels.Living, Gives("Müdavim dostluğu %{0} daha hızlı artar", "Müdavimlerle dostluk daha hızlı artar", HomePerks.Friends),
            Raise(HomeRooms.Living, null, "", levels.Living, next => Share(HomePerks.FriendsAt(next))));
        Row(face, "flower", "Yeşil balkon", levels.Balcony, Gives("Pencere bahçesi %{0} daha hızlı büyür", "Pencere bahçesi biraz daha hızlı büyür", HomePerks.Garden),
            Raise(HomeRooms.Balcony, HomeKind.Plant, "Balkona bir bitki koy", levels.Balcony, next => Share(HomePerks.GardenAt(next))));
        Row(face, "cat", "Kedi köşesi", levels.Cat, Gives("{cat} ile bağın %{0} daha hızlı güçlenir", "{cat} ile bağın daha hızlı güçlenir", HomePerks.Cat),
            levels.Cat == Flat.LastTier ? Tr.Get("En yüksek seviyede") : levels.Cat == 0 ? Tr.Get("Evine bir kedi eşyası koy") : Tr.F("Daha çok kedi eşyası koy · sonraki: {0}", Share(HomePerks.CatAt(levels.Cat + 1))));
        Row(face, "truck", "Çalışma masası", levels.Desk, Gives("Toptancı %{0} daha ucuz", "Toptancı siparişleri biraz ucuzlar", 1 - HomePerks.Wholesale),
            levels.Desk < 0 ? Tr.Get("Evine bir çalışma masası koy") : Next(levels.DeskRoom, levels.Desk, next => Share(HomePerks.WholesaleAt(next))), on: levels.Desk == 0);
    }

    void Row(RectNode face, string icon, string title, int level, string gives, string raise, bool on = false)
    {
        int at = rows++;
        on |= level > 0;
        var row = UIBuild.Panel("HomePerk", face, Plate, raycast: false);
        UIKit.Skin(row, "well");
        row.Color = on ? new(0.894f, 0.953f, 0.894f) : UIKit.WellTint;
        UIBuild.Anchor(row.Rect, TopLeft, new(24 + 692 * (at % 2), -142 - 232 * (at / 2)), new(RowWide, RowHigh));
        UIBuild.Anchor(UIKit.IconFrame(row.Node, Catalog.Icon(icon), 116).Rect, TopLeft, new(16, -16), new(116));
        var name = Words(row.Node, "Title", Tr.Get(title), 36, Palette.Ink, Align.Left, TopLeft, new(148, -12), new(on ? 310 : 510, 46));
        name.Bold = true;
        Fitted(name);
        if (on)
        {
            var state = UIBuild.Panel("State", row.Node, Palette.Mint, raycast: false);
            UIBuild.Anchor(state.Rect, Vector2.One, new(-14, -14), new(196, 42));
            Tag(state);
            UIBuild.Stretch(Fitted(UIBuild.Text("Text", state.Node, level > 0 ? Tr.F("Seviye {0}", FormattableString.Invariant($"{level}/{Flat.LastTier}")) : Tr.Get("Etkin"), 25, Palette.Ink), 17).Rect, 12, 12);
        }
        Wrapped(Words(row.Node, "Gives", gives, 28, on ? Palette.Ink : Faded, Align.Left, TopLeft, new(148, -60), new(510, 70)), 20, 28, -20);
        if (on)
        {
            UIBuild.Anchor(UIKit.Bar(row.Node, Palette.Mint, out var fill), default, new(18, 54), new(640, 22));
            UIKit.SetBar(fill, Math.Max(0, level) / (float)Flat.LastTier);
        }
        Fitted(Words(row.Node, "Raise", raise, on ? 24 : 28, on ? Faded : Palette.Coral, Align.Left, default, new(18, on ? 10 : 22), new(640, 42)), 17);
        row.Rect.Scale = new(0.9f);
        row.Rect.ScaleTo(1, 0.25f).Ease(Ease.OutBack).Delay(0.08f + 0.04f * at).Real().With(row.Rect);
    }

    static string Gives(string some, string none, float share) => share > 0.0001f ? Tr.F(some, Percent(share)) : Tr.Get(none);

    /// What makes a room's perk larger.
    string Raise(int room, HomeKind? kind, string missing, int tier, Func<int, string> next) =>
        !Flat.Open(room) ? Tr.F("{0} açılınca başlar", Flat.Room(room)) : kind is { } needed && Flat.Count(room, needed) == 0 ? Tr.Get(missing) : Next(room, tier, next);

    string Next(int room, int tier, Func<int, string> next) =>
        tier == Flat.LastTier ? Tr.Get("En yüksek seviyede") : Tr.F("{0} konforu {1} olunca: {2}", Flat.Room(room), Flat.TierAt(room, tier + 1), next(tier + 1));

    static string Percent(float share) => Numbers.Short(MathF.Round(share * 100, 1));
    static string Share(float share) => Tr.F("%{0}", Percent(share));
}
