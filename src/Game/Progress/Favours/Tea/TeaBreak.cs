using static System.MathF;

namespace Pennyway;

/// <summary>The tea that a favour costs: a few quiet seconds at the counter, with a neighbour on the other side, the cat,
/// and whatever the season has to offer.</summary>
sealed class TeaBreak : Staged
{
    const float UsualSeconds = 6;
    const float UnhurriedSeconds = 9;                                     // on the first days, when all of it is new
    const float Fades = 0.35f;                                            // seconds
    const float SpeaksAfter = 0.7f;                                       // seconds until the neighbour does
    const int FirstDays = 3;                                              // the shop's
    const float LiftsAt = 0.9f;                                           // seconds until the glass goes up to greet
    const float SipsAt = 2.1f;                                            // seconds until it goes to the mouth
    const float SipEnds = 3.5f;                                           // seconds until it goes down again
    const float CatLookFrom = 4.3f;                                       // seconds until the neighbour looks at the cat
    const float CatLookUntil = 5.2f;                                      // seconds until the neighbour looks at the player again
    const float SecondSipAt = 6.1f;                                       // seconds until the neighbour has another sip, if there is time
    const float ClearWithin = 2.4f;                                       // metres round the counter in which nobody else stands
    const float ChinHeight = 1.01f;                                       // metres: short ones stand on something
    const float DarkFrom = 0.3f;                                          // of the street's night: the lamp is lit
    const float HandSpeed = 7;                                            // a second
    const float ApproachShare = 0.07f;                                    // share of the way that the eye comes
    const float Fov = 42;                                                 // degrees
    const float Haze = 0.08f;                                             // of the street's
    const float Lantern = 0.8f;                                           // of its light is seen

    const float EdgeMargin = 34;                                          // canvas units to the picture's edge
    const float WordsMargin = 36;                                         // canvas units beside the words
    static readonly Vector2 buttonSize = new(180, 92);                    // canvas units, of the button

    // Metres in the till's own frame
    const float TableY = TeaThings.TopY;
    static readonly Vector3 eye = new(0.11f, 1.5f, -1.28f);
    static readonly Vector3 look = new(0.11f, 1.1f, 0.3f);
    static readonly Vector3 seat = new(0.06f, 0.2f, 0.64f);
    static readonly Vector3 glass = new(-0.15f, TableY, -0.1f);
    static readonly Vector3 pot = new(-0.4f, TableY, 0.24f);
    static readonly Vector3 plate = new(0.17f, TableY, -0.09f);
    static readonly Vector3 cat = new(0.64f, TableY, 0.05f);
    static readonly Vector3 gift = new(-0.5f, TableY, -0.12f);
    static readonly Vector3 lamp = new(0.4f, TableY, 0.27f);
    static readonly Vector3 steamAt = new(0.02f, 1.16f, -0.62f);          // what the cat looks at, so that we see her face

    // How the cat lies: from so near one sees her paws.
    static readonly CatPose lies = CatPose.Lie with
    {
        Sink = 0.099f, FrontLegs = -80, FrontPaws = 80, ReachF = 0.76f, TailLift = -24, TailCurl = -2, TailWrap = 46,
    };

    // The tea is poured, a spoon rings, somebody drinks, and the cat has her say. Seconds.
    static readonly (float At, Action<ShopSounds> Play)[] sounds =
    [
        (0.2f, all => all.Cue("pour", 0.2f, 1.15f)),
        (LiftsAt + 0.25f, all => all.Cue("place_glass_1", 0.2f, 1.5f)),
        (SipsAt + 0.25f, all => all.Vending.Gulp()),
        (CatLookFrom + 0.2f, all => all.Animals.Trill()),
        (SecondSipAt + 0.25f, all => all.Vending.Gulp()),
    ];

    readonly TaskCompletionSource<bool> ended = new();
    readonly List<Node> aside = [];
    readonly Gaze gaze = new();

