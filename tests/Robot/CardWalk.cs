namespace Pennyway.Robot;

/// <summary>Opens every card and view that the buttons of a grown shop lead to, and notes what can't be read there.</summary>
public sealed partial class CardWalk(ShopRobot robot, Hands hands)
{
    const int MostCardsDeep = 3;                                          // ways from card to card
    const int MostAlike = 2;                                              // products or tabs of one kind
    const double OpenSeconds = 1.2;                                       // seconds until a card stands still
    const double Arriving = 20;
    const double ScrollSeconds = 0.3;                                     // seconds for a list to follow the wheel
    const float LeastScroll = 8;                                          // canvas units
    const double GrowSeconds = 0.4;                                       // seconds: a card that came by itself may have opened just now

    // Buttons that end the day, the game or the walk.
    static readonly string[] avoided = ["Close", "Back", "EndDay", "Quit", "Menu", "Exit"];

    readonly HashSet<string> seen = new(StringComparer.Ordinal), told = new(StringComparer.Ordinal);

    /// <summary>Called after each new card with its name: a place to take its picture.</summary>
    public Action<string>? Looked { get; set; }

    public int Cards => seen.Count;
    public List<string> Faults { get; } = [];

    /// <summary>`only`: the one button in the shop that it starts from, a card without one by its name, "Rest" for all of those,
    /// "Call" for the phone's, "Menu" for the settings, or "Receipt" for the evening's; empty: all.</summary>
    public void Walk(string only = "")
    {
        hands.Until(() => robot.Shop is { Mode: ShopMode.Roam, Camera.Busy: false } shop && shop.Hud.ScreenOf("Till") != null, Arriving);
        hands.Wait(OpenSeconds);
        while (robot.Shop.Hud.ModalOpen && Look($"news-{Cards}")) Return([]);
        Look("shop");
        if (only == "Rest")
        {
            OpenRest();
            return;
        }
        if (only == "Call")
        {
            TakeCall();
            return;
        }
        if (only == "Menu")
        {
            OpenMenu();
            return;
        }
        if (only == "Receipt")
        {
            CloseDay();
            return;
        }
        if (only != "")
        {
            if (OpenRest(only)) return;
            if (Return([only]) && Look(only)) Open([only]);
            return;
        }
        Open([]);
        OpenRest();
        OpenMenu();
        TakeCall();
        CloseDay();
    }

    // The phone rings only while the shop is open: from the call to the parcel, and the bird on the way.
    void TakeCall()
    {
        Return([]);
        var shop = robot.Shop;
        shop.Day.Open();
        hands.Until(() => shop.Day.Trading, Arriving);
        shop.Phone.Ring();
        hands.Wait(OpenSeconds);
        Look("phone");
        foreach (var name in (string[])["Answer", "Bird", "BuyBird"]) Press(name);
        shop.Bird.Open();
        hands.Wait(OpenSeconds);
        Look("phone-bird");
        Press("Name");
        Press("SaveName");
        shop.Hud.CloseModal();
        hands.Wait(OpenSeconds);
        foreach (var name in (string[])["Answer", "Accept", "OrderChip"]) Press(name);
        shop.Hud.CloseModal();
        foreach (var section in shop.Phone.Shelves().ToArray())
            while (shop.Phone.Order is { } order && shop.Phone.TakeForOrder(section, order) is { } item) item.Destroy();
        hands.Until(() => shop.Hud.ScreenOf("Pack") != null, Arriving);
        hands.Wait(OpenSeconds);
        Look("phone-all");
        Press("Pack");

        void Press(string name)
        {
            if (Buttons().Find(button => button.Node.Name == name) is not { } button) return;
            Tap(button);
            Look("phone-" + name);
        }
    }

    // What each button leads to from here.
    void Open(string[] path)
    {
        var kinds = Buttons().Select(button => button.Node.Name).DistinctBy(Kind).GroupBy(name => name.Split('_')[0])
            .SelectMany(alike => alike.Take(MostAlike).Select((name, i) => (name, i == 0)));
        foreach (var (name, first) in kinds.ToArray())
        {
            if (!Return(path)) return;
            if (Buttons().FirstOrDefault(button => button.Node.Name == name) is not { } button) continue;

            Tap(button);
            string[] there = [.. path, name];
            if (robot.Shop is not { Alive: true, InMenu: false } shop || !shop.Hud.ModalOpen && shop.Mode == ShopMode.Roam
                || !Look(string.Join('-', there)))
                continue;
            if (first && there.Length < MostCardsDeep) Open(there);
        }
    }

