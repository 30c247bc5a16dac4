namespace Pennyway;

// The boxes on the rack: what stands in a bay is one mesh, and paper labels count the goods.
partial class CellarStore
{
    const int MostLoose = 24;                                             // boxes that show
    const int LoosePerLayer = 6;                                          // boxes
    const float RelayAfter = 0.7f;                                        // seconds of real time
    const float MarksEvery = 1;                                           // seconds of real time
    const int HiddenBoards = 2;                                           // behind somebody who stands before the rack
    const float HalfBody = 0.26f;                                         // half of them, in metres
    const int NamedEvery = 4;                                             // columns, as many as a picture shows

    // Where many kinds share a bay, each tells its number low on its first box, over the plate with the name:
    // above it one sees the goods.
    static readonly Vector3 onRim = new(-0.06f, 0.1f, 0);
    static readonly Vector3 beforeBoxes = new(0, 0, -CellarBoxes.Size.Z / 2 - 0.1f);     // nearer than the plates with names

    // Boxes and signs of each of the wholesaler's departments, then of the storeys above.
    static readonly Dictionary<string, Color> colors = new(StringComparer.Ordinal)
    {
        ["Temel Gıda|reyon"] = Color.Hex("F2B441"), ["Atıştırmalık"] = Color.Hex("F0806C"), ["İçecekler"] = Color.Hex("62B4F0"),
        ["Manav ve Fırın"] = Color.Hex("8CC66C"), ["Soğuk ve Dondurulmuş"] = Color.Hex("8FA8EC"), ["Temizlik ve Bakım"] = Color.Hex("6DC6B4"),
        ["f1"] = Color.Hex("F49AC1"), ["f2"] = Color.Hex("C39BE8"), ["f3"] = Color.Hex("E0A06C"), [Departments.VendRail] = Color.Hex("7FB7BE"),
    };

    /// <summary>The colour of a product's department, on each box upstairs as well: what belongs together is seen from afar.</summary>
    public static Color ColorOf(ProductDefinition? product) => colors.GetValueOrDefault(RackPlan.DepartmentOf(product), GoodsBox.Tape);

    sealed class StackView
    {
        /// <summary>The stack's node, before the foot of its last box.</summary>
        public Node Root = null!;
        public Node? Label, Warning;
        public WorldText GoodsText = null!;
        public RackPlan.Stack Stack;
        public int Mark, ShownGoods = -1, ShownBoxes = -1;
    }

    sealed record BayView(Node Root, RackPlan.Stack[] Holds)
    {
        public int Boxes => Holds.Sum(stack => stack.Boxes);
    }

    static readonly List<MeshPiece> packing = [], packed = [];
    readonly Dictionary<(CellarBoxes.Kind, Color), Mesh> opened = [];
    readonly Dictionary<Color, Mesh> edges = [];

    readonly List<StackView> views = [];
    readonly Dictionary<int, BayView> standing = [];
    readonly Dictionary<string, (int Goods, int Boxes)> totals = new(StringComparer.Ordinal);
    Queue<RackPlan.Stack[]>? ahead;
    Node? loose, signs, empties;
    readonly List<(float From, float To)> names = [];                     // x of the plates that somebody before the rack would hide
    float relayAt = -1, nextMarks;

    // Packs one good or one bay a frame, ahead of the first visit.
    void PackAhead(int bays)
    {
        if (ahead == null)
        {
            plan.Lay(state.Pile, bays, catalog);
            ahead = new(plan.Stacks.GroupBy(stack => stack.Bay).Select(bay => bay.ToArray()));
        }
        if (!ahead.TryPeek(out var next)) return;
        foreach (var stack in next)
            if (stack.Product is { Modelled: false } product && product.Model.Alive) return;     // made just now: this frame's work
        ahead.Dequeue();
        standing[next[0].Bay] = new(Pack(next[0].Bay, next), next);
    }

