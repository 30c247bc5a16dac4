/// <summary>`boards out/`: tasks, neighbours' quests, diary, licences, staff, packing, season card, calendar, mailbox,
/// and the neighbourhood in the states that matter, and which texts can't be read;
/// `boards out/ tasks` only that card, `receipt` after a day.</summary>
sealed class BoardViews : CardStates
{
    /// <summary>
    /// The name is what the command line asks for and needn't match the pictures: `shop` shows the
    /// season won, and one action can leave several pictures under names of its own.
    /// </summary>
    protected override (string, Action)[] All =>
    [
        ("tasks", Tasks), ("diary", Diary), ("licences", LicenseCard), ("staff", Staff), ("wardrobe", Wardrobe), ("packing", Packing), ("phone", Phone), ("paper", Paper), ("shop", SeasonWon),
        ("season", Season), ("calendar", Calendar), Card("mail", Shop.Mail.Open), ("neighbourhood", Neighbourhood), ("reviews", Reviews), ("regulars", Regulars),
        ("live", Live), ("coupon", Coupon), ("shelf", NewShelf),
    ];

    /// <summary>
    /// Kept apart from the cards above because it has to play a day of trading first.
    /// </summary>
    protected override (string, Action)[] Long => [("receipt", Receipt)];

    // All that the order's foot can say at once: a staff discount, a coupon and what remains.
    void Coupon()
    {
        // Set before the sheet is shown, so its foot has the coupon to count in. Four open
        // products, one of each, give it a sum to work on.
        Shop.State.Data.orderCoupon = 10;
        foreach (var product in Shop.Catalog.Products.Where(Shop.ProductOpen).Take(4)) Shop.Ordering.Sheet.AddToCart(product, 1, toast: false);
        Shop.Ordering.Sheet.Show();
        Save("coupon");
    }

    // On trial where the hand leads, then in the finger, then down.
    void NewShelf()
    {
        var kind = Shop.Catalog.Unit("wall_shelf")!;
        // First throws if no wall unit stands on the ground floor, even when there is room and
        // nothing has to go.
        var stands = Shop.Grid.Units.First(static unit => unit.Kind.Lane == Lane.Wall && unit.Floor == 0);
        // A negative answer means no free place, so one standing unit makes way; otherwise there
        // would be nowhere to lead to.
        if (Shop.Grid.FirstFree(kind, 0) < 0) Shop.Grid.Remove(stands);
        Shop.NextGoal.LeadTo(kind);
        Hands.Wait(2);
        TakePicture("shelf-trial");
        // Aims one unit above the free spot. The place must exist and be in view, or one of the
        // two `!.Value` throws.
        var spot = Shop.ScreenPoint(Shop.NextGoal.FreeSpot(kind)!.Value + new Vector3(0, 1, 0))!.Value;
        // Beginning, moving and ending at the same point sets the shelf down just where the hand
        // leads.
        Shop.Editing.Build.BeginNew(kind, spot);
        Shop.Editing.Build.MoveNew(spot);
        Hands.Wait(0.5);
        TakePicture("shelf-carried");
        Shop.Editing.Build.EndNew(spot);
        Hands.Wait(1);
        TakePicture("shelf-stands");
        // Leaves the building mode, so that it doesn't carry over into whatever is shown next.
        Shop.Modes.Leave();
    }

    void Tasks()
    {
        Shop.Quests.OpenQuests();
        var book = Shop.Quests.Book!;
        // Gives one card every state: the first task two thirds done (20 of 30), the fourth
        // untouched, the others full, and the second of those claimed below.
        for (var i = 0; i < book.tasks.Count; i++)
            book.tasks[i].progress = i switch { 0 => book.tasks[i].target * 2 / 3, 3 => 0, _ => book.tasks[i].target };
        book.tasks[1].claimed = true;
        Press("TabToday");
        Save("tasks");
        foreach (var task in book.tasks) task.progress = task.target;
        Save("tasks-done");
        Press("Claim");
        // Short enough to catch the stamp while it is still coming down.
        Hands.Wait(0.12);
        TakePicture("tasks-stamp");
        // The number is taken after the first claim, so neither that task nor the one marked as
        // claimed beforehand is pressed for again.
        Press("Claim", book.tasks.Count(static task => !task.claimed));
        Press("TakeBonus");
        Save("tasks-full");
        Press("TabQuests");
        Save("quests");
        // A book without quests is passed over here. With one, the first gets its full progress
        // and today as the day it was done.
        if (book.quests is [var first, ..]) (first.progress, first.doneDay) = (first.target, Shop.State.Day);
        Save("quests-done");
        Press("ClaimQuest");
        Save("thanks");
    }

