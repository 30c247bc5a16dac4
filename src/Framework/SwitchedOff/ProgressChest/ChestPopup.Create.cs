/*
 * Builds the chest popup in code, with its layout and its vector-drawn pictures, and hands the
 * parts to a new ChestPopup through its public fields. Create sets up a stage with rays, chest and
 * reward panel, and a button below it. Both chest pictures are painted here, so opening only has
 * to swap sprites.
 */
namespace Tarn;

partial class ChestPopup
{
    /// <summary>
    /// Eight wedges that all start at 128,128, the middle of a 256 by 256 drawing, so the burst
    /// stays centred while it turns.
    /// </summary>
    const string Sunburst = "M128 128L110 0H146ZM128 128L205 12L236 42ZM128 128L256 110V146ZM128 128L244 205L214 236ZM128 128L146 256H110ZM128 128L51 244L20 214ZM128 128L0 146V110ZM128 128L12 51L42 20Z";

    static readonly Color wood = Color.Hex("C98243");
    static readonly Color darkWood = Color.Hex("8F5528");
    static readonly Color gold = Color.Hex("FFCB4A");
    static readonly Color darkGold = Color.Hex("D99522");
    static readonly Color inside = Color.Hex("5B3420");

    public static ChestPopup Create(Node parent)
    {
        var card = PopupCard.Create("ChestPopup", parent, 760, "chest.title");
        var stage = ScreenKit.Box("Stage", card.Panel).Tall(420);
        var rays = ScreenKit.Box("Rays", stage).Pin(new(0.5f), default, new(430));
        var burst = Painted(256, new Drawing(256, 256).Fill(Sunburst, gold));
        // The burst is painted in full gold; its faintness comes from this colour alone.
        rays.Add(new Image { Sprite = burst, Color = Color.White.With(0.35f), TakesTouches = false });
        rays.Add(new UIMotion { Type = UIMotionType.Rotate, Amount = 18 });
        var chest = ScreenKit.Box("Chest", stage).Pin(new(0.5f), new(0, -40), new(300));
        // Kept in a variable because the popup needs the same sprite again to close the chest at
        // each showing.
        var closed = Picture(open: false);
        var glyph = chest.Add(new Image { Sprite = closed, KeepAspect = true, TakesTouches = false });

        var reward = ScreenKit.Panel("Reward", stage, Color.White).Pin(new(0.5f, 1), new(0, -6), new(380, 96));
        var icon = ScreenKit.Icon(reward.Node, ScreenIcons.Coin, ScreenKit.Sun, 70).Pin(new(0, 0.5f), new(22, 0), new(70));
        var label = ScreenKit.Text("Label", reward.Node, 50, Palette.Ink).Fill(100, 24, 8, 8);
        label.Bold = true;
        // Gets no text here; ChestPopup writes the label when it shows and again after opening.
        var action = ScreenKit.Button("ActionButton", card.Panel, ScreenKit.Mint, null, 50).Tall(112);
        return card.WithClose().Finish(new ChestPopup
        {
            Chest = chest, ChestGlyph = glyph, ClosedSprite = closed, OpenSprite = Picture(open: true), Rays = rays,
            RewardGroup = reward.Node, RewardIcon = icon, RewardLabel = label,
            ActionButton = action, ActionLabel = action.Node.Find<Label>(),
        });
    }

    /// <summary>
    /// Draws the lid for the state asked for, then a body, bands and lock common to both. As only
    /// the lid differs, the rest of the chest stays in place when the sprites are swapped.
    /// </summary>
    static Sprite Picture(bool open)
    {
        var picture = new Drawing(128, 128);
        if (open)
            picture.Fill("M18 34Q20 10 42 10H86Q108 10 110 34L106 56H22Z", darkWood)
                .Fill("M26 36Q28 18 46 18H82Q100 18 102 36L100 52H28Z", inside).Fill("M24 60Q40 40 64 42Q90 40 104 60Z", gold, darkGold);
        else picture.Fill("M14 60V50Q14 22 42 22H86Q114 22 114 50V60Z", wood, darkWood)
            .Fill("M28 60V27Q32 23 38 22H42V60ZM86 60V22H90Q96 23 100 27V60Z", gold, darkGold);
        picture.Fill("M14 60H114V104Q114 112 106 112H22Q14 112 14 104Z", wood, darkWood)
            .Fill("M28 60H42V112H28ZM86 60H100V112H86ZM14 56H114V66H14Z", gold, darkGold);
        // The lock comes last because it starts at height 54, above the body's edge at 60, and has
        // to cover lid and bands.
        picture.Fill("M52 54H76V76Q76 84 64 84Q52 84 52 76Z", gold, darkGold)
            .Fill("M64 62A5 5 0 0 1 67 71L69 78H59L61 71A5 5 0 0 1 64 62Z", inside);
        return Painted(320, picture);
    }

    /// <summary>
    /// The size is in pixels and independent of the drawing's units: a 128-unit chest at 320 gets
    /// 2.5 pixels a unit. The sprite spans the whole texture.
    /// </summary>
    static Sprite Painted(int size, Drawing picture) => new(Texture.Painted(size, size, picture), new(0, 0, size, size), new(0.5f));
}
