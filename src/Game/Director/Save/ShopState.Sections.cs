/*
 * Hands out the shop's side records, each read from its own key on first use and kept, so callers
 * change one shared object and then call the matching Mark method. The crew and the extra fixtures
 * are different: `Load` reads them while it builds `Data` and merges their rows into the main
 * record, so their getters touch `Data` first. The staff's extra record loads by itself on
 * request, but binds to the finished `Data`. These three are marked only through a flag that their
 * loader sets after a successful read, which keeps unreadable stored text from being overwritten.
 */
namespace Pennyway;

// The records beside the main one, as old saves have them. Nothing new joins: a feature keeps its own by `KeptSection`.
// A section that cannot be read keeps its stored text: it is replaced in memory and never marked.
partial class ShopState
{
    CrewSave? crew;
    UnitMoreSave? unitsMore;
    StaffMoreSave? staffMore;

    public SettledSave Upgrades => field ??= SaveHealer.Heal(save.Get<SettledSave>(UpgradesKey));
    public CozySave Cozy => field ??= SaveHealer.Heal(save.Get<CozySave>(CozyKey));
    public StoredSave Stored => field ??= SaveHealer.Heal(save.Get<StoredSave>(StoredKey));
    public WardrobeSave WardrobeData => field ??= SaveHealer.Heal(save.Get<WardrobeSave>(WardrobeKey));
    public ActivitiesSave Activities => field ??= SaveHealer.Heal(save.Get<ActivitiesSave>(ActivitiesKey));
    public ReviewsSave Reviews => field ??= save.Get<ReviewsSave>(ReviewsKey);
    public RoutinesSave Routines => field ??= LoadRoutines();
    public Flat Flat => field ??= OldHome.Open(save, HomeKey, catalog);
    /// <summary>
    /// Shares the one `Flat` and gets the marking method as a callback, so a change made through
    /// the perks can be marked under the home key.
    /// </summary>
    public HomePerks Perks => field ??= new(Flat, MarkHomeDirty);
    /// <summary>
    /// Uses a named field because `MarkStaffMore` must look at the record without loading it.
    /// </summary>
    public StaffMoreSave StaffMore => staffMore ??= LoadStaffMore();

    public CrewSave Crew
    {
        get
        {
            // `Load` sets `data` before it reads the crew, so a call from inside `Load` does not
            // start a second load.
            _ = Data;                                                     // reads the crew too
            return crew ??= new();
        }
    }

    public UnitMoreSave UnitsMore
    {
        get
        {
            _ = Data;
            return unitsMore ??= new();
        }
    }

    /// <summary>
    /// A crew not loaded yet fails the pattern as well, so `MarkDirty` may be called early and
    /// leaves this section alone.
    /// </summary>
    public void MarkCrewDirty() => MarkIf(crew is { shopSave.crewApart: true }, CrewKey);
    public void MarkUnitsMoreDirty() => MarkIf(unitsMore is { live: true }, UnitsMoreKey);
    public void MarkStaffMore() => MarkIf(staffMore is { live: true }, StaffMoreKey);
    public void MarkUpgradesDirty() => save.MarkDirty(UpgradesKey);
    public void MarkCozyDirty() => save.MarkDirty(CozyKey);
    public void MarkStoredDirty() => save.MarkDirty(StoredKey);
    public void MarkWardrobeDirty() => save.MarkDirty(WardrobeKey);
    public void MarkReviewsDirty() => save.MarkDirty(ReviewsKey);
    public void MarkActivitiesDirty() => save.MarkDirty(ActivitiesKey);
    public void MarkRoutinesDirty() => save.MarkDirty(RoutinesKey);
    public void MarkHomeDirty() => save.MarkDirty(HomeKey);

    /// <summary>Has the flat on disk in a moment: whoever furnished wants to find it so.</summary>
    public void SaveHome()
    {
        // Must come before `SaveSoon`, which takes its snapshot at once.
        MarkHomeDirty();
        save.SaveSoon();
    }

    RoutinesSave LoadRoutines()
    {
        var record = save.Get<RoutinesSave>(RoutinesKey);
        record.Heal();
        return record;
    }

    void MarkIf(bool live, string key)
    {
        if (live) save.MarkDirty(key);
    }

    /// <summary>
    /// Turns a failed read into an exception, so each loader has one way out, its catch.
    /// </summary>
    T Read<T>(string key) where T : class, new() =>
        save.TryGet<T>(key, out var record) ? record : throw new InvalidDataException($"\"{key}\" could not be read");

