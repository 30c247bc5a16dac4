namespace Pennyway;

/// <summary>What a stamp of the season card brings.</summary>
public enum SeasonPrize { None, Cash, Treat, Express, Coupon, Rep, Badge, Ticket }

/// <summary>The thirty stamps of a season card and their gifts; every fifth brings a second one.</summary>
public static class SeasonPrizes
{
    /// <summary>How many stamps a card has.</summary>
    public const int Stamps = 30;
    public const int PointsPerStamp = 250;

    // Money in cents, treats in points of the cat's bond, coupons in percent.
    static readonly (SeasonPrize Kind, int Amount)[] first =
    [
        (SeasonPrize.Cash, 5000), (SeasonPrize.Treat, 6), (SeasonPrize.Cash, 7500), (SeasonPrize.Coupon, 10), (SeasonPrize.Express, 1),
        (SeasonPrize.Cash, 10000), (SeasonPrize.Treat, 8), (SeasonPrize.Rep, 3), (SeasonPrize.Cash, 12500), (SeasonPrize.Ticket, 1),
        (SeasonPrize.Cash, 15000), (SeasonPrize.Coupon, 15), (SeasonPrize.Treat, 10), (SeasonPrize.Express, 1), (SeasonPrize.Cash, 17500),
        (SeasonPrize.Cash, 20000), (SeasonPrize.Ticket, 1), (SeasonPrize.Treat, 12), (SeasonPrize.Coupon, 20), (SeasonPrize.Cash, 22500),
        (SeasonPrize.Cash, 25000), (SeasonPrize.Rep, 5), (SeasonPrize.Treat, 14), (SeasonPrize.Express, 2), (SeasonPrize.Cash, 27500),
        (SeasonPrize.Cash, 30000), (SeasonPrize.Coupon, 25), (SeasonPrize.Treat, 16), (SeasonPrize.Cash, 35000), (SeasonPrize.Badge, 0),
    ];

    static readonly (SeasonPrize Kind, int Amount)[] fifths =
    [
        (SeasonPrize.Cash, 10000), (SeasonPrize.Cash, 12500), (SeasonPrize.Rep, 4),
        (SeasonPrize.Express, 2), (SeasonPrize.Ticket, 2), (SeasonPrize.Cash, 50000),
    ];

    /// <summary>The gift for a stamp; stamps count from 0 here.</summary>
    public static (SeasonPrize Kind, int Amount) Of(int stamp) => first[stamp];
    /// <summary>The second gift of every fifth stamp; none for the others.</summary>
    public static (SeasonPrize Kind, int Amount) Second(int stamp) => stamp % 5 == 4 ? fifths[stamp / 5] : default;

    public static (SeasonPrize Kind, int Amount)[] Both(int stamp) =>
        Second(stamp).Kind == SeasonPrize.None ? [Of(stamp)] : [Of(stamp), Second(stamp)];

    /// <summary>Several gifts as one of each kind; of coupons only the best counts.</summary>
    public static (SeasonPrize Kind, int Amount)[] Together(IEnumerable<(SeasonPrize Kind, int Amount)> gifts)
    {
        return [.. gifts.GroupBy(gift => gift.Kind, gift => gift.Amount).Select(kind => (kind.Key, Sum(kind)))];

        static int Sum(IGrouping<SeasonPrize, int> amounts) => amounts.Key == SeasonPrize.Coupon ? amounts.Max() : amounts.Sum();
    }

    public static string Text((SeasonPrize Kind, int Amount) prize) => prize.Kind switch
    {
        SeasonPrize.Cash => Money.Whole(prize.Amount),
        SeasonPrize.Treat => Tr.Get("Ruvev'e mama"),
        SeasonPrize.Express => prize.Amount < 2 ? Tr.Get("Ekspres bilet") : Tr.F("{0} ekspres bilet", prize.Amount),
        SeasonPrize.Coupon => Tr.F("%{0} kupon", prize.Amount),
        SeasonPrize.Rep => Tr.F("İtibar +{0}", prize.Amount),
        SeasonPrize.Badge => Tr.Get("Ayın rozeti"),
        SeasonPrize.Ticket => prize.Amount < 2 ? Tr.Get("Komşu bileti") : Tr.F("{0} komşu bileti", prize.Amount),
        _ => "",
    };

    public static string Icon((SeasonPrize Kind, int Amount) prize) => prize.Kind switch
    {
        SeasonPrize.Cash => prize.Amount < LargeCashFrom ? "cash_small" : "cash_large",
        SeasonPrize.Treat => "cat",
        SeasonPrize.Express => "ticket_express",
        SeasonPrize.Coupon => "coupon",
        SeasonPrize.Rep => "star",
        SeasonPrize.Ticket => "ticket_favour",
        _ => "stamp",
    };

    const int LargeCashFrom = 15000;                                      // cents
}
