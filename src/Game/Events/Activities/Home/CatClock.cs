namespace Pennyway;

/// <summary>A clock with a cat's face on the wall. Touched, it mews and says what time it is.</summary>
sealed class CatClock(Activities all) : Activity(all, "home_clock", "clock", 2, 1)
{
    static readonly Vector3 hangs = new(-0.36f, 2.02f, -0.03f);

    public override Vector3? Spot => At(hangs);
    public override float Lift => 0.48f;

    public override void Tap()
    {
        var at = Spot!.Value;
        var hours = DayClock.HourAt(Shop.Day.Prepping ? 0 : Math.Clamp(Shop.Day.Fraction, 0, 1));
        Shop.Sounds.Animals.Meow();
        Float($"{(int)hours:00}:{(int)(hours % 1 * 60):00}", at + new Vector3(0, 0.2f, -0.1f), 0.85f);
        WorldFx.Paws(at - new Vector3(0, 0, 0.1f), 3, scale: 1.4f);
        All.Complete(this, 0.5f, at);
    }
}
