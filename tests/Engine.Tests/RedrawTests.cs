/// <summary>What a canvas keeps between frames must look like what it would draw anew.</summary>
public class RedrawTests
{
    /// <summary>
    /// The screen is the first entry. Each later rect hangs below one of the list when made, so the
    /// screen must be added before the first Grow.
    /// </summary>
    readonly List<RectNode> rects = [];
    /// <summary>
    /// Several textures, so neighbors sometimes share one and can be joined into a draw, and
    /// sometimes can't.
    /// </summary>
    readonly Texture[] textures = [new(8, 8), new(8, 8), new(8, 8)];

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Any_change_shows_at_once(int seed)
    {
        using var host = new HeadlessHost(countDraws: true);
        var dice = new Dice(seed);
        var screen = new RectNode("Screen");
        screen.Add(new Canvas());
        rects.Add(screen);
        for (var i = 0; i < 40; i++) Grow(dice);

        for (var round = 0; round < 300; round++)
        {
            // One to three changes in a frame, so that they also meet each other before anything
            // is drawn.
            for (var i = dice.Range(1, 4); i > 0; i--) Change(dice);
            host.Step(0.01);
            var kept = Drawn();

            // Marks each graphic and canvas as changed, so the next frame can't use what was kept.
            foreach (var rect in rects)
            {
                rect.Get<Graphic>()?.Redraw();
                rect.Get<Canvas>()?.MarkForPainting();
            }
            // A step of no time draws again without moving anything on, so a difference can only
            // come from something kept too long.
            host.Step(0);
            Assert.Equal(Drawn(), kept);
            if (round % 10 == 0) CompareCover(screen.Get<Canvas>()!, dice);
        }
    }

    // Confetti is plain paper, sparkles have a picture; either way a speck is two triangles.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Specks_fly_on_a_canvas_with_a_picture_or_without(bool picture)
    {
        using var host = new HeadlessHost(countDraws: true);
        var screen = new RectNode("Screen");
        screen.Add(new Canvas());
        var specks = new RectNode("Cannon", screen).Add(new Particles { Count = 5, Speed = 0, Gravity = 0, Size = 20, Sprite = picture ? new(textures[0], new(0, 0, 8, 8), default) : null });
        specks.Play();
        host.Step(0.01);
        // Five specks of two triangles with three corners each make 30 indices.
        Assert.Equal(5 * 6, UiDrawList.Now.IndexCount);
    }

    // The edges of tilted paper fade out within a pixel; straight ones stay sharp.
    [Theory]
    [InlineData(0, false)]
    [InlineData(90, false)]
    [InlineData(-1.2f, true)]
    [InlineData(45, true)]
    public void A_turned_picture_has_soft_edges(float degrees, bool soft)
    {
        using var host = new HeadlessHost(countDraws: true);
        var screen = new RectNode("Screen");
        screen.Add(new Canvas());
        var paper = new RectNode("Paper", screen) { SizeDelta = new(300, 200), LocalRotation = Maths.Euler(0, 0, degrees) };
        paper.Add(new Image());
        host.Step(0.01);

        var points = UiDrawList.Now.Vertices[..UiDrawList.Now.VertexCount];
        // Soft edges come from additional corners with no alpha around the solid ones, so alpha
        // tells the two apart.
        var (faded, solid) = (points.Where(point => point.Color.A == 0).ToArray(), points.Where(point => point.Color.A > 0).ToArray());
        // At 90 degrees the edges again run along the pixels, so like an unturned picture it has
        // no faded corners.
        Assert.Equal(soft ? 4 : 0, faded.Length);
        // a pixel to the side and one up
        Assert.All(faded, point => Assert.Equal(MathF.Sqrt(2), solid.Min(other => Vector2.Distance(other.At, point.At)), 0.01f));
    }

    // Joined into few draws, the same picture must lie on top everywhere as when all are drawn one after another.
    static void CompareCover(Canvas canvas, Dice dice)
    {
        var joined = Drawn();
        var single = new List<(Texture?, UiVertex)>();
        Unjoined(canvas.Sheet, single);
        Assert.Equal(single.Count, joined.Count);
        for (var i = 0; i < 40; i++)
        {
            var at = new Vector2(dice.Range(500f, 1400f), dice.Range(200f, 900f));
            Assert.Equal(Top(single, at), Top(joined, at));
        }
    }

    /// <summary>
    /// Collects the corners in the order of the pieces. An inner canvas is walked at the place of
    /// its piece, so its content lies above what came before and below what follows.
    /// </summary>
    static void Unjoined(Sheet sheet, List<(Texture?, UiVertex)> into)
    {
        foreach (var piece in sheet.Pieces)
        {
            if (piece.Inner is { } inner) Unjoined(inner.Sheet, into);
            for (var i = 0; i < piece.Corners; i++) into.Add((piece.Picture, sheet.Points[sheet.Corners[piece.FirstCorner + i]]));
        }
    }

