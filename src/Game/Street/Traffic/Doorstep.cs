namespace Pennyway;

/// <summary>The welcome before the shop: while the street is looked at from the title,
/// the shopkeeper and the cat stand outside, clear of every button.</summary>
public sealed class Doorstep : Component
{
    const int UmbrellaColor = 2;

    static readonly Vector3 keeperAt = new(-2.1f, 0, 1.66f);
    static readonly Vector3 catAt = new(-1.42f, LayerDepth.Snow, 1.74f);  // in winter it would lie on her shade
    static readonly Vector3 catInRain = new(-2.68f, LayerDepth.Snow, 1.76f);     // under the umbrella
    const float OutsideZ = 0.3f;                                          // metres before the front
    const float KeeperYaw = -12;                                          // degrees
    const float CatYaw = -8;                                              // degrees

    ShopDirector shop = null!;
    StreetLife street = null!;
    Doorkeeper? keeper;
    bool open;

    People People => shop.People;
    ShopCat? Cat => shop.Cat.IfAlive;

    public static void Create(ShopDirector shop, StreetLife street) => shop.Node.Add(new Doorstep { shop = shop, street = street });

    protected override void Step()
    {
        // until the veil has hidden the camera's way inside, they stay
        bool now = Camera.Main is { } eye && eye.Node.Position.Z > 0.5f && (open || MenuDressing.Showing);
        if (now != open) Open(now);
        if (open) ClearDoor();
        if (open && Pointer.Pressed && !Ui.Covers(Pointer.At)) Greet(Pointer.At);
        if (open && keeper is { Alive: true, Umbrella: { Alive: true } umbrella } && umbrella.Active != People.Wet.On) Weather(umbrella);
    }

    // Whoever waits for the door isn't seen: they would stand just here.
    void ClearDoor()
    {
        for (int i = 0; i < People.Shoppers.Count; i++)
            if (People.Shoppers[i].Node.Position.Z > OutsideZ) People.Shoppers[i].HideThisFrame();
    }

    void Weather(Node umbrella)
    {
        umbrella.Active = People.Wet.On;
        if (Cat is { } shopCat) Seat(shopCat);
    }

    // Whoever is tapped answers: the cat, the shopkeeper or somebody who passes.
    void Greet(Vector2 at)
    {
        if (Cat?.GreetAt(at) == true || Camera.Main is not { } eye) return;
        var ray = eye.RayAt(at);
        var nearest = float.MaxValue;
        Walker? called = null;
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Walker is not (Doorkeeper or Passerby { MayBeGreeted: true })) continue;
            if (body.Walker.Meets(ray, out var away) && away < nearest) (called, nearest) = (body.Walker, away);
        }
        if (called == null) return;
        if (called is Passerby passer) passer.Answer(eye.Node.Position);
        else keeper!.Greet();
        shop.Sounds.Cue("chat_pop", 0.34f, Synth.About(0.94f, 1.1f));
    }

    void Open(bool now)
    {
        open = now;
        if (now && !keeper.Alive) keeper = StepOut();
        if (keeper.Alive) keeper.Node.Active = now;
        if (Cat is not { } shopCat) return;
        if (keeper.Alive) keeper.Cat = shopCat;
        if (now) Seat(shopCat);
        else shopCat.ComeIn();
    }

    void Seat(ShopCat shopCat) => shopCat.SitOutside(People.Wet.On ? catInRain : catAt, Maths.Euler(0, CatYaw, 0));

    Doorkeeper? StepOut()
    {
        if (Keeper.Dressed(People.Pool, working: true)?.Node is not { } node) return null;
        node.Name = "Doorkeeper";
        node.Attach(Node, keepWorld: true);
        (node.Position, node.Rotation) = (keeperAt, Maths.Euler(0, KeeperYaw, 0));
        var umbrella = Umbrellas.Open(shop.Catalog, node, UmbrellaColor);
        umbrella.Active = false;
        var stepped = node.Add(new Doorkeeper { People = People, Street = street, Umbrella = umbrella });
        stepped.Bring(shop.Catalog);
        return stepped;
    }
}
