/*
 * Dresses and reuses characters: the first shopper model with skinned pieces is read once into a
 * static pack, and a copy of it without pieces becomes the template that bodies are cloned from. A
 * visit runs through Everyday, which only picks piece names, then Take, Dress, Merge and Activate,
 * and ends with Return. Template, pack and the scratch lists are static and shared by all pools,
 * while bodies, scale and home belong to one pool. Grow is meant to be called frame after frame:
 * it builds bodies and reads the bones of pieces ahead of need. A returned body keeps its clothes,
 * so the next Dress copies only the pieces that differ.
 */
namespace Pennyway;

/// <summary>Bodies for shoppers, children and passers-by: one empty character is kept as a template, its copies are dressed,
/// used and put away again.</summary>
public sealed class BodyPool
{
    /// <summary>
    /// Bounds only what Grow builds ahead; Take goes on building beyond it when no body is free.
    /// </summary>
    public const int MaxBodies = 32;
    /// <summary>The height of a body's shadow over the floor, in metres of an unscaled body: it lies on rugs too.</summary>
    public const float ShadowHeight = 0.038f;
    const string PutAwayName = "PooledBody";

    // Outfits tried on before somebody leaves the house
    const int UsualTries = 32;
    const int MostTries = 96;                                             // while none of them will do

    // Shared by all pools of a run.
    static Node? template;
    /// <summary>
    /// Keyed by piece name. The pieces point at nodes of the source model, so Put can copy one only
    /// while that model lives.
    /// </summary>
    static readonly Dictionary<string, PackPiece> pack = [];
    /// <summary>
    /// Paths from the model's root to the nodes that pieces hang on, with an empty path for the
    /// root itself. PackPiece.Holder is an index into this list, so its order must stay as Build
    /// made it.
    /// </summary>
    static readonly List<string> holders = [];
    /// <summary>
    /// Each model's look is worked out once and kept until Build clears it; a later change of the
    /// model's clothes goes unnoticed.
    /// </summary>
    static readonly Dictionary<Node, string[]> looks = [];
    static readonly List<SkinRenderer> scratch = [];
    static readonly List<Component> behaviours = [];
    static readonly List<(string Group, string? Piece)> choice = [];
    /// <summary>
    /// Bound to this one dictionary when the class is initialised, so pack must be declared above
    /// it, and be cleared and refilled rather than replaced.
    /// </summary>
    static readonly Predicate<string> inPack = pack.ContainsKey;
    /// <summary>
    /// The outfit that Try leaves behind. The next try overwrites it, so Everyday copies the ones
    /// worth keeping.
    /// </summary>
    static readonly List<string> trial = [];
    static PackPiece[]? patterns;
    static int sewn;

    readonly Node home;
    readonly ShopCatalog? catalog;
    readonly float scale;
    readonly List<PoolBody> bodies = [];
    Dice? dice;
    readonly Lookalikes lookalikes;
    int nextGrow, busyFrame = -1;
    bool warmLogged;
    double warmMs;

    public BodyPool(Node parent, ShopCatalog? catalog, float bodyScale)
    {
        (home, this.catalog, scale, lookalikes) = (parent, catalog, bodyScale, new(catalog?.Regulars ?? []));
        // Stops at the first model that yields a pack. If an earlier pool has already made the
        // template, Build answers true at once and reads nothing.
        if (catalog != null)
            foreach (var model in catalog.Shoppers)
                if (model.Alive && Build(model)) break;
        nextGrow = Time.Frame + 1;
    }

    public bool Ready => template.Alive && pack.Count > 0;
    /// <summary>
    /// Counts taken bodies too, and destroyed ones until Take comes across them, but not lent ones.
    /// </summary>
    public int Count => bodies.Count;
    public bool Busy => busyFrame == Time.Frame;
    int Prewarmed { get; set; }
    public int OnDemand { get; private set; }
    static double Now => Time.Ms;

    /// <summary>The season for which everyday clothes are chosen.</summary>
    public TimeOfYear Season { get; set; }

    // Looks ------------------------------------------------------------------------------------------------------

