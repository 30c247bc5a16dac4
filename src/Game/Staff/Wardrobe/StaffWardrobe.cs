/*
 * Builds the catalogue of clothes once, in the static constructor, and looks pieces up in it by
 * id. The constructor's lines call the `Add...` builders, which split a list of dyes, make an id,
 * a price and a part for each, and pass the item to `Add`. `Add` enters it in three collections
 * that must agree: the items in order, the index by id and the cuts that group them. Outfits refer
 * to pieces by these ids, so changing a shape or a colour name here changes what a stored id
 * finds.
 */
namespace Pennyway;

/// <summary>All clothes that the staff can wear: 169 pieces in 39 cuts. Prices are whole dollars here; gold costs a step more.</summary>
public static partial class StaffWardrobe
{
    /// <summary>
    /// Says which of a part's two swatches `AddDyed` fills: the first, the second or both; the
    /// other stays at its default.
    /// </summary>
    enum Area { Main, Second, Both }

    const string NoHat = "hat.none";
    const string OwnShoes = "shoes.own";

    public static readonly ClothSlot[] Slots = [ClothSlot.Hat, ClothSlot.Top, ClothSlot.Bottom, ClothSlot.Shoes, ClothSlot.Apron];
    /// <summary>
    /// Indexed by the number of a `ClothSlot`, so the names must stand in the enum's order.
    /// </summary>
    static readonly string[] slotNames = ["hat", "top", "bottom", "shoes", "apron"];

    /// <summary>
    /// Dollars, in rising order: `Cents` takes the first step above a price, so an unsorted step
    /// could give the wrong one.
    /// </summary>
    static readonly int[] ladder = [80, 100, 120, 150, 180, 200, 250, 300, 350, 400, 450, 500];
    /// <summary>
    /// Free whatever their line below says, but looked up by `Cents` alone, so an id from
    /// `AddPlain`, `AddTwoToned` or `AddBanded` would have no effect here. The tee and the apron
    /// are defaults of their slots and have to stay free.
    /// </summary>
    static readonly string[] free = ["hat.cap.green", "top.tee.ivory", "apron.full.green"];

    static readonly List<ClothItem> items = [];
    static readonly List<ClothShape> shapes = [];
    static readonly Dictionary<string, ClothItem> byId = [];

    public static IReadOnlyList<ClothItem> Items => items;
    public static IReadOnlyList<ClothShape> Shapes => shapes;

