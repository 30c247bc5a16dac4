namespace Pennyway;

/// <summary>How much the player has on their hands, which decides whether there is time for a lesson,
/// and for what wants to be looked at.</summary>
public sealed class Workload(ShopDirector shop) : Feature(shop)
{
    const int LongLine = 4;                                               // people
    const float CalmSeconds = 4;                                          // seconds of calm between shoppers, before a scene begins
    const float ScenesApart = 25;                                         // seconds from one scene to the next between them
    const float CalmSecondsAlone = 2;                                     // the same, while the door is closed
    const float ScenesApartAlone = 6;

    float calmSince = -1, lastScene = float.NegativeInfinity;             // real time
    Vector2 hand;                                                         // where the pointer was in the last frame

    /// <summary>Whether only the player takes money.</summary>
    public bool Alone => !Shop.MainTill.AutoServe && !Shop.Staff.Works(StaffRole.Cashier);

    /// <summary>Whether a long line waits for the player, because nobody else takes money.</summary>
    public bool LineWaits => Alone && Shop.Tills.WaitingForPlayer(arrived: true) >= LongLine;

    /// <summary>Whether the line is long, or something else wants a hand: lessons wait.</summary>
    public bool HandsFull => LineWaits || Alone && Shop.Features.WantHands;

    /// <summary>Whether a letter or a newspaper may come by itself: while nobody waits for the player,
    /// and with some air after the last one. Whoever ends the day sees first what is left of it.</summary>
    public bool SceneMayCome
    {
        get
        {
            if (Shop.Joy.Celebrating || Shop.Reputation.Shines || Hud.ModalOpen || Shop.InMenu || Shop.PopupUp) return false;
            if (Shop.Book.Due) return Shop.Mode == ShopMode.Idle;
            if (!Shop.Quiet) return false;                                // upstairs nobody counts the calm
            var (breath, apart) = Shop.Day.ShoppersIn ? (CalmSeconds, ScenesApart) : (CalmSecondsAlone, ScenesApartAlone);
            return calmSince >= 0 && Time.Real >= calmSince + breath && Time.Real >= lastScene + apart;
        }
    }

    public override void Step()
    {
        if (Shop.Joy.Celebrating || Hud.ModalOpen) lastScene = Time.Real;
        var calm = Shop.Quiet && !Camera.Busy && !Spoken && !AtWork && !Wanted;
        if (!calm) calmSince = -1;
        else if (calmSince < 0) calmSince = Time.Real;
        hand = Pointer.At;
    }

    // Whether a finger is busy or a mouse on its way to something, or the hands are full.
    bool AtWork => Pointer.Down || Pointer.At != hand || State.HeldBox != null;

    // The cat shows a new place in the morning: a card would end her words.
    bool Spoken => Shop.Day.Prepping && Hud.Coaching;

    bool Wanted => Shop.Day.ShoppersIn && (SomebodyPays || Shop.Features.WantHands);

    // At a till, or on the way there; at staffed tills nobody waits for the player.
    bool SomebodyPays => (Shop.MainTill.AutoServe ? Shop.Tills.WaitingAlone : Shop.Tills.WaitingForPlayer(arrived: false)) > 0;
}
