/*
 * Prices, tries, sells and stores the wall, tiles and lower band of a storey, each as an index
 * into a table of ShopStyle. Try changes only what is shown, Buy writes to State.Data, and Reset
 * shows what is stored there again. Storey 0 keeps its look in plain fields and is drawn by
 * Shop.Style; the storeys above keep theirs in lists and are drawn by Shop.Storeys. A negative
 * lower band means "leave it as it is".
 */
using static Pennyway.ShopStyle;

namespace Pennyway;

/// <summary>Walls, floors and lower bands: each storey has its own, the player tries them for free and owns what was once bought.</summary>
public sealed class Finishes(ShopDirector shop) : Feature(shop)
{
    FinishesCard? card;

    public override void Start()
    {
        if (Shop.Style.Alive) Shop.Style.Apply(State.Data.wall, State.Data.floor, -1);
    }

    /// <summary>Opens the card. `back`: where to go from there, if nothing is bought.</summary>
    public void Open(Action? back = null) => (card ??= new(this)).Show(back);

    /// <summary>The storey being styled.</summary>
    public int Storey => Math.Clamp(Shop.Mode == ShopMode.Build ? Grid.Floor : Shop.ViewFloor, 0, Shop.OpenFloors - 1);

    public int WallOn(int floor) => floor < 1 ? State.Data.wall : Stored(State.Data.storeyWalls, floor);
    public int TilesOn(int floor) => floor < 1 ? State.Data.floor : Stored(State.Data.storeyFloors, floor);
    public int LowerOn(int floor) => floor < 1 ? State.Data.lower : Stored(State.Data.storeyLowers, floor);

    /// <summary>
    /// The place in the list is the storey's number. A list which is too short gives 0: with two
    /// entries, storey 3 has finish 0.
    /// </summary>
    static int Stored(List<int> styles, int floor) => floor < styles.Count ? styles[floor] : 0;

    /// <summary>
    /// These keys mark purchases in the save: KeepBought writes them and Owns looks for them.
    /// Another spelling would forget what players own.
    /// </summary>
    static string WallKey(int index) => $"style_wall_{index}";
    static string TilesKey(int index) => $"style_floor_{index}";
    static string LowerKey(int index) => $"style_lower_{index}";

    /// <summary>
    /// An index outside its table counts as not owned, and is never used to read a price.
    /// </summary>
    public bool OwnsWall(int index) => In(WallsKeys, index) && Owns(index, WallsKeys[index].Price, WallOn, WallKey);
    public bool OwnsTiles(int index) => In(FloorsKeys, index) && Owns(index, FloorsKeys[index].Price, TilesOn, TilesKey);
    public bool OwnsLower(int index) => In(LowersKeys, index) && Owns(index, LowersKeys[index].Price, LowerOn, LowerKey);

    // Whether the finish is owned: free, in use on some storey, or bought before.
    bool Owns(int index, int price, Func<int, int> on, Func<int, string> key)
    {
        if (price <= 0 || State.Seen(key(index))) return true;
        // Looks at all storeys, for what one of them wears is free on the others too.
        for (var floor = 0; floor < ShopFloors.Count; floor++) if (on(floor) == index) return true;
        return false;
    }

    static bool In<T>(T[] table, int index) => index >= 0 && index < table.Length;

    /// <summary>
    /// Lower has no check from below, because a negative one is allowed.
    /// </summary>
    static bool InTables(int wall, int tiles, int lower) =>
        In(WallsKeys, wall) && In(FloorsKeys, tiles) && lower < LowersKeys.Length;

    /// <summary>What these finishes cost, in cents; owned ones are free on every storey.</summary>
    public int Cost(int wall, int tiles, int lower)
    {
        // Unknown finishes cost 0 as well, so a price of 0 alone doesn't say that they can be
        // bought; Buy asks InTables first.
        if (!InTables(wall, tiles, lower)) return 0;
        var cents = 0;
        if (!OwnsWall(wall)) cents += WallsKeys[wall].Price;
        if (!OwnsTiles(tiles)) cents += FloorsKeys[tiles].Price;
        if (lower >= 0 && !OwnsLower(lower)) cents += LowersKeys[lower].Price;
        return cents;
    }

    public StoreyLook LookOf(int floor) => new(WallOn(floor), TilesOn(floor), LowerOn(floor));

