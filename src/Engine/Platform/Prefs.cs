namespace Engine;

public static class Prefs
{
    public static bool Has(string key) => throw new NotImplementedException();
    public static int Get(string key, int other) => throw new NotImplementedException();
    public static float Get(string key, float other) => throw new NotImplementedException();
    public static string Get(string key, string other) => throw new NotImplementedException();
    public static void Set(string key, int value) => throw new NotImplementedException();
    public static void Set(string key, float value) => throw new NotImplementedException();
    public static void Set(string key, string value) => throw new NotImplementedException();
    public static void Delete(string key) => throw new NotImplementedException();
    public static void Save() => throw new NotImplementedException();
}
