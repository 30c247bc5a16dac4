namespace Pennyway;

/// Names of things in the shop's scene that code looks up; what is missing is told once, because a lost name fails silently.
public static class Names
{
    // Scenes
    public const string BootScene = "Boot", GameScene = "Game";

    // Street
    public const string Street = "Street", UpperStorey = "UpperStorey", NeighbourRight = "NeighbourRight", Ground = "Ground", NearSide = "NearSide", Across = "Across",
        Townhouses = "Townhouses", ShopName = "ShopName", ShopNameSign = "ShopNameSign", WindowGlow = "WindowGlow", LanternGlow = "LanternGlow", StreetSign = "Sign_", Crown = "Crown", Shutter = "RollerShutter";

    // Sky and light
    public const string NightVeil = "NightVeil", SkyHorizon = "SkyHorizon", SkyTop = "SkyTop", Sunlight = "Sunlight",
        TransomPatch = "Sunlight/TransomPatch0", EndDecor = "EndDecor", GardenPicture = "GardenPicture", WindowTins = "WindowTins", SummerPlant = "SummerPlant", OpeningGift = "Opening", LampBulb = "LampBulb", LampPool = "LampPool", LampGlow = "LampGlow", CellarCat = "CellarCat", Peppers = "Peppers";

    // Tills, pile, decorations
    public const string MainTill = "MainTill", TillTemplate = "TillTemplate", QuickTill = "QuickTill", QuickTillMesh = "QuickTillMesh", QuickTillSign = "QuickTillSign", QuickTillDisc = "QuickTillDisc", StockPallet = "StockPallet";

    // On a counter
    public const string BeltFront = "BeltFront", BeltBack = "BeltBack", Scanner = "Scanner", BagPlace = "Bag", ShopperSpot = "ShopperSpot", Terminal = "Terminal",
        CameraPose = "CameraPose", Stripes = "Stripes", Laser = "Laser", SwipeStart = "SwipeStart", SwipeEnd = "SwipeEnd", ChildStep = "ChildStep", ClerkStep = "ClerkStep", CounterBell = "CounterBell", GunRest = "GunRest",
        Register = "Register", RegisterText = "RegisterText", DisplayText = "Display", PosText = "Pos", TillSign = "TillSign";

    static readonly string[] expected =
    [
        Street, Street + "/" + UpperStorey, Street + "/" + NeighbourRight, Street + "/" + Ground, Street + "/" + NearSide, ShopNameSign, WindowGlow + "0", LanternGlow + "0",
        NightVeil, SkyHorizon, SkyTop, Sunlight, TransomPatch, EndDecor, GardenPicture, WindowTins, SummerPlant, OpeningGift, LampBulb + "0", LampPool + "0", LampGlow + "0",
        MainTill, TillTemplate, QuickTill, QuickTillMesh, QuickTillSign, StockPallet,
    ];

    /// What code will look for in vain.
    public static IReadOnlyList<string> Missing() => [.. expected.Where(name => World.Find(name) == null)];

    public static void Check()
    {
        var missing = Missing();
        if (missing.Count > 0) Device.Log($"[Scene] not found: {string.Join(", ", missing)}");
    }
}
