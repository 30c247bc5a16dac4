namespace Pennyway;

/// What is heard at the tills.
partial class MarketSounds
{
    /// What is done with goods; each product sounds its own way.
    public enum Handling { Tap, Belt, Scan, Bag, Shelf }

    public void Touch(ProductDefinition product, Handling how) => Handle(product, how);
    public void Belt() => Cue("belt");
    public void Dit(int combo) => Pitched("dit", Math.Clamp(combo, 0, 5));
    public void Coin(int index) => Pitched("coin", Math.Abs(index) % 5);
    public void Card() => Cue("card");
    public void Swipe() => Cue("swipe");
    public void Key() => Cue("key");
    public void Approved() => Cue("approved");
    public void Drawer() => Cue("drawer");
    public void DrawerOut() => Cue("drawer_out");
    public void DrawerIn() => Cue("drawer_in");
    public void Register() => Cue("register");

    partial void Handle(ProductDefinition product, Handling how);

    /// A cue some steps up the scale.
    partial void Pitched(string name, int step);
}
