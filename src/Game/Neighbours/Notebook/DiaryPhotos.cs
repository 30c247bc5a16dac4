namespace Pennyway;

/// <summary>A photograph for pages of the diary, toned like an old print: of whom or what the page tells.
/// Pages about nothing that can be seen have none.</summary>
public sealed class DiaryPhotos(ShopDirector shop) : Feature(shop)
{
    public const string Folder = "photos";

    const int Width = 400;                                                // pixels
    const int Height = 300;                                               // pixels
    const int Oversampling = 2;                                           // times larger while it is drawn, so that edges stay smooth
    const int Quality = 84;                                               // of 100, as a file
    const int PhotosADay = 4;
    const int PhotosKept = 30;
    const float TakenAfter = 0.3f;                                        // seconds
    const float SecondsBetween = 2.5f;                                    // seconds from one to the next
    const float LongestWait = 45;                                         // seconds
    const float DevelopSeconds = 0.6f;                                    // longer than the work takes on any computer
    const float Warm = 1.04f;                                             // times as much red
    const float Yellowed = 0.93f;                                         // times as much blue
    const float DarkCorners = 0.22f;                                      // of the light, that the corners lack

    const float CloseFov = 36;                                            // degrees
    const float ShoulderWidth = 0.45f;                                    // metres to either side of the line of sight
    static readonly Vector3 faceOffset = new(0, 0.75f, 0);                // metres
    static readonly Vector3[] stands =
    [
        new(0.6f, 1.5f, -3.4f), new(-0.7f, 1.5f, -3.4f), new(1.8f, 1.5f, -3), new(-1.8f, 1.5f, -3),
        new(0.3f, 2.5f, -2.9f),                                           // looks over low units
    ];
    const float LookEvery = 0.2f;                                         // seconds from look to look, while somebody passes by
    const float ClearsWithin = 4;                                         // seconds that a passer-by before the lens is waited for
    const float SmileSeconds = 2.4f;                                      // for the photograph
    const float TurnSeconds = 1;                                          // seconds until the face shows

    const float ComesWithin = 20;                                         // seconds that whoever belongs into it is waited for
    const float SettleSeconds = 1.2f;                                     // seconds from their coming until they are at rest there

    // `Print`: it was taken elsewhere, and the player has seen it.
    readonly record struct Shot(DiaryEntry Page, PhotoSubject? Subject, RenderTexture? Print = null);

    // A picture taken ahead for a page that may be written later today, whose key begins so.
    sealed class Early
    {
        public required string Keys { get; init; }
        public RenderTexture? Print { get; set; }
        /// <summary>Whether the photographer has the picture, or has given up.</summary>
        public bool Over { get; set; }
    }

    readonly Queue<Shot> waiting = new();

    // The next is taken meanwhile, while whom it tells of is still there.
    readonly Queue<(DiaryEntry Page, Texture Photo, Task File)> unseen = new();
    readonly List<Early> ahead = [];
    Polaroids? polaroids;
    Camera? lens;
    bool snapping, showing;
    int day, today;

    Polaroids Polaroids => polaroids ??= new(Shop);

    /// <summary>Whether a photograph flies in or shows.</summary>
    public override bool Performs => polaroids is { Showing: true };

    public override void Step() => polaroids?.Step();

    public override void Evening(DayReport slip) => DropAhead();

    public override void End()
    {
        DropAhead();
        polaroids?.Release();
        foreach (var (_, photo, _) in unseen) photo.Destroy();
    }

    /// <summary>Takes a picture for a page that was just written.
    /// A few a day get one, which tells the player of it. False: this one doesn't.</summary>
    public bool TakeSoon(DiaryEntry page, PhotoSubject? at)
    {
        if (at == null && EarlyFor(page) == null || Shop.InMenu || !Screen.Live) return false;
        if (day != State.Day) (day, today) = (State.Day, 0);
        if (today >= PhotosADay) return false;
        today++;
        Queue(new(page, at));
        return true;
    }

    /// <summary>Keeps a picture of the day's great moment for its page.</summary>
    public void Keep(DiaryEntry page, RenderTexture print) => Queue(new(page, null, print));

    /// <summary>Photographs ahead what will be gone when it is known how the story ends:
    /// the next page today whose key begins so gets the picture, the newest that there is.</summary>
    public void TakeAhead(string keys, PhotoSubject? of)
    {
        if (of is not { } subject || !Screen.Live || ahead.Exists(early => early.Keys == keys)) return;
        var early = new Early { Keys = keys };
        ahead.Add(early);
        Shop.Run(Take(early, subject));
    }

    IEnumerator Take(Early early, PhotoSubject subject)
    {
        try { yield return Photograph(subject, smiles: false, Taken); }
        finally { early.Over = true; }

        void Taken(RenderTexture print)
        {
            if (ahead.Contains(early)) early.Print = print;
            else print.Destroy();
        }
    }

