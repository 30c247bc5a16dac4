namespace Pennyway;

/// <summary>The component on every pooled body: what belongs to it, how it rests, and what it wears.</summary>
public sealed class PoolBody : Component
{
    internal BodyPool? Pool;
    internal Animator? Animator;
    internal bool AlwaysAnimate, Taken, Lent;
    internal bool Woken;                                                  // was active before
    internal Node?[] Holders = [];
    internal Node? Shadow;
    internal int FreeFrame = -1;
    /// <summary>The nodes that belong to the body itself, the root first.</summary>
    internal Node[] Own = [];
    internal readonly Dictionary<string, Node> Bones = [];
    internal readonly HashSet<Node> Mine = [];                            // `Own` and the shadow, as a set
    internal readonly HashSet<Node> Holding = [];                         // `Holders` as a set
    internal readonly List<SkinRenderer> Worn = [];
    internal readonly List<string> WornNames = [];

    Vector3[] restPosition = [], restScale = [];
    Quaternion[] restRotation = [];

    public bool InUse => Taken;
    public IReadOnlyList<string> Wearing => WornNames;

    internal void Begin(BodyPool pool, List<string> holderPaths)
    {
        Pool = pool;
        Animator = Node.Get<Animator>();
        var own = new List<Node>();
        Collect(Node, own);
        Own = [.. own];
        restPosition = new Vector3[Own.Length];
        restRotation = new Quaternion[Own.Length];
        restScale = new Vector3[Own.Length];
        for (int i = 0; i < Own.Length; i++)
        {
            (restPosition[i], restRotation[i], restScale[i]) = (Own[i].LocalPosition, Own[i].LocalRotation, Own[i].Scale);
            Mine.Add(Own[i]);
        }
        Holders = new Node?[holderPaths.Count];
        for (int i = 0; i < Holders.Length; i++)
        {
            Holders[i] = holderPaths[i].Length == 0 ? Node : Node.At(holderPaths[i]);
            if (Holders[i] is { } holder) Holding.Add(holder);
        }
        foreach (var node in Own)
            if (node != Node && !Holding.Contains(node)) Bones.TryAdd(node.Name, node);
    }

    /// <summary>Throws away what a visit left on the body and puts every bone back to rest. Clothes stay on.</summary>
    internal void Strip()
    {
        for (int i = 0; i < Own.Length; i++)
        {
            var node = Own[i];
            if (!node.Alive) continue;
            if (!Holding.Contains(node))
                for (int j = node.Children.Count - 1; j >= 0; j--)
                {
                    var child = node.Children[j];
                    if (Mine.Contains(child)) continue;
                    child.Active = false;
                    child.Destroy();
                }
            if (node == Node) continue;
            (node.LocalPosition, node.LocalRotation, node.Scale) = (restPosition[i], restRotation[i], restScale[i]);
        }
    }

    static void Collect(Node node, List<Node> into)
    {
        into.Add(node);
        foreach (var child in node.Children) Collect(child, into);
    }
}
