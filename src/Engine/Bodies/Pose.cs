namespace Engine;

public class Pose
{
    public void Turn(Bone bone, Quaternion local) => throw new NotImplementedException();
    public void Lift(Vector3 hips) => throw new NotImplementedException();
}
