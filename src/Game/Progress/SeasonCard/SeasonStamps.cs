/*
 * Turns what happens in the shop into points, points into stamps, and stamps into gifts that wait
 * until they are taken. Events, Counted and CloseDay all end in Add, which weighs the points
 * against a daily allowance and stores them in the save. Stamps are never stored: they follow from
 * the points, while a bit mask remembers whose gift was given. Roll brings month and allowance up
 * to date, so it has to run before points are added or a gift is taken. Refresh then redraws the
 * button.
 */
using System.Globalization;

namespace Pennyway;

/// <summary>The season card: whatever the shop does in a month of the player's own calendar fills its thirty stamps,
/// and each brings a gift.</summary>
public sealed class SeasonStamps(ShopDirector shop) : Feature(shop)
{
    const int PointsForDay = 40;
    const int PointsForStar = 20;
    const int PointsForFirstClose = 60;                                   // points, once each of the player's own days
    const int PointsForLevel = 60;
    const int PointsForLetter = 30;
    const int PointsForVip = 10;
    const int FullPointsADay = 300;                                       // points that count whole; further ones count a quarter
    const int MostFull = 900;                                             // of them, after some days away
    const int MostDaysAtOnce = 3;                                         // days away that count

    const float ButtonWidth = 190;                                        // canvas units, of the button
    const float StampX = 0.24f;                                           // of its width
    static readonly Vector2 barAt = new(-10, -18);                        // canvas units, on the button
    static readonly Vector2 barSize = new(98, 40);                        // canvas units
    static readonly Color barBack = Color.Hex("EAD3BC");

    /// <summary>
    /// Indexed with MonthNow - 1, as months is, so both need twelve entries in calendar order.
    /// </summary>
    static readonly string[] names =
        ["Kar", "Salep", "Cemre", "Lale", "Hıdrellez", "Kiraz|mevsim", "Karpuz", "Deniz|mevsim", "Okul", "Hasat", "Kestane", "Yılbaşı"];

    static readonly string[] months =
        ["Ocak", "Şubat", "Mart", "Nisan", "Mayıs", "Haziran", "Temmuz", "Ağustos", "Eylül", "Ekim", "Kasım", "Aralık"];

    SeasonCard? card;
    Button? button;
    Image? full;                                                          // of the month's stamps, on the button
    Label? count;
    /// <summary>
    /// Roll fills this, possibly during Start, and Step holds it back until the shop's day is
    /// underway and nothing else is being told.
    /// </summary>
    string? paid;                                                         // what last month's card still gave, until it is told
    bool shown;

    SeasonCard Card => card ??= new(this);
    ShopSave Data => State.Data;
    static DateTime Now => Time.Utc().ToLocalTime();

    public bool InUse => Shop.FirstLooks.Came(FirstLooks.Season) && !Shop.Guided;
    bool Calls => Shop.FirstLooks.Known(FirstLooks.Season);               // until then its gifts wait on the card
    bool HasButton => InUse && (Calls || Stamps > 0);
    public int Points => Data.seasonPoints;
    /// <summary>
    /// With 250 points to a stamp, 1300 points make 5 stamps, and Towards is the 50 left over. A
    /// full card shows a full bar there, because 7500 % 250 would empty it.
    /// </summary>
    public int Stamps => Math.Min(Points / SeasonPrizes.PointsPerStamp, SeasonPrizes.Stamps);
    /// <summary>How many points of the next stamp are there already.</summary>
    public int Towards => Stamps == SeasonPrizes.Stamps ? SeasonPrizes.PointsPerStamp : Points % SeasonPrizes.PointsPerStamp;
    /// <summary>
    /// Bit n stands for stamp n, counted from 0: a mask of 5 (binary 101) means stamps 0 and 2 are
    /// taken. Thirty stamps use bits 0 to 29, which fit an int below its sign bit.
    /// </summary>
    public bool Taken(int stamp) => (Data.seasonFreeMask >> stamp & 1) == 1;

    /// <summary>The stamps whose gifts wait.</summary>
    public IEnumerable<int> Untaken => Enumerable.Range(0, Stamps).Where(stamp => !Taken(stamp));
    public int Waiting => Untaken.Count();

    public string Title => Tr.F("{0} Kartı", Tr.Get(names[MonthNow - 1]));
    public string MonthName => Tr.Get(months[MonthNow - 1]);
    /// <summary>
    /// The key is year * 100 + month, so its last two digits are the month. A save without a key
    /// has 0, which the clamp lifts to 1 to keep the name lookups in range.
    /// </summary>
    int MonthNow => Math.Clamp(Data.seasonKey % 100, 1, 12);

    /// <summary>Says until when the card counts: a date, for these aren't the shop's days.</summary>
    public string LeftLine =>
        DaysLeft < 1 ? Tr.Get("Gece yarısına kadar") : Tr.F("Son gün: {0}", Calendar.RealDate(Now.AddDays(DaysLeft)));

    /// <summary>
    /// Today isn't counted: the 28th of a 30-day month gives 2, and the last day gives 0, for which
    /// LeftLine speaks of midnight instead of a date.
    /// </summary>
    static int DaysLeft => DateTime.DaysInMonth(Now.Year, Now.Month) - Now.Day;