    void Diary()
    {
        FillDiary();
        Shop.Notebook.Open();
        Press("Tab2");
        Save("diary");
        Press(CardKeys.Earlier);
        // Catches the page in the middle of turning; the picture after it shows the page that was
        // turned to.
        Hands.Wait(0.2);
        TakePicture("diary-turns");
        Save("diary-first");
    }

    // Pages of a shop that has lived through something, and photographs of what stands there.
    void FillDiary()
    {
        var diary = Shop.Diary;
        // Keeps only the opening page, so that what the shop wrote earlier doesn't mix with the
        // pages written here.
        Shop.State.Data.diary.RemoveAll(page => page.key != "opened");
        diary.Write("first_sale", Tr.Get("İlk satış! Kasanın sesi kulağıma pek hoş geldi."), "till",
            at: GroundFloor.MainTill + new Vector3(0, 0, 0.75f));
        Hands.Wait(6);
        Shop.CatCare.FeedFromCard();
        // This page isn't written here: feeding the cat brings it about, so the wait lasts until
        // the diary tells of it, 60 s at most.
        Hands.Until(() => diary.Tells("first_feed"), 60);
        Hands.Wait(6);
        Shop.Rain.Morning();                                              // on day 22 it snows for the first time
        Hands.Wait(6);
        diary.Write("first_license", Tr.F("İlk ruhsatımız: {0}. Raflar şenlendi.", Licenses.Find("snacks")!.Name), "licence");
        // With nobody in the crew this page is left out, as there is no one to name or to
        // photograph.
        if (Shop.Hiring.Crew?.Workers.FirstOrDefault() is { } worker)
            diary.Write("first_staff", Tr.F("{0} aramıza katıldı. Artık bir ekibiz.", worker.Data.Shown), "staff",
                at: PhotoSubject.Of(worker.Node));
        Hands.Wait(6);
        diary.Write("first_quest", Tr.F("İlk ricayı yerine getirdik: {0} çok sevindi!", Shop.Regulars.All[0].Name), "home");
        Hands.Until(() => Shop.Cat!.AtHome, 60);
        // The cat has to be at home first, and the toys are emptied so that the post counts as
        // newly bought. The 20 s after it leave time for what follows from the purchase.
        Shop.State.Data.catToys!.Clear();
        Shop.CatCare.BuyToy(CatToys.Post);
        Hands.Wait(20);
    }

    void LicenseCard()
    {
        // Takes away licences the shop may already hold, so the card has some left to sell; candy
        // is the one bought below.
        Shop.State.Data.licenses.RemoveAll(id => id is "candy" or "candy2" or "sushi" or "sushi2" or "deli2" or "pets2");
        // Candy shelves go along with their licence. The copy is needed because Remove changes the
        // units the loop would be walking over.
        foreach (var unit in Shop.Grid.Units.Where(unit => unit.Kind.Storage == StorageKind.Candy).ToArray()) Shop.Grid.Remove(unit);
        Save("licences", Shop.Licensing.Card.Show);
        Save("licences-needs", () => Shop.Licensing.Card.ShowAt(Licenses.Find("candy")));
        Press("Buy");
        Hands.Wait(0.5);
        TakePicture("licences-comes");
        Save("licences-bought");
    }

