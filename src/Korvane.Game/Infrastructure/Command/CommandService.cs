/*
 * Keeps executed commands on one stack and undone ones on another, so that they can be taken back
 * and repeated in order. Commands arrive through Execute, through Push or as messages of type T,
 * to which the constructor subscribes until Dispose.
 */
using Quillon.Messaging;

namespace Korvane.Game.Infrastructure.Command;

public interface ICommandService : IDisposable
{
    /// <summary>What <see cref="Undo"/> would take back.</summary>
    ICommand? Last { get; }

    /// <summary>Remembers what has already happened.</summary>
    void Push(ICommand command);

    void Execute(ICommand command);
    void Undo();

    /// <summary>Does again what was undone last.</summary>
    void Next();

    void Clear();
}

/// <summary>A history of commands. Those that others executed reach it through the message bus.</summary>
public abstract class CommandService<T> : ICommandService where T : struct, ICommandMessage
{
    private readonly Stack<ICommand> _stack = new();
    private readonly Stack<ICommand> _undo = new();
    private readonly IDisposable _subscription;

    /// <summary>
    /// Messages without a command are ignored. The others are only recorded, since their sender has
    /// executed them.
    /// </summary>
    protected CommandService(ISubscriber<T> subscriber) => _subscription = subscriber.Subscribe(message =>
    {
        if (message.Command is { } command)
            Push(command);
    });

    public ICommand? Last => _stack.TryPeek(out var command) ? command : null;

    public void Push(ICommand command)
    {
        _stack.Push(command);
        // A new command ends the chance to repeat: after A, B, Undo and C, Next does nothing.
        _undo.Clear();
    }

    public void Execute(ICommand command)
    {
        // Runs first, so a command that throws never enters the history.
        command.Execute();
        Push(command);
    }

    public void Undo()
    {
        if (!_stack.TryPop(out var command))
            return;

        command.Undo();
        _undo.Push(command);
    }

    public void Next()
    {
        if (!_undo.TryPop(out var command))
            return;

        command.Execute();
        // Bypasses Push, which would clear the remaining undone commands and allow only one step
        // forward.
        _stack.Push(command);
    }

    public void Clear()
    {
        _stack.Clear();
        _undo.Clear();
    }

    public void Dispose()
    {
        _subscription.Dispose();
        GC.SuppressFinalize(this);
    }
}
