namespace Engine;

/// <summary>How far each joint is turned from rest, and how far the hips are off their place. What a clip doesn't write rests.</summary>
public class Pose
{
    internal const int Bones = 16;

    internal readonly Quaternion[] Turns = new Quaternion[Bones];
    internal Vector3 Hips;

    internal Pose() => Rest();

    public void Turn(Bone bone, Quaternion local) => Turns[(int)bone] = local;
    public void Lift(Vector3 hips) => Hips = hips;

    internal void Rest()
    {
        Array.Fill(Turns, Quaternion.Identity);
        Hips = default;
    }

    internal void CopyFrom(Pose other)
    {
        other.Turns.CopyTo(Turns, 0);
        Hips = other.Hips;
    }

    /// <summary>Mixes another pose into this one: at 0 it is the other's, at 1 its own.</summary>
    internal void FadeFrom(Pose other, float share)
    {
        for (var i = 0; i < Bones; i++) Turns[i] = Quaternion.Lerp(other.Turns[i], Turns[i], share);
        Hips = Vector3.Lerp(other.Hips, Hips, share);
    }
}
