/*
 * Shows a shopper's judgement as five stars, with an icon for the review's reason if there is one.
 * Show has the reason chosen, takes a kept pill or makes one, hangs it under the shopper and
 * starts its pop, whose end calls GiveBack. That moves the pill from `live` to `free` and parks it
 * under the shelf node. Over and Foot find a pill by its node names, so Make has to keep "Stars"
 * and "Face".
 */
namespace Pennyway;

/// <summary>The stars a shopper gives, in a pill over its head. Every visit ends with one, so pills are kept.</summary>
public sealed class StarPills(People people)
{
    public const string Name = "Stars";
    const float PillHeight = 2;                                           // in the body's own size: further up hang the shelves' signs
    public const float HalfWidth = 0.53f;                                 // metres
    public const float HalfHeight = 0.1f;                                 // metres
    const float ReasonX = 0.36f;                                          // metres
    const float WidthAlone = 0.82f;                                       // metres, without a reason
    const float StarSize = 0.15f;                                         // metres

    static readonly Color cream = new(1, 0.97f, 0.92f);
    static readonly Color starFaint = new(0.6f, 0.55f, 0.6f, 0.35f);
    static readonly Color plusDisc = new(0.74f, 0.93f, 0.8f);
    static readonly Color minusDisc = new(1, 0.8f, 0.76f);

    sealed class StarPill
    {
        public required Node Root;
        public required SpriteRenderer Bar, Back, Icon;
        public required SpriteRenderer[] Stars;
        public required WorldText Cross;
        /// <summary>
        /// The full size of a star, measured once in Make, because Show sets earned stars to zero
        /// before they grow.
        /// </summary>
        public Vector3 StarScale;
        public Shopper? Owner;
        public Tween? Show;
    }

    /// <summary>
    /// A pill is in `live` or in `free`, never in both.
    /// </summary>
    readonly List<StarPill> live = [];
    readonly Stack<StarPill> free = [];
    Node? shelf;

    /// <summary>The stars over somebody who gives them right now; null: nobody does.</summary>
    public static Node? Over(Walker? who) =>
        who is Shopper { Alive: true, Opinion.Judged: true } && who.Node.Child(Name) is { Active: true } stars ? stars : null;

    /// <summary>The height up to which a speaker's own stars leave room for words, as a share of the picture's.</summary>
    public static float Foot(Camera view, Node who) =>
        who.Child(Name) is { Active: true } stars && stars.Child("Face") is { Active: true } face
            ? view.ToView(face.Position - HalfHeight * face.WorldScale.Y * view.Node.Up).Y
            : 1;

    public void Show(Shopper? shopper, int stars)
    {
        if (!shopper.Alive || people.Catalog.Icon("star") is not { } star) return;
        // ReviewChoose also sets ReviewProduct, so it has to run before that is read. Without a
        // shop a reason is chosen too; only reviews that are not in use leave it at None.
        var reason = people.Shop?.Reviews.InUse != false ? shopper.Opinion.ReviewChoose(stars) : ReviewReasons.None;
        var about = shopper.Opinion.ReviewProduct;
        var icon = ReviewReasons.Icon(people.Catalog, reason, about);

        // Giving back the shopper's earlier pill first keeps two from hanging over one head, and
        // Take can hand out that same pill again.
        TakeBack(shopper);
        var pill = Take(star);
        pill.Owner = shopper;
        pill.Root.Attach(shopper.Node);
        var overWords = shopper.Node.Child(HeadSigns.Speech)?.Get<SpeechSight>()?.Top;
        pill.Root.LocalPosition = new(0, overWords ?? HeadSigns.OverHead(shopper.Node, PillHeight), 0);
        pill.Root.Active = true;

        // Holds the full width: 1.06 m with an icon, 0.82 m without.
        var halfWidth = icon.Alive ? 2 * HalfWidth : WidthAlone;
        SignKit.Stretch(pill.Bar, new(halfWidth, 2 * HalfHeight));
        for (var i = 0; i < pill.Stars.Length; i++)
        {
            var renderer = pill.Stars[i];
            renderer.Node.StopTweens();
            // With an icon the stars run from -0.42 to 0.18 and leave the right end to it, at
            // 0.36. Alone they are centred, from -0.3 to 0.3.
            renderer.Node.LocalPosition = new((icon.Alive ? -0.12f : 0) + (i - 2) * 0.15f, 0, 0);
            renderer.Color = i < stars ? Color.White : starFaint;
            // Earned stars grow from nothing one after another, the fifth starting after 0.57 s.
            // Faint ones stand at full size at once.
            renderer.Node.Scale = i < stars ? default : pill.StarScale;
            if (i < stars) renderer.Node.ScaleTo(pill.StarScale, 0.25f).Delay(0.25f + 0.08f * i).Ease(Ease.OutBack);
        }
        var crossed = icon.Alive && ReviewReasons.Crossed(reason) && about != null;
        pill.Back.Hidden = pill.Icon.Hidden = !icon.Alive;
        pill.Cross.Hidden = !crossed;
        if (icon.Alive)
        {
            pill.Back.Color = ReviewReasons.Plus(reason) ? plusDisc : minusDisc;
            (pill.Icon.Sprite, pill.Icon.Color) = (icon, new(1, 1, 1, crossed ? 0.85f : 1));
            SignKit.Fit(pill.Icon, 0.15f);
        }
        pill.Show = SignKit.Pop(pill.Root, 2.2f, () => GiveBack(pill));

        if (stars >= 5) WorldFx.GlowRing(shopper.Node.Position, WorldFx.Gold, 0.9f);
        var hasOwnWords = shopper.Regular != null;
        // Only 1, 2 or 5 stars are put into words, about one time in four, and never for regulars.
        if (icon.Alive && !hasOwnWords && stars is not (3 or 4) && Dice.Free.Value() < 0.25f)
            people.Say(shopper, people.Shop?.Sayings.Shared(ReviewWords.Fitting(reason, about, shopper.Archetype?.Kind), about), 2.2f);
    }

