using static System.MathF;

namespace Pennyway;

/// Everybody lines up under the pennants, somebody presses the button, and the shop goes on. A tap presses it sooner.
[Order(Step = -190, Late = -250)]                                         // after the shop's own view of things
sealed class GroupPhoto : Component
{
    const float Falls = 0.3f, Fallen = 1, Poses = 2.2f, Clicks = 2.9f, Flash = 0.09f, InVain = 0.4f;         // seconds; the last: nobody draws, as the window is hidden
    const float ByFinger = 0.15f;                                         // seconds from a tap to the picture
    const float Clears = 5, Closer = 0.06f;                               // metres round the group in which nobody else stands; share of the way that the eye comes
    const int FrontRow = 4;                                               // faces that fill enough of the picture to be seen finely
    const int DiaryWide = 400, DiaryHigh = 300, Finer = 2;                // pixels

    sealed class Guest(Node body, Animator? moves)
    {
        public readonly Node Body = body;
        public readonly Animator? Moves = moves;
        public readonly Node? Face = moves?.Find(Bone.Head), Back = moves?.Find(Bone.Spine);
        public readonly Gaze Gaze = new();
        public float Acts;                                                // when next
        public bool Cheered, Fine;
    }

    readonly Queue<Func<Node?>> coming = [];                              // one a frame
    readonly List<Walker> others = [];
    readonly List<Guest> guests = [];
    readonly List<CanvasGroup> displays = [];

    MarketDirector shop = null!;
    PhotoSetting setting = null!;
    Action<Texture, RenderTexture> taken = null!;
    string words = "";
    CatRig? cat;
    Node? sheet;
    Image flash = null!;
    float began, near;
    bool clicked;

    /// `taken` gets the picture as the player saw it, and one for the diary.
    public static GroupPhoto Take(MarketDirector shop, PhotoSetting setting, string words, Action<Texture, RenderTexture> taken)
    {
        var photo = new Node("GroupPhoto", shop.Node) { Position = setting.At, Rotation = Maths.Euler(0, setting.Yaw, 0) }
            .Add(new GroupPhoto { shop = shop, setting = setting, words = words, taken = taken, began = Time.Real });
        photo.near = shop.View.Near;
        photo.Invite();
        photo.HideDisplay();
        return photo;
    }

    // For the setting ---------------------------------------------------------------------------------------------------

    /// A thing that stands in the picture; `shade`: of its shadow, in metres.
    public Node Bring(string name, Vector3 at, Action<Geo> build, float shade = 0)
    {
        if (shade > 0) shop.Catalog.Shadow(Node, at with { Y = 0.003f }, new(shade, 0.9f * shade), round: true, 0.8f);
        return Geo.Shared("Photo" + name, Node, at, new(shop.Catalog.Toon), g =>
        {
            g.Smoothed = true;
            build(g);
        });
    }

    public void At(float seconds, Action what) => Tween.After(seconds, what, Node).Real();

    // Who comes -----------------------------------------------------------------------------------------------------------

    /// The keeper, whom it is about, two of the staff, and the closest friends.
    void Invite()
    {
        coming.Enqueue(() => Keeper.Dressed(new(Node, shop.Catalog, CustomerDirector.BodyScale), working: true)?.Node);
        StaffSave[] team = setting.Star is { } star ? [star, .. shop.Staff.Members.Where(one => one != star).Take(1)] : [.. shop.Staff.Members.Take(2)];
        foreach (var member in team) coming.Enqueue(() => Staff(member));
        foreach (var friend in shop.Regulars.All.Where(one => one.HasModel && shop.Regulars.Met(one)).OrderByDescending(shop.Regulars.Points))
            coming.Enqueue(() => shop.Customers.Body(friend.Model!, "Guest", dress: false, null, null));
    }

    Node? Staff(StaffSave member)
    {
        if (shop.Catalog.Look(member.look)?.Model is not { } model) return null;
        var body = shop.Customers.Body(model, "Guest", dress: false, null, null);
        Uniforms.Dress(body, shop.Dressing.Uniform(member.role));
        return body;
    }

    /// False once all are there.
    bool Gather()
    {
        if (guests.Count == setting.Spots.Length || !coming.TryDequeue(out var make)) return false;
        if (make() is not { } body) return true;
        var spot = setting.Spots[guests.Count];
        body.Attach(Node, keepWorld: true);
        body.Active = true;
        (body.Position, body.Rotation) = (InWorld(spot), Node.Rotation * Maths.Euler(0, 180 + 7 * spot.X, 0));
        var moves = body.Get<Animator>();
        moves?.Play("Idle", 0.3f * guests.Count);
        if (body.Find<Blink>() is { } eyes) eyes.OwnTime = true;
        guests.Add(new(body, moves) { Acts = setting.Cheers + 0.08f * guests.Count });
        return true;
    }

    void BringCat()
    {
        if (Assets.Get<Node>("Cat") is not { } model || !shop.CatCare.Met) return;
        shop.Cat?.Veil(true);
        var copy = model.Copy(Node);
        copy.Active = true;
        cat = copy.Get<CatRig>()!;
        cat.OwnTime = true;
        CatCoats.Dress(cat.Body, CatCoats.Current);
        (copy.LocalPosition, copy.LocalRotation) = (setting.Cat, Maths.Euler(0, setting.CatTurns, 0));
        shop.Catalog.Shadow(Node, setting.Cat + new Vector3(0, 0.004f, 0), new(0.4f, 0.36f), round: true, 0.8f);
        cat.Snap(CatPose.Sit);
    }