    /// <summary>Sets every box out anew; with `drop`, in bays that got more of them they land from above.</summary>
    public void Lay(bool drop)
    {
        relayAt = -1;
        (ahead ??= []).Clear();
        plan.Lay(state.Pile, Bays, catalog);
        var bays = plan.Stacks.GroupBy(stack => stack.Bay).ToDictionary(bay => bay.Key, bay => bay.ToArray());
        foreach (var (bay, view) in standing.ToArray())
        {
            if (bays.ContainsKey(bay)) continue;
            view.Root.Destroy();
            standing.Remove(bay);
        }
        foreach (var (bay, holds) in bays)
        {
            var before = standing.GetValueOrDefault(bay);
            if (before?.Holds.SequenceEqual(holds) == true) continue;
            before?.Root.Destroy();
            var view = standing[bay] = new(Pack(bay, holds), holds);
            if (!drop || view.Boxes <= (before?.Boxes ?? 0)) continue;
            var rest = view.Root.LocalPosition;
            view.Root.LocalPosition = rest + new Vector3(0, 0.1f, 0);
            view.Root.MoveTo(rest, 0.2f).Ease(Ease.InQuad).OnDone(() => view.Root.PunchScale(new(0.02f, -0.05f, 0.02f), 0.22f, 6, 0.6f));
        }
        LayEmpties();
        LaySigns();
        LayLoose();
        Count();
        nextMarks = 0;
    }

    // Crates that wait for goods, and folded boxes: a young shop's rack looks ready, not bare.
    void LayEmpties()
    {
        empties.IfAlive?.Destroy();
        empties = new("Empties", stock);
        for (var bay = 0; bay < Bays; bay++)
        {
            if (standing.ContainsKey(bay) || bay % 3 == 2) continue;
            var folded = bay % 3 == 0;
            Geo.Shared(folded ? "CellarFolded" : "CellarCrates", empties, geo =>
            {
                geo.Skin = new(catalog.Paint(Color.White));
                if (folded) CellarBoxes.BuildFolded(geo);
                else CellarBoxes.BuildCrates(geo);
            }).LocalPosition = Foot(bay) + new Vector3(0.08f * StockPile.Jitter(bay), 0, 0);
        }
    }

    // All of a bay's boxes and what is in them.
    Node Pack(int bay, RackPlan.Stack[] holds)
    {
        var root = new Node("Bay", stock) { LocalPosition = Foot(bay) };
        Material? paint = null;                                           // of the goods
        packing.Clear();
        packed.Clear();
        var edge = EdgeIn(colors.GetValueOrDefault(Mostly(holds), GoodsBox.Paper));
        packing.Add(new(edge, 0, Matrix4x4.CreateTranslation(0, -0.045f, BoardZ - RackZ - 0.006f)));
        foreach (var stack in holds)
        {
            var department = RackPlan.DepartmentOf(stack.Product);
            var (color, kind) = (colors.GetValueOrDefault(department, GoodsBox.Tape), CellarBoxes.Of(department));
            if (!opened.TryGetValue((kind, color), out var box))
                opened[(kind, color)] = box = Geo.Model("CellarBox", geo =>
                {
                    geo.Skin = new(catalog.Paint(Color.White));
                    CellarBoxes.BuildOpen(geo, kind, color);
                }, out _);
            var item = stack.Product?.Model?.Get<MeshRenderer>();
            for (var slot = stack.From; slot < stack.From + stack.Boxes; slot++)
            {
                var seed = bay * RackPlan.BoxesPerBay + slot;
                var askew = Matrix4x4.CreateRotationY(0.07f * StockPile.Jitter(seed));
                var forward = new Vector3(0, 0, -0.045f * StockPile.Jitter(seed + 5));
                var place = askew * Matrix4x4.CreateTranslation(InBay(slot) + forward);
                packing.Add(new(box, 0, place));
                if (item == null) continue;
                paint = item.Materials[0];
                CellarBoxes.Fill(packed, stack.Product!, item, place, seed);
            }
        }
        var mesh = new Mesh("CellarBay") { Late = true };
        Mesh.Combine(mesh, paint == null ? [packing] : [packing, packed]);
        var wood = catalog.Paint(Color.White)!;
        root.Add(new MeshRenderer { Mesh = mesh, Materials = paint == null ? [wood] : [wood, paint] });
        root.Add(new MeshOwner { Mesh = mesh });
        return root;
    }

