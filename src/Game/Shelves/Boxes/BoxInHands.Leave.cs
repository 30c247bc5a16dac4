namespace Pennyway;

// How the box goes: crushed and thrown aside when it is empty,
// closed and flown away when it is put back. With somebody in its way
// it is lowered instead.
partial class BoxInHands
{
    // What leaves goes on by itself; a new box may be here already.
    Node LetGo()
    {
        var leaving = box!;
        box = contents = null;
        count = null;
        peeking.Clear();
        leaving.StopTweens();
        return leaving;
    }

    void Toss(bool emptied)
    {
        if (!box.Alive) return;
        var leaving = LetGo();
        var steps = new Sequence();
        steps.With(leaving);
        if (emptied)
        {
            steps.CallAt(0.18f, sounds.Work.BoxCrush);
            for (var i = 0; i < flaps.Length; i++) steps.Insert(0.03f * i, flaps[i].TurnTo(Closed(i), 0.16f));
            steps.Append(leaving.ScaleTo(new Vector3(1.15f, 0.12f, 1.1f) * ModelScale, 0.14f).Ease(Ease.InQuad));
            steps.Append(leaving.JumpTo(leaving.LocalPosition + new Vector3(-0.7f, -0.45f, 0.1f), 0.25f, 1, 0.35f));
            steps.Join(leaving.TurnBy(new(0, 0, 160), 0.35f));
        }
        else steps.Append(Lower(leaving));
        steps.OnDone(() => leaving.IfAlive?.Destroy());
    }

    /// <summary>Closes the box and sends it to a place in the world.</summary>
    public void PutAway(Vector3 to)
    {
        if (!box.Alive) return;
        var leaving = LetGo();
        (Product, ShownGoods) = (null, 0);
        var steps = new Sequence();
        steps.With(leaving);
        for (var i = 0; i < flaps.Length; i++) steps.Insert(0.02f * i, flaps[i].TurnTo(Closed(i), 0.14f));
        if (IsFree(to))
        {
            steps.Append(leaving.JumpTo(Vector3.Transform(to, Node.ToLocal), 0.3f, 1, 0.42f).Ease(Ease.InQuad));
            steps.Join(leaving.ScaleTo(0.5f * ModelScale, 0.42f));
        }
        else steps.Append(Lower(leaving));
        steps.OnDone(() => leaving.IfAlive?.Destroy());
    }

    // Lowers the box out of the picture.
    static Tween Lower(Node leaving) => leaving.MoveTo(leaving.LocalPosition - new Vector3(0, HandsDrop, 0), 0.25f).Ease(Ease.InQuad);

    // Whether nobody stands between the hands and that place.
    bool IsFree(Vector3 place)
    {
        const int steps = 12;
        const float apart = 0.45f;                                        // metres
        for (var i = 1; i <= steps; i++)
            if (Crowd.Standing(Vector3.Lerp(Node.Position, place, i / (float)steps) with { Y = place.Y }, Node, apart)) return false;
        return true;
    }
}
