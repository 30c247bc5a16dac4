/*
 * Follows the shop's baskets through a visit: how they are lent, carried, hidden, filled, left and
 * saved. Tests of the rack run a whole shop and end with a count, in which stacked and used
 * baskets add up to 12 once none is lent. Tests of how a basket is carried put a shopper in place,
 * wait for the arms to follow and measure. The packing tests need no shopper: Boxes asks a
 * BasketHeap or TrolleyTub where goods go, one after the other, as a place depends on what was
 * packed before.
 */
namespace Pennyway.Tests.InPeople;

/// <summary>The shop's baskets: none is ever lost, whatever becomes of a visit.</summary>
public class BasketTests
{
    [Fact]
    public void Who_turns_see_through_does_so_with_the_basket_and_all_that_is_in_it()
    {
        using var shop = new SmallShop();
        var shopper = shop.Send("pasta", "soda");
        Assert.True(shop.Until(() => shopper.BasketCount == 1, 60));
        shop.Wait(1);
        Fade(to: 1);
        var shell = shopper.Goods.Shell!;
        // This part is added after the basket has already turned see-through, so later calls of
        // Ghost must catch up with it.
        new Node("Late", shopper.Goods.Basket!).Add(new MeshRenderer { Mesh = shell.Mesh, Materials = [shop.Catalog.Toon!] });
        Fade(to: 1, seconds: 0.4f);
        Assert.All(Shown(), static alpha => Assert.Equal(0.36f, alpha));
        Fade(to: 0);
        Assert.All(Shown(), static alpha => Assert.Equal(1, alpha));

        // Ghost is called again at each check, as the share changes step by step. The extra
        // seconds keep it going although Faded has its goal already, which gives the late part
        // time to fade.
        void Fade(float to, float seconds = 0)
        {
            var until = Time.Now + seconds;
            Assert.True(shop.Until(() =>
            {
                shopper.Ghost(to, shop.People.Fading.Twins);
                return shopper.Faded == to && Time.Now >= until;
            }, 3));
        }

        float[] Shown()
        {
            List<MeshRenderer> carried = [];
            shopper.Goods.Basket!.Gather(carried, inactive: false);
            var shown = carried.Where(static part => part is { Enabled: true, Hidden: false });
            // The colour that is drawn is looked up from the narrowest to the widest: the tint of
            // the first slot, then that of the renderer, then that of its material.
            return [.. shown.Select(static part => (part.TintAt(0) ?? part.Tint ?? part.Materials[0].Tint).A)];
        }
    }

    /// <summary>
    /// HideThisFrame holds for one frame, so it is called at each step; destroying this component's
    /// node brings the shopper back.
    /// </summary>
    sealed class LeftOut(Shopper who) : Component
    {
        protected override void Step() => who.HideThisFrame();
    }

    /// <summary>Somebody who stands before a shelf that the player fills is left out of the picture, and takes things meanwhile.</summary>
    [Fact]
    public void Nothing_floats_that_an_unseen_shopper_carries_nor_is_it_there_twice_afterwards()
    {
        using var shop = new SmallShop();
        var shopper = shop.Send("pasta", "soda", "chips");
        Assert.True(shop.Until(() => Shown(shopper.Goods.Basket).Contains("Batch"), 90));
        var hides = new Node("Hides").Add(new LeftOut(shopper));
        var goods = shopper.BasketCount;
        Assert.True(shop.Until(() =>
        {
            if (shopper.Unseen) Assert.Empty(Shown(shopper.Node));
            // The last item must hang under the basket, not just be counted, so that it has
            // arrived there while its owner was unseen.
            return shopper.BasketCount > goods && shopper.Carried[^1].Item!.Parent == shopper.Goods.Basket;
        }, 60));
        shop.Wait(0.1f);
        hides.Node.Destroy();
        shop.Wait(0.1f);
        // A batch still shown beside goods drawn on their own would put them there twice.
        Assert.DoesNotContain("Batch", Shown(shopper.Goods.Basket));

        static string[] Shown(Node? root)
        {
            List<MeshRenderer> parts = [];
            root?.Gather(parts, inactive: false);
            return [.. parts.Where(static part => part is { Enabled: true, Hidden: false }).Select(static part => part.Node.Name)];
        }
    }

