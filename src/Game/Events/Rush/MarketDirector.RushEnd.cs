/*
 * Ends a rush and pays for it. SettleRush switches the rush off, updates the saved streak, best
 * and count of goals met, then works out the bonus with RushBonus from those new values and pays
 * it from where the pill stands. CheerRush adds the celebration when the goal was met.
 */
namespace Pennyway;

/// The rush is over: what it was worth, and whether it beat the ones before.
partial class MarketDirector
{
    const float MetFactor = 1.5f, StreakStep = 0.25f;
    const int LongestStreak = 5, RushShopper = 100, RushShopperLevel = 15, RushCoin = 25;   // cents

    /// In cents, in whole quarters.
    public static int RushBonus(int served, int level, int streak)
    {
        // The factor is 1 without a streak, 1.5 on the first day, 1.875 on the second and 3 from
        // the fifth on. Six served at level 3 without a streak make 870 cents, which rounds to
        // 875.
        float factor = streak < 1 ? 1 : MetFactor * (1 + StreakStep * (Math.Min(streak, LongestStreak) - 1));
        return RushCoin * Maths.Round(factor * (RushShopper + RushShopperLevel * level) * served / RushCoin);
    }

    void SettleRush()
    {
        if (!RushOn) return;
        RushOn = rushWinding = rushPaused = false;
        rushCrowd.Clear();
        rushSeen.Clear();
        ApplyDemand();

        var data = State.Data;
        // Must be read before rushBest is raised below. A first ever result is no record, as there
        // is nothing to beat.
        bool met = rushServed >= rushTarget, record = rushServed > data.rushBest && data.rushBest > 0;
        // Raised before the bonus is worked out, so today's success already counts; a missed goal
        // drops the factor to 1.
        data.rushStreak = met ? data.rushStreak + 1 : 0;
        data.rushBest = Math.Max(data.rushBest, rushServed);
        if (met) data.rushesMet++;
        State.MarkDirty();

        int bonus = RushBonus(rushServed, Progress.Level, data.rushStreak);
        // Taken before the pill starts to shrink away, so the coins have a place to fly from.
        var from = Hud.RushPillScreen;
        Hud.HideRushPill();
        Earn(bonus, "rush", from);
        if (met) CheerRush(bonus);
        else if (rushServed == 0) Hud.Toast(Tr.Get("Yoğun saat bitti"));
        else
        {
            Hud.Toast(Tr.F("Yoğun saat bitti: {0} müşteri · +{1}", rushServed, Money.Format(bonus)));
            Sounds.Register();
        }
        if (record) Hud.Toast(Tr.F("Yeni rekor: {0} müşteri", rushServed));
        if (data.rushStreak > 1) Hud.Toast(Tr.F("{0} gün üst üste hedef tamam", data.rushStreak));
    }

    void CheerRush(int bonus)
    {
        Hud.Toast(Tr.F("Yoğun saat bitti: {0}/{1} · +{2}", rushServed, rushTarget, Money.Format(bonus)));
        Sounds.Goal();
        ConfettiAt();
        if (MainTill.IfAlive?.ScanAt is { } scanner) WorldFx.CoinFountain(scanner, 7, 0.6f);
        Haptics?.Play(HapticType.Success);
        // SettleRush has already added this rush, so 1 means the first goal ever met.
        if (State.Data.rushesMet == 1) Note("rush_first", Tr.Get("İlk yoğun saati atlattık: kasa hiç durmadı."), "star");
    }
}
