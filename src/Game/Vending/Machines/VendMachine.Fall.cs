namespace Pennyway;

// How the whole machine moves when something bumps in it.
partial class VendMachine
{
    /// <summary>Jolts the whole box: pressed or stretched, leaning and off the floor, until it stands still again.</summary>
    internal void Jolt(float press, float lean, float hop, float seconds)
    {
        var box = Unit.Body;
        Stir(seconds + 0.1f);
        box.StopTweens(finish: true);
        box.PunchScale(new(0.7f * press, -press, 0), seconds, 5, 0.7f);
        if (lean != 0) box.PunchTurn(new(0, 0, lean), seconds, 5, 0.8f);
        if (hop > 0) box.JumpTo(default, hop, 1, 0.24f).Ease(Ease.Linear);
    }

    /// <summary>Pushes the flap out or in; it falls back.</summary>
    internal static void Swing(Node flap, float degrees, float there, float stays)
    {
        flap.StopTweens();
        flap.LocalRotation = Quaternion.Identity;
        var swing = new Sequence();
        swing.With(flap);
        swing.Append(flap.TurnTo(UnitParts.Turn(x: degrees), there).Ease(Ease.OutQuad));
        swing.Wait(stays);
        swing.Append(flap.TurnTo(Quaternion.Identity, 0.45f).Ease(Ease.OutBounce));
    }
}
