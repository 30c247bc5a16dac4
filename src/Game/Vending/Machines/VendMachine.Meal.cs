namespace Pennyway;

// How a machine eats that is filled by the player's own hand:
// its eyes follow each thing, it chews, and once it is full it hiccups. Stockers fill it without that.
partial class VendMachine
{
    const float RockDegrees = 0.5f;
    const float HiccupAfter = 0.7f;                                       // seconds after the last bite
    const float GladAfterHiccup = 1.5f;                                   // seconds after it

    int bites;

    /// <summary>Raised when somebody fed it by hand until nothing more went in.</summary>
    public static event Action<VendMachine>? Fed;

    // It opens its mouth for what comes.
    void Expect(Section section)
    {
        show.ShowFace(MachineShow.Mood.Watches);
        if (Matrix4x4.Invert(Node.ToWorld, out var here)) show.Watch(Vector3.Transform(section.Middle, here));
        show.Gape();
        sleepsAt = Time.Now + GladSeconds;
    }

    void Chew()
    {
        show.ShowFace(MachineShow.Mood.Glad);
        show.Chew(bites++);
        Jolt(0.012f, bites % 2 == 0 ? RockDegrees : -RockDegrees, 0, 0.2f);
        sleepsAt = Time.Now + GladSeconds;
    }

    void OnSatisfied()
    {
        Tween.After(HiccupAfter, () =>
        {
            Jolt(0.07f, 2.4f, 0.03f, 0.4f);
            show.ShowFace(MachineShow.Mood.Amazed);
            WorldFx.Bubbles(World(show.Mouth), 7, 1.6f);
            Heard?.Vending.Gulp();
        }, Node);
        Tween.After(GladAfterHiccup, () => show.ShowFace(MachineShow.Mood.Glad), Node);
        sleepsAt = Time.Now + GladAfterHiccup + GladSeconds;
        Fed?.Invoke(this);
    }
}
