namespace Pennyway;

/// Situations that a developer brings about for the staff, to see whether everybody copes: from the list of commands, and by `Bench drills`.
public sealed class StaffDrills(MarketDirector shop)
{
    const float Patience = 20, LookEvery = 0.25f;                         // seconds: for something to come up, and for somebody to cope

    readonly List<string> held = [], wrong = [];
    Routine? under;

    public bool Under => under is { Running: true };

    /// What was tried and how it ended, and of that what went wrong.
    public IReadOnlyList<string> Held => held;
    public IReadOnlyList<string> Wrong => wrong;

    Staff Staff => shop.Staff;
    Crew? Crew => shop.Hiring.Crew;

    /// All of them, one after the other; the shop must be open.
    public void Begin()
    {
        if (Under || !shop.DayRuns || shop.Guided) return;
        held.Clear();
        wrong.Clear();
        under = shop.Run(All());
    }

    IEnumerator All()
    {
        foreach (var role in StaffRoles.Offered)
            if (Staff.OfActive(role) is { } member && Crew?.WorkerOf(member) is { } worker) yield return Break(member, worker);
        if (Staff.Members.Find(member => member.wage > 0 && !Staff.IsPaused(member)) is { } paid) Wages(paid);
        yield return SoldOut();
        yield return FullShelf();
        foreach (var finding in shop.Features.Check()) wrong.Add(finding.ToString());
        shop.Hud.ToastNow(wrong.Count == 0 ? "OK" : $"{wrong.Count}: {wrong[0]}");
    }

    void Tell(string drill, string? trouble)
    {
        held.Add($"{drill}: {trouble ?? "OK"}");
        Device.Note("[Drill] " + held[^1]);
        if (trouble != null) wrong.Add(held[^1]);
    }

    static IEnumerator Until(Func<bool> done)
    {
        for (var waited = 0f; waited < Patience && !done(); waited += LookEvery) yield return Wait.Seconds(LookEvery);
    }

    // Breaks ---------------------------------------------------------------------------------------------------------------

    /// In the middle of something, if it comes to that: nothing may stay behind, and nobody.
    IEnumerator Break(StaffSave member, Worker worker)
    {
        var till = member.role == StaffRole.Cashier ? shop.Tills.Posts.Till(member.till) : null;
        yield return Until(() => worker.Borne.Any || till is { Serving.Alive: true } || member.role is not (StaffRole.Cashier or StaffRole.Stocker));
        var (served, spent) = (till?.Serving, Staff.ClerkSpentToday);
        shop.Hiring.SetStaffPaused(member, true);
        yield return Until(() => Trouble() == null);
        Tell($"{member.role} on a break", Trouble());
        shop.Hiring.SetStaffPaused(member, false);
        yield return Until(() => !worker.Alive || !worker.Inside && worker.Doing != Worker.Activity.Resting);
        Tell($"{member.role} called back", worker is { Inside: true } or { Doing: Worker.Activity.Resting } ? $"is still away ({worker.Doing})" : null);

        string? Trouble()
        {
            if (!worker.Alive) return "is gone";
            if (worker.Borne.Any) return "still carries something";
            if (worker.Job is Carrier { Trip.Under: true }) return "still has a compartment to themselves";
            if (served.Alive && till!.Serving == served) return "left a customer at the counter";
            if (till.Alive && Crew!.ClerkAt(till) != null) return "still serves";
            if (member.role == StaffRole.Clerk && Staff.ClerkSpentToday != spent) return "orders from the staff room";
            if (member.role == StaffRole.Barista && Crew!.BaristaShelves) return "still has the pastries to shelve";
            return worker.Inside || !Crew!.Door.Alive ? null : $"isn't in the staff room ({worker.Doing})";
        }
    }

    /// A whole day off isn't paid; who is called back is.
    void Wages(StaffSave member)
    {
        var (day, due) = (shop.State.Day, Staff.WagesDue(shop.State.Day));
        Staff.SetPaused(member, true);
        Staff.MarkPausedFullDay(member, day);
        var resting = Staff.WagesDue(day);
        Staff.SetPaused(member, false);
        Tell("A day off", due - resting != member.wage ? $"saves {due - resting} of {member.wage}" : Staff.WagesDue(day) != due ? $"{Staff.WagesDue(day)} due of {due} after it" : null);
    }

    // Shelves --------------------------------------------------------------------------------------------------------------

    /// Goods are sold out everywhere while others wait for a place: their compartment keeps its label.
    IEnumerator SoldOut()
    {
        var sections = shop.Grid.Fixtures.SelectMany(static unit => unit.Sections);
        var section = sections.FirstOrDefault(section => section is { Mine: false, Count: > 0, Product: { } product } && shop.Ordering.Orderable(product) && shop.State.Units(product) == 0 && sections.Count(other => other.Product == product) == 1);
        if (section?.Product is not { } gone || shop.Catalog.Products.Find(other => section.Accepts(other) && shop.Ordering.Orderable(other) && sections.All(place => place.Product != other)) is not { } waiting) yield break;
        section.Restore(gone, 0);
        shop.State.Add(waiting, Math.Max(1, waiting.BoxSize));
        yield return Wait.Seconds(Patience);
        Tell($"{gone.Id} sold out while {waiting.Id} waits", section.Alive && section.Product != gone ? $"lost its place to {section.Product?.Id ?? "nothing"}" : null);
    }

    /// The shelf that a carton is on its way to is full when it arrives.
    IEnumerator FullShelf()
    {
        Worker? carrier = null;
        yield return Until(() => (carrier = Crew?.Workers.Find(static worker => worker is { Alive: true, Borne.Any: true, Doing: Worker.Activity.ToShelf, Target.Product: not null })) != null);
        if (carrier?.Target is not { Product: { } product } target) yield break;
        var load = (carrier.Job as Carrier)?.Load;
        target.Restore(product, target.Capacity);
        yield return Until(() => !carrier.Alive || !carrier.Borne.Any || carrier.Target != target);
        Tell($"{load?.Id} for a full shelf", carrier is { Alive: true, Borne.Any: true } && carrier.Target == target ? $"{carrier.Data.Shown} stands before it ({carrier.Doing})" : null);
    }
}
