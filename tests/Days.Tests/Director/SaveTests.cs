/*
 * Opens shops from saves of many shapes and checks both what they hold in memory and what they
 * write back. PaperShop takes named sections of a save, and its Restart opens the written save
 * again, optionally with its text changed on the way, so many tests run as open, check, Flush,
 * Restart, check. Playable is the shared probe that a shop still works after its save was read or
 * mended. Marks such as dollars and licensed tell whether an old record has already been
 * converted.
 */
namespace Pennyway.Tests.InDirector;

/// <summary>A shop must open whatever its save looks like: new, old, damaged, or from a later version.</summary>
public class SaveTests
{
    [Fact]
    public void A_new_game_is_an_empty_shop_on_its_first_day()
    {
        using var shop = new PaperShop();
        // A bare ShopSave is written with seeded false. A new game has the marks set, so that
        // nothing takes it for an old save in whole dollars.
        Assert.True(shop.Data is { seeded: true, licensed: true, dollars: true, day: 1, level: 1, floors: 1 });
        Assert.Empty(shop.State.Pile);
        Assert.Empty(shop.Data.fixtures);
        Playable(shop);

        shop.State.NextDay();
        shop.State.Flush();
        shop.Restart();
        Assert.Equal(2, shop.State.Day);
    }

    // Whatever the shop holds can be sold, priced and ordered, and a day can be earned.
    static void Playable(PaperShop shop)
    {
        Assert.Contains(PaperShop.Catalog.Products, shop.Progress.IsUnlocked);
        Assert.True(shop.Progress.IsUnlocked(PaperShop.Catalog.Unit("wall_shelf")));
        Assert.NotEmpty(shop.Prices.Deals);
        var pasta = PaperShop.Good("pasta");
        shop.Orders.Add(pasta, 2, 500);
        shop.Orders.Deliver();
        // At least, not exactly: the save may bring pasta of its own, and a second call after a
        // restart finds what the first one left.
        Assert.True(shop.State.GoodsOf(pasta) >= 2 * pasta.BoxSize);
        Assert.True(shop.State.TryTake(pasta));
        shop.Album.Record(pasta, 1);
        shop.Progress.Add(5);
        // Written out, so that a restart after this reads a shop that has already traded.
        shop.State.Flush();
    }

    [Fact]
    public void Old_dollars_become_cents_once_and_old_aisles_become_licenses()
    {
        // An old save: no licensed or dollars mark, no licenses, and the goods as loose stock
        // instead of boxes.
        using var shop = new PaperShop(
            ("market", """{"seeded":true,"level":5,"staff":[{"role":0,"name":"Ahmet","wage":12}],"stock":[{"product":"pasta","units":23},{"product":"gone","units":5}]}"""),
            ("economy", """{"balances":{"coin":1234},"started":["coin"]}"""));
        Assert.Equal(1200, shop.Data.staff[0].wage);
        // At level 5 these four licenses are granted in place of the old aisles.
        Assert.Equal(["snacks", "drinks", "candy", "breakfast"], shop.Data.licenses);
        // 23 pasta in boxes of 10 make 10, 10 and 3. The product "gone" is not in the catalog and
        // yields no box.
        Assert.Equal([10, 10, 3], shop.State.Pile.Select(box => box.units));
        // The second start must find the mark that the first one wrote, or the wage would grow to
        // 120000 and the purse to 12340000.
        shop.Restart();
        Assert.Equal(1200, shop.Data.staff[0].wage);
        Assert.Equal(123400, shop.Save.Get<EconomySave>("economy").balances["coin"]);
        Playable(shop);
    }

    [Fact]
    public void A_flag_that_got_lost_makes_nobody_rich()
    {
        // Both marks are missing as in a really old save, but the licenses and the market_day
        // section show that this shop has been converted. So 2300 is not multiplied, and level 9
        // grants no further licenses.
        using var shop = new PaperShop(
            ("market", """{"seeded":true,"level":9,"licenses":["snacks"],"staff":[{"role":0,"name":"Ahmet","wage":2300},{"role":1,"name":"Cem"}]}"""),
            ("economy", """{"balances":{"coin":50000},"started":["coin"]}"""), ("market_day", "{}"));
        // Cem's record has no wage, so he gets 2600, already in cents.
        Assert.Equal([2300, 2600], shop.Data.staff.Select(person => person.wage));
        Assert.Equal(["snacks"], shop.Data.licenses);
        Assert.Equal(50000, shop.Save.Get<EconomySave>("economy").balances["coin"]);
    }

