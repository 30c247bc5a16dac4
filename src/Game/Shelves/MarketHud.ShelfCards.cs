/*
 * Gives other classes public calls for the label and sign cards and hands each one straight on to
 * a private partial method.
 */
namespace Pennyway;

/// The cards behind labels and signs; each gets its body in a file of its own.
partial class MarketHud
{
    public void ShowLabels(Section section, List<ProductDefinition> every, ShelfSigns.Category? category, List<ProductDefinition> inCategory) => LabelsShown(section, every, category, inCategory);
    public void ShowSignName(Fixture unit, Action? back) => SignNameShown(unit, back);
    public void ShowSignCategories(Fixture unit, List<ShelfSigns.Category> options, Action? back) => SignCategoriesShown(unit, options, back);
    public void PointAtSign(Fixture unit, float seconds) => SignPointed(unit, seconds);

    /// <summary>
    /// Without an access modifier a partial method is private, so outside callers need the methods
    /// above. As long as one has no body, the call to it is dropped and its public method does
    /// nothing.
    /// </summary>
    partial void LabelsShown(Section section, List<ProductDefinition> every, ShelfSigns.Category? category, List<ProductDefinition> inCategory);
    partial void SignNameShown(Fixture unit, Action? back);
    partial void SignCategoriesShown(Fixture unit, List<ShelfSigns.Category> options, Action? back);
    partial void SignPointed(Fixture unit, float seconds);
}
