/// <summary>What a camera's picture is drawn from.</summary>
static class Drawn
{
    public static DrawCall[] Draws(this Camera camera)
    {
        var list = new DrawList();
        Stage.Gather(camera, list);
        return list.Calls[..list.CallCount];
    }

    public static int Triangles(this DrawCall call) => call.Mesh == null ? call.Count * 2 : call.Count / 3 * call.Instances;
}
