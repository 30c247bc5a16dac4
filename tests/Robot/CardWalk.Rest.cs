/*
 * Brings up cards and screens that normally wait for an event, and passes each one to Look under a
 * name. OpenRest runs through a table of names and actions that call the shop directly, OpenMenu
 * gets about by keys and taps as a player would, and CloseDay ends the day and waits for the
 * receipt. Between the steps the hands wait, so that a card has time to open. Several actions
 * change the shop and do not undo it, so the order of the table matters.
 */
namespace Pennyway.Robot;

// Cards that wait for their moment: a new level, a letter, a return after hours, a unit that is sold.
partial class CardWalk
{
    // All of them, or `only` one; false: there is none of that name.
    bool OpenRest(string only = "")
    {
        var shop = robot.Shop;
        var catalog = shop.Catalog;
        // Most of the unit cards below are shown for this one, so the shop needs at least one unit
        // that is not a till.
        var shelf = shop.Grid.Units.First(unit => !unit.IsTill);
        var regular = shop.Regulars.All[0];
        // May be null, in which case "thanks" opens nothing.
        var quest = shop.Quests.Book!.quests.FirstOrDefault();
        (string Name, Action Open)[] rest =
        [
            ("level", () => shop.Joy.Level(shop.Progress.Level, [.. catalog.Units.Take(4)], LevelUnlocks.Extras(shop.Progress.Level, shop))),
            ("letter", () => shop.Notebook.ShowLetter(regular, 0, null)),
            ("keepsakes", shop.Keepsakes.Open),
            ("cellar", () => shop.Cellar.Enter()),
            ("star", () =>
            {
                // One star fewer is marked as shown than there are, so that one is waiting: with 3
                // stars it becomes 2. The Max keeps it from going below 0.
                shop.State.Data.starsShown = Math.Max(0, shop.Reputation.Stars - 1);
                shop.Reputation.OpenWaiting();
            }),
            ("naming", () => shop.Naming.Ask(firstMorning: true)),
            ("purse", shop.Book.OpenPurse),
            ("unit", () => shop.Editing.Card.ShowUnitCard(shelf)),
            ("sell", () => shop.Editing.Card.ShowSellUnit(shelf)),
            ("storeroomFull", () =>
            {
                // Fills the storeroom until one place is left: with 5 free, four boxes are added.
                // The old count marks where they begin, so that RemoveRange takes away these and
                // leaves the player's own. That happens as soon as the card is shown, before Look
                // sees it.
                var (pile, boxes) = (shop.State.Pile, shop.State.Pile.Count);
                for (var free = shop.Storeroom.Capacity - shop.Storeroom.Used; free > 1; free--)
                    pile.Add(new() { product = catalog.Products[^1].Id, units = catalog.Products[^1].BoxSize });
                shop.Editing.Card.ShowStoreFull(shelf);
                pile.RemoveRange(boxes, pile.Count - boxes);
            }),
            ("clearing", () => shop.Clearing.OpenCard(shelf, fromCard: true)),
            ("signName", () => shop.Signs.OpenName(shelf, null)),
            ("tillName", () => shop.Signs.Card.ShowTillName(null, Tr.F("Kasa {0}", 1), _ => { })),
            ("signCategories", () => shop.Signs.OpenCategories(shelf, null)),
            ("signLabels", () => shop.Signs.OpenLabels(shelf.Sections[0])),
            ("prices", shop.Pricing.Open),
            ("orderRules", shop.Hiring.OpenOrderRules),
            ("timer", shop.Lamps.OpenTimer),
            ("seeds", () => new SeedCard(shop).Show(_ => { }, null)),
            ("shorten", () =>
            {
                var plan = new ShorterRoom(shop.Grid, 0, _ => false);
                new ShortenCard(shop.Shortening).Show(plan, Shortening.Why(plan));
            }),
            ("quickTill", () => new QuickTillCard(shop.QuickTill).Show(parked: false)),
            ("quickTillClosed", () => new QuickTillCard(shop.QuickTill).Show(parked: true)),
            ("oven", () => new BakeCard(shop.Bakery).Show()),
            ("bakeRules", () => new BakeRulesCard(shop.Bakery).Show(null)),
            ("thanks", () => { if (quest != null) new TasksCard(shop.Quests).ShowThanks(quest, () => { }); }),
            ("away", () => { if (shop.Staff.Members is [var first, ..]) new AwayCard(shop.Away).Show(shop.Hiring.PortraitOf(first), first.Shown, new() { awayOwed = 4200_00, awayHours = 8 }); }),
            ("welcome", () => new AwayCard(shop.Away).Show(catalog.Icon("cat"), Tr.CatNow, new() { awayOwed = 4200_00, awayWelcome = 580_00, awayHours = 8, awayByCat = true })),
            ("projects", shop.Projects.OpenCard),
            ("regulars", () => new NotebookCard(shop.Notebook).Show(NotebookCard.RegularsTab)),
            ("diary", () => new NotebookCard(shop.Notebook).Show(NotebookCard.DiaryTab)),
            ("special", () => new DaysSpecial(shop.Activities).Tap()),
            ("corner", () => new RoomCorner(shop.Activities).Tap()),
            ("week", () => new PaperCard(shop).ShowWeek(Tr.F("{0} mahallenin uğrak yeri oldu", shop.Naming.Name), new() { served = 1234, units = 4120, takings = 98_765_00, threeStarDays = 4, challenge = shop.Paper.Week.challenge, target = shop.Paper.Week.target, progress = shop.Paper.Week.target, done = true },
                catalog.Products[0], LocalPaper.Goal(shop.Paper.Week), LocalPaper.Goal(shop.Paper.Week), () => { })),
            ("floor", () => new FloorOfferCard(shop.Storeys).Show(1)),
            ("room", () => new HomeRoomCard(shop.Home, HomeRooms.Kitchen).Show()),
            ("grow", () => new HomeGrowCard(shop.Home).Show()),
            ("cat", shop.CatCare.OpenCorner),
            ("catLook", () => shop.CatCare.OpenLook()),
            ("machine", () =>
            {
                // Places a real machine and leaves it there, so the entries after this one run in
                // a shop with one unit more.
                var kind = catalog.Units.First(static kind => kind.IsMachine);
                shop.Editing.Card.ShowUnitCard(shop.Grid.Place(kind, shop.Grid.FirstFree(kind, 0))!);
            }),
            ("postcard", () =>
            {
                shop.Projects.GiveAll();
                shop.Projects.Look(TownProject.All[0], fresh: true);
            }),
            ("news", () =>
            {
                // No call opens this card. The note of what was seen is cleared, and the hands
                // wait for a modal to come up by itself.
                shop.State.Data.newsSeen = "";
                hands.Until(() => shop.Hud.ModalOpen, Arriving);
            }),
        ];
        var opened = 0;
        foreach (var (name, open) in rest)
        {
            if (only != "" && name != only) continue;
            // Counted before the card is opened, so a card that throws still counts as found;
            // false is left for a name that is not in the table.
            opened++;
            // Clears away the last card, so that each one is opened from the same state.
            Return([]);
            // A card that throws becomes a fault under its name and the walk goes on to the next.
            try { open(); }
            catch (Exception error) { Faults.Add($"{name}: {error}"); }
            hands.Wait(2 * OpenSeconds);
            Look(name);
            // Some cards have a second side behind this button, which gets a look under a name of
            // its own.
            if (Buttons().Find(static button => button.Node.Name == "Details") is { } details)
            {
                Tap(details);
                Look(name + "-Details");
            }
        }
        return opened > 0;
    }

