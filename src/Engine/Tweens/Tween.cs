namespace Engine;

/// <summary>A change that takes time. It starts by itself with the frame it was made in.</summary>
public class Tween
{
    const double TimeSlack = 1e-6; // seconds: ten frames of 0.1 make one second, whatever floats say

    Ease ease = Engine.Ease.OutQuad;
    float overshoot = 1.70158f, delay;
    double clock;
    readonly int madeIn;
    int loops = 1;
    long round;
    bool yoyo, real, begun, arrived, arriving;
    Action? onStep, onDone, onKill;
    readonly Thing? target;
    Thing? life;
    Tween? nextOfTarget, nextOfLife;

    /// <summary>The place among the free-running tweens; −1 inside a sequence.</summary>
    internal int RunningIndex = -1;
    internal Sequence? Holder;

    private protected Tween(Thing? target, float seconds)
    {
        Duration = Math.Max(seconds, 0);
        madeIn = Time.Frame;
        this.target = target;
        if (target is { Dead: false }) (nextOfTarget, target.Tweens) = (target.Tweens, this);
        TweenRunner.Add(this);
    }

    public bool Running { get; private set; } = true;

    /// <summary>Seconds since the start, without the delay.</summary>
    public float Elapsed => (float)Math.Max(clock - delay, 0);

    /// <summary>Seconds of one round.</summary>
    public float Duration { get; private protected set; }

    public Tween Ease(Ease ease, float overshoot = 1.70158f)
    {
        (this.ease, this.overshoot) = (ease, overshoot);
        return this;
    }

    public Tween Delay(float seconds)
    {
        delay = Math.Max(seconds, 0);
        return this;
    }

    /// <summary>Lets it run on while the shop stands still.</summary>
    public Tween Real()
    {
        real = true;
        return this;
    }

    /// <summary>Repeats it so many times; −1: without end. Yoyo: every other round goes back.</summary>
    public Tween Loop(int times = -1, bool yoyo = false)
    {
        (loops, this.yoyo) = (times < 0 ? -1 : Math.Max(times, 1), yoyo);
        return this;
    }

    /// <summary>Lets it end together with that thing, besides its own target.</summary>
    public Tween With(Thing life)
    {
        if (!Running) return this;
        LeaveLife();
        this.life = life;
        if (!life.Dead) (nextOfLife, life.Dependents) = (life.Dependents, this);
        return this;
    }

    public Tween OnStep(Action call)
    {
        onStep = call;
        return this;
    }

    /// <summary>Sets what is called on a natural end and on `Finish`, before `OnKill`.</summary>
    public Tween OnDone(Action call)
    {
        onDone = call;
        return this;
    }

    /// <summary>Sets what is called exactly once, whatever ends the tween. Setting it again replaces it.</summary>
    public Tween OnKill(Action call)
    {
        onKill = call;
        return this;
    }

    /// <summary>Ends it where it is.</summary>
    public void Kill()
    {
        if (Running) End();
    }

    /// <summary>Ends it at its last value.</summary>
    public void Finish()
    {
        if (!Running || arriving) return;
        if (loops > 0) clock = delay + Duration * (double)loops;
        Show(true);
    }

    public void Seek(float at)
    {
        if (!Running) return;
        clock = delay + Math.Max(at, 0);
        Show(false);
    }

    public static Tween Value(float from, float to, float seconds, Action<float> step) => new ValueTween(from, to, seconds, step);

    /// <summary>Calls back after some seconds; never inside this call, even after 0.</summary>
    public static Tween After(float seconds, Action call, Thing? life = null)
    {
        var tween = new CallTween(seconds, call);
        if (life is not null) tween.With(life);
        return tween;
    }

    /// <summary>Reads the start values.</summary>
    private protected virtual void Begin() { }

    /// <summary>Puts the target at a share of the way, eased.</summary>
    private protected virtual void Apply(float share) { }

    /// <summary>Called when the end is reached, before `OnDone`.</summary>
    private protected virtual void Arrive() { }

