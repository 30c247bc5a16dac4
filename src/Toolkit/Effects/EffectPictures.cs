namespace Pennyway;

/// The drawn pictures among the effects; everything else is painted when first needed.
public sealed record EffectPictures(Sprite? Coin, Sprite? Puff, Sprite? Glint, Sprite? Star);
