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
        var shown = Catalog.Furniture.Where(item => Flat.Offers(room, item) && item.Price > 0)
            .OrderByDescending(item => own.Contains(item.Kind)).ThenByDescending(item => item.Comfort).Take(Pieces).ToList();
        var body = Body(Column(face, 22));
        var pieces = Sized(Row(body, 30, Align.Center), 0, 0);
        foreach (var item in shown) Picture("Piece", Sized(Patch(pieces, "Halo", Halo, 0, 0, 0, 0, 100), 200, 200), item.Icon, Middle, default, 206);
        Line(body, Tr.Get(reasons[room]), 40, align: Align.Center);
        Line(body, Tr.F("Döşenecek yeni bir oda: {0} × {1} kare", def.Wide, def.Deep), 32, Faded, Align.Center);
        Priced(Main(Act(body, "HomeRoomBuy", Tr.F("Odayı aç · {0}", Money.Whole(def.Price)), Palette.Coral, 620, 124, () => { if (home.OpenRoom(room)) Hud.CloseModal(); }, 46)), def.Price);
    }
}

/// All rooms grow by a step.
sealed class HomeGrowCard(Upstairs home) : HudPart(home.Shop)
{
    public void Show()
    {
        var face = Hud.OpenModal(new(1000, 810));
        Header(face, "home", Tr.Get("Evi genişlet"), Palette.Orange);
        Hud.Close(face);
        var (now, then) = (home.Flat.Room(HomeRooms.Living), HomeRooms.At(HomeRooms.Living, Math.Min(home.Flat.Step + 1, HomeRooms.LastStep)));
        var body = Body(Column(face, 18));
        var houses = Sized(Row(body, 36, Align.Center), 0, 0);
        Picture(houses, Catalog.Icon("home"), 140);
        Line(houses, "›", 100, SoftInk);
        Picture(houses, Catalog.Icon("home"), 230);
        if (home.Flat.GrowthGift is { } gift)
        {
            Line(houses, "+", 100, SoftInk);
            Picture(houses, gift.Icon, 230);
            Line(body, Tr.F("Hediyesi: {0}", gift.Name), 38, MoneyIn, Align.Center).Bold = true;
        }
        Line(body, Tr.Get("Bütün odalar büyür; eşyaların yerinde kalır"), 38, align: Align.Center).Bold = true;
        Line(body, Tr.F("{0}: {1} × {2} › {3} × {4} kare", now.Name, now.Wide, now.Deep, then.Wide, then.Deep), 32, Faded, Align.Center);
        var price = Money.Whole(home.GrowthPrice);
        var buy = Main(Act(body, "HomeExpandBuy", "", Palette.Coral, 620, 124, () => { if (home.Grow()) Hud.CloseModal(); }, 46));
        buy.Node.Add(new PurseWatch(Shop, () => UIBuild.SetLabel(buy, Shop.Purse.CanAfford(home.GrowthPrice) ? Tr.F("Al · {0}", price) : Tr.Get("Para yetmiyor") + " · " + price)));
        Priced(buy, home.GrowthPrice);
    }
}
