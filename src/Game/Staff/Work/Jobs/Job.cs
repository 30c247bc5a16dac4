namespace Pennyway;

/// <summary>What one role does all day, with all that it must remember for it.</summary>
public abstract class Job(Worker worker)
{
    public Worker Self => worker;
    public Node Node => worker.Node;
    public StaffSave Data => worker.Data;
    protected int Speed => Data.speed;
    protected int Care => Data.care;
    protected Crew Crew => worker.Crew;
    protected WorkTools Tools => worker.Tools;

    public static Job Of(Worker worker) => worker.Data.role switch
    {
        StaffRole.Stocker => new Stocker(worker),
        StaffRole.Cashier => new Cashier(worker),
        StaffRole.Janitor => new Janitor(worker),
        StaffRole.Clerk => new Clerk(worker),
        StaffRole.Guard => new Guard(worker),
        StaffRole.Barista => new Barista(worker),
        _ => new Manager(worker),
    };

    /// <summary>Where somebody stands who has nothing to do, and the way they look.</summary>
    public abstract Vector3 Home(out Vector3 facing);

    /// <summary>Does what the role does all day, from the morning on, until somebody stops it.</summary>
    public abstract IEnumerator Work();

    /// <summary>Lets go of all that was spoken for, when they are called away in the middle of it.</summary>
    public virtual void LetGo() { }

    /// <summary>Steps out of a place that can't be left straight on.</summary>
    public virtual IEnumerator LeavePlace()
    {
        yield break;
    }

    /// <summary>Whether the work goes on after the shop has closed.</summary>
    public virtual bool StaysLate => false;

    /// <summary>The unit before which somebody stands for the sake of its goods.</summary>
    public virtual Unit? Studied => worker.Target.IfAlive?.Unit;

    /// <summary>Puts the body where its work has it stand, each frame.</summary>
    public virtual void PlaceBody() { }
    /// <summary>Moves what the hands hold, each frame once the body stands.</summary>
    public virtual void Carry() { }

    protected static float TimeAfter(float least, float most) => Time.Now + Dice.Free.Range(least, most);
}
