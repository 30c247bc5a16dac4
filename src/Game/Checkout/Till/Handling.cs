namespace Pennyway;

/// What is done with goods, for how they sound.
public enum Handling { Tap, Belt, Scan, Bag, Shelf }
