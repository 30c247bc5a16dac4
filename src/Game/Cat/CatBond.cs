namespace Pennyway;

/// <summary>How close the player and the shop cat are: strokes, meals and small finds add up from day to day.</summary>
public sealed class CatBond(ShopState state)
{
    public const int StrokesADay = 3;
    public const int PetsADay = 2;
    const int MealPoints = 3;
    const int FindsFromLevel = 2;                                         // level
    const float FindChance = 0.35f;
    const int FindCents = 200;
    const int CoinCents = 500;
    const int CentsALevel = 100;

    // Points from which each level begins.
    static readonly int[] steps = [0, 10, 25, 50, 90, 150];
    public static readonly string[] TitlesKeys = ["Yeni tanıştınız", "Isındı", "Kucak kedisi", "Dost", "Can yoldaşı", "Ruvev'in insanı"];

    static readonly string[] finds =
    [
        "parlak bir şişe kapağı", "kocaman bir yaprak", "bir saç tokası", "kayıp bir düğme", "yumuşacık bir tüy", "bozuk para",
    ];

    /// <summary>Raised with the new level, when the two have grown closer.</summary>
    public event Action<int>? BondUp;

    CatSave Data => state.Data.cat ??= new();
    public int Points => Data.points;
    public int Level => LevelOf(Points);
    public static string[] Titles => Tr.All(TitlesKeys)!;
    public string Title => Titles[Level];
    public bool FedToday => Data.fedDay == state.Day;

    /// <summary>How much of the way to the next level is done, from 0 to 1.</summary>
    public float Fill
    {
        get
        {
            var level = Level;
            if (level == steps.Length - 1) return 1;
            return Math.Clamp((Points - steps[level]) / (float)(steps[level + 1] - steps[level]), 0, 1);
        }
    }

    static int LevelOf(int points)
    {
        var level = 0;
        while (level < steps.Length - 1 && points >= steps[level + 1]) level++;
        return level;
    }

    /// <summary>Adds points from special days, prizes and evenings together.</summary>
    public void Gift(int points)
    {
        if (points > 0) Add(points);
    }

    /// <summary>Counts that the player has stroked or tapped her.</summary>
    public void CountStroke()
    {
        Today();
        if (Data.strokes >= StrokesADay) return;
        Data.strokes++;
        Add(1);
    }

    /// <summary>Counts that a shopper has stroked her.</summary>
    public void CountPetting()
    {
        Today();
        if (Data.pets >= PetsADay) return;
        Data.pets++;
        Add(1);
    }

    /// <summary>Feeds her; false: she has eaten today.</summary>
    public bool Feed()
    {
        if (FedToday) return false;
        Data.fedDay = state.Day;
        Add(MealPoints);
        return true;
    }

    /// <summary>Whether she should ask for food now: true once a day, while she is hungry.</summary>
    public bool ShouldAsk()
    {
        if (FedToday || Data.askedDay == state.Day) return false;
        Data.askedDay = state.Day;
        state.MarkDirty();
        return true;
    }

    /// <summary>What she laid at the door, and its worth in cents. The same day always brings the same.</summary>
    public (string Name, int Cents)? MorningFind()
    {
        if (Level < FindsFromLevel || Data.giftDay == state.Day) return null;
        var dice = new Dice(state.Day * 7919 + 17);
        if (dice.Value() > FindChance) return null;

        Data.giftDay = state.Day;
        Add(1);
        var find = dice.Range(0, finds.Length);
        return (Tr.Get(finds[find]), Level * CentsALevel + (find == finds.Length - 1 ? CoinCents : FindCents));
    }

    void Today()
    {
        if (Data.countedDay == state.Day) return;
        (Data.strokes, Data.pets, Data.countedDay) = (0, 0, state.Day);
    }

    void Add(int points)
    {
        var before = Level;
        Data.points += state.Perks.Bond(points);
        state.MarkDirty();
        if (Level > before) BondUp?.Invoke(Level);
    }
}
