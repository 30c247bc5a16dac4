namespace Tarn;

// What a scope calls its services for: each answers to as many of these as it likes.

public interface IInitialize
{
    void Initialize();
}

public interface IStart
{
    void Start();
}

public interface IStartAsync
{
    Task StartAsync(CancellationToken cancel);
}

public interface ITick
{
    void Tick();
}

public interface ILateTick
{
    void LateTick();
}
