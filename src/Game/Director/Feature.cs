namespace Pennyway;

/// <summary>One thing the shop does. It keeps its state to itself; what it may take part in stands here, and it overrides what it wants.
/// The shop calls its features in the order of its list, and goes on without one that throws.</summary>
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

    /// <summary>Says why something can't be done.</summary>
    protected void Refuse(string why) => shop.Hud.Refuse(why);

    /// <summary>Whether the shop has a level; says so if not.</summary>
    protected bool Reached(int level)
    {
        if (Progress.Level >= level) return true;
        Refuse(Tr.F("Seviye {0} gerekir", level));
        return false;
    }

    // Its life ---------------------------------------------------------------------------------------------------------

    /// <summary>Once, when the shop stands and its save is read.</summary>
    public virtual void Start() { }
    /// <summary>A day begins; the doors are still closed.</summary>
    public virtual void Morning() { }
    /// <summary>Each frame in which the player is in the shop: neither in the menu nor in the flat.</summary>
    public virtual void Step() { }
    /// <summary>The day's receipt is being written.</summary>
    public virtual void Evening(DayReport slip) { }
    /// <summary>The scene goes: lets go of whatever outlives it.</summary>
    public virtual void End() { }

    /// <summary>A day that was under way when the game ended goes on, or its evening; `day` is what `Keep` wrote.</summary>
    public virtual void Resume(ShopDaySave day) { }
    /// <summary>The day under way is about to be saved.</summary>
    public virtual void Keep(ShopDaySave day) { }

    /// <summary>What can't be true of it now, each with its place in the shop if it has one.
    /// Asked by developers and robots, never in a player's day.</summary>
    public virtual IEnumerable<Finding> Check() => [];

    // What the shop asks everybody -------------------------------------------------------------------------------------

    /// <summary>By how much it changes the number of people who come: 1.1 brings a tenth more. `Shop.Demand.Apply()` asks again.</summary>
    public virtual float Appeal => 1;
    /// <summary>By how much more people want a product now.</summary>
    public virtual float Craving(ProductDefinition product) => 1;
    /// <summary>Shoppers who may come in beyond the usual crowd.</summary>
    public virtual int Places(int crowd) => 0;

    /// <summary>What brings a crowd just now.</summary>
    public virtual Occasion? Occasion => null;

    /// <summary>What it sold for today, in cents.</summary>
    public virtual int Takings => 0;
    /// <summary>Today's electricity for it, in cents.</summary>
    public virtual int Power => 0;

    /// <summary>Whether the day's tasks may ask for this now.</summary>
    public virtual bool Offers(string task) => false;
    /// <summary>Somebody told the shop by `Shop.Report` that something was done; the names stand in `Deeds`.</summary>
    public virtual void Counted(string what, int amount) { }

    /// <summary>It needs the player's own hands at this moment.
    /// While nobody else takes money, nothing of its kind begins beside it.</summary>
    public virtual bool WantsHands => false;

    // The first that answers ends these ----------------------------------------------------------------------------------

    /// <summary>A tap on something of its own that stands in the shop, whatever the player is doing there.</summary>
    public virtual bool Tap(Vector2 at) => false;
    /// <summary>Something of its own lies there: a finger held on it doesn't mean the shelf behind.</summary>
    public virtual bool Covers(Vector2 at) => false;
    /// <summary>A finger comes down on the shop's floor. What keeps it gets its moves and its end; null: not mine.</summary>
    public virtual IStoreTouch? Press(Vector2 at) => null;
    /// <summary>Its card has waited for a quiet moment and opens now.</summary>
    public virtual bool OpenWaiting() => false;
    /// <summary>Nothing else speaks: the one thing that the player should know is told by `Shop.Hints.Tell`.</summary>
    public virtual bool Hint() => false;
}
