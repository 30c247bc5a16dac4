namespace Engine;

public static class Wait
{
    public static object Seconds(float game) => throw new NotImplementedException();
    public static object Real(float seconds) => throw new NotImplementedException();
    public static object EndOfFrame => throw new NotImplementedException();
    public static object For(Task task) => throw new NotImplementedException();
}
