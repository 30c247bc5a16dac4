/*
 * Makes a sign from layered sprites that turns to the viewer and pops in and out by tweening its
 * node's scale. Create builds the layers once and then calls Show, which can be called again later
 * with another picture. Hide only switches the node off, so Show can bring it back; Leave destroys
 * it.
 */
namespace Pennyway;

/// <summary>The round signs over oven, guests and tables: a cream disc with a picture, and what it still needs.</summary>
public sealed class CafeBubble : Component
{
    static readonly Color paper = new(1, 0.98f, 0.94f);
    static readonly Color rim = new(0.85f, 0.72f, 0.6f);

    SpriteRenderer? picture;
    WorldText? foot;
    /// <summary>
    /// `scale` remembers the full size, because Node.Scale itself passes through 0 whenever the
    /// sign pops in or out.
    /// </summary>
    float size, pictureWide, scale;

    /// <summary>Hangs up a sign. `foot`: a line under the picture can be written. `trail`: somebody thinks of it.</summary>
    public static CafeBubble Create(Node parent, ShopCatalog catalog, Sprite? picture, Vector3 at, float size,
        bool foot = false, bool trail = false, float scale = 1)
    {
        var bubble = new Node("Bubble", parent) { LocalPosition = at, Scale = new(scale) }.Add(new CafeBubble());
        bubble.Node.Add(new Billboard());
        bubble.Build(catalog, size, foot, trail);
        // Has to be set before Show, which grows the sign to this value; at 0 it would stay
        // invisible. Build must have run too, for it makes the picture.
        bubble.scale = scale;
        bubble.Show(picture);
        return bubble;
    }

    void Build(ShopCatalog catalog, float wide, bool line, bool trail)
    {
        size = wide;
        pictureWide = size * (line ? 0.66f : 0.74f);
        Disc(default, size * 1.1f, rim, 8);
        Disc(new(0, 0, -0.001f), size, paper, 9);
        if (trail)
        {
            Disc(new(-0.28f * size, -0.5f * size, 0), size * 0.24f, paper, 8);
            Disc(new(-0.42f * size, -0.68f * size, 0), size * 0.14f, paper, 8);
        }
        var middle = new Vector3(0, line ? 0.09f * size : 0.01f, -0.01f);
        picture = new Node("Picture", Node) { LocalPosition = middle }.Add(new SpriteRenderer { Order = 10 });
        if (!line) return;
        var pill = WorldPill.AddBack(Node, catalog.Rounded, ShopPaint.Coral, new(size * 1.06f, size * 0.34f), size * 0.16f, 11);
        pill.Node.LocalPosition = new(0, -0.44f * size, -0.012f);
        foot = new Node("Foot", Node) { LocalPosition = new(0, -0.445f * size, -0.014f) }.Add(new WorldText
        {
            Font = catalog.Font,
            Size = size * 2.5f,
            AutoSize = true,
            MinSize = size,
            MaxSize = size * 2.5f,
            Box = new(size * 0.96f, size * 0.34f),
            Bold = true,
            Wrap = Wrap.None,
            Order = 12,
            Color = paper,
        });

        void Disc(Vector3 place, float across, Color color, int order)
        {
            if (catalog.Disc is not { Alive: true } disc) return;
            var sprite = new SpriteRenderer { Sprite = disc, Color = color, Order = order };
            SignKit.Fit(new Node("Disc", Node) { LocalPosition = place }.Add(sprite), across);
        }
    }

    public void Show(Sprite? sprite)
    {
        picture!.Sprite = sprite;
        SignKit.Fit(picture, pictureWide);
        Node.Active = true;
        // Stops a Hide still under way, which would otherwise go on shrinking the sign and switch
        // it off at its end.
        Node.StopTweens();
        Node.Scale = default;
        Node.ScaleTo(scale, 0.3f).Ease(Ease.OutBack);
    }

    public void Write(string text)
    {
        // Needs a sign created with `foot: true`, else there is no text to write to. An unchanged
        // text isn't set again, so this can be called often.
        if (foot!.Text != text) foot.Text = text;
    }

    /// <summary>Lets the sign hop a little, because a finger was on it.</summary>
    public void Press()
    {
        // Finishes a running tween first, so that the hop starts from the full size and not from a
        // half-grown one.
        Node.StopTweens(finish: true);
        Node.PunchScale(new(0.3f * scale), 0.3f, 6, 0.6f);
    }

    /// <summary>Lets the picture hop, so that it is seen from afar.</summary>
    public void Hop(bool on)
    {
        // The height comes from the clock alone, so this must be called every frame while the
        // picture hops, and once with false to set it down at 0.09 of the size, where Build puts a
        // picture above a foot. With size 0.3 it moves between 0.027 and 0.057.
        var hop = on ? 0.1f * MathF.Abs(MathF.Sin(5 * Time.Now)) : 0;
        picture!.Node.LocalPosition = new(0, (0.09f + hop) * size, -0.01f);
    }

    public void Hide()
    {
        Node.StopTweens();
        Node.ScaleTo(0, 0.2f).Ease(Ease.InBack).OnDone(() => Node.Active = false);
    }

    public void Leave()
    {
        Node.StopTweens();
        Node.ScaleTo(0, 0.2f).Ease(Ease.InBack).OnDone(Node.Destroy);
    }
}
