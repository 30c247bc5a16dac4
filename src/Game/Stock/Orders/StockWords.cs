using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>How cards tell of a product's stock.</summary>
static class StockWords
{
    /// <summary>A number of products in the middle of a sentence: "3 milk".</summary>
    public static string Some(int count, ProductDefinition product) => Tr.F("{1} ×{0}|ürün", count, Tr.Lowered(product.DisplayName));

    /// <summary>Says how many goods are on the shelves and how many have room; the number is coloured when they run out.</summary>
    public static string OnShelves(in StockSnap snap, StockStatus status)
    {
        if (snap.ShelfRoom < 1) return $"<color=#5A4650B8>{Tr.Get("Rafta yok")}</color>";
        var goods = Number(snap.OnShelf);
        if (status is StockStatus.Gone or StockStatus.Low)
            goods = $"<color={(status == StockStatus.Gone ? "#E86255" : "#C98A00")}>{goods}</color>";
        return Tr.F("Rafta <b>{0}</b>/{1}", goods, snap.ShelfRoom);
    }

    public static string InStore(in StockSnap snap) =>
        snap.Boxes < 1
            ? $"<color=#5A4650B8>{Tr.Get("Depoda yok")}</color>"
            : Tr.F("Depoda <b>{0}</b> adet · {1} koli", snap.Stored, snap.Boxes);

    /// <summary>Says beside a box how many goods are in the storeroom, not how many boxes; pale when there are none.</summary>
    public static void ShowStored(Image box, Label words, int goods)
    {
        words.Text = Tr.F("{0} adet", goods);
        (box.Alpha, words.Color) = goods > 0 ? (1, Palette.Ink) : (0.4f, Faded);
    }

    /// <summary>The colour of the bar that shows how full the shelves are.</summary>
    public static Color BarColor(StockStatus status, float full)
    {
        if (status == StockStatus.Gone) return Palette.Coral;
        return status == StockStatus.Low || full < OrderBook.RunningLow ? Palette.Mustard : Palette.Mint;
    }

    public static Color ColorOf(StockStatus status) => status switch
    {
        StockStatus.Gone => Palette.Coral,
        StockStatus.Low => Palette.Mustard,
        StockStatus.Shelve => Palette.Sky,
        StockStatus.ShelfOnly => Palette.Lilac,
        _ => Palette.Disabled,
    };

    public static string NameOf(StockStatus status) => status switch
    {
        StockStatus.Gone => Tr.Get("Tükendi"),
        StockStatus.Low => Tr.Get("Azaldı"),
        StockStatus.Shelve => Tr.Get("Rafa koy"),
        StockStatus.ShelfOnly => Tr.Get("Depoda yok"),
        _ => "",
    };
}
