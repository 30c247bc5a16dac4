/// <summary>`reel out/`: film strips of how people move, as an animator looks at them:
/// whoever does something worth seeing is followed through a long lens from the player's side,
/// a picture every tenth of a second, 24 on a sheet.
/// `reel out/ arrive lift`: only these; `--every 3`: three strips of each.</summary>
sealed class Reel
{
    const int PictureWidth = 300;                                         // pixels of one picture
    const int PictureHeight = 360;
    const int Columns = 8;                                                // of pictures on a sheet
    const int Rows = 3;
    const int ScreenWide = 1280;
    const int ScreenHigh = 720;
    const float LensDistance = 2.6f;                                      // metres from the lens
    const float FollowShare = 0.12f;                                      // share of the way to the followed person, a frame
    const float AimHigh = 0.4f;                                           // of the picture's height
    const float ClearDistance = 0.45f;                                    // metres before the followed person where nobody may stand
    const float WalkSpeed = 0.3f;                                         // metres a second, at least
    const double MostWaitSeconds = 420;                                   // seconds

    // `Metres`: the picture's height. `Frames`: from one picture to the next.
    sealed record Scene(string Name, int Frames, float Metres, Func<Node?> Begins);

    /// <summary>
    /// The strip being filmed now; `strip` is null while Look searches for the next one.
    /// </summary>
    sealed record Strip(Scene Scene, Node Who);

    readonly PictureHost host;
    readonly string folder;
    readonly ShopDirector shop;
    readonly int takes;
    readonly Scene[] scenes;
    /// <summary>
    /// It is disabled as a camera of its own; Take places it and hands it to DrawPhase.Draw.
    /// </summary>
    readonly Camera lens = new Node("Lens").Add(new Camera { Enabled = false });
    /// <summary>
    /// Strips begun for each scene name. Begin raises the count before the first picture, and Print
    /// uses it as the number in the file name.
    /// </summary>
    readonly Dictionary<string, int> made = [];
    /// <summary>
    /// The animation state of each living walker as of the last Look. Starts compares against it to
    /// find the one frame in which a movement begins.
    /// </summary>
    readonly Dictionary<Walker, string> states = [];
    readonly List<Color32[]> pictures = [];
    Strip? strip;
    int frame;
    /// <summary>
    /// The point that the lens follows. It trails the person smoothly, so that small steps and
    /// sways don't shake the picture.
    /// </summary>
    Vector3 at;

    /// <summary>
    /// The constructor does all the filming and returns when it is over, so `made` can be read
    /// straight away. The result is 0 once any strip has begun.
    /// </summary>
    public static int Photograph(string folder, int seed, GrownShop grown, string[] only, int takes)
    {
        using var host = new PictureHost(ScreenWide, ScreenHigh, seed);
        ShopRobot.Trolleys |= only.Contains("trolley");
        var robot = host.Staffed(grown, out var hands);
        return new Reel(host, folder, only, takes, robot, hands).made.Count > 0 ? 0 : 1;
    }

    /// <summary>
    /// Prepares the shop for the scenes asked for, then hooks Look into the hands' frames and lets
    /// the robot play. If trading doesn't begin within 300 seconds it returns with `made` empty,
    /// and Photograph answers 1.
    /// </summary>
    Reel(PictureHost host, string folder, string[] only, int takes, ShopRobot robot, Hands hands)
    {
        (this.host, this.folder, this.takes, shop) = (host, folder, Math.Max(1, takes), robot.Shop);
        // No names means all scenes. If none of the names given is a scene, the array is empty,
        // the last Until is satisfied at once, and Photograph answers 1.
        scenes = [.. Scenes().Where(scene => only.Length == 0 || only.Contains(scene.Name))];
        if (only.Contains("guard") && shop.Staff.Of(StaffRole.Guard) == null) shop.Hiring.Hire(shop.Staff.Candidates(StaffRole.Guard)[0]);
        if (!robot.Until(() => shop.Day.Trading && shop.Day.Seconds > 15, 300)) return;
        // Workers are filmed going home only once they are off duty, so the day is moved on to
        // nine tenths of its length.
        if (only.Contains("home")) shop.Day.GoOn(0.9f * shop.Day.Length, shop.Sales.Served, 0);
        if (only.Contains("vip")) shop.People.Vips.SpawnVip(20000);
        shop.People.Meetings.Chance = 1;
        if (only.Contains("clumsy")) shop.People.DropChance = 1;
        // Set only now, so that nothing is filmed while the robot brings the shop to trading.
        hands.Looked = Look;
        var ends = Time.Now + MostWaitSeconds;
        // Even when all scenes are done, the play goes on until `strip` is null, which gives Look
        // the time to print the last sheet.
        robot.Until(() => Time.Now > ends || strip == null && Array.TrueForAll(scenes, Done), MostWaitSeconds * 2);
    }

