namespace Engine.Desktop;

public sealed class WindowHost : Host
{
    public WindowHost(string title) { }
    public void Run() => throw new NotImplementedException();
}
