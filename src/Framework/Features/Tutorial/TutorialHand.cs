/*
 * Shows one gesture at a time. Each public gesture wraps its targets in functions and passes them
 * to Begin, which replaces the gesture before it, resets the animated numbers and starts the loop.
 * LateStep then calls Follow each frame, which asks those functions for the places anew and poses
 * all parts. A place may be null for a while: targetAlive decides whether the hand is only veiled
 * or hidden for good.
 */
namespace Tarn;

/// <summary>Draws the pointing hand over everything and keeps it on its target,
/// which may move, vanish behind the camera or come back.</summary>
public sealed partial class TutorialHand : Component, ITutorialHand
{
    enum Gesture { Tap, Swipe, Drag }

    const float DefaultHoleRadius = 150;                          // canvas units

    public CanvasGroup? Group;
    public Spotlight? Spotlight;
    public RectNode? Hand;
    public Image? Ripple;
    /// <summary>What the hand carries in a drag.</summary>
    public Image? Ghost;

    IUIService? ui;
    Image? handImage;
    Tween? loop, focusTween;
    Gesture gesture;
    Vector3[]? path;
    /// <summary>
    /// Places from the widget's middle, null while the target can't be shown. A tap has no
    /// toTarget.
    /// </summary>
    Func<Vector2?>? fromTarget, toTarget;
    /// <summary>
    /// Null stands for DefaultHoleRadius.
    /// </summary>
    Func<float>? holeRadius;
    /// <summary>
    /// Asked when a place is null: true veils the hand until the place returns, false calls Hide.
    /// </summary>
    Func<bool> targetAlive = always;
    /// <summary>
    /// MayShow climbs from here to look for the top popup. It is null for world targets, so these
    /// stay veiled while a popup is open.
    /// </summary>
    RectNode? uiOwner;
    bool useSpotlight, setUp;
    /// <summary>
    /// Below 0: not read yet.
    /// </summary>
    float spotlightAlpha = -1;
    Color rippleBase = Color.White;
    float baseAngle;                                              // degrees

    static readonly Func<bool> always = static () => true;

    void Construct(IUIService? uiService) => ui = uiService;

    public bool IsVisible => Node.Active;
    public bool GlowOnly { get; set; }

    public void Tap(RectNode? target, string? message = null, bool spotlight = false)
    {
        // A missing target leaves the current gesture running. One that is later switched off or
        // destroyed ends the tap.
        if (target.Alive) Begin(Gesture.Tap, Tapped(target), null, () => UIRadius(target), message, spotlight, target, () => Shows(target));
    }

    public void Tap(Node? worldTarget, string? message = null, bool spotlight = false)
    {
        if (!worldTarget.Alive) return;
        // Behind the camera the place is null but the target still shows, so the hand is veiled
        // and can come back.
        Func<Vector2?> at = () => Shows(worldTarget) ? WorldToLocal(worldTarget.Position) : null;
        Begin(Gesture.Tap, at, null, () => WorldRadius(worldTarget), message, spotlight, null, () => Shows(worldTarget));
    }

    public void Tap(Vector3 worldPosition, string? message = null, bool spotlight = false) =>
        Begin(Gesture.Tap, At(worldPosition), null, null, message, spotlight, null, always);

    public void Swipe(RectNode? from, RectNode? to, string? message = null)
    {
        // Only a destroyed end hides the hand; one that is just inactive veils it.
        if (from.Alive && to.Alive)
            Begin(Gesture.Swipe, At(from), At(to), null, message, withSpotlight: false, from, () => from.Alive && to.Alive);
    }

    public void Swipe(Vector3 fromWorld, Vector3 toWorld, string? message = null) =>
        Begin(Gesture.Swipe, At(fromWorld), At(toWorld), null, message, withSpotlight: false, null, always);

    public void Drag(Vector3 fromWorld, Vector3 toWorld, Sprite? carried, string? message = null) =>
        Begin(Carry(carried), At(fromWorld), At(toWorld), null, message, withSpotlight: false, null, always);

    public void Drag(Vector3[] pathWorld, Sprite? carried, string? message = null)
    {
        if (pathWorld.Length < 2) return;
        Begin(Carry(carried), At(pathWorld[0]), At(pathWorld[^1]), null, message, withSpotlight: false, null, always);
        // Must follow Begin, which clears path. The pose Begin has already taken still fits, as
        // travel 0 is the first point. The array itself is kept, so later changes to its points
        // move the line, but not the bubble, whose ends were read above.
        path = pathWorld;
    }

