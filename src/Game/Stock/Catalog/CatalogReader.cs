/*
 * Turns three texts into a filled ShopCatalog: goods, then units, then regulars. Each reader walks
 * its text line by line through DataLine, which cuts the cells, parses them and builds the
 * exception for a bad one. In the goods and regulars texts a heading sets state that holds for the
 * lines below it, until the next heading. Names go into the shared list of translation pairs, and
 * their Turkish wording becomes the key kept in the catalogue. The first fault ends the reading
 * with a FormatException, so no half-read catalogue is returned, though pairs and licence entries
 * already made remain.
 */
namespace Pennyway;

/// <summary>Reads the catalogue's data files. Whatever is wrong in them is told with the file and the line.</summary>
public static class CatalogReader
{
    const float PriceLevel = 1.2f;                                        // over what the list says: the till is to be the main income
    const float BoxCostShare = 0.4f;                                      // a box's cost over its worth on the shelf
    const int PriceStep = 5;                                              // cents
    const float UsualPrice = 400;                                         // cents
    const float PriceFalloff = 0.22f;                                     // dearer goods are asked for less
    const float StapleBoost = 1.2f;

    /// <summary>A catalogue with goods, units and regulars; pictures and bodies are added by those who make them.</summary>
    public static ShopCatalog Read(string products, string units, string regulars,
        ICollection<(string Turkish, string English)>? texts = null)
    {
        var catalog = new ShopCatalog();
        // Without a list from the caller the pairs go into one that is dropped, so the readers
        // need no null check.
        texts ??= [];
        // Goods must be complete before the regulars are read: catalog.Product builds its index at
        // the first lookup and keeps it, so a product added after that would not be found.
        ReadProducts(products, catalog, texts);
        ReadUnits(units, catalog, texts);
        ReadRegulars(regulars, catalog, texts);
        return catalog;
    }

    static void ReadProducts(string text, ShopCatalog catalog, ICollection<(string, string)> texts)
    {
        // These three carry over from a heading to each product under it; the null licence shows
        // that no heading has come yet.
        License? license = null;
        var (storage, aisle) = (StorageKind.Dry, "");
        foreach (var line in DataLine.All("products", text))
        {
            if (line.Heading(out var id, out var rest))
            {
                license = Licenses.Find(id) ?? throw line.Wrong($"there is no licence \"{id}\"");
                var comma = rest.IndexOf(',', StringComparison.Ordinal);
                // Only the first comma divides, so the aisle may hold commas of its own.
                if (comma < 0) throw line.Wrong("after the licence come how the goods are kept and their aisle, with a comma between");
                storage = line.Enum<StorageKind>(rest[..comma]);
                aisle = rest[(comma + 1)..].Trim();
                continue;
            }
            if (license == null) throw line.Wrong("a [licence] must come before the first product");

            var cells = line.Cells(7, out var name);
            // The marks must come off before line.Name sees the text, since it accepts just two
            // parts. A name without a second bar gives no marks.
            var marks = DataLine.Marks(ref name);
            // A leading plus is a flag for the licence and not part of the id; it goes before the
            // duplicate test, so "+milk" and "milk" clash.
            var later = cells[0].StartsWith('+');
            cells[0] = cells[0].TrimStart('+');
            // Searches the list itself, because catalog.Product would build its index now and miss
            // the products still to come.
            if (catalog.Products.Exists(product => product.Id == cells[0])) throw line.Wrong($"\"{cells[0]}\" is listed twice");
            var family = GoodsFamily.Find(cells[1]) ?? throw line.Wrong($"there is no family \"{cells[1]}\" in GoodsFamily.cs");
            var measures = cells[2].Split('*');
            // Whole centimetres with dots between, then perhaps a scale after a star:
            // "10.20.5*1.5" is drawn 0.15 by 0.30 by 0.075 metres. The dot divides here, so a size
            // can have no fractions.
            var size = line.Numbers(measures[0], '.', 3);
            var scale = measures.Length > 1 ? line.Metres(measures[1]) : 1;
            var colors = cells[3].Split('/');
            if (colors.Length != 2) throw line.Wrong($"\"{cells[3]}\" should be two colours, as in ye/rd");
            var (box, listed) = (line.Number(cells[5]), line.Number(cells[6]));
            // Rounds to whole steps of five cents: 299 listed gives 358.8, which is 71.76 steps,
            // so 72 steps or 360 cents.
            var price = PriceStep * Round(PriceLevel * listed / PriceStep);
            var drawn = new Vector3(size[0], size[1], size[2]) / 100 * scale;
            // The box cost follows from the rounded price, in steps of 50 cents: twelve items at
            // 360 give 1728, or 34.56 steps, and so 1750. A "-" as the picture cell takes the
            // product's own id as motif. The centre lies at half the height, which puts the
            // model's origin at its foot.
            var product = new ProductDefinition
            {
                Id = cells[0], NameKey = line.Name(name, texts),
                Look = new(cells[1], colors[0], colors[1], cells[4] == "-" ? cells[0] : cells[4]),
                Scale = scale, Size = drawn, Center = new(0, drawn.Y / 2, 0), Storage = storage, Aisle = aisle,
                Sign = ShelfSigns.Closer(aisle, cells[1])?.Key,
                Sound = family.Sound, Feel = family.Feel, Stacks = family.Stacks, Leans = family.Leans,
                BoxSize = box, MarketPrice = price, BoxCost = 50 * Round(BoxCostShare * price * box / 50),
                UnlockLevel = license.Level,
                Popularity = PopularityOf(listed),
            };
            // Marks come after the family's values and the closer sign are set, as they overwrite
            // them.
            foreach (var mark in marks) Mark(product, mark, line);
            catalog.Products.Add(product);
            license.List(cells[0], later);
        }
    }

