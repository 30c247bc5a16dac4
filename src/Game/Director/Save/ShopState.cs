namespace Pennyway;

/// <summary>The shop's memory: hands out the save records,
/// repairs what old or damaged saves left in them, and marks what changed.</summary>
public sealed partial class ShopState(ISaveService save, ShopCatalog catalog)
{
    public const string Key = "market";
    public const string CrewKey = "market_crew";
    public const string UnitsMoreKey = "market_fixtures_more";
    public const string UpgradesKey = "market_upgrades";
    public const string CozyKey = "market_cozy";
    public const string ReviewsKey = "market_reviews";
    public const string RoutinesKey = "market_routines";
    public const string StoredKey = "market_stored";
    public const string WardrobeKey = "market_wardrobe";
    public const string ActivitiesKey = "market_activities";
    public const string HomeKey = "market_home";
    public const string StaffMoreKey = "market_staff_more";

    public const string CoinKey = "coin";
    const string EconomyKey = "economy";

    ShopSave? data;

    public ShopSave Data => data ?? Load();
    public int Day => Data.day;

    public Dictionary<string, long> Balances => save.Get<EconomySave>(EconomyKey).balances;

    public void NextDay()
    {
        Data.day++;
        save.MarkDirty(Key);
    }

    /// <summary>What a usual day takes, in cents; 0 until the first is over.</summary>
    public int UsualTakings => Data.avgTakings;

    public bool Seen(string mark) => Data.seen.Contains(mark);

    /// <summary>Remembers in the save that the player saw or did this; true the first time.</summary>
    public bool Once(string mark)
    {
        if (Seen(mark)) return false;
        Data.seen.Add(mark);
        MarkDirty();
        return true;
    }

    public void SetUnits(List<UnitSave> list)
    {
        Data.fixtures = new UnitRows(list, newerApart: unitsMore is { live: true });
        save.MarkDirty(Key);
        MarkUnitsMoreDirty();
    }

    public void MarkDirty()
    {
        save.MarkDirty(Key);
        MarkCrewDirty();
        MarkUnitsMoreDirty();
    }

    /// <summary>Takes a snapshot now; the writer puts it on disk in its own time.</summary>
    public void SaveNow()
    {
        MarkDirty();
        save.SaveSoon();
    }

    /// <summary>Writes the save: it is on disk when the call returns.</summary>
    public void Flush() => save.Flush();

    public bool OwnsLicense(License? license) =>
        license == null || license.CostsNothing || Data.licenses.Contains(license.Id) || license.WithFloor && license.Floor < Data.floors;

    public void GrantLicense(License license)
    {
        if (OwnsLicense(license)) return;
        Data.licenses.Add(license.Id);
        if (license.UpdateTag is { } tag && !Data.licenses.Contains(tag)) Data.licenses.Add(tag);
        Data.asks?.RemoveAll(row => row == null || row.license == license.Id);
        save.MarkDirty(Key);
    }

    public bool OwnsUpdate(License? license) => license?.UpdateTag is not { } tag || Data.licenses.Contains(tag);

    /// <summary>Whether the product's licence is owned, and the update that brought it.</summary>
    public bool Licensed(ProductDefinition product)
    {
        var license = Licenses.Of(product);
        return OwnsLicense(license) && (license?.IsAdded(product) != true || OwnsUpdate(license));
    }

    public void GrantUpdate(License license)
    {
        if (OwnsUpdate(license)) return;
        Data.licenses.Add(license.UpdateTag!);
        save.MarkDirty(Key);
    }

    /// <summary>Notes that a shopper wished for goods of a licence the shop lacks.</summary>
    public void Ask(License? license)
    {
        if (license == null || OwnsLicense(license)) return;
        var row = (Data.asks ??= []).Find(other => other?.license == license.Id);
        if (row == null) Data.asks.Add(row = new() { license = license.Id });
        row.count++;
        save.MarkDirty(Key);
    }

    public int Asks(License? license) => license == null ? 0 : Data.asks?.Find(row => row?.license == license.Id)?.count ?? 0;

    ShopSave Load()
    {
        data = save.Get<ShopSave>(Key);
        SaveHealer.Heal(data);
        foreach (var box in data.boxes.Append(data.held)) Fit(box);
        if (data.stock.Count > 0) PackLooseStock(data);
        if (save.Trouble == SaveTrouble.Partly) data.licensed = data.dollars = true;     // cut off, not old
        if (data.seeded && !save.Has(ShopDaySave.Key)) BringUpToDate(data);
        if (!data.seeded) Seed(data);
        LoadCrew(data);
        LoadUnitsMore(data);
        save.Get<SaveTally>(SaveTally.Key).Follow(data, Balances, damaged: save.Trouble == SaveTrouble.Partly);
        return data;
    }

    // No box was ever twice as full as it can be.
    void Fit(BoxSave box)
    {
        if (catalog.Product(box.product) is { } product && box.units > 2 * BoxSize(product)) box.units = BoxSize(product);
    }

    void PackLooseStock(ShopSave record)
    {
        foreach (var row in record.stock) if (catalog.Product(row.product) is { } product && row.units > 0) Pack(product, row.units);
        record.stock.Clear();
        save.MarkDirty();
    }

    // For saves from before the day had a section of its own: a newer one that lacks a flag has lost it, and is up to date.
    void BringUpToDate(ShopSave record)
    {
        if (!record.licensed) GrantOldAisles(record);
        if (!record.dollars) TurnIntoCents(record);
    }

    // Grants old saves the aisles that levels opened before there were licences.
    void GrantOldAisles(ShopSave record)
    {
        foreach (var (id, _, level) in Licenses.Legacy)
            if (id != "basic" && level <= Math.Max(1, record.level) && !record.licenses.Contains(id)) record.licenses.Add(id);
        record.licensed = true;
        save.MarkDirty();
    }

    // Turns the money of old saves into cents: it was once counted in whole dollars.
    void TurnIntoCents(ShopSave record)
    {
        foreach (var person in record.staff.Concat(record.candidates)) person.wage = (int)Math.Clamp(person.wage * 100L, 0, int.MaxValue);
        if (Balances.TryGetValue(CoinKey, out var coins)) Balances[CoinKey] = coins * 100;
        record.dollars = true;
        save.MarkDirty();
    }

    void Seed(ShopSave record)
    {
        record.seeded = record.licensed = record.dollars = true;
        foreach (var (product, count) in catalog.FirstStock) if (product != null) Pack(product, count);
        foreach (var (unit, cell, products) in catalog.FirstUnits)
        {
            if (unit == null) continue;
            record.fixtures.Add(new()
            {
                fixture = unit.Id, cell = cell, atWall = true,
                sections = [.. products.Select(id => id.Length > 0 ? new SectionSave { product = id, count = 999 } : new SectionSave())],
            });
        }
        save.MarkDirty();
    }
}
