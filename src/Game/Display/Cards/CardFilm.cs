namespace Pennyway;

/// <summary>A small stage far below the town and the lens before it: what a card shows of the world that isn't in the shop.</summary>
public sealed class CardFilm : Component
{
    // Walls darken towards a storey's ceiling, so a stage stands on a storey's floor.
    const float StoreyHeight = 3.6f;                                      // metres
    const int StoreysBelow = 140;                                         // storeys below the town
    const int StoreysApart = 6;                                           // storeys between two stages
    const int MostStages = 16;                                            // that may stand at once
    const float ShotEvery = 0.032f;                                       // seconds: thirty pictures are enough for a wave

    static int next;

    Camera lens = null!;
    Light lamp = null!;
    RawImage? picture;
    RenderTexture? texture;
    bool ready;
    float nextShot;

    /// <summary>Sets up a stage and its lens, which films with perspective unless
    /// half of the picture's height is given, in metres.</summary>
    public static CardFilm Open(Vector3 eye, Vector3 aim, float fov, float halfHeight = 0)
    {
        var stage = new Node("CardFilm") { Position = new(80, -StoreyHeight * (StoreysBelow + StoreysApart * (next++ % MostStages)), 0) };
        var camera = new Camera { Enabled = false, Near = 0.3f, Far = 20, Fov = fov, Clear = default, Detail = 4 };
        var lens = new Node("Lens", stage).Add(camera);
        var film = stage.Add(new CardFilm { lens = lens, lamp = StudioLight.Lamp(stage) });
        film.Aim(eye, aim, halfHeight);
        return film;
    }

    public void Aim(Vector3 eye, Vector3 at, float halfHeight)
    {
        (lens.Node.LocalPosition, lens.Node.LocalRotation) = (eye, Maths.Look(at - eye, Vector3.UnitY));
        lens.HalfHeight = halfHeight;
    }

    public void Shoot(RenderTexture on)
    {
        (lens.Target, lens.Aspect) = (on, on.Width / (float)on.Height);
        StudioLight.Shoot(lens, lamp);
    }

    /// <summary>Shows the film on a part of a card, and goes with it.</summary>
    public CardFilm ShowOn(RectNode box, float pixelsPerUnit)
    {
        picture = box.Add(new RawImage { Color = default });
        texture = new(Math.Max(2, (int)(box.Area.Width * pixelsPerUnit)), Math.Max(2, (int)(box.Area.Height * pixelsPerUnit)), 4);
        box.Add(new WhenGone { Gone = Node.Destroy });
        return this;
    }

    public bool HasPicture => picture is { Color.A: > 0 };

    /// <summary>Takes the next picture of what shows there; false: too soon, or it has only taken its memory.</summary>
    public bool Shoot()
    {
        if (!ready)
        {
            ready = true;
            texture!.Prepare();
            return false;
        }
        if (Time.Real < nextShot) return false;
        nextShot = Time.Real + ShotEvery;
        Shoot(texture!);
        if (!HasPicture) (picture!.Texture, picture.Color) = (texture, Color.White);
        return true;
    }

    protected override void OnDestroyed() => texture?.Destroy();
}
