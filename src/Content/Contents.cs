namespace Pennyway.Content;

/// Everything authored enters the game here, by name. One line a thing; nothing is made before somebody asks for it.
public static class Contents
{
    public static void Register()
    {
        Assets.Add("Inter", Faces.Inter);
        Font.Default = Assets.Get<Font>("Inter");
        Font.Global = Faces.Far();
        Catalogue.AddPeopleAssets();
        Assets.Add("MarketCatalog", Catalogue.Build);
        Pictures.Register();
        Songs.Register();
        Assets.Add(GameConfig.ResourcePath, Settings.Build);
        ShopProbes.Register();
        World.Define(Names.BootScene, BootScene.Build);
        World.Define(Names.GameScene, ShopScene.Build);
    }
}
