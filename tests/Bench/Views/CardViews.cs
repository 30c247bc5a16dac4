/// `views out/`: prices, order settings, walls and floors, gifts, order sheet, storeroom, town projects and home bonuses in the states that matter, as somebody finds them after weeks, and which texts can't be read; `views out/ prices` only that card. `views out/ cost`: how long each takes to open, the first time and again, `cost prices oven` only these; `wait`: how soon the staff card is whole after a start.
static class CardViews
{
    public static int Photograph(string folder, int seed, string language, GrownShop grown, string[] only)
    {
        if (only.Contains("cost"))                                        // measured as players get it, in a window that no GPU draws
        {
            QuickStart.Begin();
            Screen.Samples = 1;
        }
        using var host = new PictureHost(Days.Size.Width, Days.Size.Height, seed) { Repeats = !only.Contains("cost") };
        Device.Language = language;
        var shop = host.Play(grown, out var hands).Shop;
        if (only.Contains("wait"))
        {
            DrawPhase.Unwatched = false;
            shop.Hud.CloseModal(quiet: true);
            hands.Wait(0.5);
            shop.Hiring.Open();
            var frames = 0;
            for (; frames < 600 && Missing() > 0; frames++) host.Step(1 / 60.0);
            Console.WriteLine($"the staff card right after the start: all {shop.Staff.Members.Count} portraits show after {frames} frames");
            return 0;

            int Missing()
            {
                List<InTurn> waiting = [];
                shop.Hud.OpenCard!.Gather(waiting, inactive: false);
                return waiting.Count(static one => one.Enabled);
            }
        }
        hands.Wait(4);
        shop.Hud.CloseModal(quiet: true);
        hands.Wait(1);
        if (only.Contains("cost"))
        {
            DrawPhase.Unwatched = false;
            hands.Wait(2);                                                // the shop itself has been drawn before
            foreach (var turn in (string[])["first", "again"])
            {
                Time("prices", shop.Pricing.Open);
                Time("order settings", shop.Hiring.OpenOrderRules);
                Time("order sheet", shop.Ordering.OpenOrders);
                Time("storeroom", shop.Storeroom.OpenFromOrders);
                Time("town projects", shop.Projects.OpenCard);
                Time("shop stars", shop.Reputation.Open);
                Time("keepsakes", shop.Keepsakes.Open);
                Time("oven", new BakeCard(shop.Bakery).Show);
                Time("home bonuses", () => new HomePerksCard(shop.Home).Show());
                Time("tasks", shop.Quests.OpenQuests);
                Time("licences", shop.Licensing.Card.Show);
                Time("notebook", shop.Notebook.Open);
                Time("season", shop.Season.Show);
                Time("calendar", shop.Calendar.Open);
                Time("mailbox", shop.Mail.Open);
                Time("reviews", shop.Reviews.Show);
                Time("walls and floor", () => shop.Finishes.Open());
                Time("gifts", shop.Window.Open);
                Time("staff", () => shop.Hiring.Open());
                Time("wardrobe", () => shop.Dressing.Open(() => { }));
                Time("job board", () => shop.Hiring.ShowBoard(StaffRole.Stocker));
                Time("cat", shop.CatCare.OpenCorner);
                Time("receipt", () =>
                {
                    var report = new DayReport { Day = shop.State.Day, StockStart = 100, Takings = 31240, Purchases = 5000, Wages = 800, Electricity = 300, GardenCents = 300, Rating = 4.6f, Reputation = 3, Stars = 3, Bonus = 3124 };
                    foreach (var good in shop.Catalog.Products.Take(4)) (report.Sold[good], report.Missed[good]) = (3, 1);
                    shop.Book.Card.Show(report, () => { });
                });

                void Time(string card, Action open)
                {
                    if (only.Length > 1 && !only.Contains(card.Split(' ')[^1])) return;
                    var (frames, built) = (new double[200], 0.0);
                    for (var i = 0; i < frames.Length; i++)
                    {
                        var before = Worked();
                        if (i == 0) open();
                        if (i == 0) built = Worked() - before;
                        host.Step(1 / 60.0);
                        frames[i] = Worked() - before;
                    }
                    Console.WriteLine(FormattableString.Invariant($"{turn} {card}: opens in {frames[0]:0} ms ({built:0} to build), worst after {frames.Skip(1).Max():0} ms (frame {Array.IndexOf(frames, frames.Skip(1).Max())}), usual {frames.Order().ElementAt(100):0} ms"));
                    shop.Hud.CloseModal(quiet: true);
                    hands.Wait(1);
                }
            }
            return 0;
        }

        if (only.Contains("courier"))
        {
            shop.Ordering.PlaceOrder(shop.Catalog.Products.Where(shop.Ordering.Orderable).Take(4).Select(static good => KeyValuePair.Create(good, 1)));
            if (!hands.Until(static () => World.Find("Courier").Alive, 60)) return 1;
            DrawPhase.Unwatched = false;
            for (var i = 0; i < 8; i++)
            {
                hands.Wait(0.7);
                if (World.Find("Courier") is not { Alive: true } courier) break;
                shop.Camera.Roam(courier.Position.X);
                host.Take(folder, $"courier-{i}");
            }
            return 0;
        }

        if (only.Contains("faces"))
        {
            // each neighbour's own face in all moods, side by side
            var card = shop.Hud.OpenModal(new(1760, 960));
            var faces = shop.Regulars.All.DistinctBy(static someone => someone.Look.Face).ToArray();
            for (var i = 0; i < faces.Length; i++)
                for (var mood = Mood.Delighted; mood <= Mood.Cross; mood++)
                    Guest.Put(card, 100 + 170 * i, 130 + 225 * (int)mood, 220).Show(faces[i], mood);
            hands.Wait(20);
            Take("faces");
            return 0;
        }

        if (Asked("prices"))
        {
            shop.Pricing.Open();
            Save("prices");
            Press("Plus", 2);
            Save("prices-dear");
            Press("Plus", 2);
            Save("prices-toodear");
            Press("Minus", 7);
            Save("prices-cheap");
            shop.Hud.CloseModal();
            new PriceCard(shop).Show(shop.Grid.Units.First(unit => unit.Sections.Select(section => section.Product).Distinct().Count() > 3));
            Save("prices-shelf");
            shop.Hud.CloseModal();
        }
        if (Asked("rules"))
        {
            var goods = shop.Catalog.Products.Where(shop.Ordering.Orderable).ToArray();
            var rules = shop.Stock.OrderRules;
            rules.SetOwn(goods[2], 2);
            rules.SetOwn(goods[12], 4);
            rules.SetAuto(goods[9], false);
            shop.Hiring.OpenOrderRules();
            Save("rules-switch");
            Press("Details");
            hands.Wait(1);
            Press("Goods_" + goods[2].Id);
            Save("rules");
            shop.Hud.CloseModal();
            new BakeRulesCard(shop.Bakery).Show(null);
            hands.Wait(1);
            Press("Details");
            Save("rules-oven");
            shop.Hud.CloseModal();
        }
        if (Asked("finishes"))
        {
            shop.Finishes.Open();
            Save("finishes");
            foreach (var style in (string[])[ShopStyle.Walls[7].Name, ShopStyle.Lowers[3].Name, ShopStyle.Floors[2].Name]) Press("Swatch_" + style);
            Save("finishes-tried");
            shop.Hud.CloseModal();
            if (shop.OpenFloors > 2)
            {
                shop.Camera.GoToFloor(2);
                hands.Wait(4);
                shop.Finishes.Open();
                Save("finishes-upstairs");
                shop.Hud.CloseModal();
                shop.Camera.GoToFloor(0);
                hands.Wait(4);
            }
        }
        if (Asked("gifts"))
        {
            shop.Window.Open();
            Save("gifts");
            shop.Hud.CloseModal();
            shop.Favours.CashTaken = 2;
            shop.State.Data.expressTickets = 3;
            hands.Wait(1);
            shop.Window.Open();
            Save("gifts-later");
            shop.Hud.CloseModal();
        }
        if (Asked("orders"))
        {
            // one product sold out, one nearly, one only on its shelf, one asked for, one on its way; and one without a shelf
            ProductDefinition[] goods = [.. shop.Catalog.Products.Where(shop.Ordering.Orderable).Take(6)];
            foreach (var (good, left) in goods.Zip((int[])[10, 0, 2, 10, 10, 0]))
                foreach (var section in shop.Grid.Units.SelectMany(static unit => unit.Sections).Where(section => section.Product == good).ToArray()) section.Restore(good, left);
            shop.State.Pile.RemoveAll(box => box.product == goods[1].Id || box.product == goods[2].Id);
            shop.Regulars.SetRequest(shop.Regulars.All[0], goods[3], 2, shop.State.Day + 1);
            shop.Orders.Add(goods[5], 2, 100);
            hands.Wait(1);
            shop.Ordering.Sheet.ShowBack();
            hands.Wait(1);
            Press("Plus", 4);
            hands.Wait(0.2);
            Take("orders-hop");
            shop.Hud.Refuse(Tr.Get("Depo dolu: önce rafları doldur ya da depoyu büyüt"));
            Save("orders-told");
            shop.Hud.CloseModal();
            shop.Storeroom.OpenFromOrders();
            Save("storeroom");
            shop.Hud.CloseModal();
        }
        if (Asked("projects"))
        {
            shop.Projects.OpenCard();
            hands.Wait(4);
            Save("projects");
            PressNth("Tile", 2);
            Save("projects-grows");
            hands.Wait(3);
            PressNth("Tile", 1);
            hands.Wait(3);
            Save("projects-other");
            if (shop.Projects.Next != null) Press("Buy");
            hands.Wait(4);
            Save("projects-bought");
            shop.Hud.CloseModal();
        }
        if (Asked("perks"))
        {
            new HomePerksCard(shop.Home).Show();
            Save("perks-new");
            shop.Hud.CloseModal();
            var flat = shop.Home.Flat;
            flat.Save.visits = 5;
            foreach (int room in (int[])[HomeRooms.Living, HomeRooms.Bedroom, HomeRooms.Kitchen])
            {
                flat.OpenUp(room);
                HomeViews.Furnish(shop, room);
            }
            shop.State.Perks.Recompute();
            new HomePerksCard(shop.Home).Show();
            Save("perks");
            shop.Hud.CloseModal();
        }
        return 0;

        // of this thread alone, in milliseconds: neither other work on the machine counts nor the compiler, which a published game has behind it
        static double Worked() => double.Parse(File.ReadAllText("/proc/thread-self/schedstat").Split(' ')[0], CultureInfo.InvariantCulture) / 1e6 - System.Runtime.JitInfo.GetCompilationTime(currentThread: true).TotalMilliseconds;

        bool Asked(string name) => only.Length == 0 || only.Contains(name);

        void Press(string name, int times = 1)
        {
            for (var i = 0; i < times; i++)
            {
                List<Button> all = [];
                shop.Hud.OpenCard!.Gather(all, inactive: false);
                all.Find(button => button.Node.Name == name)!.Click();
                hands.Wait(0.05);
            }
        }

        void PressNth(string name, int which)
        {
            List<Button> all = [];
            shop.Hud.OpenCard!.Gather(all, inactive: false);
            all.Where(button => button.Node.Name == name).ElementAt(which).Click();
        }

        void Save(string name)
        {
            hands.Wait(1.6);
            Take(name);
        }

        void Take(string name) => host.TakeCard(shop, hands, folder, name);
    }
}
