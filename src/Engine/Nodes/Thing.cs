namespace Engine;

/// <summary>What can be destroyed: nodes, components and all assets. Identity and last values outlive destruction.</summary>
public abstract class Thing
{
    string name = "";

    internal bool Dead { get; private protected set; }

    /// <summary>Whether it goes at the end of the frame; until then it lives and is found.</summary>
    internal bool Doomed;

    /// <summary>Running tweens on this thing, and those that only live as long as it.</summary>
    internal Tween? Tweens, Dependents;

    /// <summary>What this thing became in the copy, while a tree is copied.</summary>
    internal Thing? Twin;

    public virtual string Name
    {
        get => name;
        set { if (!Dead) name = value ?? ""; }
    }

    /// <summary>Destroys it, after this frame's late steps, or at the frame's end when called later.</summary>
    public void Destroy()
    {
        if (Dead || Doomed) return;
        Doomed = true;
        Graveyard.Add(this);
    }

    public void DestroyNow()
    {
        if (!Dead) Die();
    }

    internal virtual void Die()
    {
        Bury();
        TweenRunner.KillAllOf(this);
    }

    private protected void Bury()
    {
        Dead = true;
        try { OnReleased(); }
        catch (Exception error) { Faults.Report(error, Name); }
    }

    /// <summary>Called once, when the thing is gone: assets give back device memory here.</summary>
    internal virtual void OnReleased() { }

    public override string ToString() => $"{GetType().Name} {Name}";
}
