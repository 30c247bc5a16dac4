/// <summary>
/// Lays out text with the embedded Inter fonts and checks where lines break, where letters stand
/// and what is painted for them. Block makes a text in a box, Shown rebuilds it and returns its
/// lines joined by bars, and Width measures a text on one endless line at size 30. The constructor
/// sets Font.Default before a test builds a block. That field, Font.Global and the glyph atlas are
/// static and shared, so the test that swaps Font.Global puts it back.
/// </summary>
public class TextTests : IDisposable
{
    static readonly Font inter = Face();

    readonly HeadlessHost host = new();

    public TextTests() => Font.Default = inter;

    public void Dispose() => host.Dispose();

    static Font Face()
    {
        return new("Inter", File("Inter-SemiBold.ttf")) { Heavy = new("Inter Bold", File("Inter-Bold.ttf")) };

        static byte[] File(string name)
        {
            using var stream = typeof(TextTests).Assembly.GetManifestResourceStream(name)!;
            var file = new byte[stream.Length];
            stream.ReadExactly(file);
            return file;
        }
    }

    sealed class Box(float width, float height) : TextBlock.IFrame
    {
        /// <summary>
        /// The box is centred on zero: a width of 400 reaches from -200 to 200, which is what the
        /// tests on letter positions count with.
        /// </summary>
        public Area TextBox { get; set; } = new(-width / 2, -height / 2, width, height);
        public void OnTextChanged(bool size) { }
    }

    static TextBlock Block(string text, float width = 400, float height = 60, float size = 30) =>
        new(new Box(width, height), 1) { Text = text, Size = size };

    static string Shown(TextBlock block)
    {
        // Letters and LineCount are results of the layout, so it has to run before they are read.
        block.Rebuild();
        var lines = new string[block.LineCount];
        // The entries start as null, and adding to null makes a string. A line without letters
        // stays null and is joined as an empty one.
        foreach (var letter in block.Letters) lines[letter.Line] += letter.Char;
        return string.Join('|', lines.Select(line => line?.TrimEnd()));
    }

    static float Width(string text) => Block("").Preferred(text, float.PositiveInfinity).X;

    /// <summary>Else "$47,95" would read "$47 ,95".</summary>
    [Theory, InlineData(","), InlineData(".")]
    public void A_comma_or_a_point_stands_under_a_7_before_it(string mark)
    {
        // After a 7 the mark adds only 50 to 80 percent of its own width, because it is pulled
        // under the 7; after a 6 it adds all of it.
        Assert.InRange(Width("47" + mark), Width("47") + 0.5f * Width(mark), Width("47") + 0.8f * Width(mark));
        Assert.Equal(Width("46") + Width(mark), Width("46" + mark), 0.01f);
    }

    [Fact]
    public void A_line_is_as_wide_as_its_letters()
    {
        var sum = 0f;
        foreach (var letter in "Çağrı 12·★")
        {
            Assert.True(inter.Find(letter, out var glyph));
            // The advance is given at the font's own point size and is brought to the 30 that
            // Width measures at.
            sum += glyph.Advance / inter.PointSize * 30;
        }
        Assert.Equal(sum, Width("Çağrı 12·★"), 0.01f);
    }

    /// <summary>
    /// The plain side keeps the tags that do change the width: bold letters and smaller ones are
    /// compared with their like. In the crossed case the last word must be back to normal weight.
    /// </summary>
    [Theory]
    [InlineData("<color=#2E8B57>Tamam</color>", "Tamam")]
    [InlineData("<u>Ta<i>ma</i>m</u>", "Tamam")]
    [InlineData("<b><color=#FF0000>Tamam</b></color> mı", "<b>Tamam</b> mı")]     // crossed tags end what they began
    [InlineData("<size=50%>Tamam</size>", "<size=50%>Ta</size><size=50%>mam</size>")]
    public void Tags_take_no_room(string tagged, string plain) => Assert.Equal(Width(plain), Width(tagged), 0.01f);

    [Fact]
    public void Tags_alone_show_nothing() => Assert.Equal("", Shown(Block("<b></b>")));

