/*
 * Lists the registered developer commands as buttons, two to a row, under group headings. The
 * registry's Changed event only sets a flag, and the next showing rebuilds the list by copying
 * three hidden templates. Create builds the card, the scrolling list and those templates in code.
 */
namespace Tarn;

/// <summary>The developer's commands as buttons under their headings.</summary>
public sealed class CheatPopup : UIPopup
{
    public RectNode List = null!;
    public Label GroupTemplate = null!;
    public RectNode RowTemplate = null!;
    public Button ButtonTemplate = null!;

    readonly List<Node> spawned = [];
    ICheatRegistry? registry;
    /// <summary>
    /// True from the start, so the first showing builds the list.
    /// </summary>
    bool dirty = true;

    void Construct(ICheatRegistry? cheatRegistry)
    {
        registry = cheatRegistry;
        if (registry != null) registry.Changed += MarkDirty;
    }

    public void Rebuild()
    {
        dirty = false;
        // Holds headings and rows only; the buttons are children of their rows and go with them.
        foreach (var node in spawned) node.DestroyNow();
        spawned.Clear();

        string? lastGroup = null;
        Node? row = null;
        foreach (var command in registry?.Commands ?? [])
        {
            // Compares with the previous command only, so commands of one group must stand
            // together: groups A, B, A give three headings.
            if (command.Group != lastGroup)
            {
                lastGroup = command.Group;
                Spawn(GroupTemplate.Node).Get<Label>()!.Text = command.Group;
                row = null;
            }
            // A row takes two buttons, so five commands of one group fill rows of 2, 2 and 1.
            if (row == null || row.Children.Count > 1) row = Spawn(RowTemplate);

            var button = ButtonTemplate.Node.Copy(row).Get<Button>()!;
            button.Node.Active = true;
            if (button.Node.Find<Label>() is { } label) label.Text = command.Label;
            // Taken when the list is built, so each button keeps its own action and name.
            var (execute, name) = (command.Execute, command.Label);
            button.Clicked += () =>
            {
                execute?.Invoke();
                UI?.ShowToast(name);
            };
        }
    }

    /// <summary>
    /// The templates stay hidden, which is why each copy has to be made active.
    /// </summary>
    protected override void OnInitialize() => GroupTemplate.Node.Active = RowTemplate.Active = ButtonTemplate.Node.Active = false;

    protected override void OnShowing()
    {
        if (dirty) Rebuild();
    }

    protected override void OnDestroyed()
    {
        // Without this the registry would go on holding and calling a destroyed popup.
        if (registry != null) registry.Changed -= MarkDirty;
        base.OnDestroyed();
    }

    /// <summary>
    /// A popup that is already open keeps its old buttons until it is shown again or Rebuild is
    /// called.
    /// </summary>
    void MarkDirty() => dirty = true;

    Node Spawn(Node template)
    {
        var copy = template.Copy(List);
        copy.Active = true;
        spawned.Add(copy);
        return copy;
    }

    public static CheatPopup Create(Node parent)
    {
        var card = PopupCard.Create("CheatPopup", parent, 1100, null).WithClose();
        card.Title.Text = "Cheats";
        var view = ScreenKit.Box("View", card.Panel).Tall(700);
        view.Add(new ClipMask());
        view.Add(new Image { Color = ScreenKit.Line.With(0.3f), TakesTouches = true });
        // Hangs from the top edge of the view at full width, so the fitted height grows downwards
        // as rows are added.
        var list = ScreenKit.Box("List", view);
        (list.AnchorMin, list.AnchorMax, list.Pivot, list.SizeDelta) = (new(0, 1), new(1, 1), new(0.5f, 1), default);
        ScreenKit.Stack(list, vertical: true, new(16, 16, 12, 12), 12);
        list.Add(new SizeFitter { Height = true });
        view.Add(new ScrollView { Content = list, Viewport = view, Vertical = true });

        var group = ScreenKit.Text("Group", list, 36, Palette.Quiet, Align.Left).Tall(52);
        var row = ScreenKit.Box("Row", list).Tall(84);
        row.Add(new StackLayout { Spacing = new(16), ControlWidth = true, ControlHeight = true, ExpandWidth = true, ExpandHeight = true });
        var button = ScreenKit.Button("Command", list, ScreenKit.Sky, null, 34);
        return card.Finish(new CheatPopup { List = list, GroupTemplate = group, RowTemplate = row, ButtonTemplate = button });
    }
}