    [Fact]
    public void A_basket_falls_on_nobodys_feet()
    {
        using var shop = new SmallShop();
        var (clumsy, other) = (shop.Send("pasta", "soda"), shop.Send("pasta"));
        // The other stands to the side by so many metres in clumsy's own space: 2 metres leave
        // room, 0.5 on one side and 0.4 on the other don't.
        foreach (var (aside, room) in new[] { (-2f, true), (-0.5f, false), (0.4f, false) })
        {
            other.Node.Position = clumsy.FromBody(new(aside, 0, 0.15f));
            Assert.Equal(room, clumsy.Goods.RoomToDrop);
        }
    }

    [Fact]
    public void Every_basket_comes_back()
    {
        using var shop = new LiveShop(seed: 3);
        shop.Play(new GrownShop());
        var (director, rack) = (shop.Director, shop.Director.Baskets);
        director.Day.Open();
        int most = 0;
        for (int second = 0; second < 150; second++)
        {
            shop.Wait(1);
            if (director.Hud.ModalOpen) director.Hud.CloseModal();
            Assert.Empty(rack.Check());
            most = Math.Max(most, rack.Used);
            // At seconds 39, 79 and 119 somebody with a basket gives up, and at 100 one is sent
            // home, so that visits also end in odd ways; with no basket out, nothing is done.
            if (second % 40 == 39) director.People.Shoppers.FirstOrDefault(rack.Holds)?.Rescue.Abandon("test");
            if (second == 100) director.People.Shoppers.FirstOrDefault(rack.Holds)?.Rescue.SendHome("test");
        }
        // Without this the counts below would also fit a day on which no basket was lent.
        Assert.True(rack.Taken > 5 && most > 0, "Nobody used the rack.");
        shop.CloseDay(240);
        shop.Wait(2);
        Assert.Equal((0, 12), (rack.Lent, rack.Stacked + rack.Used));
    }

    // Whatever storey they will shop on.
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Who_waits_for_the_shop_to_open_has_no_basket_yet(int floor)
    {
        using var shop = new LiveShop(seed: 3);
        shop.Play(new GrownShop());
        var (director, people) = (shop.Director, shop.Director.People);
        var wish = director.Catalog.Products.First(product => ShopFloors.Of(product) == floor);
        var early = people.Arrivals.Make(director.Catalog.Shoppers[0], [wish], null, dress: false, null);
        shop.Wait(3);
        Assert.True(people.Gathering);
        // The basket's node exists already but is scaled to nothing until one is taken off the
        // stack.
        Assert.Equal(0, early.Goods.Basket!.Scale.X);
        director.Day.Open();
        shop.Until(() => director.Baskets.Holds(early), 40, "a basket off the stack");
    }

    [Fact]
    public void Used_ones_are_still_to_be_tidied_up_after_a_restart_in_the_evening()
    {
        string disk;
        int used;
        using (var shop = new LiveShop(LiveShop.SaveOf(9, LiveShop.Shelves), seed: 3))
        {
            shop.Play();
            var (director, rack) = (shop.Director, shop.Director.Baskets);
            // The tills run by themselves, since no player serves and the baskets would otherwise
            // stay in people's hands.
            director.Tills.Auto = true;
            director.Day.Open();
            shop.Until(() => rack.Used > 2, 200, "used baskets");
            director.Day.Close();
            shop.Until(() => director.Day.AfterHours && rack.Lent == 0, 120, "the evening");
            rack.Tidy(rack.InReach.First());
            shop.Wait(2);
            // Read after the tidying and with no basket lent any more, so the save must hold this
            // smaller number and nothing can change it.
            used = rack.Used;
            shop.Service<ISaveService>().Flush();
            disk = shop.OnDisk;
        }
        using var again = new LiveShop(disk);
        again.Play();
        Assert.True(again.Director.Day.AfterHours);
        Assert.Equal((used, 12), (again.Director.Baskets.Used, again.Director.Baskets.Used + again.Director.Baskets.Stacked));
    }