    // What found no bay stands on the pallet by the lift, at most four layers of it.
    void LayLoose()
    {
        loose.IfAlive?.Destroy();
        loose = new("Loose", stock);
        for (var i = 0; i < Math.Min(Loose, MostLoose); i++)
        {
            int place = i % LoosePerLayer, layer = i / LoosePerLayer;
            var box = GoodsBox.Stand("Box", loose, catalog);
            var x = lift - PalletFromLift + (place % 3 - 1) * (GoodsBox.Size.X + 0.02f);
            var y = 0.13f + GoodsBox.Size.Y * (layer + 0.5f);
            var z = place < 3 ? -0.79f : -1.11f;
            (box.LocalPosition, box.LocalRotation) = (new(x, y, z), Maths.Euler(0, 6 * StockPile.Jitter(i), 0));
            if (plan.Loose[i] is { } product) GoodsBox.Label(box, product, new(0, 0.03f, -GoodsBox.Size.Z / 2 - 0.004f), 0.17f, 2);
        }
        if (Cat is { } cat) cat.Active = Loose == 0;
        if (Loose == 0) return;
        var layers = Math.Min((Loose + LoosePerLayer - 1) / LoosePerLayer, MostLoose / LoosePerLayer);
        const float width = 0.5f;                                         // metres
        var tag = new Node("Count", loose) { LocalPosition = new(lift - PalletFromLift, GoodsBox.Size.Y * layers + 0.29f, -1.14f) };
        WorldPill.AddBack(tag, catalog.Rounded, Palette.Coral, new(width, 0.2f), 0.1f, 5);
        Text(tag, default, 1.45f, new(0.46f, 0.2f), Color.White, 6).Text = $"<b>+{Loose}</b>";
        written.Add((tag, width / 2));
    }

    // The department that has most of a bay.
    static string Mostly(IEnumerable<RackPlan.Stack> bay) =>
        bay.GroupBy(stack => RackPlan.DepartmentOf(stack.Product)).MaxBy(kind => kind.Sum(stack => stack.Boxes))!.Key;

    // The board's edge is painted as far as a department reaches.
    Mesh EdgeIn(Color color)
    {
        if (edges.TryGetValue(color, out var edge)) return edge;
        return edges[color] = Geo.Model("CellarEdge", geo =>
        {
            geo.Skin = new(catalog.Paint(Color.White));
            geo.Color(color).Box(new(0, 0, 0), new(Pitch - 0.05f, 0.07f, 0.01f));
        }, out _);
    }

    // A plate on the board's edge names the department: on each bay, or where kinds share them only where it begins, and again after
    // a picture's width. A product with a bay of its own has its count there.
    void LaySigns()
    {
        signs.IfAlive?.Destroy();
        signs = new("Signs", stock);
        views.Clear();
        names.Clear();
        written.Clear();
        written.AddRange([(up, UpSignWidth / 2), (cost, PriceWidth / 2)]);
        Dictionary<string, int> named = [];                               // in which column last
        foreach (var bay in plan.Stacks.GroupBy(stack => stack.Bay))
        {
            var (department, column) = (Mostly(bay), bay.Key / RackPlan.Boards);
            var before = new Vector3(0, -0.03f, BoardZ - RackZ - 0.02f);  // up to the goods it names, off those below
            var edge = new Node("Edge", signs) { LocalPosition = Foot(bay.Key) + before };
            var told = plan.ClosedUp && named.TryGetValue(department, out var last) && column < last + NamedEvery;
            if (department.Length > 0 && !told)
            {
                var (x, wide) = Plate(edge, department);
                if (bay.Key % RackPlan.Boards < HiddenBoards) names.Add((Foot(bay.Key).X + x - wide / 2, Foot(bay.Key).X + x + wide / 2));
                named[department] = column;
            }
            foreach (var stack in bay)
            {
                var foot = Foot(bay.Key) + InBay(stack.From + stack.Boxes - 1);
                var view = new StackView { Stack = stack, Root = new("Stack", signs) { LocalPosition = foot + beforeBoxes } };
                views.Add(view);
                if (!plan.ClosedUp) Tag(view, edge, new(Pitch / 2 - 0.23f, 0, -0.004f), new(0.36f, 0.118f));
                else if (stack.First) Tag(view, view.Root, onRim, new(Several(stack.Product) ? 0.23f : 0.145f, 0.098f));
            }
        }
    }

    /// <summary>Whether somebody who stands there would hide a department's name.</summary>
    public bool HidesName(float x) => names.Exists(plate => x + HalfBody > plate.From && x - HalfBody < plate.To);

