/*
 * Describes the jobs as data: when each one fits, what it is called, what it promises and gives,
 * and how its Chore is built. The table is static and shared, so its lambdas are handed the Chores
 * they work for instead of holding on to one. Find looks up a row by id; the other methods are
 * conditions, texts and gifts that the rows refer to.
 */
namespace Pennyway;

/// A row for each job, in the order in which the day's draw counts them.
partial class Chores
{
    /// <summary>
    /// The first five rows belong to the morning, the other five to the evening. Begin counts on
    /// Fits having been true: the box's row takes Carton()! for granted, which holds because
    /// Selling and Carton look for the same sections, those with a product that aren't lanes.
    /// </summary>
    static readonly ChoreKind[] kinds =
    [
        new(RoutineIds.Box)
        {
            // Card, job and Unpack all take the number from Record.boxUnits, so they agree on it.
            // The product isn't stored with it: Carton() picks it anew each time.
            Evening = false, Name = _ => ("gift", "Günün kolisi"), Fits = chores => chores.Selling(), Tip = default,
            Reward = (chores, _) => chores.Carton() is { } goods ? $"+{chores.Record.boxUnits} {goods.DisplayName}" : "", Gives = chores => chores.Unpack(),
            Begin = chores => new CartonChore(chores, chores.Carton()!, chores.Record.boxUnits),
        },
        new(RoutineIds.Sign)
        {
            Evening = false, Last = true, Name = _ => ("sign", "Tabelayı çevir"), Fits = chores => chores.SignHangs, Tip = (50, 5),
            Reward = (chores, tip) => Tr.F("Dükkânı açar · {0}", Tipped(chores, tip)), Gives = null,
            Begin = chores => new SignChore(chores),
        },
        new(RoutineIds.ShutterUp)
        {
            Evening = false, Name = _ => ("sun", "Kepengi kaldır"), Fits = chores => chores.Record.shutterDown, Tip = (60, 6),
            Reward = Tipped, Gives = chores => chores.Record.shutterDown = false,
            Begin = chores => new ShutterChore(chores, chores.Shutter, up: true),
        },
        new(RoutineIds.Window)
        {
            Evening = false, Name = _ => ("star", "Camı sil"), Fits = chores => chores.Progress.Level >= WindowFromLevel, Tip = (80, 8),
            Reward = Tipped, Gives = null,
            Begin = chores => new WindowChore(chores),
        },
        new(RoutineIds.Garden)
        {
            Evening = false, Name = _ => ("flower", "Çiçekleri sula"), Fits = chores => chores.Shop.Garden.Thirsty.Any(), Tip = default,
            Reward = (_, _) => Tr.Get("Bir saksı bir gün erken büyür"), Gives = null,                   // it grows while it is watered
            Begin = chores => new WaterChore(chores),
        },
        new(RoutineIds.Till)
        {
            Evening = true, Name = _ => ("till", "Kasayı say"), Fits = chores => chores.Shop.MainTill.Alive && chores.Shop.Features.Takings > 0, Tip = (100, 10),
            Reward = Tipped, Gives = null,
            Begin = chores => new TillChore(chores),
        },
        new(RoutineIds.Cartons)
        {
            Evening = true, Name = _ => ("crate", "Kolileri katla"), Fits = chores => chores.Progress.Level >= CartonsFromLevel, Tip = (60, 8),
            Reward = (_, tip) => Tr.F("+{0} geri dönüşüm", tip), Gives = null,
            Begin = chores => new FoldChore(chores),
        },
        new(RoutineIds.LockUp)
        {
            Evening = true, Last = true, Name = _ => ("moon", "Dükkânı kilitle"), Fits = chores => !chores.Record.shutterDown && chores.SignHangs, Tip = default,
            Reward = (_, _) => Tr.Get("+1 itibar"), Gives = chores => chores.LockedUp(),
            Begin = chores => new LockUpChore(chores, chores.Shutter),
        },
        new(RoutineIds.Cat)
        {
            Evening = true, Name = _ => ("cat", "Kediyi yatır"), Fits = chores => chores.Shop.Cat is { Alive: true, Node.Active: true, AtHome: true } && chores.Shop.CatCare.Met, Tip = default,
            Reward = (_, _) => Tr.Get("Kedinle bağın güçlenir"), Gives = chores => chores.CatSleeps(),
            Begin = chores => new CatChore(chores, chores.catBed = new("CatBed", chores.Shop.Node)),
        },
        new(RoutineIds.Tidy)
        {
            Evening = true, Name = chores => chores.Mess, Fits = chores => chores.Shop.Baskets.Used > 1 || chores.Shop.Trolleys.Askew > 0, Tip = (70, 8),
            Reward = Tipped, Gives = null,
            Begin = chores => new BasketChore(chores),
        },
    ];

    /// <summary>
    /// Has the shape of the Reward delegate, so a row can name it without a lambda.
    /// </summary>
    static string Tipped(Chores chores, string tip) => Tr.F("+{0} bahşiş", tip);

    /// <summary>
    /// Null if no row has the id; of two rows with the same id, the first would win.
    /// </summary>
    internal static ChoreKind? Find(int id)
    {
        foreach (var kind in kinds) if (kind.Id == id) return kind;
        return null;
    }

    /// <summary>
    /// False too when there is no sign at all or its board is no longer alive.
    /// </summary>
    bool SignHangs => Shop.Sign is { Board: { Alive: true } };

    (string, string) Mess => Shop.Trolleys.Askew == 0 ? ("basket", "Sepetleri topla") : Shop.Baskets.Used > 0 ? ("basket", "Sepet ve arabaları topla") : ("trolley", "Arabaları topla");

    void Unpack()
    {
        if (Carton() is not { } goods) return;
        int units = Record.boxUnits;
        State.Add(goods, units);
        Given += units;
        Hud.Toast(Tr.F("+{0} {1} depoya girdi", units, goods));
    }

    /// <summary>
    /// The flag is kept in the save and outlasts the evening: it makes the row for raising the
    /// shutter fit, while the one for locking up no longer does.
    /// </summary>
    void LockedUp()
    {
        Record.shutterDown = true;
        Shop.Reputation.Add(1);
        Sounds.Ding();
    }

    /// <summary>
    /// The cat's row has no tip, so this gift to her bond is what the job brings.
    /// </summary>
    void CatSleeps()
    {
        Shop.CatCare.Bond.Gift(2);
        Hud.Toast(Tr.Get("{cat} mışıl mışıl uyuyor"));
    }
}