    // What a model wears by itself.
    static string[] LookOf(Node? model)
    {
        if (!model.Alive) return [];
        if (looks.TryGetValue(model, out var known)) return known;

        var look = new List<string>();
        foreach (string path in holders)
        {
            var holder = path.Length == 0 ? model : model.At(path);
            if (holder == null || !Outfit.Worn(holder, model)) continue;
            foreach (var child in holder.Children) if (Wears(child) && !look.Contains(child.Name)) look.Add(child.Name);
        }
        // This array is the cached one itself; ListOwnClothes copies from it, so that trying on
        // outfits can't alter it.
        return looks[model] = [.. look];
    }

    /// <summary>
    /// Clothes count as worn only if the node is active and its renderer shown, since a model
    /// carries many pieces switched off.
    /// </summary>
    static bool Wears(Node piece) => piece.Active && piece.Get<SkinRenderer>() is { Hidden: false } && pack.ContainsKey(piece.Name);
    /// <summary>Chooses everyday clothes: the model's own look under a fresh outfit, unlike those of the people who are here.
    /// Answers how many rain pieces are on.</summary>
    public int Everyday(
        Node? model, ArchetypeKind? kind, List<string> into, RainCensus? rain = null, bool child = false, Occasion? occasion = null)
    {
        dice ??= new(Dice.Free.Range(1, int.MaxValue));
        lookalikes.Look(bodies);
        int wet = 0, least = int.MaxValue;
        // Ends at once on a score of 0. After 32 tries any best score below Taste.FaultWeight will
        // do; otherwise the search goes on to 96 and then takes the best it has.
        for (int i = 0; i < UsualTries && least > 0 || i < MostTries && least >= Taste.FaultWeight; i++)
        {
            var pieces = Try(dice, model, kind, rain, child, occasion);
            var alike = Taste.Faults(trial, child, Season, rain != null);
            // Likeness to others is added only when the faults alone beat the best so far, which
            // spares the comparison for outfits that have already lost.
            if (alike < least) alike += lookalikes.Likeness(trial);
            if (alike >= least) continue;
            (least, wet) = (alike, pieces);
            into.Clear();
            into.AddRange(trial);
        }
        lookalikes.NoteLook(into);
        return wet;
    }

    /// <summary>Changes a finished look for an important visit, into what suits the season.</summary>
    public void DressUp(List<string> look, Dice dice)
    {
        // Each try changes the same list further, as nothing is reset in between. After the last
        // one the look stays as it is, even with faults.
        for (int i = 0; i < UsualTries; i++)
        {
            Wardrobe.Vip(look, dice);
            if (Taste.Faults(look, child: false, Season) == 0) return;
        }
    }

    /// <summary>
    /// Leaves the outfit in `trial` and answers the number of rain pieces. Choices for everyday,
    /// occasion and rain gather in that order and are applied together over the model's own
    /// clothes; hair is varied last, on the finished list.
    /// </summary>
    int Try(Dice dice, Node? model, ArchetypeKind? kind, RainCensus? rain, bool child, Occasion? occasion)
    {
        ListOwnClothes(model, trial);
        choice.Clear();
        Wardrobe.Choose(dice, kind, choice);
        occasion?.Dress(dice, choice, child || kind == ArchetypeKind.Student, Season == TimeOfYear.Winter);
        var wet = AgainstRain(dice, rain, child);
        Wardrobe.Apply(trial, choice, inPack);
        choice.Clear();
        Haircuts.Vary(dice, trial);
        return wet;
    }

    static int AgainstRain(Dice dice, RainCensus? rain, bool child)
    {
        if (rain == null) return 0;
        return child ? Wardrobe.RainKid(dice, choice) : Wardrobe.RainGear(dice, choice, rain);
    }

    /// <summary>Lists a model's own clothes: regulars come as they are.</summary>
    public void ListOwnClothes(Node? model, List<string> into)
    {
        into.Clear();
        into.AddRange(LookOf(model));
    }

    // Bodies -----------------------------------------------------------------------------------------------------

