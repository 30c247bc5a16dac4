namespace Tarn;

/// <summary>Services for code that no scope injects: those of the newest scene first, then the app's.</summary>
public static class GameServices
{
    public static T? Find<T>() where T : class
    {
        var scopes = new List<Scope>();
        World.Gather(scopes);
        for (var i = scopes.Count - 1; i >= 0; i--)
            if (scopes[i].Alive && scopes[i].Resolve<T>() is { } service) return service;
        return null;
    }
}
