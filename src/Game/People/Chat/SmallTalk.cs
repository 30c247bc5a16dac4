namespace Pennyway;

/// <summary>Has somebody answer a tap, a shopper or the child beside them:
/// they turn round, wave and say what is on their mind. Now and then it does the shop good.</summary>
public sealed class SmallTalk(ShopDirector shop) : Feature(shop)
{
    const float GreetSeconds = 2.4f;
    const float GreetEvery = 12;                                          // seconds
    const float RewardEvery = 25;                                         // seconds
    const float OpenUpChance = 0.4f;                                      // of those who are asked
    const int RewardsADay = 4;
    const int MostTipSteps = 4;                                           // of a tip
    const float ChildHeight = 0.62f;                                      // of a grown-up

    readonly HashSet<Shopper> thanked = [], wished = [];
    float rewardedAt = -100;

    public override void Morning()
    {
        thanked.Clear();
        wished.Clear();
    }

    /// <summary>Begins a chat with whoever is under the finger; true: somebody before that distance answered.</summary>
    public bool Begin(Ray ray, float before, bool atTill)
    {
        if (!Shop.Roaming || Shop.Guided || Along(ray, before, !atTill, out var child) is not { } shopper) return false;
        string line;
        if (child != null)
        {
            if (Time.Now - child.GreetedAt < GreetEvery) return false;
            child.Greet(View.Node.Position, GreetSeconds);
            line = Pick(ChatLines.Kid);
        }
        else
        {
            if (Time.Now - shopper.Attention.LastAt < GreetEvery) return false;
            if (!shopper.Attention.Greet(View.Node.Position, GreetSeconds)) return false;
            line = LineOf(shopper);
        }
        People.Say(child ?? (Component)shopper, line, GreetSeconds);
        Pop();
        Haptics?.Play(HapticType.Light);
        Thank(shopper, (child?.Node ?? shopper.Node).Position + new Vector3(0, 1.8f * (child == null ? 1 : ChildHeight), 0));
        return true;
    }

    void Pop() => Sounds.Cue("chat_pop", 0.34f, Synth.About(0.94f, 1.1f));

    /// <summary>Has one of the staff look up and wave.
    /// Answers the word they have for it, or none from whoever serves or carries and goes on working.</summary>
    public string? Greet(Worker worker)
    {
        if (Time.Now - worker.Attention.LastAt < GreetEvery || !worker.Attention.Greet(View.Node.Position, GreetSeconds)) return null;
        return Pick(Chance(0.25f) ? ChatLines.Staff : LinesOf(worker.Data.role));
    }

    static string[] LinesOf(StaffRole role) => role switch
    {
        StaffRole.Stocker => ChatLines.Stocker,
        StaffRole.Cashier => ChatLines.Cashier,
        StaffRole.Manager => ChatLines.Manager,
        StaffRole.Barista => ChatLines.Barista,
        StaffRole.Clerk => ChatLines.Clerk,
        StaffRole.Janitor => ChatLines.Janitor,
        StaffRole.Guard => ChatLines.Guard,
        _ => ChatLines.Staff,
    };

    /// <summary>Has the postman answer on his way; false when he has just done so.</summary>
    public bool Greet(Postman postman)
    {
        if (Time.Now - postman.Attention.LastAt < GreetEvery || !postman.Attention.Greet(View.Node.Position, GreetSeconds)) return false;
        People.Say(postman, Pick(ChatLines.Post), GreetSeconds);
        Pop();
        return true;
    }

