/*
 * Builds the whole widget in code: spotlight, ring, bubble, load and hand under one root that
 * fills the overlay. The parts are set on the TutorialHand before it joins the root, so its set-up
 * can read their colours and angle. Begin later switches the root on.
 */
namespace Tarn;

// The stock hand: a white glove with a dark line around it.
partial class TutorialHand
{
    const float HandSize = 150;

    const string Glove = "M24 8Q24 3 28.500 3Q33 3 33 8V25Q34 22 37.500 22Q41 22 41.500 26Q43 24 46 24.500Q49 25 49.500 28.500Q51 27 53.500 28Q56 29 56 33V43Q56 59 41 60H35Q27 60 22 52L11 37Q8 32 12 30Q16 28 19 32L24 38Z";

    public static TutorialHand Create(Node overlay)
    {
        var root = ScreenKit.Box("TutorialHand", overlay).Fill();
        // Touches pass through until Veil turns blocking on for a visible spotlight.
        root.Add(new CanvasGroup { BlocksTouches = false });
        var dark = ScreenKit.Box("Spotlight", root).Fill().Add(new Spotlight { Color = ScreenKit.Dim.With(0.7f), TakesTouches = true });
        var ripple = ScreenKit.Icon(root, ScreenIcons.Ring, Color.White, 150, "Ripple");

        var bubble = ScreenKit.Panel("Bubble", root, Palette.Cream).Pin(new(0.5f), default, new(400, 120)).Rect;
        var tail = ScreenKit.Icon(bubble, ScreenIcons.Drop, Palette.Cream, 40, "Tail");
        var words = ScreenKit.Text("Label", bubble, 42, Palette.Ink).Fill(20, 20, 10, 10);
        (words.Wrap, words.AutoSize) = (Wrap.Normal, false);

        var ghost = ScreenKit.Icon(root, ScreenIcons.Gift, Color.White, 110, "Ghost");
        var hand = ScreenKit.Box("Hand", root).Pin(new(0.5f), default, new(HandSize));
        // The tip lies at 28.5 from the left and 3 from the top of a 64-unit drawing, and the
        // pivot counts from below: about (0.45, 0.95). Placing, turning and squashing the hand
        // thus keep the fingertip on the target.
        hand.Pivot = new(28.5f / 64, 1 - 3f / 64);                // the finger's tip
        hand.Add(new Image { Sprite = Picture(), KeepAspect = true, TakesTouches = false });
        var widget = root.Add(new TutorialHand
        {
            Spotlight = dark, Hand = hand, Ripple = ripple, Ghost = ghost, Bubble = bubble, BubbleLabel = words, BubbleTail = tail.Rect,
            IdleBob = 6, IdleWobble = 2, FlipBelow = 100,
        });
        // Hidden until a gesture begins; Hide does nothing while the root is off.
        root.Active = false;
        return widget;
    }

    /// <summary>
    /// Paints the 64-unit outline at 256 pixels, the dark line first and the white glove over it.
    /// </summary>
    static Sprite Picture()
    {
        var glove = new Drawing(64, 64).Stroke(Glove, Palette.Ink, 4).Fill(Glove, Color.White, Palette.Cream);
        return new(Texture.Painted(256, 256, glove), new(0, 0, 256, 256), new(0.5f));
    }
}