    /// <summary>A clean body. One that came back in this frame waits for the next.</summary>
    public PoolBody? Take()
    {
        PoolBody? found = null;
        // Counts down so that removing a destroyed body doesn't shift those still to be looked at.
        for (int i = bodies.Count - 1; i >= 0 && found == null; i--)
        {
            var body = bodies[i];
            if (!body.Alive) bodies.RemoveAt(i);
            else if (!body.Taken && body.FreeFrame < Time.Frame) found = body;
        }
        if (found != null) found.Strip();
        else
        {
            found = Create();
            if (found == null) return null;
            bodies.Add(found);
            OnDemand++;
        }
        found.Taken = true;
        return found;
    }

    /// <summary>A body that its borrower keeps.</summary>
    public PoolBody? Lend()
    {
        // Isn't added to `bodies`, so Take, Undress and the search for lookalikes never meet it.
        // Return destroys it instead of keeping it.
        var body = Create();
        if (body == null) return null;
        body.Taken = body.Lent = true;
        return body;
    }

    /// <summary>Builds at most one body ahead, every other frame.
    /// The frames between sew clothes, so that nobody waits at the door for a new shirt.</summary>
    public void Grow(int target)
    {
        // Comes before the checks below, so sewing goes on when the pool is already full.
        SewAhead();
        target = Math.Min(target, MaxBodies);
        if (bodies.Count >= target || Time.Frame < nextGrow || !Ready) return;

        // Set before Create, so a failed attempt waits as well. A body built in frame 10 puts the
        // next at 12, which leaves 11 for sewing.
        nextGrow = Time.Frame + 2;
        double from = Now;
        if (Create() is not { } body) return;
        bodies.Add(body);
        Prewarmed++;
        warmMs += Now - from;
        if (warmLogged || bodies.Count < target) return;
        warmLogged = true;
        var each = warmMs / Math.Max(Prewarmed, 1);
        Device.Note($"[Perf] pool: prewarmed {Prewarmed} bodies, {warmMs:0.0} ms in all ({each:0.00} ms each, one every other frame)");
    }

    /// <summary>Dresses a body in exactly these pieces, and no others.</summary>
    public void Dress(PoolBody? body, List<string> look)
    {
        if (!body.Alive) return;
        Outfit.Split(body.Node);
        // Worn and WornNames run in parallel: both lose the same index, and counting down keeps
        // the remaining indices valid.
        for (int i = body.Worn.Count - 1; i >= 0; i--)
        {
            var piece = body.Worn[i];
            if (piece.Alive && look.Contains(body.WornNames[i]))
            {
                piece.Hidden = false;
                piece.Node.Active = true;
                continue;
            }
            body.Worn.RemoveAt(i);
            body.WornNames.RemoveAt(i);
            if (!piece.Alive) continue;
            // Switched off and detached first, so that the piece is out of the body at once,
            // whenever the destruction itself takes effect.
            piece.Node.Active = false;
            piece.Node.Attach(null);
            piece.Node.Destroy();
        }
        // Put adds the name as it succeeds, so a name that stands twice in the look is worn once.
        foreach (string name in look) if (!body.WornNames.Contains(name)) Put(body, name);
        if (!body.Animator.Alive) return;
        var elder = Haircuts.Old(look) ? catalog?.ElderClips : null;
        body.Animator.States = elder ?? catalog?.GrownClips;
    }

    /// <summary>Undresses who has gone home for the night, to leave nothing in the wardrobe:
    /// the next guest is dressed anew anyway.</summary>
    public void Undress()
    {
        foreach (var body in bodies) if (!body.Taken) Dress(body, []);
        OutfitMerge.Tidy();
    }

    void SewAhead()
    {
        // Keeps off the frame in which Grow may build. Pieces that Put has already read are
        // skipped, and at most one is read per call, and only if SpareFrame grants the turn.
        if (sewn >= pack.Count || Time.Frame == nextGrow) return;
        patterns ??= [.. pack.Values];
        while (sewn < patterns.Length && patterns[sewn].Bones != null) sewn++;
        if (sewn < patterns.Length && SpareFrame.TakeTurn(this)) patterns[sewn++].ReadBones();
    }