    public void Drag(RectNode? from, Vector3 toWorld, Sprite? carried, string? message = null)
    {
        if (from.Alive) Begin(Carry(carried), At(from), At(toWorld), null, message, withSpotlight: false, from, () => from.Alive);
    }

    public void Hide()
    {
        if (!Node.Active) return;
        fromTarget = toTarget = null;
        if (Ghost.Alive) Ghost.Enabled = false;
        Node.Active = false;
    }

    protected override void OnCreated() => SetUp();

    protected override void OnEnabled() => EventBus.Subscribe<GameStateChangedEvent>(OnGameState);

    /// <summary>
    /// Begin builds new tweens for the next gesture, so none needs to outlive this one.
    /// </summary>
    protected override void OnDisabled()
    {
        EventBus.Unsubscribe<GameStateChangedEvent>(OnGameState);
        loop?.Kill();
        focusTween?.Kill();
    }

    protected override void LateStep() => Follow();

    void OnGameState(GameStateChangedEvent change)
    {
        // Only leaving play hides the hand; changes between other states don't touch it.
        if (change.Previous == GameState.Playing && change.Current != GameState.Playing) Hide();
    }

    void Begin(Gesture kind, Func<Vector2?> from, Func<Vector2?>? to, Func<float>? radius,
        string? message, bool withSpotlight, RectNode? owner, Func<bool> alive)
    {
        // The first gesture may come before OnCreated, and the steps below need the parts' first
        // values.
        SetUp();
        (gesture, fromTarget, toTarget, holeRadius, uiOwner, targetAlive, path) = (kind, from, to, radius, owner, alive, null);
        // Set before the first pose, because Focus and Glow use Spotlight unchecked when this is
        // true.
        useSpotlight = withSpotlight && Spotlight.Alive;
        Node.Active = true;
        if (Group.Alive) Group.Alpha = 1;
        SetMessage(message);

        (ghostAlpha, press, ripplePhase, travel, handAlpha) = (0, 0, 1, 0, 1);
        if (Ghost.Alive) Ghost.Enabled = kind == Gesture.Drag;
        if (Spotlight.Alive)
        {
            Spotlight.Node.Active = Spotlight.TakesTouches = useSpotlight;
            // The hole starts 900 units too wide and closes on the target within FocusTime.
            focus = 1;
            focusTween?.Kill();
            focusTween = Tween.Value(1, 0, FocusTime, value => focus = value).Ease(Ease.OutCubic).Real().With(this);
        }
        loop?.Kill();
        loop = Cycle(kind).Loop().Real().With(this);
        // Poses at once, so the hand isn't seen at its old place before the next LateStep.
        Follow();
    }

    /// <summary>
    /// May be called again and again: missing references are looked up each time, while the values
    /// below the setUp check are read once.
    /// </summary>
    void SetUp()
    {
        if (!Group.Alive) Group = Node.Get<CanvasGroup>();
        if (Hand.Alive) handImage = Hand.Get<Image>();
        // Full strength of the dark, which Focus scales: 0.7 starts at 0.14 while the hole is
        // wide.
        if (spotlightAlpha < 0 && Spotlight.Alive) spotlightAlpha = Spotlight.Color.A;
        if (setUp) return;
        setUp = true;
        // Read before PlaceRipple and Glow write their own colours over it.
        if (Ripple.Alive) rippleBase = Ripple.Color;
        // Angle about Z from the quaternion: Z = W = 0.707 gives 2 * 45 = 90 degrees.
        if (Hand.Alive) baseAngle = 2 * MathF.Atan2(Hand.LocalRotation.Z, Hand.LocalRotation.W) * 180 / MathF.PI;
        if (Ghost.Alive) Ghost.Enabled = false;
    }

    /// <summary>Leans the hand by so many degrees to the left; it turns about the finger's tip.</summary>
    public void Tilt(float degrees)
    {
        // Comes first, or a later first set-up would overwrite the tilt.
        SetUp();
        baseAngle = degrees;
    }

    // A drag with nothing in the hand is a swipe.
    Gesture Carry(Sprite? carried)
    {
        if (!Ghost.Alive || !carried.Alive) return Gesture.Swipe;
        Ghost.Sprite = carried;
        return Gesture.Drag;
    }
}
