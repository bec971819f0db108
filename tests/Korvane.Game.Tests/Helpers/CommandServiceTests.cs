/*
 * Runs a history of commands through undo and redo and compares the calls they received, where a
 * minus marks an undo.
 */
using Korvane.Game.Infrastructure.Command;
using Quillon.Messaging;

namespace Korvane.Game.Tests.Helpers;

public sealed class CommandServiceTests
{
    private readonly List<string> _calls = [];

    [Fact]
    public void The_history_goes_back_and_forth_until_something_new_happens()
    {
        var bus = new Broker<CommandMessage>();
        using var history = new History(bus);
        history.Execute(new Call("a", _calls));
        // A published command joins the history without being executed, so no plain b is expected.
        bus.Publish(new CommandMessage(new Call("b", _calls))); // happened elsewhere
        history.Undo();
        history.Undo();
        // The history is empty by now, so this undo does nothing.
        history.Undo();
        history.Next();
        // Pushing c doesn't execute it and discards b, which could still have been redone. The
        // next step forward therefore finds nothing.
        history.Push(new Call("c", _calls));
        history.Next();

        Assert.Equal("a -b -a a", string.Join(' ', _calls));
    }

    private sealed class History(ISubscriber<CommandMessage> bus) : CommandService<CommandMessage>(bus);

    private sealed class Call(string name, List<string> calls) : ICommand
    {
        public void Execute() => calls.Add(name);
        public void Undo() => calls.Add($"-{name}");
    }
}
