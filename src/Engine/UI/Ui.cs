namespace Engine;

public static class Ui
{
    public static Action? Fitting { get; set; } = default!;
    public static Action? Rendering { get; set; } = default!;
    public static void At(Vector2 screen, List<Graphic> hits) => throw new NotImplementedException();
    public static bool Over(Vector2 screen) => throw new NotImplementedException();
    public static Component? Selected { get; set; } = default!;
}
