/*
 * Runs a demonstration toy on a small table: taps wind it up, and then it walks two rounds. Build
 * makes the table, the robot and its key, and has to run before Tap, which moves the nodes it
 * leaves in toy and key. Tap counts in wound; the fourth turn sets busyUntil, starts Walk and
 * reports to Complete. It also writes the day into Tally.demoDay, from which Craving reads whether
 * people want toys more today.
 */
using static System.MathF;

namespace Pennyway;

/// <summary>A tin robot on a little round table: wound up four times it walks in circles, and toys are asked for all day.</summary>
sealed class WindUpToy(Activities all) : Activity(all, "toy_demo", "star", 1, 2)
{
    const int TurnsToWind = 4;
    const float WalkSeconds = 4;
    const float RestSeconds = 0.4f;
    /// <summary>
    /// The disc on the table ends at 0.458 + 0.005 = 0.463 metres, a millimetre below this. If the
    /// table's shape changes, this must follow, or the feet sink in or float.
    /// </summary>
    const float TableHeight = 0.464f;                                     // metres
    const float CircleRadius = 0.065f;                                    // metres
    const float HopsASecond = 5;
    const float Laps = 2;
    const float ShownCraving = 1.2f;                                      // times as much

    static readonly Vector3 stand = new(-1.97f, 0, -0.42f);

    Node toy = null!, key = null!;
    int wound;
    float busyUntil;

    public override Vector3? Spot => At(stand + new Vector3(0, TableHeight + 0.12f, 0));
    public override bool Ready => Time.Now >= busyUntil;
    public override (int, int)? Steps => (wound, TurnsToWind);

    /// <summary>How much more people want toys: whoever has seen the robot walk wants one.</summary>
    public float Craving => All.Tally.demoDay == Shop.State.Day ? ShownCraving : 1;

    /// <summary>
    /// A half-wound robot starts the new day at nought; busyUntil runs out by itself.
    /// </summary>
    public override void Morning() => wound = 0;

    public override void Build(Node storey)
    {
        Vector3 x = stand;
        var g = new Geo { Skin = new(Shop.Catalog.Toon), BevelFloor = 0.002f };
        g.Color("FFF7EC").Lathe(x, [0.12f, 0, 0.13f, 0.02f, 0.036f, 0.05f, 0.03f, 0.41f, 0.09f, 0.43f], 14);
        g.Color("8ED8B4").Lathe(x + new Vector3(0, 0.43f, 0), [0.16f, 0, 0.16f, 0.03f, 0, 0.03f], 20);
        g.Color("FFD65C").Lathe(x + new Vector3(0, 0.458f, 0), [0.118f, 0, 0.118f, 0.004f, 0, 0.005f], 20);
        g.Stand("DemoTable", storey);
        Shop.Catalog.Shadow(storey, x + new Vector3(0, 0.01f, -0.03f), new(0.44f, 0.36f), round: true, 0.55f);

        // The soles lie at height 0 in the robot's own measure, so the scale makes it bigger
        // without lifting it off the table.
        toy = new Node("Robot", storey) { LocalPosition = Place(0), Scale = new(1.35f) };
        g = new Geo { Skin = new(Shop.Catalog.Toon), BevelFloor = 0.002f };
        foreach (var side in Geo.Sides)
        {
            g.Color("F0806C").Box(0.022f * side, 0.008f, 0, 0.03f, 0.016f, 0.044f, 0.004f);
            g.Box(0.048f * side, 0.055f, 0, 0.016f, 0.05f, 0.022f, 0.006f);
            g.Color("4A4650").Ball(new(0.014f * side, 0.114f, -0.0265f), new(0.007f, 0.008f, 0.004f), 1);
        }
        g.Color("7CC4EE").Box(0, 0.05f, 0, 0.076f, 0.07f, 0.056f, 0.01f);
        g.Box(0, 0.111f, 0, 0.064f, 0.046f, 0.05f, 0.01f);
        g.Color("FFF7EC").Box(0, 0.11f, -0.0255f, 0.05f, 0.03f, 0.003f, 0.002f);
        g.Box(0, 0.052f, -0.0285f, 0.046f, 0.04f, 0.003f, 0.002f);
        g.Color("F0806C").Ball(new(0, 0.05f, -0.031f), new(0.008f, 0.008f, 0.004f), 1);
        g.Color("FFD65C").Tube(new(0, 0.133f, 0), new(0, 0.156f, 0), 0.003f, 5);
        g.Ball(new(0, 0.162f, 0), new(0.009f), 1);
        g.Stand("Tin", toy, turns: true);

        // A node of its own under the robot: it goes along on the walk, yet turns about its own
        // shaft, the X axis.
        key = new Node("Key", toy) { LocalPosition = new(0.04f, 0.055f, 0.01f) };
        g = new Geo { Skin = new(Shop.Catalog.Toon), BevelFloor = 0.002f };
        g.Color("F2C35C").Tube(default, new(0.024f, 0, 0), 0.004f, 5);
        foreach (var side in Geo.Sides) g.Ball(new(0.03f, 0.015f * side, 0), new(0.005f, 0.014f, 0.009f), 1);
        g.Stand("Wings", key, turns: true);
    }

