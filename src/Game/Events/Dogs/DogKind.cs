namespace Pennyway;

enum DogEars { Hanging, Pointed, Curly }
enum DogTail { Plume, Curl, Stub, Whip }

/// <summary>A kind of dog: its build in metres and its colours. They differ in outline first.</summary>
sealed record DogKind(string Name, float Leg, float Long, float Girth, float Head, DogEars Ears, DogTail Tail,
    string Coat, string Light, string Dark, string Collar)
{
    public bool DarkMuzzle { get; init; }
    /// <summary>Whether the dog is white down the forehead.</summary>
    public bool Blaze { get; init; }

    /// <summary>Whether the dog is long on short legs: sitting down makes it no shorter.</summary>
    public bool ShortLegged => Leg < 0.6f * Long;

    public static readonly DogKind[] All =
    [
        new("Golden", 0.20f, 0.23f, 0.105f, 1.06f, DogEars.Hanging, DogTail.Plume, "E9A95A", "FBE3B8", "C98440", "E4574A"),
        new("Dachshund", 0.10f, 0.33f, 0.085f, 0.92f, DogEars.Hanging, DogTail.Whip, "8C5238", "DFA06A", "5B3428", "A98BDB"),
        new("Poodle", 0.17f, 0.17f, 0.10f, 0.94f, DogEars.Curly, DogTail.Stub, "FFF6E8", "FFFDF7", "F3DCC6", "F0637A"),
        new("Shepherd", 0.25f, 0.25f, 0.12f, 1.18f, DogEars.Hanging, DogTail.Curl, "EACB9A", "FBEFD9", "4F4248", "3F9C9A") { DarkMuzzle = true },
        new("Corgi", 0.115f, 0.23f, 0.10f, 1.02f, DogEars.Pointed, DogTail.Stub, "F4B070", "FFF8EC", "E39550", "6FA8E8") { Blaze = true },
    ];
}