    /// <summary>
    /// The order of the lines matters: it is the order of `Items` and `Shapes`, and `Preset` takes
    /// the first piece that matches a uniform. A repeated id makes `Add` throw and the class fail
    /// to load.
    /// </summary>
    static StaffWardrobe()
    {
        AddPlain(ClothSlot.Hat, "none", "Şapkasız", 0, null, "none", "FFFFFF00");
        AddDyed(ClothSlot.Hat, "cap", "Kep", 120, Clothes.Cap, Area.Both, cells: false, "green gold teal red sky lilac orange pink");
        AddDyed(ClothSlot.Hat, "plaincap", "Düz kep", 120, Clothes.PlainCap, Area.Main, cells: false, "navy brown");
        // A line of its own, because a base price of 0 keeps gold free; on the line above it would
        // cost 150 dollars, the step after 120.
        AddDyed(ClothSlot.Hat, "plaincap", "Düz kep", 0, Clothes.PlainCap, Area.Main, cells: false, "gold");
        AddPlain(ClothSlot.Hat, "beret", "Bere", 180, Clothes.Beret, "teal", "63C7C6");
        AddDyed(ClothSlot.Hat, "beret", "Bere", 180, Clothes.Beret, Area.Both, cells: true, "red brown navy ivory");
        AddPlain(ClothSlot.Hat, "baker", "Fırıncı kepi", 250, Clothes.BakerHat, "white", "EBE4D2");
        AddDyed(ClothSlot.Hat, "baker", "Fırıncı kepi", 250, Clothes.BakerHat, Area.Main, cells: true, "cream pink sky");
        AddPlain(ClothSlot.Hat, "festive", "Bayram şapkası", 300, Clothes.FestiveHat, "red", "BE2E29");
        AddDyed(ClothSlot.Hat, "festive", "Bayram şapkası", 300, Clothes.FestiveHat, Area.Second, cells: true, "green navy");
        AddDyed(ClothSlot.Hat, "bucket", "Balıkçı şapkası", 150, Clothes.BucketHat, Area.Main, cells: true, "green red teal gold lilac");
        AddDyed(ClothSlot.Hat, "beanie", "Örgü bere", 150, Clothes.Beanie, Area.Main, cells: true, "green teal gold lilac ivory");
        AddBanded("straw", "Hasır şapka", Clothes.StrawHat, "B88858", "green red", women: false);
        AddBanded("ribbon", "Kurdeleli şapka", Clothes.RibbonHat, "E9D297", "red lilac teal", women: true);

        AddDyed(ClothSlot.Top, "tee", "Tişört", 150, Clothes.Tee, Area.Main, cells: false,
            "ivory green teal sky lilac orange pink lime purple");
        AddDyed(ClothSlot.Top, "short", "Kısa kollu", 150, Clothes.PocketTee, Area.Main, cells: true, "green red teal gold");
        AddTwoToned("twotone", "İki renkli tişört", 200, Clothes.Raglan, cells: true, "green-ivory red-ivory navy-gold teal-ivory");
        AddDyed(ClothSlot.Top, "long", "Uzun kollu", 180, Clothes.Pullover, Area.Main, cells: true, "green lilac orange pink");
        AddDyed(ClothSlot.Top, "polo", "Polo", 250, Clothes.Polo, Area.Main, cells: false, "red teal green navy gold pink");
        AddDyed(ClothSlot.Top, "striped", "Çizgili", 250, Clothes.StripedShirt, Area.Main, cells: false, "sky");
        AddTwoToned("striped", "Çizgili", 250, Clothes.StripedShirt, cells: false, "ivory-red ivory-orange");
        AddDyed(ClothSlot.Top, "shirt", "Gömlek", 250, Clothes.Shirt, Area.Main, cells: false, "ivory");
        // The same cut as the line above, split because these dyes go to both swatches and ivory
        // to the first one alone.
        AddDyed(ClothSlot.Top, "shirt", "Gömlek", 250, Clothes.Shirt, Area.Both, cells: false, "sky lilac denim");
        AddTwoToned("tie", "Kravatlı gömlek", 350, Clothes.TieShirt, cells: true, "ivory-red cream-brown");
        AddDyed(ClothSlot.Top, "jumper", "Boğazlı kazak", 300, Clothes.RollNeck, Area.Main, cells: true, "green red cream navy");
        AddDyed(ClothSlot.Top, "hoodie", "Kapüşonlu", 300, Clothes.Hoodie, Area.Main, cells: true, "green teal lilac purple");
        AddDyed(ClothSlot.Top, "cardigan", "Hırka", 400, Clothes.Cardigan, Area.Main, cells: false, "lilac green red brown");

        // Costs 0 because it is the men's default bottom, as the black skirt below is the women's;
        // `AddPlain` doesn't look at the `free` list.
        AddPlain(ClothSlot.Bottom, "trousers", "Pantolon", 0, Clothes.BlackTrousers, "black", "323232");
        AddPlain(ClothSlot.Bottom, "trousers", "Pantolon", 120, Clothes.NavyTrousers, "navy", "173258");
        AddPlain(ClothSlot.Bottom, "trousers", "Pantolon", 120, Clothes.KhakiTrousers, "khaki", "93765A");
        AddPlain(ClothSlot.Bottom, "trousers", "Pantolon", 120, Clothes.GreyTrousers, "grey", "63655E");
        AddDyed(ClothSlot.Bottom, "trousers", "Pantolon", 120, Clothes.BlackTrousers, Area.Main, cells: true, "brown green denim cream");
        AddPlain(ClothSlot.Bottom, "wide", "Bol pantolon", 150, Clothes.WideTrousers, "black", "2F2F2F");
        AddDyed(ClothSlot.Bottom, "wide", "Bol pantolon", 150, Clothes.WideTrousers, Area.Main, cells: true, "navy cream denim");
        AddPlain(ClothSlot.Bottom, "kneeshorts", "Diz şort", 100, Clothes.KneeShorts, "black", "323232");
        AddDyed(ClothSlot.Bottom, "kneeshorts", "Diz şort", 100, Clothes.KneeShorts, Area.Main, cells: true, "navy sand green");
        AddDyed(ClothSlot.Bottom, "cargo", "Kargo şort", 120, Clothes.CargoShorts, Area.Main, cells: true, "sand navy green");
        AddPlain(ClothSlot.Bottom, "skirt", "Etek", 0, Clothes.BlackSkirt, "black", "3A3A3A", women: true);
        AddPlain(ClothSlot.Bottom, "skirt", "Etek", 150, Clothes.NavySkirt, "navy", "344154", women: true);
        AddPlain(ClothSlot.Bottom, "skirt", "Etek", 150, Clothes.CreamSkirt, "cream", "F1DCA5", women: true);
        AddDyed(ClothSlot.Bottom, "skirt", "Etek", 150, Clothes.BlackSkirt, Area.Main, cells: true, "red green lilac denim", women: true);

        AddPlain(ClothSlot.Shoes, "own", "Kendi ayakkabısı", 0, null, "own", "FFFFFF00");
        AddDyed(ClothSlot.Shoes, "sneakers", "Spor ayakkabı", 80, Clothes.Sneakers, Area.Second, cells: true, "green red navy gold");
        AddDyed(ClothSlot.Shoes, "hightops", "Bilekli spor", 100, Clothes.HighTops, Area.Second, cells: true, "green red navy");
        AddDyed(ClothSlot.Shoes, "canvas", "Bez ayakkabı", 80, Clothes.CanvasShoes, Area.Main, cells: true, "green red navy ivory");
        AddPlain(ClothSlot.Shoes, "work", "İş ayakkabısı", 80, Clothes.WorkShoes, "black", "2D2D2D");
        AddPlain(ClothSlot.Shoes, "leather", "Deri ayakkabı", 150, Clothes.BrownShoes, "brown", "58342A");
        AddPlain(ClothSlot.Shoes, "leather", "Deri ayakkabı", 150, Clothes.BlackShoes, "black", "3B312C");
        AddPlain(ClothSlot.Shoes, "boots", "Bot", 180, Clothes.Boots, "black", "272727");
        AddDyed(ClothSlot.Shoes, "boots", "Bot", 180, Clothes.Boots, Area.Main, cells: true, "brown");

        AddAprons("full", "Önlük", 200, ApronCut.Full, "green navy denim cream brown red teal gold lilac pink orange black");
        AddAprons("waist", "Bel önlüğü", 150, ApronCut.Waist, "ivory cream pearl green red navy brown black");
        AddAprons("vest", "Yelek", 250, ApronCut.Vest, "gold green red navy denim lilac");
        AddAprons("long", "Uzun önlük", 250, ApronCut.Long, "black brown navy green");
        AddAprons("work", "Cepli iş önlüğü", 300, ApronCut.Work, "denim green sand");
        AddAprons("work", "Cepli iş önlüğü", 0, ApronCut.Work, "gold");
        // A base price of 0 makes all four free, as `Cents` returns before any other rule.
        AddAprons("striped", "Çizgili önlük", 0, ApronCut.Striped, "red navy green teal");
    }

