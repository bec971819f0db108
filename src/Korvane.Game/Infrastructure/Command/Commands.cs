namespace Korvane.Game.Infrastructure.Command;

public interface ICommand
{
    void Execute();
    void Undo();
}

/// <summary>Tells the history of a command that has been executed.</summary>
public interface ICommandMessage
{
    ICommand? Command { get; }
}

/// <summary>For a history that takes commands of every kind.</summary>
public readonly record struct CommandMessage(ICommand? Command) : ICommandMessage;
