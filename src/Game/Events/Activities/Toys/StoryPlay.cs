/*
 * Runs the pop-up book: four page turns, each raising a paper scene, then the applause and a
 * drawing on the wall. A turn goes from Hold or Release into Fall, whose tween ends in Lands;
 * there page moves on, Rise puts up the new scene and the last page leads to Ends. The old scene
 * is folded once the page leaves the flat position, by OnLifted. One leaf node serves for all the
 * turns, as Lands lays it back to the start each time. Step builds the scenes, one a frame, and
 * draws the leaf from turned and shown. Drawing is static, as it dresses a sheet without needing a
 * running play.
 */
using static System.MathF;

namespace Pennyway;

/// <summary>The play with the bear's pop-up book: the finger turns a stiff page over, and a paper world stands up.
/// Listeners come, and one of them draws the story.</summary>
sealed class StoryPlay : HandPlay
{
    public const string Kind = "story";

    const int DrawingDays = 6;                                            // days more
    const float PageWidth = 0.3f;                                         // metres, of one page
    const float PageDepth = 0.33f;                                        // metres, of one page
    const float FallsOpenFrom = 0.42f;                                    // of the turn: up to here the page wants back
    const float StiffFollow = 0.6f;                                       // of the finger's way that the page follows up to there
    /// <summary>
    /// With the stiff start, the finger needs 0.42 / 0.6 * 0.2 = 0.14 of the screen's width before
    /// the page falls by itself.
    /// </summary>
    const float FullPull = 0.2f;                                          // of the screen's width turns it over
    const float RiseSeconds = 0.42f;
    const float LayerDelay = 0.07f;                                       // seconds from one layer to the next
    const float PageFallSeconds = 0.34f;                                  // seconds for a whole page

    static readonly string[] lines =
    [
        "Bir varmış, bir yokmuş...", "Küçük ayı yola çıkmış...", "Yolda bir dost bulmuş...", "Gökten üç elma düşmüş, biri sana!",
    ];
    /// <summary>
    /// Not quite 90 degrees, so folded layers still lean slightly and do not lie wholly flat.
    /// </summary>
    static readonly Quaternion lying = Maths.Euler(86, 0, 0);
    static readonly Quaternion standing = Maths.Euler(15, 0, 0);
    static readonly float floor = ShopFloors.Base(1);

    readonly Action told;
    readonly Node book, leaf;
    readonly Node[] scenes = new Node[lines.Length];
    readonly List<Friend> listeners = [];
    /// <summary>
    /// page is the scene now open, -1 before the first turn, and also the index into lines and
    /// scenes. built counts the scenes made so far.
    /// </summary>
    int page = -1, built;
    /// <summary>
    /// turned is the true share of the turn, from 0 to 1, and decides when the page falls. shown
    /// trails it and serves only to smooth the drawn leaf.
    /// </summary>
    float turned, shown;
    bool held, falling;

    public override bool GoesOn => true;
    public override (Vector3, Vector3, float) View => (At(-1.37f, 1.06f, -2.5f), At(-1.34f, 0.66f, -0.8f), 36);
    public override string Line => page < 0 ? "Sayfayı çevir" : lines[page];
    /// <summary>
    /// Points from the right page to the left one, the way the finger has to go.
    /// </summary>
    public override (Vector2, Vector2)? Hint => Won || falling ? null : (OverPage(0.2f), OverPage(-0.2f));

    static Vector3 At(float x, float y, float z) => new(x, floor + y, z);
    Vector2 OverPage(float x) => OnScreen(book.Position + new Vector3(x, 0, -0.05f));