    /// <summary>Nothing in a copied box or a digit too many tells that it wasn't there before: only the shop's own count does.</summary>
    [Fact]
    public void A_damaged_save_makes_neither_money_nor_goods()
    {
        const string box = """{"product":"pasta","units":10}""";
        using var shop = new PaperShop(("market", $$"""{"seeded":true,"boxes":[{{box}},{{box}}]}"""),
            ("economy", """{"balances":{"coin":1234},"started":["coin"]}"""), ("market_day", "{}"));
        // Two equal boxes are nothing odd in themselves: both count.
        Assert.Equal(20, shop.State.GoodsOf(PaperShop.Good("pasta")));
        // Saved once untouched, so that the file carries the shop's own count before its text is
        // changed.
        shop.Save.MarkDirty();
        shop.Save.SaveNow();
        // Each of the two boxes is doubled, which would make 40 pasta, and the purse gets four
        // digits more. The text is only found while a written box looks exactly like the constant,
        // with the same order of fields and no spaces.
        shop.Restart(text => text.Replace("\"coin\":1234", "\"coin\":12341234").Replace(box, $"{box},{box}"));
        Assert.Equal((20, 1234L, SaveTrouble.Partly),
            (shop.State.GoodsOf(PaperShop.Good("pasta")), shop.State.Balances["coin"], shop.Save.Trouble));

        // The text breaks off inside the boxes. What stands before the break still counts, so the
        // day is 9. No dollars mark is among it, yet 1234 must not become 123400.
        shop.Restart(_ => """{"version":1,"sections":{"economy":{"balances":{"coin":1234}},"market":{"version":1,"seeded":true,"day":9,"boxes":[""");
        // old saves lack the same flags, and count whole dollars
        Assert.Equal((9, 1234L), (shop.State.Day, shop.State.Balances["coin"]));
    }

    /// <summary>Numbers that no shop could have came from a damaged file: neither memory nor the purse may follow them.</summary>
    [Fact]
    public void Huge_numbers_do_not_flood_the_shop()
    {
        // The largest int, so adding anything to it overflows.
        const string huge = "2147483647";
        // SaveOf only takes additions to the market section, so market_day is slipped in by
        // replacing the key of the section that follows.
        var save = LiveShop.SaveOf(3, $$""","staff":[{"role":0,"name":"Ahmet","wage":{{huge}},"level":{{huge}},"xp":{{huge}},"speed":{{huge}},"care":-3},{"role":1,"name":"Cem","wage":{{huge}}}],"orders":[{"product":"rice","units":{{huge}}}],"boxes":[{"product":"pasta","units":{{huge}}}],"stock":[{"product":"salt","units":{{huge}}}],"fixtures":[{"fixture":"wall_shelf","cell":0,"atWall":true,"sections":[{"product":"pasta","count":{{huge}}}]}]""")
            .Replace("\"economy\"", $$""" "market_day":{"carried":[{"product":"pasta","units":{{huge}}}]},"economy" """,
                StringComparison.Ordinal);
        using var shop = new LiveShop(save);
        shop.Play();
        // Unlimited, one such entry of pasta in boxes of 10 would make over 200 million boxes.
        Assert.InRange(shop.Director.State.Pile.Count, 1, 400);
        Assert.InRange(shop.Director.Catalog.Products.Sum(shop.Director.Stock.Have), 1, 20_000);
        // Two wages of this size would wrap an int sum round to -2, which the lower bound catches
        // as well.
        Assert.InRange(shop.Director.Staff.Wages, 0, 200_000);
        // Speed is held to 5 at the top and care is lifted to 1 at the bottom.
        Assert.Equal((5, 1), (shop.Director.Staff.Members[0].speed, shop.Director.Staff.Members[0].care));
    }

    /// <summary>
    /// Each row stands in for the market section as raw JSON: numbers out of range, nulls and empty
    /// names in lists, values of the wrong type, an empty record, and two that are no record at
    /// all.
    /// </summary>
    public static TheoryData<string> Nonsense =>
    [
        """{"seeded":true,"licensed":true,"dollars":true,"level":-7,"day":-3,"floors":99,"rating":1e99,"xp":-50}""",
        """{"seeded":true,"boxes":[null,{"product":"","units":3},{"product":"pasta","units":-4}],"held":{"units":9},"fixtures":[null,{},{"fixture":"wall_shelf","sections":[null,{"product":"pasta"}]}]}""",
        """{"seeded":true,"licenses":[null,"","moon"],"staff":[null],"candidates":null,"regulars":[null,{"id":"nobody","unread":-2}],"prices":[null,{"product":"pasta","percent":0}],"asks":[null]}""",
        """{"seeded":"maybe","stock":7,"boxes":{"a":1},"cat":[],"week":"x","phoneOrder":{"lines":[null]},"orders":[null,{"product":null,"units":4}],"sold":"many"}""",
        """{}""",
        """[1,2,3]""",
        "\"a text\"",
    ];

