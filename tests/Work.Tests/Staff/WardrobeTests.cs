/*
 * Checks the staff wardrobe both as a static catalogue of pieces, prices and presets and inside a
 * running LiveShop, where clothes are tried on, bought and worn. The live tests load or grow a
 * shop, open the dressing screen, tap controls by name and wait before they read what is shown.
 * Buying and wearing are separate steps: Wear refuses pieces that are not owned yet. The longest
 * test carries a bought uniform through a save into a second shop.
 */
namespace Pennyway.Tests.InStaff;

/// <summary>Clothes of the staff: what is bought, tried and worn, and that every uniform can be put together from pieces.</summary>
public class WardrobeTests
{
    [Fact]
    public void The_catalogue_is_whole()
    {
        using var host = new HeadlessHost();
        Contents.Register();
        // Both counts are lower bounds, so new pieces pass without a change here, while a total
        // that falls below them fails.
        Assert.True(StaffWardrobe.Items.Count >= 169 && StaffWardrobe.Shapes.Count >= 39, "clothes that players own are gone");
        foreach (var item in StaffWardrobe.Items)
            if (item.Part.Piece is { } piece) Assert.True(Garment.Of(piece) != null, item.Id);
        foreach (var woman in new[] { false, true })
        {
            foreach (var slot in StaffWardrobe.Slots)
                Assert.True(StaffWardrobe.Default(slot, woman) is { IsFree: true } plain && plain.Fits(woman) && plain.Slot == slot);
            foreach (var set in Uniforms.All)
            {
                // A set has one look for each body, so a preset's pieces are held against the look
                // of the same body they were asked for.
                var look = woman ? set.Women : set.Men;
                foreach (var item in StaffWardrobe.Preset(set, woman))
                    Assert.True(StaffWardrobe.Matches(item, look), $"{set.Id}: {item.Id}");
            }
        }
    }

    /// <summary>
    /// Prices are in cents. Colour alone does not set them: a gold cap costs 15000, while the plain
    /// cap in the same gold is free.
    /// </summary>
    [Theory]
    [InlineData("hat.cap.gold", 15000)]
    [InlineData("hat.plaincap.gold", 0)]
    [InlineData("top.twotone.navy-gold", 20000)]
    [InlineData("apron.vest.gold", 30000)]
    [InlineData("apron.full.green", 0)]
    public void Gold_costs_a_step_more(string id, int cents) => Assert.Equal(cents, StaffWardrobe.Find(id)!.Price);

