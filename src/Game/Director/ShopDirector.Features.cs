/*
 * Builds the shop's features and gives a typed name to those that others ask. The constructor runs
 * `Compose`, which creates each feature with this director, stores it in its property and puts the
 * same object in the array that `FeatureList` receives. After that `Step` drives the list once a
 * frame, except in the menu or in home mode, and the frame code asks it whether the day must stand
 * still and whether a card is waiting. Priority follows the order in `Compose`, not the order of
 * the properties. `Demand` and `TodayNote` stand outside the list and are made when first asked
 * for.
 */
namespace Pennyway;

// Everything the shop does, in the order in which it starts, steps and answers. A feature that others ask has a name here.
partial class ShopDirector
{
    /// <summary>
    /// These names are filled one by one while `Compose` runs, so `null!` only quiets the compiler.
    /// A feature's constructor can read the names assigned further up in the list; one further down
    /// is still null there, whatever its type says. `Purse`, for example, finds `Day` ready, while
    /// `Day` finds no `Purse`. A new property also needs its line in `Compose`, or it stays null
    /// for good.
    /// </summary>
    public ShopDay Day { get; private set; } = null!;
    public Purse Purse { get; private set; } = null!;
    /// <summary>
    /// The frame code switches modes through this: to `Idle` while the menu shows the shop from
    /// outside, and back to `Roam` once the player is inside and the day is underway.
    /// </summary>
    public PlayModes Modes { get; private set; } = null!;
    public Diary Diary { get; private set; } = null!;
    /// <summary>
    /// As long as `Waiting` is not 0 the day report stays closed, so level ups come before it.
    /// </summary>
    public Levels Levels { get; private set; } = null!;
    /// <summary>
    /// `Celebrating` holds the day report back too, frame by frame, until it turns false.
    /// </summary>
    public Joy Joy { get; private set; } = null!;
    public Licensing Licensing { get; private set; } = null!;
    public DevCommands Commands { get; private set; } = null!;
    public Seasons Seasons { get; private set; } = null!;
    public Building Building { get; private set; } = null!;
    /// <summary>
    /// Its place here says nothing about its rank: it is declared early, yet `Compose` makes it
    /// last.
    /// </summary>
    public Storeys Storeys { get; private set; } = null!;
    public ShopPlan Plan { get; private set; } = null!;
    public Outlook Outlook { get; private set; } = null!;
    public TownProjects Projects { get; private set; } = null!;
    public WindowView WindowView { get; private set; } = null!;
    public Finishes Finishes { get; private set; } = null!;
    public Lamps Lamps { get; private set; } = null!;
    public Reviews Reviews { get; private set; } = null!;
    public SmallTalk Talk { get; private set; } = null!;
    public Sayings Sayings { get; private set; } = null!;
    public Garden Garden { get; private set; } = null!;
    public Decorating Decorating { get; private set; } = null!;
    public Editing Editing { get; private set; } = null!;
    public Shortening Shortening { get; private set; } = null!;
    /// <summary>
    /// Besides its step in the list it has a call of its own: `LateStep` draws the tray every
    /// frame, even in the menu or in home mode, when the list is not stepped.
    /// </summary>
    public ShelfView ShelfView { get; private set; } = null!;
    public Signs Signs { get; private set; } = null!;
    public Clearing Clearing { get; private set; } = null!;
    public Notebook Notebook { get; private set; } = null!;
    public DiaryPhotos Photos { get; private set; } = null!;
    public NextGoal NextGoal { get; private set; } = null!;
    public Workload Workload { get; private set; } = null!;
    /// <summary>
    /// `Shines` is the third thing the day report waits for, beside level ups and celebrations.
    /// </summary>
    public Reputation Reputation { get; private set; } = null!;
    public LocalPaper Paper { get; private set; } = null!;
    public Mailbox Mail { get; private set; } = null!;
    public Keepsakes Keepsakes { get; private set; } = null!;
    public Calendar Calendar { get; private set; } = null!;
    public Records Records { get; private set; } = null!;
    public SeasonStamps SeasonStamps { get; private set; } = null!;
    public Favours Favours { get; private set; } = null!;
    public FreeGifts FreeGifts { get; private set; } = null!;
    public Quests Quests { get; private set; } = null!;
    public Baskets Baskets { get; private set; } = null!;
    public Trolleys Trolleys { get; private set; } = null!;
    public Dressing Dressing { get; private set; } = null!;
    public Hiring Hiring { get; private set; } = null!;
    public Buyers Buyers { get; private set; } = null!;
    public Rain Rain { get; private set; } = null!;
    public RushHour Rush { get; private set; } = null!;
    public Spills Spills { get; private set; } = null!;
    public Machines Machines { get; private set; } = null!;
    public Activities Activities { get; private set; } = null!;
    public Cafe Cafe { get; private set; } = null!;
    public Bakery Bakery { get; private set; } = null!;
    public CafeTables Tables { get; private set; } = null!;
    public Tills Tills { get; private set; } = null!;
    public TillNames TillNames { get; private set; } = null!;
    /// <summary>
    /// Comes second when people are faded out of the view: if `OrderView.Clears` is true as well,
    /// only the order view's `Fade` runs in that frame.
    /// </summary>
    public TillView TillView { get; private set; } = null!;
    public TillGear TillGear { get; private set; } = null!;
    public Sales Sales { get; private set; } = null!;
    public QuickTill QuickTill { get; private set; } = null!;
    public ShopNaming Naming { get; private set; } = null!;
    public Guide Guide { get; private set; } = null!;
    public FirstLooks FirstLooks { get; private set; } = null!;
    public Visits Visits { get; private set; } = null!;
    public PriceTalk PriceTalk { get; private set; } = null!;
    public Upstairs Home { get; private set; } = null!;
    public CatCare CatCare { get; private set; } = null!;
    public VipDays VipDays { get; private set; } = null!;
    /// <summary>
    /// Declared before `Banner` but made after it; swapping the two lines in `Compose` would leave
    /// `Banner` null while this one is constructed.
    /// </summary>
    public ThemeDays ThemeDays { get; private set; } = null!;
    public WeekBanner Banner { get; private set; } = null!;
    public Handwork Handwork { get; private set; } = null!;
    public Routines Routines { get; private set; } = null!;
    public Traces Traces { get; private set; } = null!;
    public ShoppersDogs Dogs { get; private set; } = null!;
    /// <summary>
    /// While `Here` is true no waiting card is opened. The day report is checked separately and is
    /// not stopped by it.
    /// </summary>
    public Thieves Thieves { get; private set; } = null!;
    public PhoneOrders Phone { get; private set; } = null!;
    public DeliveryBird Bird { get; private set; } = null!;
    /// <summary>
    /// Private, unlike the names around it: the director itself asks it, when `StepUpkeep` decides
    /// whom to fade.
    /// </summary>
    OrderView OrderView { get; set; } = null!;
    public PutAside PutAside { get; private set; } = null!;
    public FreeView FreeView { get; private set; } = null!;
    public ViewRange Range { get; private set; } = null!;
    /// <summary>
    /// Ticked straight from `StepView` each frame and told whether the menu is up, so it goes on
    /// watching when the list stands still.
    /// </summary>
    public SafetyNet Net { get; private set; } = null!;
    public GuardTest GuardTest { get; private set; } = null!;
    public Hints Hints { get; private set; } = null!;
    public QuietMoment QuietMoment { get; private set; } = null!;
    public DayKeeper Kept { get; private set; } = null!;
    /// <summary>
    /// `Due` makes `Quiet` false, and with it `QuietFloor`, from the moment a report is owed. The
    /// report itself opens only when no finger is down, no card is open, and levels, joy and
    /// reputation have nothing left to show.
    /// </summary>
    public DayBook Book { get; private set; } = null!;
    internal EveningGuide EveningGuide { get; private set; } = null!;
    public SoldOut SoldOut { get; private set; } = null!;
    /// <summary>
    /// Not what moves the day on: `Step` ticks `Day` itself, before the features, so they see the
    /// time of the current frame. A card held open does not skip that tick but is passed to it as
    /// `cardHold`, and during `Prepping` the hold is false even with a card open.
    /// </summary>
    public DayClock Clock { get; private set; } = null!;
    public Storeroom Storeroom { get; private set; } = null!;
    public Cellar Cellar { get; private set; } = null!;
    public TimeAway Away { get; private set; } = null!;