    [Fact]
    public void A_carried_one_makes_way_for_whoever_comes_close()
    {
        using var shop = new TillShop();
        var shopper = shop.Bring(2);
        shop.Wait(1);
        var basket = shopper.Goods.Basket!;
        var beside = (basket.Position + 0.2f * shopper.Node.Forward) with { Y = shopper.Node.Position.Y };
        var somebody = new Node("Somebody") { Position = beside };
        // Measured before somebody counts in the crowd; after Crowd.Add the basket has to draw
        // back by 5 to 30 centimetres.
        var near = Apart();
        Crowd.Add(somebody, 0.1f, null);
        shop.Wait(1);
        Assert.InRange(Apart(), near + 0.05f, near + 0.3f);

        float Apart() => Crowd.Flat(basket.Position - somebody.Position).Length();
    }

    [Fact]
    public void A_carried_one_keeps_off_a_lifts_door()
    {
        const float front = -0.6f;                                        // z, of the posts
        using var shop = new TillShop();
        var (director, shopper) = (shop.Director, shop.Bring(2));
        var lift = ShopLift.Create(director.Node, director.Catalog, ShopSounds.Shared!, "Lift", shaftX: 3, seen: static _ => true);
        // With the coroutines stopped, the shopper stays where it is put, and the basket's place
        // is up to the arms.
        shopper.StopCoroutines();
        shopper.Bearing.PutDown(lift.DoorStep(0) + new Vector3(0, 0, 0.12f));
        shopper.Node.Rotation = Maths.Look(Vector3.UnitX, Vector3.UnitY);
        shop.Wait(1);
        // The basket's z may lie between the shopper's own and -0.64, which is 4 centimetres short
        // of the posts.
        Assert.InRange(shopper.Goods.Basket!.Position.Z, shopper.Node.Position.Z, front - 0.04f);
    }

