/*
 * Compares the saved roster with the crew on the floor and gives a finding for each contradiction.
 * Check gathers four sequences into one list: each member alone, the members against one another,
 * their breaks after a round trip through the save format, and each living worker where he is.
 * Without a crew the last part is empty and the roster is still checked. Findings about a place
 * carry a position, the others only text.
 */
namespace Pennyway;

// For developers: tells what can't be true of the staff, on the roster and on the shop's floor.
partial class Hiring
{
    const float CounterClearance = 0.9f;                                  // metres
    const float IntoShelfDepth = 0.02f;                                   // metres
    const float AtDoorWithin = 1.5f;                                      // metres

    public override IEnumerable<Finding> Check()
    {
        var present = Crew?.Workers.Where(static worker => worker.Alive) ?? [];
        return [.. Staff.Members.SelectMany(OnRoster), .. Together(), .. Apart(), .. present.SelectMany(OnTheFloor)];
    }

    IEnumerable<Finding> OnRoster(StaffSave member)
    {
        // Skills are numbered from 0 to Skills.Count − 1, but their values start at 1. However
        // many are out of range, the member gets one finding.
        if (Enumerable.Range(0, Skills.Count).Any(skill => Skills.Of(member, skill) is < 1 or > StaffRoles.MostSkill))
            yield return $"{member.Shown} has a skill beyond 1 to {StaffRoles.MostSkill}";
        if (member.wage < StaffRoles.BaseWage(member.role))
            yield return $"{member.Shown} works for {member.wage}, less than any {member.role}";
        if (Crew != null && Crew.WorkerOf(member) == null)
            yield return $"{member.Shown} ({member.role}) is on the roster, but nowhere in the shop";
    }

    IEnumerable<Finding> Together()
    {
        foreach (var job in Staff.Members.GroupBy(static member => member.role))
            if (job.Count() > StaffRoles.MaxSlots(job.Key))
                yield return $"{job.Count()} of {StaffRoles.MaxSlots(job.Key)} work as {job.Key}";

        var cashiers = Staff.Members.Where(static member => member.role == StaffRole.Cashier);
        // Grouped by the till a post leads to, not by the saved number, so two numbers that lead
        // to one till count as sharing it.
        foreach (var post in cashiers.GroupBy(member => Shop.Tills.Posts.Till(member.till)))
        {
            var names = string.Join(" and ", post.Select(static member => member.Shown));
            if (post.Count() > 1) yield return new($"{names} share a till", post.Key.Node.Position);
        }

        // Candidates count as well, so nobody on the roster may also be looking for a job. The
        // same name with another look passes.
        foreach (var face in Staff.Members.Concat(State.Data.candidates).GroupBy(static person => (person.name, person.look)))
            if (face.Count() > 1) yield return $"{face.Key.name} is there {face.Count()} times";
    }

    // Breaks and outfits are saved apart: read again, each must find its own people.
    IEnumerable<Finding> Apart()
    {
        if (!State.StaffMore.Live) yield break;
        var again = SaveJson.Read<StaffMoreSave>(SaveJson.Write(State.StaffMore));
        again.Bind(State.Data, look => Catalog.Look(look) is { Woman: true }, out _);
        // A member without a row in the copy counts as working, so a lost row shows only for
        // somebody who is on a break now.
        foreach (var member in Staff.Members)
            if ((again.RowOf(member)?.paused ?? false) != Staff.IsPaused(member))
                yield return $"{member.Shown}'s break is lost, or somebody else's, after a restart";
    }

    IEnumerable<Finding> OnTheFloor(Worker worker)
    {
        var (who, at) = ($"{worker.Data.Shown} ({worker.Data.role}, {worker.Doing})", worker.Node.Position);
        if (worker.OnDuty && Staff.IsPaused(worker.Data)) yield return new($"{who} serves on a break", at);
        if (worker.OnDuty && worker.Flat(Shop.Tills.Posts.Till(worker.Data.till).Counter.CashierSpot) > CounterClearance)
            yield return new($"{who} serves from afar", at);
        // A box in hand is in order during a trip and while it is brought back; workers whose job
        // is no Carrier are left out.
        if (worker is { Borne.Any: true, Doing: not Worker.Activity.BoxBack, Job: Carrier { Trip.UnderWay: false } })
            yield return new($"{who} carries a box for nobody", at);
        // The rest is about standing still: whoever walks may pass the doorway or brush a shelf.
        if (worker.Inside || worker.GaitSpeed != 0) yield break;
        if (worker is { Night: true, Doing: Worker.Activity.OffDuty } && worker.Flat(People.Layout.Inside) < AtDoorWithin)
            yield return new($"{who} stands in the doorway for the night", at);
        if (worker is { Doors.Riding: false, Doing: not Worker.Activity.AtTable } && FloorBlocks.Blocked(at, IntoShelfDepth))
            yield return new($"{who} stands in something", at);
    }
}
