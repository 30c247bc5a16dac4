namespace Engine;

public static class Layout
{
    public static void Now(RectNode rect) => throw new NotImplementedException();
}
