namespace Pennyway;

// Brings things that hang before the eye nearer when the camera stands low,
// so that they don't sink into the floor; on screen they keep their size.
partial class BoxRow
{
    const float NearDistance = 1.5f;                                      // metres before the eye
    const float FloorGap = 0.04f;                                         // metres over the floor
    const float LeastShare = 0.15f;                                       // of the full distance

    float shownFloor = float.NaN;                                         // under the unit in the close-up

    public float Near
    {
        get
        {
            if (!view.Alive || float.IsNaN(shownFloor)) return 1;
            var drop = Drop(view);
            var room = view.Node.Position.Y - shownFloor - FloorGap;
            return drop <= 0.0001f || drop <= room ? 1 : Math.Clamp(room / drop, LeastFor(view), 1);
        }
    }

    /// <summary>How high over the floor the eye must stay.</summary>
    public static float EyeLeast(Camera? camera) => camera.Alive ? LeastFor(camera) * Math.Max(Drop(camera), 0) + FloorGap : 0;

    static float LeastFor(Camera camera) => Math.Max(1.5f * camera.Near, LeastShare);

    // How far below the eye the view's lowest corner lies out there.
    static float Drop(Camera camera)
    {
        var (eye, tan) = (camera.Node, MathF.Tan(camera.Fov * MathF.PI / 360));
        return NearDistance * (tan * eye.Up.Y + camera.Aspect * tan * Math.Abs(eye.Right.Y) - eye.Forward.Y);
    }
}