    // The settings with what they ask, and the title screen that they lead back to.
    void OpenMenu()
    {
        Return([]);
        hands.Press(Key.Escape);
        hands.Wait(OpenSeconds);
        // Without the settings, or when Look turns them down, there is nothing to go on from.
        if (World.First<SettingsPopup>() is not { } settings || !Look("settings", settings.Node)) return;
        if (settings.LanguageButton is { } languages)
        {
            Tap(languages);
            Look("languages", World.First<LanguagePopup>()!.Node);
            // Closes the languages only; the settings below are needed for the next steps.
            hands.Press(Key.Escape);
            hands.Wait(OpenSeconds);
        }
        // Tapped once, to see what it asks. Nothing here taps a second time to confirm.
        if (World.First<SaveResetButton>()?.Node.Find<Button>() is { } reset)
        {
            Tap(reset);
            Look("reset", settings.Node);
        }
        // With no way home the walk ends here, with the settings still open.
        if (settings.HomeButton is not { } home) return;
        Tap(home);
        // Twice the usual wait, since a whole screen changes and not just a card.
        hands.Wait(2 * OpenSeconds);
        var title = World.First<MenuScreen>()!;
        Look("title", title.Node);
        // Takes the first button in the column to be the one for the daily gifts; another button
        // put above it would break the next look.
        if (title.LeftColumn.Find<Button>() is not { } gift) return;
        Tap(gift);
        Look("gifts", World.First<DailyRewardPopup>()!.Node);
        hands.Press(Key.Escape);
        hands.Wait(OpenSeconds);
    }

    // The day's receipt.
    void CloseDay()
    {
        var shop = robot.Shop;
        // An open card would hold up the loop below, which presses the button only when no modal
        // is open.
        shop.Hud.CloseModal();
        shop.Day.Close();
        // The condition also acts: each time it is asked, it presses the day's button if it is
        // after hours and nothing is in the way, until the receipt is open or the limit of 200 is
        // reached.
        hands.Until(() =>
        {
            if (!shop.Hud.ModalOpen && shop.Day.AfterHours) shop.Day.Button();
            return shop.Hud.ReceiptOpen;
        }, 200);
        hands.Wait(8);
        Look("receipt");
    }
}