    void Set()
    {
        BringCat();
        setting.Things?.Invoke(this);
        Garland.Hang(Node, shop.Catalog, setting.String, words, setting.Wide, 0.12f, 0.2f);
        if (!setting.Sheet) return;
        var towards = Vector3.Normalize(setting.Eye - setting.Look);
        sheet = Geo.Shared("DustSheet", Node, setting.Eye - towards * 1.75f + new Vector3(0, JoyThings.SheetHigh / 2, 0), new(shop.Catalog.Toon), JoyThings.DustSheet);
    }

    // What happens ----------------------------------------------------------------------------------------------------------

    protected override void Step()
    {
        if (coming.Count > 0)
        {
            if (!Gather()) coming.Clear();
            if (coming.Count == 0) Set();
            began = Time.Real;                                            // behind the white of the flash
        }
        var time = Time.Real - began;
        if (Pointer.Pressed && time > Fallen && time < Clicks - ByFinger) began -= Clicks - ByFinger - time;
        See(time);
        others.Clear();
        World.Gather(others, inactive: false);                            // somebody new may come along
        HideOthers();
        if (sheet.Alive && time > Falls) Fall(sheet, time - Falls);
        for (var i = 0; i < guests.Count; i++) Act(guests[i], i, time);
        flash.Alpha = time < Clicks ? 1 - Maths.Smooth(time / 0.16f) : 1 - Math.Clamp((time - Clicks - Flash) / 0.1f, 0, 1);
        if (clicked && time > Clicks + InVain) Node.Destroy();
        if (time < Clicks || clicked) return;
        clicked = true;
        shop.Sounds.Work.Shutter();
        Camera.After += Expose;
    }

    void Fall(Node cloth, float time)
    {
        cloth.LocalPosition = cloth.LocalPosition with { Y = setting.Eye.Y + JoyThings.SheetHigh / 2 - 4.5f * time * time };
        cloth.LocalRotation = Maths.Euler(-26 * time, 0, 0);
        if (time > Fallen - Falls) cloth.Destroy();
    }

    /// All cheer from the middle outwards, then each strikes a pose for the picture.
    void Act(Guest guest, int number, float time)
    {
        if (!guest.Fine && number < FrontRow && Outfit.Refine(guest.Body)) guest.Fine = true;
        guest.Moves?.Advance(time < Clicks ? Time.RealDelta - Time.Delta : -Time.Delta);
        if (time < guest.Acts) return;
        guest.Moves?.Play(!guest.Cheered || number % 3 == 0 ? "Cheer" : number % 3 == 1 ? "Wave" : "Clap");
        if (!guest.Cheered && guest.Face is { } face) Grin.Show(face, Clicks + 1 - time);
        guest.Acts = guest.Cheered ? float.PositiveInfinity : Poses + 0.05f * number;
        guest.Cheered = true;
    }

    /// What is on the screen becomes the print.
    void Expose(Camera seen)
    {
        if (seen != shop.View) return;
        Camera.After -= Expose;
        RenderTexture large = new(Screen.Width, Screen.Height), film = new(DiaryWide * Finer, DiaryHigh * Finer), small = new(DiaryWide, DiaryHigh);
        seen.CopyTo(large);
        seen.CopyTo(film);
        film.CopyTo(small);
        film.Destroy();
        Node.Destroy();
        taken(large, small);
    }

    protected override void LateStep()
    {
        var time = Time.Real - began;
        See(time);
        HideOthers();
        foreach (var guest in guests) guest.Gaze.Rest(guest.Body, guest.Face, guest.Back, shop.View.Node.Position, Time.RealDelta, share: 0.1f);
        if (cat.Alive) cat.LookAt = time < Poses ? InWorld(setting.String + new Vector3(0.6f * Sin(3 * time), 0, -0.4f)) : shop.View.Node.Position;
    }

    void HideOthers()
    {
        foreach (var other in others) if (other.Alive && Crowd.Flat(other.Node.Position - Node.Position).Length() < Clears) other.HideThisFrame();
    }

    void See(float time)
    {
        var nearer = Closer * Maths.Smooth(Math.Clamp(time / Clicks, 0, 1));
        Vector3 from = InWorld(setting.Eye + (setting.Look - setting.Eye) * nearer), to = InWorld(setting.Look);
        var view = shop.View;
        (view.Node.Position, view.Node.Rotation, view.Fov, view.Near, view.Cut, view.Opening, view.Detail) = (from, Maths.Look(to - from, Vector3.UnitY), StoreCamera.FieldOfView(view.Aspect, setting.Fov), setting.Near, null, null, 1.4f);
    }

    Vector3 InWorld(Vector3 local) => Vector3.Transform(local, Node.ToWorld);

    void HideDisplay()
    {
        foreach (var covers in (ReadOnlySpan<Node?>)[shop.Hud.Root.Parent, World.First<GameplayScreen>()?.Node])
            if (covers is { } one) displays.Add(one.Get<CanvasGroup>() ?? one.Add(new CanvasGroup()));
        Display(false);
        var canvas = new RectNode("PhotoFlash", Node);
        canvas.Add(new Canvas { Order = 40, Reference = new(1920, 1080), Match = 1 });
        flash = UIBuild.Panel("Flash", canvas, Color.Hex("FFFBF0"));
        UIBuild.Stretch(flash.Rect);
    }

    void Display(bool on)
    {
        foreach (var one in displays) if (one.Alive) (one.Alpha, one.BlocksTouches, one.Interactable) = (on ? 1 : 0, on, on);
    }

    protected override void OnDestroyed()
    {
        Camera.After -= Expose;
        Display(true);
        if (shop.View.Alive) (shop.View.Near, shop.View.Detail) = (near, 1);
        shop.Cat.IfAlive?.Veil(false);
        setting.Over?.Invoke();
    }
}
