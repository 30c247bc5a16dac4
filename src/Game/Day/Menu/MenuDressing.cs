namespace Pennyway;

/// <summary>The title screen stands before the living shop: the camera sways in front of its windows,
/// and leaving the menu walks in through the door.</summary>
public sealed partial class MenuDressing : Component
{
    const float FacadeFov = 50;                                           // degrees
    const float FacadeDetail = 2;                                         // few are out before the shop: they are drawn finer than a crowd
    const float DoorHeldSeconds = 1.6f;
    const float FirstSwayAfter = 0.2f;                                    // seconds until it begins
    const float LaterSwayAfter = 0.52f;                                   // seconds, coming back from the shop
    const float SwayGrowSeconds = 2;                                      // seconds until it has its full size

    static readonly Vector3 facadePosition = new(-1.86f, 1.8f, 6), facadeLook = new(-1.95f, 1.07f, 0);
    static readonly Vector3 approach = new(-1.5f, 2.4f, 3.6f), approachLook = new(ShopDoor.DoorX, 1.3f, 0);

    ShopCamera? shopCamera;
    ShopCatalog catalog = null!;
    Node? upperStorey;
    ShopDoor? door;
    bool showing, outside, first = true;
    float driftFrom;

    static MenuScreen? Menu => field = field.IfAlive ?? World.First<MenuScreen>();

    static MenuDressing? Current => field = field.IfAlive ?? World.First<MenuDressing>();

    /// <summary>Whether the title and its buttons cover the shop.</summary>
    public static bool Showing => Menu is { Node.ActiveInTree: true };

    /// <summary>Whether the view is before the shop, or still on its way in.</summary>
    public static bool Outside => Showing || Current is { outside: true };

    public void Init(ShopCamera? camera, ShopCatalog shopCatalog)
    {
        (shopCamera, catalog) = (camera, shopCatalog);
        GameLogo.Picture(catalog.CatCoat)?.Texture.PaintAhead();
        upperStorey = World.Find(Names.UpperStorey);
        if (upperStorey.Alive) upperStorey.Active = false;
        door = World.First<ShopDoor>();
    }

    protected override void Step()
    {
        if (Time.Frame % 2 == 0) Rehearsal.Next();
        if (Showing && showing) Sway();
        else if (Showing) Show();
        else if (showing) Leave();
    }

    void Sway()
    {
        float t = Time.Real - driftFrom;
        if (!shopCamera.Alive || t <= 0) return;
        float grown = Math.Clamp(t / SwayGrowSeconds, 0, 1);
        var sway = grown * new Vector3(0.35f * MathF.Sin(0.21f * t), 0.06f * MathF.Sin(0.33f * t), 0);
        Look(facadePosition + sway, facadeLook, instant: true);
    }

    void Show()
    {
        showing = true;
        if (shopCamera.Alive)
        {
            if (first) ToFacade();
            else Passage(0, () =>
            {
                if (Showing) ToFacade();
            });
            driftFrom = Time.Real + (first ? FirstSwayAfter : LaterSwayAfter);
            first = false;
        }
        Dress();
    }

    void ToFacade()
    {
        outside = true;
        // seen from above, what stands below isn't drawn
        if (shopCamera is { Floor: > 0 }) shopCamera.GoToFloor(0, instant: true);
        FromStreet(true);
        if (Camera.Main is { } eye) eye.Detail = FacadeDetail;
        Look(facadePosition, facadeLook, instant: true);
    }

    // Leads the view towards the door, and behind the veil onto the shop floor.
    void Leave()
    {
        showing = false;
        if (!shopCamera.Alive) return;
        if (door.Alive) door.HoldOpen(DoorHeldSeconds);
        Look(approach, approachLook, instant: false);
        Passage(LeanTime, () =>
        {
            if (Showing) return;
            outside = false;
            if (Camera.Main is { } eye) eye.Detail = 1;
            shopCamera.Roam(shopCamera.MinX, instant: true);
            FromStreet(false);
        });
    }

    /// <summary>Dresses the shop for the street, from where it always looks open, even if its shutter is still down.</summary>
    public void FromStreet(bool seen)
    {
        if (upperStorey.Alive) upperStorey.Active = seen;
        if (World.Find(Names.Shutter) is { } shutter) shutter.Active = !seen;
    }

    void Look(Vector3 from, Vector3 at, bool instant) => shopCamera!.Focus(from, Maths.Look(at - from, Vector3.UnitY), FacadeFov, instant);
}