    public void TakeBack(Shopper shopper)
    {
        // Backwards, because GiveBack removes the pill from `live`.
        for (var i = live.Count - 1; i >= 0; i--) if (live[i].Owner == shopper) GiveBack(live[i]);
    }

    /// <summary>
    /// `star` only serves a new pill; a kept one already has its sprites.
    /// </summary>
    StarPill Take(Sprite star)
    {
        // Forgets pills whose root was destroyed while they hung under a shopper.
        live.RemoveAll(pill => !pill.Root.Alive);
        while (free.TryPop(out var kept))
            if (kept.Root.Alive)
            {
                live.Add(kept);
                return kept;
            }
        var made = Make(star);
        live.Add(made);
        return made;
    }

    void GiveBack(StarPill pill)
    {
        pill.Show?.Kill();
        (pill.Show, pill.Owner) = (null, null);
        // A pill that isn't in `live` was given back before, so a second call can't push it twice.
        // One with a destroyed root isn't kept.
        if (!live.Remove(pill) || !pill.Root.Alive) return;
        pill.Root.StopTweens();
        foreach (var star in pill.Stars) star.Node.StopTweens();
        pill.Root.Active = false;
        if (!shelf.Alive) shelf = new("StarPills", people.Node);
        // Away from the shopper's node, the pill doesn't go when the shopper does.
        pill.Root.Attach(shelf);
        free.Push(pill);
    }

    StarPill Make(Sprite star)
    {
        var root = people.Signs.Sign(Name, people.Node, PillHeight);
        // What is seen hangs on Face, so StarSight can raise it while Show places the root and Pop
        // scales it.
        var face = new Node("Face", root);
        root.Add(new StarSight { Owner = people, Face = face, Half = new(HalfWidth, HalfHeight) });
        root.Add(new OverCounter { Owner = people, Face = face, Size = 0.7f, HalfWidth = HalfWidth });
        var stars = new SpriteRenderer[5];
        for (var i = 0; i < stars.Length; i++)
        {
            stars[i] = SignKit.Part(face, star, Color.White, new((i - 2) * 0.15f, 0, 0), 3, "Star");
            SignKit.Fit(stars[i], StarSize);
        }
        var pill = new StarPill
        {
            Root = root,
            Bar = SignKit.Part(face, people.Catalog.Bar, cream, new(0, 0, 0.005f)),
            Back = SignKit.Part(face, people.Catalog.Disc, plusDisc, new(ReasonX, 0, 0.003f), 3),
            Icon = SignKit.Part(face, null, Color.White, new(ReasonX, 0, -0.002f), 4, "Icon"),
            Stars = stars,
            StarScale = stars[0].Node.Scale,
            Cross = new Node("Cross", face) { LocalPosition = new(0.41f, -0.055f, -0.01f) }.Add(new WorldText
            {
                Text = "x", Font = people.Catalog.Font, Size = 1.6f, Bold = true, Color = SignKit.CrossRed,
                Align = Align.Center, Box = new(0.16f, 0.16f), Order = 5,
            }),
        };
        // The icon has no sprite yet, so Show fits that one.
        SignKit.Fit(pill.Back, 0.19f);
        HeadSigns.ToFront(root);                                          // a bun hides no star
        return pill;
    }
}