    /// <summary>
    /// Counts strips begun, not printed, so a scene isn't picked again after its last take has
    /// started.
    /// </summary>
    bool Done(Scene scene) => made.GetValueOrDefault(scene.Name) >= takes;

    /// <summary>
    /// The order is a priority: Begin takes the first unfinished scene that finds somebody, so an
    /// earlier entry wins when two could begin in the same frame. `Frames` sets how long a strip
    /// lasts: with 4, the 24 pictures span frames 0 to 92.
    /// </summary>
    Scene[] Scenes() =>
    [
        new("arrive", 4, 1.9f, () => Shopper(ComesIn)),
        new("leave", 4, 1.9f, () => Shopper(GoesOut)),
        new("choose", 5, 1.6f, () => Shopper(StopsAtShelf)),
        new("low", 4, 1.6f, () => Shopper(one => Shops(one) && one.Arms.Reaching && one.ReachHeight() < 0.42f)),
        new("high", 4, 1.6f, () => Shopper(one => Shops(one) && one.Arms.Reaching && one.ReachHeight() > 1.05f)),
        new("clumsy", 8, 1.6f, () => Shopper(one => Inside(one) && Starts(one, Walker.SighState))),
        new("fridge", 2, 1.6f, () => Shopper(one => Shops(one) && one.Arms.Reaching && BeforeCooler(one))),
        new("queue", 9, 1.9f, () => Shopper(one => Walking(one) && !one.AtTill && one.Rescue.LineTill() is { Line.Count: > 1 })),
        new("fold", 3, 1.5f, () => Shopper(one => Inside(one) && one.Arms is { Folded: true, Reaching: false, Left.StretchShare: < 0.1f })),
        new("pay", 9, 1.7f, () => Shopper(one => one is { AtTill: true, Paid: false })),
        new("greet", 3, 1.6f, () => Shopper(one => Inside(one) && Seen(one) && Starts(one, Walker.WaveState))),
        new("meet", 10, 1.8f, () => Shopper(BeginsToTalk)),
        new("sit", 6, 1.8f, () => Shopper(SitsDown)),
        new("skirt", 6, 1.8f, () => Shopper(one => SitsDown(one) && Wardrobe.InSkirt(one.Node))),
        new("rise", 6, 1.8f, () => Shopper(one => one.Meal.Seat != null && one.Node.Get<SeatPose>() is { Rising: true })),
        new("tea", 6, 1.8f, () => Shopper(one => one.Corner.Stays && one.Node.Get<SeatPose>() is { Holds: null })),
        new("dine", 4, 1.5f, () => Shopper(one => one.Meal.Seat != null && one.Node.Get<SeatPose>() is { Holds.Alive: true })),
        new("turn", 2, 1.6f, () => Shopper(one => Inside(one) && one.StepTurning)),
        new("start", 2, 1.6f, () => Shopper(one => Inside(one) && Starts(one, Walker.WalkState))),
        new("stop", 3, 1.6f, () => Shopper(Stops)),
        new("wait", 12, 1.9f, () => Shopper(one => Inside(one) && one.Around.Lingers)),
        new("lift", 6, 2, () => Shopper(one => one.Doors.AtLift)),
        new("child", 4, 1.6f, () => Shopper(one => Walking(one) && one.Companion.Alive)),
        new("led", 2, 1.2f, () => Child(HoldsHands)),
        new("hail", 2, 1.4f, () => Child(one => Inside(one) && Starts(one, Walker.WaveState))),
        new("round", 2, 1.2f, () => Child(PassesBasket)),
        new("vip", 8, 1.9f, () => Shopper(one => one is { Vip: true, Paid: false, Trolley.HasTrolley: false, Carried.Count: > 6 })),
        new("trolley", 8, 2.2f, () => shop.Trolleys.User is { GaitSpeed: > 0.2f, Node.Position.Z: < -0.8f } user ? user.Node : null),
        new("dog", 6, 1.9f, Dog),
        new("carry", 4, 1.7f, () => Colleague(worker => worker is { Borne.Any: true, GaitSpeed: > 0.4f })),
        new("stock", 8, 1.7f, () => Colleague(worker => worker.Doing == Worker.Activity.Stocking)),
        new("chill", 2, 1.7f, () => Colleague(worker => worker.Doing == Worker.Activity.Stocking && BeforeCooler(worker))),
        new("fetch", 2, 1.7f, () => Colleague(worker => worker.Doing == Worker.Activity.ToPile && worker.Gestures)),
        new("place", 2, 1.5f, () => Colleague(worker => worker.Doing == Worker.Activity.Stocking)),
        new("upstairs", 4, 1.7f, () => Colleague(worker => worker.Doing == Worker.Activity.Stocking && worker.Node.Position.Y > 1)),
        new("brew", 4, 1.7f, () => Colleague(worker => worker is { Doing: Worker.Activity.Brewing, Arms.Reaching: true })),
        new("oven", 2, 1.7f, () => Colleague(worker => worker is { Doing: Worker.Activity.AtOven, Arms.Reaching: true })),
        new("table", 3, 2.2f, () => Colleague(worker => worker.Doing == Worker.Activity.AtTable)),
        new("guard", 8, 1.8f, () => Colleague(worker => worker.Doing is Worker.Activity.OnWatch or Worker.Activity.OnPatrol)),
        new("cashier", 2, 1.5f, () => Colleague(worker => worker is { Doing: Worker.Activity.AtTill, Arms.Reaching: true })),
        new("home", 6, 1.8f, () => Colleague(worker => worker is { Doing: Worker.Activity.OffDuty, GaitSpeed: > WalkSpeed })),
        new("mop", 3, 1.7f, () => Colleague(worker => worker.Doing == Worker.Activity.Mopping)),
        new("push", 4, 1.7f, () => Colleague(worker => worker is { Data.role: StaffRole.Janitor, GaitSpeed: > 0.4f })),
        new("phone", 3, 1.6f, () => Colleague(worker => worker.Doing == Worker.Activity.Phoning)),
        new("clerk", 10, 1.8f, () => Colleague(worker => worker.Doing == Worker.Activity.AtShelf)),
        new("cat", 4, 1.2f, () => Cat(asks: cat => cat.OnFloor || cat.Node.Position.Y < 0.1f)),
        new("leap", 1, 1.3f, () => Cat(asks: cat => cat.Rig!.Pose == CatPose.Gather)),
        new("box", 2, 1, IntoBox),
    ];

