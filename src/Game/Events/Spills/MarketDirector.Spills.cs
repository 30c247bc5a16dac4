/*
 * Plans a few random spills for each trading day, drops them near shoppers and hooks the spill
 * field up to the rest of the game. InitSpills must run first; until then TickSpills returns at
 * once. A tick clears up when the shop isn't open, draws a plan when the day has changed, and
 * tries the earliest due time with TrySpill. That picks a shopper, a kind and a free place, and
 * Drop makes the spill. The sorted times and the moment of the next try carry over between ticks.
 */
namespace Pennyway;

/// Small accidents on the shop's floor: a few a day, while shoppers are there. Whoever wipes them gets a tip.
partial class MarketDirector
{
    const int FirstSpillDay = 3, MostSpillsADay = 3, MostSpillsAtOnce = 2;
    /// <summary>
    /// A planned time can wait behind menus or a full floor, so the limit of 0.9 lies past the last
    /// draw at 0.85: a spill due at 0.84 may still fall at 0.88, but not at 0.91.
    /// </summary>
    const float SpillFrom = 0.12f, SpillUntil = 0.85f, SpillGap = 0.12f, SpillTooLate = 0.9f;     // of the opening hours
    const float HeldRetry = 2, FullRetry = 8, PlaceRetry = 6;                                     // seconds
    const float MudChance = 0.45f;                                                                // of a spill on a rainy day
    const float SpillsLeft = -6.15f, SpillsLeftAbove = -3.35f;

    static readonly Vector3 insideDoor = new(0.35f, 0, -0.3f);

    readonly List<float> spillTimes = [];
    int spillPlanDay;
    float spillRetryAt;

    public SpillField? Spills { get; private set; }

    partial void InitSpills()
    {
        Spills = SpillField.Create(Node, Catalog, View, Camera);
        sponge = SpillSponge.Create(Node, Catalog, View);
        Spills.Obstacles = SpillObstacles;
        Spills.Controls = into => Hud.Blockers(into);
        Spills.Ends = floor => (floor > 0 ? SpillsLeftAbove : SpillsLeft, Grid.EndXOn(floor) - 0.3f);
        Spills.Covered = SpillCovered;
        Spills.Wiped = SpillWiped;
        Spills.Rubbing = SpillRubbed;
        Spills.NeedsRub = SpillTapped;
        SpillTouch = Spills;
        FeatureTasks[MissionKeys.Spill] = _ => State.Day >= FirstSpillDay && Habits.Spills.Enabled;
    }

    partial void TickSpills()
    {
        if (!Spills.Alive) return;
        Spills.ViewFloor = ViewFloor;
        Spills.Locked = mode != MarketMode.Roam || Hud.ModalOpen || popupUp || Camera.FloorMoving;
        // The plan's day stays as it is, so closing drops the rest of today's spills and opening
        // again on the same day plans no new ones.
        if (!open || dayOver || afterHours)
        {
            spillTimes.Clear();
            if (Spills.Spills.Count > 0) Spills.FadeAll();
            return;
        }
        if (spillPlanDay != State.Day) PlanSpills();
        if (!Trading || spillTimes.Count == 0 || DayFraction < spillTimes[0] || Time.Now < spillRetryAt || Guided) return;
        if (!Habits.Spills.Enabled || DayFraction > SpillTooLate) spillTimes.Clear();
        else if (Hud.ModalOpen || popupUp || autoCard || mode is MarketMode.Idle or MarketMode.Build || Camera.FloorMoving || Camera.Busy || Camera.IsGliding || Camera.Dragging) spillRetryAt = Time.Now + HeldRetry;
        else if (Spills.Spills.Count >= MostSpillsAtOnce) spillRetryAt = Time.Now + FullRetry;
        else if (TrySpill()) spillTimes.RemoveAt(0);
        else spillRetryAt = Time.Now + PlaceRetry;
    }

    void PlanSpills()
    {
        spillPlanDay = State.Day;
        spillTimes.Clear();
        Spills!.FadeAll();
        if (State.Day < FirstSpillDay) return;
        int count = State.Day == FirstSpillDay ? 1 : Dice.Free.Range(1, MostSpillsADay + 1);
        // Times within 0.12 of one already taken are refused: after 0.30, a draw of 0.40 is
        // dropped and 0.45 stays. The cap on draws ends the loop even with bad luck, and the day
        // then has fewer spills.
        for (int draw = 0; draw < 30 && spillTimes.Count < count; draw++)
        {
            float at = Dice.Free.Range(SpillFrom, SpillUntil);
            if (!spillTimes.Exists(other => MathF.Abs(other - at) <= SpillGap)) spillTimes.Add(at);
        }
        spillTimes.Sort();
    }