    public StoryPlay(ShopDirector shop, Node closed, Action told) : base(shop)
    {
        this.told = told;
        ClearAisle(1);
        PutAside(closed);
        book = new("OpenBook", Props) { Position = At(-1.405f, 0.335f, -0.985f), LocalRotation = Maths.Euler(-17, -9, 0) };
        Part("StoryCover", book, g =>
        {
            g.Color("C9604F").Box(0, -0.014f, 0, 2 * PageWidth + 0.05f, 0.012f, PageDepth + 0.04f, 0.005f);
            // Each half is a stack of four sheets. Every sheet is 0.004 narrower and moved out by
            // 0.002, so the outer edges stay flush at 0.3 while the inner ones draw back from the
            // spine, by 0.012 at the top sheet.
            foreach (var side in Geo.Sides)
                for (var i = 0; i < 4; i++)
                {
                    g.Color(i % 2 == 0 ? "FFF7EC" : "F3E6D2");
                    g.Box(side * (PageWidth / 2 + 0.002f * i), -0.006f + 0.0035f * i, 0,
                        PageWidth - 0.004f * i, 0.0035f, PageDepth - 0.002f * i);
                }
            g.Color("F0806C").Box(0.06f, 0.0065f, -PageDepth / 2 - 0.03f, 0.018f, 0.002f, 0.09f);            // its ribbon
        });
        // The node sits at the spine and its sheet is built half a page to the right, so turning
        // the node swings the sheet over like a hinge.
        leaf = new("Leaf", book) { LocalPosition = new(0, 0.009f, 0) };
        Part("StoryLeaf", leaf, g =>
        {
            g.Color("FFFDF7").Box(PageWidth / 2, 0, 0, PageWidth - 0.006f, 0.003f, PageDepth - 0.01f);
            g.Color("BDB0B8");
            // Lines of text on both faces, because the back comes into view during the turn.
            foreach (var side in Geo.Sides)
                for (var i = 0; i < 3; i++)
                {
                    var last = i == 2;
                    g.Box(PageWidth / 2 - (last ? 0.02f : 0), side * 0.002f, -0.06f - 0.028f * i,
                        PageWidth * (last ? 0.45f : 0.68f), 0.001f, 0.007f);
                }
        });
        // Outside trading hours the list stays empty. The later loops then do nothing, and Lands
        // calls no second listener either.
        if (shop.Day.Trading) listeners.Add(Call(-1, At(-1.93f, 0, -0.74f), 160));
        Watch(book.Position + new Vector3(0, 0.1f, 0));
        Invite(At(-0.86f, 0.222f, -1.06f), new(-0.62f, 0, -0.8f));
    }

    // They look a little before it: the player sees their faces.
    void Watch(Vector3 at)
    {
        foreach (var one in listeners) one.Looks = at - new Vector3(0, 0, 0.8f);
    }

    // The four pictures: layers one behind the other, the farthest first -----------------------------------------------------

