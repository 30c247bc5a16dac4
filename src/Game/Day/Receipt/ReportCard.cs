using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The day's end: a till receipt that prints line by line, notes beside it, and the way into the next day.</summary>
public sealed partial class ReportCard(DayBook book) : HudPart(book.Shop)
{
    const int MostGoods = 8;                                              // that are listed, if the paper is long enough
    const int FewestGoods = 3;                                            // that are listed on a day with nothing out of the ordinary
    const int ShortUntil = 3;                                             // days whose receipt is spared the finer points

    RectNode? sheet;

    public bool IsOpen => sheet.Alive && sheet == Hud.OpenCard;

    /// <summary>Shows the day's receipt. `triple`: makes the bonus three times as large and then says so; null: not on offer.</summary>
    public void Show(DayReport report, Action closed, Action<Action>? triple = null)
    {
        sheet = Hud.OpenDim();
        var slip = new Receipt(sheet);
        slip.Row(Capitals(Shop.Naming.Name), null, Palette.Coral, 54, bold: true);
        slip.Row(Tr.F("{0}. gün  ·  Kasa fişi", report.Day), null, Faded);
        slip.Dashes();
        var goods = SoldRows(slip, report);
        var more = slip.Row("", Money.Format(0), Faded, 28).Row;
        TillRows(slip);
        slip.Dashes();
        VisitRows(slip, report);
        slip.Dashes();
        MoneyRows(slip, report);
        slip.Dashes();
        int profit = SlipProfit(report, OvenCents, report.StockEnd - report.StockStart);
        var (_, total) = slip.Row(Tr.Get("KÂR"), Money.Format(0), Palette.Ink, 54, bold: true);
        total!.Color = profit < 0 ? StampRed : MoneyIn;
        var traded = profit + report.Licenses;                            // a good day isn't spoiled by what it bought
        if (profit < 0 && traded > 0) slip.Row(Tr.Get("Ruhsatlar olmadan"), Money.Signed(traded), MoneyIn, 28);
        var invested = report.Day > ShortUntil ? Shop.Kept.Count(ShopDaySave.Invested) - report.Licenses : 0;
        var tips = Shop.Kept.Count(ShopDaySave.Extras) - report.Orders;
        var tasks = Shop.Kept.Count(ShopDaySave.Tasks);
        var gifts = Shop.Kept.Count(ShopDaySave.Gifts) - report.GardenCents - report.RoutineCents - tasks;
        if (invested > 0) slip.Row(Tr.Get("Dükkâna ve eve yatırım"), Money.Signed(-invested), Faded, 28);
        if (tips > 0) slip.Row(Tr.Get("Bahşişler ve ödüller"), Money.Signed(tips), Faded, 28);
        if (tasks > 0) slip.Row(Tr.Get("Görev ödülleri"), Money.Signed(tasks), Faded, 28);
        if (gifts > 0) slip.Row(Tr.Get("Hediye ve iade"), Money.Signed(gifts), Faded, 28);

        var stamp = SlipFoot(slip.Strip, report);
        FitGoods(slip, goods, more, report);
        slip.Fit();
        float printed = slip.Print(Voice);
        Tween.Value(0, 1, 0.6f, CountUp).Ease(Ease.OutQuad).Delay(printed).Real().With(total);
        Stamp(slip.Strip, stamp, report, printed + 0.75f);
        AddNotes(sheet, report, closed, triple);

        void CountUp(float share) => total.Text = Money.Format((long)Math.Round(profit * (double)share));
    }

    // The first name is an English one, whose i has no dot in capitals.
    static string Capitals(string shop) => shop == ShopNaming.DefaultName ? shop.ToUpperInvariant() : Tr.Uppered(shop);

    /// <summary>What the day earned; goods that are still in the shop have not been spent. In cents.</summary>
    public static int SlipProfit(DayReport report, int ingredients, int stockChange) =>
        stockChange + report.Takings + report.Orders + report.ThemeBonus + report.GardenCents + report.RoutineCents
        - Math.Max(0, ingredients) - report.Purchases - report.Licenses - report.Electricity - report.Wages;

    int OvenCents => Shop.Kept.Count(ShopDaySave.Ingredients);