    public override void Start()
    {
        button = Hud.Rounds.Add(NewsAt.Season, "stamp", Tr.Get("Damga"), Show);
        button.Rect.SizeDelta = new(ButtonWidth, Pegs.RowHeight);
        if (UIBuild.Face(button).Child("Icon") is RectNode stamp) (stamp.AnchorMin, stamp.AnchorMax) = (new(StampX, 1), new(StampX, 1));
        var bar = UIBuild.Anchor(UIKit.Bar(button.Node, Palette.Mustard, out full), Vector2.One, barAt, barSize);
        bar.Get<Image>()!.Color = barBack;
        count = UIBuild.Text("Count", bar, "", 33, Palette.Ink);
        count.Bold = true;
        UIBuild.Stretch(count.Rect, 2, 2, 0, 3);
        Progress.LeveledUp += (_, _) => Add(PointsForLevel);
        Shop.Notebook.LetterRead += _ => Add(PointsForLetter);
        People.Left += shopper =>
        {
            if (shopper is { Paid: true, Vip: true }) Add(PointsForVip);
        };
        // A month that ended while the game was closed is settled here, before the button shows
        // its first numbers.
        Roll();
        Refresh();
    }

    public override void Morning()
    {
        Roll();
        Refresh();
    }

    public override void Step()
    {
        // HasButton can change without any points coming in, for example when the guided part
        // ends, so it is compared with what was last drawn.
        if (shown != HasButton) Refresh();
        if (paid == null || !Shop.Day.Underway || Hud.Telling) return;
        Hud.ToastLater(paid);
        paid = null;
    }

    /// <summary>
    /// Keys not listed are worth 0, which Add drops at once. Serving 4 shoppers asks for 12 points,
    /// before the allowance is applied.
    /// </summary>
    public override void Counted(string key, int amount) => Add(amount * key switch
    {
        Deeds.Serve => 3,
        Deeds.ServeRegular => 10,
        Deeds.Harvest or Deeds.WaterPots => 5,
        Deeds.PetCat => 2,
        _ => 0,
    });

    public void CloseDay(int stars)
    {
        int today = DateOf(Now);
        // Has to be read before the next line overwrites the date. A first close with three stars
        // asks for 40 + 60 + 60 = 160 points, a second one on the same real day for 100.
        bool first = Data.seasonFirstClose != today;
        Data.seasonFirstClose = today;
        Add(PointsForDay + PointsForStar * Math.Clamp(stars, 0, 3) + (first ? PointsForFirstClose : 0));
    }

    /// <summary>How many of these points count today: less once the day has brought many.</summary>
    public int Worth(int points)
    {
        // With 100 left in the allowance, 140 points count as 100 + 40 / 4 = 110. The rest brings
        // at least 1, so a small deed late in the day still moves the card.
        int full = Math.Min(points, Data.seasonAllowance), rest = points - full;
        return full + (rest > 0 ? Math.Max(rest / 4, 1) : 0);
    }

    /// <summary>Adds points to the card: whoever has done something for it says how much that is worth.</summary>
    public void Add(int points)
    {
        // What happens before the card is in use, or while the player is guided, isn't made up for
        // later.
        if (points < 1 || !InUse) return;
        Roll();
        // Taken after Roll: a count from last month would be higher than the new card's and hide
        // its first stamp.
        int before = Stamps;
        // Worth reads the allowance, so the points are added before the next line uses it up. The
        // cap of 7500 is a full card; anything beyond it is lost.
        Data.seasonPoints = Math.Min(Data.seasonPoints + Worth(points), SeasonPrizes.Stamps * SeasonPrizes.PointsPerStamp);
        Data.seasonAllowance -= Math.Min(points, Data.seasonAllowance);
        State.MarkDirty();
        // Several stamps reached in one go share one message, which names the newest count.
        if (Stamps > before && Calls)
        {
            var all = Stamps == SeasonPrizes.Stamps;
            var stamped = Tr.F("Kartına yeni damga: {0}/{1}", Stamps, SeasonPrizes.Stamps);
            Hud.Toast(all ? Tr.F("{0} tamam! Bütün damgalar senin", Title) : stamped);
            Sounds.Medal();
            if (button is { Alive: true, Node.ActiveInTree: true }) Juice.Squash(button.Node, 0.2f, 0.45f);
        }
        Refresh();
    }

    void Refresh()
    {
        shown = HasButton;
        // Until the player knows the card, the button shows no number of waiting gifts.
        Hud.Rounds.Set(NewsAt.Season, shown, Calls ? Waiting : 0);
        UIKit.SetBar(full, (float)Stamps / SeasonPrizes.Stamps);
        count!.Text = $"{CardKit.Number(Stamps)}/{CardKit.Number(SeasonPrizes.Stamps)}";
    }

    // The month and its days ------------------------------------------------------------------------------------------