    /// <summary>
    /// Goes through the triangles from the last drawn to the first, so the first one around the
    /// point is the topmost. Its picture and the color of its first corner stand for it; where
    /// nothing is hit, the result is default.
    /// </summary>
    static (Texture?, Color32) Top(List<(Texture? Picture, UiVertex Point)> drawn, Vector2 at)
    {
        for (var i = drawn.Count - 3; i >= 0; i -= 3)
        {
            var (a, b, c) = (Side(0, 1), Side(1, 2), Side(2, 0));
            // The point is inside if it lies on the same side of all three edges. Both signs
            // count, as triangles may wind either way. A point exactly on an edge is outside, and
            // a triangle without area is never hit.
            if (a > 0 && b > 0 && c > 0 || a < 0 && b < 0 && c < 0) return (drawn[i].Picture, drawn[i].Point.Color);

            // The cross product of the edge and the way from its start to the point; its sign
            // tells the side.
            float Side(int from, int to)
            {
                var (start, end) = (drawn[i + from].Point.At, drawn[i + to].Point.At);
                return (end.X - start.X) * (at.Y - start.Y) - (end.Y - start.Y) * (at.X - start.X);
            }
        }
        return default;
    }

    void Change(Dice dice)
    {
        // Starts at 1, so the screen itself is never moved, hidden or destroyed.
        var rect = rects[dice.Range(1, rects.Count)];
        switch (dice.Range(0, 14))
        {
            case 0: rect.Anchored = new(dice.Range(-300f, 300f), dice.Range(-300f, 300f)); break;
            case 1: rect.SizeDelta = new(dice.Range(0f, 400f), dice.Range(0f, 400f)); break;
            case 2: rect.AnchorMax = new(dice.Range(0.5f, 1f), dice.Range(0.5f, 1f)); break;
            case 3: rect.Pivot = new(dice.Value(), dice.Value()); break;
            case 4: rect.Scale = new(dice.Range(0.2f, 1.5f)); break;
            case 5: rect.Active = !rect.Active; break;
            case 6: rect.Index = dice.Range(0, 5); break;
            case 7: Hang(rect, rects[dice.Range(0, rects.Count)], dice.Value() < 0.5f); break;
            // With a group present, half of the throws change its alpha and the other half fall to
            // the next case, which removes it. Without a group the next case adds one.
            case 8 when rect.Get<CanvasGroup>() is { } group && dice.Value() < 0.5f: group.Alpha = dice.Value(); break;
            case 8: Toggle(rect, new CanvasGroup { Alpha = dice.Value() }); break;
            case 9: Toggle(rect, new ClipMask()); break;
            case 10: Toggle(rect, new Canvas()); break;
            case 11: Toggle(rect, new StackLayout { Vertical = dice.Value() < 0.5f, ControlWidth = dice.Value() < 0.5f, ExpandWidth = true }); break;
            case 12: Grow(dice); break;
            // Keeps at least 30 rects to choose from before one is destroyed; with fewer this
            // throw does nothing.
            case 13 when rects.Count > 30:
                rect.Destroy();
                // Destroy waits for the end of the frame, but a further change in this round could
                // still pick the rect or one below it. So the whole branch leaves the list now,
                // while its parents can still be followed.
                rects.RemoveAll(other => Below(other, rect));
                break;
        }
    }

    /// <summary>
    /// Hangs the new rect below a random earlier one, which gives trees of varying depth and
    /// overlapping pictures in different colors.
    /// </summary>
    void Grow(Dice dice)
    {
        var rect = new RectNode("Rect", rects[dice.Range(0, rects.Count)]) { Anchored = new(dice.Range(-200f, 200f), dice.Range(-200f, 200f)) };
        rect.Add(new RawImage { Texture = textures[dice.Range(0, textures.Length)], Color = new(dice.Value(), dice.Value(), dice.Value()) });
        rects.Add(rect);
    }

    static void Hang(RectNode rect, RectNode to, bool keepWorld)
    {
        // Skips a target that is the rect itself or lies below it, which would make a ring.
        if (!Below(to, rect)) rect.Attach(to, keepWorld);
    }

    static void Toggle<T>(RectNode rect, T component) where T : Component
    {
        // Removes at once instead of at the frame's end, so a second toggle in the same round
        // finds it gone. The component passed in is then left unused.
        if (rect.Get<T>() is { } there) there.DestroyNow();
        else rect.Add(component);
    }

    /// <summary>
    /// Climbs the parents from the node up. A node counts as below itself.
    /// </summary>
    static bool Below(Node? node, Node above)
    {
        for (; node is not null; node = node.Parent)
            if (node == above) return true;
        return false;
    }

    /// <summary>
    /// Follows the indices to the corners and puts each batch's texture beside them. Two frames are
    /// then equal if the same corners come in the same order, even when batches are split or
    /// corners numbered differently.
    /// </summary>
    static List<(Texture?, UiVertex)> Drawn()
    {
        var (list, drawn) = (UiDrawList.Now, new List<(Texture?, UiVertex)>());
        foreach (var batch in list.Batches)
            for (var i = 0; i < batch.Count; i++) drawn.Add((batch.Texture, list.Vertices[list.Indices[batch.Start + i]]));
        return drawn;
    }
}