    // What begins now ----------------------------------------------------------------------------------------------------

    static bool Inside(Shopper one) => one.Node.Position.Z < -0.5f;
    bool Seen(Shopper one) => shop.People.Sight.Sees(one.Node, inShop: true);
    static bool Walking(Shopper one) => Inside(one) && one.GaitSpeed > WalkSpeed;

    /// <summary>
    /// Being 1.8 metres from the basket rack keeps a hand that reaches for a basket from passing as
    /// one that reaches into a shelf.
    /// </summary>
    static bool Shops(Shopper one) =>
        Inside(one) && one is { Paid: false, AtTill: false, Chat.Chatting: false } && !one.Rescue.InAnyLine()
        && Vector3.Distance(one.Node.Position, GroundFloor.BasketRack) > 1.8f;

    Vector3 FromDoor(Shopper one) => one.Node.Position - shop.People.Layout.Door;

    /// <summary>
    /// Catches the shopper in the last half metre before the door, so that the strip shows the step
    /// through it.
    /// </summary>
    bool ComesIn(Shopper one) =>
        one is { ExitedShop: false, Paid: false, GaitSpeed: > WalkSpeed } && FromDoor(one) is { Z: > 0 and < 0.5f, X: > -0.6f and < 0.6f };

    /// <summary>
    /// Begins 1.4 to 2.2 metres inside the door, early enough for the way out to be on the strip.
    /// </summary>
    bool GoesOut(Shopper one) =>
        one is { Paid: true, ExitedShop: false, GaitSpeed: > WalkSpeed } && FromDoor(one) is { Z: < -1.4f and > -2.2f, X: > -1 and < 1 };

