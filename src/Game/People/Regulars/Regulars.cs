namespace Pennyway;

/// <summary>What the shop has lived through with its regulars, and who comes today.</summary>
public sealed class Regulars(ShopState state, ShopCatalog catalog)
{
    const int MaxLevel = 5;
    const int MaxPerDay = 3;
    const float VisitChance = 0.55f;

    /// <summary>Points from which each level of friendship begins.</summary>
    public static readonly int[] LevelPoints = [0, 3, 8, 15, 25, 40];
    /// <summary>The friendship levels that bring a letter.</summary>
    public static readonly int[] LetterLevels = [2, 4, 5];
    /// <summary>The cents that come with each letter.</summary>
    public static readonly int[] LetterGift = [10000, 20000, 40000];
    static readonly string[] titlesKeys = ["Yeni yüz", "Tanıdık", "Müdavim", "Dost", "Yakın dost", "Can dostu"];

    const int TipPerLevel = 4;                                            // percent
    const int VisitPoints = 1;                                            // of friendship
    const int FavouritePoints = 2;                                        // if they got what they love

    public event Action<RegularDefinition, int>? FriendshipUp;
    public event Action<RegularDefinition, int>? LetterArrived;

    public static string[] Titles => Tr.All(titlesKeys)!;

    public IReadOnlyList<RegularDefinition> All => catalog.Regulars;
    public List<RegularSave> Known => state.Data.regulars;
    public RegularDefinition? Find(string? id) => catalog.Regulars.Find(regular => regular.Id == id);

    public RegularSave? Of(RegularDefinition? regular, bool create = false)
    {
        if (regular == null) return null;
        foreach (var known in Known) if (known.id == regular.Id) return known;      // asked all day long: no closure
        if (!create) return null;
        var row = new RegularSave { id = regular.Id };
        Known.Add(row);
        return row;
    }

    public int Points(RegularDefinition? regular) => Of(regular)?.points ?? 0;
    public int Visits(RegularDefinition? regular) => Of(regular)?.visits ?? 0;
    public int Letters(RegularDefinition? regular) => Of(regular)?.letters ?? 0;
    public int UnreadOf(RegularDefinition? regular) => Of(regular)?.unread ?? 0;
    public bool Met(RegularDefinition? regular) => Visits(regular) >= 1;
    public int MetCount => catalog.Regulars.Count(Met);

    static int LevelOf(int points)
    {
        var level = 0;
        while (level < MaxLevel && points >= LevelPoints[level + 1]) level++;
        return level;
    }

    public int Level(RegularDefinition? regular) => LevelOf(Points(regular));
    public string Title(RegularDefinition? regular) => Titles[Level(regular)];
    public int TipPercent(RegularDefinition? regular) => TipPerLevel * Level(regular);

    /// <summary>How far it is to the next level, from 0 to 1.</summary>
    public float Fill(RegularDefinition? regular)
    {
        var level = Level(regular);
        if (level == MaxLevel) return 1;
        return Math.Clamp((Points(regular) - LevelPoints[level]) / (float)(LevelPoints[level + 1] - LevelPoints[level]), 0, 1);
    }

    /// <summary>Plans who comes on a day: first those who asked for something, then one new face, then old friends by chance.
    /// Who has been away longest is asked first: there is room for few, and the last of the list would never come again.</summary>
    public void PlanDay(int day, int marketLevel, List<RegularDefinition> into)
    {
        into.Clear();
        var free = catalog.Regulars.FindAll(regular => MayCome(regular, marketLevel) && (Of(regular)?.lastDay ?? 0) != day);
        foreach (var regular in free) if (into.Count < MaxPerDay && RequestOf(regular).Day == day) into.Add(regular);
        if (into.Count < MaxPerDay && NewFace(marketLevel) is { } face) into.Add(face);
        foreach (var regular in free.OrderBy(regular => Of(regular)?.lastDay ?? 0))
            if (into.Count < MaxPerDay && Met(regular) && !into.Contains(regular) && Dice.Free.Value() < VisitChance) into.Add(regular);
    }

    /// <summary>The regular who comes for the first time next, unasked.</summary>
    public RegularDefinition? NewFace(int marketLevel) =>
        catalog.Regulars.Find(regular => MayCome(regular, marketLevel) && !Met(regular) && RequestOf(regular).Product == null);

    static bool MayCome(RegularDefinition regular, int marketLevel) => regular.HasModel && regular.UnlockLevel <= marketLevel;

    /// <summary>What the regular asked the shop to keep, and for which day.</summary>
    public (ProductDefinition? Product, int Count, int Day) RequestOf(RegularDefinition? regular)
    {
        if (Of(regular) is not { } row || string.IsNullOrEmpty(row.request)) return (null, 0, 0);
        return (catalog.Product(row.request), row.requestCount, row.requestDay);
    }

    public void SetRequest(RegularDefinition regular, ProductDefinition product, int count, int day)
    {
        var row = Of(regular, create: true)!;
        (row.request, row.requestCount, row.requestDay) = (product.Id, count, day);
        state.MarkDirty();
    }

    public void ClearRequest(RegularDefinition regular)
    {
        if (Of(regular) is not { } row) return;
        (row.request, row.requestCount, row.requestDay) = (null, 0, 0);
        state.MarkDirty();
    }

    /// <summary>Counts a visit; the answer is how many levels the friendship rose.</summary>
    public int Visit(RegularDefinition regular, bool favourite, int day)
    {
        var row = Of(regular, create: true)!;
        row.lastDay = day;
        row.visits++;
        return Grow(regular, row, favourite ? FavouritePoints : VisitPoints);
    }

    /// <summary>Adds friendship for something other than a visit.</summary>
    public void AddPoints(RegularDefinition regular, int points)
    {
        var row = Of(regular, create: true)!;
        row.visits = Math.Max(1, row.visits);
        Grow(regular, row, points);
    }

    int Grow(RegularDefinition regular, RegularSave row, int points)
    {
        var before = LevelOf(row.points);
        row.points += state.Perks.Friendship(points);
        var after = LevelOf(row.points);
        state.MarkDirty();
        for (var level = before + 1; level <= after; level++)
        {
            FriendshipUp?.Invoke(regular, level);
            var letter = Array.IndexOf(LetterLevels, level);
            if (letter < 0 || letter >= regular.LetterKeys.Count) continue;
            row.letters++;
            row.unread++;
            LetterArrived?.Invoke(regular, letter);
        }
        return after - before;
    }

    public int Unread => Known.Sum(row => Math.Max(0, row.unread));

    /// <summary>Finds the oldest letter that nobody has read; false: there is none.</summary>
    public bool NextUnread(out RegularDefinition? regular, out int letter)
    {
        foreach (var row in Known)
        {
            if (row.unread < 1 || Find(row.id) is not { } known) continue;
            (regular, letter) = (known, row.letters - row.unread);
            return true;
        }
        (regular, letter) = (null, -1);
        return false;
    }

    public void MarkRead(RegularDefinition regular)
    {
        if (Of(regular) is not { unread: >= 1 } row) return;
        row.unread--;
        state.MarkDirty();
    }
}
