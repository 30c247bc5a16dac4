namespace Pennyway;

/// The way to what the till can still get: its button in the edit layer, and what it costs.
partial class MarketDirector
{
    const float UpgradeHintStays = 4, OverUpgrade = 80;                   // seconds; pixels

    public void OpenUpgrade(string goalId)
    {
        Editing.EnterBuild();
        if (mode != MarketMode.Build) return;
        var (button, text, level, cents) = goalId == MarketGoals.UpgradeGun
            ? ("ScannerGun", "El tarayıcı · {0}", ScannerGunLevel, ScannerGunCost)
            : ("SmartPos", "Akıllı POS · {0}", SmartPosLevel, SmartPosCost);
        Hud.ShowHint(Progress.Level < level ? Tr.F("Seviye {0} gerekir", level) : Tr.F(text, Money.Whole(cents)), () => Hud.ScreenOf(button), UpgradeHintStays, OverUpgrade);
    }
}
