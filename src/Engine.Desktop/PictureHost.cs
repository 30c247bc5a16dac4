namespace Engine.Desktop;

public sealed class PictureHost : Host
{
    public PictureHost(int width, int height, int seed = 1) { }
    public int Run(string script, string folder) => throw new NotImplementedException();
}