    public void Merge(PoolBody? body)
    {
        if (body.Alive) Outfit.Merge(body.Node);
    }

    public void Activate(PoolBody? body)
    {
        if (!body.Alive) return;
        body.Node.Active = true;
        // Skipped on the first activation, when Woken isn't set yet.
        if (body.Woken && body.Animator.Alive) body.Animator.Rebind();
        body.Woken = true;
    }

    /// <summary>Takes a body back after a visit. What isn't a body of this pool is destroyed.</summary>
    public void Return(Node? thing)
    {
        if (!thing.Alive) return;
        // Lent bodies, bodies of another pool and nodes without a PoolBody all end here.
        if (thing.Get<PoolBody>() is not { Lent: false } body || body.Pool != this)
        {
            thing.Destroy();
            return;
        }
        // A second return of the same body does nothing.
        if (!body.Taken) return;

        thing.Active = false;
        behaviours.Clear();
        // Collected first and destroyed afterwards, because destroying a component while walking
        // through the node's list would change that list.
        foreach (var component in thing.Components)
            if (!component.BuiltIn && component is not (PoolBody or Outfit)) behaviours.Add(component);
        foreach (var behaviour in behaviours) behaviour.DestroyNow();
        behaviours.Clear();
        thing.StopTweens();
        body.Strip();
        Outfit.Release(thing);
        foreach (var piece in body.Worn)
        {
            if (!piece.Alive) continue;
            piece.Tint = null;
            // Slot 0 is cleared even if the mesh is gone; a mesh with three submeshes clears 2, 1
            // and 0.
            for (int i = Math.Max(1, piece.Mesh.Alive ? piece.Mesh.Submeshes : 1) - 1; i >= 0; i--) piece.TintAt(i, null);
            piece.Hidden = false;
        }
        if (body.Animator.Alive) (body.Animator.Speed, body.Animator.AlwaysAnimate) = (1, body.AlwaysAnimate);
        if (thing.Parent != home) thing.Attach(home);
        thing.Scale = new(scale);
        if (body.Shadow.Alive)
        {
            body.Shadow.Active = true;
            if (body.Shadow.Get<Renderer>() is { } dark) dark.Hidden = false;
        }
        thing.Name = PutAwayName;
        body.Taken = false;
        // Take asks for an earlier frame than the current one: a body returned in frame 50 can go
        // out again from 51.
        body.FreeFrame = Time.Frame;
    }

    /// <summary>Notes that somebody was dressed in this frame: others put off theirs.</summary>
    public void NoteDressing() => busyFrame = Time.Frame;

    // Making -----------------------------------------------------------------------------------------------------

    // Reads the pack once a run, from the first model that has skinned pieces.
    static bool Build(Node model)
    {
        // If the template has been destroyed, everything read from the old model is thrown away
        // and read anew.
        if (template.Alive) return true;

        double from = Now;
        pack.Clear();
        holders.Clear();
        looks.Clear();
        (patterns, sewn) = (null, 0);
        model.Gather(scratch);
        Node? last = null;
        int holder = -1;
        foreach (var piece in scratch)
        {
            var parent = piece.Node.Parent;
            if (parent == null) continue;
            // The path is worked out only when the parent changes. Pieces under A, A, B, A get
            // holders 0, 0, 1, 0, as IndexOf finds a path met before.
            if (parent != last)
            {
                string path = PathOf(parent, model);
                holder = holders.IndexOf(path);
                if (holder < 0)
                {
                    holder = holders.Count;
                    holders.Add(path);
                }
                last = parent;
            }
            // The first piece of a name wins. Its place among its siblings is noted here, before
            // Bare moves the pieces about.
            pack.TryAdd(piece.Node.Name, new(piece, holder, piece.Node.Index));
        }
        scratch.Clear();
        if (pack.Count == 0) return false;

        var shelf = new Node("BodyPool") { Active = false };
        shelf.Keep();
        template = Bare(model, shelf);
        var size = $"{pack.Count} pieces, {holders.Count} holders";
        Device.Note($"[Perf] pool: the pack's empty character made from {model.Name} in {Now - from:0.0} ms ({size})");
        return true;
    }

