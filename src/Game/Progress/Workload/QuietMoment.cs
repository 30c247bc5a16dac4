namespace Pennyway;

/// <summary>What to tell while nobody waits for the player:
/// in the first days the shop says what is lovely to do meanwhile, one thing at a time.</summary>
public sealed class QuietMoment(ShopDirector shop) : Feature(shop)
{
    const int FirstDay = 2;
    const int LastDay = 6;
    const float CalmSeconds = 4;
    const float SecondsApart = 50;                                        // seconds from one to the next

    // Each is told once in a shop's life, where it can be done at once.
    static readonly (string Key, string Text, Func<ShopDirector, Vector3?> Place)[] things =
    [
        ("quiet_cat", "Kasada kimse yok: {cat}'i okşa, mırlasın", Cat),
        ("quiet_hello", "Bir komşuna dokun, selam versin", Neighbour),
    ];

    float calmSince = -1, next;

    static Vector3? Cat(ShopDirector shop) => shop.Cat is { Alive: true, AtHome: true } cat ? cat.OverHead : null;
    // None once somebody answers.
    static Vector3? Neighbour(ShopDirector shop)
    {
        var shoppers = shop.People.Shoppers;
        if (shop.Mode != ShopMode.Roam || shoppers.Any(one => one is { Alive: true, Attention.Given: true })) return null;
        var free = shoppers.FirstOrDefault(one => one is { Alive: true, Paid: false, AtTill: false } && one.Node.Position.Z < -1);
        return free?.Node.Position + HeadSigns.AboveHead;
    }

    bool Calm => Shop.Day.Trading && Shop.ViewFloor == 0 && Shop.Mode is ShopMode.Roam or ShopMode.Till && NobodyWaits && NothingShows;

    bool NobodyWaits =>
        !Shop.Till.Serving.Alive && Shop.Tills.WaitingForPlayer(arrived: false) == 0 && !Shop.Features.WantHands;

    bool NothingShows => !Hud.ModalOpen && !Hud.Telling && !Camera.Busy;

    public override void Step()
    {
        if (!Calm) calmSince = -1;
        else if (calmSince < 0) calmSince = Time.Real;
    }

    public override bool Hint()
    {
        if (State.Day is < FirstDay or > LastDay || calmSince < 0 || Time.Real < MathF.Max(calmSince + CalmSeconds, next)) return false;
        foreach (var (key, text, place) in things)
        {
            if (State.Seen(key) || place(Shop) is not { } there || Shop.ScreenPoint(there) is not { } at) continue;
            if (at.X < 0.2f * Screen.Width || at.X > 0.8f * Screen.Width) continue;
            if (!Shop.Hints.Tell(key, 0, Tr.Get(text), () => place(Shop) is { } now ? Shop.ScreenPoint(now) : null, button: false))
                continue;
            next = Time.Real + SecondsApart;
            return State.Once(key);
        }
        return false;
    }
}
