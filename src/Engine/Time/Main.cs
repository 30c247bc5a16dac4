namespace Engine;

public static class Main
{
    public static void Post(Action call) => throw new NotImplementedException();
    public static Task NextFrame(CancellationToken cancel = default) => throw new NotImplementedException();
    public static CancellationToken Exit => throw new NotImplementedException();
}