    Node? body, hand, face, back;
    Animator? moves;
    Image cover = null!;
    RectNode? line;
    bool enjoyed, pawed, left;
    int nextSound;                                                        // of the sounds
    int poseNumber;                                                       // another pose of the cat
    float lasts;                                                          // seconds
    bool evening;                                                         // the lantern is lit

    // What the cat does, one after the other
    const int Sits = 0;
    const int Dozes = 1;
    const int Lies = 2;
    int CatDoes => poseNumber % 3;

    /// <summary>Has tea with a neighbour; true when it was drunk to its end.</summary>
    public static Task<bool> Have(ShopDirector shop, string kind)
    {
        var till = shop.MainTill.Node;
        var triple = kind == Favours.Triple;
        var place = new Node("TeaBreak", shop.Node) { Position = till.Position, Rotation = till.Rotation };
        var tea = place.Add(new TeaBreak
        {
            poseNumber = 2 * shop.State.Day + (triple ? 1 : 0),
            lasts = shop.State.Day <= FirstDays ? UnhurriedSeconds : UsualSeconds,
        });
        tea.Begin(shop);
        if (triple) shop.Clock.Dark();                                    // the receipt is written: night has come
        tea.evening = triple || Lighting.Night > DarkFrom;
        tea.Clear(till);
        tea.Lay(kind);
        var says = tea.Seat();
        tea.Cover(says);
        return tea.ended.Task;
    }

    // The table -----------------------------------------------------------------------------------------------------------

    void Clear(Node till)
    {
        foreach (var thing in till.Children)
            if (thing.Active && thing.Name is not ("Counter" or "Shadow")) PutAside(thing);
        foreach (var name in (string[])["CounterPhone", MoneyBag.Name])
            if (World.Find(name) is { Active: true } thing) PutAside(thing);
    }

    void PutAside(Node thing)
    {
        thing.Active = false;
        aside.Add(thing);
    }

    void Lay(string kind)
    {
        var season = (int)Shop.Seasons.DressedFor;
        AddProp("Cloth" + season, default, g => TeaThings.Cloth(g, season));
        AddProp("Glass", glass, TeaThings.Glass, shadowSize: 0.2f);
        AddProp("Pot", pot, TeaThings.Pot, shadowSize: 0.34f);
        AddProp("Treat" + season, plate, g => TeaThings.Treat(g, season), shadowSize: 0.34f);
        Steam(glass + new Vector3(0, 0.16f, 0), 1.35f);
        Steam(pot + new Vector3(0.17f, 0.17f, -0.02f), 0.9f);
        if (evening)
        {
            var lantern = AddProp("Lantern", lamp, TeaThings.Lantern, shadowSize: 0.16f);
            var light = new Node("Light", lantern) { Scale = new(0.42f) };
            HomeLight.Shine(light, Shop.Catalog, new(0, 0.17f, -0.12f), new(0.95f, 1, 0.95f), pools: true);
        }
        else AddProp("Flowers", lamp, TeaThings.Flowers, shadowSize: 0.16f);
        if (kind == Favours.DailyGift) AddProp("Parcel", gift, TeaThings.Parcel, shadowSize: 0.26f);
        else if (kind == Favours.Triple)
        {
            var bag = new MoneyBag(Node, Shop.Catalog).Node;
            (bag.LocalPosition, bag.LocalRotation, bag.Scale) = (gift, Maths.Euler(0, 12, 0), new(0.8f));
        }
        LayCat();
    }

    void LayCat()
    {
        if (Shop.Routines.CatInBed && Shop.Cat is { Alive: true, Node: var own })
        {
            poseNumber = Dozes;
            BringCat(Vector3.Transform(own.Position, Node.ToLocal), 0, CatBed.Asleep);
            if (Cat.Alive) Cat.Node.Rotation = own.Rotation;
        }
        else
        {
            var pose = CatDoes switch { Sits => CatPose.Sit, Dozes => HomeCat.Dozes, _ => lies };
            BringCat(cat, CatDoes == Dozes ? 196 : 214, pose);
        }
        if (!Cat.Alive) return;
        (Cat.Asleep, Cat.Purring) = (CatDoes == Dozes, true);
        if (!Cat.Asleep) Cat.LookAt = InWorld(steamAt);
    }

