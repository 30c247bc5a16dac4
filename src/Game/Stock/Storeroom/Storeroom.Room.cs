namespace Pennyway;

// How many boxes the storeroom holds or expects, how many it can hold, and what more room costs.
partial class Storeroom
{
    public const int FirstBoxes = 40;
    public const int BoxesAStorey = 15;
    public const int BoxesAStep = RackPlan.BoxesPerBay;
    const int StepsAnOldStep = 4;
    public const int RoomFromLevel = 3;
    const float NearlyFull = 0.85f;                                       // of the capacity
    const int PriceStep = 500;                                            // cents
    const int DearestStep = 2_000_000_000;                                // cents

    /// <summary>How many boxes the storeroom has or expects. Those on order count from the moment they are paid for.</summary>
    public int Used => Shop.Orders.PendingBoxes + State.Pile.Count + (State.HeldBox == null ? 0 : 1);
    public int Capacity => FirstBoxes + BoxesAStorey * (Shop.OpenFloors - 1) + BoxesAStep * Steps;

    public int Steps => State.Data.storeroomSteps + StepsAnOldStep * State.Data.storeroom;
    public int Price => PriceOf(Steps);
    public bool MayGrow => Progress.Level >= RoomFromLevel;

    /// <summary>What the next room for boxes costs, in cents.</summary>
    public static int PriceOf(int step)
    {
        step = Math.Max(step, 0);
        var price = Math.Round((5 * step + 90 * Math.Pow(1.07, step)) / 5) * PriceStep;
        return (int)Math.Min(DearestStep, price);
    }

    public bool Grow()
    {
        if (!Reached(RoomFromLevel) || !Shop.Purse.Spend(Price, MoneyReason.Storeroom)) return false;
        State.Data.storeroomSteps++;
        State.MarkDirty();
        SyncSteps();
        Sounds.Purchase();
        Haptics?.Play(HapticType.Success);
        Hud.Toast(Tr.F("Depo büyüdü: {0} koli", Capacity));
        Shop.Diary.Write("first_storeroom", Tr.Get("Depoyu büyüttük, kolilere yer açıldı. En üstteki koliyi de kendime ayırdım."), "bay",
            told: true);
        return true;
    }

    // Room that was paid for outlives the loss of either of its two records.
    void SyncSteps()
    {
        int bought = State.Data.storeroomSteps, mirrored = State.Upgrades.storeroomSteps;
        if (mirrored < bought)
        {
            State.Upgrades.storeroomSteps = bought;
            State.MarkUpgradesDirty();
        }
        else if (mirrored > bought)
        {
            State.Data.storeroomSteps = mirrored;
            State.MarkDirty();
            Device.Log($"[Stock] The save had {bought} storeroom step(s), its mirror {mirrored}: {mirrored - bought} paid step(s) given back, capacity {Capacity}.");
        }
    }

    /// <summary>The colour of whatever shows how full it is; `plain` while there is room enough.</summary>
    public static Color Color(int used, int capacity, Color plain)
    {
        if (used >= capacity) return Palette.Coral;
        return used >= NearlyFull * Math.Max(1, capacity) ? Palette.Mustard : plain;
    }
}
