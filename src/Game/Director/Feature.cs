namespace Pennyway;

/// <summary>One thing the shop does. It keeps its state to itself; what it may take part in stands here, and it overrides what it wants.
/// The shop calls its features in the order of its list, and goes on without one that throws.</summary>
public abstract class Feature(ShopDirector shop)
{
    public ShopDirector Shop => shop;
    protected ShopHud Hud => shop.Hud;
    protected ShopSounds Sounds => shop.Sounds;
    protected ShopCatalog Catalog => shop.Catalog;
    protected ShopGrid Grid => shop.Grid;
    protected ShopCamera Camera => shop.Camera;
    protected Camera View => shop.View;
    protected IHapticService? Haptics => shop.Haptics;
    protected ShopState State => shop.State;
    protected ShopProgress Progress => shop.Progress;
    protected People People => shop.People;

    /// <summary>Says why something can't be done.</summary>
    protected void Refuse(string why) => shop.Hud.Refuse(why);

    /// <summary>Whether the shop has a level; says so if not.</summary>
    protected bool Reached(int level)
    {
        if (Progress.Level >= level) return true;
        Refuse(Tr.F("Ustalık {0} ister", level));
        return false;
    }

    // Its life ---------------------------------------------------------------------------------------------------------

    /// <summary>Called once, when the shop stands and its save is read.</summary>
    public virtual void Start() { }
    /// <summary>Called when a day begins; the doors are still closed.</summary>
    public virtual void Morning() { }
    /// <summary>Called each frame in which the player is in the shop: neither in the menu nor in the flat.</summary>
    public virtual void Step() { }
    /// <summary>Called while the day's receipt is being written.</summary>
    public virtual void Evening(DayReport slip) { }
    /// <summary>Called when the scene goes, to let go of whatever outlives it.</summary>
    public virtual void End() { }

    /// <summary>Called when a day goes on that was under way when the game ended, or its evening; `day` is what `Keep` wrote.</summary>
    public virtual void Resume(ShopDaySave day) { }
    /// <summary>Called when the day under way is about to be saved.</summary>
    public virtual void Keep(ShopDaySave day) { }

    /// <summary>What can't be true of it now, each with its place in the shop if it has one.
    /// Asked by developers and robots, never in a player's day.</summary>
    public virtual IEnumerable<Finding> Check() => [];

    // What the shop asks everybody -------------------------------------------------------------------------------------

    /// <summary>How much it changes the number of people who come: 1.1 brings a tenth more. `Shop.Demand.Apply()` asks again.</summary>
    public virtual float Appeal => 1;
    /// <summary>How much more people want a product now.</summary>
    public virtual float Craving(ProductDefinition product) => 1;
    /// <summary>How many shoppers may come in beyond the usual crowd.</summary>
    public virtual int Places(int crowd) => 0;

    /// <summary>What brings a crowd just now.</summary>
    public virtual Occasion? Occasion => null;

    /// <summary>What it sold for today, in cents.</summary>
    public virtual int Takings => 0;
    /// <summary>Today's electricity for it, in cents.</summary>
    public virtual int Power => 0;

    /// <summary>Whether the day's tasks may ask for this now.</summary>
    public virtual bool Offers(string task) => false;
    /// <summary>Called when somebody told the shop by `Shop.Report` that something was done; the names stand in `Deeds`.</summary>
    public virtual void Counted(string what, int amount) { }

    /// <summary>Whether it needs the player's own hands at this moment.
    /// Lessons, letters and photographs wait meanwhile.</summary>
    public virtual bool WantsHands => false;

    /// <summary>Whether it plans to want them today at that share of the opening hours, or closer to it than `air`.</summary>
    public virtual bool Plans(float hour, float air) => false;

    /// <summary>Whether it shows the player something that goes by itself: whatever can wait lets them watch it to the end.</summary>
    public virtual bool Performs => false;
    /// <summary>Whether somebody speaks to the player through it, or it performs: news that can wait come later.</summary>
    public virtual bool Speaks => Performs;
    /// <summary>Whether clock and patience stand still for it, as behind a card. Asked each frame.</summary>
    public virtual bool HoldsDay => false;

    // The first that answers ends these ----------------------------------------------------------------------------------

    /// <summary>Answers a tap on something of its own that stands in the shop,
    /// whatever the player is doing there; true: it was meant.</summary>
    public virtual bool Tap(Vector2 at) => false;
    /// <summary>Whether something of its own lies there: a finger held on it doesn't mean the shelf behind.</summary>
    public virtual bool Covers(Vector2 at) => false;
    /// <summary>Answers a finger that comes down on the shop's floor. What keeps it gets its moves and its end; null: not mine.</summary>
    public virtual IShopTouch? Press(Vector2 at) => null;
    /// <summary>Puts away what it has lying over the shop, such as a small card, when the back key is pressed; true: it did.</summary>
    public virtual bool ClearView() => false;
    /// <summary>Opens its card if that has waited for a quiet moment; true: it did.</summary>
    public virtual bool OpenWaiting() => false;
    /// <summary>Tells the one thing that the player should know by `Shop.Hints.Tell`, while nothing else speaks; true: it did.</summary>
    public virtual bool Hint() => false;
}
