namespace Tarn;

public sealed class CheatRegistry : ICheatRegistry
{
    readonly List<CheatCommand> commands = [];

    public event Action? Changed;

    public IReadOnlyList<CheatCommand> Commands => commands;

    public CheatCommand Add(string group, string label, Action? execute)
    {
        var command = new CheatCommand { Group = group, Label = label, Execute = execute };
        commands.Add(command);
        Changed?.Invoke();
        return command;
    }

    public void Remove(CheatCommand command)
    {
        if (commands.Remove(command)) Changed?.Invoke();
    }
}
