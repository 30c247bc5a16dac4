namespace Pennyway;

/// <summary>A moment that the player sees with other eyes:
/// it has its own view of the shop, without the display and without whoever walks by.
/// Afterwards all is as it was.</summary>
[Order(Step = FrameOrder.Step.AfterCamera, Late = FrameOrder.Late.AfterCamera)]
abstract class Staged : Component
{
    /// <summary>The canvas's height in its own units, in a window of any shape.</summary>
    protected const float CanvasHeight = 1080;
    const float DetailFactor = 1.4f;                                      // times nearer all counts as it is
    const float LongestFrame = 0.5f;                                      // seconds: a longer frame swallows nothing of the moment
    const float CurtainBeyond = 60;                                       // canvas units: a curtain's round corners hang out of the picture
    const float BehindHouses = Neighbourhood.FaceZ + 6;                   // z: from beyond, the houses across hide the shop and its street
    static readonly Plane townOnly = new(Vector3.UnitZ, -BehindHouses);

    readonly List<Walker> others = [];
    readonly List<CanvasGroup> displays = [];
    float began;
    int frame;

    protected ShopDirector Shop { get; private set; } = null!;
    protected CatRig? Cat { get; private set; }

    /// <summary>How long the moment has lasted, in seconds of real time.</summary>
    protected float Age { get => Time.Real - began; set => began = Time.Real - value; }

    protected void Begin(ShopDirector shop)
    {
        (Shop, Age) = (shop, 0);
        foreach (var covers in (ReadOnlySpan<Node?>)[shop.Hud.Root.Parent, World.First<GameplayScreen>()?.Node])
            if (covers is { } one) displays.Add(one.Get<CanvasGroup>() ?? one.Add(new CanvasGroup()));
        ShowDisplay(false);
        shop.ShelfView.HideHands();
    }

    /// <summary>Looks from one place to another, in the moment's own frame; the eye may have come a share of the way already.</summary>
    protected void LookFrom(Vector3 eye, Vector3 look, float approachShare, float fov, float nearest = 0.1f)
    {
        if (frame != Time.Frame) began += MathF.Max(0, Time.RealDelta - LongestFrame);
        frame = Time.Frame;
        Vector3 from = InWorld(eye + (look - eye) * approachShare), to = InWorld(look);
        var view = Shop.View;
        (view.Node.Position, view.Node.Rotation, view.Fov) =
            (from, Maths.Look(to - from, Vector3.UnitY), ShopCamera.FieldOfView(view.Aspect, fov));
        (view.Near, view.Cut, view.Opening, view.Detail) = (nearest, from.Z > BehindHouses ? townOnly : null, null, DetailFactor);
    }

    protected Vector3 InWorld(Vector3 local) => Vector3.Transform(local, Node.ToWorld);

    /// <summary>Hides whoever comes by within so many metres. Somebody new may come along each frame.</summary>
    protected void HideOthers(float within)
    {
        others.Clear();
        World.Gather(others, inactive: false);
        foreach (var other in others) if (Crowd.Flat(other.Node.Position - Node.Position).Length() < within) other.HideThisFrame();
    }

    /// <summary>Puts up something that stands there for the moment, over a shadow of so many metres, or none.</summary>
    public Node AddProp(string name, Vector3 at, Action<Geo> build, float shadowSize = 0)
    {
        if (shadowSize > 0) Shade(at, shadowSize);
        return Geo.Shared("Staged" + name, Node, at, new(Shop.Catalog.Toon), g =>
        {
            g.Smoothed = true;
            build(g);
        });
    }

    protected void Shade(Vector3 at, float size) =>
        Shop.Catalog.Shadow(Node, at + new Vector3(0, 0.003f, 0), new(size, 0.9f * size), round: true, 0.85f);

    /// <summary>Does something after so many seconds of the moment.</summary>
    public void CallAfter(float seconds, Action what) => Tween.After(seconds, what, Node).Real();

    /// <summary>Puts up a neighbour, or somebody of the staff, who moves on real time.</summary>
    protected Animator? PutOnStage(Node body, Vector3 at, float turn)
    {
        body.Attach(Node, keepWorld: true);
        body.Active = true;
        (body.Position, body.Rotation) = (InWorld(at), Node.Rotation * Maths.Euler(0, turn, 0));
        if (body.Find<Blink>() is { } eyes) eyes.OwnTime = true;
        return body.Get<Animator>();
    }

    /// <summary>Brings a cat along; the shop's own is hidden meanwhile.</summary>
    protected void BringCat(Vector3 at, float turn, CatPose pose)
    {
        if (Assets.Get<Node>("Cat") is not { } model || !Shop.CatCare.Met) return;
        Shop.Cat?.Veil(true);
        var copy = model.Copy(Node);
        copy.Active = true;
        Cat = copy.Get<CatRig>()!;
        Cat.OwnTime = true;
        ShopCat.DressAlike(Cat, Shop.Catalog);
        (copy.LocalPosition, copy.LocalRotation) = (at, Maths.Euler(0, turn, 0));
        Shade(at, 0.4f);
        Cat.Snap(pose);
    }

    /// <summary>A sheet that covers the whole picture.</summary>
    protected Image Curtain(Node canvas, Color color)
    {
        var curtain = UIBuild.Panel("Curtain", canvas, color, raycast: false);
        UIBuild.Stretch(curtain.Rect, -CurtainBeyond, -CurtainBeyond, -CurtainBeyond, -CurtainBeyond);
        return curtain;
    }

    protected RectNode Canvas(string name)
    {
        var canvas = new RectNode(name, Node);
        canvas.Add(new Canvas { Order = 40, Reference = new(1920, CanvasHeight), Match = 1 });
        return canvas;
    }

    void ShowDisplay(bool on)
    {
        foreach (var one in displays) if (one.Alive) (one.Alpha, one.BlocksTouches, one.Interactable) = (on ? 1 : 0, on, on);
    }

    protected override void OnDestroyed()
    {
        if (World.First<Staged>(inactive: false) != null) return;         // the next one has begun: it gives all of this back
        ShowDisplay(true);
        if (Shop.View.Alive) Shop.View.Detail = 1;
        if (Shop.Camera.Alive) Shop.Camera.Apply();                       // the moment's last picture mustn't stay for a frame
        Shop.ShelfView.DressForMode();
        Shop.Cat.IfAlive?.Veil(false);
    }
}