    void Staff()
    {
        // At most one stocker and one cashier. The list is fixed beforehand, because the shop goes
        // on living during the waits in the loop.
        foreach (var worker in Shop.Hiring.Crew!.Workers.Where(static worker => worker.Data.role is StaffRole.Stocker or StaffRole.Cashier).DistinctBy(static worker => worker.Data.role).ToArray())
        {
            Shop.Camera.Roam(Shop.Camera.RoamXShowing(worker.Node.Position, 0.5f), instant: true);
            Hands.Wait(0.3);
            // A worker who has no point on the screen isn't tapped, but the picture is taken all
            // the same.
            if (Shop.ScreenPoint(worker.Node.Position + new Vector3(0, 0.95f, 0)) is { } at) Hands.Tap(at);
            Hands.Wait(0.8);
            TakePicture("bubble-" + worker.Data.role);
            Hands.Wait(9);
        }
        // Shows the board for each role first and then hires the first candidate where there is
        // room, so the cards further down have a member to show for as many roles as possible.
        foreach (var role in StaffRoles.Offered)
        {
            Save("jobs-" + role, () => Shop.Hiring.ShowBoard(role));
            Shop.Hud.CloseModal();
            if (Shop.Staff.HasRoomFor(role)) Shop.Hiring.Hire(Shop.Staff.Candidates(role)[0]);
            Shop.Hud.CloseModal(quiet: true);
        }
        // As many points as level 1 needs for the next one, given before the staff cards are
        // opened.
        Shop.Staff.AddXp(Shop.Staff.Of(StaffRole.Manager), StaffRoles.XpToNext(1));
        Hands.Wait(3);
        Shop.Hiring.Open();
        // Which of the two buttons exists depends on how the crew is placed, so the free stocker
        // is tried first and the cashier at the till is the fallback.
        Press(World.Find("Free_Stocker") != null ? "Free_Stocker" : "Till_Cashier");
        Save("staff-free");
        foreach (var member in Shop.Staff.Members.DistinctBy(static member => member.role).ToArray())
        {
            // Closes the card of the member before, so that each one is opened afresh.
            Leave();
            Save("staff-" + member.role, () => Shop.Hiring.Open(member));
        }
    }

    void Wardrobe()
    {
        Save("wardrobe", () => Shop.Dressing.Open(static () => { }));
        Press("Tab_0");
        Save("wardrobe-sets");
        // Clicked directly through its node, whose name is made from the id of the third uniform.
        // Either `!` throws if the set or its button isn't there.
        World.Find("Set_" + Uniforms.All[2].Id)!.Find<Button>()!.Click();
        Save("wardrobe-tried");
        Press("Tab_4");
        Save("wardrobe-shoes");
    }

    void Packing()
    {
        // An order made by hand, with everything already found (one wanted, one had), so it can be
        // packed without walking the shop.
        var order = new PhoneOrderSave { caller = "ayse", name = Shop.Regulars.Find("ayse")!.NameKey, tip = 15, day = Shop.State.Day };
        foreach (var good in (string[])["pasta", "cereal", "water_bottle", "sunflower_oil", "candy_bar"])
            order.lines.Add(new() { product = good, want = 1, have = 1, price = 200 });
        Shop.State.Data.phoneOrder = order;
        var all = order.lines;
        // A list of its own with just the first line, so `all` keeps its five and can be put back
        // for the second picture.
        order.lines = all[..1];
        Save("packing-one", () => new OrderPacking(Shop.Phone).OpenBoard(order));
        Shop.Hud.CloseModal(quiet: true);
        order.lines = all;
        Save("packing", () => new OrderPacking(Shop.Phone).OpenBoard(order));
        // One click for each piece on the card packs the whole parcel.
        foreach (var piece in OnCard<ParcelPiece>()) piece.Click();
        Hands.Wait(1.2);
        TakePicture("packing-done");
        Hands.Wait(2);
        Shop.Hud.CloseModal(quiet: true);
        // An empty order takes the place of the made-up one, or the phone's own pictures would
        // start with it.
        Shop.State.Data.phoneOrder = new();
    }

