namespace Pennyway;

/// Something that a level brings, with its picture and the colour it names. Great: it changes how the shop is kept.
public readonly record struct Unlock(Sprite? Icon, string Text, Color Color, bool Great = false);
