namespace Engine;

public static class Maths
{
    public static Quaternion Look(Vector3 forward, Vector3 up) => throw new NotImplementedException();
    public static Quaternion Euler(float x, float y, float z) => throw new NotImplementedException();
    public static Quaternion Between(Vector3 from, Vector3 to) => throw new NotImplementedException();
    public static Quaternion Turn(Quaternion from, Quaternion to, float maxDegrees) => throw new NotImplementedException();
    public static float Towards(float from, float to, float step) => throw new NotImplementedException();
    public static float Damp(float from, float to, ref float speed, float smooth, float delta) => throw new NotImplementedException();
    public static float Smooth(float t) => throw new NotImplementedException();
    public static bool Near(float a, float b) => throw new NotImplementedException();
    public static float Noise(float x, float y) => throw new NotImplementedException();
    public static int Round(float value) => throw new NotImplementedException();
    public static int Hash(string text) => throw new NotImplementedException();
}