    /// <summary>Whoever has a child along turns round in the car, beside its wall.</summary>
    [Fact]
    public void A_carried_one_stays_between_the_walls_of_a_lifts_car()
    {
        const float car = 0.415f;                                         // metres from its middle to a wall
        using var shop = new TillShop();
        var (director, shopper) = (shop.Director, shop.Bring(2));
        var lift = ShopLift.Create(director.Node, director.Catalog, ShopSounds.Shared!, "Lift", shaftX: 3, seen: static _ => true);
        var basket = shopper.Goods.Basket!;
        var half = 0.5f * basket.WorldScale.X * new Vector2(0.316f, 0.218f);
        shopper.StopCoroutines();
        shopper.Companion = new("Child") { Position = lift.DoorStep(0) };
        shopper.Bearing.PutDown(lift.DoorStep(0));
        shopper.Run(shopper.Doors.Ride(0, 1, 3));
        var (furthest, turned) = (0f, false);
        Assert.True(shop.Host.Until(() =>
        {
            // Nothing is measured before the shopper is far enough in, at z = -0.2, and the wait
            // ends as soon as they are out of sight.
            if (shopper.Node.Position.Z < -0.2f || shopper.Unseen) return shopper.Unseen;
            turned |= shopper.Node.Forward.X > 0.9f;
            // How far the turned rectangle reaches sideways: unturned this is half.X, after a
            // quarter turn half.Y.
            var reach = half.X * MathF.Abs(basket.Right.X) + half.Y * MathF.Abs(basket.Forward.X);
            furthest = MathF.Max(furthest, lift.AwayFrom(0, basket.Position.X) + reach);
            return false;
        }, 20));
        // If nobody had turned round, the basket would not have swung past the wall and the range
        // would prove little.
        Assert.True(turned);
        Assert.InRange(furthest, 0.3f, car + 0.06f);                      // an arm is only so quick
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_finds_nothing_leaves_the_basket_in_the_crate_wherever_it_came_from(bool offTheStack)
    {
        using var shop = new TillShop();
        var (shopper, rack) = (shop.Send(1), shop.Director.Baskets);
        shop.Until(() => rack.Holds(shopper), "a basket");
        // The rack is told that this basket is back although the shopper still has it, which
        // leaves one that doesn't count as off the stack.
        if (!offTheStack) rack.CountBack(shopper);
        var used = rack.Used;
        // An emptied section leaves nothing to buy, so the shopper goes home without goods.
        shop.Director.Grid.Shelves[0].Sections[0].Restore(null, 0);
        shop.Until(() => shopper.ExitedShop, "an empty-handed neighbour", 120);
        Assert.False(shopper.Goods.Basket.Alive);
        shop.Wait(1);
        Assert.Equal(used + 1, rack.Used);
        Assert.Empty(rack.Check());
    }

    [Fact]
    public void Whatever_is_bought_lies_between_the_walls()
    {
        const float wide = 0.128f;                                        // metres, from the basket's middle to its walls
        const float deep = 0.083f;
        using var shop = new TillShop();
        foreach (var product in shop.Director.Catalog.Products)
        {
            var (middle, half) = Boxes([product], new BasketHeap().Next)[0];
            // The farthest edge on either side: a middle at -0.05 with a half size of 0.07 reaches
            // to 0.12, which is within 0.128. Height doesn't matter here.
            var end = Vector3.Abs(middle) + half;
            Assert.True(end.X <= wide && end.Z <= deep, $"{product.Id} reaches to {end}");
        }
    }

    [Fact]
    public void Nothing_lies_in_anything_else_in_a_basket_or_a_trolley()
    {
        const float touch = 0.002f;                                       // metres
        const int side = 4;                                               // goods that stand side by side in a basket
        const int many = 8;                                               // goods on each other there, if they are tins
        using var shop = new TillShop();
        var tins = Enumerable.Repeat(shop.Director.Catalog.Product("soup")!, many).ToArray();
        // Each group gets a new heap: four neighbours in the catalogue at a time, and then eight
        // tins, which have to go on top of each other.
        foreach (var goods in shop.Director.Catalog.Products.Chunk(side).Append(tins)) KeepApart(goods, new BasketHeap().Next);
        foreach (var goods in shop.Director.Catalog.Products.Chunk(many)) KeepApart(goods, new TrolleyTub().Next);

        static void KeepApart(ProductDefinition[] goods, Func<Node, ProductDefinition?, float, (Vector3, Quaternion, Vector3?)> next)
        {
            var boxes = Boxes(goods, next);
            for (var i = 0; i < boxes.Length; i++)
                for (var k = 0; k < i; k++)
                {
                    // Two boxes overlap only if the gap is negative on all three axes, so the
                    // largest decides: with (-0.05, 0.01, -0.03) they are apart by height.
                    var gap = Vector3.Abs(boxes[i].Middle - boxes[k].Middle) - boxes[i].Half - boxes[k].Half;
                    Assert.True(MathF.Max(gap.X, MathF.Max(gap.Y, gap.Z)) > -touch, $"{goods[i].Id} is in {goods[k].Id} by {-gap}");
                }
        }
    }

    // A broad lid carries another thing; a whisk, a bottle's neck or a bag's seam doesn't.
    [Theory]
    [InlineData("soup", true)]
    [InlineData("crackers", true)]
    [InlineData("whisk", false)]
    [InlineData("water_bottle", false)]
    [InlineData("pasta", false)]
    [InlineData("cake", false)]
    public void A_thing_lies_only_on_what_can_carry_it(string below, bool carries)
    {
        using var shop = new TillShop();
        var (mirror, carrier) = (shop.Director.Catalog.Product("mirror")!, shop.Director.Catalog.Product(below)!);
        // Four of the same stand side by side in the basket; the mirror comes fifth, so where it
        // ends up shows whether they can carry it.
        var boxes = Boxes([carrier, carrier, carrier, carrier, mirror], new BasketHeap().Next);
        var (lowest, top) = (boxes[4].Middle.Y - boxes[4].Half.Y, boxes[0].Middle.Y + boxes[0].Half.Y);
        Assert.Equal(carries, lowest > top - 0.01f);
    }

    // Of each item, where it lies: its middle, and half of its size.
    static (Vector3 Middle, Vector3 Half)[] Boxes(ProductDefinition[] goods, Func<Node, ProductDefinition?, float,
        (Vector3 At, Quaternion Turn, Vector3? Scale)> next)
    {
        const float size = 0.96f;                                         // of a basket in somebody's hand
        return [.. goods.Select(product =>
        {
            var (at, turn, scale) = next(new("Pack"), product, size);
            // Where no scale is given, the product keeps its own size in the world, so in a basket
            // of 0.96 it counts 1 / 0.96, about 1.04.
            var shrink = scale?.X ?? 1 / size;
            return (at + Vector3.Transform(product.Center * shrink, turn),
                Maths.Reach(product.Size / 2 * shrink, Matrix4x4.CreateFromQuaternion(turn)));
        })];
    }

    [Fact]
    public void Both_hands_hold_a_basket_before_the_body_and_are_free_for_a_wave()
    {
        using var shop = new SmallShop();
        var shopper = shop.Send("pasta", "soda");
        // Seen from the shopper, so x is sideways and positive z is before the body, wherever they
        // walk.
        Vector3 Basket() => Vector3.Transform(shopper.Goods.Basket!.Position, shopper.Node.ToLocal);
        Assert.True(shop.Until(() =>
        {
            // Fold is asked for again at each check, and just while the shopper stands still and
            // makes no gesture.
            if (shopper is { GaitSpeed: 0, Gestures: false }) shopper.Hands.Fold();
            return shopper.Arms.Folded && Basket() is { Z: > 0.2f, X: > -0.1f and < 0.1f };
        }, 60));
        Assert.False(shopper.Arms.Reaching);
        shopper.Play(Walker.WaveState);
        shop.Wait(0.8f);
        Assert.False(shopper.Arms.Folded);
        Assert.True(Basket().X < -0.15f, $"{Basket()}");
    }

    /// <summary>A card would lie in the dark, under the shade of whoever bends down for it.</summary>
    [Fact]
    public void What_has_fallen_lies_over_the_shadows_on_the_floor()
    {
        using var shop = new PaperShop();
        foreach (var product in PaperShop.Catalog.Products)
        {
            var (at, turn) = Stowed.OnFloor(product, default);
            var top = at.Y + Vector3.Transform(product.Center, turn).Y + Maths.Reach(product.Size, Matrix4x4.CreateFromQuaternion(turn)).Y / 2;
            Assert.True(top > BodyPool.ShadowHeight * Grown.Scale, $"{product.Id}: {top} metres");
        }
    }

    /// <summary>Whoever stood behind somebody else's head is solid by the time they are served, however fast the evening goes.</summary>
    [Fact]
    public void People_turn_solid_as_fast_as_they_walk()
    {
        using var shop = new SmallShop();
        var sheer = new Sheer(static _ => { });
        Time.Scale = 4;
        // Once towards see-through and once back: seven frames must be enough for either way at
        // four times the speed.
        for (var goal = 1; goal >= 0; goal--)
        {
            for (var frame = 0; frame < 7; frame++)
            {
                shop.Wait(0.03f);
                sheer.Step(goal, static material => material);
            }
            Assert.Equal(goal, sheer.Share);
        }
    }
}
