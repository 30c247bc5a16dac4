namespace Pennyway;

/// What a process does once before its first scene, and a test before each of its scenes. A static that outlives a scene has its line here.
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
}
