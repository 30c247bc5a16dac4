namespace Pennyway;

// A row for each routine, in the order in which the day's draw counts them.
partial class Routines
{
    static readonly RoutineKind[] kinds =
    [
        new(RoutineIds.Box)
        {
            Evening = false,
            Name = _ => ("gift", "Günün kolisi"),
            Fits = routines => routines.Catalog.Products.Exists(routines.Sells),
            Tip = default,
            Why = routines => routines.BoxGoods() is { } goods ? $"{goods.DisplayName} ×{routines.Record.boxUnits}" : "",
            Gives = routines => routines.Unpack(),
            Begin = routines => new BoxRoutine(routines, routines.BoxGoods()!, routines.Record.boxUnits),
        },
        new(RoutineIds.Sign)
        {
            Evening = false,
            TurnsKey = true,
            Name = _ => ("sign", "Tabelayı çevir"),
            Fits = routines => routines.SignHangs,
            Tip = (50, 5),
            Why = _ => Tr.Get("Dükkânı açar"),
            Thanks = "Hoş geldiniz!",
            Gives = null,
            Begin = routines => new SignRoutine(routines),
        },
        new(RoutineIds.ShutterUp)
        {
            Evening = false,
            Name = _ => ("sun", "Kepengi kaldır"),
            Fits = routines => routines.Record.shutterDown,
            Tip = (60, 6),
            Why = _ => Tr.Get("Gün içeri girsin"),
            Thanks = "Günaydın!",
            Gives = routines => routines.Record.shutterDown = false,
            Begin = routines => new ShutterRoutine(routines, routines.Shutter, up: true),
        },
        new(RoutineIds.Window)
        {
            Evening = false,
            Name = _ => ("star", "Camı sil"),
            Fits = routines => routines.Progress.Level >= WindowFromLevel,
            Tip = (80, 8),
            Why = _ => Tr.Get("Sokak içeriyi görsün"),
            Thanks = "Sokaktan selam var!",
            Gives = null,
            Begin = routines => new WindowRoutine(routines),
        },
        new(RoutineIds.Garden)
        {
            Evening = false,
            Name = routines => ("flower", routines.Shop.Garden.Sprouts > 1 ? "Saksıları sula" : "Saksıyı sula"),
            Fits = routines => routines.Shop.Garden.Thirsty.Any(),
            Tip = default,
            Why = _ => Tr.Get("Bir saksı bir gün erken büyür"),
            Thanks = "Kana kana içtiler!",
            Gives = null,                                                 // it grows while it is watered
            Begin = routines => new GardenRoutine(routines),
        },
        new(RoutineIds.Till)
        {
            Evening = true,
            Name = _ => ("till", "Kasayı say"),
            Fits = routines => routines.Shop.MainTill.Alive && routines.Shop.Features.TotalTakings > 0,
            Tip = (100, 10),
            Why = _ => Tr.Get("Günün emeği, kuruşu kuruşuna"),
            Thanks = "Son kuruşuna kadar tamam!",
            Gives = null,
            Begin = routines => new TillRoutine(routines),
        },
        new(RoutineIds.EmptyBoxes)
        {
            Evening = true,
            Name = _ => ("crate", "Kolileri katla"),
            Fits = routines => routines.Progress.Level >= EmptyBoxesFromLevel,
            Tip = (60, 8),
            Why = _ => Tr.Get("Kâğıt yine kâğıt olur"),
            Thanks = "Sıkı sıkı bağlandı!",
            Gives = null,
            Begin = routines => new EmptyBoxesRoutine(routines),
        },
        new(RoutineIds.LockUp)
        {
            Evening = true,
            TurnsKey = true,
            Name = _ => ("moon", "Dükkânı kilitle"),
            Fits = routines => !routines.Record.shutterDown && routines.SignHangs,
            Tip = default,
            Why = _ => Tr.Get("+1 itibar"),
            Thanks = "Herkese iyi geceler!",
            Gives = routines => routines.LockedUp(),
            Begin = routines => new LockUpRoutine(routines, routines.Shutter),
        },
        new(RoutineIds.Cat)
        {
            Evening = true,
            Name = _ => ("cat", "Kediyi yatır"),
            Fits = routines => routines.Shop.Cat is { Alive: true, Node.Active: true, AtHome: true } && routines.Shop.CatCare.Met,
            Waits = routines => routines.Shop.Cat is { Alive: true, Node.Active: true },       // she comes from wherever she is
            Tip = default,
            Why = _ => Tr.Get("Aranız biraz daha ısınır"),
            Thanks = "Tatlı rüyalar!",
            Gives = routines => routines.CatSleeps(),
            Begin = routines => new CatRoutine(routines, routines.catBed = CatBed.Make(routines.Shop)),
        },
        new(RoutineIds.Tidy)
        {
            Evening = true,
            Name = routines => routines.Mess,
            Fits = routines => routines.Untidy > 1,
            Waits = routines => routines.Untidy > 0,                      // somebody may have left the last one
            Tip = (70, 8),
            Why = _ => Tr.Get("Yarına hazır"),
            Thanks = "Hepsi yerli yerinde!",
            Gives = null,
            Begin = routines => new TidyRoutine(routines),
        },
    ];

