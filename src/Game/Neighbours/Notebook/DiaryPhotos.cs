using System.Globalization;

namespace Pennyway;

/// A photograph of the shop for each new page of the diary, toned like an old print.
public sealed class DiaryPhotos(MarketDirector shop) : Feature(shop)
{
    public const string Folder = "photos";

    const int Wide = 400, High = 300, Finer = 2, Quality = 84;            // pixels; drawn larger, so that edges stay smooth
    const int ADay = 4, Kept = 30;
    const float Composed = 0.9f, AtOnce = 0.3f, Between = 2.5f, LongestWait = 45;        // seconds
    const float Developing = 0.6f;                                        // longer than the work takes, so that the picture comes at the same moment on every computer
    const float Warm = 1.04f, Yellowed = 0.93f, DarkCorners = 0.22f;

    const float CloseFov = 36;                                            // degrees
    static readonly Vector3 fromScene = new(0.6f, 1.5f, -3.4f), faces = new(0, 0.75f, 0);   // metres

    readonly Queue<(DiaryEntry Page, Vector3? At)> waiting = new();
    Polaroids? polaroids;
    Camera? lens;
    bool snapping;
    int day, today;

    Polaroids Polaroids => polaroids ??= new(Shop);

    /// One flies in or shows.
    public bool Showing => polaroids is { Showing: true };

    public override void Step() => polaroids?.Step();

    public override void End() => polaroids?.Release();

    /// A page that was just written; a few a day get a picture, of the place where it happened or of what the player looks at.
    public void Take(DiaryEntry page, Vector3? at = null)
    {
        if (page.key == "opened" || Shop.InMenu || !Screen.Live) return;
        if (day != State.Day) (day, today) = (State.Day, 0);
        if (today >= ADay) return;
        today++;
        waiting.Enqueue((page, at));
        if (!snapping) Shop.Run(Snap());
    }

    public bool AddThumb(RectNode row, DiaryEntry page, Action back) => Polaroids.AddThumb(row, page, back);

    IEnumerator Snap()
    {
        snapping = true;
        while (waiting.Count > 0)
        {
            var (page, at) = waiting.Dequeue();
            yield return Wait.Seconds(at == null ? Composed : AtOnce);
            for (var until = Time.Real + LongestWait; (at == null ? Busy : Hud.ModalOpen) && Time.Real < until;) yield return null;
            var (film, shot) = (new RenderTexture(Wide * Finer, High * Finer, at == null ? 1 : Screen.Samples), new RenderTexture(Wide, High));
            film.CopyTo(shot);                                            // the device makes room for both a frame ahead
            yield return null;
            if (at is { } scene) Shoot(film, shot, scene);
            else Catch(film, shot);
            do yield return null;                                         // the device draws it meanwhile, or once the player is back in the shop
            while (film.Alive);
            var developed = Time.Real + Developing;
            var pixels = shot.Read();
            yield return Wait.For(pixels);
            shot.Destroy();
            if (!pixels.IsCompletedSuccessfully || pixels.Result is not { } raw)
            {
                Device.Log("[Photos] The picture could not be read back", pixels.Exception);
                continue;
            }
            var toning = Task.Run(() => Toned(raw));
            yield return Wait.For(toning);
            while (Time.Real < developed || Busy && Time.Real < developed + LongestWait) yield return null;
            var photo = new Texture(Wide, High, toning.Result);
            var file = photo.Jpeg(Quality);
            Sounds.Work.Shutter();
            var shown = !Shop.Guided && !Busy;
            if (shown) Polaroids.Pop(photo, page.text ?? "", page.day);
            yield return Wait.For(file);
            if (!shown) photo.Destroy();
            Save(page, file);
            yield return Wait.Seconds(Between);
        }
        snapping = false;
    }

    /// A picture costs a moment, and shows what the player is looking at.
    bool Busy => Hud.ModalOpen || Hud.HintShowing || Hud.Toasts.Shown != null || Shop.Mode != MarketMode.Roam;

    /// What the player looks at is drawn anyway.
    void Catch(RenderTexture film, RenderTexture print)
    {
        Engine.Camera.After += Copy;

        void Copy(Camera seen)
        {
            if (seen != View) return;
            Engine.Camera.After -= Copy;
            seen.CopyTo(film);
            Print(film, print);
        }
    }

    void Shoot(RenderTexture film, RenderTexture print, Vector3 scene)
    {
        lens = lens.IfAlive ?? new Node("PhotoCamera", Shop.Node).Add(new Camera { Enabled = false });
        lens.CopyFrom(View);
        Aim(lens, scene);
        (lens.Target, lens.Aspect) = (film, (float)Wide / High);
        lens.Render();
        lens.Target = null;
        Print(film, print);
    }

    static void Print(RenderTexture film, RenderTexture print)
    {
        film.CopyTo(print);
        film.Destroy();
    }

    /// From where the player always stands, but close.
    void Aim(Camera lens, Vector3 scene)
    {
        var floor = ShopFloors.At(scene.Y);
        lens.Node.Position = scene + fromScene;
        lens.Node.Rotation = Maths.Look(faces - fromScene, Vector3.UnitY);
        (lens.Fov, lens.Cut, lens.Spared) = (CloseFov, floor > 0 ? new(Vector3.UnitY, 0.03f - ShopFloors.Base(floor)) : null, null);
        if (floor > 0) Shop.Storeys.Reveal(floor);
    }

    /// Warmer, and darker towards the corners.
    static Color32[] Toned(Color32[] pixels)
    {
        for (var i = 0; i < pixels.Length; i++)
        {
            float across = (i % Wide - Wide / 2f) / (Wide / 2f), up = (i / Wide - High / 2f) / (High / 2f), corner = (across * across + up * up) / 2, light = 1 - DarkCorners * corner * corner;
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
        var name = string.Create(CultureInfo.InvariantCulture, $"p{Time.Utc().Ticks}.jpg");
        try
        {
            Files.Write(Path.Combine(Folder, name), bytes);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Device.Log("[Photos] The picture could not be saved", fault);
            return;
        }
        page.photo = name;
        State.MarkDirty();
        DropOldest();
    }

    void DropOldest()
    {
        foreach (var page in State.Data.diary.Where(page => !string.IsNullOrEmpty(page.photo)).Reverse().Skip(Kept))
        {
            Files.Delete(Path.Combine(Folder, page.photo!));
            page.photo = null;
        }
    }
}
