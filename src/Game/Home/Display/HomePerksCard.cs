/*
 * Builds a modal with six rooms from the flat's current perk levels, anew each time it is shown.
 * Show asks Rooms for the perks, each a value that carries its texts, level, room and a test for
 * the furniture that counts, and Furnish draws each as working or not. The advice in a perk comes
 * from Raise and Next, which look for the next tier that gives more than the present one. This
 * class doesn't update a room once drawn; a tap runs Go, which leaves for the perk's room and
 * offers the furniture that Wants picks.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>How the flat's comfort pays off in the shop: a doll's house with the lights on where it does. A tap goes to the room.</summary>
sealed class HomePerksCard(Upstairs home) : HudPart(home.Shop)
{
    const float BeamWidth = 14;                                           // between the rooms
    const float PlateHeight = 46;                                         // with a room's name
    const float FloorHeight = 96;
    /// <summary>
    /// The left part of a room, where the furniture stands; the paper with the words begins where
    /// it ends, so both move together when this changes.
    /// </summary>
    const float RoomWidth = 158;
    const float FaceSize = 94;
    const float BubbleHeight = 80;
    /// <summary>
    /// Rows times rooms in a row must equal the number of perks that Rooms returns, because Show
    /// indexes that array by position.
    /// </summary>
    const int RowsOfRooms = 2;
    const int RoomsInRow = 3;
    const int StripeCount = 6;                                            // of a wallpaper

    static readonly Color timber = Color.Hex("B9804F");
    static readonly Color plate = Color.Hex("9A6540");
    static readonly Color dusk = Color.Hex("A9A0C6");
    static readonly Color duskFloor = Color.Hex("B4977F");
    static readonly Color note = Color.Hex("FFF8E6");
    static readonly Color boards = Color.Hex("E9BE8B");
    static readonly Color glow = Color.Hex("FFF4C4");
    static readonly Color rug = Color.Hex("F4A08C");
    /// <summary>
    /// Tints a catalogue piece that stands in for one the player hasn't placed.
    /// </summary>
    static readonly Color missing = new(0.62f, 0.58f, 0.74f, 0.75f);

    // Whoever in the shop feels the perk.
    enum ThankedBy { Guest, Staff, Friend, Garden, Cat, Van }

    // A bonus, in a room of the doll's house.
    readonly record struct Perk(ThankedBy Says, string Wall, string Title, int Level)
    {
        /// <summary>What it brings, in a number.</summary>
        public required string Worth { get; init; }
        /// <summary>What the perk does for the shop, in words.</summary>
        public required string Gives { get; init; }
        /// <summary>How the player can make the perk larger, in words.</summary>
        public required string Raise { get; init; }
        /// <summary>The room that the perk belongs to; −1: any.</summary>
        public int Room { get; init; }
        /// <summary>Whether a piece of furniture counts for the perk: the player's own ones show beside it.</summary>
        public required Func<HomeItem, bool> Belongs { get; init; }
        /// <summary>Whether the perk works without a level.</summary>
        public bool NeedsNoLevel { get; init; }

        /// <summary>
        /// A level above zero is the usual test. The desk is the exception: at level 0 it works
        /// already, and below 0 there is none, so it sets NeedsNoLevel for exactly 0.
        /// </summary>
        public bool Works => NeedsNoLevel || Level > 0;
    }

    Flat Flat => home.Flat;
    HomePerks Perks => Shop.State.Perks;

    public void Show()
    {
        var card = Hud.OpenModal(new(1640, 1020));
        Roof(card);
        Header(card, "home", Tr.Get("Evin bereketi"), Palette.Mint);
        Hud.AddCross(card);
        var house = UIBuild.Stretch(Rounder(UIBuild.Panel("House", card, timber, raycast: false), 12).Rect, 42, 42, 30, 178);
        // The same width serves as margin and as gap, so the timber panel behind shows through as
        // an even frame and as the beams between the rooms.
        var storeys = UIBuild.Stretch(Column(house, BeamWidth), BeamWidth, BeamWidth, BeamWidth, BeamWidth);
        var perks = Rooms();
        var dark = Array.FindAll(perks, static perk => !perk.Works);
        // The first dark perk that can be worked on now, because it has no fixed room or its room
        // is open; failing that, the first dark one at all. When every perk works this is a
        // default value with no title, which equals none of the six, so no room is marked as next.
        var next = dark.Where(perk => perk.Room < 0 || Flat.Open(perk.Room)).Concat(dark).FirstOrDefault();
        for (int storey = 0; storey < RowsOfRooms; storey++)
        {
            var row = Filling(Row(storeys, BeamWidth));
            for (int i = 0; i < RoomsInRow; i++)
            {
                // Counts along the rows: the last room of the second row is 1 * 3 + 2 = 5, the
                // desk in the order of Rooms.
                int number = storey * RoomsInRow + i;
                Furnish(Filling(UIBuild.Rect("HomePerk", row)), perks[number], number, perks[number] == next);
            }
        }
    }

    /// <summary>
    /// The order here decides both where a perk lies in the house and which dark one is suggested
    /// first.
    /// </summary>
    Perk[] Rooms()
    {
        var levels = Perks.Levels;
        return
        [
            Sleep(levels.Bedroom), Meals(levels.Kitchen), Guests(levels.Living),
            Plants(levels.Balcony), CatCorner(levels.Cat), Desk(levels.Desk),
        ];
    }

    /// <summary>
    /// A better bed widens the circle of customers and not the share: the worth is a fixed share,
    /// while the level changes how many of the day's first customers tip more. Below one customer
    /// the text names no number.
    /// </summary>
    Perk Sleep(int level) => new(ThankedBy.Guest, "DCD0F5", "Deliksiz uyku", level)
    {
        Worth = RoundedGain(HomePerks.TipShare),
        Gives = Perks.LargerTips < 1 ? Tr.Get("Günün ilk müşterileri daha çok bahşiş bırakır")
            : Tr.F("Günün ilk {0} müşterisi %{1} fazla bahşiş bırakır", Perks.LargerTips, Percent(HomePerks.TipShare)),
        Raise = Raise(HomeRooms.Bedroom, HomeKind.Bed, "Yatak odasına gerçek bir yatak koy", level,
            static level => HomePerks.TipsAt(level), static tips => Tr.F("ilk {0} müşteri", Maths.Round(tips))),
        Room = HomeRooms.Bedroom, Belongs = static item => item.Kind == HomeKind.Bed,
    };

    /// <summary>
    /// The pace is a factor around 1, so 1 is taken off to get the gain: 1.05 reads as 5 percent.
    /// </summary>
    Perk Meals(int level) => new(ThankedBy.Staff, "CFEBDB", "Ev yemeği", level)
    {
        Worth = RoundedGain(Perks.StaffPace - 1), Gives = Gives("Ekip %{0} daha çabuk", "Ekip biraz daha çabuk çalışır", Perks.StaffPace - 1),
        Raise = Raise(HomeRooms.Kitchen, HomeKind.Kitchen, "Mutfağa bir eşya koy", level, HomePerks.PaceAt, ExactGain),
        Room = HomeRooms.Kitchen, Belongs = static item => item.Kind == HomeKind.Kitchen,
    };

    /// <summary>
    /// Goes straight to Next, without Raise's checks for a closed room or missing furniture: the
    /// advice here is about the room's tier alone.
    /// </summary>
    Perk Guests(int level) => new(ThankedBy.Friend, "FBD3C2", "Misafirperverlik", level)
    {
        Worth = RoundedGain(Perks.FriendshipBonus),
        Gives = Gives("Müdavimler %{0} daha çabuk ısınır", "Müdavimler sana daha çabuk ısınır", Perks.FriendshipBonus),
        Raise = Next(HomeRooms.Living, level, HomePerks.FriendsAt, ExactGain),
        Room = HomeRooms.Living, Belongs = static item => item.Kind == HomeKind.Seating,
    };

    Perk Plants(int level) => new(ThankedBy.Garden, "BFE3F5", "Yeşil balkon", level)
    {
        Worth = RoundedGain(Perks.GardenBonus),
        Gives = Gives("Pencere bahçesi %{0} daha çabuk büyür", "Pencere bahçesi biraz daha çabuk büyür", Perks.GardenBonus),
        Raise = Raise(HomeRooms.Balcony, HomeKind.Plant, "Balkona bir bitki koy", level, HomePerks.GardenAt, ExactGain),
        Room = HomeRooms.Balcony, Belongs = static item => item.Kind == HomeKind.Plant,
    };

    /// <summary>
    /// Room −1 lets furniture in any open room count, so the advice can't go through Raise, which
    /// needs one room; ForCat writes it instead.
    /// </summary>
    Perk CatCorner(int level) => new(ThankedBy.Cat, "FFE3A6", "Kedi köşesi", level)
    {
        Worth = RoundedGain(Perks.CatBonus),
        Gives = Gives("{cat} sana %{0} daha çabuk ısınır", "{cat} sana daha çabuk ısınır", Perks.CatBonus),
        Raise = ForCat(level),
        Room = -1, Belongs = static item => item.Kind == HomeKind.Cat,
    };

    string ForCat(int level)
    {
        // The top tier is tested first, since the last line asks for the gain at level + 1, which
        // must not go past it.
        if (level == Flat.LastTier) return Tr.Get("Bundan iyisi can sağlığı");
        // A placed thing may have no catalogue item, hence the null check; such a thing doesn't
        // count as the cat's.
        if (!Flat.Placed.Exists(placed => Flat.Item(placed)?.Kind == HomeKind.Cat)) return Tr.Get("Kediye de bir köşe yap");
        return Tr.F("Kediye bir eşya daha! Sonraki: {0}", ExactGain(HomePerks.CatAt(level + 1)));
    }

    /// <summary>
    /// WholesaleShare is the part of the price still paid, so the saving is 1 minus it: 0.95 gives
    /// a worth of 5 percent, with a minus sign as the price falls.
    /// </summary>
    Perk Desk(int level) => new(ThankedBy.Van, "CAD9F7", "Çalışma masası", level)
    {
        Worth = "−" + Share(Rough(1 - Perks.WholesaleShare)),
        Gives = Gives("Toptancı %{0} daha ucuz", "Toptancı sana biraz indirim yapar", 1 - Perks.WholesaleShare),
        Raise = ForDesk(level),
        Room = Perks.Levels.DeskRoom, Belongs = static item => item.Desk, NeedsNoLevel = level == 0,
    };

    string ForDesk(int level)
    {
        // Below zero there is no desk, so the advice is to get one; this also keeps a negative
        // tier out of Next.
        if (level < 0) return Tr.Get("Evine bir çalışma masası koy");
        return Next(Perks.Levels.DeskRoom, level, HomePerks.WholesaleAt, static share => "−" + Share(share));
    }

    // Two rows of round tiles under the ribbon.
    static void Roof(RectNode card)
    {
        const int tiles = 26;
        const float width = 1600f / tiles;
        // Row 1 has one tile more and is shifted left by half a tile, so that its joints fall
        // between those of row 0. Tiles are 62 high but the rows only 36 apart, so they overlap,
        // and row 0 is added later.
        for (int row = 1; row >= 0; row--)
            for (int i = 0; i < tiles + row; i++)
            {
                bool halfTile = row == 1 && i % tiles == 0;               // one at each end of the upper row
                float x = 20 + width * (i - row * 0.5f);
                // The first half tile moves back by the half that the shift took, so it starts at
                // 20. The last starts half a tile before 1620, and both rows end up equally wide.
                if (halfTile && i == 0) x += width / 2;
                // Three shades in turn, offset by one between the rows, so neighbours in a row
                // differ.
                var paint = UIKit.Lighter(Palette.Coral, (i + row) % 3 * 0.08f);
                PatchAt(card, "Tile", paint, x, 100 + 36 * row, halfTile ? width / 2 : width, 62, 28);
            }
    }

    // Lit, with the player's best piece, where a bonus works; dusky where something is missing. What is to be read lies beside it
    // on paper.
    void Furnish(RectNode place, Perk perk, int number, bool next)
    {
        bool on = perk.Works;
        var wall = Color.Hex(perk.Wall);
        var back = UIBuild.Panel("Wall", place, on ? wall : Color.Lerp(wall, dusk, 0.5f));
        UIBuild.Stretch(Rounder(back, 8).Rect);
        for (int i = 0; i < StripeCount; i++) Stripe(back.Node, i, on);
        if (on)
        {
            var halo = CardKit.Picture("Glow", back.Node, Catalog.Disc, LeftMiddle, new(RoomWidth / 2, FloorHeight / 2 - 14), RoomWidth);
            halo.Color = glow.With(0.8f);
        }
        Along(back.Node, "Floor", on ? boards : duskFloor, 0, FloorHeight);
        Along(back.Node, "Skirting", Color.White.With(on ? 0.65f : 0.3f), FloorHeight, 8);
        if (on)
        {
            var carpet = UIBuild.Anchor(UIBuild.Rect("Rug", back.Node), default, new(8, FloorHeight - 46), new(RoomWidth - 14, 48));
            carpet.Add(new Image { Sprite = Catalog.Disc, Color = rug, TakesTouches = false });
        }
        Name(back.Node, perk.Title);

        // Own gives the placed piece with the most comfort that counts for the perk, in the perk's
        // room if it has one, and only from open rooms. Null means nothing suitable stands there.
        var own = Own(perk);
        // Without an own piece the most comfortable one in the catalogue shows what could stand
        // here.
        var shown = own ?? Catalog.Furniture.Where(perk.Belongs).MaxBy(static item => item.Comfort);
        var piece = CardKit.Picture("Piece", back.Node, shown?.Icon, default, new(RoomWidth / 2, FloorHeight + 40), RoomWidth + 4);
        // The tint follows the furniture and not the light, so a working perk can still show a
        // tinted piece.
        if (own == null) piece.Color = missing;

        var paper = Rounder(UIBuild.Panel("Paper", back.Node, note, raycast: false), 22).Rect;
        UIBuild.Stretch(paper, RoomWidth, 12, 12, PlateHeight + 12);
        var words = UIBuild.Stretch(Column(paper, 4, Align.TopLeft), 15, 10, 9, 9);
        // A working desk at level 0 gets no speech bubble, only its text and the bar.
        if (on && perk.Level > 0) Praise(words, perk);
        Line(words, perk.Gives, on ? 28 : 34);
        Space(words);
        if (on) Progress(words, perk.Level);
        if (on) Line(words, perk.Raise, 27, SoftInk);
        else WayThere(words, perk, next);

        // The whole room can be tapped, and the button in a dark room runs the same Go.
        Tappable(back, () => Go(perk));
        // Rooms fade in one after another: the first at once, the sixth after 0.15 seconds.
        place.Add(new CanvasGroup { Alpha = 0 }).FadeTo(1, 0.2f).Delay(0.03f * number).Real().With(place);
    }

    static void Stripe(Node wall, int number, bool on)
    {
        // Each stripe takes the middle half of its sixth of the wall: number 0 runs from 0.25/6 to
        // 0.75/6 of the width. The offsets keep it above the floor and below the name plate.
        var stripe = Square("Stripe", wall, Color.White.With(on ? 0.16f : 0.07f)).Rect;
        (stripe.AnchorMin, stripe.AnchorMax) = (new((number + 0.25f) / StripeCount, 0), new((number + 0.75f) / StripeCount, 1));
        (stripe.OffsetMin, stripe.OffsetMax) = (new(0, FloorHeight), new(0, -PlateHeight));
    }

    // Somebody says what the bonus is worth.
    void Praise(RectNode words, Perk perk)
    {
        var thanks = Filling(UIBuild.Rect("Thanks", words), BubbleHeight);
        Face(thanks, perk.Says);
        var worth = UIKit.Bubble(thanks, perk.Worth, 52);
        (worth.Bold, worth.Color) = (true, PackedInk);
        // The bubble is the parent of the label that comes back; it is laid out again to begin
        // where the face ends.
        var bubble = UIBuild.Stretch((RectNode)worth.Node.Parent!, FaceSize, 0, 24, -6);
        if (bubble.Child("Tail") is RectNode tail) UIBuild.Anchor(tail, default, new(26, 9), new(30, 22)).Pivot = new(0, 1);
        UIBuild.Stretch(Fitted(worth, 26).Rect, 12, 12, 4, 4);
    }

    // What a dark room still wants, and the way there; one of them is the next to light up.
    void WayThere(RectNode words, Perk perk, bool next)
    {
        // Only the suggested perk gets the strong colour and is made the main button, so at most
        // one room stands out.
        var start = Act(words, "StartPerk", perk.Raise, next ? Palette.Coral : Palette.Cream, 0, 118, () => Go(perk), 29);
        if (next) Main(start);
        var label = start.Node.Find<Label>()!;
        WrapText(label, 19, 29, -16);
        // The wide right margin keeps the words clear of the arrow.
        UIBuild.Stretch(label.Rect, 16, 56, 10, 8);
        var arrow = CardKit.Picture("Arrow", UIBuild.Face(start), Catalog.Icon("arrow"), RightMiddle, new(-32, 2), 42);
        arrow.Rect.LocalRotation = Maths.Euler(0, 0, -90);
    }

    // Writes a room's name on the beam over it.
    static void Name(Node room, string title)
    {
        var beam = Square("Beam", room, plate).Rect;
        (beam.AnchorMin, beam.AnchorMax, beam.OffsetMin, beam.OffsetMax) = (new(0, 1), Vector2.One, new(0, -PlateHeight), default);
        var name = UIBuild.Text("Name", beam, Tr.Get(title), 32, Palette.Cream);
        name.Bold = true;
        UIBuild.Stretch(Fitted(name, 22).Rect, 14, 14, 0, 2);
    }

    // Somebody whose face everybody knows; a picture until they have been photographed.
    void Face(RectNode place, ThankedBy who)
    {
        var at = UIBuild.Anchor(UIBuild.Rect("Face", place), LeftMiddle, new(-6, 2), new(FaceSize, FaceSize));
        // The two regulars with the most points among those already met; the list may hold one or
        // none.
        var friends = Shop.Regulars.All.Where(Shop.Regulars.Met).OrderByDescending(Shop.Regulars.Points).Take(2).ToList();
        // Staff need a member whose look the catalogue knows. A friend shows the first regular and
        // a guest the last of the two, which is the same person when only one has been met.
        // Whoever has no face falls through to the icon.
        if (who == ThankedBy.Staff && Shop.Staff.Members.FirstOrDefault() is { } member && Catalog.Look(member.look) is { } look)
            at.Add(new StaffPicture { Look = look, Uniform = Shop.Dressing.Worn });
        else if (who is ThankedBy.Guest or ThankedBy.Friend && friends.Count > 0)
            Portrait(at, who == ThankedBy.Friend ? friends[0] : friends[^1], known: true);
        else CardKit.Picture("Icon", at, Catalog.Icon(IconOf(who)), Middle, default, FaceSize);
    }

    /// <summary>
    /// The last arm catches the van and also any value added to the enum later, which would
    /// silently get the truck.
    /// </summary>
    static string IconOf(ThankedBy who) => who switch
    {
        ThankedBy.Guest => "cash_medium",
        ThankedBy.Staff => "staff",
        ThankedBy.Friend => "book",
        ThankedBy.Garden => "flower",
        ThankedBy.Cat => "cat",
        _ => "truck",
    };

    // Right across a room, from its foot.
    static RectNode Along(Node room, string name, Color color, float foot, float height)
    {
        // Anchored to the room's lower edge: a foot of 96 and a height of 8 fill the band from 96
        // to 104.
        var strip = Square(name, room, color).Rect;
        (strip.AnchorMin, strip.AnchorMax, strip.OffsetMin, strip.OffsetMax) = (default, new(1, 0), new(0, foot), new(0, foot + height));
        return strip;
    }

    static void Progress(RectNode words, int level)
    {
        var bar = Filling(UIKit.Bar(words, Palette.Mint, out var fill), 34);
        // The cast keeps the division from being a whole-number one, which would leave the bar
        // empty below the top tier.
        UIKit.SetBar(fill, Math.Max(0, level) / (float)Flat.LastTier);
        // Only rooms that work get a bar, so a level that isn't above zero here is the desk's 0:
        // it says that it works instead of naming a tier.
        var text = level > 0 ? Tr.F("Basamak {0}", $"{level}/{Flat.LastTier}") : Tr.Get("İşe yarıyor");
        var label = UIBuild.Text("Level", bar, text, 28, Palette.Ink);
        label.Bold = true;
        UIBuild.Stretch(Fitted(label, 16).Rect, 10, 10);
    }

    // The player's finest piece for it.
    HomeItem? Own(Perk perk) =>
        Flat.Placed.Where(placed => (perk.Room < 0 || placed.room == Flat.RoomAt(perk.Room).Id) && Flat.Open(HomeRooms.Index(placed.room)))
            .Select(Flat.Item).OfType<HomeItem>().Where(perk.Belongs).MaxBy(static item => item.Comfort);

    // Goes to the perk's room, where the tray opens at the missing furniture.
    void Go(Perk perk)
    {
        Voice?.Click();
        // A perk for any room carries −1, so it leads to the living room.
        var room = Math.Max(perk.Room, HomeRooms.Living);
        if (!Flat.Open(room))
        {
            // A closed room can't be entered or furnished: its own card takes over, and the stage
            // and tray stay as they are.
            Hud.Lead(new HomeRoomCard(home, room).Show, Show);
            return;
        }
        Hud.CloseModal();
        // From the overview the room has to be entered; from another room the stage only switches,
        // and it does nothing if the room shows already.
        if (home.Stage.Overview) home.Stage.Enter(room);
        else if (room != home.Stage.Room) home.Stage.ShowRoom(room);
        // Comes after the change of room, because the tray chooses its shelf by the room on the
        // stage.
        home.Offer(Wants(perk, room));
    }

    // What furniture the perk still lacks; the cat's corner always takes one more; null: the room itself must become cosier.
    // One that waits in the tray comes before the cheapest.
    HomeItem? Wants(Perk perk, int room)
    {
        // With a fitting piece in place only more comfort in the room helps, so nothing is
        // offered. The cat's perk has no room and skips this test.
        if (perk.Room >= 0 && Own(perk) != null) return null;
        // Leaves out what already stands somewhere and what has no price and no spare copy, as it
        // can't be had. A spare copy ranks as 0, ahead of any price, and an empty result gives
        // null.
        return Catalog.Furniture.Where(item => perk.Belongs(item) && Flat.Offers(room, item))
            .Where(item => !Flat.Placed.Exists(placed => placed.id == item.Id))
            .Where(item => item.Price > 0 || Flat.Spare(item) > 0)
            .MinBy(item => Flat.Spare(item) > 0 ? 0 : item.Price);
    }

    /// <summary>
    /// A share of practically zero, such as a float remainder after subtracting from 1, gets the
    /// wording without a number rather than a claim of 0 percent.
    /// </summary>
    static string Gives(string some, string none, float share) => share > 0.0001f ? Tr.F(some, Percent(Rough(share))) : Tr.Get(none);

    // What makes a room's perk larger.
    string Raise(int room, HomeKind kind, string missing, int tier, Func<int, float> gain, Func<float, string> tell)
    {
        // The obstacles are told in the order they must be overcome: first open the room, then
        // place a first piece of the kind, then raise the tier.
        if (!Flat.Open(room)) return Tr.F("{0} açılınca başlar", Flat.RoomAt(room));
        return Flat.Count(room, kind) == 0 ? Tr.Get(missing) : Next(room, tier, gain, tell);
    }

    // The first tier that gives more than there is already.
    string Next(int room, int tier, Func<int, float> gain, Func<float, string> tell)
    {
        // Skips tiers that bring nothing new; the small margin absorbs float noise. With gains of
        // 0.02, 0.02 and 0.04 at tiers 1 to 3, tier 1 leads to tier 3.
        var more = tier + 1;
        while (more <= Flat.LastTier && gain(more) <= gain(tier) + 0.00001f) more++;
        // No later tier gives more, which can happen before the last tier is reached.
        if (more > Flat.LastTier) return Tr.Get("Bundan iyisi can sağlığı");
        return Tr.F("Keyif {0} olunca {1}", Flat.TierAt(room, more), tell(gain(more)));
    }

    /// <summary>
    /// For figures read at a glance: 0.127 becomes 13 percent here but 12.7 in ExactGain. Below 0.1
    /// both agree, so 0.046 is 4.6 in each. Advice uses the exact form, where neighbouring tiers
    /// may differ by less than a percent.
    /// </summary>
    static string RoundedGain(float share) => "+" + Share(Rough(share));
    static string ExactGain(float share) => "+" + Share(share);

    // Whole percents, or a tenth where that is much.
    static float Rough(float share) => share < 0.1f ? share : MathF.Round(share, 2);

    static string Percent(float share) => Numbers.Short(MathF.Round(share * 100, 1));
    static string Share(float share) => Tr.F("%{0}", Percent(share));
}
