using System.Globalization;

namespace Pennyway;

/// The cartons on the rack: a stack is one mesh in its department's colour with the goods' pictures on it, and a label that counts.
partial class Stockroom
{
    const int MostLoose = 24, LooseLayer = 6;                             // cartons that show, and those of a layer
    const float RelayAfter = 0.7f, MarksEvery = 1;                        // seconds of real time
    const float BandHigh = 0.07f, Icon = 0.2f, CloseIcon = 0.225f;                     // metres

    static readonly Color Paper = new(1, 0.97f, 0.92f);

    /// Band and sign of each of the wholesaler's departments, then of the storeys above.
    static readonly Dictionary<string, Color> colours = new(StringComparer.Ordinal)
    {
        ["Kiler|reyon"] = Color.Hex("F2B441"), ["Atıştırmalık"] = Color.Hex("F0806C"), ["İçecekler"] = Color.Hex("62B4F0"),
        ["Manav ve Fırın"] = Color.Hex("8CC66C"), ["Soğuk ve Donuk"] = Color.Hex("8FA8EC"), ["Temizlik ve Bakım"] = Color.Hex("6DC6B4"),
        ["f1"] = Color.Hex("F49AC1"), ["f2"] = Color.Hex("C39BE8"), ["f3"] = Color.Hex("E0A06C"), [Departments.VendRail] = Color.Hex("7FB7BE"),
    };

    sealed class StackView
    {
        public Node Root = null!;
        public Node Label = null!;
        public WorldText Units = null!;
        public Node? Warning;
        public RackPlan.Stack Stack;
        public int Mark, ShownUnits = -1, ShownCartons = -1;
    }

    [Fresh] readonly List<StackView> views = [];
    [Fresh] readonly Dictionary<string, (int Units, int Cartons)> totals = new(StringComparer.Ordinal);
    [Fresh] Node? loose, zones;
    [Fresh] float relayAt = -1, nextMarks;

    /// 1: the product runs low on its shelves, 2: it is sold out there.
    public Func<ProductDefinition, int>? MarkOf { get; set; }

    /// The bulbs hang above the rack: what stands low is seen in softer light.
    static Color Dusk(int row) => Color.Lerp(new(0.84f, 0.78f, 0.84f), Color.White, MathF.Min(1, row / 6f));

    /// Sets every carton out anew. `drop`: those of stacks that weren't there land from above.
    public void Lay(bool drop)
    {
        relayAt = -1;
        var known = drop ? views.Select(view => view.Stack).ToHashSet() : [];
        foreach (var view in views) view.Root.Destroy();
        views.Clear();
        plan.Lay(state.Pile, Bays, catalog);
        foreach (var stack in plan.Stacks)
        {
            var view = Stand(stack);
            views.Add(view);
            if (!drop || known.Contains(stack)) continue;
            var rest = view.Root.LocalPosition;
            view.Root.LocalPosition = rest + new Vector3(0, 0.4f, 0);
            view.Root.MoveTo(rest, 0.2f).Ease(Ease.InQuad).OnDone(() => view.Root.PunchScale(new(0.06f, -0.08f, 0.06f), 0.22f, 6, 0.6f));
        }
        LayLoose();
        LayZones();
        Count();
        nextMarks = 0;
    }

    StackView Stand(RackPlan.Stack stack)
    {
        var root = new Node("Stack", stock) { LocalPosition = Place(stack.Bay, stack.From) - new Vector3(0, Carton.Size.Y / 2, 0) };
        var department = RackPlan.DepartmentOf(stack.Product);
        var (colour, box) = (colours.GetValueOrDefault(department, Paper), boxes.GetValueOrDefault(department));
        var seed = stack.Bay % 3;                                         // few meshes serve all stacks
        Geo.Shared($"CellarStack{stack.Cartons}_{seed}_{colour.GetHashCode()}", root, geo => Boxes(geo, box, stack.Cartons, seed, colour));
        var close = plan.ClosedUp;                                       // many kinds in few bays: the goods speak, and only what runs low tells its number
        if (stack.Product?.Icon is { Alive: true } picture && SpriteBatch.Create("Pictures", root, picture, stack.Cartons, 2) is { } pictures)
        {
            picture.Texture.PaintAhead();                                 // the view is still on its way down
            var scale = picture.Fit(close ? CloseIcon : Icon);
            for (var i = 0; i < stack.Cartons; i++)
                pictures.Place(i, new(Lean(i, seed), Carton.Size.Y * (i + 0.5f) + (close ? 0.03f : 0.045f), -Carton.Size.Z / 2 - 0.02f), new(scale, 0, 0), new(0, scale, 0), Dusk(stack.Bay % 2 * RackPlan.PerBay + stack.From + i));
            pictures.Apply();
        }
        var label = new Node("Label", root) { LocalPosition = close ? new(-0.085f, 0.064f, -Carton.Size.Z / 2 - 0.05f) : new(0, 0.064f, -Carton.Size.Z / 2 - 0.04f), Active = !close };
        var wide = close ? 0.17f : 0.34f;
        WorldPill.Back(label, catalog.Rounded, Paper, new(wide, 0.118f), 0.059f, 3);
        return new() { Root = root, Stack = stack, Label = label, Units = Text(label, default, 0.92f, new(wide - 0.02f, 0.118f), Carton.Ink, 4, least: 0.5f) };
    }

