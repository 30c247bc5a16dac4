namespace Pennyway;

/// <summary>A storeroom box in both arms.</summary>
public sealed class BorneBox(Walker who)
{
    const float BoxScale = 0.85f;                                         // of a storeroom box
    const float BoxAhead = 0.27f;                                         // metres before the chest
    const float TakeHoldSpeed = 4;                                        // a second
    const float LeansBack = 16 * MathF.PI / 180;                          // against the weight
    const float ReachSpeed = 2.6f;                                        // of the way to a shelf a second
    const float LagSeconds = 0.07f;                                       // seconds that the box comes behind the chest's ups and downs

    Node? box;
    Node? folded;                                                         // an empty one, gone in a moment
    float holds;                                                          // 1: both arms are under it
    Vector3 place;                                                        // where it is put down
    float downShare;                                                      // of the way to it
    float borneHeight;                                                    // metres over the floor that it is borne

    public bool Any => box.Alive;

    /// <summary>Where both hands put the box down, to take it up again after.</summary>
    public Vector3? PutsDownAt { get; set; }

    public Vector3 Top => box.Alive ? box.Position + new Vector3(0, 0.12f, 0) : who.Node.Position + new Vector3(0, 0.8f, 0);

    /// <summary>Takes a box into the arms. None: what was in them is empty and goes.
    /// `emptied`: there is nothing in it any more, so nothing stands on it.</summary>
    public void Take(ProductDefinition? product, ShopCatalog catalog, bool emptied = false)
    {
        if (box.IfAlive is { } gone)
        {
            gone.ScaleTo(0, 0.16f).Ease(Ease.InBack).With(gone).OnDone(gone.Destroy);
            folded = gone;
        }
        box = null;
        who.HoldPose(product != null || emptied);
        if (product == null && !emptied) return;
        box = Stood(product, catalog);
        box.Scale = default;
    }

    /// <summary>Changes the box for another one, which stands where this one is put down.</summary>
    public void Change(ProductDefinition? product, ShopCatalog catalog)
    {
        box.IfAlive?.Destroy();
        box = Stood(product, catalog);
    }

    /// <summary>Shows other goods on the box: they come out of it from now on.</summary>
    public void Relabel(ProductDefinition product)
    {
        if (!box.Alive) return;
        box.Child("Icon")?.Destroy();
        Label(box, product);
    }

    Node Stood(ProductDefinition? product, ShopCatalog catalog)
    {
        var stood = GoodsBox.Stand("Box", who.Node, catalog);
        stood.Scale = new(BoxScale);
        if (product != null) Label(stood, product);
        return stood;
    }

    static void Label(Node box, ProductDefinition product) =>
        GoodsBox.Label(box, product, new(0, 0, GoodsBox.Size.Z / 2 + 0.006f), 0.17f);

    /// <summary>Lays the box on both forearms, after the animator. The right hand leaves it for the shelf and comes back.</summary>
    internal void Pose()
    {
        var held = box.IfAlive ?? folded.IfAlive;
        holds = Maths.Towards(holds, held != null ? 1 : 0, TakeHoldSpeed * Time.Delta);
        if (holds <= 0 || !who.FindRig())
        {
            borneHeight = 0;
            return;
        }
        if (who.SpineBone.Alive && who.HeadBone.Alive)
        {
            var face = who.HeadBone.Rotation;
            who.SpineBone.Turn(Quaternion.CreateFromAxisAngle(who.Node.Right, -LeansBack * Maths.Smooth(holds)));
            who.HeadBone.Rotation = face;
        }
        var chest = who.ChestBone?.Position ?? who.Node.Position + new Vector3(0, 0.6f, 0);
        var at = chest + who.Node.Forward * BoxAhead - new Vector3(0, 0.06f, 0);
        var high = at.Y - who.Node.Position.Y;
        borneHeight = borneHeight == 0 ? high : borneHeight + (high - borneHeight) * (1 - MathF.Exp(-Time.Delta / LagSeconds));
        at.Y = who.Node.Position.Y + high + 1.4f * (borneHeight - high);
        place = PutsDownAt ?? place;
        downShare = Maths.Towards(downShare, PutsDownAt != null ? 1 : 0, ReachSpeed * Time.Delta);
        at = Vector3.Lerp(at, place, Maths.Smooth(downShare));
        var share = Maths.Smooth(holds);
        if (held != null) (held.Position, held.Rotation) = (at, who.Node.Rotation);
        if (box.IfAlive is { } grows) grows.Scale = new(BoxScale * share);           // as the arms come up
        var side = who.Node.Right * (BoxScale * GoodsBox.Size.X / 2);
        who.Arms.Right.Put(who.Node, at + side, share * (1 - who.Arms.Right.StretchShare));
        who.Arms.Left.Put(who.Node, at - side, share);
    }
}
