/*
 * Pins down the JSON that SaveJson.Write makes of a section and how SaveJson.Read takes it back.
 * Shelf and Row supply fields of many kinds, with defaults that mostly differ from zero, so a kept
 * default can be told from a lost value. Reading is lenient within a record, where a bad member
 * falls back alone, but text that is no whole record throws.
 */
using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Pennyway.Tests.InFramework;

public class SaveJsonTests
{
    enum Mood { Calm, Merry }

    sealed class Row
    {
        /// <summary>
        /// Null here, so it is left out of the JSON unless set.
        /// </summary>
        public string? product;
        public int units = 1;
        public bool Empty => units == 0;
    }

    sealed class Shelf
    {
        public int day = 3;
        public float rating = 3.5f;
        public double weight;
        public long seen;
        public Mood mood = Mood.Merry;
        public string? name = null;
        public List<Row> rows = [new() { product = "milk" }];
        public Dictionary<string, long> balances = new() { ["coin"] = 5 };
        public Row held = new();
        /// <summary>
        /// Not public, so it must not show up in the JSON.
        /// </summary>
        internal int hidden = 9;
        public int Filled => rows.Count;

        /// <summary>
        /// Json.NET calls this before it writes the members, so a first write already shows seen as
        /// 1.
        /// </summary>
        [OnSerializing] void Gather(StreamingContext _) => seen++;
    }

    /// <summary>
    /// A float keeps its .0, NaN is written as 0.0, and Merry as its number 1.
    /// </summary>
    [Fact]
    public void Writes_fields_in_their_order_then_read_only_values_and_no_nulls() => Assert.Equal(
        """{"day":3,"rating":2.0,"weight":0.0,"seen":1,"mood":1,"rows":[{"product":"milk","units":1,"Empty":false}],"balances":{"coin":5},"held":{"units":1,"Empty":false},"Filled":1}""",
        SaveJson.Write(new Shelf { rating = 2, weight = double.NaN }));

    [Fact]
    public void What_is_read_replaces_the_defaults_and_survives_a_second_round()
    {
        // Lists and dictionaries are replaced, not added to, so tea stands alone without the
        // default milk. The null for held leaves the default row, and a name that looks like a
        // date stays text.
        var first = SaveJson.Read<Shelf>("""{"day":7.0,"rating":4,"rows":[{"product":"tea","units":2}],"balances":{"gem":1},"unknown":{"x":[1]},"name":"2026-12-26T06:00:00Z","held":null}""");
        var again = SaveJson.Read<Shelf>(SaveJson.Write(first));

        foreach (var shelf in (Shelf[])[first, again])
        {
            Assert.Equal((7, 4f, "2026-12-26T06:00:00Z"), (shelf.day, shelf.rating, shelf.name));
            Assert.Equal("tea", Assert.Single(shelf.rows).product);
            Assert.Equal("gem", Assert.Single(shelf.balances).Key);
            Assert.Equal(1, shelf.held.units);
        }
    }

    [Theory]
    [InlineData("""{"day":"many","rating":4.5}""")]
    [InlineData("""{"day":99999999999,"rating":4.5}""")]
    [InlineData("""{"day":{"x":1},"rating":4.5}""")]
    [InlineData("""{"rows":"none","mood":[],"rating":4.5}""")]
    [InlineData("""{"rows":[{"product":"milk","units":"x"}],"rating":4.5}""")]
    [InlineData("""{"balances":{"coin":5,"gem":"x"},"rating":4.5}""")]
    [InlineData("""{"balances":[1,2],"held":[[3]],"rating":4.5}""")]
    public void A_member_that_cannot_be_read_loses_only_itself(string text)
    {
        // The loss is as small as it can be: units "x" leaves the row its milk and the default 1,
        // and a bad gem leaves the coin its 5.
        var shelf = SaveJson.Read<Shelf>(text);

        Assert.Equal((3, 4.5f, Mood.Merry), (shelf.day, shelf.rating, shelf.mood));
        Assert.Equal(("milk", 1), (Assert.Single(shelf.rows).product, shelf.rows[0].units));
        Assert.Equal(5, Assert.Single(shelf.balances).Value);
    }

    [Theory]
    [InlineData("1e999")]
    [InlineData("1e300")]
    [InlineData("NaN")]
    [InlineData("\"-Infinity\"")]
    public void A_number_without_end_becomes_nothing(string number) =>
        Assert.Equal(0, SaveJson.Read<Shelf>($$"""{"rating":{{number}}}""").rating);

    [Theory]
    [InlineData("[1,2]")]
    [InlineData("{\"day\":1")]
    [InlineData("")]
    public void What_is_no_record_at_all_is_refused(string text) => Assert.ThrowsAny<JsonException>(() => SaveJson.Read<Shelf>(text));

    [Fact]
    public void A_member_nested_without_end_loses_only_itself()
    {
        var deep = new string('[', 5000) + new string(']', 5000);
        // The deep value stands in an unknown member and in a known one; the rating after both
        // must still be read.
        var shelf = SaveJson.Read<Shelf>($$"""{"x":{{deep}},"rows":{{deep}},"rating":4.5}""");
        Assert.Equal((4.5f, 3), (shelf.rating, shelf.day));
    }
}
