namespace Pennyway;

/// <summary>Stacks the shelf layer's buttons at the left so that they never meet,
/// nor lie on the box in hand, however low the screen. It is narrow: the goods of the shelf beside stay free.</summary>
partial class ShelfLayer
{
    const float ColumnTop = 400;                                          // canvas units, as all here
    const float ColumnFoot = 452;
    const float ColumnGap = 14;
    const float ColumnLeft = 32;
    public const float ColumnWide = 180;
    const float SmallestLetters = 22;

    RectNode[]? column;

    public void Step()
    {
        if (!face.Alive || !face.Active || column == null && !CollectColumn()) return;
        float sum = -ColumnGap, height = face.Area.Height;
        foreach (var member in column!) if (member.Active) sum += member.SizeDelta.Y + ColumnGap;
        if (sum < 0) return;

        float scale = Math.Clamp((height - ColumnTop - ColumnFoot) / MathF.Max(sum, 1), 0.72f, 1), y = ColumnTop;
        foreach (var member in column)
        {
            if (!member.Active) continue;
            var place = new Vector2(ColumnLeft, -y);
            if (Vector2.DistanceSquared(member.Anchored, place) > 0.01f) member.Anchored = place;
            if (!Maths.Near(member.Scale.X, scale) && !member.Tweening()) member.Scale = new(scale);
            y += scale * member.SizeDelta.Y + ColumnGap;
        }
    }

    bool CollectColumn()
    {
        if (face.Child("Prices") is not RectNode prices || face.Child(ShelfOrderButton.Place) is not RectNode order) return false;
        if (!mineButton.Alive || !takeBack.Alive) return false;
        column = [prices, order, mineButton.Rect, takeBack.Rect];
        List<Label> labels = [];
        foreach (var member in column)
        {
            Hud.Rests(member);
            member.Gather(labels);
            foreach (var label in labels)
            {
                if (label.AutoSize) continue;
                (label.MaxSize, label.MinSize, label.AutoSize) = (label.Size, MathF.Min(SmallestLetters, label.Size), true);
            }
        }
        return true;
    }
}
