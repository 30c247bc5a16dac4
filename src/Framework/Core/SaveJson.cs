namespace Tarn;

public static class SaveJson
{
    public static string Write(object record) => throw new NotImplementedException();
    public static T Read<T>(string text) where T : new() => throw new NotImplementedException();
}
