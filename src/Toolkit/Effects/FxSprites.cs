namespace Pennyway;

/// <summary>What effects are built from: painted shapes, a pool of sprites that fly, and their steps.</summary>
public static class FxSprites
{
    const int ShapeSize = 64;
    const int MostShown = 180;                                            // sprites on show at once
    const int IdleKept = 96;                                              // sprites kept for reuse
    const float LensOf36Degrees = 0.3249197f;                             // tan 18°, what sizes given for the effects camera assume
    const float FarthestFloor = 14;                                       // metres

    internal static readonly Quaternion Flat = Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI / 2);

    static readonly Stack<SpriteRenderer> idle = new();
    static Node? root;

    // Its own, so that a sparkle more or less never changes who walks into the shop.
    internal static Dice dice = new(64);

    static FxSprites() => Host.Begins += Reset;

    /// <summary>Coin, puff and star as drawn by hand; without them an effect falls back to a painted shape or stays away.</summary>
    internal static EffectPictures? Drawn => Assets.Get<EffectPictures>("EffectPictures");

    static Sprite? twinkle, leaf, drop, strip, ring, paw, bubble, star, heart, wisp, beam, dot, thought, rays, crisp, glow;

    public static Sprite TwinkleShape => Shape(ref twinkle, "Twinkle", FxShapes.Twinkle);
    public static Sprite LeafShape => Shape(ref leaf, "Leaf", FxShapes.Leaf);
    public static Sprite DropShape => Shape(ref drop, "Drop", FxShapes.Drop);
    internal static Sprite StripShape => Shape(ref strip, "Strip", FxShapes.Strip);
    internal static Sprite RingShape => Shape(ref ring, "Ring", FxShapes.Ring);
    internal static Sprite PawShape => Shape(ref paw, "Paw", FxShapes.Paw);
    public static Sprite BubbleShape => Shape(ref bubble, "Bubble", FxShapes.Bubble);
    public static Sprite ThoughtShape => Shape(ref thought, "Thought", FxShapes.Thought);
    internal static Sprite StarShape => Shape(ref star, "Star", FxShapes.Star);
    public static Sprite HeartShape => Shape(ref heart, "Heart", FxShapes.Heart);
    internal static Sprite WispShape => Shape(ref wisp, "Wisp", FxShapes.Wisp);
    internal static Sprite BeamShape => Shape(ref beam, "Beam", FxShapes.Beam);
    internal static Sprite CrispShape => Shape(ref crisp, "Crisp", FxShapes.Crisp);
    internal static Sprite RaysShape => Shape(ref rays, "Rays", FxShapes.Rays);
    internal static Sprite GlowShape => Shape(ref glow, "Glow", FxShapes.Glow);
    public static Sprite DotShape => Shape(ref dot, "Dot", FxShapes.Dot);

    static Sprite Shape(ref Sprite? kept, string name, Func<float, float, Color> shade) => kept.Alive ? kept : kept = Paint(name, shade);

    /// <summary>Paints a shape, a formula for one point of a square from -1 to 1, as a sprite one metre wide.</summary>
    public static Sprite Paint(string name, Func<float, float, Color> shade)
    {
        var texture = new Texture(ShapeSize, ShapeSize, Pixels(shade)) { Name = "Fx_" + name, Smooth = true };
        return new(texture, new(0, 0, ShapeSize, ShapeSize), new(0.5f), ShapeSize) { Name = "Fx_" + name };
    }

    internal static Color32[] Pixels(Func<float, float, Color> shade)
    {
        var pixels = new Color32[ShapeSize * ShapeSize];
        for (int y = 0; y < ShapeSize; y++)
            for (int x = 0; x < ShapeSize; x++)
            {
                var color = shade((x + 0.5f) / ShapeSize * 2 - 1, (y + 0.5f) / ShapeSize * 2 - 1);
                pixels[y * ShapeSize + x] = color.A <= 0 ? new(255, 255, 255, 0) : (Color32)color;      // white, or edges would fray dark
            }
        return pixels;
    }

    // The pool.

    public static int IdleCount => idle.Count;

    internal static Node Root
    {
        get
        {
            if (root.Alive) return root;
            idle.Clear();
            var made = root = new Node("WorldFx");
            made.Add(new WhenGone { Gone = () => { if (ReferenceEquals(made, root)) idle.Clear(); } });      // they go with their scene
            return made;
        }
    }

    /// <summary>A sprite to play with. None without a picture, or when enough is going on already.</summary>
    public static SpriteRenderer? TakeSprite(Sprite? sprite, Color color, int order = 6)
    {
        if (!sprite.Alive || Root.Children.Count - idle.Count >= MostShown) return null;

        SpriteRenderer? renderer = null;
        while (!renderer.Alive && idle.TryPop(out renderer)) { }
        if (renderer.Alive) renderer.Node.Active = true;
        else renderer = new Node("Fx", Root).Add(new SpriteRenderer());
        (renderer.Sprite, renderer.Color, renderer.Order, renderer.Sign) = (sprite, color, order, null);
        renderer.FlipX = renderer.FlipY = false;
        if (renderer.Materials.Length > 0) renderer.Materials = [];
        return renderer;
    }

    public static void Give(SpriteRenderer? renderer)
    {
        if (!renderer.Alive) return;
        renderer.StopTweens();
        renderer.Node.StopTweens();
        if (!root.Alive || renderer.Node.Parent != root || idle.Count >= IdleKept)
        {
            renderer.Node.Destroy();
            return;
        }
        renderer.Node.Active = false;
        idle.Push(renderer);
    }

    /// <summary>Destroys what waits beyond `keep`, when memory runs low; tells how many went.</summary>
    public static int TrimIdle(int keep)
    {
        int gone = 0;
        while (idle.Count > keep)
        {
            var renderer = idle.Pop();
            if (!renderer.Alive) continue;
            renderer.Node.Destroy();
            gone++;
        }
        return gone;
    }

    static void Reset()
    {
        idle.Clear();
        root = null;
        dice = new(64);
    }

    // Building blocks.

    /// <summary>Shows a sprite at a place. None where nobody sees it.</summary>
    internal static SpriteRenderer? Spawn(Sprite? sprite, Color color, Vector3 at, Quaternion rotation, float size, int order = 6)
    {
        if (FarAside(at) || TakeSprite(sprite, color, order) is not { } renderer) return null;
        var node = renderer.Node;
        (node.LocalPosition, node.LocalRotation, node.Scale) = (at, rotation, new(Unit(sprite) * size));
        return renderer;
    }

    /// <summary>Whether a place is too far from the view for an effect to be seen.
    /// What starts a little beside it may still fly into it.</summary>
    internal static bool FarAside(Vector3 at)
    {
        const float margin = 0.25f;                                       // of the view's size
        return Camera.Main.Alive && Camera.Main.ToView(at) is not { Z: > 0, X: > -margin and < 1 + margin, Y: > -margin and < 1 + margin };
    }

    /// <summary>The scale that makes any sprite one metre wide.</summary>
    internal static float Unit(Sprite? sprite) => sprite.Alive ? 1 / MathF.Max(sprite.Size.X, 0.001f) : 1;

    /// <summary>The steps of one particle; at their end it goes back to the pool.</summary>
    internal static Sequence Steps(SpriteRenderer renderer, bool unscaled)
    {
        var steps = new Sequence();
        steps.With(renderer);
        if (Clock(unscaled)) steps.Real();
        steps.OnDone(() => Give(renderer));
        return steps;
    }

    /// <summary>Whether an effect runs on real time: those that start while the shop stands still play all the same.</summary>
    internal static bool Clock(bool unscaled) => unscaled || Time.Scale < 0.01f;

    internal static Tween Drive(float life, Action<float> step) => Tween.Value(0, 1, life, step).Ease(Ease.Linear);

    // Turns a sprite within its own plane.
    internal static Tween Spin(SpriteRenderer renderer, float degrees, float seconds)
    {
        var node = renderer.Node;
        var from = node.LocalRotation;
        return Tween.Value(0, degrees, seconds, angle => node.LocalRotation = from * Roll(angle));
    }

    internal static Quaternion Roll(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, degrees * MathF.PI / 180);

    internal static float EaseOutBack(float x) => 1 + 2.70158f * (x - 1) * (x - 1) * (x - 1) + 1.70158f * (x - 1) * (x - 1);

    internal static bool SavesWork => FrameBudget.Lite;

    /// <summary>How many particles to make of so many: half of them where the machine has enough to do.</summary>
    internal static int FewerOnSlow(int count) => count < 2 || !SavesWork ? count : Math.Max(1, (count + 1) / 2);

    internal static Quaternion Facing() => Camera.Main is { } camera && camera.Alive ? camera.Node.Rotation : Quaternion.Identity;

    /// <summary>The rotation in which a sprite stands upright and looks at the viewer.</summary>
    internal static Quaternion Upright()
    {
        if (!Camera.Main.Alive) return Quaternion.Identity;
        var forward = Camera.Main.Node.Forward with { Y = 0 };
        return forward.LengthSquared() < 0.0001f ? Quaternion.Identity : Maths.Look(Vector3.Normalize(forward), Vector3.UnitY);
    }

    /// <summary>The floor's own right and depth, as the viewer sees them.</summary>
    internal static void Axes(Quaternion facing, out Vector3 right, out Vector3 depth)
    {
        right = Vector3.Transform(Vector3.UnitX, facing) with { Y = 0 };
        right = right.LengthSquared() > 0.0001f ? Vector3.Normalize(right) : Vector3.UnitX;
        depth = Vector3.Cross(right, Vector3.UnitY);
    }

    internal static Color Paler(Color color, float part) => Color.Lerp(color, Color.White, part).With(color.A);

    /// <summary>A colour, or another one if it is none.</summary>
    internal static Color Or(Color color, Color other) => color.A > 0 ? color : other;

    internal static float Between(float low, float high) => dice.Range(low, high);

    internal static float Phase() => dice.Value() * 6.28f;

    /// <summary>A place on the screen at some depth, and the scale that keeps an effect's size on screen.</summary>
    public static bool InView(Camera? view, float vx, float vy, float depth, float size, out Vector3 at, out float scale)
    {
        (at, scale) = (default, size);
        if (!view.Alive) return false;
        var ray = view.RayThrough(new(vx, vy));
        at = ray.From + ray.Along * depth;
        scale = size * (depth / 6.5f) * MathF.Tan(view.Fov * MathF.PI / 360) / LensOf36Degrees;
        return true;
    }

    /// <summary>Where a place on the screen meets the floor.</summary>
    public static bool OnFloor(Camera? view, float vx, float vy, float floorY, out Vector3 at)
    {
        at = default;
        if (!view.Alive) return false;
        var ray = view.RayThrough(new(vx, vy));
        if (MathF.Abs(ray.Along.Y) < 0.01f) return false;
        float reach = (floorY - ray.From.Y) / ray.Along.Y;
        if (reach is <= 0 or > FarthestFloor) return false;
        at = ray.From + ray.Along * reach;
        return true;
    }
}

/// <summary>The drawn pictures among the effects; everything else is painted when first needed.</summary>
public sealed record EffectPictures(Sprite? Coin, Sprite? Puff, Sprite? Glint, Sprite? Star);