    Node Scene(int which)
    {
        // Hidden until Rise switches it on, so building it ahead of time does not show.
        var scene = new Node("Scene" + which, book) { LocalPosition = new(0, 0.01f, 0), Active = false };
        switch (which)
        {
            case 0:                                                       // a house at night
                Layer(0.11f, c => c
                    .Hill("5B5FA8", 0, 0.27f, 0.25f)
                    .Disc("FFE9A8", 0.1f, 0.2f, 0.042f)
                    .Star("FFE9A8", -0.12f, 0.17f, 0.018f)
                    .Star("FFE9A8", -0.03f, 0.215f, 0.014f)
                    .Star("FFE9A8", 0.19f, 0.11f, 0.014f));
                Layer(0.04f, c => c
                    .Tree("3F8F7A", -0.19f, 0.15f, 0.09f)
                    .Tree("4FA387", 0.2f, 0.13f, 0.08f)
                    .House("F7C9A0", "E0685A", 0.02f, 0.15f, 0.17f));
                Layer(-0.05f, c => c
                    .Hill("7CC08A", -0.12f, 0.15f, 0.045f)
                    .Hill("8FD09A", 0.13f, 0.14f, 0.04f));
                break;
            case 1:                                                       // the bear on its way
                Layer(0.11f, c => c
                    .Cloud("BFE3F2", -0.16f, 0.22f, 0.035f)
                    .Hill("9CCF8E", 0.12f, 0.19f, 0.17f)
                    .Hill("86C283", -0.14f, 0.16f, 0.13f)
                    .Disc("FFD65C", 0.17f, 0.21f, 0.036f));
                Layer(0.03f, c => c
                    .Tree("5FA35B", 0.2f, 0.19f, 0.1f)
                    .Tree("6FB566", -0.22f, 0.16f, 0.09f));
                Layer(-0.05f, c => c
                    .Hill("F3D9A0", 0, 0.24f, 0.03f)
                    .Bear(-0.03f, 0.015f, 0.115f));
                break;
            case 2:                                                       // a rabbit joins it
                Layer(0.11f, c => c
                    .Hill("F7B6A8", 0, 0.27f, 0.21f)
                    .Cloud("FFF1E6", -0.12f, 0.215f, 0.032f)
                    .Cloud("FFF1E6", 0.15f, 0.19f, 0.026f));
                Layer(0.03f, c => c
                    .Tree("F2958C", -0.22f, 0.17f, 0.1f)
                    .Tree("F7B45C", 0.22f, 0.18f, 0.1f)
                    .Heart("E8566A", 0.005f, 0.185f, 0.03f));
                Layer(-0.05f, c => c
                    .Hill("8FD09A", 0, 0.25f, 0.026f)
                    .Bear(-0.09f, 0.012f, 0.11f)
                    .Rabbit(0.09f, 0.012f, 0.11f));
                break;
            default:                                                      // both at home, under a rainbow
                Layer(0.12f, c => Rainbow(c, ["E8566A", "F7A14B", "FFD65C", "7CC08A", "6FA8E0"], 0, 0.27f, 0.285f, 0.026f)
                    .Hill("FFF7EC", 0, 0.14f, 0.155f, edge: false));
                Layer(0.04f, c => c
                    .Tree("5FA35B", -0.2f, 0.15f, 0.09f)
                    .Tree("6FB566", 0.2f, 0.15f, 0.09f)
                    .House("FFE3B0", "E0685A", 0, 0.2f, 0.22f));
                Layer(-0.05f, c => c
                    .Hill("8FD09A", 0, 0.25f, 0.026f)
                    .Bear(-0.075f, 0.012f, 0.12f, glad: true)
                    .Rabbit(0.08f, 0.012f, 0.115f, glad: true)
                    .Heart("E8566A", 0, 0.165f, 0.02f));
                break;
        }
        return scene;

        // Adds a layer to the scene, lying down. The order of the calls matters: Rise works out
        // each delay from the place among the children and expects the farthest layer first.
        void Layer(float z, Action<PaperCut> cut)
        {
            // The name is made of the scene and z, so two layers of one scene need different z
            // values to have names of their own.
            var layer = Part($"Story{which}_{z}", scene, g => cut(new(g)));
            (layer.LocalPosition, layer.LocalRotation) = (new(0, 0, z), lying);
        }
    }

    /// <summary>
    /// Lays ever smaller hills over each other, so that only a rim of each stays visible as a band.
    /// The callers add one more hill in front to blank out the middle: after widths from 0.27 down
    /// to 0.166 comes one of 0.14.
    /// </summary>
    static PaperCut Rainbow(PaperCut cut, string[] paints, float x, float wide, float high, float band)
    {
        for (var i = 0; i < paints.Length; i++) cut.Hill(paints[i], x, wide - band * i, high - band * i, edge: i == 0);
        return cut;
    }

    void Rise(Node scene)
    {
        scene.Active = true;
        for (var i = 0; i < scene.Children.Count; i++)
        {
            var layer = scene.Children[i];
            layer.StopTweens();
            layer.LocalRotation = lying;
            // The nearest layer rises first. With three layers the delays are 0.14, 0.07 and 0
            // seconds from the farthest to the nearest, so the whole scene stands after 0.56.
            layer.TurnTo(standing, RiseSeconds).Ease(Ease.OutBack, 2.4f).Delay(LayerDelay * (scene.Children.Count - 1 - i)).Real();
        }
    }

