/// <summary>`room out/`: the shop in the morning, at noon, in the late sun and in the evening,
/// from several places along the street; the robot serves meanwhile.
/// `--weigh` tells who owns the triangles and draws of each picture;
/// `--rain` lets it rain, `--grown` shows the shop of level 24, `--day 80` on that day;
/// `room out/ noon 12 17` shows only that hour, or those places.</summary>
static class RoomViews
{
    const int Width = 1920;
    const int Height = 1080;
    const double LampsTalk = 9;                                           // seconds: until the timer's badge has gone
    static readonly (string Name, float Part)[] hours = [("morning", 0.08f), ("noon", 0.4f), ("sun", 0.78f), ("evening", 0.9f)];
    static readonly float[] everywhere = [-3.35f, 2, 7.5f];

    public static int Photograph(string folder, int seed, string language, GrownShop? grown, bool rain, bool weigh, string[] only)
    {
        var places = Words.Numbers(only);
        if (places.Length == 0) places = everywhere;
        using var host = new PictureHost(Width, Height, seed);
        Device.Language = language;
        var robot = host.Play(grown, out var hands, grows: grown == null);
        var shop = robot.Shop;
        foreach (var (name, part) in hours)
        {
            if (Array.Exists(hours, hour => only.Contains(hour.Name)) && !only.Contains(name)) continue;
            if (!robot.Until(() => shop.Day.Trading && shop.Day.Fraction >= part && !shop.Hud.ModalOpen && shop.Mode == ShopMode.Roam))
                return 1;
            if (rain)
            {
                shop.Rain.LetFall(true);
                if (!shop.Lamps.On) shop.Lamps.Toggle();
                hands.Wait(LampsTalk);
            }
            foreach (var x in places)
            {
                shop.Camera.Roam(x, instant: true);
                Save($"{name}-{x:0.0}", 0.5);
            }
            if (name == hours[0].Name) Cards();
            if (name == hours[^1].Name) Lamps();
        }
        return 0;

        void Cards()
        {
            shop.Reviews.Show();
            Save("reviews", 1);
            shop.Hud.CloseModal();
            for (var floor = shop.OpenFloors - 1; floor >= 0; floor--)
            {
                shop.Camera.GoToFloor(floor, instant: true);
                shop.Plan.Open();
                Save($"plan{floor}", 2);
                shop.Hud.CloseModal();
            }
            shop.Diary.Write("photographed", Tr.Get("İlk satış! Kasanın sesi kulağıma pek hoş geldi."), "star");
            Save("diary-photo", 3);
        }

        // for players who forgot them, from several places, and the moment when they come on
        void Lamps()
        {
            if (shop.Lamps.On) shop.Lamps.Toggle();
            foreach (var x in places.Reverse())
            {
                shop.Camera.Roam(x, instant: true);
                Save($"dark-{x:0.0}", 3);
            }
            shop.Lamps.Toggle();
            foreach (var after in (ReadOnlySpan<double>)[0.1, 0.2, 0.3, 0.6, 1.5]) Save($"lit+{after:0.0}", after);
            shop.Lamps.Toggle();
            shop.Lamps.OpenTimer();
            Save("timer", 1);
            shop.Hud.CloseModal();
            shop.TillView.Enter(shop.MainTill, fromShelf: false);
            Save("dark-till", 2);
        }

        void Save(string name, double after)
        {
            hands.Wait(after);
            host.Take(folder, name);
            if (weigh) Weighing.Tell(name);
        }
    }
}
