namespace Engine;

public class Sequence : Tween
{
    public Sequence Append(Tween next) => throw new NotImplementedException();
    public Sequence Join(Tween beside) => throw new NotImplementedException();
    public Sequence Insert(float at, Tween tween) => throw new NotImplementedException();
    public Sequence Wait(float seconds) => throw new NotImplementedException();
    public Sequence Call(Action call) => throw new NotImplementedException();
    public Sequence CallAt(float at, Action call) => throw new NotImplementedException();
}
