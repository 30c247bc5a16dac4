namespace Pennyway;

/// Routines by number, as saves know them.
public static class RoutineIds
{
    public const int Box = 1, Sign = 2, ShutterUp = 3, Window = 4, Garden = 5;
    public const int Till = 6, Cartons = 7, LockUp = 8, Cat = 9, Tidy = 10;

    public static bool Evening(int id) => Routines.Find(id) is { Evening: true };
}
