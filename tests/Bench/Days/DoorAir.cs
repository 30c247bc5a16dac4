/// `door 3`, with `--grown` and `--floors 4`: how much air there is between the till and the first shelf while about 6, 12 and 20 shoppers are in. The player looks at the till, the door and the lift in turn. `door 3 out/` photographs each heap.
static class DoorAir
{
    const double Every = 1, Stays = 14, Settles = 3;                      // seconds
    const float Left = -3.2f, Right = 1.2f;                               // x
    const int Few = 2, Heap = 3, Knot = 4;                                // covered faces in a picture, and in one that is kept; people on two square metres

    static readonly float[] views = [-3.35f, -1.3f, 0.6f];
    static readonly int[] fewer = [-9, -4, 0];                            // shoppers at once, day by day
    static readonly (int From, int To)[] crowds = [(4, 8), (10, 14), (17, 24)];

    sealed class Sum { public int Looks, People, Hidden, Covered, Knots; }

    public static int Count(int days, int seed, GrownShop? grown, string? folder = null)
    {
        using Host host = folder == null ? new HeadlessHost(seed, 1280, 720) : new PictureHost(1280, 720, seed);
        DrawPhase.Unwatched = true;
        var robot = new ShopRobot(new Hands(host), grown) { HandsOff = grown != null };
        robot.Begin();
        var (shop, faces) = (robot.Shop, new Faces(robot.Shop));
        var sums = crowds.Select(_ => new Sum()).ToArray();
        var (view, since, next, served) = (0, 0.0, 0.0, 0);
        for (var day = 0; day < days; day++)
        {
            shop.Demand.Standing = fewer[day % fewer.Length];
            robot.Until(() =>
            {
                if (!shop.Day.Trading) return shop.Day.AfterHours;
                if (shop.Mode != MarketMode.Roam || Time.Now < next) return false;
                next = Time.Now + Every;
                if (Time.Now > since + Stays)
                {
                    (since, view) = (Time.Now, (view + 1) % views.Length);
                    shop.Camera.GoToFloor(0);
                    shop.Camera.Roam(views[view]);
                }
                if (Time.Now < since + Settles) return false;
                var inside = shop.People.Shoppers.Count(shopper => shopper.Alive && shopper.Node.Position is { Z: < 0, Y: < 0.5f });
                var crowd = Array.FindIndex(crowds, crowd => inside >= crowd.From && inside <= crowd.To);
                if (crowd < 0) return false;
                faces.Look();
                var (sum, (people, hidden, knot)) = (sums[crowd], faces.Between(Left, Right));
                (sum.Looks, sum.People, sum.Hidden) = (sum.Looks + 1, sum.People + people, sum.Hidden + hidden);
                if (hidden >= Few) sum.Covered++;
                if (hidden >= Heap && host is PictureHost pictures) pictures.Take(folder!, $"{Time.Now:0}-{inside}");
                if (knot >= Knot) sum.Knots++;
                return false;
            }, 1500);
            served += shop.Sales.Served;
            robot.PlayDay();
        }
        for (var i = 0; i < sums.Length; i++)
            if (sums[i] is { Looks: > 0 } sum)
                Console.WriteLine($"{crowds[i].From} to {crowds[i].To} shoppers: {sum.People / (float)sum.Looks:0.0} by the door, {100f * sum.Hidden / Math.Max(1, sum.People):0.0} % of them covered; two or more in {100f * sum.Covered / sum.Looks:0} % of {sum.Looks} pictures, {Knot} or more on two square metres in {100f * sum.Knots / sum.Looks:0} %");
        Console.WriteLine($"served {served}\n{faces}");
        return 0;
    }
}