    static bool StopsAtShelf(Shopper one) =>
        Shops(one) && one.GaitSpeed > WalkSpeed && one.Leisure.Goal is { Z: > -1 } goal && Vector3.Distance(goal, one.Node.Position) < 0.6f;

    /// <summary>
    /// Slow but not yet standing, and within 25 centimetres of the claimed spot: the strip has to
    /// begin before the feet are still.
    /// </summary>
    static bool Stops(Shopper one) =>
        Inside(one) && one.GaitSpeed is > WalkSpeed and < 0.6f
        && one.Claim is { } claim && Vector3.Distance(claim, one.Node.Position) < 0.25f;

    /// <summary>
    /// Only the host of a meeting counts, so the pair gives one answer, and only in its first 0.2
    /// seconds.
    /// </summary>
    bool BeginsToTalk(Shopper one) =>
        one.Chat.Chatting && shop.People.Meetings.Of(one) is { Clock: >= 0 and < 0.2f } meeting && meeting.Host == one;

    /// <summary>
    /// Units in the middle are left out because Before knows only the strip of floor along Z above
    /// -1.4.
    /// </summary>
    bool BeforeCooler(Walker who) =>
        shop.Grid.Units.Any(unit => unit is { IsCooler: true, InMiddle: false } && Before(unit, who.Node.Position));

    /// <summary>
    /// A unit 2 metres wide with its centre at X 3 covers X from 2 to 4. The height check keeps
    /// somebody on another storey from counting.
    /// </summary>
    static bool Before(Unit unit, Vector3 at) =>
        MathF.Abs(at.X - unit.CenterX) < unit.Width / 2 && MathF.Abs(at.Y - unit.FootY) < 1 && at.Z > -1.4f;

    // Whether somebody's movement begins in this frame.
    bool Starts(Walker who, string state) => who.Node.Get<Animator>()?.State == state && states.GetValueOrDefault(who, state) != state;

    // The basket is put down next. Who has eaten has an opinion of the seat.
    static bool SitsDown(Shopper one) =>
        one is { Meal.Seat: { } place, Opinion.SeatStars: 0 } && one.Node.Get<SeatPose>() == null
        && Crowd.Apart(place.AtBasket, one.Node.Position) < 0.1f;

    /// <summary>
    /// Takes the first match in the order of the list, and null if nobody fits, which tells Begin
    /// to try the next scene.
    /// </summary>
    Node? Shopper(Func<Shopper, bool> does) => shop.People.Shoppers.FirstOrDefault(one => one.Alive && does(one))?.Node;

    /// <summary>
    /// The condition is asked of the grown-up, but the node returned, and so the one followed, is
    /// the child's.
    /// </summary>
    Node? Child(Func<Shopper, bool> does) =>
        shop.People.Shoppers.FirstOrDefault(one => one is { Alive: true, Companion.Alive: true } && does(one))?.Companion;

    /// <summary>
    /// Either hand of the child may be the one held; it counts when it is within 5 centimetres of
    /// the grown-up's right fist.
    /// </summary>
    static bool HoldsHands(Shopper one) =>
        Walking(one) && one.Companion!.Get<Animator>() is { } child
        && Geo.Sides.Any(side => Vector3.Distance(child.Find(side > 0 ? Bone.HandR : Bone.HandL)!.Position, one.Arms.RightFist) < 0.05f);

    static bool PassesBasket(Shopper one) =>
        Inside(one) && one.Hands.Left.Thing is { Alive: true } basket && Crowd.Apart(one.Companion!.Position, basket.Position) < 0.32f;

    Node? Colleague(Func<Worker, bool> does) =>
        shop.Hiring.Crew!.Workers.Find(worker => worker is { Alive: true, Inside: false } && does(worker))?.Node;

