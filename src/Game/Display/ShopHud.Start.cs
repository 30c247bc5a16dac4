/*
 * Sets up the shop's display and drives it frame by frame. Init makes the canvas and safe area,
 * creates the helpers around one director, has them build their controls and then shows the
 * current mode's layer. Step refits the display before the helpers take their turn; LateStep
 * follows with the pegs. Both do nothing while the root isn't alive.
 */
using static Pennyway.CardKit;

namespace Pennyway;

// What the display is built from and what it does each frame, in order.
partial class ShopHud
{
    const int CanvasOrder = 5;

    public void Init(ShopDirector owner, ShopCatalog catalog)
    {
        owner.Hud = this;
        (director, Catalog, Pictures) = (owner, catalog, catalog);
        (UIBuild.Font, UIBuild.Rounded) = (catalog.Font, catalog.Rounded);
        BuildScreen();
        Toasts = new(owner);
        CoachBubble = new(owner);
        Hand = new(owner);
        hints = new(owner);
        ProductLabel = new(owner);
        IdleHands = new(owner);
        Combo = new(owner);
        Counter = new(owner);
        Rounds = new(owner);
        keys = new(owner);
        Bar = new(owner);
        Docks = new(owner);
        Pegs = new(owner);
        Pocket = new(owner);
        way = new(owner);

        // FitZoom knows this layer by its name: under a root 1920 units wide it becomes 1920 / 0.8
        // = 2400 wide, drawn at 0.8.
        roam = UIBuild.Stretch(UIBuild.Rect("Roam", root));
        Bar.Build();
        Docks.Build();
        Bar.BuildStars();
        Pocket.Build();
        var (shelf, till) = (owner.ShelfView.Layer.Build(), owner.TillView.Layer.Build());
        owner.Ordering.Basket.Build(shelf);
        way.Build(shelf, till);
        owner.Editing.Layer.Build();
        Toasts.Build();
        CoachBubble.Build();
        // Comes after the building, since it switches the layers' faces on or off by mode.
        ShowLayer();
    }

    protected override void Step()
    {
        if (!root.Alive) return;
        FitSafeArea();
        FitZoom();
        FitAspect();
        // Lead closes one card and opens the next within a single call, so a trail without a card
        // here leads nowhere.
        if (!ModalOpen) trail.Clear();
        keys.Step();
        Toasts.Step();
        if (director.Alive) director.TodayNote.Step();
        if (roam.Active) Bar.Step();
        Docks.Step();
        Pocket.Step();
        way.Step();
        hints.Step();
        IdleHands.TickShelfHand();
        director.ShelfView.Layer.Step();
        ProductLabel.Step();
        director.Ordering.Sheet.Step();
        IdleHands.TickTillHand();
        Combo.Step();
    }

    /// <summary>Moves what makes way, once everything has grown, so that it keeps up.</summary>
    protected override void LateStep()
    {
        if (root.Alive && roam.Active) Pegs.Step();
    }

    void BuildScreen()
    {
        screen = new RectNode("ShopHud", Node);
        // Match 1 lets the height decide the scale; FitAspect sets 0 on narrower screens, such as
        // 1600 x 1200 (1.33).
        scaler = screen.Add(new Canvas { Order = CanvasOrder, Reference = new(1920, 1080), Match = 1 });
        root = UIBuild.Stretch(UIBuild.Rect("SafeArea", screen));
        FitSafeArea();
    }
}