    void Fold()
    {
        // Before the first turn no scene is open yet.
        if (page < 0) return;
        // Kept in a local, because page may have moved on by the time the delayed call below runs,
        // and that would hide the new scene.
        var scene = scenes[page];
        foreach (var layer in scene.Children)
        {
            layer.StopTweens();
            layer.TurnTo(lying, 0.14f).Ease(Ease.InQuad).Real();
        }
        // Waits just longer than the fold of 0.14 seconds, so the layers are down before they
        // vanish.
        Tween.After(0.15f, () => scene.Active = false, scene).Real();
    }

    // The page under the finger --------------------------------------------------------------------------------------------

    public override void Press(Vector2 finger) => held = !falling && !Won;

    public override void Hold(Vector2 finger, Vector2 moved)
    {
        if (!held || falling) return;
        // Remembered before the move, so that OnLifted runs only in the step in which the page
        // leaves the flat position.
        var flat = turned == 0;
        // Moving left turns the page on, and moving right takes it back, down to 0 at most. Up to
        // 0.42 the page follows only 0.6 of the way.
        turned = Math.Clamp(turned - moved.X / (FullPull * Screen.Width) * (turned < FallsOpenFrom ? StiffFollow : 1), 0, 1);
        if (flat && turned > 0) OnLifted();
        if (turned > FallsOpenFrom) Fall();
    }

    /// <summary>Lets the page go on turning after the finger has lifted: a tap is enough.</summary>
    public override void Release(Vector2 finger)
    {
        // Completes the turn from wherever the page is. Once a drag has gone past the threshold,
        // falling is already set and no second fall starts.
        if (held && !falling) Fall();
        held = false;
    }

    void OnLifted()
    {
        Sounds.Till.PaperFeed();
        Fold();
    }

    void Fall()
    {
        // After a mere tap Hold has not lifted the page, so the sound and the folding of the old
        // scene are still due.
        if (turned == 0) OnLifted();
        falling = true;
        // The time shrinks with the way left: 0.44 seconds from flat, about 0.3 from 0.42. The
        // fixed 0.1 keeps a page that is nearly over from landing at once.
        Tween.Value(turned, 1, PageFallSeconds * (1 - turned) + 0.1f, now => turned = now)
            .Ease(Ease.InQuad).Real().With(book).OnDone(Lands);
    }

    void Lands()
    {
        (turned, shown, falling) = (0, 0, false);
        // page goes up before it is used, so the first landing opens scene 0 with a progress of
        // 0.25 and the fourth opens scene 3 with 1. The leaf has just been laid back, in shown as
        // well, or it would be seen swinging back.
        Progress = (++page + 1f) / lines.Length;
        Sounds.Place(PlaceSound.Soft, page);
        Buzz(HapticType.Selection);
        book.PunchPosition(new(0, -0.012f, 0), 0.25f).Real();
        Rise(scenes[page]);
        var at = book.Position + new Vector3(0, 0.12f, 0);
        WorldFx.Twinkle(at, new(1, 0.9f, 0.6f), 3, 0.8f, unscaled: true);
        // A second listener joins at the second picture, but only if there was a first. Watch runs
        // again so that the newcomer looks at the book too.
        if (page == 1 && listeners.Count > 0)
        {
            listeners.Add(Call(1, At(-0.98f, 0, -0.62f), 196, past: At(-0.6f, 0, -0.73f)));
            Watch(at);
        }
        foreach (var one in listeners)
        {
            // They lean in further with each page: 5, 7, 9 and then 11.
            one.Bows = 5 + 2 * page;
            if (page is 1 or 2) one.Laugh(0.9f, eyesShut: false);
        }
        if (page == lines.Length - 1) Ends();
    }

