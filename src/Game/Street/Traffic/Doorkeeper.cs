namespace Pennyway;

/// <summary>The shopkeeper outside while the title shows:
/// holds out an orange, looks about, greets the neighbours and waves at the player.</summary>
public sealed class Doorkeeper : Walker
{
    const int ActCount = 6;
    const float SeesFrom = 1.8f;                                          // metres
    const float InViewCosine = 0.1f;                                      // cosine
    const float GreetsAgainAfter = 12;                                    // seconds
    const float WaveSeconds = 2.1f;
    const int OrangeBundle = 3;                                           // the bundle in her basket

    static readonly string[] fidgets = ["Sway", "Idle2", "Sway"];

    static readonly Vector3 shown = new(0.28f, 0.61f, 0.22f);             // metres from her feet: an orange for whoever looks
    static readonly Vector3 alongStreet = new(3, 0, 0.6f);                // metres from her face
    static readonly Vector3 overHand = new(0, 0.035f, 0.02f);             // metres: where it lies in the hand

    readonly Gaze gaze = new();
    readonly BothHands hands;
    Node? face, back, orange;
    Vector3? lookedAt;                                                    // looked at instead of the player
    float until, nextAct, nextGreeting, showsAt;
    int acts;

    public required People People { get; init; }
    public ShopCat? Cat { get; set; }
    public Node? Umbrella { get; init; }

    /// <summary>The street, which knows what a neighbour hears at this hour.</summary>
    public required StreetLife Street { get; init; }

    public Doorkeeper() => hands = new(this);

    public override bool OpensDoors => false;

    /// <summary>Gives her oranges to put out before the shop, as long as no umbrella is in that hand.</summary>
    public void Bring(ShopCatalog catalog)
    {
        Bundle.Give(this, hands, catalog, OrangeBundle);
        orange = Bundle.Orange(Node, catalog);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        animator = Node.Get<Animator>();
        (acts, lookedAt, until) = (0, null, 0);
        (nextAct, nextGreeting) = (Time.Now + 0.4f, Time.Now + 5);
    }

    protected override void Step()
    {
        if (Time.Now >= until) lookedAt = null;
        if (Time.Now >= nextGreeting && Neighbour() is { } passer) Greet(passer);
        else if (Time.Now >= nextAct) Act();
        if (Time.Now >= showsAt && !Arms.Right.Busy) Arms.HandBefore(shown, looks: 0);
    }

    void Wave()
    {
        Arms.LetGo();
        Play(WaveState);
        showsAt = Time.Now + WaveSeconds;
    }

    /// <summary>Has her greet the player, who tapped her.</summary>
    public void Greet()
    {
        (nextAct, lookedAt) = (Time.Now + 3.5f, null);
        Wave();
        Say(Street.Hello());
    }

    void Greet(Passerby passer)
    {
        (nextGreeting, nextAct) = (Time.Now + GreetsAgainAfter, MathF.Max(nextAct, Time.Now + 3.5f));
        LookAt(passer.Node.Position + Grown.FaceAt, 2);
        if (Cat.Alive) Cat.Notice(passer.Node.Position + Grown.FaceAt, 2);
        Wave();
        Say(Street.Hello());
        passer.Answer(Node.Position);
    }

    // First of all a wave for the player; then now and then one more, a look at the cat or along the street.
    void Act()
    {
        nextAct = Time.Now + Dice.Free.Range(2.6f, 4.2f);
        switch (acts++ % ActCount)
        {
            case 0:
                Say(Street.Hello());
                Wave();
                break;
            case 2: Wave(); break;
            case 3 when Cat.Alive: LookAt(Cat.Node.Position + new Vector3(0, 0.2f, 0), 1.8f); break;
            case 5: LookAt(Node.Position + Grown.FaceAt + alongStreet, 1.5f); break;
            default: Play(fidgets[Dice.Free.Range(0, fidgets.Length)]); break;
        }
    }

    void Say(string words) => People.Say(this, words, 1.8f, People.Wet.On ? HeadSigns.SpeechY : HeadSigns.StreetSpeechY);

    void LookAt(Vector3 at, float seconds) => (lookedAt, until) = (at, Time.Now + seconds);

    // Somebody close by whom a look over the shoulder needn't find.
    Passerby? Neighbour()
    {
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Walker is not Passerby { Alive: true, MayBeGreeted: true } passer) continue;
            if (StreetLife.Covered(passer.Node.Position.X)) continue;
            var to = passer.Node.Position - Node.Position;
            if (to.LengthSquared() < SeesFrom * SeesFrom && Vector3.Dot(Vector3.Normalize(to), Node.Forward) > InViewCosine) return passer;
        }
        return null;
    }

    protected override void Carry()
    {
        face ??= BoneOf(Bone.Head);
        back ??= BoneOf(Bone.Spine);
        if ((lookedAt ?? Camera.Main?.Node.Position) is { } at) gaze.LookAt(Node, face, back, at, Time.Delta);
        orange?.Position = Arms.RightFist + Vector3.Transform(overHand, Node.Rotation);
        var wet = Umbrella is { Alive: true, Active: true };
        hands.Left.Thing?.Active = !wet;
        if (!wet)
        {
            hands.Mind();
            return;
        }
        Bearing.NoteHead();                                               // it has turned to whom she looks at
        Umbrellas.Hold(Umbrella!, this, left: true);                      // the right hand waves
    }
}
