/*
 * Builds a modal card with two tabs, today's tasks and the neighbours' quests, and keeps it
 * current while it is open. Show lays out the frame once and hands over to ShowTab, which empties
 * the body and fills it anew for the chosen tab. Rows with a bar are registered through Follow in
 * a shared list, and ShowTab clears that list along with their nodes. Step polls the book: it
 * rebuilds the tab when its make-up changes and otherwise redraws only bars whose number moved.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>"Görevler": today's tasks as a card that the cat stamps, and the neighbours' quests.
/// The town's projects are a tap away.</summary>
sealed partial class TasksCard(Quests tasks) : HudPart(tasks.Shop)
{
    const float LookEvery = 0.4f;                                         // seconds
    const float CardWidth = 1500;                                         // canvas units

    // What an open card keeps up to date.
    sealed class Progressing
    {
        /// <summary>
        /// Task or Quest has to be set before the properties below are read; Task wins if both are.
        /// </summary>
        public TaskSave? Task;
        public QuestSave? Quest;
        public Image? Fill;
        public Label? Count;
        public int Shown = -1;
        public bool WasDone;

        public int Progress => Task?.progress ?? Quest!.progress;
        public int Target => Task?.target ?? Quest!.target;
        public bool Done => Task?.Done ?? Quest!.Done;
        public string Kind => Task?.kind ?? Quest!.kind;
    }

    readonly List<Progressing> rows = [];
    RectNode? card, body;
    Button? todayTab, neighboursTab;
    Label? todayCount, neighboursCount;
    Label about = null!;
    bool onQuests;
    int dayShown, questsShown;
    float nextLook;

    /// <summary>
    /// A card that still lives but is no longer the one on top does not count as open, so Step and
    /// Refresh leave it alone.
    /// </summary>
    bool IsOpen => card.Alive && ReferenceEquals(card, Hud.OpenCard);

    public void Show(bool quests)
    {
        var face = Hud.OpenModal(new(CardWidth, 960));
        // Taken right after opening, because IsOpen compares against this very node.
        card = Hud.OpenCard;
        var strip = Header(face, "clipboard", Tr.Get("Görevler"), Palette.Sky);
        if (Shop.Projects.Open) ToProjects(strip);
        Hud.AddCross(face);
        var all = UIBuild.Stretch(Column(face, 6), 0, 0, 24, 142);
        var tabs = Filling(Padded(Row(all), 40, 0), 78);
        todayTab = TaskTab("TabToday", "Bugün", opens: false, out todayCount);
        neighboursTab = TaskTab("TabQuests", "Mahalle", opens: true, out neighboursCount);
        about = Line(tabs, "", 32, SoftInk, Align.Right);
        Filling(about.Rect, 76);
        body = Space(all);
        ShowTab(quests, animate: true);

        Button TaskTab(string name, string text, bool opens, out Label count)
        {
            var tab = UIKit.Tab(tabs, Tr.Get(text), on: false, () =>
            {
                // A tap on the tab that is already open makes no sound and rebuilds nothing.
                if (onQuests == opens) return;
                Voice?.Click();
                ShowTab(opens, animate: true);
            });
            tab.Node.Name = name;
            Sized(tab.Rect, 320, 78);
            count = UIBuild.Badge(tab.Node, Palette.Coral, Palette.Cream);
            UIBuild.Anchor((RectNode)count.Node.Parent!, Vector2.One, new(14, 18), new(52));
            return tab;
        }
    }

    // The most beautiful things that money buys have their door here.
    void ToProjects(RectNode strip)
    {
        // The way back reads onQuests when it runs, so the card reopens on the tab that was left.
        var button = HeaderButton(strip, "Projects", "town_fountain", Tr.Get("Mahalleye armağan"), 430,
            () => Hud.Lead(Shop.Projects.OpenCard, () => Show(onQuests)));
        if (Shop.Projects.Next is { } next && Shop.Stock.CanSpare(next.Cost)) Bang(button.Node, Vector2.One, new(12, 14), 50);
    }

    public void Refresh()
    {
        if (IsOpen) ShowTab(onQuests, animate: false);
    }

    void ShowTab(bool quests, bool animate)
    {
        onQuests = tasks.OnQuestsTab = quests;
        UIKit.SetTab(todayTab, !quests);
        UIKit.SetTab(neighboursTab, quests);
        // Copied first, since destroying a child may change the collection being walked.
        foreach (var row in body!.Children.ToArray()) row.Destroy();
        rows.Clear();
        // Without a book the tabs still switch, but the body stays empty and the badges keep their
        // numbers.
        if (tasks.Book is not { } book) return;
        var today = Shop.ThemeDays.Goal ?? Tr.Get("Bugünün görevleri · yenileri yarın sabah");
        about.Text = quests ? Tr.Get("Her rica için birkaç günün var") : today;
        if (quests) Notes(book, animate);
        else Today(book, animate);
        // Tasks of another day count as none. Two done but unclaimed tasks and a ready bonus show
        // 3.
        int ready = book.taskDay == Shop.State.Day ? book.tasks.Count(task => task is { Done: true, claimed: false }) : 0;
        Hud.SetBadge(todayCount, ready + (tasks.TaskBonusReady ? 1 : 0), 0);
        Hud.SetBadge(neighboursCount, book.quests.Count(static quest => quest.Done), 0);
    }

    /// <summary>Keeps the open card in step with what is counted meanwhile.</summary>
    public void Step()
    {
        if (!IsOpen || Time.Real < nextLook || tasks.Book is not { } book) return;
        nextLook = Time.Real + LookEvery;
        bool changed = onQuests ? book.quests.Count != questsShown : book.taskDay != dayShown;
        // Done flipping either way needs a rebuild, because Follow picks the bar's colour only
        // once.
        foreach (var row in rows) changed |= row.Done != row.WasDone;
        if (changed)
        {
            // Follow has drawn the new rows already, so the loop below can be skipped.
            ShowTab(onQuests, animate: false);
            return;
        }
        foreach (var row in rows)
            if (row.Progress != row.Shown) Draw(row);
    }

    /// <summary>
    /// Finds the parts of the gauge by name and remembers Done as built, which Step later compares
    /// with.
    /// </summary>
    void Follow(Node stack, Progressing row, float width, float height)
    {
        var bar = Gauge(stack, row.Done ? Palette.Mint : Palette.Sky, 0, "0", width, height);
        (row.Fill, row.Count) = (bar.Child("Fill")!.Get<Image>(), bar.Child("Count")!.Get<Label>());
        row.WasDone = row.Done;
        Draw(row);
        rows.Add(row);
    }

    /// <summary>
    /// Setting Shown here keeps Step from redrawing until the progress moves again. 3 of 4 fills
    /// 0.75 of the bar; a target below 1 leaves it empty instead of dividing by zero.
    /// </summary>
    static void Draw(Progressing row)
    {
        row.Shown = row.Progress;
        row.Count!.Text = Quests.ProgressText(row.Kind, row.Progress, row.Target);
        UIKit.SetBar(row.Fill, row.Target < 1 ? 0 : row.Progress / (float)row.Target);
    }

    /// <summary>
    /// Rows start at scale zero and follow one another: index 0 waits 0.08 s, index 3 waits 0.23 s.
    /// </summary>
    static void PopRow(RectNode row, int index)
    {
        row.Scale = Vector3.Zero;
        row.ScaleTo(1, 0.3f).Ease(Ease.OutBack).Delay(0.08f + 0.05f * index).Real().With(row);
    }
}
