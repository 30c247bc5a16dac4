/*
 * Shows a shopper's verdict as a pill of five stars, with an icon for the reason if there is one.
 * ShowStars takes back any pill the shopper still has, gets one from TakePill, lays it out anew
 * and hangs it on the shopper; the callback handed to Pop gives it back. A pill in use is in
 * `pillsLive`; GiveBack moves it to `pillsFree` and under `pillShelf`, off the shopper's body.
 * Pills can die with what they hang on, so TakePill and GiveBack check that the root is alive.
 */
namespace Pennyway;

/// The stars a shopper gives, in a pill over its head. Every visit ends with one, so pills are kept.
partial class CustomerDirector
{
    const float StarsY = 2.4f, ReasonX = 0.36f, StarSize = 0.15f;

    static readonly Color pillCream = new(1, 0.97f, 0.92f), starFaint = new(0.6f, 0.55f, 0.6f, 0.35f), plusDisc = new(0.74f, 0.93f, 0.8f), minusDisc = new(1, 0.8f, 0.76f);

    sealed class StarPill
    {
        public required Node Root;
        public required SpriteRenderer Middle, Left, Right, Back, Icon;
        public required SpriteRenderer[] Stars;
        public required WorldText Cross;
        /// <summary>
        /// Full size of a star, kept because earned stars are set to zero and grow back to it.
        /// </summary>
        public Vector3 StarScale;
        public Customer? Owner;
        public Tween? Show;
    }

    readonly List<StarPill> pillsLive = [];
    readonly Stack<StarPill> pillsFree = [];
    Node? pillShelf;

    public void ShowStars(Customer? shopper, int stars)
    {
        if (!shopper.Alive || Catalog.Icon("star") is not { } star) return;
        // Only an explicit false turns reasons off; with no ReviewsOn set they are chosen.
        var reason = ReviewsOn?.Invoke() != false ? shopper.Opinion.ReviewChoose(stars) : ReviewReasons.None;
        var about = shopper.Opinion.ReviewProduct;
        var icon = ReviewReasons.Icon(Catalog, reason, about);

        TakeBackStars(shopper);
        var pill = TakePill(star);
        pill.Owner = shopper;
        pill.Root.Attach(shopper.Node);
        (pill.Root.LocalPosition, pill.Root.Active) = (new(0, StarsY, 0), true);

        // Half the width between the round ends. Without an icon the stars sit from -0.3 to 0.3
        // and 0.31 holds them; with one they move to -0.42 to 0.18, which leaves room for the icon
        // at 0.36.
        var end = icon.Alive ? 0.43f : 0.31f;
        pill.Middle.Node.Scale = new(2 * end, 0.2f, 1);
        pill.Left.Node.LocalPosition = new(-end, 0, 0.005f);
        pill.Right.Node.LocalPosition = new(end, 0, 0.005f);
        for (var i = 0; i < pill.Stars.Length; i++)
        {
            var renderer = pill.Stars[i];
            renderer.Node.StopTweens();
            renderer.Node.LocalPosition = new((icon.Alive ? -0.12f : 0) + (i - 2) * 0.15f, 0, 0);
            renderer.Color = i < stars ? new(1, 1, 1) : starFaint;
            // Earned stars pop up one by one, the first after 0.25 s, the fifth after 0.57 s; the
            // others stand there faint from the start.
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
            Fit(pill.Icon, 0.15f);
        }
        // The tween is kept so that GiveBack can kill it; a late callback would take the pill from
        // its next owner.
        pill.Show = Pop(pill.Root, 2.2f, () => GiveBack(pill));

        if (stars >= 5) WorldFx.GlowRing(shopper.Node.Position, WorldFx.Gold, 0.9f);
        // Three or four stars pass without a word; the rest speak up one time in four, if there is
        // an icon.
        if (icon.Alive && stars is not (3 or 4) && Dice.Free.Value() < 0.25f) Say(shopper, ReviewReasons.Line(reason, about), 2.2f);
    }

    void TakeBackStars(Customer shopper)
    {
        // Backwards, because GiveBack removes the entry from this list.
        for (var i = pillsLive.Count - 1; i >= 0; i--) if (pillsLive[i].Owner == shopper) GiveBack(pillsLive[i]);
    }

    StarPill TakePill(Sprite star)
    {
        pillsLive.RemoveAll(pill => !pill.Root.Alive);
        // Dead pills are thrown away on the way to the first live one.
        while (pillsFree.TryPop(out var free))
            if (free.Root.Alive)
            {
                pillsLive.Add(free);
                return free;
            }
        var made = MakePill(star);
        pillsLive.Add(made);
        return made;
    }

    void GiveBack(StarPill pill)
    {
        pill.Show?.Kill();
        (pill.Show, pill.Owner) = (null, null);
        // A second call for the same pill stops here, so it can't lie on the free stack twice and
        // go to two shoppers.
        if (!pillsLive.Remove(pill) || !pill.Root.Alive) return;
        pill.Root.StopTweens();
        foreach (var star in pill.Stars) star.Node.StopTweens();
        pill.Root.Active = false;
        if (!pillShelf.Alive) pillShelf = new("StarPills", Node);
        pill.Root.Attach(pillShelf);
        pillsFree.Push(pill);
    }

    StarPill MakePill(Sprite star)
    {
        var root = Sign("Stars", Node, StarsY);
        var stars = new SpriteRenderer[5];
        for (var i = 0; i < stars.Length; i++)
        {
            stars[i] = Part(root, star, new(1, 1, 1), new((i - 2) * 0.15f, 0, 0), 3, "Star");
            Fit(stars[i], StarSize);
        }
        // The stars must be fitted by now, as StarScale is read from the first; one value serves
        // all five, which share sprite and size.
        var pill = new StarPill
        {
            Root = root,
            Middle = Part(root, Square, pillCream, new(0, 0, 0.005f)),
            Left = Part(root, Catalog.Disc, pillCream, new(-0.31f, 0, 0.005f)),
            Right = Part(root, Catalog.Disc, pillCream, new(0.31f, 0, 0.005f)),
            Back = Part(root, Catalog.Disc, plusDisc, new(ReasonX, 0, 0.003f), 3),
            Icon = Part(root, null, new(1, 1, 1), new(ReasonX, 0, -0.002f), 4, "Icon"),
            Stars = stars,
            StarScale = stars[0].Node.Scale,
            Cross = new Node("Cross", root) { LocalPosition = new(0.41f, -0.055f, -0.01f) }.Add(new WorldText
            {
                Text = "x", Font = Catalog.Font, Size = 1.6f, Bold = true, Color = crossRed, Align = Align.Center, Box = new(0.16f, 0.16f), Order = 5,
            }),
        };
        Fit(pill.Left, 0.2f);
        Fit(pill.Right, 0.2f);
        Fit(pill.Back, 0.19f);
        return pill;
    }
}