    // A month that ended, on a clock set forwards or back, pays what was reached and not taken.
    void Roll()
    {
        var now = Now;
        int month = now.Year * 100 + now.Month, today = DateOf(now);
        if (Data.seasonKey != month)
        {
            // Copied into an array because Untaken reads the mask anew each time: after the grants
            // it would be empty, and the message below would list nothing.
            int[] left = [.. Untaken];
            // Runs before the key and points are replaced, since the badge's diary page takes its
            // month and name from the old key.
            foreach (var stamp in left) Grant(stamp, null, quiet: true);
            if (left.Length > 0)
            {
                var gifts = Tr.Listed(SeasonPrizes.Together(left.SelectMany(SeasonPrizes.Both)).Select(SeasonPrizes.Text));
                paid = Tr.F("Geçen ayın kartı kapandı. Almadıkların da senin: {0}", gifts);
            }
            (Data.seasonKey, Data.seasonPoints, Data.seasonFreeMask) = (month, 0, 0);
            State.MarkDirty();
        }
        if (Data.seasonAllowanceDay != today)
        {
            // Unused allowance carries over: 120 left and two days passed give 120 + 600 = 720,
            // and 900 is the ceiling. A date that went back counts as one day.
            Data.seasonAllowance = Math.Min(Data.seasonAllowance + FullPointsADay * DaysSince(Data.seasonAllowanceDay, now), MostFull);
            Data.seasonAllowanceDay = today;
            State.MarkDirty();
        }
    }

    /// <summary>A date as the save writes it: yyyymmdd.</summary>
    public static int DateOf(DateTime day) => day.Year * 10000 + day.Month * 100 + day.Day;

    static int DaysSince(int key, DateTime now)
    {
        var written = $"{key:D8}";
        // A save that never had a date holds 0, written as 00000000; that doesn't parse and counts
        // as one day, so a new card starts with one day's allowance.
        if (!DateTime.TryParseExact(written, "yyyyMMdd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var then)) return 1;
        return Math.Clamp((now.Date - then).Days, 1, MostDaysAtOnce);
    }

    // Gifts -----------------------------------------------------------------------------------------------------------

    public void Show()
    {
        if (Hud.ModalOpen) return;
        Roll();
        State.Once(FirstLooks.Season);
        Sounds.Click();
        Card.Show();
    }

    /// <summary>Takes a stamp's gift; coins fly from where the button stands.</summary>
    public bool TakePrize(int stamp, Vector2 from)
    {
        // If the month has just changed, Roll has already paid this gift and set the points to 0,
        // so the check below refuses the stamp instead of paying twice.
        Roll();
        if (stamp < 0 || stamp >= Stamps || Taken(stamp)) return false;
        Grant(stamp, from, quiet: false);
        Refresh();
        return true;
    }

    public void TakeAll(Vector2 from)
    {
        // TakePrize refuses what is taken already, so the loop needn't look.
        for (var stamp = 0; stamp < Stamps; stamp++) TakePrize(stamp, from);
    }

    void Grant(int stamp, Vector2? from, bool quiet)
    {
        // Marked before anything is given. For a stamp that isn't a fifth, the second gift is None
        // and Give returns at once.
        Data.seasonFreeMask |= 1 << stamp;
        State.MarkDirty();
        Give(SeasonPrizes.Of(stamp), from, quiet);
        Give(SeasonPrizes.Second(stamp), from, quiet);
        if (quiet) return;
        Sounds.Medal();
        Haptics?.Play(HapticType.Light);
    }

    void Give((SeasonPrize Kind, int Amount) prize, Vector2? from, bool quiet)
    {
        switch (prize.Kind)
        {
            case SeasonPrize.None: return;
            // Leaves without the toast below, unlike the other gifts; Earn gets the place the
            // coins come from.
            case SeasonPrize.Cash: Shop.Purse.Earn(prize.Amount, MoneyReason.Season, from); return;
            case SeasonPrize.Treat: Shop.CatCare.Bond.Gift(prize.Amount); break;
            case SeasonPrize.Express: Data.expressTickets += prize.Amount; break;
            case SeasonPrize.Ticket: Data.favourTickets += prize.Amount; break;
            // Coupons don't add up: a gift of 15 percent leaves a waiting 20 as it is.
            case SeasonPrize.Coupon: Data.orderCoupon = Math.Max(Data.orderCoupon, prize.Amount); break;
            case SeasonPrize.Rep: Shop.Reputation.Add(prize.Amount); break;
            case SeasonPrize.Badge:
                var page = Tr.F("{0} doldu: {1} rozetini panoya iğneledik.", Title, MonthName);
                Shop.Diary.Write($"season_badge_{Data.seasonKey}", page, "star", told: !quiet);
                break;
        }
        if (!quiet) Hud.Toast(Tr.F("Damga kartı: {0}", SeasonPrizes.Text(prize)));
    }

    public override IEnumerable<Finding> Check()
    {
        // Shifting away the bits of the stamps reached must leave nothing: with 5 stamps, a set
        // bit 5 or higher is a gift given too early.
        if (Data.seasonFreeMask >> Stamps != 0) yield return $"The season card has {Stamps} stamps and gave the gift of a later one";
        if (Data.seasonAllowance is < 0 or > MostFull)
            yield return $"{Data.seasonAllowance} points of the season card would count whole today";
    }
}