    /// <summary>
    /// A dictionary throws on a null key, hence the check; an unknown id gives null.
    /// </summary>
    public static ClothItem? Find(string? id) => id == null ? null : byId.GetValueOrDefault(id);
    /// <summary>
    /// Searches cut by cut for this very object; the `!` relies on the item coming from the
    /// catalogue, where `Add` gives each one a cut.
    /// </summary>
    public static ClothShape ShapeOf(ClothItem item) => shapes.Find(shape => shape.Items.Contains(item))!;

    // Builders -----------------------------------------------------------------------------------------------------------

    static void Add(string key, ClothItem item)
    {
        // The item goes into the index before its cut is looked up, so a duplicate id throws
        // before the cut gets a second copy.
        items.Add(item);
        byId.Add(item.Id, item);
        var id = $"{slotNames[(int)item.Slot]}.{item.Shape}";
        // Lines with the same slot and shape share a cut: both "plaincap" lines end up in
        // "hat.plaincap". The first line's key names it.
        if (shapes.Find(shape => shape.Id == id) is not { } shape) shapes.Add(shape = new(id, key, item.Slot));
        shape.Items.Add(item);
    }

    static string Id(ClothSlot slot, string shape, string color)
    {
        var id = $"{slotNames[(int)slot]}.{shape}";
        // A colour named like its shape is left out, which gives "hat.none" and "shoes.own", the
        // ids that the constants above expect; otherwise "hat", "cap" and "green" make
        // "hat.cap.green".
        return color == shape ? id : $"{id}.{color}";
    }

