namespace Pennyway;

/// One piece of the interface kit. `Pad`: the soft margin around the drawn shape, in sprite pixels: left, bottom, right, top.
/// `Corner`: how large its rounded corner is, 0 for none. `Round`: a pill or a disc.
public sealed record KitPiece(string Name, Sprite? Sprite, Vector4 Pad = default, float Corner = 0, bool Round = false);
