namespace Pennyway;

/// What a piece of the flat's furniture is for.
public enum HomeKind { Seating, Table, Bed, Storage, Lamp, Plant, Rug, Wall, Kitchen, Cat, Decor }
