namespace Pennyway;

/// The pieces a regular is dressed from, by number; the extra is a hat, a bag or glasses with its letter in front (H25, G4, E1).
public readonly record struct RegularLook(string Face, int Hair, int Top, int Bottom, string Extra);
