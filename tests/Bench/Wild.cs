/// `wild 10`: a small child has the mouse: presses whatever shows, taps and drags anywhere. So many times, a few minutes each, and after each the robot must be able to keep shop for a day.
/// In a grown shop, or with `--new` in a new one. 0 when nothing went wrong; otherwise it tells what was pressed last.
static class Wild
{
    /// <summary>
    /// `Remembers` is how many of the latest acts are printed with a fault.
    /// </summary>
    const int Width = 1280, Height = 720, Remembers = 16;
    const double PlaysFor = 240;                                          // seconds

    /// <summary>
    /// Runs wild acts until the time is up, then has the robot play a day, `times` over. The seed
    /// feeds both the host and the dice. Gives 1 if a day throws or any fault was added, otherwise
    /// 0.
    /// </summary>
    public static int Play(int times, int seed, bool grown)
    {
        using var host = new HeadlessHost(seed, Width, Height);
        var hands = new Hands(host);
        var robot = new ShopRobot(hands, grown);
        robot.Begin();
        var dice = new Random(seed);
        // Faults that were there before the first act are not counted.
        var (done, faults, wrong) = (new Queue<string>(), Faults.All.Count, 0);
        List<Button> buttons = [];
        HashSet<string> pressed = [];
        var calm = Time.ExactReal + PlaysFor;
        while (times > 0)
        {
            // Time is only looked at between acts. The new deadline is set after the robot's day,
            // so that day takes nothing from the next wild spell. The same pass goes on to one
            // more act, even after the last day, and the check below then also reports faults from
            // the day.
            if (Time.ExactReal > calm)
            {
                BackToShop();
                try { robot.PlayDay(); }
                catch (Exception error)
                {
                    Console.WriteLine($"{error.Message}\n   after {string.Join(", ", done)}");
                    return 1;
                }
                (times, calm) = (times - 1, Time.ExactReal + PlaysFor);
            }
            var act = Act(dice.NextDouble());
            done.Enqueue(act);
            if (done.Count > Remembers) done.Dequeue();
            hands.Wait(0.1 + dice.NextDouble());
            if (Faults.All.Count == faults) continue;
            // Catches up with the list, so a fault is told once. All of them count, but only the
            // first 20 are printed.
            for (; faults < Faults.All.Count; faults++)
                if (wrong++ < 20) Console.WriteLine($"{Faults.All[faults]}\n   after {string.Join(", ", done)}\n   {(World.First<MarketDirector>() is { Alive: true } shop ? $"day {shop.State.Day}, {shop.Mode}" : "no shop")}");
        }
        host.Faults.Clear();
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{pressed.Count} different buttons pressed, day {World.First<MarketDirector>()?.State.Day}"));
        Console.WriteLine(wrong == 0 ? "nothing went wrong" : string.Create(CultureInfo.InvariantCulture, $"{wrong} faults"));
        return wrong == 0 ? 0 : 1;

        // One throw decides: below 0.6 a button, to 0.82 a tap, to 0.96 a drag, the rest Escape.
        // With no button to press, a throw of 0.3 falls through to the tap. The text returned goes
        // into the trail.
        string Act(double luck)
        {
            if (luck < 0.6)
            {
                buttons.Clear();
                World.Gather(buttons);
                buttons.RemoveAll(static button => !button.Node.ActiveInTree || !button.Interactable || !OnScreen(CardKit.ScreenRect((RectNode)button.Node).Center));
                if (buttons.Count > 0)
                {
                    var button = buttons[dice.Next(buttons.Count)];
                    hands.Tap(CardKit.ScreenRect((RectNode)button.Node).Center);
                    // A set of names, so buttons that share a name count once in the closing line.
                    pressed.Add(button.Node.Name);
                    return button.Node.Name;
                }
            }
            if (luck < 0.82)
            {
                var at = Anywhere();
                hands.Tap(at);
                return string.Create(CultureInfo.InvariantCulture, $"tap {at.X:0} {at.Y:0}");
            }
            if (luck < 0.96)
            {
                var (from, to) = (Anywhere(), Anywhere());
                hands.Drag(from, to);
                return string.Create(CultureInfo.InvariantCulture, $"drag {from.X:0} {from.Y:0} to {to.X:0} {to.Y:0}");
            }
            hands.Press(Key.Escape);
            return "Escape";
        }

        // One step a round, with two seconds for it to take effect: an open popup is closed before
        // anything else, and only then is a running shop accepted or the play button pressed.
        // After eight rounds it returns whatever shows.
        void BackToShop()
        {
            for (int presses = 0; presses < 8; presses++)
            {
                if (GameLifetimeScope.Current?.Resolve<IUIService>() is { IsAnyPopupOpen: true }) hands.Press(Key.Escape);
                else if (World.First<MarketDirector>() is { Alive: true, InMenu: false }) return;
                else Press("PlayButton");
                hands.Wait(2);
            }
        }

        void Press(string name)
        {
            // The list is shared with `Act`, so both empty it before they gather.
            buttons.Clear();
            World.Gather(buttons);
            if (buttons.Find(button => button.Node.Name == name && button.Node.ActiveInTree) is { } found) hands.Tap(CardKit.ScreenRect((RectNode)found.Node).Center);
        }

        Vector2 Anywhere() => new(dice.Next(Width), dice.Next(Height));
        // The edges are left out: a middle at x 0 or 1280 is not on screen.
        static bool OnScreen(Vector2 at) => at.X is > 0 and < Width && at.Y is > 0 and < Height;
    }
}