    [Fact]
    public void What_only_looks_like_a_tag_is_text()
    {
        Assert.Equal("3 < 5 <kedi>", Shown(Block("3 < 5 <kedi>")));
        var typed = Block("<b>Ali</b>");
        // With Rich off even a known tag is shown as typed, while an unknown one such as <kedi> is
        // text in any case.
        typed.Rich = false;
        Assert.Equal("<b>Ali</b>", Shown(typed));
        Assert.Equal("", Shown(Block("<b></b>")));
    }

    /// <summary>
    /// The box is 300 high, so that only the width decides where the lines end.
    /// </summary>
    [Theory]
    [InlineData("bir iki üç", 90, "bir iki|üç")]
    [InlineData("bir\niki üç", 400, "bir|iki üç")]
    [InlineData("bir <nobr>iki <b>üç</b></nobr>", 100, "bir|iki üç")]
    [InlineData("süt · ekmek · peynir", 180, "süt · ekmek|peynir")]               // a separator never hangs at an end
    [InlineData("süt · taze ekmek", 180, "süt|taze ekmek")]                        // what it parts stays whole where it can
    [InlineData("bir\u00A0iki üç", 90, "bir\u00A0iki|üç")]
    [InlineData("yarı-açık (-$14)", 90, "yarı-|açık|(-$14)")]                     // after a hyphen, but not after a minus
    [InlineData("Raf 1. katta", 100, "Raf|1. katta")]                              // an ordinal stays with what it counts
    [InlineData("東京の店", 40, "東京|の店")]
    [InlineData("货架上有面包。", 100, "货架上有|面包。")]                            // never one letter alone
    [InlineData("他说「你好」", 50, "他说|「你|好」")]
    public void Lines_break_where_a_reader_would(string text, float width, string lines)
    {
        var block = Block(text, width, 300);
        block.Wrap = Wrap.Normal;
        Assert.Equal(lines, Shown(block));
    }

    [Theory]
    [InlineData("zh", "货架上有面包。", 100, "货架上有|面包。")]                    // never inside a word
    [InlineData("zh", "今天面包很好", 90, "今天面包|很好")]
    [InlineData("zh", "今天的面包", 50, "今天的|面包")]                             // small words stay with theirs
    [InlineData("ja", "棚にパンを並べよう", 100, "棚にパンを|並べよう")]             // after a whole phrase
    [InlineData("ja", "今日はお菓子を買う", 100, "今日は|お菓子を買う")]             // a polite prefix goes with its word
    [InlineData("ja", "丸井はここにいる", 90, "丸井は|ここにいる")]                  // a name that no list has
    [InlineData("ja", "品物が、届いた", 50, "品物|が、|届いた")]                     // no line begins with a comma
    [InlineData("ja", "お菓子を買う", 40, "お菓|子を|買う")]                        // torn where it must be
    [InlineData("ja", "並べよう", 50, "並べ|よう")]                                 // but never to one letter
    [InlineData("ko", "빵을 조금 더 주세요", 130, "빵을 조금|더 주세요")]            // a word or two never alone
    public void Lines_end_with_a_word_where_no_blanks_tell(string language, string text, float width, string lines)
    {
        var before = Font.Global;
        // The language gets one font whose loader gives no bytes, and a short word list of its
        // own. Korean has no list and must do with its blanks; phrases are on for Japanese only. A
        // word missing from the list, such as 丸井, tests the guess without it.
        Font.Global = [new(language, int.MaxValue, () => []) { Words = language == "ko" ? null : new(() => "货架\n面包\n今天\n今日は\nお菓子を\n買う\n並べよう\nここに\nいる\nパンを\n棚に", phrases: language == "ja") }];
        try
        {
            var block = Block(text, width, 300);
            block.Wrap = Wrap.Normal;
            Assert.Equal(lines, Shown(block));
        }
        finally
        {
            Font.Global = before;
        }
    }

    [Fact]
    public void A_cut_line_ends_in_dots_inside_its_box()
    {
        var block = Block("Bugün çok yoğun bir gün oldu", 200);
        block.Overflow = Overflow.Ellipsis;
        Assert.EndsWith("…", Shown(block), StringComparison.Ordinal);
        Assert.True(block.Overflowing);
        // The box ends at 100, and the dots may pass that by no more than half a unit.
        Assert.True(block.Letters[^1].Max.X <= 100.5f);

        // The same block is used again, so the dots and the overflow of the text before must both
        // be gone.
        block.Text = "Kısa";
        Assert.Equal("Kısa", Shown(block));
        Assert.False(block.Overflowing);
    }