    /// What found no bay stands on the pallet by the lift, at most four layers of it.
    void LayLoose()
    {
        loose.IfAlive?.Destroy();
        loose = new("Loose", stock);
        for (var i = 0; i < Math.Min(Loose, MostLoose); i++)
        {
            int place = i % LooseLayer, layer = i / LooseLayer;
            var carton = Carton.Stand("Carton", loose, catalog);
            (carton.LocalPosition, carton.LocalRotation) = (new(lift - PalletFromLift + (place % 3 - 1) * (Carton.Size.X + 0.02f), 0.13f + Carton.Size.Y * (layer + 0.5f), place < 3 ? -0.79f : -1.11f), Maths.Euler(0, 6 * StockPile.Jitter(i), 0));
            if (plan.Loose[i] is { } product) Carton.Label(carton, product, new(0, 0.03f, -Carton.Size.Z / 2 - 0.004f), 0.17f, 2);
        }
        if (room?.Child(Names.CellarCat) is { } cat) cat.Active = Loose == 0;
        if (Loose == 0) return;
        var layers = Math.Min((Loose + LooseLayer - 1) / LooseLayer, MostLoose / LooseLayer);
        var tag = new Node("Count", loose) { LocalPosition = new(lift - PalletFromLift, Carton.Size.Y * layers + 0.29f, -1.14f) };
        WorldPill.Back(tag, catalog.Rounded, Palette.Coral, new(0.5f, 0.2f), 0.1f, 5);
        Text(tag, default, 1.45f, new(0.46f, 0.2f), Color.White, 6).Text = $"<b>+{Loose}</b>";
    }

    /// A painted board before each department's columns; a narrow one shows a picture in place of the name.
    void LayZones()
    {
        zones.IfAlive?.Destroy();
        zones = new("Zones", stock);
        foreach (var (department, from, to, sample) in plan.Zones)
        {
            if (department.Length == 0) continue;
            var wide = (to - from + 1) * Pitch - 0.06f;
            var colour = colours.GetValueOrDefault(department, Paper);
            var board = new Node("Zone", zones) { LocalPosition = new(RackX + (from - 0.5f) * Pitch + 0.03f + wide / 2, 0.095f, -0.98f) };
            WorldPill.Back(board, catalog.Rounded, Color.Lerp(colour, Carton.Ink, 0.35f), new(wide, 0.185f), 0.05f, 1).Node.LocalPosition = new(0, -0.012f, 0.002f);
            WorldPill.Back(board, catalog.Rounded, colour, new(wide, 0.17f), 0.05f, 2);
            if (wide < 0.6f && sample?.Icon is { Alive: true }) Carton.Label(board, sample, new(0, 0, -0.004f), 0.15f, 3);
            else Text(board, new(0, 0.004f, -0.003f), 1.15f, new(wide - 0.06f, 0.16f), Color.Hex("4A3A42"), 3, least: 0.5f).Text = $"<b>{NameOf(department)}</b>";
        }
    }

    /// In Turkish the pantry's short name is the cellar's own.
    static string NameOf(string department) =>
        department == "Kiler|reyon" ? Tr.Get("Temel Gıda") : Departments.FloorOf(department) >= 0 || department == Departments.VendRail ? Departments.RailName(department) : Departments.DeptName(department);

    /// Somebody takes goods or brings some: the labels follow at once, the stacks after a moment.
    void Changed()
    {
        Count();
        if (relayAt < 0) relayAt = Time.Real + RelayAfter;
    }

    void Count()
    {
        totals.Clear();
        foreach (var box in state.Pile) Add(box);
        if (state.Held is { } held) Add(held);
        foreach (var view in views)
        {
            var (units, cartons) = view.Stack.First ? totals.GetValueOrDefault(view.Stack.Product?.Id ?? "") : (-1, view.Stack.Cartons);
            if ((units, cartons) == (view.ShownUnits, view.ShownCartons)) continue;
            (view.ShownUnits, view.ShownCartons) = (units, cartons);
            if (plan.ClosedUp) view.Units.Text = units < 0 ? "" : $"<b>{units.ToString(CultureInfo.InvariantCulture)}</b>";
            else view.Units.Text = units < 0 ? $"<size=66%>×{cartons}</size>" : cartons > 1 ? $"<b>{units}</b> <size=66%>×{cartons}</size>" : $"<b>{units.ToString(CultureInfo.InvariantCulture)}</b>";
        }

        void Add(BoxSave box)
        {
            if (box.units < 1) return;
            var (units, cartons) = totals.GetValueOrDefault(box.product ?? "");
            totals[box.product ?? ""] = (units + box.units, cartons + 1);
        }
    }

    /// Each frame while somebody looks.
    public void Follow()
    {
        if (relayAt >= 0 && Time.Real >= relayAt) Lay(drop: true);
        if (Time.Real >= nextMarks)
        {
            nextMarks = Time.Real + MarksEvery;
            foreach (var view in views) Warn(view);
        }
        Beat();
        Pass();
    }

    void Warn(StackView view)
    {
        var mark = view.Stack is { First: true, Product: { } product } ? MarkOf?.Invoke(product) ?? 0 : 0;
        if (mark == view.Mark) return;
        view.Mark = mark;
        view.Warning.IfAlive?.Destroy();
        view.Label.Active = !plan.ClosedUp || mark > 0;
        if (mark < 1) return;
        var sign = view.Warning = new("Warning", view.Root) { LocalPosition = new(0.145f, Carton.Size.Y * (view.Stack.Cartons - 0.5f) + 0.09f, -Carton.Size.Z / 2 - 0.05f) };
        WorldPill.Back(sign, catalog.Rounded, Color.White, new(0.15f, 0.15f), 0.075f, 5);
        WorldPill.Back(sign, catalog.Rounded, mark > 1 ? Palette.Coral : WorldFx.Gold, new(0.122f, 0.122f), 0.061f, 6);
        Text(sign, default, 1.05f, new(0.14f, 0.14f), mark > 1 ? Color.White : Carton.Ink, 7).Text = "<b>!</b>";
        Juice.PopIn(sign, 0.25f);
    }
}
