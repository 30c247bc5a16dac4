namespace Engine;

/// <summary>The top of a tree. Its children are the roots, whose `Parent` is null.</summary>
public class Scene : Node
{
    public Scene(string name) : this(name, active: true) { }

    internal Scene(string name, bool active, bool offstage = false) : base(name)
    {
        if (offstage) StartOffstage();
        else World.Scenes.Add(this);
        if (active) Settle();
        else Active = false;
    }

    internal override void Die()
    {
        World.Scenes.Remove(this);
        base.Die();
        World.Forget(this);
    }
}
