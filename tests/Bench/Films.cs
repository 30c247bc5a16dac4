/// `moments out/`: waits in a grown shop until somebody does something worth seeing, and films it: neighbours meet, goods are liked, the cashier waves, wipes and strokes the cat, the stocker crouches, the cat eats.
/// `moments out/ table --floors 4`: a café table is cleared. `moments out/ pay`: the player sells, and customers pay and give thanks. `moments out/ thief dog`: only these.
static class Films
{
    const int Width = 2560, Height = 1440;
    const int Takes = 2;                                                  // of each moment
    const double Patience = 420;                                          // seconds

    sealed record Film(string Name, Node Who, float Until, float Every)
    {
        public float Next { get; set; }
        public int Picture { get; set; }
    }

    public static int Photograph(string folder, int seed, string[] only)
    {
        var pays = only.Contains("pay");
        GrownShop.Cells = 18;
        using var host = new PictureHost(Width, Height, seed);
        DrawPhase.Unwatched = true;
        var hands = new Hands(host);
        var robot = new ShopRobot(hands, grown: !pays) { HandsOff = !pays };
        robot.Begin();
        Meetings.Chance = 1;
        var shop = robot.Shop;
        var made = new Dictionary<string, int>();
        Film? film = null;
        var admirers = new HashSet<Customer>();
        if (!robot.Until(() => shop.Trading && shop.DayTime > 15, 300)) return 1;
        hands.Looked = Look;
        var ends = Time.Now + Patience;
        robot.Until(() => Time.Now > ends || made.Count >= (only.Length > 0 ? only.Length : 10) && made.Values.All(takes => takes >= Takes) && film == null, Patience * 2);
        return 0;

        void Look()
        {
            if (film == null)
            {
                if (shop.Hud.ModalOpen || Begun() is not var (name, who, seconds, every)) return;
                made[name] = made.GetValueOrDefault(name) + 1;
                film = new(string.Create(CultureInfo.InvariantCulture, $"{name}{made[name]}"), who, Time.Now + seconds, every) { Next = Time.Now };
                if (!pays) shop.Camera.Roam(shop.Camera.RoamXShowing(who.Position, 0.5f), instant: true);
                return;
            }
            if (Time.Now > film.Until || !film.Who.Alive)
            {
                film = null;
                return;
            }
            if (Time.Now < film.Next) return;
            film.Next = Time.Now + film.Every;
            DrawPhase.Unwatched = false;
            if (pays) DrawPhase.Draw();
            else
            {
                DrawPhase.Draw(shop.Camera.View);
                Painter.Now!.Draw(new UiDrawList());                      // no notes and cards before people
            }
            DrawPhase.Unwatched = true;
            var at = shop.View.ToScreen(film.Who.Position + new Vector3(0, 0.6f, 0));
            host.Save(Path.Combine(folder, string.Create(CultureInfo.InvariantCulture, $"{film.Name}-{film.Picture++:00}-{at.X:0}-{Height - at.Y:0}.png")));
        }

        (string Name, Node Who, float Seconds, float Every)? Begun()
        {
            if (pays) return Wants("pay") && shop.Mode == MarketMode.Till && shop.Till is { PayStep: not PayStep.None, Serving: { Alive: true } payer } ? ("pay", payer.Node, 9, 0.4f) : null;
            if (Wants("thief"))
            {
                if (shop.Thieves.Current is { Alive: true } thief) return ("thief", thief.Node, 12, 1);
                shop.Thieves.Send();
            }
            foreach (var one in shop.Customers.Shoppers)
            {
                if (!one.Alive) continue;
                if (Wants("meet") && shop.Customers.Meetings.All.FirstOrDefault(meeting => meeting.Host == one && meeting.Clock >= 0) != null) return ("meet", one.Node, 10, 0.8f);
                if (Wants("dog") && !one.Paid && !one.ExitedShop && !shop.Dogs.Led.Alive) shop.Dogs.Bring(one);
                if (Wants("dog") && shop.Dogs.Led == one) return ("dog", one.Node, 8, 1);
                if (!one.Admired.InHand) admirers.Remove(one);
                else if (admirers.Add(one) && Wants("like")) return ("like", one.Node, 2.4f, 0.2f);
            }
            foreach (var worker in shop.Staffing.Crew!.Workers)
            {
                if (worker.Pause.Now != CashierPause.Kind.None && Wants(worker.Pause.Now.ToString())) return (worker.Pause.Now.ToString(), worker.Node, worker.Pause.Now == CashierPause.Kind.Strokes ? 8 : 4, worker.Pause.Now == CashierPause.Kind.Strokes ? 0.8f : 0.4f);
                if (worker.Doing == Worker.Activity.Stocking && Wants("stock")) return ("stock", worker.Node, 8, 0.6f);
            }
            if (Wants("table") && only.Length > 0)
            {
                if (shop.ViewFloor != 3) shop.Camera.GoToFloor(3, instant: true);
                if (CafeTable.All.FirstOrDefault(table => table.Count(SeatState.Dirty) > 0) is { } dirty)
                {
                    shop.Tables.Clear(dirty, null);
                    return ("table", dirty.Unit.Node, 1.6f, 0.09f);
                }
            }
            if (Wants("next") && shop.Till is { Line.Count: > 1, Serving: { Alive: true, Paid: true } first }) return ("next", first.Node, 5, 0.5f);
            if (Wants("eat") && shop.Cat is { Alive: true, AtHome: true } cat)
            {
                cat.Serve();
                return ("eat", cat.Node, 9, 0.75f);
            }
            return null;
        }

        bool Wants(string name) => (pays || only.Length == 0 || only.Contains(name)) && made.GetValueOrDefault(name) < Takes;
    }
}
