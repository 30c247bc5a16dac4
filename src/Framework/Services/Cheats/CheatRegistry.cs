/*
 * Keeps developer commands in a list and raises Changed when one is added or removed. Add returns
 * the command it made, which Remove needs, so the adder has to hold on to it.
 */
namespace Tarn;

/// <summary>One developer command: a button under a heading.</summary>
public sealed class CheatCommand
{
    public string Group = "";
    public string Label = "";
    public Action? Execute;
}

/// <summary>The developer's commands, in the order they were added.</summary>
public interface ICheatRegistry
{
    IReadOnlyList<CheatCommand> Commands { get; }
    CheatCommand Add(string group, string label, Action? execute);
    void Remove(CheatCommand command);
    event Action? Changed;
}

public sealed class CheatRegistry : ICheatRegistry
{
    readonly List<CheatCommand> commands = [];

    public event Action? Changed;

    /// <summary>
    /// This is the live list: adding or removing commands while enumerating it throws.
    /// </summary>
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
        // Matches by reference, since CheatCommand defines no equality; removing an unknown
        // command raises no event.
        if (commands.Remove(command)) Changed?.Invoke();
    }
}
