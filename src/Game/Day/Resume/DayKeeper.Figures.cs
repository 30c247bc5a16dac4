/*
 * Carries the day's figures between the live shop and a save record. SaveEvening writes them
 * through WriteFigures; a resumed day or evening gets them back from ReadFigures as a new report,
 * which it hands to the book.
 */
namespace Pennyway;

// The day's figures and the lines of its receipt, into a save and back.
partial class DayKeeper
{
    void WriteFigures(DayFiguresSave into)
    {
        (into.day, into.served, into.takings) = (State.Day, Shop.Sales.ServedNow, Shop.Features.TotalTakings);
        // With no report, only the three figures above are renewed; the rest keep their earlier
        // values.
        if (Shop.Book.Today is not { } report) return;
        (into.stockStart, into.levelBefore, into.purchases, into.fillBefore) =
            (report.StockStart, report.LevelBefore, report.Purchases, report.FillBefore);
        into.themeBonus = report.ThemeBonus;
        WriteLines(report.Sold, into.sold);
        WriteLines(report.Missed, into.missed);
        WriteLines(report.Wished, into.wished);
        WriteLines(report.TooDear, into.tooDear);
    }

    static void WriteLines(Dictionary<ProductDefinition, int> from, List<StockSave> into)
    {
        // Emptied first, so repeated saves don't pile up; WriteCarried therefore adds its unknown
        // goods afterwards.
        into.Clear();
        foreach (var (product, count) in from)
            if (count > 0) into.Add(new() { product = product.Id, units = count });
    }

    DayReport ReadFigures(DayFiguresSave from)
    {
        // A saved level below 1 gives way to the present one, and the rating comes from the live
        // sales.
        var report = new DayReport
        {
            Day = State.Day, StockStart = from.stockStart, FillBefore = from.fillBefore,
            LevelBefore = from.levelBefore < 1 ? Progress.Level : from.levelBefore,
            Purchases = from.purchases, ThemeBonus = from.themeBonus, Rating = Shop.Sales.Rating,
        };
        Guarded("the receipt's lines could not be read back (they start empty)", () =>
        {
            ReadLines(from.sold, report.Sold);
            ReadLines(from.missed, report.Missed);
            ReadLines(from.wished, report.Wished);
            ReadLines(from.tooDear, report.TooDear);
        });
        return report;
    }

    void ReadLines(List<StockSave> from, Dictionary<ProductDefinition, int> into)
    {
        // Rows without a known product or units are skipped. Of two rows for one product the later
        // wins: 2, then 3, gives 3.
        foreach (var line in from) if (Catalog.Product(line?.product) is { } product && line!.units > 0) into[product] = line.units;
    }
}
