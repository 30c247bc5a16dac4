namespace Pennyway;

/// Stacks the shelf layer's buttons at the left so that they never meet, nor lie on the box in hand, however low the screen.
partial class ShelfLayer
{
    const float ShelfColumnTop = 276, ShelfColumnFoot = 452, ShelfColumnGap = 14, ShelfColumnLeft = 40;
    const float SmallestLetters = 22;

    RectNode[]? shelfColumn;

    public void Step()
    {
        if (!face.Alive || !face.Active || shelfColumn == null && !CollectShelfColumn()) return;
        float sum = -ShelfColumnGap, height = face.Area.Height;
        foreach (var member in shelfColumn!) if (member.Active) sum += member.SizeDelta.Y + ShelfColumnGap;
        if (sum < 0) return;

        float scale = Math.Clamp((height - ShelfColumnTop - ShelfColumnFoot) / MathF.Max(sum, 1), 0.72f, 1), y = ShelfColumnTop;
        foreach (var member in shelfColumn)
        {
            if (!member.Active) continue;
            var place = new Vector2(ShelfColumnLeft, -y);
            if (Vector2.DistanceSquared(member.Anchored, place) > 0.01f) member.Anchored = place;
            if (!Maths.Near(member.Scale.X, scale) && !member.Tweening()) member.Scale = new(scale);
            y += scale * member.SizeDelta.Y + ShelfColumnGap;
        }
    }

    bool CollectShelfColumn()
    {
        if (face.Child("Prices") is not RectNode prices || !mineButton.Alive || !takeBack.Alive) return false;
        shelfColumn = [prices, mineButton.Rect, takeBack.Rect];
        List<Label> labels = [];
        foreach (var member in shelfColumn)
        {
            var (at, size) = (member.Anchored, member.SizeDelta);
            UIBuild.Anchor(member, new(0, 1), at, size);
            Hud.Rests(member);
            member.Gather(labels);
            foreach (var label in labels)
                if (!label.AutoSize) (label.MaxSize, label.MinSize, label.AutoSize) = (label.Size, MathF.Min(SmallestLetters, label.Size), true);
        }
        return true;
    }
}