    // A negative lower band keeps the one shown.
    void ShowFinish(int floor, int wall, int tiles, int lower)
    {
        if (floor > 0)
        {
            // Wear takes a whole look, so a negative lower band is replaced by the stored one
            // here. Style.Apply gets it as it is.
            Shop.Storeys.Wear(floor, new(wall, tiles, lower < 0 ? LowerOn(floor) : lower));
            return;
        }
        if (!Shop.Style.Alive) return;
        var style = Shop.Style;
        // Reset comes by here often; storey 0 is applied again only if something differs.
        var shown = style.Wall == wall && style.Floor == tiles && (lower < 0 || style.Lower == lower);
        if (!shown) style.Apply(wall, tiles, lower);
    }

    public void Try(int floor, int wall, int tiles, int lower)
    {
        if (InTables(wall, tiles, lower)) ShowFinish(floor, wall, tiles, lower);
    }

    /// <summary>Shows on every storey what it really has.</summary>
    public void Reset()
    {
        for (var floor = 0; floor < ShopFloors.Count; floor++) ShowFinish(floor, WallOn(floor), TilesOn(floor), LowerOn(floor));
    }

    /// <summary>
    /// Returns false, with nothing changed, if an index is unknown, a level isn't reached or the
    /// money doesn't suffice. Spending is the last step that can refuse.
    /// </summary>
    public bool Buy(int floor, int wall, int tiles, int lower)
    {
        if (!InTables(wall, tiles, lower)) return false;
        floor = Math.Clamp(floor, 0, ShopFloors.Count - 1);
        var (oldWall, oldTiles, oldLower) = (WallOn(floor), TilesOn(floor), LowerOn(floor));
        if (lower < 0) lower = oldLower;
        // Buying what the storey already has costs nothing and only ends the trial.
        if ((wall, tiles, lower) == (oldWall, oldTiles, oldLower))
        {
            Reset();
            return true;
        }

        // The highest of the three levels counts, also for finishes that are owned: levels 2, 5
        // and 1 ask for 5.
        int[] levels = [WallsKeys[wall].Level, FloorsKeys[tiles].Level, LowersKeys[lower].Level];
        if (!Reached(levels.Max())) return false;
        // Must be worked out before anything is kept, or the new finishes would already count as
        // owned and cost 0.
        var cost = Cost(wall, tiles, lower);
        if (cost > 0 && !Shop.Purse.Spend(cost, MoneyReason.Style)) return false;

        // A finish may be owned only because it is in use. Without its mark it would have to be
        // paid for again after KeepStyle has replaced it.
        KeepBought(oldWall, WallKey);                                     // also what comes off now
        KeepBought(oldTiles, TilesKey);
        KeepBought(wall, WallKey);
        KeepBought(tiles, TilesKey);
        KeepBought(oldLower, LowerKey);
        KeepBought(lower, LowerKey);
        KeepStyle(floor, wall, tiles, lower);
        Reset();
        Sounds.Place(wall == oldWall && lower == oldLower ? PlaceSound.Box : PlaceSound.Soft, 0);
        if (FxSprites.OnFloor(View, 0.5f, 0.22f, ShopFloors.Base(Shop.ViewFloor), out var at))
            WorldFx.DustShine(at, 2.4f, 1.8f, scale: 1.2f);
        if (cost > 0) Sounds.Purchase();
        Hud.Toast(cost > 0 ? Tr.F("Dükkân yenilendi · {0}", Money.Whole(-cost)) : Tr.Get("Dükkân yenilendi"));
        return true;
    }

    void KeepBought(int index, Func<int, string> key)
    {
        // Finish 0 gets no mark; it is what a storey has before any choice.
        if (index > 0) State.Once(key(index));
    }

    void KeepStyle(int floor, int wall, int tiles, int lower)
    {
        var save = State.Data;
        if (floor < 1) (save.wall, save.floor, save.lower) = (wall, tiles, lower);
        else
        {
            Keep(save.storeyWalls, wall);
            Keep(save.storeyFloors, tiles);
            Keep(save.storeyLowers, lower);
        }
        State.MarkDirty();

        // Fills the list up to the storey first: for storey 2 an empty list becomes 0, 0, index.
        // Entry 0 is only filler, as storey 0 has its own fields.
        void Keep(List<int> styles, int index)
        {
            while (styles.Count <= floor) styles.Add(0);
            styles[floor] = index;
        }
    }
}
