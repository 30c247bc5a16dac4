/// `loiter 10`, with `--grown` or `--from saves/30.json`: tells of everybody who stands on one spot for over 20 seconds without a reason, with who is near: a line, a seat, a counter, a post, a chat and a look round are reasons, the last two for no longer than 40 seconds.
static class Loiterers
{
    const float Long = 20, Leisurely = 40, Step = 0.25f, Near = 0.9f;     // seconds, seconds, metres

    public static int Watch(int days, int seed, GrownShop? grown, string from)
    {
        using var host = new HeadlessHost(seed, 1280, 720);
        var hands = new Hands(host);
        var robot = new ShopRobot(hands, grown, from.Length > 0 ? File.ReadAllText(from) : null) { HandsOff = grown != null };
        robot.Begin();
        var (stands, told) = (new Dictionary<Walker, (Vector3 At, float Since, bool Told, bool Leisurely)>(), 0);
        hands.Looked = () =>
        {
            foreach (ref readonly var body in Crowd.Bodies)
            {
                if (body.Walker is not { Alive: true } who || who.Node.Position.Z > 0) continue;
                var at = who.Node.Position;
                var leisurely = who is Shopper shopper && (shopper.Around.Lingers || shopper.Chat.On || shopper.Leisure.PassesBy || shopper.Around.Strolls);
                var (stood, since, before, was) = stands.GetValueOrDefault(who, (at, Time.Now, false, leisurely));
                var goesOn = Vector3.Distance(at, stood) > Step || Reason(who) || was != leisurely;
                if (goesOn && before) Console.WriteLine($"    {who.Node.Name} went on after {Time.Now - since:0} s");
                if (goesOn) (stood, since, before) = (at, Time.Now, false);
                if (!before && Time.Now - since > (leisurely ? Leisurely : Long) && !(who is Shopper { Order.Ordered: true } && Name(who).Contains(nameof(DrinkOrder))))
                {
                    before = true;
                    told++;
                    var others = string.Join(", ", Crowd.Bodies.ToArray().Where(other => other.Walker is { Alive: true } one && one != who && Vector3.Distance(one.Node.Position, at) < Near).Select(other => Name(other.Walker!)));
                    Console.WriteLine($"day {robot.Shop.State.Day} {DayClock.HourAt(robot.Shop.Day.Fraction):0.0}h  {Name(who)} at {at.X:0.0} {at.Y:0} {at.Z:0.0}{(others.Length > 0 ? " near " + others : "")}");
                }
                stands[who] = (stood, since, before, leisurely);
            }
        };
        for (var day = 0; day < days; day++) robot.PlayDay();
        Console.WriteLine($"{told} times in {days} days");
        return 0;
    }

    static bool Reason(Walker who) => who switch
    {
        Shopper shopper => shopper.Rescue.InAnyLine() || shopper.Meal.Seat != null || shopper.Corner.Stays || shopper.Order.AtBar || shopper.Doors.Riding,
        Worker worker => worker.Doing is not (Worker.Activity.Arriving or Worker.Activity.ToTill or Worker.Activity.ToPile or Worker.Activity.ToShelf or Worker.Activity.CartonBack or Worker.Activity.ToSpill or Worker.Activity.ToTable or Worker.Activity.Leaving),
        _ => true,
    };

    static string Name(Walker who) => who switch
    {
        Worker worker => $"{worker.Data.role} ({worker.Doing})",
        Shopper shopper => $"{shopper.Node.Name}{(shopper.People.Limelight.Seen(shopper) ? "" : " (unseen)")}{(shopper.Paid ? ", paid" : "")}{(shopper.OnlyLooks ? ", only looks" : "")}{(shopper.AtMachine.Trip != null ? ", for a machine" : "")}{(shopper.Around.Lingers ? ", looks round" : "")}{(shopper.Chat.On ? ", chats" : "")}{(shopper.Leisure.PassesBy ? ", passes by" : "")}{(shopper.Doors.AwaitsTurn ? ", awaits the lift" : "")}{(shopper.HeldUp > 1 ? $", held up for {shopper.HeldUp:0} s" : "")}{(shopper.Leisure.Goal is { } goal ? $", on the way to {goal.X:0.0} {goal.Y:0} {goal.Z:0.0}" : "")}, {shopper.Carried.Count} in the basket: {shopper.Rescue.Doing}",
        _ => who.GetType().Name,
    };
}
