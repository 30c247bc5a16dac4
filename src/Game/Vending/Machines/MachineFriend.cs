namespace Pennyway;

/// <summary>A child that looks on while the player fills a machine of the open shop by hand, and claps when it is full.
/// Until the evening a paper heart sticks to its front.</summary>
sealed class MachineFriend(ShopDirector shop)
{
    /// <summary>The paper heart among the traces that plays leave.</summary>
    public const string Kind = "machine";

    const float HeartAfter = 1.9f;                                        // seconds
    const float BesideMachine = 0.7f;                                     // metres
    const float FromPeople = 0.55f;                                       // metres from others
    const float TurnToPlayer = 16;                                        // degrees, to the player

    Node? props;
    Friend? child;
    Unit? fed;

    /// <summary>Calls the child to the machine at which the player works while the shop is open; null: sends it home.</summary>
    public void Step(Unit? machine)
    {
        if (machine == fed) return;
        if (child.Alive) child.GoHome();
        props.IfAlive?.Destroy();
        (fed, props, child) = (machine, null, null);
        if (machine is not { Vend: { Alive: true } vend }) return;
        if (FreeSide(vend) is not { } side) return;
        props = new("MachineFriend", shop.Node);
        child = Friend.Join(shop, props, Beside(vend, side), 180 + TurnToPlayer * side, child: true);
        child.ComeIn(side);
        child.Looks = At(vend, new(0.2f, 1.2f, -1.7f));
    }

    // Where nobody buys at the next machine, rather on the right.
    int? FreeSide(VendMachine vend)
    {
        if (!Crowd.Taken(Beside(vend, 1), shop.Node, FromPeople)) return 1;
        return Crowd.Taken(Beside(vend, -1), shop.Node, FromPeople) ? null : -1;
    }

    static Vector3 Beside(VendMachine vend, int side) => At(vend, new(BesideMachine * side, 0, -1));

    static Vector3 At(VendMachine vend, Vector3 local) => Vector3.Transform(local, vend.Node.ToWorld);

    public void OnFull(VendMachine vend)
    {
        if (!child.Alive || fed is not { Alive: true } machine || machine.Vend != vend) return;
        child.Hop();
        child.Laugh(2);
        child.Do(Walker.ClapState);
        Tween.After(HeartAfter, () =>
        {
            if (!machine.Alive || shop.Traces.Leave(Kind, $"{machine.Floor}:{machine.Cell}")?.Child("Heart") is not { } heart) return;
            var size = heart.Scale;
            heart.Scale = size * 1.6f;
            heart.ScaleTo(size, 0.35f).Ease(Ease.OutBounce);
        }, vend.Node);
    }

    internal static bool Heart(ShopDirector shop, Node place, string about)
    {
        if (about.Split(':') is not [var floor, var cell] || shop.Grid.Shelves.FirstOrDefault(Named) is not { } machine) return false;
        place.Attach(machine.Vend!.Node);                                 // and goes where it goes
        var heart = Geo.Shared("VendThanks", place, default, new(shop.Catalog.Toon), g =>
        {
            var cut = new PaperCut(g, 0.009f).Heart("F0637A", 0, 0, 0.062f);
            foreach (var side in Geo.Sides)
            {
                cut.Disc("5A2A3A", 0.02f * side, 0.012f, 0.0065f, 0.009f, edge: false);
                cut.Disc("FFB3BF", 0.036f * side, -0.004f, 0.008f, 0.006f, edge: false);
            }
            cut.Disc("5A2A3A", 0, -0.008f, 0.011f, 0.009f, edge: false).Disc("F0637A", 0, -0.003f, 0.013f, 0.008f, edge: false);
        });
        heart.Name = "Heart";
        (heart.LocalPosition, heart.LocalRotation, heart.Scale) =
            (new(0.2f, 0.33f, -machine.Vend.Spec.Depth - 0.035f), Maths.Euler(0, 0, -10), new(1.25f));
        return true;

        bool Named(Unit unit) => unit.Vend.Alive && CardKit.Number(unit.Floor) == floor && CardKit.Number(unit.Cell) == cell;
    }
}
