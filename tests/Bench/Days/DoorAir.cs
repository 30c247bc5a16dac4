/// <summary>`door 3`, with `--grown` and `--floors 4`: how much air there is between the till and the first shelf while about
/// 6, 12 and 20 shoppers are in.
/// The player looks at the till, the door and the lift in turn. `door 3 out/` photographs each heap.</summary>
sealed class DoorAir(ShopDirector shop, Host host, string? folder)
{
    const double LookEvery = 1;                                           // seconds
    const double StaySeconds = 14;                                        // seconds in one place
    const double SettleSeconds = 3;                                       // seconds until people have seen where the player looks
    const float LeftX = -3.2f;                                            // x of the till
    const float RightX = 1.2f;                                            // x of the first shelf
    const int FewHidden = 2;                                              // covered faces in a picture
    const int ManyHidden = 3;                                             // covered faces in a picture that is kept
    const int KnotPeople = 4;                                             // people on two square metres

    static readonly float[] views = [-3.35f, -1.3f, 0.6f];                // x
    static readonly int[] fewer = [-9, -4, 0];                            // shoppers at once, day by day
    static readonly (int From, int To)[] crowds = [(4, 8), (10, 14), (17, 24)];

    sealed class Sum { public int Looks, People, Hidden, Covered, Knots; }

    readonly Faces faces = new(shop);
    readonly Sum[] sums = [.. crowds.Select(static _ => new Sum())];
    int view;
    double since, next;

    public static int Count(int days, int seed, GrownShop? grown, string? folder = null)
    {
        using Host host = folder == null ? new HeadlessHost(seed, 1280, 720) : new PictureHost(1280, 720, seed);
        DrawPhase.Unwatched = true;
        var robot = new ShopRobot(new Hands(host), grown) { HandsOff = grown != null };
        robot.Begin();
        var air = new DoorAir(robot.Shop, host, folder);
        var served = 0;
        for (var day = 0; day < days; day++)
        {
            robot.Shop.Demand.Standing = fewer[day % fewer.Length];
            robot.Trade(air.Look);
            served += robot.Shop.Sales.Served;
            robot.PlayDay();
        }
        air.Tell();
        Console.WriteLine($"served {served}\n{air.faces}");
        return 0;
    }

    void Look()
    {
        if (shop.Mode != ShopMode.Roam || Time.Now < next) return;
        next = Time.Now + LookEvery;
        if (Time.Now > since + StaySeconds)
        {
            (since, view) = (Time.Now, (view + 1) % views.Length);
            shop.Camera.GoToFloor(0);
            shop.Camera.Roam(views[view]);
        }
        if (Time.Now < since + SettleSeconds) return;
        var inside = shop.People.Shoppers.Count(shopper => shopper.Alive && shopper.Node.Position is { Z: < 0, Y: < 0.5f });
        var crowd = Array.FindIndex(crowds, crowd => inside >= crowd.From && inside <= crowd.To);
        if (crowd >= 0) Add(sums[crowd], inside);
    }

    void Add(Sum sum, int inside)
    {
        faces.Look();
        var (people, hidden, knot) = faces.Between(LeftX, RightX);
        sum.Looks++;
        sum.People += people;
        sum.Hidden += hidden;
        if (hidden >= FewHidden) sum.Covered++;
        if (knot >= KnotPeople) sum.Knots++;
        if (hidden >= ManyHidden && host is PictureHost pictures) pictures.Take(folder!, $"{Time.Now:0}-{inside}");
    }

    void Tell()
    {
        foreach (var ((from, to), sum) in crowds.Zip(sums))
        {
            if (sum.Looks == 0) continue;
            Console.WriteLine($"{from} to {to} shoppers: {sum.People / (float)sum.Looks:0.0} by the door, " +
                $"{100f * sum.Hidden / Math.Max(1, sum.People):0.0} % of them covered; " +
                $"two or more in {100f * sum.Covered / sum.Looks:0} % of {sum.Looks} pictures, " +
                $"{KnotPeople} or more on two square metres in {100f * sum.Knots / sum.Looks:0} %");
        }
    }
}
