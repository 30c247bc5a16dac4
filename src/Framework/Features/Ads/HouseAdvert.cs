/*
 * Builds a tea break over the whole screen and tells through a task whether the player stayed.
 * Show makes the nodes, adds the component to their root and returns the task. Step then fills the
 * bar by real time and, at the end, swaps the leave button for the continue button. Both buttons
 * and the Escape key lead to End, which removes the root and answers the task.
 */
namespace Tarn;

/// <summary>The house's own advert: a short tea break, with a reward for those who stay to its end.</summary>
public sealed class HouseAdvert : Component
{
    const int SortingOrder = 32000;
    public const float RewardedSeconds = 6;
    const float Seconds = 3;

    /// <summary>
    /// The outlines use the coordinates of the 400 by 400 Drawing in Picture; another size there
    /// needs other numbers here.
    /// </summary>
    const string Steam = "M168 108C150 86 186 70 168 44M200 104C182 80 218 62 200 32M232 108C214 86 250 70 232 44";
    const string Glass = "M132 130H268C270 176 240 196 240 232C240 268 262 282 256 318H144C138 282 160 268 160 232C160 196 130 176 132 130Z";
    const string Tea = "M138 152H262C256 184 234 200 234 232C234 266 254 282 250 310H150C146 282 166 266 166 232C166 200 144 184 138 152Z";
    const string Shine = "M152 164H166C168 192 182 204 182 230H172C170 206 154 192 152 164Z";
    const string Saucer = "M84 322H316C306 350 262 360 200 360C138 360 94 350 84 322Z";
    const string Sugar = "M282 296L308 288L318 312L292 320Z";

    static readonly string[] lines = ["advert.tea", "advert.neighbour", "advert.bread"];
    static readonly Color morning = Color.Hex("FFE9CF"), disc = Color.Hex("FFD6A0");

    static Texture? picture;

    readonly TaskCompletionSource<bool> ended = new();
    /// <summary>
    /// The initialiser in Show fills these before the component joins the root, so Step never meets
    /// a null.
    /// </summary>
    Image bar = null!;
    Node leave = null!, goOn = null!, tea = null!;
    float seconds, began;
    bool escaped;

    /// <summary>Shows the advert, a short tea break; true when it was watched to the end.</summary>
    public static Task<bool> Show(bool rewarded)
    {
        var root = new RectNode("[House Advert]") { Layer = HitLayers.UI };
        root.Keep();
        root.Add(new Canvas { Order = SortingOrder, TakesTouches = true, Reference = new(1920, 1080), Match = 0.5f });
        ScreenKit.Box("Back", root).Add(new Image { Color = morning, TakesTouches = true }).Fill();
        ScreenKit.Panel("Disc", root, disc).Pin(new(0.5f), new(-420, 30), new(640));
        var tea = ScreenKit.Box("Picture", root).Pin(new(0.5f), new(-420, 60), new(620));
        tea.Add(new RawImage { Texture = Picture, TakesTouches = false });
        Picture.PaintAhead();
        // A picture that isn't painted yet stays hidden, and Step turns it on once it is ready.
        tea.Active = Picture.Ready;

        var line = ScreenKit.Text("Line", root, 84, Palette.Ink, Align.Left).Pin(new(0.5f), new(420, 110), new(840, 320));
        (line.Bold, line.Wrap, line.Text) = (true, Wrap.Normal, Loc.Get(lines[Dice.Free.Range(0, lines.Length)]));

        var track = ScreenKit.Panel("Track", root, ScreenKit.Line).Pin(new(0.5f), new(420, -130), new(840, 26));
        var bar = ScreenKit.Panel("Bar", track.Node, ScreenKit.Mint).Fill();
        var goOn = ScreenKit.Button("Continue", root, ScreenKit.Mint, "advert.go_on", 52);
        var leave = ScreenKit.Disc("Leave", root, ScreenKit.Coral, ScreenIcons.Close, 92);
        var advert = new HouseAdvert
        {
            tea = tea,
            seconds = rewarded ? RewardedSeconds : Seconds,
            began = Time.Real,
            bar = bar,
            goOn = goOn.Pin(new(0.5f), new(210, -250), new(420, 120)).Node,
            leave = leave.Pin(new(1, 1), new(-48, -48), new(92)).Node,
        };
        // While the time runs only the leave button is there, and it answers false.
        advert.goOn.Active = false;
        goOn.Clicked = () => advert.End(true);
        leave.Clicked = () => advert.End(false);
        root.Add(advert);
        return advert.ended.Task;
    }

    /// <summary>
    /// One texture serves all shows and is painted again only when there is none alive.
    /// </summary>
    static Texture Picture => picture.IfAlive ?? (picture = Texture.Painted(640, 640, new Drawing(400, 400)
        .Fill(Saucer, Color.White, Color.Hex("E8DCCF"))
        .Fill(Glass, Color.Hex("FFFFFF").With(0.75f))
        .Fill(Tea, Color.Hex("D9622B"), Color.Hex("A83A17"))
        .Fill(Shine, Color.White.With(0.45f))
        .Fill(Sugar, Color.White, Color.Hex("EDE6DD"))
        .Stroke(Steam, Color.White.With(0.85f), 9)));

    protected override void Step()
    {
        // The share of the time that has passed, kept within 0 and 1: 1.5 s into a rewarded advert
        // of 6 s gives 0.25, a quarter of the track.
        var done = Math.Clamp((Time.Real - began) / seconds, 0, 1);
        bar.Rect.AnchorMax = new(done, 1);
        if (!tea.Active && Picture.Ready) tea.Active = true;
        if (escaped) End(true);                                           // a frame late, so that the key closes nothing else
        // Escape counts only once the time is up, so it can't cut the advert short; the press
        // noted here is acted on in the next Step.
        escaped = done >= 1 && Keys.Pressed(Key.Escape);
        // The active continue button marks the swap as done; without this test the punch would
        // start again in each frame.
        if (done < 1 || goOn.Active) return;
        leave.Active = false;
        goOn.Active = true;
        goOn.PunchScale(new(0.12f), 0.35f).Real();
    }

    void End(bool watched)
    {
        Node.Destroy();
        ended.TrySetResult(watched);
    }

    /// <summary>
    /// Answers for a root that is destroyed without a button, so that the caller isn't left
    /// waiting; a task that has its answer keeps it.
    /// </summary>
    protected override void OnDestroyed() => ended.TrySetResult(false);
}
