namespace Pennyway;

/// What kind of shopper somebody is.
public enum ArchetypeKind { Student, Family, Retiree, Athlete, NightOwl }