    /// <summary>Moves it on by a frame, or ends it if what it moves is gone.</summary>
    internal void Advance()
    {
        if (target is { Dead: true } || life is { Dead: true })
        {
            Kill();
            return;
        }
        if (madeIn != Time.Frame) clock += real ? Time.ExactRealDelta : Time.ExactDelta;
        if (clock + TimeSlack >= delay) Show(false);
    }

    /// <summary>Puts it at a time that a sequence sets, counted from the tween's place in it.</summary>
    internal void AdvanceTo(double at, bool back = false)
    {
        if (!Running || (arrived && !back)) return;
        if (target is { Dead: true })
        {
            Kill();
            return;
        }
        clock = back ? Math.Max(at, delay) : at;
        arrived = false;
        if (clock + TimeSlack >= delay) Show(finish: false, back);
    }

    /// <summary>The seconds it takes as part of a sequence; without end counts as one round.</summary>
    internal float Span => delay + Duration * Math.Max(loops, 1);

    /// <summary>Begins again for the sequence's next round; the start values stay.</summary>
    internal virtual void Rewind()
    {
        clock = round = 0;
        arrived = false;
    }

    /// <summary>Whether it ends only with the sequence around it, because it is needed again.</summary>
    internal bool Repeats => loops != 1 || Holder is { Repeats: true };

    private protected bool Yoyo => yoyo;
    internal Tween? NextOfTarget => nextOfTarget;

    void Show(bool finish, bool back = false)
    {
        if (!begun)
        {
            begun = true;
            RunGuarded(Call.Begin);
        }
        var rounds = Duration > 0 ? (clock - delay + TimeSlack) / Duration : Math.Max(loops, 1);
        var end = finish || (!back && loops > 0 && rounds >= loops);
        var now = loops > 0 ? Math.Min((long)rounds, loops - 1) : (long)rounds;
        while (round < now)
        {
            NextRound(yoyo && (round & 1) == 1);
            round++;
        }
        round = now;
        var part = end || Duration <= 0 ? 1 : (float)Math.Clamp((clock - delay) / Duration - now, 0, 1);
        if (yoyo && (now & 1) == 1) part = 1 - part;

        share = Eases.At(ease, part, overshoot);
        RunGuarded(Call.Apply);
        if (onStep is not null && Running) RunGuarded(Call.Step);
        if (!end || !Running) return;

        arrived = arriving = true;
        RunGuarded(Call.Arrive);
        if (Running) RunGuarded(Call.Done);
        arriving = false;
        if (Running && Holder is not { Repeats: true }) End();
    }

    float share;

    /// <summary>Called when a round is over, perhaps one that went back, and another one follows.</summary>
    private protected virtual void NextRound(bool wentBack) { }

    private protected virtual void End()
    {
        Running = false;
        TweenRunner.Remove(this);
        LeaveTarget();
        LeaveLife();
        RunGuarded(Call.Kill);
    }

    void LeaveTarget()
    {
        if (target is null) return;
        ref var link = ref target.Tweens;
        while (link is not null && link != this) link = ref link.nextOfTarget;
        if (link is not null) link = nextOfTarget;
        nextOfTarget = null;
    }

    void LeaveLife()
    {
        if (life is null) return;
        ref var link = ref life.Dependents;
        while (link is not null && link != this) link = ref link.nextOfLife;
        if (link is not null) link = nextOfLife;
        nextOfLife = null;
        life = null;
    }

    enum Call { Begin, Apply, Step, Arrive, Done, Kill }

    void RunGuarded(Call call)
    {
        try
        {
            switch (call)
            {
                case Call.Begin: Begin(); break;
                case Call.Apply: Apply(share); break;
                case Call.Step: onStep?.Invoke(); break;
                case Call.Arrive: Arrive(); break;
                case Call.Done: onDone?.Invoke(); break;
                case Call.Kill:
                    var last = onKill;
                    onKill = null;
                    last?.Invoke();
                    break;
            }
        }
        catch (Exception error) { Faults.Report(error, $"Tween of {target?.Name ?? "nobody"}"); }
    }
}
