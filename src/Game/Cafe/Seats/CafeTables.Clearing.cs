namespace Pennyway;

// Tables that guests have left: the player taps them, or a janitor clears them.
partial class CafeTables
{
    const int FewPlaces = 2;                                              // are left when a janitor comes up for the tables
    const int JanitorXp = 2;                                              // points for each table cleared
    const float TipReadSeconds = 0.9f;                                    // seconds to read the tip in
    const float WordsReadSeconds = 1.8f;                                  // seconds to read the janitor's words in
    const float FingerPixels = 70;                                        // pixels at least
    const float FingerShare = 0.075f;                                     // of the screen's height
    const string FirstCleared = "cafe_first_clear";                       // the diary's page

    public override bool Tap(Vector2 at)
    {
        if (!Shop.Roaming || Nearest(at) is not { Table: { } table, Away: var away }) return false;
        if (away >= MathF.Max(FingerPixels, FingerShare * Screen.Height)) return false;
        Clear(table, null);
        return true;
    }

    /// <summary>How many pixels it is to a table that waits to be cleared.</summary>
    public float PixelsAway(Vector2 at) => Nearest(at).Away;

    (CafeTable? Table, float Away) Nearest(Vector2 at)
    {
        (CafeTable? Table, float Away) nearest = (null, float.MaxValue);
        foreach (var table in CafeTable.All)
        {
            if (table.Unit.Floor != Shop.ViewFloor || !table.Dirty) continue;
            var far = MathF.Min(Far(table.TopMiddle), Far(table.Sign));
            if (far < nearest.Away) nearest = (table, far);
        }
        return nearest;

        float Far(Vector3 point) => View.OnScreen(point) is { } on ? Vector2.Distance(on, at) : float.MaxValue;
    }

    /// <summary>The nearest table that a janitor there may clear: on that storey, or on any once guests hardly find a place.</summary>
    public CafeTable? NextToClear(Vector3 from)
    {
        var (floor, everywhere) = (ShopFloors.At(from.Y), Count(SeatState.Free) < FewPlaces);
        CafeTable? nearest = null;
        foreach (var table in CafeTable.All)
        {
            if (!table.Dirty || !everywhere && table.Unit.Floor != floor) continue;
            if (nearest == null || Away(table) < Away(nearest)) nearest = table;
        }
        return nearest;

        float Away(CafeTable table) => MathF.Abs(table.TopMiddle.X - from.X);
    }

    /// <summary>Clears a table for the player, or for a janitor,
    /// who may do one place after the other. Answers how many there were.</summary>
    public int Clear(CafeTable table, Worker? janitor, SeatPlace? only = null)
    {
        var seen = table.Unit.Floor == Shop.ViewFloor;
        var cleared = table.Clear(seen ? DishesGo(table, janitor) : null, janitor, only);
        if (cleared == 0 || table.Dirty) return cleared;
        Reward(table, TipForClearing(Progress.Level, Dice.Free.Range(4, 9), janitor.IfAlive?.Data), janitor, seen);
        return cleared;
    }

    /// <summary>What a cleared table brings, in cents: half as much as a spill. `luck`: from 4 to 8.</summary>
    public static int TipForClearing(int level, int luck, StaffSave? janitor = null)
    {
        var tip = Math.Max(LeastTip, Money.Rounded((5 * level + 25 * luck) / 2f, Tips.SmallStep));
        return janitor == null ? tip : Money.Rounded(tip * Spills.SmileShare(janitor), Tips.SmallStep);
    }

    // Into the janitor's tub, or a little way towards the counter.
    Vector3 DishesGo(CafeTable table, Worker? janitor)
    {
        if (janitor.Alive) return janitor.Tools.Tub;
        var way = Shop.Cafe.Bar is { } bar ? Crowd.Flat(bar.MachineTop - table.TopMiddle) : Vector3.UnitZ;
        return table.TopMiddle + Vector3.Normalize(way) * 0.75f + new Vector3(0, 0.3f, 0);
    }

    void Reward(CafeTable table, int tip, Worker? janitor, bool seen)
    {
        Tip(tip, table, MoneyReason.CafeTable, seen);
        Shop.Kept.AddCount(ShopDaySave.TablesCleared, 1);
        WorldFx.Twinkle(table.TopMiddle + new Vector3(0, 0.12f, 0));
        WorldFx.Bubbles(table.TopMiddle, 3);
        if (seen) Sounds.Place(PlaceSound.Glass, 0);
        var told = janitor.Alive && Dice.Free.Value() < 0.25f && People.Say(janitor, Tr.Get("Masa hazır!"), WordsReadSeconds);
        Tween.After(told ? WordsReadSeconds + 0.5f : TipReadSeconds, () => Shop.Spills.Praise(table.TopMiddle), table.Node);
        Shop.Diary.Write(FirstCleared, Tr.Get("İlk masayı topladık. Kırıntılar benim payıma düştü."), "dishes",
            at: table.Node.Position);
        if (janitor.Alive)
        {
            Shop.Staff.AddXp(janitor.Data, JanitorXp);
            if (State.Once("janitorcleared")) Hud.Toast(Tr.F("{0} masayı topladı: +{1}", janitor.Data.Shown, Money.Format(tip)));
            return;
        }
        Sounds.Sparkle();
        Haptics?.Play(HapticType.Light);
        Progress.Add(1);
    }
}