    // The best sellers first.
    List<RectNode> SoldRows(Receipt slip, DayReport report)
    {
        if (report.Sold.Count == 0) slip.Row(Tr.Get("Bugün siftah yok"), null, Faded);
        return DayReport.MostCounted(report.Sold, MostGoods).ConvertAll(sold =>
        {
            var name = $"{sold.Product.DisplayName}  <size=80%><color=#9A8890>x{Number(sold.Count)}</color></size>";
            return slip.Row(name, Money.Format(PaidFor(sold.Product, sold.Count)), Palette.Ink).Row;
        });
    }

    // Prices may have changed during the day. One that began in an older version knows only how many were sold.
    long PaidFor(ProductDefinition product, int count) =>
        Shop.Kept.Count(ShopDaySave.PaidFor + product.Id) is > 0 and var cents ? cents : (long)count * Shop.Prices.Price(product);

    /// <summary>What the lines above the sales come to, in cents.</summary>
    public long SlipSales(DayReport report) =>
        report.Sold.Sum(sold => PaidFor(sold.Key, sold.Value))
        + Shop.Kept.Count(ShopDaySave.DrinkTips) - Shop.Kept.Count(ShopDaySave.ChangeLost);

    // What lies between the goods and the sales.
    void TillRows(Receipt slip)
    {
        var (tips, lost) = (Shop.Kept.Count(ShopDaySave.DrinkTips), Shop.Kept.Count(ShopDaySave.ChangeLost));
        if (tips > 0) slip.Row(Tr.Get("Kahve bahşişleri"), Money.Signed(tips), MoneyIn);
        if (lost > 0) slip.Row(Tr.Get("Fazla verilen para üstü"), Money.Signed(-lost), StampRed);
    }

    // As many goods as the paper has room for; the others stand together on one line.
    void FitGoods(Receipt slip, List<RectNode> goods, RectNode more, DayReport report)
    {
        while (goods.Count > Fewest(report) && slip.TooLong)
        {
            slip.Drop(goods[^1]);
            goods.RemoveAt(goods.Count - 1);
        }
        var others = DayReport.MostCounted(report.Sold, report.Sold.Count)[goods.Count..];
        if (others.Count == 0)
        {
            slip.Drop(more);
            return;
        }
        more.Child("Left")!.Get<Label>()!.Text = Tr.F("+ {0} ürün çeşidi daha", others.Count);
        more.Child("Right")!.Get<Label>()!.Text = Money.Format(others.Sum(other => PaidFor(other.Product, other.Count)));
    }

    // Each line that not every day has takes the place of one.
    int Fewest(DayReport report)
    {
        bool[] rare =
        [
            report.EventLine != "", report.GardenCents > 0, report.RoutineCents > 0, OvenCents > 0, Shop.Machines is { Takings: > 0 },
            Shop.Kept.Count(ShopDaySave.Stolen) > 0,
        ];
        return Math.Max(1, FewestGoods - rare.Count(static line => line));
    }

    void VisitRows(Receipt slip, DayReport report)
    {
        slip.Row(Tr.F("Müşteri  <size=75%><color=#9A8890>{0} ürün</color></size>", report.GoodsSold), ServedOnSlip(report), Palette.Ink);
        var stars = report.Stars < 3 ? Tr.F("Üç yıldız için: {0}", Shop.Sales.Goal) : report.StreakNote;
        if (stars != "") slip.Row(stars, "", Faded, 28, inset: 26);
        if (report.Rating > 0) slip.Row(Tr.Get("Dükkân puanı"), $"<color=#E8A33A>★</color> {Numbers.Tenths(report.Rating)}", Palette.Ink);
        if (report.Reputation > 0 && report.Day > ShortUntil)
            Help(slip.Row(Tr.Get("İtibar"), $"<color=#E8A33A>+{Number(report.Reputation)}</color>", Palette.Ink).Row, ReputationNote);
        if (report.EventLine != "")
            slip.Row(Tr.F("Etkinlik  <size=75%><color=#9A8890>{0}</color></size>", report.EventLine), "", Palette.Ink);
        if (report.TooDear.Values.Sum() is > 0 and var dear) slip.Row(Tr.Get("Pahalı gelen"), Number(dear), StampRed);
        if (Shop.Kept.Count(ShopDaySave.Stolen) is > 0 and var stolen) slip.Row(Tr.Get("Hırsızın götürdüğü"), Number(stolen), StampRed);
    }

