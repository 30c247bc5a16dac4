using static Pennyway.CardKit;

namespace Pennyway;

/// How the flat's comfort pays off in the shop: a doll's house with the lights on where it does. A tap goes to the room.
sealed class HomePerksCard(Upstairs home) : HudPart(home.Shop)
{
    const float Beam = 14, FloorHigh = 108, PictureWide = 214, RoomWide = 500;
    const int RowsOfRooms = 2, InRow = 3;

    static readonly Color timber = Color.Hex("B9804F"), dusk = Color.Hex("A9A0C6"), duskFloor = Color.Hex("B4977F"), note = Color.Hex("FFF8E6"), boards = Color.Hex("E9BE8B"), glow = Color.Hex("FFF4C4");

    /// A bonus: what it does, how far it has come, how it gets larger, and which of the player's things show it. `Room`: −1 for all of them.
    readonly record struct Perk(string Icon, string Wall, string Title, int Level, string Gives, string Raise, int Room, Func<HomeItem, bool> Belongs, bool On = false);

    Flat Flat => home.Flat;
    HomePerks Perks => Shop.State.Perks;

    public void Show()
    {
        var card = Hud.OpenModal(new(1640, 970));
        Roof(card);
        Header(card, "home", Tr.Get("Ev bonusları"), Palette.Mint);
        Hud.Close(card);
        var house = UIBuild.Stretch(Rounder(UIBuild.Panel("House", card, timber, raycast: false), 12).Rect, 42, 42, 36, 190);
        var storeys = UIBuild.Stretch(Column(house, Beam), Beam, Beam, Beam, Beam);
        var perks = Rooms();
        for (int storey = 0; storey < RowsOfRooms; storey++)
        {
            var row = Sized(Row(storeys, Beam), 0, 0);
            for (int i = 0; i < InRow; i++) Furnish(Sized(UIBuild.Rect("HomePerk", row), 0, 0), perks[storey * InRow + i], storey * InRow + i);
        }
    }

    Perk[] Rooms()
    {
        var levels = Perks.Levels;
        return
        [
            new("cash_medium", "DCD0F5", "Dinlenmiş sabah", levels.Bedroom, Perks.Tips > 0 ? Tr.F("Günün ilk {0} müşterisi %{1} fazla bahşiş bırakır", Perks.Tips, Percent(HomePerks.TipShare)) : Tr.Get("Günün ilk müşterileri daha çok bahşiş bırakır"),
                Raise(HomeRooms.Bedroom, HomeKind.Bed, "Yatak odasına bir yatak koy", levels.Bedroom, static level => HomePerks.TipsAt(level), static tips => Tr.F("ilk {0} müşteri", Maths.Round(tips))), HomeRooms.Bedroom, static item => item.Kind == HomeKind.Bed),
            new("staff", "CFEBDB", "Ev yemeği", levels.Kitchen, Gives("Personel %{0} daha hızlı", "Personel biraz daha hızlı çalışır", Perks.Pace - 1),
                Raise(HomeRooms.Kitchen, HomeKind.Kitchen, "Mutfağa bir mutfak eşyası koy", levels.Kitchen, HomePerks.PaceAt, Share), HomeRooms.Kitchen, static item => item.Kind == HomeKind.Kitchen),
            new("book", "FBD3C2", "Misafirperverlik", levels.Living, Gives("Müdavim dostluğu %{0} daha hızlı artar", "Müdavimlerle dostluk daha hızlı artar", Perks.Friends),
                Raise(HomeRooms.Living, null, "", levels.Living, HomePerks.FriendsAt, Share), HomeRooms.Living, static item => item.Kind == HomeKind.Seating),
            new("flower", "BFE3F5", "Yeşil balkon", levels.Balcony, Gives("Pencere bahçesi %{0} daha hızlı büyür", "Pencere bahçesi biraz daha hızlı büyür", Perks.Garden),
                Raise(HomeRooms.Balcony, HomeKind.Plant, "Balkona bir bitki koy", levels.Balcony, HomePerks.GardenAt, Share), HomeRooms.Balcony, static item => item.Kind == HomeKind.Plant),
            new("cat", "FFE3A6", "Kedi köşesi", levels.Cat, Gives("{cat} ile bağın %{0} daha hızlı güçlenir", "{cat} ile bağın daha hızlı güçlenir", Perks.Cat),
                levels.Cat == Flat.LastTier ? Tr.Get("En yüksek seviyede") : levels.Cat == 0 ? Tr.Get("Evine bir kedi eşyası koy") : Tr.F("Daha çok kedi eşyası koy · sonraki: {0}", Share(HomePerks.CatAt(levels.Cat + 1))), -1, static item => item.Kind == HomeKind.Cat),
            new("truck", "CAD9F7", "Çalışma masası", levels.Desk, Gives("Toptancı %{0} daha ucuz", "Toptancı siparişleri biraz ucuzlar", 1 - Perks.Wholesale),
                levels.Desk < 0 ? Tr.Get("Evine bir çalışma masası koy") : Next(levels.DeskRoom, levels.Desk, HomePerks.WholesaleAt, Share), levels.DeskRoom, static item => item.Desk, On: levels.Desk == 0),
        ];
    }

    /// Two rows of round tiles under the ribbon.
    static void Roof(RectNode card)
    {
        const int tiles = 26;
        const float wide = 1600f / tiles;
        for (int row = 1; row >= 0; row--)
            for (int i = 0; i < tiles + row; i++)
            {
                bool half = row == 1 && i % tiles == 0;
                Patch(card, "Tile", UIKit.Lighter(Palette.Coral, (i + row) % 3 * 0.08f), 20 + wide * (i - row * 0.5f) + (half && i == 0 ? wide / 2 : 0), 100 + 36 * row, half ? wide / 2 : wide, 62, 28);
            }
    }

