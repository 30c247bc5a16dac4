namespace Pennyway;

/// <summary>A group photograph: everybody lines up under the pennants, somebody presses the button, and the shop goes on.
/// A tap or the back key presses it sooner.</summary>
sealed class GroupPhoto : Staged
{
    const float SheetFallsAt = 0.75f;                                     // seconds until the sheet does
    const float SheetLiesAt = 1.15f;                                      // seconds until it lies there
    const float TapCountsFrom = 1;                                        // seconds before a tap counts
    const float PosesAt = 2.2f;                                           // seconds
    const float ClicksAt = 2.9f;                                          // seconds
    const float FlashSeconds = 0.09f;
    const int GivesUpAfter = 10;                                          // frames that nobody draws, as the window is hidden
    const float FlashRiseSeconds = 0.12f;                                 // seconds of the first flash, behind which all line up
    const float FlashFadeSeconds = 0.3f;                                  // seconds until a flash is gone
    const float ClickAfterTap = 0.15f;                                    // seconds from a tap to the picture
    const float ClearWithin = 5;                                          // metres round the group in which nobody else stands
    const float ApproachShare = 0.06f;                                    // share of the way that the eye comes
    const float SheetZ = -1.32f;                                          // metres before the group
    const float BackAtFirst = 1.5f;                                       // metres that the eye stands further back at first
    const float StepUpSeconds = 0.9f;                                     // seconds that the eye takes to step up
    const int FrontRow = 4;                                               // faces that fill enough of the picture to be seen finely
    const int DiaryWidth = 400;                                           // pixels
    const int DiaryHeight = 300;                                          // pixels
    const int Oversampling = 2;                                           // times larger while it is drawn

    sealed class Posing(Node body, Animator? moves)
    {
        public readonly Node Body = body;
        public readonly Animator? Moves = moves;
        public readonly Node? Face = moves?.Find(Bone.Head), Back = moves?.Find(Bone.Spine);
        public readonly Gaze Gaze = new();
        /// <summary>When whoever poses next does something.</summary>
        public float ActsAt;
        public bool Cheered, Refined;
    }

    readonly Queue<Func<Node?>> coming = [];
    readonly List<Posing> posing = [];

    PhotoSetting setting = null!;
    Action<Texture, RenderTexture> taken = null!;
    string words = "";
    Node? sheet;
    Image flash = null!;
    RenderTexture? large, film, small;                                    // as it was seen, and the diary's
    bool clicked, stepsUp;
    int undrawn;                                                          // frames since the click

    /// <summary>Takes a group photograph. `taken` gets the picture as the player saw it, and one for the diary.</summary>
    public static GroupPhoto Take(ShopDirector shop, PhotoSetting setting, string words, Action<Texture, RenderTexture> taken)
    {
        var place = new Node("GroupPhoto", shop.Node) { Position = setting.At, Rotation = Maths.Euler(0, setting.Yaw, 0) };
        var photo = place.Add(new GroupPhoto { setting = setting, words = words, taken = taken });
        photo.Begin(shop);
        photo.Invite();
        photo.flash = photo.Curtain(photo.Canvas("PhotoFlash"), Color.Hex("FFFBF0").With(0));
        return photo;
    }

    // Who comes -----------------------------------------------------------------------------------------------------------

    // The keeper, whom it is about, two of the staff, and the closest friends. The films take as much of a frame as a guest.
    void Invite()
    {
        coming.Enqueue(LoadLarge);
        coming.Enqueue(() => Keeper.Dressed(new(Node, Shop.Catalog, Grown.Scale), working: true)?.Node);
        coming.Enqueue(LoadSmall);                                        // second, so that it is always loaded: at least two pose
        var others = Shop.Staff.Members.Where(one => one != setting.Star);
        StaffSave[] team = setting.Star is { } star ? [star, .. others.Take(1)] : [.. others.Take(2)];
        foreach (var member in team) coming.Enqueue(() => Staff(member));
        var friends = Shop.Regulars.All.Where(one => one.HasModel && Shop.Regulars.Met(one));
        foreach (var friend in friends.OrderByDescending(Shop.Regulars.Points))
            coming.Enqueue(() => Shop.People.Body(friend.Model!, "Guest", dress: false, null, null));
    }

