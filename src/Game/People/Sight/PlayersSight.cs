namespace Pennyway;

/// <summary>What the player sees of people.</summary>
public sealed class PlayersSight(People people)
{
    const float FrontZ = -0.2f;                                           // z; beyond it somebody is on the doorstep or the street

    static readonly List<Renderer> renderers = [];

    readonly List<Shopper> speakers = [];

    Camera? View => people.View;

    public bool Sees(Node? who, bool inShop)
    {
        if (who is not { Alive: true, ActiveInTree: true }) return false;
        var at = who.Position;
        if (Outside(at) && inShop || people.Shop is { } shop && shop.ViewFloor != ShopFloors.At(at.Y) || InLiftCar(at)) return false;
        if (!View.Alive) return true;
        var head = View.ToView(at + HeadSigns.AboveHead);
        return head.Z > 0 && head.X is >= 0 and <= 1 && head.Y is >= 0 and <= 1;
    }

    /// <summary>Whether the place is on the doorstep, or further out.</summary>
    public static bool Outside(Vector3 at) => at.Z > FrontZ;

    /// <summary>Whether the player looks in from the street:
    /// the bars of the shop's front would cut what is read over somebody inside.</summary>
    public bool ThroughFront(Vector3 at) => View is { Alive: true, Node.Position.Z: > 0 } && at.Z <= 0;

    /// <summary>Whether what hangs over somebody's head can be read.</summary>
    public bool Reads(Node? who) => Sees(who, inShop: false) && !ThroughFront(who!.Position);

    /// <summary>Whether the player stands behind a counter.</summary>
    public bool PlayerServes
    {
        get
        {
            for (var i = 0; i < people.Tills.All?.Count; i++) if (people.Tills.All[i] is { Alive: true, Active: true }) return true;
            return false;
        }
    }

    /// <summary>Whether the buttons at the picture's sides would lie on a sign; at the till nothing stands there.</summary>
    public bool UnderButtons(Vector3 sign, float half) => View.Alive && !PlayerServes && RoomTag.Cut(View, sign, half);

    public static bool InLiftCar(Vector3 point)
    {
        var floor = ShopFloors.At(point.Y);
        foreach (var lift in ShopLift.All)
            if (lift.AwayFrom(floor, point.X) < 0.46f && point.Z is > -0.64f and < 0.05f) return true;
        return false;
    }

    static bool Drawn(Shopper who)
    {
        renderers.Clear();
        who.Node.Gather(renderers, inactive: false);
        var shown = renderers.Count == 0 || renderers.Exists(renderer => !renderer.Hidden);
        renderers.Clear();
        return shown;
    }

    /// <summary>A shopper who would be heard, any of them; null: nobody would.</summary>
    public Shopper? Speaker()
    {
        speakers.Clear();
        foreach (var shopper in people.Shoppers)
            if (shopper.Alive && Sees(shopper.Node, inShop: true) && Drawn(shopper)) speakers.Add(shopper);
        return speakers.Count == 0 ? null : speakers[Dice.Free.Range(0, speakers.Count)];
    }

    /// <summary>Who could speak now, and why others couldn't, for developers.</summary>
    public string Report()
    {
        string[] lines = [.. people.Shoppers.Where(static shopper => shopper.Alive).Select(Row)];
        var pool = people.Pool;
        var bodies = $"{pool?.Count} bodies, {pool?.OnDemand} of them made when somebody came";
        return $"[People] {lines.Length} shoppers, {bodies}\n  {string.Join("\n  ", lines)}";

        string Row(Shopper shopper) => $"{shopper.Name}, {shopper.Rescue.Describe()}: {Heard(shopper)}";
    }

    string Heard(Shopper shopper)
    {
        if (!Sees(shopper.Node, inShop: false)) return "out of sight";
        return Drawn(shopper) ? "could speak" : "veiled";
    }
}
