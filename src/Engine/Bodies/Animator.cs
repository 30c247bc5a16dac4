namespace Engine;

/// <summary>Moves a body by named states.
/// Every frame it writes every bone afresh, so late steps may add to the pose without leaving a trace.</summary>
public class Animator : Component
{
    const string StandingClip = "Idle";

    readonly Pose pose = new(), faded = new();
    readonly Node?[] bones = new Node?[Pose.Bones];
    readonly Quaternion[] rest = new Quaternion[Pose.Bones];
    Vector3 hipsRest;
    Clip? clip;
    float time, fade = 1, fadeSeconds;
    bool bound, narrow, onSpot;

    public Clip[]? States { get; set; }
    public float Speed { get; set; } = 1;

    /// <summary>Whether it wears something that leaves it little room: states have narrow movements for it, taken up in mid-step.</summary>
    public bool Narrow
    {
        get => narrow;
        set
        {
            narrow = value;
            TakeUp();
        }
    }

    /// <summary>How many radians further out arms hang over something wide round the hips; raised ones less.</summary>
    public float ArmsOut { get; set; }

    /// <summary>Whether it treads where it stands: states that get somewhere have movements for it, taken up in mid-step.</summary>
    public bool OnSpot
    {
        get => onSpot;
        set
        {
            if (onSpot == value) return;
            onSpot = value;
            TakeUp(0.26f);
        }
    }

    void TakeUp(float seconds = 0.18f)
    {
        if (clip is { } now && Named(now.Name) is { } fitting && fitting != now) Fade(now.Name, seconds, Progress);
    }

    /// <summary>Whether it asks for movement off screen too. Only remembered for whoever asks: every body is animated anyway.</summary>
    public bool AlwaysAnimate { get; set; }

    /// <summary>The state asked for last; empty without a set of states.</summary>
    public string State => Current?.Name ?? "";
    public bool Fading => fade < 1;

    /// <summary>How far it is through the state, from 0 to 1, again and again where it loops.</summary>
    public float Progress
    {
        get
        {
            if (Current is not { } now) return 0;
            return now.Loops ? time / now.Seconds % 1 : Math.Min(time / now.Seconds, 1);
        }
    }

    /// <summary>Whether it has the bones a person has.</summary>
    public bool Human => Find(Bone.Hips) is not null && Find(Bone.Head) is not null;

    Clip? Current => clip ??= Named(StandingClip) ?? States?.FirstOrDefault();

    /// <summary>Where in its breath somebody stands, 0 to 1, whenever they come to it: no two in a crowd are in step.</summary>
    public float? Breath { get; set; }

    /// <summary>Goes softly from the pose of this moment into a state, at a share of its length;
    /// a state that isn't there changes nothing.</summary>
    public void Fade(string state, float seconds = 0.18f, float at = 0)
    {
        if (Named(state) is not { } next) return;
        faded.CopyFrom(pose);
        if (at == 0 && next.Name == StandingClip && Breath is { } own) at = (Time.Now / next.Seconds + own) % 1;
        (clip, time) = (next, at * next.Seconds);
        (fade, fadeSeconds) = seconds > 0 ? (0, seconds) : (1, 0);
    }

    public void Play(string state, float at = 0)
    {
        if (Named(state) is not { } next) return;
        (clip, time, fade) = (next, Math.Clamp(at, 0, 1) * next.Seconds, 1);
    }

    /// <summary>Moves the body on by so many seconds: by itself every frame, by hand for a picture.</summary>
    public void Advance(float seconds)
    {
        if (Current is not { } now) return;
        time += seconds * Speed;
        if (fade < 1) fade = Math.Min(1, fade + seconds / fadeSeconds);
        if (!now.Loops && time >= now.Seconds && now.Name != StandingClip && Named(StandingClip) is not null)
        {
            now.Write(1, pose);
            Fade(StandingClip);
            now = clip!;
        }

        now.Write(Progress, pose);
        if (fade < 1) pose.FadeFrom(faded, Maths.Smooth(fade));
        WriteBones();
    }

    /// <summary>Puts the body back into its rest pose and its first state.</summary>
    public void Rebind()
    {
        (clip, time, fade) = (null, 0, 1);
        pose.Rest();
        if (bound) WriteBones();
        bound = false;
    }

    /// <summary>The node of a bone; null when the body has no such bone.</summary>
    public Node? Find(Bone bone)
    {
        Bind();
        return bones[(int)bone];
    }

    void WriteBones()
    {
        Bind();
        for (var i = 0; i < Pose.Bones; i++)
            if (bones[i] is { } bone) bone.LocalRotation = rest[i] * pose.Turns[i];
        if (ArmsOut > 0)
        {
            HoldOut(Bone.UpperArmL, -1);
            HoldOut(Bone.UpperArmR, 1);
        }
        if (bones[0] is { } hips) hips.LocalPosition = hipsRest + pose.Hips;
    }

    void HoldOut(Bone arm, int side)
    {
        if (bones[(int)arm] is not { } bone) return;
        var hangs = -Vector3.Transform(side * Vector3.UnitX, pose.Turns[(int)arm]).Y;
        if (hangs > 0) bone.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, side * hangs * ArmsOut) * bone.LocalRotation;
    }

    // Bones go by the names of `Bone`; how they stand when first asked for is their rest.
    void Bind()
    {
        if (bound || Dead) return;
        bound = true;
        for (var i = 0; i < Pose.Bones; i++)
        {
            bones[i] = Node.Named(names[i]);
            rest[i] = bones[i]?.LocalRotation ?? Quaternion.Identity;
        }
        hipsRest = bones[0]?.LocalPosition ?? default;
    }

    static readonly string[] names = Enum.GetNames<Bone>();

    Clip? Named(string state)
    {
        if (States is null) return null;
        foreach (var clip in States)
            if (clip.Name == state) return Fitting(clip);
        return null;
    }

    Clip Fitting(Clip clip)
    {
        if (Narrow) clip = clip.Narrow ?? clip;
        return OnSpot ? clip.OnSpot ?? clip : clip;
    }

    /// <summary>Takes over the original's bones and rest pose, so that a copy of somebody in motion rests as they do.</summary>
    internal override void CopyFrom(Component source)
    {
        var other = (Animator)source;
        if (!other.bound) return;
        for (var i = 0; i < Pose.Bones; i++) bones[i] = (Node?)other.bones[i]?.Twin;
        other.rest.CopyTo(rest, 0);
        hipsRest = other.hipsRest;
        bound = true;
    }

    /// <summary>Gives every body its fresh pose, in phase 6 of the frame.</summary>
    internal static void AdvanceAll()
    {
        foreach (var kind in KindsOf<Animator>.Get())
        {
            var everyone = kind.Everyone;
            for (int i = 0, end = everyone.Count; i < end; i++)
                if (everyone.Items[i] is Animator { Awake: true } animator) animator.AdvanceSafely();
        }
    }

    void AdvanceSafely()
    {
        try { Advance(Time.Delta); }
        catch (Exception error) { Faults.Report(error, $"Animator of {Name}"); }
    }
}
