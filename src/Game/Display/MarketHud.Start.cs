using static Pennyway.CardKit;

namespace Pennyway;

/// What the display is built from and what it does each frame, in order. A feature gives the body of its part in its own file.
partial class MarketHud
{
    const int CanvasOrder = 5;

    public void Init(MarketDirector owner, MarketCatalog catalog)
    {
        owner.Hud = this;
        (director, Catalog, Pictures) = (owner, catalog, catalog);
        (UIBuild.Font, UIBuild.Rounded) = (catalog.Font, catalog.Rounded);
        BuildScreen();
        Toasts = new(owner);

        BuildRoam();
        shelf = owner.Stocking.Layer.Build();
        BuildShelfOrder();
        BuildTill();
        BuildFlow();
        owner.Editing.Layer.Build();
        Toasts.Build();
        BuildCoach();
        Show(MarketMode.Idle);
    }

    protected override void Step()
    {
        if (!root.Alive) return;
        FitSafeArea();
        FitZoom();
        FitAspect();
        Toasts.Step();
        Nudges();
        FitDockTrays();
        TickFlow();
        TickHint();
        TickShelfHand();
        director.Stocking.Layer.Step();
        TickTip();
        TickOrders();
        TickTillHand();
        TickCombo();
    }

    void BuildScreen()
    {
        screen = new RectNode("MarketHud", Node);
        scaler = screen.Add(new Canvas { Order = CanvasOrder, Reference = new(1920, 1080), Match = 1 });
        root = UIBuild.Stretch(UIBuild.Rect("SafeArea", screen));
        FitSafeArea();
    }

    // On the free view's pills
    partial void BuildCounter();
    partial void BuildShelfOrder();

    // Each frame
    partial void TickOrders();
    partial void TickCombo();
}