    Node? LoadLarge()
    {
        var width = MathF.Min(Screen.Width, Screen.Height * PhotoPrint.Shape);
        large = new(Maths.Round(width), Maths.Round(width / PhotoPrint.Shape));
        large.Prepare();
        return null;
    }

    Node? LoadSmall()
    {
        (film, small) = (new(DiaryWidth * Oversampling, DiaryHeight * Oversampling), new(DiaryWidth, DiaryHeight));
        film.CopyTo(small);
        return null;
    }

    Node? Staff(StaffSave member)
    {
        if (Shop.Catalog.Look(member.look)?.Model is not { } model) return null;
        var body = Shop.People.Body(model, "Guest", dress: false, null, null);
        Uniforms.Dress(body, Shop.Dressing.Worn);
        return body;
    }

    // Brings the next person; false once all are there.
    bool Gather()
    {
        if (posing.Count == setting.Spots.Length || !coming.TryDequeue(out var make)) return false;
        if (make() is not { } body) return true;
        var spot = setting.Spots[posing.Count];
        var moves = PutOnStage(body, spot, 180 + 7 * spot.X);
        moves?.Play("Idle", 0.3f * posing.Count);
        posing.Add(new(body, moves) { ActsAt = setting.CheerAfter + 0.08f * posing.Count });
        return true;
    }

    void SetStage()
    {
        BringCat(setting.Cat, setting.CatTurns, CatPose.Sit);
        if (Shop.Light.IfAlive is { } light && HourOfLight(light.Hour) is { } hour) light.Posed = hour;
        setting.Things?.Invoke(this);
        Garland.Hang(Node, Shop.Catalog, setting.StringMiddle, words, setting.StringLength, 0.12f, 0.2f);
        if (!setting.Sheet) return;
        sheet = Geo.Shared("DustSheet", Node, new(0, 0, SheetZ), new(Shop.Catalog.Toon), JoyThings.DustSheet);
    }

    // Another hour's light than the shop's: outdoors at night faces are blue.
    float? HourOfLight(float now)
    {
        var outdoors = setting.At.Z > 0;
        return setting.Hour ?? (outdoors && now > PhotoPlaces.LanternHour ? PhotoPlaces.LanternHour : null);
    }

    // What happens ----------------------------------------------------------------------------------------------------------

    protected override void Step()
    {
        if (Dazzles) flash.Alpha = Maths.Towards(flash.Alpha, 1, Time.RealDelta / FlashRiseSeconds);
        if (Dazzles) return;
        if (coming.Count > 0) StepUp();
        var asked = Pointer.Pressed || Keys.Pressed(Key.Escape);
        if (asked && Age > TapCountsFrom && Age < ClicksAt - ClickAfterTap) Age = ClicksAt - ClickAfterTap;
        PlaceEye();
        if (sheet.Alive && Age > SheetFallsAt) Fall(sheet, Age - SheetFallsAt);
        for (var i = 0; i < posing.Count; i++) Act(posing[i], i);
        flash.Alpha = Age < ClicksAt ? 1 - Maths.Smooth(Math.Clamp(Age / FlashFadeSeconds, 0, 1)) : Flashed;
        if (clicked && ++undrawn > GivesUpAfter) Node.Destroy();
        if (Age < ClicksAt || clicked) return;
        clicked = true;
        Shop.Sounds.Work.Shutter();
        Camera.After += Expose;
    }

    float Flashed => 1 - Math.Clamp((Age - ClicksAt - FlashSeconds) / 0.1f, 0, 1);

    // Whether the flash has yet to cover the shop: until then nobody steps up.
    bool Dazzles => coming.Count > 0 && flash.Alpha < 1;