    /// <summary>
    /// At size 30 the height of 75 holds two lines. The dots therefore end the second one, and room
    /// for them is made within its width.
    /// </summary>
    [Fact]
    public void Wrapped_text_is_cut_at_the_last_line_that_fits()
    {
        var block = Block("Bugün çok yoğun bir gün oldu, yarın daha sakin olacak", 240, 75);
        (block.Wrap, block.Overflow) = (Wrap.Normal, Overflow.Ellipsis);
        Assert.Equal("Bugün çok|yoğun bir gün…", Shown(block));
    }

    [Theory]
    [InlineData(Wrap.None)]
    [InlineData(Wrap.Normal)]
    public void An_adapting_size_fills_the_box_and_stays_in_it(Wrap wrap)
    {
        var block = Block("Taze ekmek ve simit", 260, 90);
        (block.Wrap, block.AutoSize, block.MinSize, block.MaxSize) = (wrap, true, 8, 200);
        block.Rebuild();
        // The rebuild writes the size it chose into Size.
        var fitted = block.Size;
        Assert.InRange(fitted, 20, 60);
        Assert.False(block.Overflowing);

        // Measured at the largest size, whatever was chosen.
        Assert.Equal(200 / 30f * Width("Taze"), block.Preferred("Taze", float.PositiveInfinity).X, 0.1f);

        (block.AutoSize, block.Size) = (false, fitted * 1.06f);
        // Six percent more must already overflow, so the chosen size is close to the largest that
        // fits and not merely one that does.
        block.Rebuild();
        Assert.True(block.Overflowing, "A larger size would have fitted, too.");
    }

    [Fact]
    public void A_row_holds_its_label_left_and_its_price_right()
    {
        // With a line height of 0 the break before the price doesn't move down, so label and price
        // are two lines at the same height. 1em then restores the step to the next row.
        static string Row(string label, string price) => $"<size=100%><align=left>{label}<line-height=0>\n<align=right>{price}<line-height=1em>\n</size>";
        var block = Block((Row("TOPLAM", "45,90") + Row("NAKİT", "50,00")).TrimEnd('\n'), 400, 200);
        // The align tags in the rows must win over the block's own setting.
        block.Align = Align.Center;
        block.Rebuild();
        var total = block.Letters.First(letter => letter.Char == 'T');
        var price = block.Letters.Last(letter => letter.Line == 1 && letter.Visible);
        Assert.InRange(total.Min.X, -200, -190);
        Assert.InRange(price.Max.X, 190, 200);
        Assert.Equal(total.Min.Y, price.Min.Y, 1f);
    }

    [Fact]
    public void The_same_words_are_not_measured_again()
    {
        var block = Block("Ayşe");
        block.Rebuild();
        // An equal string in a new object: what counts is the content, so no new layout is due.
        block.Text = new string("Ayşe".AsSpan());
        Assert.False(block.Pending);
        block.Text = "Ali";
        Assert.True(block.Pending);
    }

    [Fact]
    public void Letters_are_drawn_round_their_outline_and_no_further()
    {
        host.Step(0);
        var block = Block("OĞ");
        block.Rebuild();
        var mesh = new UiMesh { Vertices = [], Triangles = [] };
        LetterQuads.Draw(block.Spots, mesh, Color.White, null);
        // Drawing comes first and painting second; only then does the field hold the letters that
        // are read below.
        GlyphAtlas.Shared.Paint(out _, out _);

        var round = block.Spots[0].Cut;
        // Turns a point of the letter into its place in the atlas: 64 pixels to a unit, less the
        // cell's own start, plus where the cell lies. A height of 0.36 is row 23 before those
        // shifts.
        byte At(float x, float y) => GlyphAtlas.Shared.Field[(round.Row + (int)(y * 64) - round.CellFoot) * GlyphAtlas.Side + round.Column + (int)(x * 64) - round.CellLeft];
        var middle = (round.Left + round.Right) / 2;
        Assert.True(At(middle, 0.36f) < 64, "The letter O is filled.");
        Assert.True(At(round.Left + 0.07f, 0.36f) > 160, "The letter O has no body.");
        // 0.124 above the top is almost 8 pixels, and there the field has to have faded to
        // nothing.
        Assert.Equal(0, At(middle, round.Top + 0.124f));
    }
}
