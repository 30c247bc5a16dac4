namespace Pennyway.Tests.InProgress;

/// <summary>The next goal in a running shop; how it is picked stands in `GoalTests`.</summary>
public class NextGoalTests
{
    const string Shelf = ",\"fixtures\":[{\"fixture\":\"wall_shelf\",\"cell\":0,\"atWall\":true}]";

    /// <summary>A player who saves for something must not see it grow dearer, also while the goods for it are still missing.</summary>
    [Fact]
    public void The_price_of_the_next_goal_stays_as_it_is_while_the_purse_fills()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(2, Shelf));
        shop.Play();
        var director = shop.Director;
        foreach (var (section, good) in director.Grid.Units.SelectMany(unit => unit.Sections).Zip(director.Catalog.Products))
            section.Restore(good, 1);
        director.Purse.Spend((int)director.Purse.Coins - 5_000, MoneyReason.Cheat);
        HashSet<(string Goal, string Price)> told = [];
        for (; director.Purse.Coins < 40_000; director.Purse.Earn(1_000, MoneyReason.Cheat))
        {
            shop.Wait(5.5f);                        // the goal is chosen anew every few seconds
            var next = MarketGoals.Next(director.NextGoal.Seen);
            if (next.Cost == 0) continue;           // until it is in reach there is something for the hands
            told.Add((next.Id, Shown("Value")!.Split(" / ")[^1]));
        }
        Assert.NotEmpty(told);
        Assert.Distinct(told.Select(one => one.Goal));
    }

    /// <summary>Else what the shop saves for moved up, and back under the finger that left the card.</summary>
    [Fact]
    public void The_next_goal_keeps_its_place_behind_a_card()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(2, Shelf));
        shop.Play();
        shop.Until(Shown, 10, "the goal");
        shop.Director.Calendar.OpenCard();
        shop.Wait(1);
        Assert.True(shop.Director.Hud.ModalOpen && Shown());

        static bool Shown() => World.Find("Aim") is { Active: true };
    }

    /// <summary>Whoever reached for "Feed the cat" was told about a licence.</summary>
    [Theory]
    [InlineData(1 / 60f), InlineData(0.4f)]                               // also where frames are long
    public void The_next_goal_stays_while_a_hand_is_near_and_a_tap_means_what_it_saw(float frame)
    {
        using var shop = new LiveShop(LiveShop.SaveOf(2, Shelf));
        shop.Play();
        var director = shop.Director;
        foreach (var (section, good) in director.Grid.Units.SelectMany(unit => unit.Sections).Zip(director.Catalog.Products))
            section.Restore(good, 9);
        shop.Wait(6);
        var wanted = MarketGoals.Next(director.NextGoal.Seen);
        Assert.Equal(GoalKind.Decor, wanted.Kind);

        director.Purse.Spend((int)director.Purse.Coins - 1_050, MoneyReason.Cheat);
        var pill = CardKit.ScreenRect((RectNode)World.Find("Aim")!).Center;
        for (var i = 0; i < 20; i++)
        {
            InputPhase.Posted.Add(new(DeviceEventKind.Move, At: pill + new Vector2(40 + i, -30)));
            shop.Wait(0.5f);
            Assert.Equal(wanted.Title, Shown("Title"));
        }
        Assert.StartsWith(Money.Whole(1_000) + " / ", Shown("Value"), StringComparison.Ordinal);       // as in the purse

        Assert.True(shop.Host.Until(() => Shown("Title") != wanted.Title, 10, frame));                      // the mouse only lies there
        Press(DeviceEventKind.Press);
        Press(DeviceEventKind.Release);
        shop.Until(() => director.Hud.ModalOpen, 2, "the card");
        List<Label> card = [];
        director.Hud.OpenCard!.Gather(card, inactive: false);
        Assert.Contains(card, label => label.Text == wanted.Title);

        void Press(DeviceEventKind kind)
        {
            InputPhase.Posted.Add(new(kind, At: pill));
            shop.Host.Wait(frame, frame);
        }
    }

    /// <summary>The advice to feed the cat must not come and go with each of her walks.</summary>
    [Fact]
    public void A_cat_on_a_walk_is_hungry_all_the_same()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3, LiveShop.Shelves));
        shop.Play();
        var director = shop.Director;
        director.Cat!.Walks.Wander();
        shop.Until(() => !director.Cat.AtHome, 60, "her walk");
        Assert.Contains(director.NextGoal.Hands.OpenGoals(), static hand => hand.Goal.Id == "cat_food");
        director.NextGoal.Hands.OpenGoals().First(static hand => hand.Goal.Id == "cat_food").Go();
        shop.Until(() => director.CatCare.Bond.FedToday, 5, "her meal");
        Assert.DoesNotContain(director.NextGoal.Hands.OpenGoals(), static hand => hand.Goal.Id == "cat_food");
    }

    /// <summary>All staples have found their place, and crisps lie ready for what is still bare.</summary>
    [Fact]
    public void A_goal_that_still_stands_there_is_not_told_to_be_done()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3, Shelf + ",\"licenses\":[\"snacks\"]"));
        shop.Play();
        var (director, title) = (shop.Director, Tr.F("Doldur: {0}", shop.Director.Catalog.Unit("wall_shelf")!));
        shop.Until(() => Shown("Title") == title && MarketGoals.Next(director.NextGoal.Seen).Kind == GoalKind.Stock, 20, "an empty shelf");
        var kind = director.Catalog.Unit("wall_shelf")!;
        var shelves = director.Grid.Units.Where(unit => unit.Kind == kind).Append(director.Grid.Place(kind, director.Grid.FirstFree(kind, 0))!);
        foreach (var (section, good) in shelves.SelectMany(unit => unit.Sections).Zip(["pasta", "rice", "flour", "sugar", "salt", "beans"]))
            section.Restore(director.Catalog.Product(good)!, 10);
        director.State.Add(director.Catalog.Product("chips")!, 9);
        for (var i = 0; i < 12; i++)
        {
            shop.Wait(0.5f);
            Assert.Equal(title, Shown("Title"));
            Assert.DoesNotContain(title, shop.Toast ?? "", StringComparison.Ordinal);
        }
    }

    /// <summary>Flowers for the window can wait.</summary>
    [Fact]
    public void In_the_morning_goods_that_lie_ready_go_on_their_bare_shelf_first()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(2, Shelf));
        shop.Play();
        var director = shop.Director;
        var pasta = director.Catalog.Product("pasta")!;
        foreach (var section in director.Grid.Units.SelectMany(unit => unit.Sections)) section.Restore(pasta, 0);
        Assert.NotEqual("fill_wall_shelf", MarketGoals.Next(director.NextGoal.Seen).Id);
        director.State.Add(pasta, pasta.BoxSize);
        Assert.Equal("fill_wall_shelf", MarketGoals.Next(director.NextGoal.Seen).Id);
    }

    /// <summary>New goods take any free place as long as their aisle has no shelf of its own.</summary>
    [Fact]
    public void New_goods_go_on_a_free_place_also_under_another_sign()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3, Shelf));
        shop.Play();
        var director = shop.Director;
        var shelf = director.Grid.Units.First(unit => !unit.IsTill);
        foreach (var (section, good) in shelf.Sections.Zip(["pasta", "rice"])) section.Restore(director.Catalog.Product(good)!, 10);
        director.State.Add(director.Catalog.Product("chips")!, 9);
        Assert.Equal("fill_wall_shelf", MarketGoals.Next(director.NextGoal.Seen).Id);

        var kind = director.Catalog.Unit("wall_shelf")!;
        var snacks = director.Grid.Place(kind, director.Grid.FirstFree(kind, 0))!;
        foreach (var (section, good) in snacks.Sections.Zip(["crackers", "cookies", "nuts", "popcorn"]))
            section.Restore(director.Catalog.Product(good)!, 10);
        Assert.NotEqual("fill_wall_shelf", MarketGoals.Next(director.NextGoal.Seen).Id);         // they belong beside their like
    }

    /// <summary>The lamps along the coast can be paid once wages and electricity are.</summary>
    [Fact]
    public void What_the_shop_saves_for_is_not_ready_while_it_would_cost_tonights_wages()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(5, Shelf
            + ""","level":13,"dream":"project_promenade_lights","staff":[{"role":0,"name":"Deniz","wage":9000}]"""));
        shop.Play();
        var (director, dream) = (shop.Director, MarketGoals.Dream(shop.Director.NextGoal.Seen));
        Assert.Equal("project_promenade_lights", dream.Id);
        var tonight = director.Hiring.WagesDue + director.Features.Power;
        Assert.True(tonight >= 9_000);
        director.Purse.Give(dream.Cost + tonight - (int)director.Purse.Coins - 100, MoneyReason.Cheat);
        Assert.InRange(director.NextGoal.WayTo(dream).Fill, 0.9f, 0.9999f);
        director.Purse.Give(100, MoneyReason.Cheat);
        Assert.Equal(1, director.NextGoal.WayTo(dream).Fill);
    }

    /// <summary>The shelves were still bare when the task led to the sign, and its tap opened the doors.</summary>
    [Fact]
    public void A_task_for_a_chore_leads_to_any_but_the_sign_that_opens_the_shop()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(4, LiveShop.Shelves));
        shop.Play();
        var (director, record) = (shop.Director, shop.Director.State.Routines);
        (record.morningDay, record.morning) = (4, [RoutineIds.Sign]);
        shop.Until(() => director.Routines.Offered.Contains(RoutineIds.Sign), 10, "the sign");
        Assert.Null(director.NextGoal.Hands.WayTo(Deeds.DoRoutine));
        record.morning = [RoutineIds.Sign, RoutineIds.Box];
        shop.Until(() => director.Routines.Offered.Contains(RoutineIds.Box), 10, "the day's box");
        director.NextGoal.Hands.WayTo(Deeds.DoRoutine)!();
        shop.Wait(2);
        Assert.Equal((MarketMode.Routine, true), (director.Mode, director.Day.Prepping));
    }

    // What stands on the goal's pill.
    static string? Shown(string label)
    {
        List<Label> labels = [];
        World.Find("Aim")?.Gather(labels, inactive: false);
        return labels.Find(one => one.Node.Name == label)?.Text;
    }
}
