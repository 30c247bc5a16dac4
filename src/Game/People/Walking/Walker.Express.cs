namespace Pennyway;

/// What a head says on top of any movement: a nod, shut eyes, a look up to the player.
partial class Walker
{
    const float NodSeconds = 0.42f;

    float nodFrom = -1, nodDepth;                                         // radians
    int nods;
    Blink? lids;

    public void Nod(int times = 1, float degrees = 13) => (nodFrom, nods, nodDepth) = (Time.Now, times, degrees * MathF.PI / 180);

    /// Shut for a moment, as with somebody who smiles.
    public void ShutEyes(float seconds) => (lids = lids.IfAlive ?? Node.Find<Blink>())?.Rest(seconds);

    /// Beams with joy: eyes shut, mouth wide open.
    public void Beam(float seconds)
    {
        ShutEyes(seconds);
        if (FindRig() && head.Alive) Grin.Show(head, seconds);
    }

    /// The face turns to whoever stands behind the camera.
    public void LookUp(float share)
    {
        if (FindRig() && Camera.Main is { } eyes) Lean(head, eyes.Node.Position, share, 1e-4f);
    }

    /// The face turns to what lies before the body.
    public void LookOver(Vector3 thing, float share)
    {
        if (FindRig()) Lean(head, thing, share, 1e-4f);
    }

    void Express()
    {
        if (nodFrom < 0) return;
        var at = (Time.Now - nodFrom) / NodSeconds;
        if (at >= nods || !FindRig() || !head.Alive)
        {
            nodFrom = -1;
            return;
        }
        var down = MathF.Sin(at * MathF.PI);
        head.Rotation = Quaternion.CreateFromAxisAngle(Node.Right, nodDepth * down * down) * head.Rotation;
    }
}
