namespace Engine;

/// <summary>The top of a tree. Its children are the roots, whose `Parent` is null.</summary>
public class Scene : Node
{
    public Scene(string name) : this(name, active: true) { }

    internal Scene(string name, bool active, bool shelf = false) : base(name)
    {
        if (shelf) StartOffstage();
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