    /// <summary>
    /// Works over several frames. With no dog about, it gives one to a shopper still outside and
    /// answers null; later calls wait until that owner has come nearer than Z 0.2.
    /// </summary>
    Node? Dog()
    {
        if (shop.Dogs.Led is { Alive: true } owner) return owner.Node.Position.Z < 0.2f ? owner.Node : null;
        var coming = shop.People.Shoppers
            .FirstOrDefault(one => one is { Alive: true, Paid: false, ExitedShop: false, Node.Position.Z: > 0.4f });
        if (coming != null) shop.Dogs.Bring(coming, 1, along: true);
        return null;
    }

    /// <summary>
    /// Asking has an effect: a cat that is at home is sent out first. Begin asks only for
    /// unfinished scenes, so she is left alone once hers are done.
    /// </summary>
    Node? Cat(Func<ShopCat, bool> asks)
    {
        if (shop.Cat is not { Alive: true, Rig.Alive: true } cat) return null;
        if (cat.AtHome) cat.Walks.Serve();
        return asks(cat) ? cat.Node : null;
    }

    /// <summary>
    /// Sends a cat that is at home to try things out, then waits for her to gather for a leap
    /// within 0.6 metres of the box.
    /// </summary>
    Node? IntoBox()
    {
        if (shop.Cat is not { Alive: true, Rig.Alive: true, Walks.BoxSpot: { } box } cat) return null;
        if (cat.AtHome) cat.Walks.TryOut(post: false);
        return cat.Rig.Pose == CatPose.Gather && Crowd.Apart(cat.Node.Position, box) < 0.6f ? cat.Node : null;
    }

    // The strip ----------------------------------------------------------------------------------------------------------

    void Look()
    {
        // Kept from before Begin, which may set `strip`: the frame in which a strip begins takes
        // no picture.
        var begins = strip == null;
        if (begins) Begin();
        // Must come after Begin, whose scenes still need the states of the frame before. It runs
        // during a strip too, so that the next search doesn't compare with old states.
        foreach (ref readonly var body in Crowd.Bodies)
            if (body.Walker is { Alive: true } who) states[who] = who.Node.Get<Animator>()?.State ?? "";
        if (begins) return;                                               // its storey shows from the next frame on
        // A strip ends when its sheet is full or its person is gone. What there is gets printed,
        // and the next search begins with the following call.
        if (!strip!.Who.Alive || pictures.Count == Columns * Rows)
        {
            Print();
            strip = null;
            return;
        }
        // Of a gap of 1 metre, 0.88 is left after one frame and 0.77 after two. A height
        // difference of over 1 metre means another storey, and there the point jumps at once.
        at = Vector3.Lerp(at, strip.Who.Position, MathF.Abs(at.Y - strip.Who.Position.Y) > 1 ? 1 : FollowShare);
        if (frame++ % strip.Scene.Frames == 0) Take();
    }

    /// <summary>
    /// Tries the scenes in order and starts a strip for the first that finds somebody. If none
    /// does, `strip` stays null and the next frame tries again.
    /// </summary>
    void Begin()
    {
        foreach (var scene in scenes)
        {
            if (Done(scene) || scene.Begins() is not { } who) continue;
            made[scene.Name] = made.GetValueOrDefault(scene.Name) + 1;
            (strip, frame, at) = (new(scene, who), 0, who.Position);
            pictures.Clear();
            // The pattern always matches and only names the floor. The shop's camera has to change
            // storey because the lens copies its settings and its direction.
            if (ShopFloors.At(at.Y) is var floor && floor != shop.ViewFloor) shop.Camera.GoToFloor(floor, instant: true);
            shop.Camera.Roam(shop.Camera.RoamXShowing(at, 0.5f), instant: true);
            return;
        }
    }

