namespace Pennyway;

/// A row for each routine, in the order in which the day's draw counts them.
partial class Routines
{
    static readonly RoutineKind[] kinds =
    [
        new(RoutineIds.Box)
        {
            Evening = false,
            Name = _ => ("gift", "Günün kolisi"),
            Fits = routines => routines.Selling(),
            Tip = default,
            Reward = (routines, _) => routines.Carton() is { } goods ? $"{goods.DisplayName} ×{routines.Record.boxUnits}" : "",
            Gives = routines => routines.Unpack(),
            Begin = routines => new BoxRoutine(routines, routines.Carton()!, routines.Record.boxUnits),
        },
        new(RoutineIds.Sign)
        {
            Evening = false,
            Last = true,
            Name = _ => ("sign", "Tabelayı çevir"),
            Fits = routines => routines.SignHangs,
            Tip = (50, 5),
            Reward = (routines, tip) => Tr.F("Dükkânı açar · {0}", Tipped(routines, tip)),
            Joy = "Dükkânı açar",
            Gives = null,
            Begin = routines => new SignRoutine(routines),
        },
        new(RoutineIds.ShutterUp)
        {
            Evening = false,
            Name = _ => ("sun", "Kepengi kaldır"),
            Fits = routines => routines.Record.shutterDown,
            Tip = (60, 6),
            Reward = Tipped,
            Joy = "Gün içeri girsin",
            Gives = routines => routines.Record.shutterDown = false,
            Begin = routines => new ShutterRoutine(routines, routines.Shutter, up: true),
        },
        new(RoutineIds.Window)
        {
            Evening = false,
            Name = _ => ("star", "Camı sil"),
            Fits = routines => routines.Progress.Level >= WindowFromLevel,
            Tip = (80, 8),
            Reward = Tipped,
            Joy = "Sokak içeriyi görsün",
            Gives = null,
            Begin = routines => new WindowRoutine(routines),
        },
        new(RoutineIds.Garden)
        {
            Evening = false,
            Name = _ => ("flower", "Saksıları sula"),
            Fits = routines => routines.Shop.Garden.Thirsty.Any(),
            Tip = default,
            Reward = (_, _) => Tr.Get("Bir saksı bir gün erken büyür"),
            Gives = null,                                                 // it grows while it is watered
            Begin = routines => new GardenRoutine(routines),
        },
        new(RoutineIds.Till)
        {
            Evening = true,
            Name = _ => ("till", "Kasayı say"),
            Fits = routines => routines.Shop.MainTill.Alive && routines.Shop.Features.Takings > 0,
            Tip = (100, 10),
            Reward = Tipped,
            Joy = "Günün emeği, kuruşu kuruşuna",
            Gives = null,
            Begin = routines => new TillRoutine(routines),
        },
        new(RoutineIds.Cartons)
        {
            Evening = true,
            Name = _ => ("crate", "Kolileri katla"),
            Fits = routines => routines.Progress.Level >= CartonsFromLevel,
            Tip = (60, 8),
            Reward = (_, tip) => Tr.F("+{0} geri dönüşüm", tip),
            Joy = "Kâğıt yine kâğıt olur",
            Gives = null,
            Begin = routines => new CartonsRoutine(routines),
        },
        new(RoutineIds.LockUp)
        {
            Evening = true,
            Last = true,
            Name = _ => ("moon", "Dükkânı kilitle"),
            Fits = routines => !routines.Record.shutterDown && routines.SignHangs,
            Tip = default,
            Reward = (_, _) => Tr.Get("+1 itibar"),
            Gives = routines => routines.LockedUp(),
            Begin = routines => new LockUpRoutine(routines, routines.Shutter),
        },
        new(RoutineIds.Cat)
        {
            Evening = true,
            Name = _ => ("cat", "Kediyi yatır"),
            Fits = routines => routines.Shop.Cat is { Alive: true, Node.Active: true, AtHome: true } && routines.Shop.CatCare.Met,
            Tip = default,
            Reward = (_, _) => Tr.Get("Kedinle bağın güçlenir"),
            Gives = routines => routines.CatSleeps(),
            Begin = routines => new CatRoutine(routines, routines.catBed = CatBed.Make(routines.Shop)),
        },
        new(RoutineIds.Tidy)
        {
            Evening = true,
            Name = routines => routines.Mess,
            Fits = routines => routines.Shop.Baskets.Used > 1 || routines.Shop.Trolleys.Askew > 0,
            Tip = (70, 8),
            Reward = Tipped,
            Joy = "Yarına hazır",
            Gives = null,
            Begin = routines => new TidyRoutine(routines),
        },
    ];

    static string Tipped(Routines routines, string tip) => Tr.F("+{0} bahşiş", tip);

    internal static RoutineKind? Find(int id)
    {
        foreach (var kind in kinds) if (kind.Id == id) return kind;
        return null;
    }

    bool SignHangs => Shop.Sign is { Board: { Alive: true } };

    (string, string) Mess => (Shop.Baskets.Used, Shop.Trolleys.Askew) switch
    {
        (_, 0) => ("basket", "Sepetleri topla"),
        (> 0, _) => ("basket", "Sepet ve arabaları topla"),
        _ => ("trolley", "Arabaları topla"),
    };

    void Unpack()
    {
        if (Carton() is not { } goods) return;
        int units = Record.boxUnits;
        State.Add(goods, units);
        Shop.Book.Given(goods, units);
        Given += units;
        Hud.Toast(Tr.F("+{0} {1} depoda", units, goods));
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

/// All that makes a routine. A new one is the next id in `RoutineIds`, a row above and a `Routine` that plays it;
/// what a row forgets doesn't compile.
sealed record RoutineKind(int Id)
{
    public required bool Evening { get; init; }                           // after the shop has closed; else before it opens
    public required Func<Routines, (string Icon, string Title)> Name { get; init; }
    public required Func<Routines, bool> Fits { get; init; }              // there is something to do; asked several times a second
    public required (int Least, int EachLevel) Tip { get; init; }         // cents
    public required Func<Routines, string, string> Reward { get; init; }  // the card's promise, given the tip as a text
    public string Joy { get; init; } = "";                                // why one does it once a tip is small change
    public required Action<Routines>? Gives { get; init; }                // what it brings besides the tip
    public required Func<Routines, Routine> Begin { get; init; }
    public bool Last { get; init; }                                       // it opens the shop or locks it
}