    /// Lit, with the player's best piece, where a bonus works; dusky, with a shadow of what is missing, where not.
    void Furnish(RectNode place, Perk perk, int number)
    {
        bool on = perk.On || perk.Level > 0;
        var wall = Color.Hex(perk.Wall);
        var back = UIBuild.Panel("Wall", place, on ? wall : Color.Lerp(wall, dusk, 0.5f));
        UIBuild.Stretch(Rounder(back, 8).Rect);
        if (on) CardKit.Picture("Glow", back.Node, Catalog.Disc, LeftMiddle, new(PictureWide / 2, FloorHigh / 2), PictureWide).Color = glow.With(0.75f);
        var floor = Along(back.Node, "Floor", on ? boards : duskFloor, 0, FloorHigh);
        Along(back.Node, "Skirting", Color.White.With(on ? 0.65f : 0.3f), FloorHigh, 8);

        var own = Flat.Placed.Where(placed => (perk.Room < 0 || placed.room == Flat.Room(perk.Room).Id) && Flat.Open(HomeRooms.Index(placed.room))).Select(Flat.Item).OfType<HomeItem>().Where(perk.Belongs).MaxBy(static item => item.Comfort);
        var piece = CardKit.Picture("Piece", back.Node, (own ?? Catalog.Furniture.Where(perk.Belongs).MaxBy(static item => item.Comfort))?.Icon, new(0, 0), new(PictureWide / 2, FloorHigh + 70), 256);
        if (own == null) piece.Color = new(0.16f, 0.1f, 0.24f, 0.34f);

        var words = UIBuild.Stretch(Column(back.Node, 4, Align.TopLeft), PictureWide + 6, 14, FloorHigh + 14, 12);
        var title = Sized(Row(words, 8), 0, 56);
        var name = Line(title, Tr.Get(perk.Title), 30);
        (name.Bold, name.Wrap) = (true, Wrap.None);
        Sized(name.Rect, 0, 56);
        Picture(title, Catalog.Icon(perk.Icon), 56).Alpha = on ? 1 : 0.7f;
        Line(words, perk.Gives, 28);
        Room(words);

        if (on) Progress(floor, perk.Level);
        else UIBuild.Stretch(Rounder(UIBuild.Panel("Note", floor, note, raycast: false), 20).Rect, 14, 14, 12, 16);
        var (above, wide) = (on ? 44 : 18, RoomWide - 60);
        var next = Line(floor, perk.Raise, on ? 24 : 28, on ? null : UIBuild.Darker(Palette.Coral), Align.Center);
        next.Bold = !on;
        var loose = Loose(next, wide) / 2;
        UIBuild.Stretch(next.Rect, 30 + loose, 30 + loose, on ? 2 : 14, above);

        Tappable(back, () => Go(perk.Room));
        place.Add(new CanvasGroup { Alpha = 0 }).FadeTo(1, 0.2f).Delay(0.03f * number).Real().With(place);
    }

    /// Right across a room, from its foot.
    static RectNode Along(Node room, string name, Color colour, float foot, float high)
    {
        var strip = Square(name, room, colour).Rect;
        (strip.AnchorMin, strip.AnchorMax, strip.OffsetMin, strip.OffsetMax) = (default, new(1, 0), new(0, foot), new(0, foot + high));
        return strip;
    }

    static void Progress(RectNode floor, int level)
    {
        var place = UIBuild.Anchor(UIKit.Bar(floor, Palette.Mint, out var fill), Vector2.One, new(-18, -8), new(RoomWide - PictureWide - 24, 34));
        UIKit.SetBar(fill, Math.Max(0, level) / (float)Flat.LastTier);
        var label = UIBuild.Text("Level", place, level > 0 ? Tr.F("Seviye {0}", FormattableString.Invariant($"{level}/{Flat.LastTier}")) : Tr.Get("Etkin"), 24, Palette.Ink);
        label.Bold = true;
        UIBuild.Stretch(Fitted(label, 16).Rect, 10, 10);
    }

    void Go(int room)
    {
        Voice?.Click();
        Hud.CloseModal();
        room = Math.Max(room, HomeRooms.Living);
        if (!Flat.Open(room)) new HomeRoomCard(home, room).Show();
        else if (home.Stage.Overview) home.Stage.Enter(room);
        else if (room != home.Stage.Room) home.Stage.ShowRoom(room);
    }

    static string Gives(string some, string none, float share) => share > 0.0001f ? Tr.F(some, Percent(share)) : Tr.Get(none);

    /// What makes a room's perk larger.
    string Raise(int room, HomeKind? kind, string missing, int tier, Func<int, float> gain, Func<float, string> tell) =>
        !Flat.Open(room) ? Tr.F("{0} açılınca başlar", Flat.Room(room).Name) : kind is { } needed && Flat.Count(room, needed) == 0 ? Tr.Get(missing) : Next(room, tier, gain, tell);

    /// The first tier that gives more than there is already.
    string Next(int room, int tier, Func<int, float> gain, Func<float, string> tell)
    {
        var more = tier + 1;
        while (more <= Flat.LastTier && gain(more) <= gain(tier) + 0.00001f) more++;
        return more > Flat.LastTier ? Tr.Get("En yüksek seviyede") : Tr.F("{0} konforu {1} olunca: {2}", Flat.Room(room).Name, Flat.TierAt(room, more), tell(gain(more)));
    }

    static string Percent(float share) => Numbers.Short(MathF.Round(share * 100, 1));
    static string Share(float share) => Tr.F("%{0}", Percent(share));
}
