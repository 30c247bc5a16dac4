namespace Pennyway;

/// <summary>Meeting a neighbour: a handshake, a look at what one of them has bought, some words to and fro, a laugh, and goodbye.</summary>
public sealed class NeighbourChat(Shopper guest)
{
    // Seconds from the moment both stand there
    const float ShakeAfter = 0.9f;
    const float TalkAfter = 2.1f;
    const float PutAwayAfter = TalkAfter + 1.7f;                          // what was shown is back in the basket: hands talk
    const float LaughAfter = 7.6f;
    const float PartAfter = 9.3f;

    const float TurnSeconds = 1.5f;                                       // seconds that one speaks
    const float GoodbyeSeconds = 1.1f;
    const float GuestLater = 0.25f;                                       // seconds that the guest laughs and waves after the host
    const float MeetsAgainAfter = 15;                                     // seconds from one meeting to the next
    const float StepUpSeconds = 4;                                        // seconds that somebody may still stand in between
    const float CloseEnough = 0.1f;                                       // metres from the place that nobody minds
    const float TooFar = 0.6f;                                            // metres from the place, from which on something else leads away
    const float AlmostThere = 1.6f;                                       // metres from one to the other
    const float TellChance = 0.5f;                                        // chance to hear a word of it
    const float GreetChance = 0.3f;                                       // chance to hear at least a greeting; the others chat too low
    const float OutToRoom = 48;                                           // degrees that both turn to the room
    const float BowShare = 0.3f;                                          // how far heads bow to what is shown
    const float ShakeHeight = 0.04f;                                      // metres
    const float ShakeBeat = 15;                                           // radians a second

    // Metres from the middle between both
    static readonly Vector3 shakeAt = new(-0.07f, 0.62f, -0.11f);
    static readonly Vector3 takenAt = new(0, 0.53f, -0.1f);

    // Metres before the body: both times between them
    static readonly Vector3 shownByHost = new(-0.14f, 0.57f, 0.28f);
    static readonly Vector3 shownByGuest = new(0.2f, 0.57f, 0.3f);

    static readonly Dictionary<string, string> smallTalk = new()
    {
        ["Ne var ne yok?"] = "İyilik, sağlık!",
        ["Bu akşam çaya gelsene!"] = "Börek varsa gelirim!",
        ["Ne şıksın bugün!"] = "Sen de öyle!",
        ["Akşama ne pişiriyorsun?"] = "Dolap ne derse onu!",
        ["Dizi bitti, çok ağladım."] = "Dur, sonunu söyleme!",
        ["Seni gördüğüm iyi oldu!"] = "Ben de seni arayacaktım!",
        ["Anahtarını buldun mu?"] = "Cebimdeymiş!",
        ["Duydun mu? Evleniyorlarmış!"] = "Sonunda!",
        ["Listeyi evde unuttum."] = "Ezberden al işte!",
        ["Tavlaya var mısın?"] = "Yenilmeye hazır ol!",
        ["O tarifi ne zaman vereceksin?"] = "Sır o, sır!",
        ["Üst komşu yine matkap açmış."] = "Bir raf daha mı takıyor?",
        ["Sen de mi buradasın?"] = "Başka nerede olacağım!",
        ["Seni kırk kere aradım!"] = "Telefon sessizdeymiş!",
        ["Kapıma kek bırakan sen miydin?"] = "Beğendin mi bari?",
    };

    float metAt = -100;
    bool met, shows;

    public bool Chatting { get; private set; }
    bool HandFree => !guest.Hands.Right.Thing.Alive;                      // from a far till people come with the bag in it
    public bool Possible => !met && Sociable;
    public bool PossibleAgain => Time.Now - metAt > MeetsAgainAfter && Sociable;
    bool Sociable => !guest.Leisure.Awaited && !guest.People.Closed && !guest.Vip && !guest.Companion.Alive && !guest.ExitedShop;

    /// <summary>Chats with a neighbour, once a visit but for whoever has an appointment.
    /// Who `begins` waits for somebody to come over; others only join who waits already.</summary>
    public IEnumerator WithNeighbour(bool begins)
    {
        var meeting = guest.People.Meetings.Of(guest);
        if (meeting == null && !Possible) yield break;
        meeting ??= guest.People.Meetings.For(guest);
        if (meeting != null) meeting.Join(guest);
        else if (begins) meeting = guest.People.Meetings.Begin(guest);
        if (meeting == null) yield break;
        met = Chatting = true;
        try { yield return Meet(meeting); }
        finally
        {
            (Chatting, metAt) = (false, Time.Now);
            PutAway();
            meeting.End();
        }
        if (meeting.Clock < 0) yield return guest.Around.Word.Have();     // nobody came: there is the staff
    }

