/// <summary>`guests out/`: guests with backpacks sit down on the café's chairs and get up again, each seen from before and from behind.
/// `guests out/ Bag_2 Bag_7`: with these bags.</summary>
static class GuestFilm
{
    const int Size = 720;                                                 // pixels
    const float PictureEvery = 0.1f;                                      // seconds from picture to picture
    const float WaySeconds = 1.6f;                                        // seconds, of each way
    const float EyeDistance = 3;                                          // metres
    const float HalfHeight = 0.55f;                                       // metres, half of what a picture shows
    const int Guests = 4;

    static readonly (string Name, float Down, float Turn)[] views = [("before", 14, 0), ("behind", 14, 215), ("above", 80, 0)];

    /// <summary>
    /// One guest's filming. Sat turns true when the way down begins, and Until is when the present
    /// way stops being filmed; at 0 no way has begun.
    /// </summary>
    sealed class Visit(string name)
    {
        public string Name => name;
        public bool Sat { get; set; }
        public float Until { get; set; }
        public float Next { get; set; }
        public int Picture { get; set; }
    }

    public static int Photograph(string folder, int seed, GrownShop grown, string[] bags)
    {
        if (bags.Length == 0) bags = ["Bag_4", "Bag_5", "Bag_6"];
        using var host = new PictureHost(Size, Size, seed);
        // Floors are numbered from 0, so a café on floor n needs at least n + 1 of them.
        var robot = host.Staffed(grown with { Floors = Math.Max(grown.Floors, Cafe.Floor + 1) }, out var hands);
        var (shop, visits, done) = (robot.Shop, new Dictionary<Shopper, Visit>(), 0);
        var eye = new Node("Eye").Add(new Camera { Near = 1, Far = EyeDistance * 4, HalfHeight = HalfHeight });
        shop.Camera.GoToFloor(Cafe.Floor, instant: true);
        hands.Looked = () =>
        {
            foreach (var guest in shop.People.Shoppers)
            {
                if (guest.Meal.Seat is not { Backrest: SeatBack.Rails } seat) continue;
                // visits.Count is read before the guest is added, so the numbers start at 00.
                if (!visits.TryGetValue(guest, out var visit)) visits[guest] = visit = Arrive(guest, bags, visits.Count);
                // The way down counts once, the way up while the pose rises. A guest who just sits
                // opens no new span, so no pictures are taken in between.
                var moves = guest.Node.Get<SeatPose>() is { Alive: true } pose && (pose.Rising || !visit.Sat);
                if (moves && Time.Now > visit.Until) (visit.Until, visit.Sat) = (Time.Now + WaySeconds, true);
                if (Time.Now > visit.Until || Time.Now < visit.Next) continue;
                visit.Next = Time.Now + PictureEvery;
                foreach (var (name, down, turn) in views)
                {
                    eye.Node.Rotation = Maths.Euler(down, turn, 0);
                    // The rotation has to be set first: Forward comes from it, and the eye steps
                    // back 3 metres along it from a point 0.45 above the seat.
                    eye.Node.Position = seat.Seat + new Vector3(0, 0.45f, 0) - eye.Node.Forward * EyeDistance;
                    host.TakeWorld(eye, folder, $"{visit.Name}-{name}-{visit.Picture:00}");
                }
                visit.Picture++;
            }
            // Two ways of 1.6 seconds at 0.1 make about 32 pictures; a few may be missing, so a
            // guest counts from about 29 on.
            done = visits.Count(static one => one.Value.Picture > 2 * WaySeconds / PictureEvery - 4);
        };
        robot.Until(() => done >= Guests, 900);
        return done > 0 ? 0 : 1;
    }

    // With a bag, whatever it came with.
    static Visit Arrive(Shopper guest, string[] bags, int number)
    {
        // The bags go round: with three of them, guest 3 gets the first again.
        var bag = bags[number % bags.Length];
        if (guest.Node.Get<PoolBody>() is { Alive: true } body)
        {
            // Pieces that start with Bag are dropped before the new one is added, so that the
            // guest doesn't wear two.
            List<string> look = [.. body.WornNames.Where(static piece => !piece.StartsWith("Bag", StringComparison.Ordinal)), bag];
            body.Pool!.Dress(body, look);
            body.Pool.Merge(body);
        }
        return new($"{number:00}-{bag}");
    }
}