    void LoadCrew(ShopSave record)
    {
        try
        {
            var read = SaveHealer.Heal(Read<CrewSave>(CrewKey));
            var hired = Restore(read.members, record.staff);
            // Applicants return only if both records speak of the same day: a section from day 4
            // beside a main record from day 5 adds 0.
            var listed = read.candidatesDay == record.candidatesDay ? Restore(read.candidates, record.candidates) : 0;
            read.shopSave = record;
            crew = read;
            // Set after the rows are merged; from here on `MarkCrewDirty` has an effect.
            record.crewApart = true;
            if (hired + listed > 0) Device.Note($"[Crew] save: {hired} hired and {listed} on the job board from \"{CrewKey}\"");
        }
        catch (Exception fault)
        {
            Device.Log($"[Crew] The crew's section could not be read: {fault.Message}", fault);
            // An empty crew bound to the record lets `Load` carry on with the fixtures.
            crew = new() { shopSave = record };
        }
    }

    static int Restore(List<StaffSave> from, List<StaffSave> into)
    {
        var added = 0;
        foreach (var row in from)
        {
            // `into` grows as the loop runs, so a row is also checked against those just added
            // from the same list.
            if (!CrewSave.IsKeptHere(row.role) || CrewSave.Holds(into, row)) continue;
            into.Add(row);
            added++;
        }
        return added;
    }

    void LoadUnitsMore(ShopSave record)
    {
        // Declared outside the try because the catch hands on whatever was read, without setting
        // `live`.
        var read = new UnitMoreSave();
        try
        {
            read = Read<UnitMoreSave>(UnitsMoreKey);
            read.passThrough = [];
            var back = new List<UnitSave>();
            foreach (var row in read.rows ?? [])
            {
                if (string.IsNullOrEmpty(row?.fixture)) continue;
                // Example: of four rows, one without a fixture is dropped, one of an unknown kind
                // goes to `passThrough`, one already in the record is skipped and one comes back,
                // so the record gains 1.
                if (!UnitMoreSave.Kept(row.fixture)) read.passThrough.Add(row);
                else if (!UnitMoreSave.Holds(record.fixtures, row) && !UnitMoreSave.Holds(back, row)) back.Add(SaveHealer.Heal(row));
            }
            record.fixtures = new UnitRows([.. record.fixtures, .. back], newerApart: true);
            read.shopSave = record;
            unitsMore = read;
            read.live = true;

            if (back.Count + read.passThrough.Count == 0) return;
            var later = read.passThrough.Count > 0 ? $", {read.passThrough.Count} row(s) of a later version kept as they are" : "";
            Device.Note($"[Layout] save: {back.Count} long freezer(s) back from \"{UnitsMoreKey}\"{later}");
        }
        catch (Exception fault)
        {
            Device.Log($"[Layout] The long freezers' section could not be read: {fault.Message}", fault);
            read.shopSave = record;
            unitsMore = read;
        }
    }

    StaffMoreSave LoadStaffMore()
    {
        // Outside the try, so a failure of the main record is not taken for one of this section.
        // It also brings restored crew members in before `Bind` looks for them.
        var record = Data;
        try
        {
            var read = Read<StaffMoreSave>(StaffMoreKey);
            read.Bind(record, look => catalog.Look(look) is { Woman: true }, out var renamed);
            read.live = true;
            // Assigned here already, because `MarkStaffMore` below checks this field and the
            // getter fills it only after the return.
            staffMore = read;

            int resting = read.Members().Count(pair => pair.Row.paused), dressed = read.Members().Count(pair => pair.Row.outfit != null);
            if (resting + dressed + read.PassThrough > 0)
                Device.Note($"[StaffMore] save: {resting} on a break, {dressed} in an outfit of their own, {read.PassThrough} row(s) kept for a newer app, from \"{StaffMoreKey}\"");
            if (renamed > 0)
            {
                Device.Log($"[StaffMore] {renamed} row(s) found their member by role and look (a name fitted to its face): written again");
                MarkStaffMore();
            }
            return read;
        }
        catch (Exception fault)
        {
            Device.Log($"[StaffMore] The staff's section could not be read (nobody on a break this session, the section kept as it was): {fault.Message}", fault);
            // The getter stores this one over anything assigned above, and without `live` it is
            // not marked.
            return new() { shopSave = record };
        }
    }
}
