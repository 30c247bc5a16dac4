/*
 * Holds the names by which code finds objects in the shop's scene, as constants, so that a renamed
 * object needs its new name in one place here. A selection of them is listed in expected, and
 * Missing looks each of these up in the world and returns those that aren't found. Check writes
 * that result to the log in one line. A missing name is only reported and doesn't stop anything.
 */
namespace Pennyway;

/// <summary>Names of things in the shop's scene that code looks up;
/// what is missing is told once, because a lost name fails silently.</summary>
public static class Names
{
    // Scenes
    public const string BootScene = "Boot";
    public const string GameScene = "Game";

    // Street
    public const string Street = "Street";
    /// <summary>
    /// The check looks for this and the next three beneath the street, as in Street/UpperStorey, so
    /// moving one elsewhere in the scene makes it count as missing.
    /// </summary>
    public const string UpperStorey = "UpperStorey";
    public const string NeighbourRight = "NeighbourRight";
    public const string Ground = "Ground";
    public const string NearSide = "NearSide";
    public const string Across = "Across";
    public const string Townhouses = "Townhouses";
    public const string ShopName = "ShopName";
    public const string ShopNameSign = "ShopNameSign";
    /// <summary>
    /// The check adds a 0 to this name and the next, so it notices when the first of a numbered row
    /// is gone, but not a later one.
    /// </summary>
    public const string WindowGlow = "WindowGlow";
    public const string LanternGlow = "LanternGlow";
    public const string StreetSign = "Sign_";
    public const string Crown = "Crown";
    public const string Shutter = "RollerShutter";

    // Sky and light
    public const string NightVeil = "NightVeil";
    public const string SkyHorizon = "SkyHorizon";
    public const string SkyTop = "SkyTop";
    public const string Sunlight = "Sunlight";
    /// <summary>
    /// This is a path, with the parent's name written out: if Sunlight is renamed, this text must
    /// change as well.
    /// </summary>
    public const string TransomPatch = "Sunlight/TransomPatch0";
    public const string EndDecor = "EndDecor";
    public const string GardenPicture = "GardenPicture";
    public const string WindowTins = "WindowTins";
    public const string SummerPlant = "SummerPlant";
    /// <summary>
    /// Here the constant and its text differ, as they do for BagPlace, DisplayText and PosText. The
    /// scene has to match the text.
    /// </summary>
    public const string OpeningGift = "Opening";
    public const string LampBulb = "LampBulb";
    public const string LampPool = "LampPool";
    public const string LampGlow = "LampGlow";
    public const string CellarCat = "CellarCat";
    public const string Peppers = "Peppers";

    // Tills, pile, decorations
    public const string MainTill = "MainTill";
    public const string TillTemplate = "TillTemplate";
    public const string QuickTill = "QuickTill";
    public const string QuickTillMesh = "QuickTillMesh";
    public const string QuickTillSign = "QuickTillSign";
    /// <summary>
    /// Unlike the other quick till names, this one isn't in expected, so its absence goes
    /// unreported.
    /// </summary>
    public const string QuickTillDisc = "QuickTillDisc";
    public const string StockPallet = "StockPallet";

    // On a counter
    public const string BeltFront = "BeltFront";
    public const string BeltBack = "BeltBack";
    public const string Scanner = "Scanner";
    public const string BagPlace = "Bag";
    public const string ShopperSpot = "ShopperSpot";
    public const string Terminal = "Terminal";
    public const string CameraPose = "CameraPose";
    public const string Stripes = "Stripes";
    public const string Laser = "Laser";
    public const string SwipeStart = "SwipeStart";
    public const string SwipeEnd = "SwipeEnd";
    public const string ChildStep = "ChildStep";
    public const string ChildLowerStep = "ChildLowerStep";
    public const string ClerkStep = "ClerkStep";
    public const string CounterBell = "CounterBell";
    public const string GunRest = "GunRest";
    public const string Register = "Register";
    public const string RegisterText = "RegisterText";
    public const string DisplayText = "Display";
    public const string PosText = "Pos";
    public const string TillSign = "TillSign";

    /// <summary>
    /// A new constant isn't checked until it is added here. Names that are numbered in the scene
    /// need their number, and children can be given as a path with slashes. The log lists missing
    /// names in this order.
    /// </summary>
    static readonly string[] expected =
    [
        Street, Street + "/" + UpperStorey, Street + "/" + NeighbourRight, Street + "/" + Ground, Street + "/" + NearSide, ShopNameSign,
        WindowGlow + "0", LanternGlow + "0",
        NightVeil, SkyHorizon, SkyTop, Sunlight, TransomPatch,
        EndDecor, GardenPicture, WindowTins, SummerPlant, OpeningGift,
        LampBulb + "0", LampPool + "0", LampGlow + "0",
        MainTill, TillTemplate, QuickTill, QuickTillMesh, QuickTillSign, StockPallet,
    ];

    /// <summary>The names that code will look for in vain.</summary>
    public static IReadOnlyList<string> Missing() => [.. expected.Where(name => World.Find(name) == null)];

    /// <summary>Logs the names that code will look for in vain.</summary>
    public static void Check()
    {
        // The lookup runs afresh at each call, so the answer holds for the scene as it is at that
        // moment and the call belongs after the scene has been built.
        var missing = Missing();
        // With nothing missing the log stays silent. Otherwise one line holds all the names, such
        // as "[Scene] not found: SkyTop, MainTill".
        if (missing.Count > 0) Device.Log($"[Scene] not found: {string.Join(", ", missing)}");
    }
}
