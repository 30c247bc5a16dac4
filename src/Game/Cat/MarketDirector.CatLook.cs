namespace Pennyway;

/// The cat's coat and name, as the player chooses them.
partial class MarketDirector
{
    public void OpenCatCard()
    {
        Sounds.Click();
        Hud.ShowCatCard(CatCoat, Tr.CatName);
    }

    /// Shown on her while the card is open; nothing is saved yet.
    public void PreviewCatCoat(int coat)
    {
        if (Cat.Alive) Cat.WearCoat(CatCoats.Clamp(coat), show: true);
    }

    public void SetCatLook(int coat, string name)
    {
        (coat, name) = (CatCoats.Clamp(coat), Tr.CleanCatName(name));
        string saved = name == Tr.DefaultCat ? "" : name;
        bool changed = coat != CatData.coat || saved != (CatData.name ?? "");
        (CatData.coat, CatData.name, CatData.met) = (coat, saved, true);
        State.MarkDirty();
        Tr.SetCat(name);
        WearSavedCoat();
        Quests.RefreshTasks();
        if (!changed) return;
        Optional<IAnalyticsService>()?.Track("cat_look", new Dictionary<string, object?> { ["coat"] = CatCoats.All[coat].Id, ["named"] = saved.Length > 0 ? 1 : 0, ["day"] = State.Day });
        Hud.Toast(Tr.Get("{cat} yeni haliyle çok mutlu!"));
        Sounds.Sparkle();
    }

    /// Ends a preview.
    public void WearSavedCoat()
    {
        CatCoats.Current = CatCoat;
        if (Cat.Alive) Cat.WearCoat(CatCoat, show: false);
        Hud.RefreshCat();
    }
}
