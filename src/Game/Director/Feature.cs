namespace Pennyway;

/// One thing the shop does. It keeps its state to itself; what it may take part in stands here, and it overrides what it wants.
/// The shop calls its features in the order of its list, and goes on without one that throws.
public abstract class Feature(MarketDirector shop)
{
    public MarketDirector Shop => shop;
    protected MarketHud Hud => shop.Hud;
    protected MarketSounds Sounds => shop.Sounds;
    protected MarketCatalog Catalog => shop.Catalog;
    protected StoreGrid Grid => shop.Grid;
    protected StoreCamera Camera => shop.Camera;
    protected Camera View => shop.View;
    protected IHapticService? Haptics => shop.Haptics;
    protected MarketState State => shop.State;
    protected MarketProgress Progress => shop.Progress;
    protected People People => shop.People;

    /// Says why something can't be done.
    protected void Refuse(string why) => shop.Hud.Refuse(why);

    /// Whether the shop has a level; says so if not.
    protected bool Reached(int level)
    {
        if (Progress.Level >= level) return true;
        Refuse(Tr.F("Seviye {0} gerekir", level));
        return false;
    }

    // Its life ---------------------------------------------------------------------------------------------------------

    /// Once, when the shop stands and its save is read.
    public virtual void Start() { }
    /// A day begins; the doors are still closed.
    public virtual void Morning() { }
    /// Each frame in which the player is in the shop: neither in the menu nor in the flat.
    public virtual void Step() { }
    /// The day's receipt is being written.
    public virtual void Evening(DayReport slip) { }
    /// The scene goes: lets go of whatever outlives it.
    public virtual void End() { }

    /// A day that was under way when the game ended goes on, or its evening; `day` is what `Keep` wrote.
    public virtual void Resume(ShopDaySave day) { }
    /// The day under way is about to be saved.
    public virtual void Keep(ShopDaySave day) { }

    /// What can't be true of it now, each with its place in the shop if it has one.
    /// Asked by developers and robots, never in a player's day.
    public virtual IEnumerable<Finding> Check() => [];

    // What the shop asks everybody -------------------------------------------------------------------------------------

    /// By how much it changes the number of people who come: 1.1 brings a tenth more. `Shop.Demand.Apply()` asks again.
    public virtual float Appeal => 1;
    /// By how much more people want a product now.
    public virtual float Craving(ProductDefinition product) => 1;
    /// Shoppers who may come in beyond the usual crowd.
    public virtual int Places(int crowd) => 0;

    /// What brings a crowd just now.
    public virtual Occasion? Occasion => null;

    /// What it sold for today, in cents.
    public virtual int Takings => 0;
    /// Today's electricity for it, in cents.
    public virtual int Power => 0;

    /// Whether the day's tasks may ask for this now.
    public virtual bool Offers(string task) => false;
    /// Somebody told the shop by `Shop.Report` that something was done; the names stand in `Deeds`.
    public virtual void Counted(string what, int amount) { }

    /// It needs the player's own hands at this moment. While nobody else takes money, nothing of its kind begins beside it.
    public virtual bool WantsHands => false;

    // The first that answers ends these ----------------------------------------------------------------------------------

    /// A tap on something of its own that stands in the shop, whatever the player is doing there.
    public virtual bool Tap(Vector2 at) => false;
    /// Something of its own lies there: a finger held on it doesn't mean the shelf behind.
    public virtual bool Covers(Vector2 at) => false;
    /// A finger comes down on the shop's floor. What keeps it gets its moves and its end; null: not mine.
    public virtual IStoreTouch? Press(Vector2 at) => null;
    /// Its card has waited for a quiet moment and opens now.
    public virtual bool OpenWaiting() => false;
    /// Nothing else speaks: the one thing that the player should know is told by `Shop.Hints.Tell`.
    public virtual bool Hint() => false;
}
