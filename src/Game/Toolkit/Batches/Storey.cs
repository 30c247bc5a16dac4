namespace Pennyway;

/// Which storey a height belongs to.
static class Storey
{
    public static int At(float y) => Math.Clamp((int)MathF.Floor((y + 1) / 3.6f), 0, 3);
}