    void Ends()
    {
        Sounds.Sparkle();
        // Laid over the bear's face as a part of its own under Props, so the bear itself is not
        // changed.
        var smile = RoundPart("BearSmile", Props, g => PaperCut.Smile(g, new(0, 0.748f, -0.326f), 0.064f, 0.03f, 0.011f, 0.034f));
        (smile.Position, smile.LocalRotation) = (At(-1.45f, 0, -0.5f), Maths.Euler(0, -14.3f, 0));
        foreach (var one in listeners)
        {
            one.Do(Walker.ClapState);
            one.Laugh(2);
            WorldFx.Hearts(one.Head + new Vector3(0, 0.14f, 0), Catalog.Heart, 2, unscaled: true);
        }
        Company?.OnPetted(2.5f);                                          // she purrs
        // Leaves the applause a moment to itself, and the drawing time to finish its bounce of
        // 0.35 seconds before the end at 2.9.
        Tween.After(1.1f, LeaveTrace, book).Real();
        EndIn(2.9f);
    }

    public override void Step()
    {
        // The index on the left is read before built++ counts up, so both sides use the same
        // number: with built at 2, scene 2 goes into place 2. Rise needs its scene to be there, so
        // this must have run for a page before it lands.
        if (built < scenes.Length) scenes[built] = Scene(built++);        // one a frame, while the view moves in
        // The share covered depends on the time passed, about 33 % a frame at 60 frames a second,
        // so a jerky finger still gives a smooth page.
        shown += (turned - shown) * (1 - Exp(-24 * Time.RealDelta));
        // In the fall the tween is smooth already, and the trailing value would not have reached
        // the far side when the page lands.
        leaf.LocalRotation = Maths.Euler(0, 0, 178 * (falling ? turned : shown));
        // With the last picture open there is no page left to turn.
        leaf.Active = page < lines.Length - 1;
    }

    protected override void Pay() => told();

    // What a listener drew hangs beside the bear -----------------------------------------------------------------------------

    protected override void Trace()
    {
        // Without a sheet from Leave there is nothing to show, and the stamp stays silent too.
        if (Shop.Traces.Leave(Kind, extraDays: DrawingDays) is not { } sheet) return;
        sheet.Scale = new(1.5f);
        sheet.ScaleTo(1, 0.35f).Ease(Ease.OutBounce).Real();
        Sounds.Work.Stamp();
    }

    internal static bool Drawing(ShopDirector shop, Node sheet, string about)
    {
        (sheet.Position, sheet.LocalRotation) = (At(-0.54f, 1.22f, -0.05f), Maths.Euler(0, 0, -4));
        Geo.Shared("StoryDrawing", sheet, default, new(shop.Catalog.Toon), g =>
        {
            g.Color("FFFDF7").Box(0, 0, 0.002f, 0.36f, 0.27f, 0.002f);
            // Moves the origin to the ground line of the picture, 0.1 below the middle of the
            // sheet and just in front of it. It is set back afterwards, because the tape is placed
            // from the middle.
            g.At = Matrix4x4.CreateTranslation(0, -0.1f, -0.001f);
            Rainbow(new(g, 0), ["F08A94", "F9BE7A", "FFE28C", "A5D6A8", "9CC4EC"], 0, 0.155f, 0.2f, 0.015f)
                .Hill("FFFDF7", 0, 0.085f, 0.12f, edge: false)
                .Flat("A5D6A8", edge: false, -0.165f, -0.015f, -0.165f, 0.004f, 0.165f, 0.008f, 0.165f, -0.015f)
                .Bear(-0.042f, 0, 0.08f, glad: true)
                .Rabbit(0.045f, 0, 0.076f, glad: true)
                .Heart("E8566A", 0.002f, 0.118f, 0.014f, edge: false)
                .Disc("FFD65C", 0.145f, 0.195f, 0.02f, edge: false);
            g.At = Matrix4x4.Identity;
            g.Color("8FD0F5");                                            // tape
            // One strip on each upper corner, with the angle mirrored by side.
            foreach (var side in Geo.Sides)
                g.Box(new Vector3(side * 0.155f, 0.122f, -0.012f), new(0.06f, 0.024f, 0.002f), 0, Maths.Euler(0, 0, -38 * side));
        });
        return true;
    }
}
