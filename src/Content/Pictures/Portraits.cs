using Pennyway.Content.People;

namespace Pennyway.Content;

/// <summary>Photographs neighbours and colleagues for their letters and cards, cut out: head and shoulders, or from head to foot.</summary>
static class Portraits
{
    const int Size = 256;
    const int Samples = 4;
    const float TurnDegrees = 20;
    const float HalfHeight = 0.48f;                                    // metres that half of the picture shows
    const float AboveNeck = 0.26f;                                     // metres from the neck to its middle
    const float UnderFeet = 0.05f;                                     // metres

    static readonly (string Clip, float At) stands = ("Idle", 0.4f), waves = ("Talk", 0.2f);        // in seconds

    // what the hands say to each mood
    static readonly (string Clip, float At)[] moods = [("Clap", 0.4f), ("Idle", 0.4f), ("Idle3", 0.7f), ("Angry", 0.45f)];
    const float HalfHeightToHips = 0.56f;                              // metres that half of a mood's picture shows
    const float MoodScale = 1.5f;                                      // as many pixels as the others

    static readonly Vector3 studio = new(80, -420, 0);                 // where nobody ever comes
    const float SitterAside = 4;                                       // metres aside, so that a waiting sitter is on nobody else's picture

    static Node? sitter;                                               // for a mood's picture
    static float sittersNeck, satDown;

    static Node? colleague;                                            // until the finer clothes are sewn, in nobody's picture
    static float colleaguesNeck;
    static readonly Vector3 waitingRoom = new(9, 0, 0);
    static (Node Model, string Uniform, float Since) called;
    const float SittingSeconds = 4;                                    // seconds, if nobody asks for the picture any more

    /// <summary>A neighbour's portrait; null while there is no device to draw with.
    /// The upper end of a whole figure is the same picture as head and shoulders alone.</summary>
    public static Sprite? Of(Node? model, bool whole = false, bool waving = false)
    {
        if (!model.Alive || !Screen.Live) return null;
        var pose = waving ? waves : stands;
        var room = Seat(model, pose, out float neck);
        return Shoot(room, model.Name, neck, HalfHeight, Size, whole);
    }

    /// <summary>Somebody in a mood, down to the hips and with the hands; finer than a portrait, for cards show it larger.
    /// Null while they still sit down for it: ask again in a later frame.</summary>
    public static Sprite? InMood(string who, Func<Node> dress, Mood mood)
    {
        if (!Screen.Live) return null;
        string name = $"{who} {mood}";
        if (sitter is { Alive: true } ready && ready.Name == name)
        {
            sitter = null;
            return Shoot(ready, name, sittersNeck, HalfHeightToHips, Maths.Round(Size * MoodScale), whole: false);
        }
        if (sitter.Alive && Time.Real < satDown + SittingSeconds) return null;
        sitter.IfAlive?.DestroyNow();
        satDown = Time.Real;
        var model = dress();
        sitter = Seat(model, moods[(int)mood], out sittersNeck, aside: SitterAside);
        sitter.Name = name;
        model.DestroyNow();
        SpareFrame.SpendTwo();
        return null;
    }

    /// <summary>A whole figure in these clothes. `fine`: as smooth as whoever stands at the till,
    /// and null while that is being sewn or somebody else sits there: ask again.</summary>
    public static Sprite? AtWork(Node model, UniformSet uniform, bool waving, bool fine)
    {
        if (!Screen.Live) return null;
        var pose = waving ? waves : stands;
        if (!fine) return Shoot(Seat(model, pose, out float quick, uniform), model.Name, quick, HalfHeight, Size, whole: true);
        if (colleague.Alive && (called.Model != model || called.Uniform != uniform.Id))
        {
            if (Time.Real < called.Since + SittingSeconds) return null;
            colleague.DestroyNow();
        }
        if (!colleague.Alive)
        {
            colleague = Seat(model, pose, out colleaguesNeck, uniform);
            colleague.Position += waitingRoom;
            colleague.Children[0].Get<Animator>()?.Enabled = false;    // holds the pose
            called = (model, uniform.Id, Time.Real);
        }
        if (!Outfit.Refine(colleague.Children[0])) return null;
        var picture = Shoot(colleague, model.Name, colleaguesNeck, HalfHeight, Size, whole: true);
        colleague = null;
        return picture;
    }

    static Node Seat(Node model, (string Clip, float At) pose, out float neck, UniformSet? uniform = null, float aside = 0)
    {
        var room = new Node("PortraitStudio") { Position = studio + new Vector3(aside, 0, 0) };
        var body = model.Copy(room);
        (body.LocalPosition, body.LocalRotation, body.Active) = (default, Maths.Euler(0, 180 + TurnDegrees, 0), true);
        if (uniform == null) Outfit.Merge(body);
        else Uniforms.Dress(body, uniform);
        neck = PutInPose(body, pose);
        return room;
    }

    static Sprite Shoot(Node room, string name, float neck, float halfHeight, int size, bool whole)
    {
        float top = neck + AboveNeck + HalfHeight, half = whole ? (top + UnderFeet) / 2 : halfHeight;
        int height = Maths.Round(size * half / halfHeight);
        var film = new RenderTexture(size, height, Samples);
        var lens = new Node("Lens", room) { LocalPosition = new(0, top - half, -4) }.Add(new Camera
        {
            Enabled = false, Detail = 9, Near = 0.5f, Far = 20, HalfHeight = half, Aspect = size / (float)height, Clear = default,
            Target = film,
        });
        StudioLight.Shoot(lens, StudioLight.Lamp(room));
        SpareFrame.SpendTwo();
        var picture = film.Develop(size, height, "Portrait_" + name);
        room.DestroyNow();
        return new(picture, new(0, 0, size, height), new(0.5f)) { Name = picture.Name };
    }

    static float PutInPose(Node body, (string Clip, float At) pose)
    {
        if (body.Get<Animator>() is not { } animator) return 0.9f;
        animator.States ??= Clips.All();
        animator.Play(pose.Clip);
        animator.Advance(pose.At);
        return (animator.Find(Bone.Head)?.Position.Y ?? studio.Y + 0.9f) - studio.Y;
    }
}
