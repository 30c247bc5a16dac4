namespace Engine;

public class Tween
{
    public bool Running => throw new NotImplementedException();
    public float Elapsed => throw new NotImplementedException();
    public float Duration => throw new NotImplementedException();
    public Tween Ease(Ease ease, float overshoot = 1.70158f) => throw new NotImplementedException();
    public Tween Delay(float seconds) => throw new NotImplementedException();
    public Tween Real() => throw new NotImplementedException();
    public Tween Loop(int times = -1, bool yoyo = false) => throw new NotImplementedException();
    public Tween With(Thing life) => throw new NotImplementedException();
    public Tween OnStep(Action call) => throw new NotImplementedException();
    public Tween OnDone(Action call) => throw new NotImplementedException();
    public Tween OnKill(Action call) => throw new NotImplementedException();
    public void Kill() => throw new NotImplementedException();
    public void Finish() => throw new NotImplementedException();
    public void Seek(float at) => throw new NotImplementedException();
    public static Tween Value(float from, float to, float seconds, Action<float> step) => throw new NotImplementedException();
    public static Tween After(float seconds, Action call, Thing? life = null) => throw new NotImplementedException();
}