    // Adds a piece in the colours it was sewn in.
    static void AddPlain(
        ClothSlot slot, string shape, string key, int dollars, string? piece, string color, string chip, bool women = false) =>
        Add(key, new(Id(slot, shape, color), slot, shape, key, Color.Hex(chip), dollars * 100, new(piece)) { WomenOnly = women });

    // `area`: what of the piece is dyed; `cells`: see `UniformPart`.
    static void AddDyed(
        ClothSlot slot, string shape, string key, int dollars, string piece, Area area, bool cells, string dyes, bool women = false)
    {
        foreach (var dye in dyes.Split(' ').Select(Dye.Of))
        {
            // For example, red sneakers use `Area.Second`: the first swatch stays at its default
            // and the second is red.
            UniformPart part = new(piece, area == Area.Second ? default : dye.Swatch, area == Area.Main ? default : dye.Swatch, cells);
            var id = Id(slot, shape, dye.Id);
            Add(key, new(id, slot, shape, key, dye.Chip, Cents(id, dye, dollars), part) { WomenOnly = women });
        }
    }

    static void AddTwoToned(string shape, string key, int dollars, string piece, bool cells, string pairs)
    {
        foreach (var pair in pairs.Split(' '))
        {
            // "navy-gold" gives navy as the first swatch and dot, gold as the second. The pair
            // stays whole in the id, "top.twotone.navy-gold", and gold adds nothing to the price,
            // since `Cents` isn't asked.
            Dye[] dyes = [.. pair.Split('-').Select(Dye.Of)];
            UniformPart part = new(piece, dyes[0].Swatch, dyes[1].Swatch, cells);
            Add(key, new(Id(ClothSlot.Top, shape, pair), ClothSlot.Top, shape, key, dyes[0].Chip, dollars * 100, part)
                { Chip2 = dyes[1].Chip, TwoTone = true });
        }
    }

    // Straw hats, whose band is dyed.
    static void AddBanded(string shape, string key, string piece, string straw, string dyes, bool women)
    {
        const int dollars = 250;
        // The brown band is the piece undyed, so it has no swatches; the hats for women come in
        // dyed bands alone.
        if (!women) Hat("brown", Color.Hex("745135"), new(piece));
        foreach (var dye in dyes.Split(' ').Select(Dye.Of)) Hat(dye.Id, dye.Chip, new(piece, default, dye.Swatch, cells: true));

        void Hat(string color, Color band, UniformPart part) =>
            Add(key, new(Id(ClothSlot.Hat, shape, color), ClothSlot.Hat, shape, key, Color.Hex(straw), dollars * 100, part)
                { Chip2 = band, TwoTone = true, WomenOnly = women });
    }

    static void AddAprons(string shape, string key, int dollars, ApronCut cut, string dyes)
    {
        foreach (var dye in dyes.Split(' ').Select(Dye.Of))
        {
            var id = Id(ClothSlot.Apron, shape, dye.Id);
            var striped = cut == ApronCut.Striped;
            // An apron has no part: `Look` reads its cut and colour instead, and the cut keeps
            // `Nothing` false. Striped ones show ivory as their second dot colour.
            Add(key, new(id, ClothSlot.Apron, shape, key, dye.Chip, Cents(id, dye, dollars), default)
                { Cut = cut, ApronColor = dye.Swatch, TwoTone = striped, Chip2 = striped ? Dye.Of("ivory").Chip : dye.Chip });
        }
    }

    static int Cents(string id, Dye dye, int dollars)
    {
        // Comes before the gold rule, so that a free piece stays free in gold too.
        if (dollars < 1 || free.Contains(id)) return 0;
        // A gold cap at 120 dollars goes up to 150, so 15000 cents. From 500 on no step is higher,
        // `Find` returns 0, and 50 dollars are added instead: 500 becomes 550.
        if (dye.Id == "gold") dollars = Array.Find(ladder, step => step > dollars) is > 0 and var next ? next : dollars + 50;
        return dollars * 100;
    }
}
