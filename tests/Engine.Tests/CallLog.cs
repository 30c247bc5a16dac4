/// <summary>Writes down which calls a component got, in order.</summary>
class CallLog : Component
{
    /// <summary>
    /// One list for all logs, so calls on different nodes stand in the order they came.
    /// </summary>
    public static readonly List<string> Lines = [];

    /// <summary>
    /// Runs inside OnEnabled, after the line is written, so a test can change the tree in the
    /// middle of an activation.
    /// </summary>
    public Action<CallLog>? Enabling { get; set; }

    protected override void OnCreated() => Write("created");
    protected override void OnEnabled() { Write("enabled"); Enabling?.Invoke(this); }
    protected override void OnStart() => Write("start");
    protected override void Step() => Write("step");
    protected override void LateStep() => Write("late");
    protected override void OnDisabled() => Write("disabled");
    protected override void OnDestroyed() => Write("destroyed");

    void Write(string call) => Lines.Add(Name + " " + call);

    /// <summary>
    /// Empties the list after comparing, so the next call sees only newer lines.
    /// </summary>
    public static void Expect(string lines)
    {
        Assert.Equal(lines, string.Join(", ", Lines));
        Lines.Clear();
    }
}
