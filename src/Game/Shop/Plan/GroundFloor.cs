namespace Pennyway;

/// <summary>The plan of the ground floor: where everything has its place, in metres. x runs along the street, y up, z towards it;
/// the room lies at negative z. On the back wall people's heads end at about y 1.2; what must always be seen hangs above.</summary>
public static class GroundFloor
{
    // Tills, and the people who wait at them
    public static readonly Vector3 MainTill = new(-4.5f, 0, -1.6f);
    /// <summary>The quick till's first place: whoever comes out of the lift by the door is seen, and has room.</summary>
    public static readonly Vector3 QuickTill = new(2.4f, 0, -3.1f);

    /// <summary>The places of a till's line. The next one waits at the counter's end, the others on the near side of the way in:
    /// between the second and the third the door stands open to the player's eye.
    /// Clear of the quick till's first place, and above the buttons.</summary>
    public static readonly Vector3[] Line =
    [
        new(-4.2f, 0, -0.85f), new(-2.85f, 0, -1.3f), new(-2.12f, 0, -2.3f), new(-1.37f, 0, -2.45f), new(-0.62f, 0, -2.45f), new(0.07f, 0, -2.25f),
        new(0.77f, 0, -1.88f), new(1.52f, 0, -1.75f),
    ];
    /// <summary>The x right of which the last one in line is in full view.</summary>
    public const float LineEnd = 1.1f;
    /// <summary>Where the next shopper waits while the player serves: beside the counter, out of every look over it.</summary>
    public static readonly Vector3 NextAside = new(-2.8f, 0, -2.05f);
    /// <summary>The way from the aisle to the near side of the counter without crossing the line.</summary>
    public static readonly Vector3[] RoundLine = [new(0.75f, 0, -2.85f), new(-2.65f, 0, -2.98f)];
    /// <summary>The place past the line's end from where people join it;
    /// after it, the place where they turn out of the aisle, clear of the boxes and the lift.</summary>
    public static readonly Vector3 LineEntry = new(0.4f, 0, -2.2f), AisleEnd = new(1.2f, 0, -1.9f);

    /// <summary>Where somebody waits who lets others pass at the door.</summary>
    public static readonly Vector3 BesideWayIn = new(-0.95f, 0, -1.9f);

    /// <summary>The x and the z left of and behind which people come in,
    /// go out, ride and fetch boxes: nobody stands about there.</summary>
    public const float WaysLeft = 1.05f, WaysBehind = -2.75f;

    // On the main till, in its own frame
    public static readonly Vector3 HerbBasket = new(1.1f, 0.54f, -0.13f), Phone = new(-0.36f, 0.88f, -0.3f);

    /// <summary>The stool with what a neighbour ordered, before the counter's right panel: a courier takes it from there.</summary>
    public static readonly Vector3 OrderStool = new(-3.66f, 0, -2.24f);
    /// <summary>Where the courier stands who fetches it: out of the next shopper's way to the till,
    /// of the player's look into the drawer, and not before the crate.</summary>
    public static readonly Vector3 RiderWaits = new(-3.18f, 0, -2.98f);

    /// <summary>Where manager and guard stand. Both see the door, and stand before nobody who queues:
    /// the guard at the counter's far end, where nobody takes him for a customer.</summary>
    public static readonly Vector3 ManagerPost = new(-3.15f, 0, -2.5f), GuardPost = new(-5.42f, 0, -2.35f);
    /// <summary>The place from where the guard keeps an eye on a thief: the way there passes him with room, wherever he steals.</summary>
    public static readonly Vector3 ThiefWatch = new(-0.15f, 0, -3);

    // On the wall behind the till: all that stands about has one long shelf over everybody's head,
    // so that the wall is quiet behind whoever pays
    public const float ShelfFrom = -6.02f;
    public const float ShelfTo = -3.74f;
    public const float ShelfHeight = 1.975f;
    public static readonly Vector3 Pegs = new(-5.05f, 1.02f, 0);
    public static readonly Vector3 Garden = new(-4.82f, 1.98f, -0.13f), Radio = new(-3.9f, 1.995f, -0.13f);
    public static readonly Vector3 Switch = new(-3.8f, 1.64f, -0.028f);
    public static readonly Vector3 Clock = new(-5.26f, 1.6f, -0.002f), Clippings = new(-5.93f, 1.7f, -0.004f);

    /// <summary>The place of the season's large piece; in summer a rubber plant.</summary>
    public static readonly Vector3 SeasonCorner = new(-6.06f, 0, -0.36f);
    /// <summary>The place of the season's other large piece, on the pavement.</summary>
    public static readonly Vector3 SeasonStall = new(3.3f, 0, 0.62f);

    // On the left wall
    public const float PerchZ = -0.78f;
    public const float PerchY = 2.47f;
    public const float SlateZ = -1.38f;
    public const float StaffDoorZ = -2.6f;
    /// <summary>The width of the staff room's door, in metres; its leaf slides away from the street.</summary>
    public const float StaffDoorWidth = 0.86f;
    public const float StaffDoorHeight = 1.95f;
    public const float HighShelfZ = -3.5f;
    public const float FlowerTilesZ = -4.4f;
    public const float PotShelfZ = -5.6f;
    public static readonly Vector3 StreakPlaque = new(ShopStyle.RoomLeft, 1.86f, -0.5f);

    // Round the front door
    public static readonly Vector3 BasketRack = new(-3.13f, 0, -0.2f), Trophies = new(-3.15f, 2.31f, -0.03f);
    public static readonly Vector3 DogWaits = new(-2.3f, 0, -3.05f), UmbrellaStand = new(-1.25f, 0.01f, -0.25f);
    public static readonly Vector3 FriendsPhotos = new(-0.7f, 2.31f, -0.03f), FriendsCards = new(-0.71f, 2.284f, -0.05f);
    public const float GarlandY = 3.02f;
    public const float GarlandZ = -0.1f;

    // On the floor
    public static readonly Vector3 Pallet = new(-0.72f, 0, -0.86f), Rug = new(-3.25f, 0, -3);

    // The cat's
    public static readonly Vector3 ScratchPost = new(-6.08f, 0, -1), CatBox = new(-6.1f, 0, -1.55f), Bowl = new(-5.72f, 0, -2);
    public static readonly Vector3 SunSpot = new(-4.2f, 0, -2.55f);

    /// <summary>The z on which the seats at the end wall stand, however long the room is.</summary>
    public const float SeatZ = -1.9f;
}
