namespace Tarn;

// What a scope calls its services for: each answers to as many of these as it likes.

/// <summary>Called once the scope is built, before any `IStart`.</summary>
public interface IInitialize
{
    void Initialize();
}

/// <summary>Called once, before the first tick.</summary>
public interface IStart
{
    void Start();
}

/// <summary>Called once, after every `IStart`; cancelled when the scope ends.</summary>
public interface IStartAsync
{
    Task StartAsync(CancellationToken cancel);
}

/// <summary>Called each frame.</summary>
public interface ITick
{
    void Tick();
}

/// <summary>Called each frame, after every `ITick`.</summary>
public interface ILateTick
{
    void LateTick();
}
