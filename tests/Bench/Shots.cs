/// <summary>Pictures of a game that runs unseen otherwise.</summary>
static class Shots
{
    public static void Take(this PictureHost host, string folder, string name)
    {
        DrawPhase.Unwatched = false;
        DrawPhase.Draw();
        DrawPhase.Unwatched = true;
        host.Save(Path.Combine(folder, name + ".png"));
        if (TornFaces.Enabled) TornFaces.Look(host, folder, name);
    }

    /// <summary>The open card once it has settled; says what it costs to draw and which texts don't fit.</summary>
    public static void TakeCard(this PictureHost host, ShopDirector shop, Hands hands, string folder, string name)
    {
        DrawPhase.Unwatched = false;
        DrawPhase.Draw();
        hands.Wait(0.04);
        host.Take(folder, $"{name}-{Device.Language}");
        if (shop.Hud.OpenCard is not { } card) return;
        Console.WriteLine($"{name} {Device.Language}: {UiDrawList.Now.Batches.Count} draws, {UiDrawList.Now.IndexCount / 3} triangles");
        foreach (var fault in TextWatch.Faults(card, shop.State.Data.shopName, shop.State.Data.cat.name))
            Console.WriteLine($"{name} {Device.Language}: {fault}");
    }

    /// <summary>The shop without its display: no notes and cards before people.</summary>
    public static void TakeWorld(this PictureHost host, Camera view, string folder, string name)
    {
        DrawPhase.Unwatched = false;
        DrawPhase.Draw(view);
        Painter.Now!.Draw(new UiDrawList());
        DrawPhase.Unwatched = true;
        host.Save(Path.Combine(folder, name + ".png"));
    }

    /// <summary>A robot has opened the shop; pictures are drawn only when they are taken.
    /// `staffed`: the staff run it while somebody films.</summary>
    public static ShopRobot Play(this PictureHost host, GrownShop? shop, out Hands hands, bool staffed = false, bool grows = true)
    {
        DrawPhase.Unwatched = true;
        hands = new(host);
        var robot = new ShopRobot(hands, shop) { HandsOff = staffed, Grows = grows };
        robot.Begin();
        return robot;
    }

    /// <summary>Two tills below and one upstairs.</summary>
    public static GrownShop WithTills(this GrownShop shop) => shop with { Cells = 24, Floors = 2, Tills = [(13, 0), (18, 0), (6, 1)] };

    /// <summary>Short enough for whoever is filmed to come by.</summary>
    public static ShopRobot Staffed(this PictureHost host, GrownShop shop, out Hands hands) =>
        host.Play(shop with { Cells = 18 }, out hands, staffed: true);
}