    [Theory, MemberData(nameof(Nonsense))]
    public void A_save_full_of_nonsense_still_opens_a_shop(string market)
    {
        // The sections beside the market are broken too: a number or a list for a record, null for
        // a list, null rows.
        using var shop = new PaperShop(("market", market), ("market_crew", "7"),
            ("market_fixtures_more", """{"rows":[null,{},{"fixture":"freezer_wide"}]}"""),
            ("market_upgrades", """{"keptProducts":[null,"moon"],"setsWon":null}"""), ("market_home", "[]"),
            ("market_staff_more", "{\"rows\":[null]}"));
        Assert.InRange(shop.State.Day, 1, int.MaxValue);
        Assert.InRange(shop.Progress.Level, 1, ShopProgress.MaxLevel);
        // Reading is the whole check here: a section whose reader throws fails the test.
        _ = (shop.State.Crew, shop.State.UnitsMore, shop.State.Cozy, shop.State.Stored, shop.State.WardrobeData, shop.State.Activities,
            shop.State.Flat, shop.State.StaffMore);
        Playable(shop);
        // The mended shop was written by Playable, and that save has to open as well.
        shop.Restart();
        Playable(shop);
    }

    /// <summary>
    /// A name is p, at least one digit from 0 to 9, and .jpg, with nothing before or after. The
    /// Arabic digits are there because char.IsDigit would accept them, and the paths because a name
    /// must not lead out of the photo folder.
    /// </summary>
    [Theory]
    [InlineData("p638000000000000000.jpg", true)]
    [InlineData("p.jpg", false), InlineData("p12.jpg.exe", false), InlineData("p١٢.jpg", false)]
    [InlineData("../save.json", false), InlineData("p/../../1.jpg", false), InlineData("", false)]
    public void A_diary_page_keeps_only_names_that_a_photo_can_have(string name, bool kept)
    {
        using var shop = new PaperShop(("market", $$"""{"seeded":true,"diary":[{"key":"opened","photo":"{{name}}"}]}"""));
        // A bad name costs only the photo: the page itself stays in the diary.
        Assert.Equal(kept ? name : null, Assert.Single(shop.Data.diary).photo);
    }

    [Fact]
    public void Crew_and_new_units_live_beside_the_main_record_and_find_back()
    {
        using var shop = new PaperShop();
        shop.Data.staff.Add(new() { role = StaffRole.Janitor, name = "Ece" });
        shop.Data.staff.Add(new() { role = StaffRole.Cashier, name = "Cem" });
        shop.State.SetUnits([new() { fixture = "freezer_wide", cell = 3 }, new() { fixture = "wall_shelf", cell = 1 }]);
        // The staff list was changed directly, which the state cannot notice by itself.
        shop.State.MarkDirty();
        shop.State.Flush();

        // The main record alone, without the sections that hold the janitor and the wide freezer.
        var market = SaveJson.Write(shop.Data);
        Assert.DoesNotContain("Ece", market, StringComparison.Ordinal);
        Assert.DoesNotContain("freezer_wide", market, StringComparison.Ordinal);
        shop.Restart();
        // Those of the main record come first and the others are appended, so Cem now stands
        // before Ece though she was added first. The units change places in the same way.
        Assert.Equal(["Cem", "Ece"], shop.Data.staff.Select(person => person.name));
        Assert.Equal(["wall_shelf", "freezer_wide"], shop.Data.fixtures.Select(unit => unit.fixture));
    }

    /// <summary>A section of a later version must survive being opened by this one.</summary>
    [Fact]
    public void What_this_version_does_not_know_is_written_back()
    {
        // Valid JSON but a list where a record is expected, so this section can be neither read
        // nor replaced.
        const string crew = """["not","a","record"]""";
        using var shop = new PaperShop(
            ("market", """
            {"seeded":true,"licensed":true,"dollars":true,"staff":[{"role":6,"name":"Ece"}],"boxes":[{"product":"moon_cheese","units":2}],
            "fixtures":[{"fixture":"wall_shelf","sections":[{"product":"moon_dust","count":7}]}]}
            """), ("market_crew", crew),
            ("market_fixtures_more", """{"rows":[{"fixture":"moon_shelf","cell":4}]}"""),
            ("market_staff_more", """{"rows":[{"role":9,"name":"Robot","look":1}]}"""));
        // Only Ece joins the staff. The robot's role is unknown, so its row is not hired but
        // carried along, and PassThrough counts it.
        Assert.Single(shop.Data.staff);
        Assert.Equal(1, shop.State.StaffMore.PassThrough);
        // Both are marked as changed, so that Flush has a reason to write them and the unknown
        // rows must get through that.
        shop.State.MarkDirty();
        shop.State.MarkStaffMore();
        // With crewApart true the main record would leave Ece to the crew section, which cannot
        // take her, and she would be in neither.
        Assert.False(shop.Data.crewApart);
        shop.State.Flush();

        var file = Files.ReadText("save.json")!;
        Assert.Contains(crew, file, StringComparison.Ordinal);
        Assert.Contains("moon_shelf", file, StringComparison.Ordinal);
        Assert.Contains("Robot", file, StringComparison.Ordinal);
        Assert.Contains("moon_cheese", file, StringComparison.Ordinal);
        Assert.Contains("{\"product\":\"moon_dust\",\"count\":7", file, StringComparison.Ordinal);
        Assert.Contains("Ece", file, StringComparison.Ordinal);               // her own section is closed, so the main record keeps her
    }