    void Steam(Vector3 at, float size) => new Node("Steam", Node) { LocalPosition = at }.Add(new Steams { Size = size, Every = 0.75f });

    // The neighbour -------------------------------------------------------------------------------------------------------

    /// <summary>The neighbour who comes for tea next.</summary>
    public static RegularDefinition? Friend(ShopDirector shop)
    {
        RegularDefinition[] known = [.. shop.Regulars.All.Where(one => one.HasModel)];
        return shop.Sayings.TeaGuest(known.Where(shop.Regulars.Met)) ?? known.FirstOrDefault();
    }

    // Answers what is said over the tea.
    string? Seat()
    {
        if (Friend(Shop) is not { } friend) return null;
        body = Shop.People.Body(friend.Model!, "TeaGuest", dress: false, null, null);
        moves = PutOnStage(body, seat, 180);
        moves!.Play("Idle");
        (face, back) = (moves.Find(Bone.Head), moves.Find(Bone.Spine));
        if (face is { } head) body.Position += new Vector3(0, InWorld(new(0, ChinHeight, 0)).Y - head.Position.Y, 0);
        hand = new("Hand", Node) { Scale = body.Scale, Position = Held(body) };
        Bundle.Tea(hand, Shop.Catalog);
        return $"<color=#EE7B6A>{friend.Name}:</color> {Shop.Sayings.OverTea(friend) ?? Loc.Get("advert.tea")}";
    }

    // Where the neighbour's glass should be now: never in the table, however low its guest sits.
    Vector3 Held(Node body)
    {
        var at = Wanted(body);
        return at with { Y = Max(at.Y, TableTop) };
    }

    float TableTop => InWorld(new(0, TableY, 0)).Y;

    Vector3 Wanted(Node body) => Age switch
    {
        > LiftsAt and < SipsAt - 0.1f => From(body, -0.24f, 0.83f, 0.26f),
        > SipsAt and < SipEnds or > SecondSipAt and < SecondSipAt + SipEnds - SipsAt => Mouth(body) - new Vector3(0, 0.075f, 0),
        _ => From(body, -0.15f, 0.73f, 0.27f),
    };

    Vector3 Mouth(Node body) =>
        face is { } head ? head.Position + Vector3.Transform(new(0, 0.07f, 0.2f), head.Rotation) : From(body, 0, 0.9f, 0.2f);

    static Vector3 From(Node body, float left, float up, float ahead) =>
        body.Position + body.Right * -left + Vector3.UnitY * up + body.Forward * ahead;

    // What happens ----------------------------------------------------------------------------------------------------------

    protected override void Step()
    {
        See();
        if (nextSound < sounds.Length && Age > sounds[nextSound].At) sounds[nextSound++].Play(Shop.Sounds);
        if (body.Alive) Drink(body);
        if (Cat.Alive && CatDoes == Lies) Cat.SlowBlink = Age is > 2.6f and < 4 ? 1 : 0;
        else if (Cat.Alive && CatDoes == Sits && !pawed && Age > 3)
        {
            pawed = true;
            Cat.Bat();
        }
        if (line is { Alive: true, Active: false } && Age > SpeaksAfter)
        {
            line.Active = true;
            Juice.PopIn(line, 0.3f);
        }
        cover.Alpha = Covered;
        if (left) End(drunk: false);                                      // a frame late, so that the key closes nothing else
        else if (Age >= lasts) End(drunk: true);
        else left = Keys.Pressed(Key.Escape);
    }

    // The curtain opens at the beginning and closes at the end.
    float Covered => Age < Fades ? 1 - Maths.Smooth(Age / Fades) : Maths.Smooth(Math.Clamp((Age - lasts + Fades) / Fades, 0, 1));