    /// <summary>
    /// Takes one picture: the lens is set on the line from the shop's camera to the person, the
    /// screen is drawn with it, and its middle is kept.
    /// </summary>
    void Take()
    {
        var main = shop.Camera.View!;
        lens.CopyFrom(main);
        var metres = strip!.Scene.Metres;
        // With 1.9 metres of height the aim is 0.76 above the feet, so for a level lens about a
        // tenth of the picture lies below them. The field of view covers twice that height, 3.8
        // metres or about 72 degrees, because the picture is 360 of the screen's 720 rows.
        var aim = at + new Vector3(0, metres * AimHigh, 0);
        var way = Vector3.Normalize(aim - main.Node.Position) * LensDistance;
        lens.Node.Position = aim - way;
        lens.Node.Rotation = Maths.Look(Vector3.Normalize(way), Vector3.UnitY);
        (lens.Near, lens.Fov) = (0.3f, 2 * MathF.Atan(metres * ScreenHigh / PictureHeight / 2 / LensDistance) * 180 / MathF.PI);
        // Has to come before the drawing, since walkers are hidden for this frame only.
        HideWhoStandsBefore(way);
        DrawPhase.Unwatched = false;
        DrawPhase.Draw(lens);
        // An empty list, so that the shop's interface doesn't cover the picture.
        Painter.Now!.Draw(new UiDrawList());
        DrawPhase.Unwatched = true;
        pictures.Add(Middle(host.Shot()));
    }

    /// <summary>
    /// `way` is 2.6 metres long, so the product is the distance times 2.6 and the limit is scaled
    /// alike, to -1.17. Somebody 0.5 metres nearer to the lens gives -1.3 and is hidden; at 0.4 it
    /// is -1.04 and they stay. Distance to the side doesn't count.
    /// </summary>
    void HideWhoStandsBefore(Vector3 way)
    {
        foreach (ref readonly var body in Crowd.Bodies)
            if (body.Walker is { Alive: true } other && !BelongsThere(other)
                && Vector3.Dot(other.Node.Position - at, way) < -ClearDistance * LensDistance)
                other.HideThisFrame();
    }

    // The followed person, whoever leads them by the hand, and guests at their tables.
    bool BelongsThere(Walker other) =>
        other.Node == strip!.Who || other is Shopper { Companion: { } child } && child == strip.Who
        || other.Node.Get<SeatPose>() != null;

    /// <summary>
    /// Cuts columns 490 to 789 and rows 180 to 539 out of the screen, which is stored row by row.
    /// </summary>
    static Color32[] Middle(Color32[] screen)
    {
        var picture = new Color32[PictureWidth * PictureHeight];
        const int left = (ScreenWide - PictureWidth) / 2;
        const int low = (ScreenHigh - PictureHeight) / 2;
        for (var y = 0; y < PictureHeight; y++) Array.Copy(screen, (y + low) * ScreenWide + left, picture, y * PictureWidth, PictureWidth);
        return picture;
    }

    void Print()
    {
        // The person may vanish before the first picture; then no file is written.
        if (pictures.Count == 0) return;
        const int line = Columns * PictureWidth;
        var (who, name) = (strip!.Who, $"{strip.Scene.Name}{made[strip.Scene.Name]}");
        var sheet = new Color32[line * Rows * PictureHeight];
        for (var i = 0; i < pictures.Count; i++)
        {
            // Row 0 of the sheet is its lowest, so the first pictures go to the highest offsets.
            // Picture 10 is in the middle row, third column: 1 * 360 * 2400 + 2 * 300 = 864600.
            var corner = (Rows - 1 - i / Columns) * PictureHeight * line + i % Columns * PictureWidth;
            // Two pixels at the right of each picture stay unset and part it from its neighbour.
            for (var y = 0; y < PictureHeight; y++) Array.Copy(pictures[i], y * PictureWidth, sheet, corner + y * line, PictureWidth - 2);
        }
        Directory.CreateDirectory(folder);
        File.WriteAllBytes(Path.Combine(folder, name + ".png"), ImageCodec.Png(sheet, line, Rows * PictureHeight));
        Console.WriteLine($"{name}: {who.Name}, until {Time.Now:0.0} s, at {who.Position.X:0.0} {who.Position.Y:0} {who.Position.Z:0.0}");
    }
}

/// <summary>
/// Measured from the walker's own feet, so the limits of `low` and `high` hold on an upper storey
/// too.
/// </summary>
static class Reaching
{
    /// <summary>How many metres over the floor somebody's hand reaches.</summary>
    public static float ReachHeight(this Walker who) => who.Arms.ReachPoint.Y - who.Node.Position.Y;
}