    /// Something falls on the floor in view, on the screen if the player looks there. False: no free place.
    public bool TrySpill(SpillKind? asked = null)
    {
        int floor = ViewFloor < OpenFloors ? ViewFloor : 0;
        // Null when the player isn't looking at this floor; then the shopper may be off the
        // screen, and the first-time hint is held back.
        float? from = mode == MarketMode.Roam && floor == ViewFloor ? Camera.X : null;
        var culprit = Culprit(floor, from != null);
        bool child = culprit.Alive && culprit.Companion.Alive;
        var kind = asked ?? PickSpill(floor, child);

        Vector3 place = default;
        if (kind == SpillKind.Mud)
        {
            // Mud needs a place by the ground floor's door; failing that it turns into another
            // kind, even if mud was asked for. Nobody is blamed for mud, so no shopper cries out.
            if (floor == 0 && Spills!.FindPlace(0, Customers.Layout.Inside + insideDoor, 1.8f, from, out place)) culprit = null;
            else kind = child ? SpillKind.Juice : Dice.Free.Value() < 0.5f ? SpillKind.Eggs : SpillKind.Crisps;
        }
        if (kind != SpillKind.Mud)
        {
            var aisle = new Vector3(Camera.X, ShopFloors.Base(floor), -1.1f);
            var near = child ? culprit!.Companion!.Position : culprit.Alive ? culprit.Node.Position : aisle;
            if (!Spills!.FindPlace(floor, near, culprit.Alive ? 1.4f : 3.6f, from, out place))
            {
                // Without a culprit the first search was already the one in the aisle, so a second
                // would gain nothing. With one, the spill moves to the aisle and they are let off.
                if (!culprit.Alive || !Spills.FindPlace(floor, aisle, 3.6f, from, out place)) return false;
                culprit = null;
            }
        }
        Drop(kind, place, floor, culprit, from != null);
        return true;
    }

    SpillKind PickSpill(int floor, bool child)
    {
        if (floor == 0 && Rainy && Dice.Free.Value() < MudChance) return SpillKind.Mud;
        // A fresh draw, because after a failed mud test the first one could only be 0.45 or more,
        // and without a child juice would not come up.
        float drawn = Dice.Free.Value();
        if (child) return drawn < 0.6f ? SpillKind.Juice : drawn < 0.8f ? SpillKind.Crisps : SpillKind.Eggs;
        return drawn < 0.34f ? SpillKind.Juice : drawn < 0.67f ? SpillKind.Eggs : SpillKind.Crisps;
    }

    /// Somebody who is still shopping; rather one with a child.
    Customer? Culprit(int floor, bool inView)
    {
        Customer? found = null;
        float best = -1;
        foreach (var shopper in Customers.Shoppers)
        {
            if (!shopper.Alive || shopper.AtTill || shopper.Paid || shopper.Node.Position.Z > -0.3f || ShopFloors.At(shopper.Node.Position.Y) != floor) continue;
            if (inView && View.Alive && View.ToView(shopper.Node.Position) is not { Z: > 0, X: >= 0.12f and <= 0.88f }) continue;
            // The half point lets a shopper with a child beat one without in about seven of eight
            // pairings, yet leaves both a chance.
            float score = Dice.Free.Value() + (shopper.Companion.Alive ? 0.5f : 0);
            if (score > best) (found, best) = (shopper, score);
        }
        return found;
    }

    void Drop(SpillKind kind, Vector3 place, int floor, Customer? culprit, bool inView)
    {
        bool mud = kind == SpillKind.Mud;
        var tint = SpillKinds.Tint(kind);
        var spill = Spills!.Make(kind, place, floor, mud ? Dice.Free.Range(132f, 168f) : Dice.Free.Range(0f, 360f), Dice.Free.Range(0, 6), tint);
        WorldFx.Droplets(place + new Vector3(0, 0.15f, 0), Color.Lerp(tint, new(1, 1, 1), 0.15f), mud ? 3 : 6, 1.2f, below: 0.14f);
        if (kind == SpillKind.Juice) Sounds.WaterPot();
        else if (kind == SpillKind.Crisps) Sounds.Bag();
        if (kind is SpillKind.Eggs or SpillKind.Crisps) Sounds.Crunch();
        if (culprit.Alive && Vector3.Distance(culprit.Node.Position, place) < 2.6f) Customers.Say(culprit, Tr.Get(Dice.Free.Value() < 0.5f ? "Eyvah!" : "Hay aksi!"), 1.4f);
        if (inView && !State.Data.seen.Contains("spill")) ExplainSpill(spill);
    }

    void ExplainSpill(Spill spill)
    {
        // Noted before the delay, so that a second spill within those 0.7 seconds doesn't start
        // the hint again.
        State.Data.seen.Add("spill");
        State.MarkDirty();
        Later(0.7f, () =>
        {
            Hud.Toast(Tr.Get("Yere bir şey döküldü: parmağınla silersen bahşiş var"));
            if (spill.Alive) spill.Wiggle();
        });
        Later(1.8f, () => { if (spill.Alive) spill.Wiggle(); });
    }
}
