using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Pennyway;

/// <summary>Everything the shop remembers, apart from what has a section of its own.
/// The order of the fields is their order in the file. Money is in cents.</summary>
public sealed class ShopSave
{
    /// <summary>Called right before the record is written, for what waits to be entered:
    /// shelves change faster than they are saved.</summary>
    [JsonIgnore] public Action? writing;

    /// <summary>Whether this run has read the crew's section, which holds those rows from now on; else they stay in this record.</summary>
    [JsonIgnore] public bool crewApart;

    /// <summary>Always 1 so far; the next change of format raises it.</summary>
    public int version = 1;
    /// <summary>The first stock and units were given.</summary>
    public bool seeded;
    /// <summary>Shop day, from 1.</summary>
    public int day = 1;
    /// <summary>Player level.</summary>
    public int level = 1;
    /// <summary>Experience within the player's level.</summary>
    public int xp;
    /// <summary>Loose goods of old saves, packed into boxes on the first read.</summary>
    public List<StockSave> stock = [];
    /// <summary>The pile of boxes in the storeroom, in its order.</summary>
    public List<BoxSave> boxes = [];
    /// <summary>The box in the player's hands.</summary>
    public BoxSave held = new();
    /// <summary>Wholesale deliveries landed so far.</summary>
    public int deliveries;
    /// <summary>Owned licence ids and update tags.</summary>
    public List<string> licenses = [];
    /// <summary>Old saves: aisles reached by level were turned into licences.</summary>
    public bool licensed;
    /// <summary>Old saves: whole dollars became cents.</summary>
    public bool dollars;
    /// <summary>How often shoppers wished for goods of each licence not yet owned.</summary>
    public List<AskSave> asks = [];
    [JsonConverter(typeof(UnitRowsFilter))]
    public List<UnitSave> fixtures = [];                   // the placed units of every storey
    /// <summary>The pending wholesale order: product id and boxes.</summary>
    public List<StockSave> orders = [];
    /// <summary>Unused, but older versions still read their own value.</summary>
    public int expansion;
    /// <summary>Room length in cells; 0 = never saved.</summary>
    public int roomCells;
    /// <summary>Goods sold per product, ever.</summary>
    public List<StockSave> sold = [];
    /// <summary>Regular shoppers' friendship records.</summary>
    public List<RegularSave> regulars = [];
    [JsonConverter(typeof(CrewRowsFilter))]
    public List<StaffSave> staff = [];
    [JsonConverter(typeof(CrewRowsFilter))]
    public List<StaffSave> candidates = [];                // today's job board
    /// <summary>Day on which the candidates were drawn.</summary>
    public int candidatesDay;
    /// <summary>The manager places the automatic wholesale order.</summary>
    public bool managerAuto = true;
    /// <summary>The stock clerk's budget a day, cents; 0 = the usual one.</summary>
    public int clerkCap;
    /// <summary>Cents the clerk spent on clerkDay.</summary>
    public int clerkSpent;
    /// <summary>Boxes the clerk ordered on clerkDay.</summary>
    public int clerkBoxes;
    /// <summary>Day to which clerkSpent and clerkBoxes belong.</summary>
    public int clerkDay;
    /// <summary>Step of the first-day guide; -1 = over.</summary>
    public int tutorial;
    /// <summary>The shop's star rating.</summary>
    public float rating = 3.5f;
    /// <summary>Owned decor piece ids.</summary>
    public List<string> decor = [];
    /// <summary>The player's own shelf prices.</summary>
    public List<PriceSave> prices = [];
    /// <summary>Upgrades of the old scheme, worth four steps each.</summary>
    public int storeroom;
    /// <summary>Steps of 5 boxes of room each.</summary>
    public int storeroomSteps;
    /// <summary>Cents paid per product for the pending order, kept for refunds.</summary>
    public List<StockSave> ordersPaid = [];
    /// <summary>Local dates on which a shop day was started.</summary>
    public int openDays;
    /// <summary>Opening milestones already claimed.</summary>
    public int openClaimed;
    /// <summary>The last local date on which a shop day was started, as yyyy-MM-dd.</summary>
    public string lastOpenDate = "";
    /// <summary>The last closed day's profit, cents, never below 0.</summary>
    public int lastProfit;
    /// <summary>The shop diary.</summary>
    public List<DiaryEntry> diary = [];
    /// <summary>Shoppers served, ever.</summary>
    public int servedEver;
    /// <summary>Best day's takings, cents.</summary>
    public int bestTakings;
    /// <summary>Unused, but older versions still read their own value.</summary>
    public int bagStreak;
    /// <summary>Unused, but older versions still read their own value.</summary>
    public int bagBest;
    /// <summary>The ShopEvent that takes place on eventDay.</summary>
    public int eventKind;
    /// <summary>Progress towards the event's target.</summary>
    public int eventProgress;
    /// <summary>The event's target.</summary>
    public int eventTarget;
    /// <summary>Week of the last market-day event.</summary>
    public int pazarWeek;
    /// <summary>The event's reward was paid.</summary>
    public bool eventRewarded;
    /// <summary>Reputation points.</summary>
    public int reputation;
    /// <summary>Perfect days in a row.</summary>
    public int perfectStreak;
    /// <summary>Best perfectStreak.</summary>
    public int bestStreak;
    /// <summary>Reputation stars already celebrated.</summary>
    public int starsShown;
    /// <summary>This week's summary.</summary>
    public WeekSave week = new();
    /// <summary>Last week's summary, shown in the weekly paper.</summary>
    public WeekSave? lastWeek;
    /// <summary>Weekly stamps earned.</summary>
    public int stamps;
    /// <summary>Newspaper headlines pinned on the notice board.</summary>
    public List<string> clippings = [];
    /// <summary>The window-garden pots.</summary>
    public List<PotSave> garden = [];
    /// <summary>Goods waiting in the garden basket.</summary>
    public int basket;
    /// <summary>Radio station; 0 while one of the extra stations plays.</summary>
    public int station;
    /// <summary>The radio station when it is one of the extra stations, else 0.</summary>
    public int stationExtra;
    /// <summary>Owned cat toy ids.</summary>
    public List<string> catToys = [];
    /// <summary>Day on which the garden last grew.</summary>
    public int gardenDay;
    /// <summary>Day of eventKind.</summary>
    public int eventDay;
    /// <summary>Last day whose end-of-day report was shown.</summary>
    public int closedDay;
    /// <summary>Unused, but older versions still read their own value.</summary>
    public int openingClean;
    /// <summary>Product id in the café oven.</summary>
    public string ovenProduct = "";
    /// <summary>Seconds of baking left.</summary>
    public float ovenLeft;
    /// <summary>The oven's batch is done.</summary>
    public bool ovenReady;
    /// <summary>Unused, but older versions still read their own value.</summary>
    public bool baristaBakes = true;
    /// <summary>Storeys open (1 to 4).</summary>
    public int floors = 1;
    /// <summary>Week whose paper is pinned.</summary>
    public int pinnedWeek;
    /// <summary>The shop cat.</summary>
    public CatSave cat = new();
    /// <summary>Keys of hints and notices already shown.</summary>
    public List<string> seen = [];
    /// <summary>The shop's name as the player chose it.</summary>
    public string? shopName;
    /// <summary>Wall style of the ground storey.</summary>
    public int wall;
    /// <summary>Floor style of the ground storey.</summary>
    public int floor;
    /// <summary>Wall style per storey.</summary>
    public List<int> storeyWalls = [];
    /// <summary>Floor style per storey.</summary>
    public List<int> storeyFloors = [];
    /// <summary>Lower-wall style of the ground storey.</summary>
    public int lower;
    /// <summary>Lower-wall style per storey.</summary>
    public List<int> storeyLowers = [];
    /// <summary>The middle row of units fills from the left.</summary>
    public bool middleFromLeft;
    /// <summary>UTC ticks of the last moment the shop was seen running.</summary>
    public long lastSeen;
    /// <summary>The quick till was bought.</summary>
    public bool kiosk;
    /// <summary>The player placed the quick till.</summary>
    public bool kioskMoved;
    /// <summary>The quick till stands on the left.</summary>
    public bool kioskLeft;
    /// <summary>The quick till's position along the shop.</summary>
    public float kioskX;
    /// <summary>The quick till was taken away.</summary>
    public bool kioskRemoved;
    /// <summary>The shop lights are on.</summary>
    public bool lightsOn;
    /// <summary>Light hints shown so far.</summary>
    public int lightHints;
    /// <summary>Average day, cents; 0 = none yet.</summary>
    public int avgTakings;
    /// <summary>Local date of the favour counters, as yyyymmdd.</summary>
    public int favourDate;
    /// <summary>Favours used on favourDate.</summary>
    public int favours;
    /// <summary>Express deliveries used on favourDate.</summary>
    public int expressUsed;
    /// <summary>Unused, but older versions still read their own value.</summary>
    public int closesSinceAd;
    /// <summary>Days whose closing bonus was tripled.</summary>
    public int tripleDays;
    /// <summary>Cash favours taken on favourDate.</summary>
    public int cashUsed;
    /// <summary>The opening-milestone arch stands in front of the shop.</summary>
    public bool openArch;
    /// <summary>Month of the season card, as yyyymm.</summary>
    public int seasonKey;
    /// <summary>Season points this month.</summary>
    public int seasonPoints;
    /// <summary>Bit i set = free season reward i claimed.</summary>
    public int seasonFreeMask;
    /// <summary>Season points still allowed (at most 900).</summary>
    public int seasonAllowance;
    /// <summary>Local date of the last top-up, as yyyymmdd.</summary>
    public int seasonAllowanceDay;
    /// <summary>First day closed in this season.</summary>
    public int seasonFirstClose;
    /// <summary>Season keys whose wreath was won.</summary>
    public List<int> wreaths = [];
    /// <summary>Express-delivery tickets held.</summary>
    public int expressTickets;
    /// <summary>Favour tickets held.</summary>
    public int favourTickets;
    /// <summary>Discount percent on the next wholesale order.</summary>
    public int orderCoupon;
    /// <summary>The smart till terminal was bought.</summary>
    public bool smartPos;
    /// <summary>Owned shop project ids.</summary>
    public List<string> projects = [];
    /// <summary>Owned uniform set ids.</summary>
    public List<string> uniforms = [];
    /// <summary>Uniform set the staff wear.</summary>
    public string uniform = "";
    /// <summary>Version of the last news shown.</summary>
    public string newsSeen = "";
    /// <summary>The neighbour's phone order in progress.</summary>
    public PhoneOrderSave phoneOrder = new();
    /// <summary>Phone orders delivered, ever.</summary>
    public int phoneOrders;
    /// <summary>Day to which phoneToday belongs.</summary>
    public int phoneDay;
    /// <summary>Phone orders accepted on phoneDay.</summary>
    public int phoneToday;
    /// <summary>The closed day's tallies, kept for the evening and its report.</summary>
    public AfterHoursSave afterHours = new();
    /// <summary>Evening hints shown so far.</summary>
    public int afterHoursHints;
    /// <summary>Order of the letters kept on the regulars' wall.</summary>
    public List<string> letterOrder = [];
    /// <summary>Pages and medals since the notebook was last open.</summary>
    public int notebookNews;
    /// <summary>Day of the chat rewards.</summary>
    public int chatDay;
    /// <summary>Chat rewards paid on chatDay.</summary>
    public int chatRewards;
    /// <summary>Day on which the shoplifter was last rolled or sent.</summary>
    public int thiefDay;
    /// <summary>When today's shoplifter comes, 0 to 1; -1 = not today.</summary>
    public float thiefAt = -1;
    /// <summary>Goods in the shoplifter's sack.</summary>
    public List<StockSave> thiefSack = [];
    /// <summary>Spills wiped, ever.</summary>
    public int spillsWiped;
    /// <summary>Day of the last rush hour.</summary>
    public int rushDay;
    /// <summary>Most shoppers served in one rush.</summary>
    public int rushBest;
    /// <summary>Rushes met in a row.</summary>
    public int rushStreak;
    /// <summary>Rushes met, ever.</summary>
    public int rushesMet;
    /// <summary>This week's offers; none before the first question.</summary>
    public WholesaleWeek? wholesale;

    [OnSerializing]
    void Gather(StreamingContext context)
    {
        writing?.Invoke();
        foreach (var row in staff) if (row != null) row.apart = crewApart && CrewSave.IsKeptHere(row.role);
        foreach (var row in candidates) if (row != null) row.apart = crewApart && CrewSave.IsKeptHere(row.role);
    }
}
