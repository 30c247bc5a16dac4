/// `boards out/`: tasks, neighbours' quests, diary, licences, packing, season card, calendar, mailbox, its wheel, the neighbourhood and the staff in the states that matter, `receipt` if asked for, and which texts can't be read; `boards out/ tasks` only that card.
static class BoardViews
{
    public static int Photograph(string folder, int seed, string language, GrownShop grown, string[] only)
    {
        using var host = new PictureHost(Days.Size.Width, Days.Size.Height, seed);
        Device.Language = language;
        var shop = host.Play(grown, out var hands).Shop;
        hands.Wait(4);
        shop.Hud.CloseModal(quiet: true);
        hands.Wait(1);

        if (Asked("tasks"))
        {
            shop.Quests.OpenQuests();
            var tasks = shop.Quests.Book!.tasks;
            for (var i = 0; i < tasks.Count; i++) tasks[i].progress = i switch { 0 => tasks[i].target * 2 / 3, 3 => 0, _ => tasks[i].target };
            tasks[1].claimed = true;
            Press("TabToday");
            Save("tasks");
            foreach (var task in tasks) task.progress = task.target;
            Save("tasks-done");
            Press("TakeAll");
            hands.Wait(0.12);
            Take("tasks-stamp");
            Save("tasks-full");
            Press("TabQuests");
            Save("quests");
            if (shop.Quests.Book.quests is [var first, ..]) (first.progress, first.doneDay) = (first.target, shop.State.Day);
            Save("quests-done");
            Press("ClaimQuest");
            Save("thanks");
            shop.Hud.CloseModal();
        }
        if (Asked("diary"))
        {
            Diary();
            shop.Notebook.Open();
            Press("Tab2");
            Save("diary");
            Press(CardKeys.Earlier);
            hands.Wait(0.2);
            Take("diary-turns");
            Press(CardKeys.Earlier);
            Save("diary-first");
            shop.Hud.CloseModal();
        }
        if (Asked("licences"))
        {
            shop.State.Data.licenses.RemoveAll(id => id is "candy" or "candy2" or "sushi" or "sushi2" or "deli2" or "pets2");
            foreach (var unit in shop.Grid.Units.Where(unit => unit.Definition.Storage == StorageKind.Candy).ToArray()) shop.Grid.Remove(unit);
            shop.Licensing.Card.Show();
            Save("licences");
            shop.Licensing.Card.ShowAt(Licenses.Find("candy"));
            Save("licences-needs");
            Press("Buy");
            hands.Wait(0.5);
            Take("licences-comes");
            Save("licences-bought");
            shop.Hud.CloseModal();
        }
        if (Asked("staff"))
        {
            foreach (var worker in shop.Hiring.Crew!.Workers.Where(static worker => worker.Data.role is StaffRole.Stocker or StaffRole.Cashier).DistinctBy(static worker => worker.Data.role).ToArray())
            {
                shop.Camera.Roam(shop.Camera.RoamXShowing(worker.Node.Position, 0.5f), instant: true);
                hands.Wait(0.3);
                if (shop.ScreenPoint(worker.Node.Position + new Vector3(0, 0.5f, 0)) is { } at) hands.Tap(at);
                hands.Wait(0.8);
                Take("bubble-" + worker.Data.role);
                hands.Wait(9);
            }
            foreach (var role in StaffRoles.Offered)
            {
                shop.Hiring.ShowBoard(role);
                Save("jobs-" + role);
                shop.Hud.CloseModal();
                if (shop.Staff.HasRoomFor(role)) shop.Hiring.Hire(shop.Staff.Candidates(role)[0]);
                shop.Hud.CloseModal(quiet: true);
            }
            shop.Staff.AddXp(shop.Staff.Of(StaffRole.Manager), StaffRoles.XpToNext(1));
            hands.Wait(3);
            shop.Hiring.Open();
            Press(World.Find("Free_Stocker") != null ? "Free_Stocker" : "Till_Cashier");
            Save("staff-free");
            shop.Hud.CloseModal(quiet: true);
            foreach (var member in shop.Staff.Members.DistinctBy(member => member.role).ToArray())
            {
                shop.Hiring.Open(member);
                Save("staff-" + member.role);
                shop.Hud.CloseModal(quiet: true);
                hands.Wait(0.5);
            }
        }
        if (Asked("wardrobe"))
        {
            shop.Dressing.Open(() => { });
            Save("wardrobe");
            Press("Tab_0");
            Save("wardrobe-sets");
            World.Find("Set_" + Uniforms.All[2].Id)!.Find<Button>()!.Click();
            Save("wardrobe-tried");
            Press("Tab_4");
            Save("wardrobe-shoes");
            shop.Hud.CloseModal(quiet: true);
        }
        if (Asked("packing"))
        {
            var order = new PhoneOrderSave { caller = "ayse", name = shop.Regulars.Find("ayse")!.NameKey, tip = 15, day = shop.State.Day };
            foreach (var good in (string[])["pasta", "cereal", "water_bottle", "sunflower_oil", "candy_bar"]) order.lines.Add(new() { product = good, want = 1, have = 1, price = 200 });
            shop.State.Data.phoneOrder = order;
            new OrderPacking(shop.Phone).Open(order);
            Save("packing");
            foreach (var piece in Pieces()) piece.Click();
            hands.Wait(1.2);
            Take("packing-done");
            hands.Wait(2);
            shop.Hud.CloseModal(quiet: true);
            shop.State.Data.phoneOrder = new();
        }
        if (Asked("phone"))
        {
            shop.Day.Open();
            hands.Wait(3);
            for (int i = 0; i < 9 && !shop.Phone.Ringing; i++) shop.Phone.Ring();
            hands.Wait(2);
            Take("phone-rings");
            shop.Phone.Answer();
            Save("phone-offer");
            Press("Accept");
            hands.Wait(1.5);
            Take("phone-marks");
            shop.Phone.Open();
            Save("phone-order");
            shop.Hud.CloseModal();

            if (shop.Phone.Shelves().FirstOrDefault(static section => section.Fixture.Floor == 1) is { } upstairs)
            {
                var order = shop.Phone.Order!;                                 // the rest of it stands upstairs
                order.lines.RemoveAll(static line => line.have == 0);
                order.lines.Add(new() { product = upstairs.Product!.Id, want = 2, price = 900 });
                hands.Wait(2);
                Take("phone-upstairs");
                shop.Phone.Open();
                Save("phone-upstairs-order");
                shop.Phone.LeadTo(shop.Catalog.Product(order.lines[^1].product)!);
                hands.Wait(4);
                Take("phone-upstairs-there");
            }
        }
        if (Asked("paper"))
        {
            shop.State.Data.lastWeek = new() { key = 1, challenge = "serve", target = 300, progress = 300, done = true, takings = 98_000, served = 334, units = 1412, threeStarDays = 4, bestSeller = "bread", bestUnits = 90 };
            shop.Paper.ShowLast();
            hands.Wait(1);
            Save("paper");
            shop.Hud.CloseModal();
        }
        if (only.Contains("receipt"))                                     // takes a day
        {
            shop.Day.Open();
            hands.Until(() => shop.Sales.Served > 12, 300);
            shop.Day.Close();
            if (!hands.Until(() => shop.Day.AfterHours, 600)) return 1;
            hands.Wait(1);
            hands.Tap(shop.Hud.ScreenOf("Close")!.Value);
            hands.Until(() => shop.Hud.ReceiptOpen, 20);
            hands.Wait(4);
            Take("receipt");
            return 0;
        }
        if (Asked("shop"))
        {
            shop.Season.Add(900);
            hands.Wait(4);
            Take("shop");
        }
        Card("season", shop.Season.Show);
        Card("calendar", shop.Calendar.Open);
        Card("mail", shop.Mail.Open);
        if (Asked("wheel"))
        {
            shop.Mail.Open();
            Press("Wheel");
            Save("wheel");
            Press("Spin");
            hands.Wait(1.5);
            Take("wheel-turns");
            hands.Wait(6);
            Take("wheel-won");
            shop.Hud.CloseModal();
        }
        Card("neighbourhood", shop.Reputation.Open);
        (shop.State.Data.reputation, shop.State.Data.stamps) = (70, 3);
        Card("neighbourhood-ways", shop.Reputation.Open);
        var clothes = shop.Customers.Shoppers.Select(static shopper => string.Join(' ', shopper.Node.Get<PoolBody>()!.Wearing)).ToArray();
        for (var i = 0; i < shop.State.Reviews.recent.Count; i++)
            shop.State.Reviews.recent[i].worn ??= clothes.Length > 0 ? clothes[i % clothes.Length] : "Body_2 Face_B4 Hair_7 Top_33 Bottom_44 Shoes_18 Eyewear_1";
        Card("reviews", shop.Reviews.Show);
        if (Asked("regulars"))
        {
            shop.Notebook.Open();
            Press("Tab1");
            Save("regulars");
            shop.Hud.CloseModal();
        }
        if (Asked("live"))
        {
            shop.Day.Open();
            hands.Wait(4);
            shop.Phone.Ring();
            shop.Thieves.Send();
            var phone = World.Find("CounterPhone")!.Position;
            shop.Camera.Focus(phone + new Vector3(-0.34f, 0.2f, -0.5f), Maths.Euler(7, 34, 0), 44);
            hands.Wait(2.1);
            for (var i = 0; i < 6; i++)
            {
                hands.Wait(0.2);
                Take("phone-" + i);
            }
            shop.Camera.Roam(1);
            for (var i = 0; i < 60 && !shop.State.Data.diary.Exists(static page => page.key!.StartsWith("thief_", StringComparison.Ordinal)); i++)
            {
                hands.Wait(1);
                if (i == 12) Take("thief");
                if (i > 14 && World.Find("Thief") is { } thief && shop.ScreenPoint(thief.Position + new Vector3(0, 0.7f, 0)) is { } at) shop.Thieves.Tap(at);
            }
            hands.Wait(8);
            shop.Notebook.Open();
            Press("Tab2");
            Save("diary-thief");
            shop.Hud.CloseModal();
        }
        return 0;

        bool Asked(string name) => only.Length == 0 || only.Contains(name);

        void Card(string name, Action open)
        {
            if (!Asked(name)) return;
            open();
            Save(name);
            shop.Hud.CloseModal();
            hands.Wait(0.5);
        }

        /// Pages of a shop that has lived through something, and photographs of what stands there.
        void Diary()
        {
            shop.State.Data.diary.RemoveAll(page => page.key != "opened");
            var counter = GroundFloor.MainTill;
            shop.Diary.Write("first_sale", Tr.Get("İlk satış! Kasanın sesi kulağıma pek hoş geldi."), "till", at: counter + new Vector3(0, 0, 0.75f));
            hands.Wait(6);
            shop.Diary.Write("first_feed", Tr.Get("İlk kez kendi kabımdan yedim. Teşekkür niyetine bir göz kırptım."), "cat", at: PhotoSubject.Of(shop.Cat?.Node, PhotoSubject.Small));
            hands.Wait(6);
            shop.Rain.Morning();                                          // on day 22 it snows for the first time
            hands.Wait(6);
            shop.Diary.Write("first_license", Tr.F("İlk lisans: {0}. Raflar çeşitlendi.", Licenses.Find("snacks")!.Name), "clipboard");
            if (shop.Hiring.Crew?.Workers.FirstOrDefault() is { } worker)
                shop.Diary.Write("first_staff", Tr.F("{0} aramıza katıldı. Artık bir ekibiz.", worker.Data.Shown), "staff", at: PhotoSubject.Of(worker.Node));
            hands.Wait(6);
            shop.Diary.Write("first_quest", Tr.F("İlk mahalle görevimizi bitirdik: {0} çok sevindi!", shop.Regulars.All[0].Name), "home");
            shop.Diary.Write("toy_post", Tr.F("Bana {0} aldılar. Hemen sahiplendim.", Tr.Lowered(CatToys.All[0].Name)), "cat", at: new PhotoSubject(GroundFloor.ScratchPost, Size: 0.75f));
            hands.Wait(8);
        }

        List<ParcelPiece> Pieces()
        {
            List<ParcelPiece> pieces = [];
            shop.Hud.OpenCard!.Gather(pieces, inactive: false);
            return pieces;
        }

        void Press(string name)
        {
            hands.Wait(0.6);
            List<Button> all = [];
            shop.Hud.OpenCard?.Gather(all, inactive: false);
            if (all.Find(button => button.Node.Name == name) is { } found) found.Click();
            else Console.WriteLine($"no {name} on {string.Join(' ', all.Select(button => button.Node.Name))}");
            hands.Wait(0.05);
        }

        void Save(string name)
        {
            hands.Wait(1.6);
            Take(name);
        }

        void Take(string name) => host.TakeCard(shop, hands, folder, name);
    }
}
