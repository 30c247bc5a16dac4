namespace Tarn;

/// The developer's commands, in the order they were added.
public interface ICheatRegistry
{
    IReadOnlyList<CheatCommand> Commands { get; }
    CheatCommand Add(string group, string label, Action? execute);
    void Remove(CheatCommand command);
    event Action? Changed;
}
