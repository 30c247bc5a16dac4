using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// <summary>A slip pegged below the pennants:
/// why there is something to celebrate and what it brings, with a small play of pictures beside it.</summary>
sealed class JoySlip(ShopDirector shop) : HudPart(shop)
{
    const float SlipHeight = 136;                                         // canvas units
    const float StageSize = 150;                                          // canvas units
    const float Gap = 20;                                                 // canvas units
    const float LeastWordsWidth = 380;                                    // canvas units, of the words at least
    const float MostWordsWidth = 900;                                     // canvas units, of the words at most
    const float BelowPennants = -338;                                     // canvas units from the top: below the pennants
    const float AbovePennants = -12;                                      // canvas units from the top: over the pennants, clear of a face
    const float FallSeconds = 0.45f;
    const float FallAfter = 0.25f;                                        // seconds
    const float LeaveSeconds = 0.3f;
    const float SwingDegrees = 7;
    const float PicturesAfter = 0.75f;                                    // seconds
    const float PictureEvery = 0.2f;                                      // seconds
    const int MostPictures = 6;

    static readonly Color pegWood = Color.Hex("E3A869");

    RectNode? slip;

    /// <summary>Hangs the slip up. `play` gets the place for the picture.</summary>
    public void Hang(string why, string brings, Action<RectNode> play)
    {
        slip.IfAlive?.Destroy();
        var card = slip = UIBuild.Rect("JoySlip", Hud.Board);
        UIBuild.Stretch(Rounder(UIBuild.Panel("Shade", card, PhotoShade, raycast: false), 34).Rect, 4, -4, -8, 8);
        UIBuild.Stretch(Rounder(UIBuild.Panel("Paper", card, PolaroidWhite, raycast: false), 34).Rect);
        var first = Words(card, "Why", why, 40, Palette.Ink, Align.Left, TopLeft, default, default);
        var second = Words(card, "Brings", brings, 31, GoldInk, Align.Left, TopLeft, default, default);
        first.Bold = true;
        var text = Math.Clamp(MathF.Max(first.Preferred(why).X, second.Preferred(brings).X) + 8, LeastWordsWidth, MostWordsWidth);
        var width = StageSize + Gap + text + 40;
        bool alone = brings.Length == 0;
        Lay(Fitted(first, 24).Rect, StageSize + Gap, alone ? 34 : 16, text, 66);
        Lay(Fitted(second, 20).Rect, StageSize + Gap, 78, text, 46);

        UIBuild.Anchor(card, TopMiddle, new(0, Shop.Mode == ShopMode.Till ? AbovePennants : BelowPennants), new(width, SlipHeight));
        Peg(card, 0.12f);
        Peg(card, 0.88f);
        var rest = card.Anchored;
        (card.Anchored, card.LocalRotation) = (rest + new Vector2(0, 420), Maths.Euler(0, 0, SwingDegrees));
        card.SlideTo(rest, FallSeconds).Ease(Ease.OutBack).Delay(FallAfter).Real().With(card);
        card.TurnTo(Maths.Euler(0, 0, -0.8f), 2 * FallSeconds).Ease(Ease.OutBack).Delay(FallAfter).Real().With(card);
        play(UIBuild.Anchor(UIBuild.Rect("Stage", card), Middle, new((StageSize - width) / 2 + 14, 0), new(StageSize, SlipHeight)));
    }

    public void TakeDown()
    {
        if (slip.IfAlive is not { } card) return;
        slip = null;
        card.SlideTo(card.Anchored + new Vector2(0, 620), LeaveSeconds).Ease(Ease.InCubic).Real().With(card).OnDone(card.Destroy);
    }

    /// <summary>Pegs paper to the string, at a share of its upper edge.</summary>
    public static void Peg(RectNode paper, float edgeShare)
    {
        UIBuild.Anchor(UIBuild.Panel("Cord", paper, PolaroidWhite, raycast: false).Rect, new(edgeShare, 1), new(0, 30), new(6, 36));
        UIBuild.Anchor(Rounder(UIBuild.Panel("Peg", paper, pegWood, raycast: false), 8).Rect, new(edgeShare, 1), new(0, 20), new(20, 42));
    }

    // Plays -------------------------------------------------------------------------------------------------------------

    public void Parade(RectNode stage, IEnumerable<Sprite?> pictures, Sprite? seal, Color color)
    {
        Parade(stage, [.. pictures.Where(picture => picture.Alive).Take(MostPictures).Select(Shown)], seal, color);

        static Action<RectNode> Shown(Sprite? picture) =>
            place => place.Add(new Image { Sprite = picture, KeepAspect = true, TakesTouches = false });
    }

    // One picture after the other hops up and makes room for the next; the last one stays and gets its seal.
    void Parade(RectNode stage, Action<RectNode>[] pictures, Sprite? seal, Color color)
    {
        var field = StampField(stage, color, PolaroidWhite, StageSize / 2, SlipHeight / 2, 128);
        for (var i = 0; i < pictures.Length; i++)
        {
            var (last, note) = (i == pictures.Length - 1, i + 2);
            var picture = UIBuild.Anchor(UIBuild.Rect("Picture" + Number(i), field), Middle, new(0, -70), new(last ? 108 : 90));
            pictures[i](picture);
            picture.Scale = default;
            Tween.After(PicturesAfter + PictureEvery * i, () =>
            {
                if (pictures.Length > 1) Voice?.Coin(note);
                picture.ScaleTo(1, 0.14f).Ease(Ease.OutBack).Real().With(picture);
                picture.SlideTo(default, 0.22f).Ease(Ease.OutBack).Real().With(picture);
                if (!last) Tween.After(PictureEvery, picture.Destroy, picture).Real();
            }, picture).Real();
        }
        Tween.After(PicturesAfter + PictureEvery * pictures.Length + 0.25f, () =>
        {
            var mark = UIBuild.Anchor(UIBuild.Rect("Seal", stage), Middle, new(42, -38), new(62));
            StampField(mark, Color.White, PolaroidWhite, 31, 31, 62);
            Picture("Icon", mark, seal, Middle, default, 46);
            StampDown(mark, () =>
            {
                Voice?.Work.Stamp();
                Juice.Squash(stage, 0.1f, 0.25f);
            });
        }, stage).Real();
    }
}
