namespace Pennyway;

/// <summary>The look out of the open window of an upper storey:
/// the whole town, and nothing to do but look. A finger turns the view.</summary>
public sealed class WindowView(ShopDirector shop) : PlayMode(shop), IShopTouch
{
    const string ToldKey = "window";
    const float BayX = -1.95f;                                            // middle of the big window at a storey's left end
    const float BayHalf = 1.2f;                                           // metres
    const float BayLow = 1.1f;                                            // metres over the floor
    const float BayHigh = 2.42f;                                          // metres over the floor
    const float OutsideZ = 1.75f;                                         // z of the open window
    const float EyeZ = 0.15f;                                             // metres: the eye of whoever looks out of the window
    const float WallZ = 0.15f;                                            // z behind the room's own window
    const float CurtainDepth = 0.35f;                                     // metres from the open window towards the room
    const float Fov = 45.5f;                                              // degrees
    const float MostTurn = 17;                                            // degrees
    const float LeanAside = -0.5f;                                        // metres: one leans away from the frame to look past it
    const float DegreesAScreen = 60;                                      // degrees for a finger that crosses the screen
    const float NearestDrawn = 0.8f;                                      // metres before the eye: whoever stands beside it isn't drawn
    const float LongestRide = 6;                                          // seconds
    const float CallEvery = 0.3f;                                         // seconds

    // Metres over the floor, degrees: the higher, the further down one looks.
    static readonly (float Eye, float Down)[] storeys = [default, (1.66f, 0.2f), (1.89f, 7.5f), (2.2f, 15)];

    RectNode? layer;
    Button? till;
    int shownCalls;                                                       // people at the till, as the button tells
    float nextCall;
    Node? window;
    float yaw, yawFrom, pressedAt;
    float ridesUntil = -1;                                                // on the way up to the window
    (int Floor, float X)? from;                                           // where the player stood before

    public override ShopMode Mode => ShopMode.Window;
    public override IShopTouch TouchHandler => this;
    /// <summary>Toasts hang high: the town lies below.</summary>
    public override bool ToastsHigh => true;

    bool Inside => Shop.Mode == ShopMode.Window;

    public void Enter()
    {
        if (!Shop.Roaming || Shop.ViewFloor < 1 || Camera.FloorMoving) return;
        if (Shop.StoreyModels is not { } models || Shop.Outlook.Town is not { } town) return;
        town.Finish();
        from ??= (Shop.ViewFloor, Camera.RestX);
        if (!window.Alive) window = models.Window(new Node("OpenWindow", Shop.Node));
        window.Active = true;
        Frost.Set(window, Shop.Seasons.DressedFor == TimeOfYear.Winter);
        if (Shop.Light is { } light) light.AtWindow = true;
        Hud.HideHint();
        Shop.State.Once(ToldKey);
        Shop.Modes.Set(ShopMode.Window);
        Camera.NearPlane = NearestDrawn;
        Face(0);
        Frame();
        Sounds.Slide();
    }

    // On the way there the open window frames the view as it will in the end, only larger and behind the room's wall:
    // its curtains and its sill come in sight as the room's own window opens out to the view's edges.
    void Frame()
    {
        var eye = View.Node.Position;
        var apart = new Vector3(BayX, ShopFloors.Base(Shop.ViewFloor) + BayLow, OutsideZ) - Pose().Eye;
        var size = MathF.Max(1, (WallZ - eye.Z) / (apart.Z - CurtainDepth));
        (window!.Position, window.Scale) = (eye + size * apart, new(size));
    }

    /// <summary>Takes the player to the highest window there is.</summary>
    public void GoAndLook()
    {
        Hud.CloseModal();
        if (Inside) return;
        int top = Shop.OpenFloors - 1;
        from = (Shop.ViewFloor, Camera.RestX);
        if (Shop.Mode != ShopMode.Roam) Shop.Modes.Leave();
        if (Shop.ViewFloor == top)
        {
            Enter();
            return;
        }
        Camera.GoToFloor(top);
        Camera.Roam(BayX);
        ridesUntil = Time.Real + LongestRide;
    }

    // Ends the ride exactly at the window, however long its frames are.
    void Arrive()
    {
        if (!Shop.Roaming || Time.Real > ridesUntil) (ridesUntil, from) = (-1, null);
        else if (!Camera.FloorMoving && Shop.ViewFloor == Shop.OpenFloors - 1)
        {
            ridesUntil = -1;
            Enter();
        }
    }

    (Vector3 Eye, Quaternion Turn) Pose()
    {
        var (eye, down) = storeys[Shop.ViewFloor];
        return (new(BayX + LeanAside * yaw / MostTurn, ShopFloors.Base(Shop.ViewFloor) + eye, EyeZ), Maths.Euler(down, yaw, 0));
    }

