/*
 * Decides who on the street speaks to whom, and what they say. People calls Social about four
 * times a second; it hands each pair that may be greeted to Pass, which lets Greet start a chat or
 * puts both off for a while through MetAt. Hail, Remark, Say and StandsInWay answer single
 * questions about the same pool. The fields lastHello, lastTalk and lastBubble are shared by
 * everybody, so lines don't repeat at once and bubbles don't crowd.
 */
namespace Pennyway;

// How neighbours meet on the street: they greet each other, make way, and have a good word for the shop.
partial class StreetLife
{
    const float LookersApart = 1;                                         // metres along the window for each who looks in

    static readonly (string Asks, string Answers)[] smallTalk =
    [
        ("Ne var ne yok?", "İyilik, sağlık!"), ("Vapuru kaçırdın mı?", "O beni kaçırdı!"), ("Pazardan mı böyle?", "Kollarım uzadı, görmüyor musun?"),
        ("Maç kaç kaç bitti?", "Hiç sorma, bir çay ısmarla."), ("Kedin nasıl?", "Hâlâ benim koltuğumda!"), ("Yeni ayakkabı mı?", "Daha ilk adımları!"),
        ("Annene selam söyle!", "O da sana dolma yolladı!"),
    ];

    static readonly string[] hellos = ["Merhaba!", "Selam!", "Ne haber?", "Hayırlı günler!"];

    /// <summary>
    /// Early enough that a bubble at time 0 passes the 0.6 s wait in Say.
    /// </summary>
    float lastBubble = -10;
    string lastHello = hellos[0];
    int lastTalk;

    void Social()
    {
        for (int i = 0; i < pool.Count; i++)
            for (int j = i + 1; j < pool.Count; j++)
                if (pool[i].MayBeGreeted && pool[j].MayBeGreeted) Pass(pool[i], pool[j]);
    }

    void Pass(Passerby a, Passerby b)
    {
        Vector3 p = a.Node.Position, q = b.Node.Position;
        // Positive while b is still before a: with a at 0 walking towards +x and b at 3, it is 3;
        // once they have passed each other it is negative.
        float ahead = (q.X - p.X) * MathF.Sign(a.Heading.X);
        float between = MathF.Abs(p.Z - q.Z);
        bool towards = a.Heading.X * b.Heading.X < 0 && ahead is >= 1.4f and <= 3.6f;
        if (!towards || Maths.Parts(RoadMid, p.Z, q.Z) || between > 0.9f) return;
        bool canStop = !Covered((p.X + q.X) / 2) && Time.Now - a.MetAt > 30 && Time.Now - b.MetAt > 30;
        if (canStop && Dice.Free.Value() < (MenuDressing.Showing ? 0.9f : 0.4f))
        {
            Greet(a, b);
            return;
        }
        // Puts the next try off by 8 s, or the dice would be thrown again at every call while they
        // approach. At time 100 the mark becomes 78, and more than 30 s have gone by only after
        // 108. Max keeps a later mark from a real meeting.
        a.MetAt = MathF.Max(a.MetAt, Time.Now - 22);
        b.MetAt = MathF.Max(b.MetAt, Time.Now - 22);
    }

    void Greet(Passerby a, Passerby b)
    {
        if (Dice.Free.Value() < 0.3f)
        {
            // A shift of 1 to 6 among seven talks never lands on the last one: 5 + 4 = 9 gives 2.
            lastTalk = (lastTalk + Dice.Free.Range(1, smallTalk.Length)) % smallTalk.Length;
            a.Meet(b, Tr.Get(smallTalk[lastTalk].Asks), 0.05f);
            b.Meet(a, Tr.Get(smallTalk[lastTalk].Answers), 0.8f);
            return;
        }
        bool glad = shoppers is not { Alive: true, Wet.On: true } && Dice.Free.Value() < 0.3f;
        a.Meet(b, Hello(), 0.05f);
        b.Meet(a, glad ? Tr.Get("Ne güzel bir gün!") : Hello(), 0.8f);
    }

    /// <summary>Has the nearest who passes by the window stop and wave.</summary>
    public void Hail(Vector3 from, float within)
    {
        Passerby? nearest = null;
        foreach (var one in pool)
        {
            if (!one.Alive || !one.MayBeGreeted || one.Node.Position.Z > KerbNear) continue;
            var away = Crowd.Flat(one.Node.Position - from).Length();
            // The radius shrinks to each one found, so the nearest is left at the end; of two
            // equally near, the first stays.
            if (away < within) (nearest, within) = (one, away);
        }
        nearest?.Answer(from);
    }

    /// <summary>A greeting as one says it at this hour, but not what the last one said.</summary>
    public string Hello()
    {
        float hour = shopLight.Alive ? shopLight.Hour : 12;
        var hello = lastHello;
        // When the hour offers nothing, or only what was said last, the loop below draws from
        // hellos. It ends only because hellos holds more than one greeting.
        if (hour is < 11 or > 18.5f && Dice.Free.Value() < 0.6f) hello = hour < 11 ? "Günaydın!" : "İyi akşamlar!";
        while (hello == lastHello) hello = hellos[Dice.Free.Range(0, hellos.Length)];
        // Remembers the untranslated text, which is what the loop compares.
        return Tr.Get(lastHello = hello);
    }

    static readonly string[] praise =
    [
        "Ay, ne şirin dükkân!", "Kolay gelsin!", "Vitrine bak, içim açıldı!", "Vitrine dalıp direğe çarpıyordum!", "Bu dükkân açılalı sokak şenlendi.",
        "Burnum beni içeri çekiyor.",
    ];

    /// <summary>Something that somebody says at the shop window; null: nothing.</summary>
    public string? Remark(Passerby who)
    {
        if (who.Node.Position.Z > KerbNear || !shoppers.Alive || shoppers.Closed || Dice.Free.Value() > 0.3f) return null;
        return shoppers.Shop is { } shop ? shop.Sayings.Shared(praise) : Tr.Get(praise[0]);
    }

    public void Say(Passerby? who, string? line)
    {
        if (!shoppers.Alive || !who.Alive || string.IsNullOrEmpty(line)) return;
        var at = who.Node.Position;
        // A line that comes too soon is dropped, not queued, and doesn't lengthen the wait, since
        // lastBubble is set only after this check.
        if (at.Z > KerbNear || MathF.Abs(at.X - ZebraX) > 9 || Time.Now - lastBubble < 0.6f) return;
        lastBubble = Time.Now;
        shoppers.Say(who, line, 2.2f, shoppers.Wet.On ? HeadSigns.SpeechY : HeadSigns.StreetSpeechY);
        who.Node.Child(HeadSigns.Speech)?.Add(new RoomTag());
    }

    /// <summary>Whether another passer-by stands there already, alone or in a chat.</summary>
    public bool StandsInWay(Passerby who, float x)
    {
        var far = who.Node.Position.Z > RoadMid;
        foreach (var one in pool)
        {
            if (!one.Alive || !one.InWayOf(who)) continue;
            var at = one.Node.Position;
            // Only those on the same side of RoadMid count; somebody exactly 1 m along leaves
            // room.
            if (MathF.Abs(at.X - x) < LookersApart && at.Z > RoadMid == far) return true;
        }
        return false;
    }
}
