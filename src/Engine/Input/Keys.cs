namespace Engine;

public static class Keys
{
    public static bool Pressed(Key key) => throw new NotImplementedException();
    public static bool Down(Key key) => throw new NotImplementedException();
}
