using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Pennyway;

/// <summary>Everything the shop remembers, apart from what has a section of its own.
/// The order of the fields is their order in the file. Money is in cents.</summary>
public sealed class MarketSave
{
    /// <summary>Called right before the record is written, for what waits to be entered:
    /// shelves change faster than they are saved.</summary>
    [JsonIgnore] public Action? writing;

    /// <summary>Whether this run has read the crew's section, which holds those rows from now on; else they stay in this record.</summary>
    [JsonIgnore] public bool crewApart;

    public int version = 1;                                // always 1 so far; the next change of format raises it
    public bool seeded;                                    // the first stock and units were given
    public int day = 1;                                    // shop day, from 1
    public int level = 1;                                  // player level
    public int xp;                                         // experience within the level
    public List<StockSave> stock = [];                     // loose goods of old saves, packed into cartons on the first read
    public List<BoxSave> boxes = [];                       // the carton pile in the storeroom, in pile order
    public BoxSave held = new();                           // the carton in the player's hands
    public int deliveries;                                 // wholesale deliveries landed so far
    public List<string> licenses = [];                     // owned licence ids and update tags
    public bool licensed;                                  // old saves: aisles reached by level were turned into licences
    public bool dollars;                                   // old saves: whole dollars became cents
    public List<AskSave> asks = [];                        // how often shoppers wished for goods of each licence not yet owned
    [JsonConverter(typeof(UnitRowsFilter))]
    public List<UnitSave> fixtures = [];                   // the placed units of every storey
    public List<StockSave> orders = [];                    // the pending wholesale order: product id and cartons
    public int expansion;                                  // unused, but older versions still read their own value
    public int roomCells;                                  // room length in cells; 0 = never saved
    public List<StockSave> sold = [];                      // goods sold per product, ever
    public List<RegularSave> regulars = [];                // regular shoppers' friendship records
    [JsonConverter(typeof(CrewRowsFilter))]
    public List<StaffSave> staff = [];
    [JsonConverter(typeof(CrewRowsFilter))]
    public List<StaffSave> candidates = [];                // today's job board
    public int candidatesDay;                              // day on which the candidates were drawn
    public bool managerAuto = true;                        // the manager places the automatic wholesale order
    public int clerkCap;                                   // the stock clerk's budget a day, cents; 0 = the usual one
    public int clerkSpent;                                 // cents the clerk spent on clerkDay
    public int clerkBoxes;                                 // cartons the clerk ordered on clerkDay
    public int clerkDay;                                   // day to which clerkSpent and clerkBoxes belong
    public int tutorial;                                   // step of the first-day guide; -1 = over
    public float rating = 3.5f;                            // the shop's star rating
    public List<string> decor = [];                        // owned decor piece ids
    public List<PriceSave> prices = [];                    // the player's own shelf prices
    public int storeroom;                                  // upgrades of the old scheme, worth four steps each
    public int storeroomSteps;                             // steps of 5 cartons of room each
    public List<StockSave> ordersPaid = [];                // cents paid per product for the pending order, kept for refunds
    public int openDays;                                   // local dates on which a shop day was started
    public int openClaimed;                                // opening milestones already claimed
    public string lastOpenDate = "";                       // "yyyy-MM-dd"
    public int lastProfit;                                 // the last closed day's profit, cents, never below 0
    public List<DiaryEntry> diary = [];                    // the shop diary
    public int servedEver;                                 // shoppers served, ever
    public int bestTakings;                                // best day's takings, cents
    public int bagStreak;                                  // unused, but older versions still read their own value
    public int bagBest;                                    // unused, but older versions still read their own value
    public int eventKind;                                  // a ShopEvent, on eventDay
    public int eventProgress;                              // progress towards the event's target
    public int eventTarget;                                // the event's target
    public int pazarWeek;                                  // week of the last market-day event
    public bool eventRewarded;                             // the event's reward was paid
    public int reputation;                                 // reputation points
    public int perfectStreak;                              // perfect days in a row
    public int bestStreak;                                 // best perfectStreak
    public int starsShown;                                 // reputation stars already celebrated
    public WeekSave week = new();                          // this week's summary
    public WeekSave? lastWeek;                             // last week's summary, shown in the weekly paper
    public int stamps;                                     // weekly stamps earned
    public List<string> clippings = [];                    // newspaper headlines pinned on the notice board
    public List<PotSave> garden = [];                      // the window-garden pots
    public int basket;                                     // goods waiting in the garden basket
    public int station;                                    // radio station; 0 while one of the extra stations plays
    public int stationExtra;                               // the radio station when it is one of the extra stations, else 0
    public List<string> catToys = [];                      // owned cat toy ids
    public int gardenDay;                                  // day on which the garden last grew
    public int eventDay;                                   // day of eventKind
    public int closedDay;                                  // last day whose end-of-day report was shown
    public int openingClean;                               // unused, but older versions still read their own value
    public string ovenProduct = "";                        // product id in the café oven
    public float ovenLeft;                                 // seconds of baking left
    public bool ovenReady;                                 // the oven's batch is done
    public bool baristaBakes = true;                       // unused, but older versions still read their own value
    public int floors = 1;                                 // storeys open (1 to 4)
    public int pinnedWeek;                                 // week whose paper is pinned
    public CatSave cat = new();                            // the shop cat
    public List<string> seen = [];                         // keys of hints and notices already shown
    public string? shopName;                               // the shop's name as the player chose it
    public int wall;                                       // wall style of the ground storey
    public int floor;                                      // floor style of the ground storey
    public List<int> storeyWalls = [];                     // wall style per storey
    public List<int> storeyFloors = [];                    // floor style per storey
    public int lower;                                      // lower-wall style of the ground storey
    public List<int> storeyLowers = [];                    // lower-wall style per storey
    public bool middleFromLeft;                            // the middle row of units fills from the left
    public long lastSeen;                                  // UTC ticks of the last moment the shop was seen running
    public bool kiosk;                                     // the quick till was bought
    public bool kioskMoved;                                // the player placed the quick till
    public bool kioskLeft;                                 // the quick till stands on the left
    public float kioskX;                                   // the quick till's position along the shop
    public bool kioskRemoved;                              // the quick till was taken away
    public bool lightsOn;                                  // the shop lights are on
    public int lightHints;                                 // light hints shown so far
    public int avgTakings;                                 // average day, cents; 0 = none yet
    public int favourDate;                                 // local date of the favour counters, as yyyymmdd
    public int favours;                                    // favours used on favourDate
    public int expressUsed;                                // express deliveries used on favourDate
    public int closesSinceAd;                              // unused, but older versions still read their own value
    public int tripleDays;                                 // days whose closing bonus was tripled
    public int cashUsed;                                   // cash favours taken on favourDate
    public bool openArch;                                  // the opening-milestone arch stands in front of the shop
    public int seasonKey;                                  // month of the season card, as yyyymm
    public int seasonPoints;                               // season points this month
    public int seasonFreeMask;                             // bit i set = free season reward i claimed
    public int seasonAllowance;                            // season points still allowed (at most 900)
    public int seasonAllowanceDay;                         // local date of the last top-up, as yyyymmdd
    public int seasonFirstClose;                           // first day closed in this season
    public List<int> wreaths = [];                         // season keys whose wreath was won
    public int expressTickets;                             // express-delivery tickets held
    public int favourTickets;                              // favour tickets held
    public int orderCoupon;                                // discount percent on the next wholesale order
    public bool smartPos;                                  // the smart till terminal was bought
    public List<string> projects = [];                     // owned shop project ids
    public List<string> uniforms = [];                     // owned uniform set ids
    public string uniform = "";                            // uniform set the staff wear
    public string dream = "";                              // id of the big thing that the shop saves for
    public List<AdviceSave> advice = [];                   // what the next goals were about, the latest last
    public string newsSeen = "";                           // version of the last news shown
    public PhoneOrderSave phoneOrder = new();              // the neighbour's phone order in progress
    public int phoneOrders;                                // phone orders delivered, ever
    public int phoneDay;                                   // day to which phoneToday belongs
    public int phoneToday;                                 // phone orders accepted on phoneDay
    public AfterHoursSave afterHours = new();              // the closed day's tallies, kept for the evening and its report
    public int afterHoursHints;                            // evening hints shown so far
    public List<string> letterOrder = [];                  // order of the letters kept on the regulars' wall
    public int notebookNews;                               // pages and medals since the notebook was last open
    public int chatDay;                                    // day of the chat rewards
    public int chatRewards;                                // chat rewards paid on chatDay
    public int thiefDay;                                   // day on which the shoplifter was last rolled or sent
    public float thiefAt = -1;                             // when today's shoplifter comes, 0 to 1; -1 = not today
    public List<StockSave> thiefSack = [];                 // goods in the shoplifter's sack
    public int spillsWiped;                                // spills wiped, ever
    public int rushDay;                                    // day of the last rush hour
    public int rushBest;                                   // most shoppers served in one rush
    public int rushStreak;                                 // rushes met in a row
    public int rushesMet;                                  // rushes met, ever
    public WholesaleWeek? wholesale;                       // this week's offers; none before the first question

    [OnSerializing]
    void Gather(StreamingContext context)
    {
        writing?.Invoke();
        foreach (var row in staff) if (row != null) row.apart = crewApart && CrewSave.Kept(row.role);
        foreach (var row in candidates) if (row != null) row.apart = crewApart && CrewSave.Kept(row.role);
    }
}