    // What is true of this good, and not of most others of its family.
    static void Mark(ProductDefinition product, string mark, DataLine line)
    {
        // Splitting at "=" makes the number of parts count: "feel" without a value, or "loose=1",
        // matches no case and ends in the default, as does the empty mark a trailing comma leaves.
        switch (mark.Split('='))
        {
            case ["loose"]: product.Stacks = false; break;
            case ["stacks"]: product.Stacks = true; break;
            // Multiplies after the clamp in PopularityOf, so a staple can reach 1.8 where other
            // goods end at 1.5.
            case ["staple"]: product.Popularity *= StapleBoost; break;
            case ["fizzy"]: product.Fizzy = true; break;
            case ["warms"]: product.Warms = true; break;
            case ["feel", var feel]: product.Feel = line.Enum<Feel>(feel); break;
            case ["leans", var degrees]: product.Leans = line.Number(degrees); break;
            case ["word", var word]: product.PackWord = word; break;
            // Empty is not the same as null here: null would let the pack take the last word of
            // the name.
            case ["wordless"]: product.PackWord = ""; break;
            case ["sign", var sign]: product.Sign = ShelfSigns.Find(sign)?.Key ?? throw line.Wrong($"there is no sign \"{sign}\""); break;
            default: throw line.Wrong($"\"{mark}\" is none of the marks at the head of the file");
        }
    }

    static float PopularityOf(int price)
    {
        // Works on the listed price, not the raised one. 400 cents gives 1.2; 1600 gives 1.2 ×
        // 0.25^0.22, about 0.88, which the next line rounds to 0.9. The upper limit holds below
        // about 145 cents, also for a price of zero, where the division gives infinity.
        var usual = Math.Clamp(1.2f * MathF.Pow(UsualPrice / price, PriceFalloff), 0.6f, 1.5f);
        return Round(usual / 0.05f) * 0.05f;
    }

    static void ReadUnits(string text, ShopCatalog catalog, ICollection<(string, string)> texts)
    {
        foreach (var line in DataLine.All("units", text))
        {
            var cells = line.Cells(10, out var name);
            if (catalog.Units.Exists(unit => unit.Id == cells[0])) throw line.Wrong($"\"{cells[0]}\" is listed twice");
            // The price stands in the file in hundreds of what the catalogue keeps: 250 becomes
            // 25000.
            catalog.Units.Add(new()
            {
                Id = cells[0], NameKey = line.Name(name, texts), Lane = line.Enum<Lane>(cells[1]), Width = line.Number(cells[2]),
                Rows = line.Number(cells[3]),
                Height = line.Metres(cells[4]), Depth = line.Metres(cells[5]), Price = line.Number(cells[6]) * 100,
                UnlockLevel = line.Number(cells[7]),
                Paint = line.Paint(cells[8]), Storage = line.Enum<StorageKind>(cells[9]),
            });
        }
        // The machines come from code and not from the text: their price is taken as it is, and no
        // translation pair is noted for their names.
        foreach (var spec in Vending.Machines)
            catalog.Units.Add(new()
            {
                Id = spec.Id, NameKey = spec.NameKey, Lane = Lane.Wall, Width = spec.Cells, Rows = spec.Lanes.Length, Height = spec.Height,
                Depth = spec.Depth,
                Price = spec.Price, UnlockLevel = spec.Level, Paint = spec.Paint, Storage = spec.Kind,
            });
    }

