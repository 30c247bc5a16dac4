namespace Pennyway;

// Fading a shopper who stands between the player and what the player must see.
partial class Shopper
{
    Sheer? sheer;

    /// <summary>Fades the shopper. 0 solid, 1 hardly there; `twin` gives a material's see-through twin.</summary>
    public void Ghost(float target, Func<Material, Material?> twin)
    {
        var was = sheer is { IsSheer: true };
        if (target > 0 || was) (sheer ??= new(GatherParts)).Step(target, twin);
        if (was && !sheer!.IsSheer && Goods.Contents.Alive) Goods.Contents.Stir(); // goods aren't joined while they are see-through
    }

    public float Faded => sheer?.Share ?? 0;

    /// <summary>Whether the shopper is faded as far as that goes.</summary>
    public bool Faint => sheer is { Share: >= 1 };

    Node? Dog => People?.Shop?.Dogs.AtHeelOf(this);

    void GatherParts(List<Renderer> parts)
    {
        Sheer.Gather(Node, parts);
        Sheer.Gather(Companion, parts);
        Sheer.Gather(Dog, parts);
        if (Goods.Basket.Alive && Goods.Basket.Parent != Node) Sheer.Gather(Goods.Basket, parts);
    }

    // Out of sight for single frames ----------------------------------------------------------------------------

    public override void HideThisFrame() => SetVisible(false);

    public void SetVisible(bool show)
    {
        if (show)
        {
            if (Veil.Hidden) Veil.Show();
            return;
        }
        Veil.Hide(Node);
        Veil.Hide(Companion);
        Veil.Hide(Dog);
        if (Goods.Basket.Alive && Goods.Basket.Parent != Node) Veil.Hide(Goods.Basket);
        foreach (var (_, item) in Carried) if (item.Alive && !Under(item, Node)) Veil.Hide(item);
        Veil.Release(withUs ??= WithUs);
    }

    Predicate<Node>? withUs;

    bool WithUs(Node part)
    {
        if (Under(part, Node) || Under(part, Companion) || Under(part, Dog) || Under(part, Goods.Basket)) return true;
        foreach (var (_, item) in Carried) if (Under(part, item)) return true;
        return false;
    }

    static bool Under(Node part, Node? top)
    {
        if (!top.Alive) return false;
        for (var node = part; node is not null; node = node.Parent) if (node == top) return true;
        return false;
    }

    /// <summary>Takes everything off the body that isn't its own, before it goes back to the pool.</summary>
    public void PoolReset()
    {
        Veil.Show();
        Arms.LetGo();
        Doors.DropHolds();
        Umbrella?.Remove();
        Umbrella = null;
        sheer?.End();
        Clock.Hide();
        Paying.End();
        Admired.Remove();
        Corner.Leave();
        People?.Baskets?.CountBack(this);
        People?.Trolleys?.GiveBack(this);
        if (Goods.Basket.Alive && Goods.Basket.Parent != Node) Goods.Basket.Destroy();
    }
}
