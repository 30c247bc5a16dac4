/*
 * Puts the shop's display over a director whose node is inactive, so that tests set the mode and
 * the till by hand. The constructor wires these up and lets a second pass. Tests then change
 * something, let time pass with Wait, and read the controls by name.
 */
namespace Pennyway.Tests;

/// <summary>The display alone, over a shop that stands still.</summary>
sealed class Hud : IDisposable
{
    public readonly HeadlessHost Host;
    public readonly ShopHud Display;
    public readonly PaperTill Till;
    readonly ShopDirector director;

    public Hud(int width = 1920, int height = 1080, ShopMode mode = ShopMode.Roam)
    {
        Host = new(width: width, height: height);
        Contents.Register();
        var shop = new Node("Shop") { Active = false };
        Till = shop.Add(new PaperTill());
        Display = new Node("Hud").Add(new ShopHud());
        // The director is stored inside this call, because Show needs it right after.
        Display.Init(director = shop.Add(new ShopDirector { MainTill = Till }), Assets.Get<ShopCatalog>("MarketCatalog")!);
        Show(mode);
        Wait(1);
    }

    public void Show(ShopMode mode) => director.Modes.Set(mode);
    public TillLayer Paying => director.TillView.Layer;

    public void Wait(float seconds) => Host.Wait(seconds, 1 / 60f);

    /// <summary>
    /// Throws when the control doesn't show, and so do At and Text; Shows asks the same without
    /// throwing.
    /// </summary>
    public RectNode Control(string name) => Display.ShownControl(name) ?? throw new InvalidOperationException($"{name} does not show.");
    public bool Shows(string name) => Display.ShownControl(name) != null;
    public Vector2 At(string name) => CardKit.ScreenRect(Control(name)).Center;
    public string Text(string name) => Control(name).Find<Label>(inactive: false)!.Text;

    public void Dispose() => Host.Dispose();

    /// <summary>A till whose sale the test writes.</summary>
    public sealed class PaperTill : Checkout
    {
        public void Ask(PayStep step) => Payment.Step = step;
        public void Owe(int total, int typed) => (Sale.Total, Reader.Typed) = (total, typed);
    }
}