    /// <summary>Whether somebody is nearer than that, be it a shopper, one of the staff or a thief:
    /// what is behind them isn't meant.</summary>
    public bool StandsBefore(Ray ray, float distance)
    {
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (!body.Walker.Alive || ShopFloors.At(body.Node.Position.Y) != Shop.ViewFloor) continue;
            if (body.Walker.Meets(ray, out var away) && away < distance) return true;
        }
        return Along(ray, distance, inLine: true, out _) != null;         // a child
    }

    // The nearest shopper under the finger; `child`: it is the little one beside them.
    Shopper? Along(Ray ray, float before, bool inLine, out Tagalong? child)
    {
        Shopper? found = null;
        child = null;
        foreach (var shopper in People.Shoppers)
        {
            if (!shopper.Alive || ShopFloors.At(shopper.Node.Position.Y) != Shop.ViewFloor) continue;
            if (!inLine && Shop.MainTill.Line.Has(shopper)) continue;
            if (shopper.Meets(ray, out var away) && away < before) (found, child, before) = (shopper, null, away);
            if (shopper.Companion?.Get<Tagalong>() is { } little && Walker.Meets(little.Node, ray, out away) && away < before)
                (found, child, before) = (shopper, little, away);
        }
        return found;
    }

    string LineOf(Shopper shopper)
    {
        if (shopper.Paid) return Pick(ChatLines.Bye);
        if (Shop.Day.Prepping) return Pick(ChatLines.Waiting);
        if (Shop.Tills.All.Any(till => till.Line.Has(shopper)) && Chance(0.6f)) return Pick(ChatLines.Queue);
        if (Shop.Lamps.Gloom > 0.4f && Chance(0.6f)) return Pick(ChatLines.Dark);
        if (shopper.Wants.FirstOrDefault(product => !People.Sells(product)) is { } closed && Chance(0.7f))
            return Tr.F("{0} var mı?", closed);
        if (shopper.Wants.FirstOrDefault(SoldOut) is { } gone && Chance(0.75f))
            return Tr.F(Chance(0.5f) ? "{0} bitmiş galiba." : "{0} rafı boşalmış.", gone);
        if (Shop.Sayings.Next(shopper, OpenUpChance) is { } line) return line;

        return Dice.Free.Value() switch
        {
            < 0.25f => Pick(ChatLines.ByHour(Shop.Clock.Hour, between: ChatLines.Day)),
            < 0.5f => Pick(ChatLines.Shop),
            < 0.68f => Pick(ChatLines.Outside(Shop)),
            < 0.84f when Shop.Cat.Alive => Pick(ChatLines.Cat),
            _ => Wish(shopper),
        };
    }

    // What the shop may soon sell.
    string Wish(Shopper shopper)
    {
        if (Shop.Sales.WishFor() is not { } product || !Chance(0.6f)) return Pick(ChatLines.Shop);
        if (wished.Add(shopper)) People.Hope(shopper, product, show: false);
        return Tr.F("{0} var mı?", product);
    }

    bool SoldOut(ProductDefinition product)
    {
        var labelled = false;
        foreach (var unit in Grid.Shelves)
            foreach (var section in unit.Sections)
            {
                if (section.Product != product) continue;
                if (section.Count > 0) return false;
                labelled = true;
            }
        return labelled;
    }

    static bool Chance(float share) => Dice.Free.Value() < share;

    string Pick(string[] lines) => Shop.Sayings.Answer(lines);

    // The day's first chat is good for the shop's name, later ones may bring a tip.
    void Thank(Shopper shopper, Vector3 over)
    {
        var data = State.Data;
        if (data.chatDay != State.Day) (data.chatDay, data.chatRewards) = (State.Day, 0);
        if (!thanked.Add(shopper) || Time.Now - rewardedAt < RewardEvery || data.chatRewards >= RewardsADay)
        {
            WorldFx.Hearts(over, Catalog.Heart, 1);
            return;
        }
        rewardedAt = Time.Now;
        var first = data.chatRewards == 0;
        if (!first && !Chance(0.4f))
        {
            WorldFx.Hearts(over, Catalog.Heart, 2);
            return;
        }
        data.chatRewards++;
        State.MarkDirty();
        if (first)
        {
            WorldFx.Hearts(over, Catalog.Heart, 3);
            Shop.Reputation.Add(1);
            Gain(Tr.F("+{0} itibar", 1));
            Sounds.Sparkle();
            Hud.Toast(Tr.Get("Günün ilk sohbeti: itibar +1"));
            return;
        }
        var tip = Tips.Step * Dice.Free.Range(1, MostTipSteps + 1);
        Shop.Purse.Earn(tip, MoneyReason.Tip, over);
        Shop.Report(Deeds.GetTip);
        Gain(Tr.F("+{0} bahşiş", Money.Format(tip)));
        CoinFx.Pop(over + new Vector3(0, 0.05f, 0) + 0.22f * View.Node.Right);

        void Gain(string words) => WorldFx.Float(words, over + new Vector3(0, 0.35f, 0), new(0.95f, 0.7f, 0.25f), Catalog.Font, 0.8f);
    }
}