    void Drink(Node body)
    {
        Outfit.Refine(body);
        moves!.Advance(Time.RealDelta - Time.Delta);
        hand!.Position = Vector3.Lerp(hand.Position, Held(body), 1 - Exp(-HandSpeed * Time.RealDelta));
        if (enjoyed || Age < SipEnds) return;
        enjoyed = true;
        body.Find<Blink>()?.Rest(1.3f);
        if (face is { } head) Grin.Show(head, 1.6f);
    }

    protected override void LateStep()
    {
        See();
        if (Shop.Light is { } light && evening) (light.Golden, light.Lantern, light.Dim) = (1, Lantern, 0);
        if (!body.Alive) return;
        var atCat = Age is > CatLookFrom and < CatLookUntil && Cat.Alive;
        var aim = atCat ? InWorld(cat + new Vector3(-0.05f, 0.2f, -0.75f)) : Shop.View.Node.Position;
        gaze.LookAt(body, face, back, aim, Time.RealDelta, share: 0.1f);
        if (!moves!.Human) return;
        var down = Vector3.UnitY * 0.9f + body.Forward * 0.3f;
        var onTable = From(body, 0.15f, 0, 0.24f) with { Y = TableTop + 0.03f };
        var (half, high) = Bundle.Waist;
        var waist = hand!.Position + new Vector3(0, high, 0);
        hand.Position += Fingers.HoldCup(moves, 1, waist, half, body.Right - down) - waist;
        Limb.Reach(moves.Find(Bone.UpperArmL), moves.Find(Bone.LowerArmL), moves.Find(Bone.HandL), onTable, -body.Right - down);
    }

    void See()
    {
        LookFrom(eye, look, ApproachShare * Maths.Smooth(Math.Clamp(Age / lasts, 0, 1)), Fov);
        HideOthers(ClearWithin);
        var far = Vector3.Distance(Shop.View.Node.Position, InWorld(seat + new Vector3(0, 1.1f, 0)));
        (Lighting.Veil, Lighting.VeilStart) = (Haze, far + 0.3f);
    }

    // Over it ---------------------------------------------------------------------------------------------------------------

    void Cover(string? says)
    {
        var sheet = Canvas("TeaSheet");
        UIBuild.Stretch(UIBuild.Panel("Catch", sheet, Color.White with { A = 0 }).Rect);
        var button = UIBuild.Button("Leave", sheet, Tr.Get("Geri"), Palette.Cream, 38, () => End(drunk: false));
        UIBuild.Anchor(button.Rect, default, new(EdgeMargin), buttonSize);
        if (says != null) line = Paper(sheet, says);
        cover = Curtain(sheet, Color.Hex("3A2230"));
    }

    // What the neighbour says, hidden until they say it.
    static RectNode Paper(RectNode sheet, string says)
    {
        var paper = UIBuild.Panel("Line", sheet, Palette.Cream, raycast: false);
        if (UIKit.Skin(paper, "chip")) paper.Color = Color.White;
        var words = UIBuild.Text("Text", paper.Node, says, 38, Palette.Ink);
        (words.Bold, words.Wrap) = (true, Wrap.Normal);
        var beside = buttonSize.X + 2 * EdgeMargin;                       // the button, and as much on the other side
        var most = CanvasHeight * Screen.Width / Screen.Height - 2 * beside - 2 * WordsMargin;
        var width = Min(words.Preferred(says).X + 1, most);
        var size = new Vector2(width, words.Preferred(says, width).Y) + 2 * new Vector2(WordsMargin, WordsMargin / 2);
        UIBuild.Anchor(paper.Rect, new(0.5f, 0), new(0, EdgeMargin), size);
        UIBuild.Stretch(words.Rect, WordsMargin, WordsMargin);
        paper.Node.Active = false;
        return paper.Rect;
    }

    void End(bool drunk)
    {
        Node.Destroy();
        ended.TrySetResult(drunk);
    }

    protected override void OnDestroyed()
    {
        foreach (var thing in aside)
            if (thing.Alive) thing.Active = true;
        if (Shop.Light.IfAlive is { } light) light.Lantern = 0;
        base.OnDestroyed();
        ended.TrySetResult(false);
    }
}
