/// <summary>`wild 10`: a small child has the mouse: presses whatever shows, taps and drags anywhere.
/// So many times, a few minutes each, and after each the robot must be able to keep shop for a day.
/// In a grown shop, or with `--new` in a new one. 0 when nothing went wrong; otherwise it tells what was pressed last.</summary>
sealed class Wild(Hands hands, ShopRobot robot, int seed)
{
    const int Width = 1280;
    const int Height = 720;
    const int TouchesKept = 16;                                           // touches
    const int MostTold = 20;                                              // faults
    const double PlaysFor = 240;                                          // seconds

    readonly Random dice = new(seed);
    readonly Queue<string> done = [];
    readonly HashSet<string> pressed = [];
    readonly List<Button> buttons = [];
    int told = Faults.All.Count, wrong;

    public static int Play(int times, int seed, GrownShop? grown)
    {
        using var host = new HeadlessHost(seed, Width, Height);
        var hands = new Hands(host);
        var robot = new ShopRobot(hands, grown);
        robot.Begin();
        var child = new Wild(hands, robot, seed);
        while (times-- > 0)
        {
            child.Play();
            if (!child.LeavesAShop()) return 1;
        }
        host.Faults.Clear();
        Console.WriteLine($"{child.pressed.Count} different buttons pressed, day {World.First<ShopDirector>()?.State.Day}");
        Console.WriteLine(child.wrong == 0 ? "nothing went wrong" : $"{child.wrong} faults");
        return child.wrong == 0 ? 0 : 1;
    }

    void Play()
    {
        for (var calm = Time.ExactReal + PlaysFor; Time.ExactReal <= calm;)
        {
            done.Enqueue(Act(dice.NextDouble()));
            if (done.Count > TouchesKept) done.Dequeue();
            hands.Wait(0.1 + dice.NextDouble());
            Tell();
        }
    }

    void Tell()
    {
        for (; told < Faults.All.Count; told++)
            if (wrong++ < MostTold) Console.WriteLine($"{Faults.All[told]}\n   {Lately}\n   {(World.First<ShopDirector>() is { Alive: true } shop ? $"day {shop.State.Day}, {shop.Mode}" : "no shop")}");
    }

    bool LeavesAShop()
    {
        BackToShop();
        try { robot.PlayDay(); }
        catch (Exception error)
        {
            Console.WriteLine($"{error.Message}\n   {Lately}");
            return false;
        }
        Tell();
        return true;
    }

    string Lately => "after " + string.Join(", ", done);

    string Act(double luck)
    {
        if (luck < 0.6)
        {
            Find(static button => button.Interactable && OnScreen(Middle(button)));
            if (buttons.Count > 0)
            {
                var button = buttons[dice.Next(buttons.Count)];
                hands.Tap(Middle(button));
                pressed.Add(button.Node.Name);
                return button.Node.Name;
            }
        }
        if (luck < 0.82)
        {
            var at = Anywhere();
            hands.Tap(at);
            return $"tap {at.X:0} {at.Y:0}";
        }
        if (luck < 0.96)
        {
            var (from, to) = (Anywhere(), Anywhere());
            hands.Drag(from, to);
            return $"drag {from.X:0} {from.Y:0} to {to.X:0} {to.Y:0}";
        }
        hands.Press(Key.Escape);
        return "Escape";
    }

    void BackToShop()
    {
        for (var presses = 0; presses < 8; presses++)
        {
            if (GameLifetimeScope.Current?.Resolve<IUIService>() is { IsAnyPopupOpen: true }) hands.Press(Key.Escape);
            else if (World.First<ShopDirector>() is { Alive: true, InMenu: false }) return;
            else
            {
                Find(static button => button.Node.Name == "PlayButton");
                if (buttons.Count > 0) hands.Tap(Middle(buttons[0]));
            }
            hands.Wait(2);
        }
    }

    void Find(Predicate<Button> which)
    {
        buttons.Clear();
        World.Gather(buttons);
        buttons.RemoveAll(button => !button.Node.ActiveInTree || !which(button));
    }

    Vector2 Anywhere() => new(dice.Next(Width), dice.Next(Height));
    static Vector2 Middle(Button button) => CardKit.ScreenRect((RectNode)button.Node).Center;
    static bool OnScreen(Vector2 at) => at.X is > 0 and < Width && at.Y is > 0 and < Height;
}
