namespace Pennyway.Content;

/// <summary>Everything authored enters the game here, by name. One line a thing; nothing is made before somebody asks for it.</summary>
public static class Contents
{
    public static void Register()
    {
        NumberFormat.Money = Money.Format;
        Assets.Add("Inter", Faces.Inter);
        Font.Default = Assets.Get<Font>("Inter");
        Assets.Add("Hand", Faces.Hand);
        Font.Global = Faces.Far();
        CatalogBuilder.AddPeopleAssets();
        Assets.Add("MarketCatalog", CatalogBuilder.Build);
        Assets.Add("EffectPictures", EffectPictures);
        Pictures.Register();
        Songs.Register();
        Assets.Add(GameConfig.ResourcePath, Settings.Build);
        ShopProbes.Register();
        World.Define(Names.BootScene, BootScene.Build);
        World.Define(Names.GameScene, ShopScene.Build);
    }

    static EffectPictures EffectPictures()
    {
        var catalog = Assets.Get<ShopCatalog>("MarketCatalog")!;
        return new(catalog.Coin, catalog.Puff, catalog.Icon("glint"), catalog.Icon("star"));
    }
}