    (float X, float Wide) Plate(Node edge, string department)
    {
        const float high = 0.13f;
        const int shortLetters = 13;                                      // letters that a short plate has room for
        var name = NameOf(department);
        float wide = plan.ClosedUp && name.Length > shortLetters ? Pitch - 0.07f : 0.78f, x = (wide - Pitch) / 2 + 0.035f;
        var color = colors.GetValueOrDefault(department, GoodsBox.Paper);
        var plate = new Node("DepartmentSign", edge) { LocalPosition = new(x, 0, 0) };
        var darker = Color.Lerp(color, GoodsBox.Ink, 0.35f);
        var rim = WorldPill.AddBack(plate, catalog.Rounded, darker, new(wide + 0.014f, high + 0.014f), 0.04f, 1);
        rim.Node.LocalPosition = new(0, -0.006f, 0.002f);
        WorldPill.AddBack(plate, catalog.Rounded, color, new(wide, high), 0.04f, 2);
        Text(plate, default, 1.15f, new(wide - 0.06f, high), Color.Hex("4A3A42"), 3, least: 0.5f).Text = $"<b>{name}</b>";
        written.Add((plate, wide / 2));
        return (x, wide);
    }

    bool Several(ProductDefinition? product) =>
        plan.Stacks.Where(other => other.Product == product).Sum(static other => other.Boxes) > 1;

    void Tag(StackView view, Node parent, Vector3 at, Vector2 size)
    {
        view.Label = new("Label", parent) { LocalPosition = at };
        WorldPill.AddBack(view.Label, catalog.Rounded, GoodsBox.Paper, size, size.Y / 2, 3);
        view.GoodsText = Text(view.Label, default, 0.92f, size with { X = size.X - 0.02f }, GoodsBox.Ink, 4, least: 0.5f);
    }

    static string NameOf(string department)
    {
        var isRail = Departments.FloorOf(department) >= 0 || department == Departments.VendRail;
        return isRail ? Departments.RailName(department) : Departments.DeptName(department);
    }

    // Somebody takes goods or brings some: the labels follow at once, the stacks after a moment.
    void OnChanged()
    {
        Count();
        if (relayAt < 0) relayAt = Time.Real + RelayAfter;
    }

    void Count()
    {
        totals.Clear();
        foreach (var box in state.Pile) Add(box);
        if (state.HeldBox is { } held) Add(held);
        foreach (var view in views) if (view.Label.Alive) Tell(view);

        void Add(BoxSave box)
        {
            if (box.units < 1) return;
            var (goods, boxes) = totals.GetValueOrDefault(box.product ?? "");
            totals[box.product ?? ""] = (goods + box.units, boxes + 1);
        }
    }

    void Tell(StackView view)
    {
        var (goods, boxes) = view.Stack.First ? totals.GetValueOrDefault(view.Stack.Product?.Id ?? "") : (-1, view.Stack.Boxes);
        if ((goods, boxes) == (view.ShownGoods, view.ShownBoxes)) return;
        (view.ShownGoods, view.ShownBoxes) = (goods, boxes);
        view.GoodsText.Text = (goods, boxes) switch
        {
            (< 0, _) => $"<size=66%>×{boxes}</size>",
            (_, > 1) => $"<b>{goods}</b> <size=75%>×{boxes}</size>",
            _ when plan.ClosedUp => $"<b>{goods}</b>",                    // there is room for no more
            _ => $"<b>{Tr.F("{0} adet", goods)}</b>",
        };
    }

    /// <summary>Keeps the stacks up to date, each frame while somebody looks.</summary>
    public void Follow()
    {
        if (relayAt >= 0 && Time.Real >= relayAt) Lay(drop: true);
        if (Time.Real >= nextMarks)
        {
            nextMarks = Time.Real + MarksEvery;
            foreach (var view in views) Warn(view);
        }
        KeepSignsWhole();
        Beat();
        passers.Step();
    }

    void Warn(StackView view)
    {
        var mark = view.Stack is { First: true, Product: { } product } ? cellar.ShortageOf(product) : 0;
        if (mark == view.Mark) return;
        view.Mark = mark;
        view.Warning.IfAlive?.Destroy();
        if (mark < 1) return;
        var sign = view.Warning = new("Warning", view.Root) { LocalPosition = new(0.12f, 0.085f, 0) };
        WorldPill.AddBack(sign, catalog.Rounded, Color.White, new(0.15f, 0.15f), 0.075f, 5);
        WorldPill.AddBack(sign, catalog.Rounded, mark > 1 ? Palette.Coral : WorldFx.Gold, new(0.122f, 0.122f), 0.061f, 6);
        Text(sign, default, 1.05f, new(0.14f, 0.14f), mark > 1 ? Color.White : GoodsBox.Ink, 7).Text = "<b>!</b>";
        Juice.PopIn(sign, 0.25f);
    }
}