    /// <summary>Takes the player back to where they stood, on whatever storey.</summary>
    public override void AnswerBackKey()
    {
        var stood = from;
        Shop.Modes.Leave();
        if (stood is not var (floor, x)) return;
        if (floor != Shop.ViewFloor) Camera.GoToFloor(floor);
        Camera.Roam(x);
    }

    /// <summary>Turns the view towards something in town.</summary>
    public void LookAt(Vector3 there)
    {
        float degrees = MathF.Atan2(there.X - BayX, there.Z - EyeZ) * 180 / MathF.PI;
        Face(Math.Clamp(degrees, -MostTurn, MostTurn));
    }

    void Face(float degrees)
    {
        yaw = degrees;
        var (eye, turn) = Pose();
        Camera.Focus(eye, turn, Fov);
    }

    public override void Leave(ShopMode next)
    {
        from = null;
        if (window.Alive) window.Active = false;
        if (Shop.Light is { } light) light.AtWindow = false;
        Camera.NearPlane = ShopCamera.ArmsLength;
    }

    public override void Step()
    {
        if (ridesUntil > 0) Arrive();
        if (!Inside) return;
        if (!Camera.InFocus)                                              // something else took the view
        {
            Shop.Modes.LeaveUnasked();
            return;
        }
        Frame();
        if (Time.Real >= nextCall) CallToTill();
    }

    // Nobody waits in vain while the player dreams.
    void CallToTill()
    {
        nextCall = Time.Real + CallEvery;
        int waiting = Shop.Tills.WaitingAlone;
        if (waiting == shownCalls || !till.Alive) return;
        if (shownCalls == 0) Juice.PopIn(till.Node, 0.3f);
        shownCalls = waiting;
        till.Node.Active = waiting > 0;
        if (waiting > 0) UIBuild.SetLabel(till, Tr.F("Kasa · {0}", waiting));
    }

    void ToTill()
    {
        Shop.Modes.Leave();
        Camera.GoToFloor(0);
        Shop.TillView.Enter();
    }

    /// <summary>Answers a tap on the panes, which leads to the window.</summary>
    public override bool Tap(Vector2 at)
    {
        if (!Shop.Roaming || !Upstairs) return false;
        var ray = View.RayAt(at);
        if (ray.Along.Z < 0.01f) return false;
        var point = ray.From - ray.Along * (ray.From.Z / ray.Along.Z);
        if (MathF.Abs(point.X - BayX) > BayHalf || point.Y - ShopFloors.Base(Shop.ViewFloor) is < BayLow or > BayHigh) return false;
        Enter();
        return Inside;
    }

    public override bool Hint() => Shop.Hints.Once(ToldKey, "Pencereye dokun: bütün mahalle gözünün önünde", () => Pane);

    /// <summary>Where the window can be touched on the screen; null on the ground floor, in a closed storey and away from it.</summary>
    public Vector2? Pane => Upstairs ? Shop.ScreenPoint(new(BayX - 0.6f, ShopFloors.Base(Shop.ViewFloor) + BayHigh - 0.25f, 0)) : null;

    bool Upstairs => Shop.ViewFloor >= 1 && Shop.ViewFloor < Shop.OpenFloors;

    // The view under a finger ------------------------------------------------------------------------------------------

    bool IShopTouch.Press(Vector2 at)
    {
        (pressedAt, yawFrom) = (at.X, yaw);
        return true;
    }

    void IShopTouch.Hold(Vector2 at)
    {
        if (Camera.Busy) return;
        yaw = Math.Clamp(yawFrom - (at.X - pressedAt) / Screen.Width * DegreesAScreen, -MostTurn, MostTurn);
        var (eye, turn) = Pose();
        Camera.Reframe(eye, turn);
    }

    void IShopTouch.Release(Vector2 at) { }
    void IShopTouch.Tap(Vector2 at) { }

    public override RectNode? Face(bool show)
    {
        if (layer.Alive) layer.Active = show;
        if (!show) return null;
        if (!layer.Alive) Build();
        (shownCalls, nextCall) = (0, 0);
        till!.Node.Active = false;
        return layer;
    }

    void Build()
    {
        layer = UIBuild.Stretch(UIBuild.Rect("Window", Hud.Root));
        var back = UIBuild.Button("WindowBack", layer, Tr.Get("Geri"), Palette.Cream, 44, AnswerBackKey);
        UIBuild.Anchor(back.Rect, default, new(40, 40), new(220, 110));
        till = UIBuild.Button("WindowTill", layer, Tr.Get("Kasa"), Palette.Coral, 40, ToTill);
        UIBuild.Anchor(till.Rect, new(0.5f, 1), new(0, -22), new(280, 92));
        if (!Shop.Projects.Open) return;

        var town = UIBuild.Button("Town", layer, Tr.Get("Mahalleye armağan"), Palette.Sky, 44, Shop.Projects.OpenCard);
        UIBuild.Anchor(town.Rect, new(1, 0), new(-40, 40), new(260, 110));
        CardKit.WrapText(town.Node.Find<Label>()!, 26, 38, -12);
    }
}
