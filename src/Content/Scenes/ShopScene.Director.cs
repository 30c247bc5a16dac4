/*
 * Hangs the interface, the level root, the camera's parts and the shop's director on a scene that
 * is otherwise built. The director takes style, decor and grid from existing nodes, so those must
 * be there first. The scope comes after it and receives the interface and level root made at the
 * start.
 */
namespace Pennyway.Content;

// What runs the shop: the director with all it holds, the screens, and last the scope that brings them their services.
partial class ShopScene
{
    void BuildDirector()
    {
        var scene = shop.Parent;
        var ui = StockUI.Create();
        ui.Node.Attach(scene);
        var levels = new Node("Levels", scene).Add(new LevelRoot());
        var camera = eye.Node.Add(new ShopCamera { View = eye, Distance = 8.4f, Height = 2.7f, LookHeight = 1, Fov = 35 });
        eye.Node.Add(new ShopInput());

        // The storey models are passed as functions: nothing is built here, and each call later
        // uses the captured `catalog`.
        shop.Add(new ShopDirector
        {
            Camera = camera, Light = light, Sign = front.Sign, Style = room.Get<ShopStyle>(), Decor = shop.Get<ShopDecor>(),
            Grid = shop.Find<ShopGrid>()!, People = Part<Pennyway.People>("People"), Sounds = Part<ShopSounds>("Sounds"),
            Hud = Part<ShopHud>("Hud"),
            MainTill = mainTill,
            StoreyModels = new(
                (storey, floor, look, end, lift) => StoreyModel.Build(storey, catalog, floor, look, end, lift),
                (storey, floor) => StoreyCorner.Build(storey, catalog, floor),
                (storey, floor) => ClosedStorey.Build(storey, catalog, floor),
                window => OpenWindow.Build(window, catalog),
                StoreyPalette.AsBuilt,
                (storey, floor, cell, x) => StoreyWall.Build(storey, catalog, sheet, floor, cell, x),
                (storey, floor, number, x) => StoreyNook.Build(storey, catalog, floor, number, x)),
        });
        new Node("GameScope", scene)
            .Add(new GameLifetimeScope { UIRoot = ui, LevelRoot = levels, Installers = [new ShopInstaller(catalog)] });

        Names.Check();

        // Makes a new node under `shop` at each call and returns its component; it does not look
        // for an existing one.
        T Part<T>(string name) where T : Component, new() => new Node(name, shop).Add(new T());
    }
}