    // The character without a single piece. The pieces step aside for a moment,
    // so that nobody copies two hundred of them to throw them away.
    static Node Bare(Node model, Node shelf)
    {
        var aside = new Node("Aside", shelf);
        var held = new List<(Node Piece, Node Parent)>();
        // Parents are noted before anything moves, since attaching a piece elsewhere changes its
        // Parent.
        foreach (var piece in pack.Values)
            if (piece.Source.Node != model) held.Add((piece.Source.Node, piece.Source.Node.Parent!));
        foreach (var (piece, _) in held) piece.Attach(aside);
        var bare = model.Copy(shelf);
        foreach (var (piece, parent) in held) piece.Attach(parent);
        aside.DestroyNow();
        bare.Gather(scratch);
        // Pieces whose name was already in the pack weren't set aside and came along in the copy.
        // A renderer on the root itself stays, or the body would go with it.
        foreach (var piece in scratch) if (piece.Node != bare) piece.Node.DestroyNow();
        scratch.Clear();
        bare.Name = "Body";
        bare.Active = false;
        return bare;
    }

    /// <summary>
    /// Neither lists the body nor marks it as taken; Take, Lend and Grow each do their part of
    /// that. Answers null without a template or once the home node is gone.
    /// </summary>
    PoolBody? Create()
    {
        if (!Ready || !home.Alive) return null;

        var node = template!.Copy(home);
        node.Name = PutAwayName;
        var animator = node.Get<Animator>() ?? node.Add(new Animator());
        animator.States = catalog?.GrownClips;
        var body = node.Add(new PoolBody());
        body.Begin(this, holders);
        body.AlwaysAnimate = animator.AlwaysAnimate;
        node.Scale = new(scale);
        body.Shadow = catalog?.Shadow(node, new(0, ShadowHeight, 0), new(0.6f, 0.5f), round: true, 0.65f);
        if (body.Shadow.Alive) body.Mine.Add(body.Shadow);
        return body;
    }

    static void Put(PoolBody body, string name)
    {
        // A piece that can't be put on is passed over silently, so WornNames may hold fewer names
        // than the look.
        if (!pack.TryGetValue(name, out var piece) || !piece.Source.Alive || piece.Holder >= body.Holders.Length) return;
        var holder = body.Holders[piece.Holder];
        if (!holder.Alive) return;

        piece.ReadBones();
        var node = piece.Source.Node.Copy(holder);
        node.Name = name;
        var skin = node.Get<SkinRenderer>()!;
        var bones = new Node?[piece.Bones!.Length];
        // Bones are found by name in this body's own skeleton. An unknown name leaves null in its
        // place, so the others keep the indices that the mesh refers to.
        for (int i = 0; i < bones.Length; i++) bones[i] = Bone(body, piece.Bones[i]);
        skin.Bones = bones;
        skin.Root = Bone(body, piece.Root);
        skin.Hidden = false;
        if (holder != body.Node)
        {
            int before = 0;
            // Puts the piece where it stood among its siblings in the model, in whatever order
            // clothes are put on: with siblings 2 and 7 worn, number 5 gets index 1.
            for (int i = 0; i < body.Worn.Count; i++)
                if (body.Worn[i].Alive && body.Worn[i].Node.Parent == holder && pack[body.WornNames[i]].Sibling < piece.Sibling) before++;
            node.Index = before;
        }
        node.Active = true;
        body.Worn.Add(skin);
        body.WornNames.Add(name);
    }

    static Node? Bone(PoolBody body, string? name) => name == null ? null : body.Bones.GetValueOrDefault(name);

    /// <summary>
    /// Gives "A/B" for a node B under A under the root, and an empty path for the root itself,
    /// which LookOf reads as the model.
    /// </summary>
    static string PathOf(Node node, Node root)
    {
        string path = "";
        for (var at = node; at != null && at != root; at = at.Parent) path = path.Length == 0 ? at.Name : at.Name + "/" + path;
        return path;
    }
}
