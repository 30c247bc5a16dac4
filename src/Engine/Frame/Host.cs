namespace Engine;

public abstract class Host : IDisposable
{
    public void Step(double seconds) => throw new NotImplementedException();
    public static Host Now => throw new NotImplementedException();
    public virtual void Dispose() { }
}
