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
        buy.Node.Add(new PurseWatch(Shop, () => UIBuild.SetLabel(buy, Shop.Purse.CanAfford(home.GrowthPrice) ? Tr.F("Al · {0}", price) : Tr.Get("Para yetmiyor") + " · " + price)));
        UIBuild.Anchor(Priced(buy, home.GrowthPrice).Rect, new(0.5f, 0), new(0, 36), new(560, 116));
    }
}
