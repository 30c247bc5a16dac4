namespace Pennyway;

/// <summary>The stock clerk in the cellar: looks at column after column further along the rack, and writes down what is there.</summary>
sealed class Stocktaker : CellarHand
{
    const float BeforeRackZ = -1.12f;                                     // metres along z
    const float EndMargin = 1.9f;                                         // metres from what stands at the end
    const float WalkSpeed = 0.8f;                                         // metres a second
    const float MiddleAside = CellarStore.Pitch / 2;                      // metres: stands before a column's middle, or where two meet
    const int Places = 2;                                                 // spots that the clerk goes to and fro between
    const int SpotsTried = 8;                                             // spots from the left among which these are looked for
    const float WriteBeat = 7;                                            // radians a second
    const float PenSpeed = 3;                                             // of the gesture a second

    Node? board;
    bool writes;
    float pen;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        pace = WalkSpeed;
        board ??= StaffKit.Clipboard(Node, Catalog);
        Begin(At(0), new(-0.7f, 0, -1), Count());
    }

    // Where no department's name is hidden, if there are such places.
    Vector3 At(int place)
    {
        float first = Room.ColumnX(CellarStore.NearColumns) - MiddleAside, end = Room.RightWall - EndMargin;
        var free = 0;
        for (var i = 0; i < SpotsTried; i++)
        {
            var x = first + i * MiddleAside;
            if (x >= end || Room.HidesName(x)) continue;
            if (free == place) return new(x, 0, BeforeRackZ);
            free++;
        }
        return new(MathF.Min(first + 2 * place * MiddleAside, end), 0, BeforeRackZ);
    }

    IEnumerator Count()
    {
        for (var place = 0; ; place = (place + 1) % Places)
        {
            yield return Go(At(place));
            for (var looks = Dice.Free.Range(2, 4); looks > 0; looks--)
            {
                yield return Face(new(-0.7f, 0, -1));                     // so that the player sees the face and the list
                writes = true;
                yield return Wait.Seconds(Dice.Free.Range(5f, 8));
                writes = false;
                yield return Face(Vector3.UnitZ);
                yield return Wait.Seconds(Dice.Free.Range(1.2f, 2));
            }
        }
    }

    protected override void Carry()
    {
        HoldPose(true);
        if (!FindRig() || !board.Alive) return;
        pen = Maths.Towards(pen, writes ? 1 : 0, PenSpeed * Time.Delta);
        (board.Position, board.Rotation) = (FromBody(new(-0.03f, 0.66f, 0.31f)), Node.Rotation * Maths.Euler(28, 0, 0));
        Arms.Left.Put(Node, board.Position - 0.09f * Node.Right - 0.06f * Node.Up, 1);
        if (pen <= 0) return;
        var beat = Time.Now * WriteBeat;
        var onList = new Vector3(0.03f + 0.04f * MathF.Sin(beat), 0.03f + 0.012f * MathF.Sin(2.6f * beat), -0.05f);
        Arms.Right.Put(Node, board.Position + Vector3.Transform(onList, board.Rotation), Maths.Smooth(pen));
    }
}