    /// <summary>
    /// Grouped here with the goods, but made well before `Ordering` and `Deliveries`, and just
    /// ahead of `Hiring`.
    /// </summary>
    public StockCount Stock { get; private set; } = null!;
    public ShelfPlaces ShelfPlaces { get; private set; } = null!;
    public Ordering Ordering { get; private set; } = null!;
    public Deliveries Deliveries { get; private set; } = null!;
    public Pricing Pricing { get; private set; } = null!;

    // Most could stand anywhere: turned round, this list still makes the same shop. Where a place matters, its line says why.
    // When several want the same, the one further up goes first: a tap, the next card, a hint, a line of the morning's note.
    Feature[] Compose() =>
    [
        Day = new(this),
        Purse = new(this),
        Modes = new(this),
        Diary = new(this),
        Commands = new(this),
        Clock = new(this),                                                // forgets yesterday's toasts before the morning's are said
        Thieves = new(this),
        new SeeingOff(this),
        Dogs = new(this),
        Phone = new(this),                                                // puts back what was packed in vain before the evening's count
        Bird = new(this),
        OrderView = new(this),
        Handwork = new(this),
        Routines = new(this),
        new StreetScene(this),
        CatCare = new(this),
        VipDays = new(this),
        Banner = new(this),
        ThemeDays = new(this),                                            // borrows the banner of the line above
        Joy = new(this),
        Levels = new(this),
        Licensing = new(this),
        Building = new(this),
        Plan = new(this),
        Finishes = new(this),
        Seasons = new(this),
        new FriendsWindow(this),
        Talk = new(this),
        Sayings = new(this),
        Reviews = new(this),
        Garden = new(this),
        Lamps = new(this),
        Decorating = new(this),
        Editing = new(this),
        Shortening = new(this),
        ShelfView = new(this),
        Signs = new(this),
        Clearing = new(this),
        Storeroom = new(this),
        Cellar = new(this),
        Notebook = new(this),
        Photos = new(this),
        Mail = new(this),
        new Reminders(this),
        NextGoal = new(this),
        Workload = new(this),
        Reputation = new(this),
        Paper = new(this),
        Naming = new(this),
        Guide = new(this),
        FirstLooks = new(this),
        new RiseGuide(this),
        Keepsakes = new(this),
        SeasonStamps = new(this),
        Favours = new(this),
        FreeGifts = new(this),
        Records = new(this),
        Calendar = new(this),
        Quests = new(this),
        Baskets = new(this),
        Trolleys = new(this),
        Dressing = new(this),                                             // dresses the staff before they come
        Stock = new(this),                                                // counts the day's sales before the manager orders
        Hiring = new(this),
        Buyers = new(this),
        Rain = new(this),
        new Cooling(this),
        Activities = new(this),                                           // its marks are tapped before what stands behind them
        Cafe = new(this),
        Bakery = new(this),
        Tables = new(this),
        Rush = new(this),
        Spills = new(this),
        Machines = new(this),
        Traces = new(this),                                               // lie on things of those before it, such as the baskets
        Tills = new(this),
        TillNames = new(this),
        TillView = new(this),
        TillGear = new(this),
        new SteadyChange(this),
        Sales = new(this),
        QuickTill = new(this),
        Visits = new(this),
        PriceTalk = new(this),
        new WayHome(this),
        Home = new(this),
        PutAside = new(this),
        ShelfPlaces = new(this),
        Ordering = new(this),
        Deliveries = new(this),
        Pricing = new(this),
        new Assortment(this),
        FreeView = new(this),
        new CloseUpView(this),
        Range = new(this),
        Net = new(this),
        new ShortMemory(this),
        new LanguageChange(this),
        GuardTest = new(this),
        Hints = new(this),
        QuietMoment = new(this),
        Away = new(this),
        new WhatsNew(this),
        Kept = new(this),
        Book = new(this),
        new StaffTap(this),                                               // people are tapped after signs and things
        EveningGuide = new(this),
        SoldOut = new(this),
        new Radio(this),
        new Wholesaler(this),
        Outlook = new(this),
        Projects = new(this),                                             // stand in the town of the line above
        WindowView = new(this),                                           // the pane is tapped after what stands before it
        Storeys = new(this),                                              // a lift is tapped after people before it
    ];

    /// <summary>All features as one.</summary>
    public FeatureList Features { get; }

    /// <summary>
    /// `Compose` runs to its end before `FeatureList` is created, so `Features` is still null
    /// inside every feature's constructor, while all the names above are set by the time the list
    /// receives them. `Guarded` covers only parts of a frame: a feature that throws while being
    /// constructed makes the whole director fail.
    /// </summary>
    public ShopDirector() => Features = new(this, Compose());

    /// <summary>How many people the shop draws.</summary>
    public ShopDemand Demand => field ??= new(this);

    /// <summary>The note of what the morning tells.</summary>
    public TodayNote TodayNote => field ??= new(this);
}