    // Behind the white of the flash: two in a frame, whose picture is left out, and none in the next.
    void StepUp()
    {
        Age = 0;
        stepsUp = !stepsUp;
        if (!stepsUp) return;
        if (!Gather() || !Gather()) coming.Clear();
        if (coming.Count == 0) SetStage();
        Screen.Stay();
    }

    void PlaceEye()
    {
        var back = setting.Sheet ? BackAtFirst * (1 - Maths.Smooth(Math.Clamp((Age - SheetFallsAt + 0.1f) / StepUpSeconds, 0, 1))) : 0;
        var closer = ApproachShare * Maths.Smooth(Math.Clamp(Age / ClicksAt, 0, 1));
        LookFrom(setting.Eye - new Vector3(0, 0, back), setting.Look, closer, setting.Fov, setting.NearPlane);
        HideOthers(ClearWithin);
    }

    // Lets the dust sheet sink into a heap, and be gone.
    void Fall(Node cloth, float time)
    {
        if (cloth.Scale == Vector3.One) Shop.Sounds.Slide();
        var sunk = Math.Clamp(time / (SheetLiesAt - SheetFallsAt), 0, 1);
        var left = 1 - sunk * sunk;
        cloth.Scale = new(1 + 0.08f * (1 - left), MathF.Max(left, 0.02f), 1 + 2.5f * (1 - left));
        if (left > 0) return;
        cloth.Destroy();
        for (var i = -2; i <= 2; i++) WorldFx.Ribbons(InWorld(new(0.7f * i, 0.1f, SheetZ)), 8, 0.9f, unscaled: true);
    }

    static readonly string[] poses = ["Cheer", "Wave", "Clap"];

    // All cheer from the middle outwards, then each strikes a pose for the picture.
    void Act(Posing poser, int number)
    {
        if (!poser.Refined && number < FrontRow && Outfit.Refine(poser.Body))
        {
            poser.Refined = true;
            Screen.Stay();
        }
        // They move in real time, and freeze as it clicks.
        poser.Moves?.Advance(Age < ClicksAt ? Time.RealDelta - Time.Delta : -Time.Delta);
        if (Age < poser.ActsAt) return;
        poser.Moves?.Play(poser.Cheered ? poses[number % poses.Length] : "Cheer");
        if (!poser.Cheered && poser.Face is { } face) Grin.Show(face, ClicksAt + 1 - Age);
        poser.ActsAt = poser.Cheered ? float.PositiveInfinity : PosesAt + 0.05f * number;
        poser.Cheered = true;
    }

    // What is on the screen becomes the print.
    void Expose(Camera seen)
    {
        if (seen != Shop.View) return;
        Camera.After -= Expose;
        seen.CopyTo(large!);
        seen.CopyTo(film!);
        film!.CopyTo(small!);
        var (print, page) = (large!, small!);
        (large, small) = (null, null);                                    // `taken` gets the pictures to keep
        Node.Destroy();
        taken(print, page);
    }

    protected override void LateStep()
    {
        if (Dazzles) return;
        PlaceEye();
        var lens = Shop.View.Node.Position;
        foreach (var one in posing) one.Gaze.LookAt(one.Body, one.Face, one.Back, lens, Time.RealDelta, share: 0.1f);
        if (!Cat.Alive) return;
        var pennants = setting.StringMiddle + new Vector3(0.6f * MathF.Sin(3 * Age), 0, -0.4f);
        Cat.LookAt = Age < PosesAt ? InWorld(pennants) : lens;
    }

    protected override void OnDestroyed()
    {
        Camera.After -= Expose;
        foreach (var unused in (ReadOnlySpan<RenderTexture?>)[large, film, small]) unused?.Destroy();
        setting.OnOver?.Invoke();
        if (Shop.Light.Alive) Shop.Light.Posed = null;
        base.OnDestroyed();
    }
}
