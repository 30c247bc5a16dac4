/// <summary>People: bones every frame, and new shoppers made from templates.</summary>
sealed class BodyBenchmark : Benchmark
{
    static readonly Clip[] clips = [new("Walk", 0.8f, loops: true, Walk)];

    static void Walk(float time, Pose pose)
    {
        // Swings between -30 and 30: a time of 0.25 gives 30, and the lift below is then 0.03.
        var swing = MathF.Sin(time * MathF.Tau) * 30;
        // Walks the enum by value, so the bones to be turned must stay between Spine and FootR.
        for (var bone = Bone.Spine; bone <= Bone.FootR; bone++) pose.Turn(bone, Maths.Euler(swing, 0, 0));
        pose.Lift(new(0, MathF.Abs(swing) * 0.001f, 0));
    }

    public override IEnumerable<Line> Measure()
    {
        using var host = new HeadlessHost();
        var body = Dressed();
        // Starts at 1 because the template itself is the first of the 40.
        for (var i = 1; i < 40; i++) body.Copy();
        yield return Line.Time("40 animated bodies of 16 bones", Frame(host), 0.4);

        // Each copy is destroyed within the call, so bodies do not pile up from one call to the
        // next.
        yield return Line.Time("Copy of a dressed body of 60 nodes", Best(() => body.Copy().DestroyNow(), 20), 0.5);
    }

    internal static Node Dressed()
    {
        var body = new Node("Body");
        var above = body;
        // Each bone hangs from the one before it, but the one after Head starts again at the body.
        foreach (var bone in Enum.GetNames<Bone>()) above = new(bone, above.Name == "Head" ? body : above);
        // 43 pieces of cloth, which with the body and its 16 bones make 60 nodes.
        for (var i = 17; i < 60; i++)
            new Node("Cloth", i % 2 == 0 ? above : body).Add(new SkinRenderer { Bones = [body, above], Root = body, Hidden = i % 3 == 0 });
        body.Add(new Animator { States = clips });
        return body;
    }
}
