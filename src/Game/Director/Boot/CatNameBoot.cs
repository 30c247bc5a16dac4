namespace Pennyway;

/// <summary>Tells the texts what the cat is called, before any screen speaks of it.</summary>
public sealed class CatNameBoot(ISaveService save) : IBootTask
{
    public int BootOrder => BootStage.Localization + 10;

    public Task BootAsync(CancellationToken cancel)
    {
        string? name = null;
        try
        {
            if (save.Has(ShopState.Key)) name = save.Get<ShopSave>(ShopState.Key).cat?.name;
        }
        catch (Exception fault)
        {
            Device.Log("[Cat] The cat's name could not be read", fault);
        }
        Tr.SetCat(name);
        Loc.Changed -= Tr.NameCatInIds;
        Loc.Changed += Tr.NameCatInIds;
        return Task.CompletedTask;
    }
}
