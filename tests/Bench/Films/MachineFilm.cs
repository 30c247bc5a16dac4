/// <summary>`machine out/ [which]`: somebody buys at a vending machine, the small drinks machine or another of the six,
/// a picture every tenth of a second from the coin to the last bite.</summary>
static class MachineFilm
{
    const float PictureEvery = 0.1f;                                      // seconds from picture to picture
    const float LongestVisit = 11;                                        // seconds that a buyer may take
    const float MostWaitSeconds = 90;                                     // seconds until one comes

    public static int Photograph(string folder, int seed, int which)
    {
        using var host = new PictureHost(1920, 1080, seed);
        var shop = FullShop.Open(host, catalog => [.. Vending.Machines.Skip(which).Take(1).Select(spec => FullShop.Machine(catalog, spec, 3))]);
        shop.Day.Open();
        shop.CatCare.Leave();                                             // no card before the machine
        shop.Camera.Roam(shop.Grid.Shelves.First(unit => unit.Vend != null).CenterX, instant: true);
        DrawPhase.Unwatched = true;
        Shopper? buyer = null;
        var (next, pictures, ends) = (0f, 0, Time.Now + MostWaitSeconds);
        while (Time.Now < ends)
        {
            host.Step(1 / 30.0);
            shop.Hud.CloseModal(quiet: true);
            if (buyer == null)
            {
                if (shop.Machines.Visitors.Present == 0) shop.Machines.Visitors.Send();
                buyer = shop.People.Shoppers.FirstOrDefault(one => one.AtMachine.Trip is { AtMachine: MachineTrip.Stage.Buys, Seller: { } seller } && Vector3.Distance(one.Node.Position, seller.BuyerPlace) < 0.4f);
                // other seeds: other words, and sometimes a second one
                if (buyer != null) (ends, Dice.Free) = (Time.Now + LongestVisit, new(seed));
            }
            if (buyer == null || Time.Now < next) continue;
            next = Time.Now + PictureEvery;
            host.TakeWorld(shop.Camera.View!, folder, $"{pictures++:000}");
        }
        return pictures > 0 ? 0 : 1;
    }
}