    internal static RoutineKind? Find(int id)
    {
        foreach (var kind in kinds) if (kind.Id == id) return kind;
        return null;
    }

    bool SignHangs => Shop.Sign is { Board: { Alive: true } };

    int Untidy => Shop.Baskets.Used + Shop.Trolleys.Askew;

    (string, string) Mess => (Shop.Baskets.Used, Shop.Trolleys.Askew) switch
    {
        (_, 0) => ("basket", "Sepetleri topla"),
        (> 0, _) => ("basket", "Sepet ve arabaları topla"),
        _ => ("trolley", "Arabaları topla"),
    };

    void Unpack()
    {
        if (BoxGoods() is not { } goods) return;
        int count = Record.boxUnits;
        State.Add(goods, count);
        Shop.Book.BookGift(goods, count);
        Given += count;
        Hud.Toast(Tr.F("+{0} {1} depoda", count, goods));
    }

    void LockedUp()
    {
        Record.shutterDown = true;
        Shop.Reputation.Add(1);
        Sounds.Ding();
    }

    void CatSleeps()
    {
        Shop.CatCare.Bond.Gift(2);
        Hud.Toast(Tr.Get("{cat} mışıl mışıl uyuyor"));
    }
}

/// <summary>All that makes a routine. A new one is the next id in `RoutineIds`, a row above and a `Routine` that plays it;
/// what a row forgets doesn't compile.</summary>
sealed record RoutineKind(int Id)
{
    /// <summary>Whether the routine comes after the shop has closed; otherwise before it opens.</summary>
    public required bool Evening { get; init; }
    public required Func<Routines, (string Icon, string Title)> Name { get; init; }
    /// <summary>Whether there is something to do; asked several times a second.</summary>
    public required Func<Routines, bool> Fits { get; init; }
    /// <summary>Whether the routine stays on the list until it is done; null: only as long as it fits.</summary>
    public Func<Routines, bool>? Waits { get; init; }
    public required (int Least, int EachLevel) Tip { get; init; }         // cents
    /// <summary>What the card promises: its tip is small change, and a surprise.</summary>
    public required Func<Routines, string> Why { get; init; }
    /// <summary>What is said when the routine is done.</summary>
    public string Thanks { get; init; } = "Eline sağlık!";
    /// <summary>What the routine brings besides the tip.</summary>
    public required Action<Routines>? Gives { get; init; }
    public required Func<Routines, Routine> Begin { get; init; }
    /// <summary>Whether the routine opens the shop or locks it, and so comes last.</summary>
    public bool TurnsKey { get; init; }
}