    IEnumerator Meet(Meeting meeting)
    {
        yield return ComeTo(meeting);
        var host = meeting.Host == guest;
        yield return guest.Face(host && meeting.Guest == null ? new(0.35f, 0, -1) : ToNeighbour(host));
        meeting.OnArrived(guest);
        yield return AwaitNeighbour(meeting);
        if (meeting.Clock < 0 || meeting.Other(guest) is not { } other) yield break;

        guest.Run(guest.Face(ToNeighbour(host)));
        meeting.Topic ??= NewTopic();
        if (host && guest.People.Say(guest, Tr.Get(meeting.Topic), 1.7f)) guest.People.Shop?.Sayings.NoteTold(meeting.Topic);
        guest.Head.Nod();
        var (turn, shook, laughed, later) = (-1, false, false, host ? 0 : GuestLater);
        while (meeting.Clock < PartAfter + later && !meeting.Over && other.Alive)
        {
            var now = meeting.Clock;
            if (now > LaughAfter + later)
            {
                if (!laughed) LaughTogether(hearts: host);
                laughed = true;
            }
            else if (now > TalkAfter)
            {
                ShowBought(meeting, other, first: turn < 0);
                var next = (int)((now - TalkAfter) / TurnSeconds);
                var hostsTurn = next % 2 == 0;
                if (next != turn) TalkOrNod(speaks: hostsTurn == host);
                turn = next;
            }
            else if (now > ShakeAfter)
            {
                ShakeHands(meeting, other, first: !shook);
                shook = true;
            }
            yield return null;
        }
        guest.Arms.LetGo();
        PutAway();
        if (host) guest.Play(Shopper.WaveState);
        else
        {   // whose waving hand is on the neighbour's side would reach into their face
            guest.Head.Smile(GoodbyeSeconds);
            guest.Head.Nod(2, 11);
        }
        yield return Wait.Seconds(host ? GoodbyeSeconds : 0.7f);
        guest.Play(Shopper.IdleState);
    }

    // Whoever passes between both keeps them apart no longer than that.
    IEnumerator ComeTo(Meeting meeting)
    {
        var place = meeting.PlaceOf(guest);
        yield return guest.WalkTo(place);
        if (Crowd.Apart(place, guest.Node.Position) is not (> CloseEnough and < TooFar)) yield break;
        var ends = Time.Now + StepUpSeconds;
        while (!meeting.Over && Time.Now < ends && Crowd.Taken(place, guest.Node, Shopper.TakenAside)) yield return null;
        if (!meeting.Over) yield return guest.WalkTo(place);
    }

    // Empty: nobody else hears what they talk about.
    string NewTopic()
    {
        var told = Dice.Free.Value() < TellChance ? guest.People.Shop?.Sayings.New(smallTalk.Keys) : null;
        if (told != null) return told;
        return Dice.Free.Value() < GreetChance ? "Merhaba!" : "";
    }

    void ShakeHands(Meeting meeting, Shopper other, bool first)
    {
        var shake = new Vector3(0, ShakeHeight * MathF.Sin((meeting.Clock - ShakeAfter) * ShakeBeat), 0);
        if (HandFree && other.Chat.HandFree) guest.Arms.HandTo(meeting.Middle + shakeAt + shake, 0.12f, looks: 0);
        else if (first) guest.Head.Nod(2, 9);
        if (!first || meeting.Host == guest) return;
        var answer = meeting.Topic == "" ? "" : Tr.Get(smallTalk.GetValueOrDefault(meeting.Topic!, "Selam!"));
        guest.People.Say(guest, answer, 1.9f);
    }

    // The guest's, or the host's if the guest has nothing yet; the other one takes a look at it.
    void ShowBought(Meeting meeting, Shopper other, bool first)
    {
        var host = meeting.Host == guest;
        if (first) shows = !(host && other.Carried.Count > 0) && guest.Admired.TakeOut(host ? shownByHost : shownByGuest, BowShare);
        else if (meeting.Clock > PutAwayAfter) PutAway();
        else if (other.Chat.shows) guest.Arms.HandTo(meeting.Middle + takenAt, 0.12f, BowShare);
    }

    void PutAway()
    {
        if (shows) guest.Admired.IntoBasket();
        shows = false;
    }

    // Looks to whoever comes over, and round the room until somebody does; goes when others come to stand behind.
    IEnumerator AwaitNeighbour(Meeting meeting)
    {
        var looks = Time.Now;
        while (meeting.Clock < 0 && !meeting.Over && !meeting.InVain && MayStillCome(meeting) && HasPatience(meeting))
        {
            if (meeting.Other(guest) is { } coming) guest.Bearing.LookTo(coming.Node.Position, 0.3f);
            else if (Time.Now > looks)
            {
                looks = Time.Now + 2.4f;
                guest.Bearing.LookTo(guest.Node.Position + new Vector3(Dice.Free.Range(-2f, 2f), 0, -1.5f), 1.6f);
            }
            yield return null;
        }
    }

    bool MayStillCome(Meeting meeting) => meeting.Other(guest) is { } other ? other.Alive : guest.People.Meetings.Suits(meeting.Middle);

    // Whoever has been there for long already waits only for somebody who is about to arrive.
    bool HasPatience(Meeting meeting) =>
        !guest.Around.Outstays || meeting.Other(guest) is { } other && Crowd.Apart(other.Node.Position, guest.Node.Position) < AlmostThere;

    // Whoever listens shifts from foot to foot.
    void TalkOrNod(bool speaks)
    {
        guest.Play(speaks ? Shopper.TalkState : Shopper.SwayState);
        if (speaks) guest.Head.Smile(TurnSeconds);
        else guest.Head.Nod(2, 9);
    }

    void LaughTogether(bool hearts)
    {
        guest.Head.Beam(PartAfter - LaughAfter);
        guest.Play(Shopper.LaughState);
        if (hearts) guest.Hearts(1, 0.09f);
    }

    // To each other, and a little to the room. The host stands on the left.
    static Vector3 ToNeighbour(bool host)
    {
        var side = host ? 1 : -1;
        return Vector3.Transform(side * Vector3.UnitX, Maths.Euler(0, side * OutToRoom, 0));
    }
}
