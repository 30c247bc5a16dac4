namespace Engine;

public sealed class HeadlessHost : Host
{
    public HeadlessHost(int seed = 1, int width = 1920, int height = 1080, bool countDraws = false) { }
    public bool Until(Func<bool> done, float seconds, float step = 1 / 30f) => throw new NotImplementedException();
    public void Tap(float x, float y) => throw new NotImplementedException();
    public void Tap(string node) => throw new NotImplementedException();
    public void Drag(float x, float y, float toX, float toY, float seconds) => throw new NotImplementedException();
    public void Press(Key key) => throw new NotImplementedException();
    public void Type(string text) => throw new NotImplementedException();
    public Counts Counts => throw new NotImplementedException();
    public List<Exception> Faults => throw new NotImplementedException();
}