    /// <summary>
    /// The angle is in radians around the table's middle, the hop in metres above its top.
    /// </summary>
    static Vector3 Place(float angle, float hop = 0) =>
        stand + new Vector3(Cos(angle) * CircleRadius, TableHeight + hop, Sin(angle) * CircleRadius);

    public override void Tap()
    {
        var at = Spot!.Value;
        // Finishing the last turn first keeps quick taps on quarter turns; otherwise the next
        // would start from a crooked angle.
        key.StopTweens(finish: true);
        key.TurnBy(new(90, 0, 0), 0.16f).Ease(Ease.OutBack);
        Juice.Squash(toy, 0.12f, 0.2f);
        Shop.Sounds.Vending.Ratchet();
        Shop.Haptics?.Play(HapticType.Selection);
        // Taps one to three show 1/4 to 3/4 and stop here; the fourth goes on and sets the count
        // back.
        if (++wound < TurnsToWind)
        {
            Shop.Hud.ToastNow(Tr.F("Anahtarını çevir: {0}/{1}", wound, TurnsToWind)); // from so far away nobody reads words over it
            return;
        }
        wound = 0;
        // 4 + 0.4 seconds: Ready stays false until the walk is over and the robot has settled.
        busyUntil = Time.Now + WalkSeconds + RestSeconds;
        Shop.Sounds.Street.Toot();
        Walk();
        WorldFx.Twinkle(at, new(0.98f, 0.79f, 0.36f), 5, 1.2f);
        All.Cheer(at, Floor, Tr.Get(Dice.Free.Value() < 0.5f ? "Bak bak, yürüyor!" : "Pili yok mu bunun?"), 1);
        // Asked before demoDay is overwritten, or no show would count as the day's first.
        var first = All.Tally.demoDay != Shop.State.Day;
        All.Tally.demoDay = Shop.State.Day;
        All.Complete(this, 1, at);
        if (first) Shop.Hud.Toast(Tr.Get("Gösteri çok tuttu: bugün herkes oyuncak soracak"));
    }

    // Two rounds, hop by hop, while the key runs down.
    void Walk()
    {
        // Hop 0 differs from -1, so the first step is heard, too.
        var step = -1;
        Tween.Value(0, 1, WalkSeconds, done =>
        {
            // Halfway, at 0.5, that makes 10 hops and one full round.
            var (hops, angle) = (done * WalkSeconds * HopsASecond, done * Laps * Tau);
            var sway = Sin(hops * PI);
            toy.LocalPosition = Place(angle, 0.018f * Abs(sway));
            // The face is built towards -Z, but at angle 0 the way leads towards +Z: hence the 180
            // degrees. The sway changes sign from hop to hop and tips it left and right.
            toy.LocalRotation = Maths.Euler(0, 180 - angle * 180 / PI, sway * 7);
            // Four whole turns backwards, so the key ends as it stood.
            key.LocalRotation = Maths.Euler(-1440 * done, 0, 0);
            // Several frames fall within one hop; the sound belongs to the first of them.
            if ((int)hops == step) return;
            step = (int)hops;
            if (Shop.ViewFloor == Floor && Shop.Mode == ShopMode.Roam) Shop.Sounds.Tap();
        }).With(toy).OnDone(() =>
        {
            (toy.LocalPosition, toy.LocalRotation) = (Place(0), Quaternion.Identity);
            Juice.Squash(toy, 0.14f, 0.3f);
        });
    }
}
