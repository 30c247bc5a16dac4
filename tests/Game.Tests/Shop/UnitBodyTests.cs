/*
 * Builds single units from their kind, without a running shop, and tests their bodies: where
 * compartments stand, how lids and doors move, the hand spray, tiers and the words on the sign.
 * Build puts a unit on a new node and places it, while the headless host supplies the time in
 * which lids and doors move. Most waits use small fixed steps, since opening and shutting depend
 * on time passed since the last reach.
 */
namespace Pennyway.Tests.InShop;

public class UnitBodyTests
{
    internal static Unit Build(UnitKind kind, float cell, int tier = 0)
    {
        var unit = new Node("Unit").Add(new Unit());
        unit.Build(kind, cell, PaperShop.Catalog, 0, tier);
        unit.Place(0, default);
        return unit;
    }

    static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.002f, $"{expected} expected, {actual} found");

    // The goods' places that the stocking view, shoppers and staff reach for.
    [Theory]
    [InlineData(StorageKind.Frozen, Lane.Front, 1, 2, 0.9f, 0.9f, 1.0f, 2, 1, 0.265f, 0.64f, -0.45f)]
    [InlineData(StorageKind.Candy, Lane.Front, 2, 3, 1.2f, 0.6f, 0.9f, 6, 5, 0.45f, 0.975f, -0.1f)]
    [InlineData(StorageKind.Fresh, Lane.Front, 1, 2, 0.7f, 0.8f, 1.0f, 2, 0, 0, 0.5116f, -0.5789f)]
    [InlineData(StorageKind.Home, Lane.Front, 1, 3, 1.1f, 0.9f, 0.9f, 3, 2, 0, 0.692f, -0.15f)]
    [InlineData(StorageKind.Deli, Lane.Front, 2, 2, 0.91f, 0.9f, 1.0f, 4, 3, 0.5f, 0.85f, -0.216f)]
    [InlineData(StorageKind.Dry, Lane.Wall, 1, 4, 1.8f, 0.45f, 0.9f, 4, 1, 0, 0.525f, -0.225f)]
    public void Compartments_stand_where_they_belong(
        StorageKind storage, Lane lane, int width, int rows, float height, float depth, float cell,
        int count, int index, float x, float y, float z)
    {
        using var host = new HeadlessHost();
        var kind = new UnitKind
        {
            Id = "test", Storage = storage, Lane = lane, Width = width, Rows = rows, Height = height, Depth = depth,
        };
        var unit = Build(kind, cell);
        Assert.Equal(count, unit.Sections.Count);
        Near(new(x, y, z), unit.Sections[index].Node.LocalPosition);
    }

    [Fact]
    public void Lids_slide_in_pairs_and_shut_after_the_last_reach()
    {
        using var host = new HeadlessHost();
        var freezer = Build(Floor.Kind("freezer_wide"), 1);
        Assert.Equal((4, 2), (freezer.Lid!.Panes, freezer.Lid.Pairs));
        // Two neighbouring panes form a pair, so compartments 2 and 3 both belong to pair 1 and
        // pair 0 stays shut.
        freezer.Peek(3);
        Assert.Equal((false, true), (freezer.Lid!.PairOpen(0), freezer.Lid!.PairOpen(1)));
        host.Wait(1, 1 / 20f);
        freezer.Peek(2);
        host.Wait(1, 1 / 20f);
        // Two seconds after the first reach the pair is still open, because the second reach
        // started its time again. It shuts between 1 and 1.5 seconds after the last one.
        Assert.True(freezer.Lid!.PairOpen(1));
        host.Wait(0.5f, 1 / 20f);
        Assert.False(freezer.Lid!.PairOpen(1));

        freezer.SetFocused(true);
        // While the unit is focused every pair stands open, and its hit area and sign are out of
        // the way. All of it changes at once, with no waiting.
        Assert.True(freezer.Lid!.PairOpen(0) && freezer.Lid!.PairOpen(1) && !freezer.Hit!.Enabled && !freezer.Sign.Visible);
        freezer.SetFocused(false);
        Assert.False(freezer.Lid!.PairOpen(0) || freezer.Lid!.PairOpen(1) || !freezer.Hit!.Enabled || !freezer.Sign.Visible);
    }

    [Fact]
    public void A_cooler_opens_for_a_reach_and_for_as_long_as_the_player_fills_it()
    {
        using var host = new HeadlessHost();
        var cooler = Build(Floor.Kind("fridge"), 0.9f);
        var front = cooler.Body.Child("Front")!;
        var (glass, edge) = (front.Child("Door0")!, front.Child("Edge")!);
        var shut = edge.LocalPosition.X;
        cooler.Peek(0);
        host.Wait(1, 1 / 20f);
        Assert.True(Open());
        host.Wait(1, 1 / 20f);
        Assert.False(Open());
        cooler.SetFocused(true);
        // A reach during filling must not start the clock that shuts the door: 3 seconds later it
        // is still open.
        cooler.Peek(0);
        host.Wait(3, 1 / 20f);
        Assert.True(Open() && !front.Active);
        cooler.SetFocused(false);
        host.Wait(1, 1 / 20f);
        Assert.True(!Open() && front.Active);
        // The edge has to come back to where it began, or it would creep a little with each
        // opening.
        Assert.Equal(shut, edge.LocalPosition.X, 0.001f);

        // Open means both: the glass is folded to under a tenth of its width and its edge has
        // moved by more than 0.7.
        bool Open() => glass.Scale.X < 0.1f && edge.LocalPosition.X < shut - 0.7f;
    }

    [Fact]
    public void The_hand_spray_fills_up_again_and_freshens_only_greens()
    {
        using var host = new HeadlessHost();
        var stand = Build(Floor.Kind("produce_stand"), 1);
        var section = stand.Sections[0];
        // The product must be fresh and also accepted by this compartment, so it is searched for
        // and not named.
        section.Restore(PaperShop.Catalog.Products.First(product => product.Storage == StorageKind.Fresh && section.Accepts(product)), 5);
        section.Freshness = 50;
        Assert.Equal(1, stand.Mister!.Ready);
        Assert.True(stand.Mister!.Spray(true));
        Assert.Equal(72, section.Freshness);
        host.Wait(5, 0.1f);
        // Half full after 5 seconds means about 10 for a whole filling. Half is not enough to
        // spray, and 10.2 seconds in all are.
        Assert.Equal(0.5f, stand.Mister!.Ready, 0.03f);
        Assert.False(stand.Mister!.Spray(true));
        host.Wait(5.2f, 0.1f);
        Assert.True(stand.Mister!.Spray(true));
        Assert.Null(Build(Floor.Kind("wall_shelf"), 0.9f).Mister);
    }

    [Theory]                                                              // tier asked for, tier, share of stock behind
    [InlineData(-1, 0, 0), InlineData(1, 1, 0.35f), InlineData(7, 3, 1)]
    public void Tiers(int asked, int tier, float boost)
    {
        using var host = new HeadlessHost();
        var unit = Build(Floor.Kind("wall_shelf"), 0.9f, asked);
        Assert.Equal((tier, boost), (unit.Tier, unit.Boost));
    }

    [Fact]
    public void The_sign_says_the_name_then_the_category_then_the_kind()
    {
        using var host = new HeadlessHost();
        var unit = Build(Floor.Kind("wide_shelf"), 0.9f);
        Assert.Equal(unit.Kind.DisplayName, unit.Sign.Text);
        unit.Sections[0].Assign(PaperShop.Good("pasta"));
        unit.Sections[1].Assign(PaperShop.Good("chips"));
        unit.Sections[2].Assign(PaperShop.Good("cookies"));
        // Two of the three products are snacks, and the larger group names the shelf.
        Assert.Equal("Atıştırmalık", unit.Sign.Text);
        unit.Sign.SetCategory("Soslar", pop: false);
        Assert.Equal("Soslar", unit.Sign.Text);
        unit.Sign.SetCategory("Uzay", pop: false);
        unit.Sign.SetName("Köşem", pop: false);
        // An unknown category is not kept, and the choice made before it is gone as well, so the
        // goods decide again. The player's name covers that word, and OwnText still gives it.
        Assert.Equal(("Köşem", "Atıştırmalık"), (unit.Sign.Text, unit.Sign.OwnText));
    }

    [Fact]
    public void A_sign_that_follows_the_goods_turns_none_of_their_aisle_away()
    {
        using var host = new HeadlessHost();
        var unit = Build(Floor.Kind("toy_shelf"), 0.9f);
        unit.Sections[0].Assign(PaperShop.Good("teddy"));
        var (car, chips) = (PaperShop.Good("toy_car"), PaperShop.Good("chips"));
        // While the sign follows the goods, a teddy opens the shelf to other toys too. A category
        // picked by the player is taken at its narrower word and turns the car away.
        Assert.Equal((true, false), (Welcomes(car), Welcomes(chips)));
        unit.Sign.SetCategory("Peluşlar", pop: false);                         // the player means it
        Assert.False(Welcomes(car));

        bool Welcomes(ProductDefinition product) => ShelfSigns.Holds(ShelfSigns.CategoryOf(unit), product);
    }

    [Theory]
    [InlineData(null, ""), InlineData("  a\t<b>  c  ", "a b c")]
    [InlineData("<>{}|", ""), InlineData("abcdefghijklmnopqrst", "abcdefghijklmnop")]
    public void Typed_names_are_made_safe(string? typed, string name) => Assert.Equal(name, ShelfSigns.CleanName(typed));
}