    void Phone()
    {
        Shop.Day.Open();
        Hands.Wait(3);
        // One call may not be enough to make it ring, so it is tried up to nine times.
        for (int i = 0; i < 9 && !Shop.Phone.Ringing; i++) Shop.Phone.Ring();
        Hands.Wait(2);
        TakePicture("phone-rings");
        Save("phone-offer", Shop.Phone.Answer);
        Press("Accept");
        Hands.Wait(1.5);
        TakePicture("phone-marks");
        Save("phone-order", Shop.Phone.Open);
        Press("GiveUp");
        Save("phone-order-asks");
        // Closes the question without an answer, so the order still stands; the part below goes on
        // with it.
        Shop.Hud.CloseModal();

        // A shop without shelves on floor 1 has nothing more to show, and the pictures end here.
        if (Shop.Phone.Shelves().FirstOrDefault(static section => section.Unit.Floor == 1) is not { } upstairs) return;
        var order = Shop.Phone.Order!;                                    // the rest of it stands upstairs
        // Drops the lines nobody has started on, so that what remains to be fetched is the one
        // product upstairs, added last. LeadTo below relies on that place when it takes lines[^1].
        order.lines.RemoveAll(static line => line.have == 0);
        order.lines.Add(new() { product = upstairs.Product!.Id, want = 2, price = 900 });
        Hands.Wait(2);
        TakePicture("phone-upstairs");
        Save("phone-upstairs-order", Shop.Phone.Open);
        Shop.Phone.LeadTo(Shop.Catalog.Product(order.lines[^1].product)!);
        Hands.Wait(4);
        TakePicture("phone-upstairs-there");
    }

    void Paper()
    {
        // A finished week put in by hand, with the challenge at 300 of 300, so that no week has to
        // be played first.
        Shop.State.Data.lastWeek = new() { key = 1, challenge = "serve", target = 300, progress = 300, done = true, takings = 98_000, served = 334, units = 1412, threeStarDays = 4, bestSeller = "bread", bestUnits = 90 };
        Shop.Paper.ShowLast();
        Hands.Wait(1);
        Save("paper");
    }

    void Season()
    {
        Save("season", Shop.SeasonStamps.Show);
        Shop.Hud.CloseModal(quiet: true);
        // Earned the usual way, through Add, while the two states below are set outright.
        Shop.SeasonStamps.Add(700);
        Save("season-gifts", Shop.SeasonStamps.Show);
        Shop.Hud.CloseModal(quiet: true);
        foreach (var (stamps, name) in ((int, string)[])[(10, "season-ten-gifts"), (SeasonPrizes.Stamps, "season-all-gifts")])
        {
            // Replaces the points and doesn't add to them, so each card shows exactly this many
            // stamps: ten are 10 * PointsPerStamp.
            Shop.State.Data.seasonPoints = stamps * SeasonPrizes.PointsPerStamp;
            Save(name, Shop.SeasonStamps.Show);
            Shop.Hud.CloseModal(quiet: true);
        }
    }

    void SeasonWon()
    {
        // Earned in the open shop with no card showing; the picture four seconds later is of the
        // shop itself.
        Shop.SeasonStamps.Add(900);
        Hands.Wait(4);
        TakePicture("shop");
    }

    // On a morning that told nothing, a single thing, and more than its note shows.
    void Calendar()
    {
        (string?, string)[] told =
        [
            (TodayNote.PaidIcon, Tr.F("Dünkü görevlerin ödülü kasaya eklendi: +{0}", Money.Whole(22_000))),
            ("star", Tr.F("Bu hafta {0}: {1} reyonu toptancıda %20 ucuz, her satışa +{2}", Tr.Get("Atıştırmalık"), Tr.Get("Atıştırmalık"), Money.Format(25))),
            ("rain", Shop.Rain.Forecast(Shop.State.Day)),
            ("gift", Tr.F("Bugün dükkânın {0}. yıl dönümü! Komşulardan hediye: {1}", 1, Money.Format(9_000))),
            ("truck", Tr.F("Toptancıda bu hafta indirim: {0}", Tr.Listed(Shop.Catalog.Products.Take(3).Select(static good => good.DisplayName)))),
            ("clock", RushTheme.Voice(RushTheme.All[0].Mornings, Shop.State.Day)),
            ("home", Tr.F("{0} senden yardım istedi: {1}", Shop.Regulars.All[0].Name, Tr.Get("Bereketli hafta"))),
            ("flower", Tr.F("Kasanın arkasındaki duvarda {0} saksı toplanmayı bekliyor", 3)),
            ("basket", Tr.Get("Kapının yanına sepetler geldi!")),
        ];
        // Nothing, one line and all nine, so the pictures are called calendar-0, calendar-1 and
        // calendar-9.
        foreach (var lines in (int[])[0, 1, told.Length])
        {
            // Emptied each time, or the lines of the round before would still be on the note.
            Shop.TodayNote.Clear();
            Shop.TodayNote.Recall(told.Take(lines));
            Save("calendar-" + lines, Shop.Calendar.OpenCard);
            Leave();
        }
    }

