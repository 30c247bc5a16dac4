namespace Pennyway;

/// A person who is greeted stops, turns to the greeter, and goes back to what it did.
partial class Walker
{
    float chatUntil = -1, chatHead;
    Vector3 chatViewer;
    Quaternion chatRest = Quaternion.Identity;
    bool chatReturning;

    public float ChattedAt { get; set; } = -100;
    public bool Chatting => Time.Now < chatUntil;
    public virtual bool Greetable => animator.Alive && Running && !Doors.Riding && !Arms.Reaching;

    public bool Greet(Vector3 viewer, float seconds)
    {
        if (!TurnTo(viewer, seconds, WaveState)) return false;
        ChattedAt = Time.Now;
        return true;
    }

    /// Leaves what it did for so long, and faces somebody.
    public bool TurnTo(Vector3 viewer, float seconds, string gesture)
    {
        if (!Greetable) return false;
        if (!Chatting && !chatReturning) chatRest = Node.Rotation;
        chatViewer = viewer;
        chatReturning = true;
        chatUntil = Time.Now + seconds;
        HoldPose(true);
        Play(gesture);
        return true;
    }

    /// Or has just done so.
    internal bool LooksAtSomebody => chatHead > 0;

    void TurnForChat()
    {
        var delta = Time.Delta;
        if (Chatting)
        {
            var toward = Crowd.Flat(chatViewer - Node.Position);
            if (toward.LengthSquared() > 1e-4f) Node.Rotation = Maths.Turn(Node.Rotation, Maths.Look(Vector3.Normalize(toward), Vector3.UnitY), 330 * delta);
            chatHead = Maths.Towards(chatHead, 1, 3 * delta);
            return;
        }
        chatHead = Maths.Towards(chatHead, 0, 2.5f * delta);
        if (!chatReturning) return;
        if (steeredAt >= Time.Frame - 1)
        {
            chatReturning = false;                                        // a walk has taken the body over
            return;
        }
        Node.Rotation = Maths.Turn(Node.Rotation, chatRest, 260 * delta);
        if (Maths.Degrees(Node.Rotation, chatRest) < 0.5f) chatReturning = false;
    }

    void LookAtViewer()
    {
        if (chatHead > 0 && FindRig()) Lean(HeadBone, chatViewer, Maths.Smooth(Math.Clamp(chatHead, 0, 1)) * 0.32f, 1e-4f);
    }
}