    [Fact]
    public void Defaults_of_a_record_hold_where_the_file_says_nothing()
    {
        var save = SaveJson.Read<ShopSave>("""{"staff":null,"day":4}""");
        Assert.Equal((4, 1, 3.5f, true, true, -1f),
            (save.day, save.floors, save.rating, save.managerAuto, save.baristaBakes, save.thiefAt));
        // A null in the file becomes an empty list, so readers of staff need no check for null.
        Assert.Empty(save.staff);
        var text = SaveJson.Write(new ShopSave());
        // A lastWeek that is not set is left out altogether, while empty hands are written as a
        // record without a product.
        Assert.DoesNotContain("lastWeek", text, StringComparison.Ordinal);
        Assert.Contains("\"held\":{\"units\":0}", text, StringComparison.Ordinal);
        // Pins the names, the order and the starting values of the first fields, so a change to
        // any of them shows here.
        Assert.StartsWith("{\"version\":1,\"seeded\":false,\"day\":1,\"level\":1,\"xp\":0,\"stock\":[]", text, StringComparison.Ordinal);
    }

    /// <summary>Two hours of play a day for a year must not be felt at the start.</summary>
    [Fact]
    public void A_full_late_save_is_read_in_no_time()
    {
        using var shop = new PaperShop();
        var goods = PaperShop.Catalog.Products;
        var data = shop.Data;
        (data.level, data.floors, data.day) = (60, 4, 400);
        data.licenses.AddRange(Licenses.Every.Select(license => license.Id));
        foreach (var good in goods)
        {
            data.sold.Add(new() { product = good.Id, units = 900 });
            for (var i = 0; i < 4; i++) data.boxes.Add(new() { product = good.Id, units = good.BoxSize });
            data.prices.Add(new() { product = good.Id, percent = 120 });
        }
        // 400 shelves with up to 8 sections each come to as many as 3200 sections, the bulk of the
        // file beside the diary.
        for (var cell = 0; cell < 400; cell++)
            data.fixtures.Add(new() { fixture = "wide_shelf", cell = cell, sections = [.. goods.Take(8).Select(good => new SectionSave { product = good.Id, count = 20 })] });
        for (var i = 0; i < 1500; i++)
            data.diary.Add(new() { key = $"entry_{i}", text = "Bugün dükkân doldu taştı, herkes güler yüzle çıktı.", day = i });
        shop.State.MarkDirty();
        shop.State.Flush();

        // Held against the slow way over tokens, which a broken member would take: a busy machine slows both.
        var text = SaveJson.Write(shop.Data);
        var (fast, slow) = (double.MaxValue, double.MaxValue);
        // Other work on the machine can only lengthen a run, so the shortest of eight is closest
        // to the real cost. The two ways take turns, so that a busy spell meets both.
        for (var i = 0; i < 8; i++) (fast, slow) = (Math.Min(fast, Measure()), Math.Min(slow, Tokens()));
        Assert.InRange(fast / slow, 0, 1.2);                             // about 0.4; over 2 when the fast way gives up

        double Measure()
        {
            // Restart stays outside the clock: only Ready is timed, which has to wait for the save
            // to be read.
            shop.Restart();
            var clock = System.Diagnostics.Stopwatch.StartNew();
            shop.Progress.Ready();
            return clock.Elapsed.TotalMilliseconds;
        }

        double Tokens()
        {
            var clock = System.Diagnostics.Stopwatch.StartNew();
            // The result is dropped, only the time counts. Building a tree of tokens first and the
            // record from it is what makes this way slow.
            Newtonsoft.Json.Linq.JToken.Parse(text).ToObject<ShopSave>();
            return clock.Elapsed.TotalMilliseconds;
        }
    }
}