    static void ReadRegulars(string text, ShopCatalog catalog, ICollection<(string, string)> texts)
    {
        RegularDefinition? regular = null;
        foreach (var line in DataLine.All("regulars", text))
        {
            if (line.Heading(out var id, out var rest))
            {
                var cells = rest.Split(' ', StringSplitOptions.RemoveEmptyEntries);
                if (cells.Length < 3) throw line.Wrong("after the id come level, looks and favourites");
                if (catalog.Regulars.Exists(known => known.Id == id)) throw line.Wrong($"\"{id}\" is listed twice");
                // The regular enters the catalogue at its heading, and the lines below fill the
                // same object. Favourites are looked up first, so an unknown one throws before
                // anything is added.
                catalog.Regulars.Add(regular = new()
                {
                    Id = id, UnlockLevel = line.Number(cells[0]), Look = LookOf(line, cells[1]),
                    Favourites = [.. cells.Skip(2).Select(good =>
                        catalog.Product(good) ?? throw line.Wrong($"there is no product \"{good}\""))],
                });
                continue;
            }
            if (regular == null) throw line.Wrong("an [id] must come before the first text");

            var words = line.Cells(1, out var turkishAndEnglish)[0].Split('/');
            var word = words[0];
            // Only "leaves" has a second cell, for the picture, so the line is cut again;
            // otherwise that cell would end up in the Turkish text and so in the key.
            var picture = word == "leaves" ? line.Cells(2, out turkishAndEnglish)[1].Split('/') : [];
            var key = line.Name(turkishAndEnglish, texts);
            // A word written as "word/good" also ties its text to that product; the same text used
            // again replaces the earlier tie.
            if (words is [_, var good]) catalog.Named[key] = catalog.Product(good) ?? throw line.Wrong($"there is no product \"{good}\"");
            switch (word)
            {
                // Single keys are overwritten by a later line with the same word, while the lists
                // grow in the order of the file.
                case "name": regular.NameKey = key; break;
                case "about": regular.AboutKey = key; break;
                case "hello": regular.HelloKey = key; break;
                case "chat": regular.ChatKeys.Add(key); break;
                // The guard itself does the adding. TryAdd refuses a second sequel to the latest
                // chat, and the line then falls to the next case, which throws.
                case "then" when regular.ChatKeys.Count > 0 && regular.SequelKeys.TryAdd(regular.ChatKeys[^1], key): break;
                case "then": throw line.Wrong("each \"then\" needs a chat of its own before it");
                case "call": regular.CallKeys.Add(key); break;
                case "tea": regular.TeaKeys.Add(key); break;
                case "keep": regular.KeepKey = key; break;
                case "got": regular.GotKey = key; break;
                case "thanks": regular.ThanksKey = key; break;
                case "letter": regular.LetterKeys.Add(key); break;
                // Keepsakes may not outnumber the letters read so far: after one letter and one
                // "leaves", another finds 1 < 1 false and is refused below.
                case "leaves" when regular.Keepsakes.Count < regular.LetterKeys.Count:
                    regular.Keepsakes.Add(new(key, picture[0], picture.ElementAtOrDefault(1)));
                    break;
                case "leaves": throw line.Wrong("each \"leaves\" needs a letter of its own before it");
                default: throw line.Wrong($"\"{word}\" should be name, about, hello, chat, then, call, tea, keep, got, thanks, letter or leaves");
            }
        }
    }

    static RegularLook LookOf(DataLine line, string text)
    {
        var cells = text.Split('/');
        // The three middle parts must be whole numbers; a missing extra becomes an empty string.
        if (cells.Length is < 4 or > 5) throw line.Wrong($"\"{text}\" should be face/hair/top/bottom and perhaps an extra");
        return new(cells[0], line.Number(cells[1]), line.Number(cells[2]), line.Number(cells[3]), cells.Length > 4 ? cells[4] : "");
    }

    /// <summary>
    /// MathF.Round takes an exact half to the even neighbour: 2.5 gives 2, 3.5 gives 4.
    /// </summary>
    static int Round(float value) => (int)MathF.Round(value);
}