    void Neighbourhood()
    {
        Save("neighbourhood", Shop.Reputation.Open);
        Leave();
        (Shop.State.Data.reputation, Shop.State.Data.stamps) = (70, 3);
        // Opened a second time so that the card is built from the reputation and stamps set just
        // above.
        Save("neighbourhood-ways", Shop.Reputation.Open);
    }

    void Reviews()
    {
        Save("reviews", Shop.Reviews.Show);
        Shop.Hud.CloseModal(quiet: true);
        // A card of its own is shown a new, empty set, so the shop's own reviews needn't be
        // touched.
        new ReviewsCard(Shop.Reviews).Show(new());
        Hands.Wait(1);
        Save("reviews-none");
    }

    void Regulars()
    {
        Shop.Notebook.Open();
        Press("Tab1");
        Save("regulars");
        for (var page = 2; page <= 4; page++)
        {
            // Each drag covers 26 % of the screen's height, from 30 % to 56 %, so the three
            // further pictures move through the list bit by bit.
            Hands.Drag(new(0.5f * Screen.Width, 0.3f * Screen.Height), new(0.5f * Screen.Width, 0.56f * Screen.Height));
            Hands.Wait(1);
            Save("regulars-" + page);
        }
    }

    // The phone rings and a thief comes, in the open shop.
    void Live()
    {
        Shop.Day.Open();
        // An order or call left from before would get in the way of the ring below.
        Shop.Phone.Cancel();
        Shop.Camera.GoToFloor(0, instant: true);
        Hands.Wait(4);
        Shop.Phone.Ring();
        Shop.Thieves.Send();
        Shop.Camera.Focus(World.Find("CounterPhone")!.Position + new Vector3(-0.34f, 0.2f, -0.5f), Maths.Euler(7, 34, 0), 44);
        Hands.Wait(2.1);
        // Six pictures about 0.2 s apart, to follow the movement of the ringing phone.
        for (var i = 0; i < 6; i++)
        {
            Hands.Wait(0.2);
            TakePicture("phone-" + i);
        }
        Shop.Camera.Roam(1);
        // Gives the thief up to 60 s and stops once the diary has a page about one. The picture
        // comes in round 12 and the taps start in round 15, so the thief is seen before being
        // caught.
        for (var i = 0; i < 60 && !Shop.State.Data.diary.Exists(static page => page.key!.StartsWith("thief_", StringComparison.Ordinal)); i++)
        {
            Hands.Wait(1);
            if (i == 12) TakePicture("thief");
            // Taps only while a thief exists and has a point on the screen, aiming 0.7 above the
            // feet; looked up anew each second because the thief moves.
            if (i > 14 && World.Find("Thief") is { } thief && Shop.ScreenPoint(thief.Position + new Vector3(0, 0.7f, 0)) is { } at)
                Shop.Thieves.Tap(at);
        }
        Hands.Wait(8);
        Shop.Notebook.Open();
        Press("Tab2");
        Save("diary-thief");
    }

    void Receipt()
    {
        Shop.Day.Open();
        // Wants more than 12 customers served, so the receipt has something to tell, but closes
        // after 300 s in any case.
        Hands.Until(() => Shop.Sales.Served > 12, 300);
        Shop.Day.Close();
        // A day that won't end would leave no receipt to picture, so it stops here and tells where
        // the flow stands.
        if (!Hands.Until(() => Shop.Day.AfterHours, 600)) throw new InvalidOperationException($"The day doesn't end: {Shop.FlowState()}");
        Hands.Wait(1);
        // The receipt comes only after this tap on the button, which must be on the screen, or
        // `!.Value` throws.
        Hands.Tap(Shop.Hud.ScreenOf("Close")!.Value);
        Hands.Until(() => Shop.Hud.ReceiptOpen, 20);
        Hands.Wait(4);
        TakePicture("receipt");
    }
}