    /// <summary>
    /// Nothing is asserted: the test passes when opening the screen and both taps run through
    /// without an exception. The save is built from the shelves alone and names no staff.
    /// </summary>
    [Fact]
    public void A_shop_without_staff_chooses_what_its_first_helper_will_wear()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(5, LiveShop.Shelves));
        shop.Play();
        shop.Director.Hiring.Open();
        shop.Tap("Wardrobe");
        shop.Tap("Tab_0");                                                // the uniforms
    }

    [Theory]
    [InlineData(0, "Character_7"), InlineData(1, "Character_23")]
    public void Whose_wardrobe_is_opened_tries_the_clothes_on(int which, string body)
    {
        // The index follows the order of the staff in the save: 0 is look 1 and expects
        // Character_7, 1 is look 3 and expects Character_23.
        using var shop = WithTwoWomen();
        shop.Director.Dressing.Open(who: shop.Director.Staff.Members[which]);
        shop.Wait(1);
        Assert.NotNull(OnStand().Child(body));
    }

    [Fact]
    public void While_a_hat_is_tried_on_the_uniform_at_work_is_not_said_to_be_worn_and_can_be_put_on_again()
    {
        using var shop = WithTwoWomen();
        var hud = shop.Director.Hud;
        shop.Director.Dressing.Open(who: shop.Director.Staff.Members[0]);
        shop.Wait(1);
        shop.Tap("Tab_1");
        shop.Tap("Cut_hat.beret");
        shop.Tap("Tab_0");
        // The pair is (Trying, State). With the beret still on trial, going back to the uniforms
        // must show the first and hide the second; Wear turns both round.
        Assert.Equal((true, false), (hud.ShownControl("Trying") != null, hud.ShownControl("State") != null));
        shop.Tap("Wear");
        shop.Wait(0.5f);
        Assert.Equal((false, true), (hud.ShownControl("Trying") != null, hud.ShownControl("State") != null));
    }

    static LiveShop WithTwoWomen()
    {
        // The text starts with a comma because it is appended to the fields in Shelves. Tests pick
        // members by index, so the order of the two matters.
        const string staff = ""","staff":[{"role":0,"name":"Ece","look":1,"wage":2000},{"role":0,"name":"Ada","look":3,"wage":2000}]""";
        var shop = new LiveShop(LiveShop.SaveOf(5, LiveShop.Shelves + staff));
        shop.Play();
        return shop;
    }

    static Node OnStand() => World.Find("Stand")!;

    [Fact]
    public void A_uniform_is_bought_whole_worn_and_kept()
    {
        var sunny = Uniforms.Find("sunny")!;
        string file, worn;
        // The block disposes the first shop before the second one starts from its save; only the
        // save and the worn set's id outlive it.
        using (var shop = new LiveShop(seed: 7)) (file, worn) = Dress(shop, sunny);

        using var again = new LiveShop(file);
        again.Play();
        Assert.Equal(sunny, again.Director.Dressing.SetOf(woman: true));
        Assert.All(again.Director.Hiring.Crew!.Workers, worker => Assert.Equal(worn, worker.Node.Get<Uniformed>()!.SetId));
    }

    static (string File, string Worn) Dress(LiveShop shop, UniformSet sunny)
    {
        shop.Play(new GrownShop());
        var director = shop.Director;
        var clothes = StaffWardrobe.Preset(sunny, woman: true);
        Assert.False(director.Dressing.Wear(woman: true, clothes));       // not theirs yet
        // Both are read before buying, because the check below compares against them: of two Buy
        // calls only the first may succeed, and the purse drops by the price just once.
        var (price, before) = (director.Dressing.PriceOfMissing(clothes), director.Purse.Coins);
        Assert.True(director.Dressing.Buy(clothes, sunny.Name));
        Assert.False(director.Dressing.Buy(clothes, sunny.Name));
        Assert.Equal(before - price, director.Purse.Coins);

        Assert.True(director.Dressing.Wear(woman: true, clothes));
        // Wearing the same clothes again changes nothing, and Wear reports that with false.
        Assert.False(director.Dressing.Wear(woman: true, clothes));
        Assert.Equal(sunny, director.Dressing.SetOf(woman: true));
        Assert.Equal(Uniforms.Default, director.Dressing.SetOf(woman: false));
        var worn = director.Dressing.Worn.Id;
        // Only the women's clothes were changed, so a worker passes by wearing that set or by not
        // being a woman.
        foreach (var worker in director.Hiring.Crew!.Workers)
            Assert.True(worker.Node.Get<Uniformed>()!.SetId == worn || !Uniforms.IsWoman(worker.Node));

        // Saved before OnDisk is read, so that the second shop finds the purchase and the choice.
        shop.Service<ISaveService>().SaveNow();
        return (shop.OnDisk, worn);
    }

    /// <summary>A save may name what was never paid for, what is cut for others, or nothing that exists.</summary>
    [Fact]
    public void What_cannot_be_worn_becomes_the_plain_piece()
    {
        var outfit = new OutfitSave { hat = "top.tee.ivory", top = "top.polo.red", bottom = "bottom.skirt.red", apron = "gone" };
        // The hat names a top, which is the wrong slot, so no hat is worn.
        Assert.Equal("hat.none", StaffWardrobe.Resolve(outfit, ClothSlot.Hat, woman: false, null).Id);
        Assert.Equal("top.polo.red", StaffWardrobe.Resolve(outfit, ClothSlot.Top, woman: false, null).Id);
        // The last argument decides what may be worn, and null sets no such limit. The red polo
        // stays under null, but is not free, so this filter turns it into the ivory tee.
        Assert.Equal("top.tee.ivory", StaffWardrobe.Resolve(outfit, ClothSlot.Top, woman: false, item => item.IsFree).Id);
        Assert.Equal("bottom.trousers.black", StaffWardrobe.Resolve(outfit, ClothSlot.Bottom, woman: false, null).Id);
        Assert.Equal("apron.full.green", StaffWardrobe.Resolve(outfit, ClothSlot.Apron, woman: false, null).Id);
    }
}