    Early? EarlyFor(DiaryEntry page) => ahead.FindLast(early => page.key!.StartsWith(early.Keys, StringComparison.Ordinal));

    void Queue(Shot shot)
    {
        waiting.Enqueue(shot);
        if (!snapping) Shop.Run(Snap());
    }

    void DropAhead()
    {
        foreach (var early in ahead) early.Print?.Destroy();
        ahead.Clear();
    }

    public bool Mount(RectNode frame, DiaryEntry page, Action back) => Polaroids.Mount(frame, page, back);

    /// <summary>The name of a page's photograph among the game's files.</summary>
    public static string FileOf(string photo) => $"{Folder}/{photo}";

    // Takes the pictures one after the other. One that fails doesn't keep the next from being taken.
    IEnumerator Snap()
    {
        snapping = true;
        try { while (waiting.Count > 0) yield return Snap(waiting.Dequeue()); }
        finally { snapping = false; }
    }

    IEnumerator Snap(Shot shot)
    {
        var (page, at, print) = shot;
        if (print == null && EarlyFor(page) is { } early)
        {
            while (!early.Over) yield return null;
            if (ahead.Remove(early)) print = early.Print;
        }
        if (print == null && at is { } subject) yield return Photograph(subject, smiles: true, taken => print = taken);
        if (print != null) yield return Develop(page, print, seen: shot.Print != null);
    }

    // Takes the photograph as soon as the view is free; people who have gone by then aren't in it.
    IEnumerator Photograph(PhotoSubject subject, bool smiles, Action<RenderTexture> taken)
    {
        yield return Wait.Seconds(TakenAfter);
        for (var until = Time.Real + LongestWait; Hud.ModalOpen && Time.Real < until;) yield return null;
        if (subject.Waits)
        {
            for (var until = Time.Real + ComesWithin; subject.Waits && Time.Real < until;) yield return Wait.Seconds(LookEvery);
            yield return Wait.Seconds(SettleSeconds);
        }
        for (var until = Time.Real + ClearsWithin; SomeoneCrosses(subject) && Time.Real < until;) yield return Wait.Seconds(LookEvery);
        if (subject.WhereNow is not { } found) yield break;
        if (smiles && Smile(found)) yield return Wait.Seconds(TurnSeconds);
        var print = new RenderTexture(Width, Height);
        var film = new RenderTexture(Width * Oversampling, Height * Oversampling, Screen.Samples);
        film.CopyTo(print);                                               // the device makes room for both a frame ahead
        yield return null;
        if (subject.WhereNow is not { } now)
        {
            film.Destroy();
            print.Destroy();
            yield break;
        }
        Shoot(film, print, now);
        do yield return null;                                             // the device draws it meanwhile
        while (film.Alive);
        taken(print);
    }

    // `seen`: the player knows the picture already.
    IEnumerator Develop(DiaryEntry page, RenderTexture print, bool seen)
    {
        var developed = Time.Real + DevelopSeconds;
        var pixels = print.Read();
        yield return Wait.For(pixels);
        print.Destroy();
        if (!pixels.IsCompletedSuccessfully || pixels.Result is not { } raw)
        {
            Device.Log("[Photos] The picture could not be read back", pixels.Exception);
            yield break;
        }
        var toning = Main.Aside(() => Toned(raw));
        yield return Wait.For(toning);
        while (Time.Real < developed) yield return null;
        var photo = new Texture(Width, Height, toning.Result);
        var file = photo.Jpeg(Quality);
        if (!seen) unseen.Enqueue((page, photo, file));
        if (!showing && !seen) Shop.Run(Show());
        yield return Wait.For(file);
        if (seen) photo.Destroy();
        Save(page, file);
    }

    // Whether somebody passes before the lens.
    bool SomeoneCrosses(PhotoSubject subject) => subject.WhereNow is { Who: not null } there && CountBefore(LensPlace(there), there) > 0;

    bool Smile(PhotoSubject found) => found.Who?.Get<Walker>() is { } walker && walker.Attention.Greet(LensPlace(found), SmileSeconds);

    IEnumerator Show()
    {
        showing = true;
        try
        {
            while (unseen.TryPeek(out var next))
            {
                var (page, photo, file) = next;
                for (var until = Time.Real + LongestWait; Busy && Time.Real < until;) yield return null;
                yield return Wait.For(file);
                unseen.Dequeue();
                Sounds.Work.Shutter();
                if (Busy) photo.Destroy();
                else Polaroids.Pop(photo, page.text ?? "", page.day);
                yield return Wait.Seconds(SecondsBetween);
            }
        }
        finally { showing = false; }
    }

