namespace Pennyway;

/// What one role does all day, with all that it must remember for it.
public abstract class Job(Worker worker)
{
    public Worker Self => worker;
    public Node Node => worker.Node;
    public StaffSave Data => worker.Data;
    protected int Speed => Math.Clamp(Data.speed, 1, StaffRoles.MostSkill);
    protected int Care => Math.Clamp(Data.care, 1, StaffRoles.MostSkill);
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

    /// Where somebody stands who has nothing to do, and the way they look.
    public abstract Vector3 Home(out Vector3 facing);

    /// From the morning on, until somebody stops it.
    public abstract IEnumerator Work();

    /// Called away in the middle of it: nothing stays spoken for.
    public virtual void Drop() { }

    /// Out of a place that can't be left straight on.
    public virtual IEnumerator LeavePlace()
    {
        yield break;
    }

    /// Goes on after the shop has closed.
    public virtual bool StaysLate => false;

    /// The unit before which somebody stands for the sake of its goods.
    public virtual Unit? Studied => worker.Target.IfAlive?.Unit;

    /// Each frame: where the body stands, and then what its hands hold.
    public virtual void Stand() { }
    public virtual void Carry() { }

    protected static float After(float least, float most) => Time.Now + Dice.Free.Range(least, most);
}