    // Goes from wherever it is to the card at the end of this way.
    bool Return(string[] path)
    {
        RectNode? stayed = null;
        for (var tries = 0; tries < 8 && robot.Shop is { Alive: true, InMenu: false } shop
            && (shop.Hud.ModalOpen || shop.Mode != ShopMode.Roam); tries++)
        {
            var card = AdTrail.FullScreen ? null : shop.Hud.OpenCard;       // a cup of tea before a card is left by itself
            hands.Press(Key.Escape);
            hands.Wait(OpenSeconds);
            if (card != null && shop.Alive && shop.Hud.OpenCard == card)  // one that came by itself is deaf at first
            {
                if (card == stayed && told.Add("Escape" + string.Join('-', path)))
                    Faults.Add($"{card.Children[0].Find<Label>()?.Text}: Escape doesn't lead back");
                stayed = card;
            }
            if (AdTrail.FullScreen) robot.LeaveAdvert();
            // some cards want an answer
            else if (tries > 0 && card != null && shop.Hud.OpenCard == card && Buttons().LastOrDefault() is { } last) Tap(last);
        }
        if (robot.Shop is not { Alive: true, InMenu: false })
        {
            robot.Begin();
            hands.Until(() => robot.Shop.Mode == ShopMode.Roam, Arriving);
        }
        if (robot.Shop.Hud.ModalOpen || robot.Shop.Mode != ShopMode.Roam) Faults.Add($"no way back from here: {robot.Situation}");
        foreach (var name in path)
        {
            if (Buttons().FirstOrDefault(button => button.Node.Name == name) is not { } button) return false;
            Tap(button);
        }
        return true;
    }

    void Tap(Button button)
    {
        hands.Tap(CardKit.ScreenRect((RectNode)button.Node).Center);
        hands.Wait(OpenSeconds);
    }

    // Those of the open card, else all that show.
    List<Button> Buttons()
    {
        List<Button> all = [];
        (robot.Shop.Hud.OpenCard ?? robot.Shop.Hud.Node).Gather(all, inactive: false);
        return [.. all.Where(button => button.Interactable && button.Node is RectNode rect && OnScreen(rect) && !avoided.Contains(button.Node.Name))];
    }

    static bool OnScreen(RectNode rect) =>
        CardKit.ScreenRect(rect).Center is var at && at.X > 0 && at.Y > 0 && at.X < Screen.Width && at.Y < Screen.Height;

    // False: this card was seen before.
    bool Look(string name, Node? popup = null)
    {
        if (robot.Shop.Hud.ModalOpen) hands.Wait(GrowSeconds);
        var (card, labels) = (popup ?? robot.Shop.Hud.OpenCard ?? robot.Shop.Hud.Node, new List<Label>());
        card.Gather(labels, inactive: false);
        if (!seen.Add(string.Join('|', labels.Select(label => Kind(label.Text))))) return false;

        Looked?.Invoke(name);
        foreach (var fault in TextWatch.Faults(card, robot.Shop.State.Data.shopName, robot.Shop.State.Data.cat.name))
            if (told.Add(fault)) Faults.Add($"{name}: {fault}");
        TryKeys(name);
        return true;
    }

    // As on a desktop: Enter finds one button among the loud ones, arrows and the wheel move what is longer than its window.
    void TryKeys(string name)
    {
        if (robot.Shop.Hud.OpenCard is not { } card) return;
        if (CardKeys.MainOf(card) == null && Buttons().Exists(static button => button.Target is { } face && face.Color == Palette.Coral))
            Faults.Add($"{name}: several buttons are loud, and Enter takes none of them");
        List<ScrollView> lists = [];
        card.Gather(lists, inactive: false);
        if (lists.Find(static list => list is { Vertical: true, Content: { } sheet, Viewport: { } window } && sheet.Area.Height > window.Area.Height + LeastScroll) is not { Content: { } longer } view) return;
        Moves("the arrow", () => hands.Press(Key.Down), () => hands.Press(Key.Up));
        Moves("the wheel", () => hands.Wheel(CardKit.MiddleOf(view.Rect), -1), () => hands.Wheel(CardKit.MiddleOf(view.Rect), 1));

        void Moves(string by, Action down, Action up)
        {
            var before = longer.Anchored.Y;
            var atEnd = view.Position.Y < 0.01f;
            (atEnd ? up : down)();
            hands.Wait(ScrollSeconds);
            if (!longer.Alive || MathF.Abs(longer.Anchored.Y - before) < LeastScroll) Faults.Add($"{name}: {by} doesn't scroll");
            (atEnd ? down : up)();
            hands.Wait(ScrollSeconds);
        }
    }

    // The name without its numbers, so that rows of a list count once.
    static string Kind(string name) => string.Concat(name.Where(letter => !char.IsAsciiDigit(letter)));
}
