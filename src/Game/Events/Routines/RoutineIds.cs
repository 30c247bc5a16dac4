/*
 * Gives each routine the number by which `Routines.Find` looks up its row; `Evening` asks that
 * row, and a number without one gives false.
 */
namespace Pennyway;

/// <summary>Routines by number, as saves know them.</summary>
public static class RoutineIds
{
    public const int Box = 1;
    public const int Sign = 2;
    public const int ShutterUp = 3;
    public const int Window = 4;
    public const int Garden = 5;
    public const int Till = 6;
    public const int EmptyBoxes = 7;
    public const int LockUp = 8;
    public const int Cat = 9;
    public const int Tidy = 10;

    public static bool Evening(int id) => Routines.Find(id) is { Evening: true };
}
