/// <summary>`storeys out/`: each upper storey of the grown shop at its corner, its middle and its far end, somebody riding the lift,
/// and the shop being shortened.
/// `storeys out/ cafe`: only the café, at noon and in the evening, with guests at its tables.</summary>
sealed class StoreyViews(PictureHost host, string folder, ShopRobot robot, Hands hands)
{
    const int Width = 1920;
    const int Height = 1080;
    const float Corner = -1.1f;                                           // x
    const float Middle = 5;                                               // x

    readonly ShopDirector shop = robot.Shop;

    /// <summary>
    /// The four walks share one shop and leave their marks on it, so their order matters: Shorter
    /// comes last because it clears units away and shortens the shop that the others show.
    /// </summary>
    public static int Photograph(string folder, int seed, GrownShop grown, bool cafe)
    {
        using var host = new PictureHost(Width, Height, seed);
        var views = new StoreyViews(host, folder, host.Play(grown with { Floors = ShopFloors.Count }, out var hands, grows: false), hands);
        if (cafe) views.Cafe();
        else
        {
            views.Storeys();
            views.Rides();
            views.Restyled();
            views.Shorter();
        }
        return 0;
    }

    void Cafe()
    {
        foreach (var (name, part, guests) in ((string, float, int)[])[("noon", 0.38f, 4), ("evening", 0.85f, 1)])
        {
            // Counts taken seats over all tables together: three at one and one at another make
            // the four wanted at noon. The result isn't looked at, so pictures follow even when
            // the wait runs out.
            robot.Until(() => Quiet(part) && CafeTable.All.Sum(table => table.Count(SeatState.Taken)) >= guests, 900);
            shop.Camera.GoToFloor(ShopFloors.Count - 1, instant: true);
            foreach (var x in (float[])[Corner, 0, 1.5f])
            {
                shop.Camera.Roam(x, instant: true);
                // The number's own minus sign parts it from the name at the corner: cafe-noon-1.1,
                // but cafe-noon0.0.
                Save($"cafe-{name}{x:0.0}", 0.6);
            }
            shop.Editing.Card.ShowUnitCard(CafeTable.All.MaxBy(table => table.Count(SeatState.Taken))?.Unit);
            Save($"cafe-{name}-card", 1);
            // The card must be closed before the next round, since Quiet refuses an open modal and
            // the wait for the evening would run to its end.
            shop.Hud.CloseModal(quiet: true);
            shop.Camera.GoToFloor(0, instant: true);
        }
    }

    void Storeys()
    {
        robot.Until(() => Quiet(0.2f), 600);
        // Floors count from 0 and the ground floor is left out; names count from 1, so floor 1 is
        // saved as storey2.
        for (var floor = 1; floor < ShopFloors.Count; floor++)
        {
            shop.Camera.GoToFloor(floor, instant: true);
            // Built anew on each storey, after the camera has gone there, so that MaxX is read for
            // this floor.
            foreach (var (name, x) in ((string, float)[])[("corner", Corner), ("middle", Middle), ("end", shop.Camera.MaxX)])
            {
                shop.Camera.Roam(x, instant: true);
                Save($"storey{floor + 1}-{name}", 0.6);
            }
        }
    }

    void Rides()
    {
        foreach (var floor in (int[])[1, 0])
        {
            shop.Camera.GoToFloor(floor, instant: true);
            shop.Camera.Roam(0.5f, instant: true);
            // Waits for a shopper at the lift on this floor and within 2 of x = 0, near where the
            // camera looks.
            robot.Until(() => shop.People.Shoppers.Any(one => one.Doors.AtLift && ShopFloors.At(one.Node.Position.Y) == floor && MathF.Abs(one.Node.Position.X) < 2), 120);
            // Eight pictures 0.25 apart follow the ride over two seconds.
            for (var i = 0; i < 8; i++) Save($"ride{floor + 1}-{i}", 0.25);
        }
    }

    void Restyled()
    {
        foreach (var (floor, wall, tiles, lower) in ((int, int, int, int)[])[(1, 6, 3, 2), (2, 9, 6, 3), (3, 7, 8, 5)])
        {
            shop.Camera.GoToFloor(floor, instant: true);
            shop.Camera.Roam(Corner, instant: true);
            shop.Finishes.Try(floor, wall, tiles, lower);
            Save($"storey{floor + 1}-restyled", 0.3);
        }
        // Called once after the last storey, so the tried finishes of all three stay on until
        // then.
        shop.Finishes.Reset();
    }

    void Shorter()
    {
        shop.Camera.GoToFloor(1, instant: true);
        // Cells 3 to 11 are emptied, while 2 and 12 keep their units. The list is copied first
        // because Remove changes what is being gone through.
        foreach (var unit in shop.Grid.Units.Where(unit => unit.Floor == 1 && unit.Cell is > 2 and < 12).ToArray()) shop.Grid.Remove(unit);
        shop.Editing.EnterBuild();
        shop.Camera.Roam(shop.Camera.MaxX, instant: true);
        Save("shorten-tag", 1);
        shop.Shortening.Ask();
        Save("shorten-card", 1.2);
        shop.Hud.CloseModal();
        // Called directly, not through the card, which is closed by now. The next two pictures
        // come 0.35 and 2.35 after it.
        shop.Shortening.Shorten();
        Save("shorten-glides", 0.35);
        Save("shorter", 2);
        // Asks a second time, now of the shortened shop.
        shop.Shortening.Ask();
        Save("shorten-limit", 1.2);
    }

    /// <summary>
    /// The part is only a lower bound: 0.38 also accepts a day that is already at 0.6.
    /// </summary>
    bool Quiet(float part) => shop is { Day.Trading: true, Mode: ShopMode.Roam } && shop.Day.Fraction >= part && !shop.Hud.ModalOpen;

    void Save(string name, double after)
    {
        hands.Wait(after);
        host.Take(folder, name);
    }
}
