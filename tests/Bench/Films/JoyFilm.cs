/// <summary>`joy out/ first`: a new player's first sale.
/// `joy out/`, or only `licence level cashier record album room storey project birthday phone evening`, or a town project's id:
/// the big moments of a shop, a picture every 0.3 seconds, and what is heard.</summary>
static class JoyFilm
{
    const double PictureEvery = 0.3;                                      // seconds from picture to picture
    const double SettleSeconds = 4;                                       // seconds
    const int ShortPictures = 9;                                          // of a short moment
    const int LongPictures = 20;                                          // pictures of any other moment
    const int EveningPictures = 34;                                       // pictures of the evening
    const int CrowdedShop = 12;                                           // shoppers

    /// <summary>
    /// Played in this order in one shop, so a moment meets what the former ones left. The evening
    /// stands last because it closes the day.
    /// </summary>
    static readonly string[] all =
    [
        "licence", "level", "record", "album", "cashier", "storey", "project", "birthday", "room", "phone", "evening",
    ];

    public static int Photograph(string folder, int seed, string language, GrownShop grown, string[] only)
    {
        using var host = new PictureHost(Days.Size.Width, Days.Size.Height, seed);
        Device.Language = language;
        // Branches off before the grown shop is built, since the first sale needs a new player.
        if (only is ["first"]) return FirstSale(host, folder);
        var shop = host.Play(grown, out var hands, staffed: true).Shop;
        hands.Wait(SettleSeconds);
        shop.Hud.CloseModal(quiet: true);
        // Money for the licence, the storey and the projects that Begin buys.
        shop.Purse.Earn(9_000_000, MoneyReason.Cheat);
        shop.Day.Open();
        // The result isn't looked at: after 120 seconds the filming starts with fewer shoppers.
        hands.Until(() => shop.People.Present >= CrowdedShop, 120);
        foreach (var name in only.Length > 0 ? only : all)
        {
            // Lets the last celebration and its cards go first, so they don't run into the next
            // moment's pictures and sound.
            hands.Until(() => !shop.Joy.Celebrating && !shop.Hud.ModalOpen, 30);
            hands.Wait(1);
            // Listens from before Begin, while the pictures start after it: what sounds during
            // Begin's waits is in the recording but not in the pictures.
            var ear = new MomentEar();
            Begin(name, shop, hands);
            for (var i = 0; i < Lasts(name); i++)
            {
                hands.Wait(PictureEvery);
                host.Take(folder, $"{name}-{i:00}");
                // Once per moment, at the fifth picture, about 1.5 seconds in: what the view costs
                // to draw then.
                if (i == 4) Console.WriteLine($"{name}: {shop.View.Draws().Length} draws, {shop.View.Draws().Sum(Drawn.Triangles)} triangles");
            }
            ear.Tell(folder, name);
            shop.Hud.CloseModal(quiet: true);
        }
        return 0;
    }

    static int FirstSale(PictureHost host, string folder)
    {
        var hands = new Hands(host);
        var player = new ShopRobot(hands);
        DrawPhase.Unwatched = true;
        player.Begin();
        // The robot plays until the guide reaches the first sale; if that takes over 200 seconds,
        // it ends with 1 and no picture.
        if (!player.Until(() => player.Shop.Guide.FirstDay!.Step == GuideStep.FirstSale, 200)) return 1;
        for (var i = 0; i < LongPictures; i++)
        {
            hands.Wait(PictureEvery);
            host.Take(folder, $"first-{i:00}");
        }
        return 0;
    }

    // Pictures.
    static int Lasts(string name) => name switch
    {
        "record" or "album" or "licence" or "room" => ShortPictures,
        "evening" => EveningPictures,
        _ => LongPictures,
    };

    /// <summary>
    /// Brings the moment about and returns without waiting for its end, so that Photograph can film
    /// it. A name that isn't listed is taken for a town project's id.
    /// </summary>
    static void Begin(string name, ShopDirector shop, Hands hands)
    {
        switch (name)
        {
            case "licence":
                var license = Licenses.Chain(0)[^1];
                // Taken away first, so that it can be bought even if the grown shop holds it.
                shop.State.Data.licenses.Remove(license.Id);
                shop.Licensing.Card.ShowAt(license);
                hands.Wait(1);
                hands.Tap(CardKit.ScreenRect((RectNode)World.Find("Buy")!).Center);
                hands.Wait(1.5);
                shop.Hud.CloseModal(quiet: true);                         // the goods show themselves in the shop
                break;
            case "level": shop.Levels.OnReached(12, [.. shop.Catalog.Units.Skip(3).Take(5)]); break;
            case "record": shop.Joy.Record(42); break;
            case "album": shop.Joy.AlbumSet(StorageKind.Cold, Tr.Get("Soğuk dolap"),
                Tr.F("{0} seti tamam! +{1} ve kupa rafına bir kupa", Tr.Get("Soğuk dolap"), Money.Whole(ProductAlbum.SetCoins))); break;
            // Relies on at least one member of staff: Members[0] fails on an empty list.
            case "cashier": shop.Joy.FirstCashier(shop.Staff.Members[0],
                Page("first_cashier", Tr.F("{0} aramıza katıldı. Artık bir ekibiz.", shop.Staff.Members[0].Shown))); break;
            case "birthday": shop.Joy.Birthday(2, Page("anniversary_2", Tr.F("Bugün yıl dönümümüz! Komşular kapıya çiçek bıraktı: dükkânın {0}. yılı.", 2))); break;
            case "room":
                shop.Home.Enter();
                hands.Wait(2);
                shop.Home.OpenRoom(HomeRooms.Kitchen);
                break;
            case "project":
                // Picks the first that isn't owned yet, and throws if there is none.
                shop.Projects.Buy(TownProject.All.First(project => !shop.Projects.Owns(project)));
                break;
            case "evening":                                               // a level as the last one leaves, then the cat's words
                shop.Day.Close();
                shop.State.Data.afterHoursHints = 0;
                hands.Until(() => shop.Day.AfterHours || shop.People.Present == 0, 500);
                shop.Levels.OnReached(12, [.. shop.Catalog.Units.Skip(3).Take(5)]);
                break;
            case "phone":                                                 // in a rush
                hands.Until(() => shop.Rush.On, 400);
                hands.Wait(3);
                // Rings again, up to nine times, until the phone does ring; one call needn't be
                // enough.
                for (var i = 0; i < 9 && !shop.Phone.Ringing; i++) shop.Phone.Ring();
                hands.Wait(1.5);
                shop.Phone.Answer();
                break;
            case "storey":
                // With floors numbered from 0, the count of open ones is the number of the next:
                // with 2 open, floors 0 and 1, it is floor 2.
                var floor = shop.OpenFloors;
                shop.Camera.GoToFloor(floor, instant: true);
                hands.Wait(1.5);
                shop.Hud.CloseModal(quiet: true);
                shop.Storeys.Buy(floor);
                break;
            default:
                var wanted = TownProject.All.FirstOrDefault(project => project.Id == name) ?? throw new ArgumentException(name);
                // Drops the project from the save, so that one already owned can be bought again;
                // an unknown id has thrown by now.
                shop.State.Data.projects.Remove(wanted.Id);
                shop.Projects.Buy(wanted);
                break;
        }

        DiaryEntry? Page(string key, string text) => shop.Diary.Write(key, text, "star");
    }
}
