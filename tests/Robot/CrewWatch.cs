namespace Pennyway.Robot;

/// <summary>Watches a crew at work: how full the shelves are from hour to hour,
/// and whether everybody does what their line on the staff card says.</summary>
public sealed class CrewWatch(ShopDirector shop)
{
    const int Hours = 12;
    const int Notice = 6;                                                 // seconds until somebody sees that something has changed
    const float LeastStep = 0.15f;                                        // metres in a second that are no fidgeting
    const float BesideDistance = 1.9f;                                    // metres from the thing that a line names
    const float BlockedDistance = WayThrough.EasyRoom + 0.25f;            // metres to people who keep one waiting: half a step more

    readonly List<float> fill = [];
    readonly Dictionary<Worker, (Vector3 At, int Wrong)> seen = [];
    float next;
    int bare;                                                             // seconds of compartments that stood bare though boxes waited
    int idle;                                                             // seconds of stockers who stood by meanwhile

    /// <summary>Lines that were not true for longer than anybody needs to look up.</summary>
    public List<string> Untrue { get; } = [];

    public float Emptiest => fill.Count == 0 ? 0 : fill.Min();

    // Of all compartments, bare and unlabelled ones too. Only the player fills machines.
    float Fullness()
    {
        var (sum, count) = (0f, 0);
        foreach (var section in shop.Grid.Units.Where(unit => !unit.Kind.IsMachine).SelectMany(unit => unit.Sections))
        {
            count++;
            if (section.Capacity > 0) sum += section.Stocked / (float)section.Capacity;
        }
        return sum / Math.Max(1, count);
    }

    /// <summary>To be called after each frame; looks once a second.</summary>
    public void Look()
    {
        if (Time.Now < next) return;
        next = Time.Now + 1;
        if (shop.Day.Trading && shop.Day.Fraction * Hours >= fill.Count) fill.Add(Fullness());
        var waiting = shop.Grid.Shelves.Sum(unit => unit.Sections.Count(section => section is { StockedByPlayer: false, Count: 0, Incoming: 0, Product: { } product } && shop.State.BoxesOf(product) > 0));
        bare += waiting;
        if (waiting > 0)
            idle += shop.Hiring.Crew!.Workers.Count(worker => worker is { Alive: true, Doing: Worker.Activity.Idle, Job: Stocker });
        foreach (var worker in shop.Hiring.Crew!.Workers)
        {
            if (!worker.Alive) continue;
            var (before, wrong) = seen.GetValueOrDefault(worker, (worker.Node.Position, 0));
            wrong = True(worker, Vector3.Distance(before, worker.Node.Position) > LeastStep) ? 0 : wrong + 1;
            seen[worker] = (worker.Node.Position, wrong);
            if (wrong == Notice) Untrue.Add($"{worker.Data.role} says \"{shop.Hiring.Crew.StatusLine(worker.Data)}\" ({worker.Doing})");
        }
    }

    // Whether one sees what the line says.
    bool True(Worker worker, bool walks)
    {
        if (string.IsNullOrWhiteSpace(shop.Hiring.Crew!.StatusLine(worker.Data))) return worker.Doing == Worker.Activity.Leaving;
        if (worker.Attention.Given) return true;                                 // a word with a shopper, and then on
        if (worker.Doors.AwaitsTurn || worker.Doors.Riding) return AtLift();
        return worker.Doing switch
        {
            Worker.Activity.ToPile or Worker.Activity.AtPile => !worker.Borne.Any
                && (walks || Near(shop.Hiring.Crew.PileAt(ShopFloors.At(worker.Node.Position.Y))) || InTheWay()),
            Worker.Activity.ToShelf => worker.Borne.Any && (walks || Near(worker.Target?.Node.Position) || InTheWay()),
            Worker.Activity.Stocking => worker.Borne.Any && Near(worker.Target?.Node.Position),
            Worker.Activity.BoxBack => worker.Borne.Any,
            Worker.Activity.AtShelf => walks || Near(worker.Target?.Node.Position) || InTheWay(),
            Worker.Activity.Idle => !worker.Borne.Any && !(worker.Job is Stocker stocker && WorkWaits(stocker.Idle.Why)),
            Worker.Activity.AtTill => worker.OnDuty && Near(shop.Tills.Posts.Till(worker.Data.till).Counter.CashierSpot),
            Worker.Activity.Aside => shop.Mode == ShopMode.Till,
            Worker.Activity.AtLine or Worker.Activity.Minding => walks || shop.Tills.All.Any(till => Near(till.Node.Position)),
            // they come through the staff door one by one
            Worker.Activity.OffDuty => !shop.Day.Working || worker.Inside || walks,
            Worker.Activity.Resting => shop.Staff.IsPaused(worker.Data),
            _ => true,
        };

        bool AtLift() => ShopLift.All.Exists(lift => lift.Alive && MathF.Abs(lift.AtOn(ShopFloors.At(worker.Node.Position.Y)) - worker.Node.Position.X) < BesideDistance);
        bool InTheWay() => Crowd.Standing(worker.Node.Position, worker.Node, BlockedDistance, walkersOnly: true);
        bool Near(Vector3? place) => place is { } at && Crowd.Flat(at - worker.Node.Position).Length() < BesideDistance;
    }

    // Says that the shelves are full, or the storeroom empty, and it isn't so.
    bool WorkWaits(IdleWhy says) => says is IdleWhy.Full or IdleWhy.NoBoxes
        && shop.Grid.Shelves.Any(unit => unit.Sections.Any(section => section is { StockedByPlayer: false, HasRoom: true } && (says == IdleWhy.Full || shop.State.BoxesOf(section.Product) > 0)));

    public override string ToString() => string.Join(" ", fill.Select(share => (100 * share).ToString("0", CultureInfo.InvariantCulture)))
        + $"; bare though boxes waited {bare} s, stockers idle meanwhile {idle} s";
}