    // Whether the player is busy: photographs are shown once they look round the shop.
    bool Busy => Shop.Guided || !Shop.Roaming || Hud.HintShowing || Shop.TodayNote.Reading || Hud.Toasts.ShownLine != null;

    // From where the player always stands, but close. The cat may have been left out of a close-up: here she belongs.
    void Shoot(RenderTexture film, RenderTexture print, PhotoSubject subject)
    {
        lens = lens.IfAlive ?? new Node("PhotoCamera", Shop.Node).Add(new Camera { Enabled = false });
        lens.CopyFrom(View);
        var (scene, floor) = (subject.Place, ShopFloors.At(subject.Place.Y));
        lens.Node.Position = LensPlace(subject);
        lens.Node.Rotation = Maths.Look(scene + subject.Size * faceOffset - lens.Node.Position, Vector3.UnitY);
        lens.Fov = CloseFov;
        lens.Cut = floor > 0 ? new(Vector3.UnitY, 0.03f - ShopFloors.Base(floor)) : null;
        lens.Spared = null;
        if (floor > 0) Shop.Storeys.Reveal(floor);
        Shop.Cat.IfAlive?.Veil(false);
        (lens.Target, lens.Aspect) = (film, (float)Width / Height);
        var hidden = WordsAndSigns();
        foreach (var one in hidden) one.Active = false;
        lens.Shoot();
        foreach (var one in hidden) one.Active = true;
        lens.Target = null;
        film.CopyTo(print);
        film.Destroy();
    }

    // What hangs over people and things: a photograph would keep it half said, across what it shows.
    static List<Node> WordsAndSigns()
    {
        List<CafeBubble> signs = [];
        World.Gather(signs, inactive: false);
        return [.. Legible.Hanging.Select(static one => one.Node), .. signs.Select(static one => one.Node)];
    }

    Vector3 LensPlace(PhotoSubject subject) =>
        stands.Select(stand => subject.Place + subject.Size * stand).MinBy(lens => CountBefore(lens, subject) + Hidden(lens, subject));

    // Counts shelves and stands in the way.
    int Hidden(Vector3 lens, PhotoSubject subject)
    {
        var sight = subject.Place + subject.Size * faceOffset - lens;
        var ray = new Ray(lens, Vector3.Normalize(sight));
        var (floor, reach) = (ShopFloors.At(subject.Place.Y), sight.Length() - ShoulderWidth);
        return Grid.Shelves.Count(unit => unit.Floor == floor && unit.Hit is { Alive: true } box && box.Hit(ray, reach, out _));
    }

    // Counts people in the way.
    static int CountBefore(Vector3 lens, PhotoSubject subject)
    {
        var (count, way, floor) = (0, Crowd.Flat(subject.Place - lens), ShopFloors.At(subject.Place.Y));
        foreach (var body in Crowd.Bodies)
        {
            if (!body.Node.Alive || body.Node == subject.Who || ShopFloors.At(body.Node.Position.Y) != floor) continue;
            var to = Crowd.Flat(body.Node.Position - lens);
            var along = Vector3.Dot(to, way) / way.LengthSquared();
            if (along is > 0 and < 1 && (to - along * way).Length() < ShoulderWidth) count++;
        }
        return count;
    }

    // Warmer, and darker towards the corners.
    static Color32[] Toned(Color32[] pixels)
    {
        for (var i = 0; i < pixels.Length; i++)
        {
            float across = (i % Width - Width / 2f) / (Width / 2f), up = (i / Width - Height / 2f) / (Height / 2f);
            float corner = (across * across + up * up) / 2, light = 1 - DarkCorners * corner * corner;
            var (r, g, b) = (pixels[i].R, pixels[i].G, pixels[i].B);
            pixels[i] = new((byte)Math.Min(255, light * Warm * r), (byte)(light * g), (byte)(light * Yellowed * b), 255);
        }
        return pixels;
    }

    void Save(DiaryEntry page, Task<byte[]?> file)
    {
        if (!file.IsCompletedSuccessfully || file.Result is not { } bytes)
        {
            Device.Log("[Photos] The picture could not be saved", file.Exception);
            return;
        }
        var name = $"p{Time.Utc().Ticks}.jpg";
        try
        {
            Files.Write(FileOf(name), bytes);
            page.photo = name;
            State.MarkDirty();
            DropOldest();
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Device.Log("[Photos] The picture could not be saved, or an old one not deleted", fault);
        }
    }

    void DropOldest()
    {
        foreach (var page in Shop.Diary.Pages.Where(page => !string.IsNullOrEmpty(page.photo)).Reverse().Skip(PhotosKept))
        {
            Files.Delete(FileOf(page.photo!));
            page.photo = null;
        }
    }
}
