namespace Pennyway;

/// What a process does once, before its first scene. A static that outlives a scene has its line here.
public static class Launch
{
    public static void Reset()
    {
        EventBus.ClearAll();
        AppLifecycle.ResetStatics();
        AppReboot.ResetStatics();
        Loc.ResetStatics();
        Money.Hook();
        Tr.ResetStatics();
        TrReverse.ResetStatics();
        LineFit.ResetAll();
        FrameEnd.Reset();
        MarketLevel.ResetStatics();
        LanguageChange.ResetStatics();
    }

    /// Every scene of a test begins like a process: nothing of the shop outlives it.
    public static void ResetForTests() => Reset();
}
