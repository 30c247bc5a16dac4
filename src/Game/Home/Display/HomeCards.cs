/*
 * Builds the two modal cards through which the player pays for more space in the flat: one opens a
 * locked room, the other enlarges the rooms by a step. In both, Show lays out the card and ties
 * its button to Buy. Buy leaves the purchase to Upstairs and closes the modal only when that
 * reports success, so after a refusal the card stays open.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The card of a locked room: what it is good for, how large it is, and what it costs.</summary>
sealed class HomeRoomCard(Upstairs home, int room) : HudPart(home.Shop)
{
    const int MostPieces = 4;                                             // that are shown

    // Why a room is worth its price, by room; the living room is always open.
    static readonly string[] reasons =
    [
        "",
        "Yatağını kur: uykunu al, günün ilk müşterilerinden bol bahşiş topla",
        "Mutfağını kur: karnı doyan ekip daha çabuk çalışır",
        "Yeşillikle doldur: pencere bahçesi daha çabuk büyür",
    ];

    public void Show()
    {
        var homeRoom = home.Flat.RoomAt(room);
        var face = Hud.OpenModal(new(980, 760));
        Header(face, "lock", homeRoom.Name, Palette.Mustard);
        Hud.AddCross(face);
        var body = Body(Column(face, 22));
        var pieces = Filling(Row(body, 30, Align.Center));
        foreach (var item in Best())
        {
            var halo = Patch(pieces, "Halo", Halo, 200, 200, 100);
            Picture("Piece", halo, item.Icon, Middle, default, 206);
        }
        Line(body, Tr.Get(reasons[room]), 40, align: Align.Center);
        Line(body, Tr.F("Döşeyecek bir oda daha: {0} × {1} kare", homeRoom.Columns, homeRoom.Rows), 32, Faded, Align.Center);
        var buy = Act(body, "HomeRoomBuy", Tr.F("Odayı aç · {0}", Money.Whole(homeRoom.Price)), Palette.Coral, 620, 124, Buy, 46);
        Priced(Main(buy), homeRoom.Price);
    }

    void Buy()
    {
        if (home.OpenRoom(room)) Hud.CloseModal();
    }

    // What the room is for comes first.
    IEnumerable<HomeItem> Best()
    {
        // Stays null for a room without a kind of its own; then no item matches and comfort alone
        // decides the order.
        HomeKind? own = room switch
        {
            HomeRooms.Bedroom => HomeKind.Bed,
            HomeRooms.Kitchen => HomeKind.Kitchen,
            HomeRooms.Balcony => HomeKind.Plant,
            _ => null,
        };
        // True sorts before false when descending, so a bed with comfort 3 precedes a lamp with
        // comfort 9 in the bedroom. Other kinds fill the places that are left, and items without a
        // price are passed over.
        return Catalog.Furniture.Where(item => Flat.Offers(room, item) && item.Price > 0)
            .OrderByDescending(item => item.Kind == own).ThenByDescending(static item => item.Comfort).Take(MostPieces);
    }
}

/// <summary>The card that offers to make all rooms larger by a step.</summary>
sealed class HomeGrowCard(Upstairs home) : HudPart(home.Shop)
{
    public void Show()
    {
        var face = Hud.OpenModal(new(1000, 810));
        Header(face, "home", Tr.Get("Evi genişlet"), Palette.Orange);
        Hud.AddCross(face);
        var now = home.Flat.RoomAt(HomeRooms.Living);
        // The living room serves as the example for the growth of all rooms. The step is capped at
        // the last one, where both sizes would read the same.
        var then = HomeRooms.At(HomeRooms.Living, Math.Min(home.Flat.Step + 1, HomeRooms.LastGrowthStep));
        var body = Body(Column(face, 18));
        var houses = Filling(Row(body, 36, Align.Center));
        Picture(houses, Catalog.Icon("home"), 140);
        Line(houses, "›", 100, SoftInk);
        Picture(houses, Catalog.Icon("home"), 230);
        Line(body, Tr.Get("Bütün odalar büyür; eşyaların yerinde kalır"), 38, align: Align.Center).Bold = true;
        Line(body, Tr.F("{0}: {1} × {2} › {3} × {4} kare", now.Name, now.Columns, now.Rows, then.Columns, then.Rows),
            32, Faded, Align.Center);
        var buy = Main(Act(body, "HomeExpandBuy", "", Palette.Coral, 620, 124, Buy, 46));
        // The button starts without a text because Price depends on the purse; the label is set
        // from here.
        buy.Node.Add(FigureWatch.Purse(Shop, () => UIBuild.SetLabel(buy, Price())));
        Priced(buy, home.GrowthPrice);
    }

    string Price()
    {
        // The price is named in both texts, so the player who can't pay yet still sees how much is
        // needed.
        var price = Money.Whole(home.GrowthPrice);
        return Shop.Purse.CanAfford(home.GrowthPrice) ? Tr.F("Al · {0}", price) : Tr.Get("Paran yetmiyor") + " · " + price;
    }

    void Buy()
    {
        if (home.Grow()) Hud.CloseModal();
    }
}