    void MoneyRows(Receipt slip, DayReport report)
    {
        slip.Row(Tr.Get("Ciro"), Money.Format(report.Takings), Palette.Ink);
        if (Shop.Machines is { Takings: > 0 and var machines, GoodsToday: var sales })
        {
            var name = sales > 0 ? Tr.F("Otomatlar  <size=75%><color=#9A8890>{0} satış</color></size>", sales) : Tr.Get("Otomatlar");
            slip.Row(name, Money.Format(machines), Faded, 28, inset: 26);
        }
        In(Tr.Get("Siparişler"), report.Orders);
        In(Tr.Get("Haftanın reyonu"), report.ThemeBonus);
        In(Tr.F("Bahçe  <size=75%><color=#9A8890>{0} avuç</color></size>", report.GardenGoods), report.GardenCents);
        In(Tr.Get("Günlük işler"), report.RoutineCents);

        var bought = CostOfGoods(slip, report);
        var baked = Out(Tr.Get("Fırın malzemesi"), OvenCents);
        var licenses = Out(Tr.Get("Ruhsatlar"), report.Licenses);
        Out(Electricity, report.Electricity);
        int resting = Shop.Staff.PausedAllDayCount(report.Day);
        var wages = report.Wages < 1 && resting < 1 ? null
            : slip.Row(Wages(), report.Wages < 1 ? Money.Format(0) : Money.Signed(-report.Wages), StampRed).Row;
        if ((bought ?? baked ?? licenses ?? (report.Wages > 0 ? wages : null)) is { } first) SpendHelp(first, report);

        void In(string name, int cents)
        {
            if (cents > 0) slip.Row(name, Money.Signed(cents), MoneyIn);
        }

        RectNode? Out(string name, int cents) => cents > 0 ? slip.Row(name, Money.Signed(-cents), StampRed).Row : null;

        // With the reason why they aren't what they were.
        string Wages()
        {
            if (resting > 0) return Tr.F("Yevmiyeler  <size=75%><color=#9A8890>{0} kişi molada</color></size>", resting);
            if (Shop.Kept.Count(ShopDaySave.Raises) is not (> 0 and var raises)) return Tr.Get("Yevmiyeler");
            return Tr.F("Yevmiyeler  <size=75%><color=#9A8890>{0} zam</color></size>", Money.Signed(raises));
        }
    }

    // What the goods had cost that left the shop. After the first days it also says how that comes about;
    // answers the line that tells of those bought today.
    RectNode? CostOfGoods(Receipt slip, DayReport report)
    {
        var stock = report.StockEnd - report.StockStart;
        var cost = stock - report.Purchases;
        var sold = cost == 0 ? null : slip.Row(Tr.Get("Satılan malın alışı"), Money.Signed(cost), cost > 0 ? MoneyIn : StampRed).Row;
        if (report.Purchases < 1) return null;
        if (report.Day <= ShortUntil || stock == 0) return sold;
        var bought = slip.Row(Tr.Get("Mal alımı"), Money.Signed(-report.Purchases), Faded, 28, inset: 26).Row;
        StockHelp(slip.Row(Tr.Get("Eldeki mal"), Money.Signed(stock), Faded, 28, inset: 26).Row);
        return bought;
    }

    // Lamps that burn all day cost more. Beside fridges they hardly count.
    string Electricity => Shop.Lamps is { HoursLit: > 0 and var hours, Power: var lamps } && 2 * lamps > Shop.Features.Power
        ? Tr.F("Elektrik  <size=75%><color=#9A8890>lambalar {0} saat yandı</color></size>", hours)
        : Tr.Get("Elektrik");

    static string StockTitle => $"{Tr.Get("Eldeki mal")}  <size=70%><color=#9A8890>{Tr.Get("raf + depo")}</color></size>";

    // The served number, beside the record it beat or still has to beat.
    string ServedOnSlip(DayReport report)
    {
        var (best, beaten) = report.Record;
        var served = Number(report.Served);
        if (beaten) return $"{served} <size=75%><color=#F46F5E>· {Tr.Get("Yeni rekor!")}</color></size>";
        return best > 0 ? $"{served} <size=75%><color=#9A8890>· {Tr.F("Rekor {0}", best)}</color></size>" : served;
    }
}
