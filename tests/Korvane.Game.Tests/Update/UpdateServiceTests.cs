/*
 * Checks how the update service copes with a list that changes, or an item that throws, while a
 * pass runs. The items write their names into a shared list of calls; Pass clears it, runs one
 * update and returns the names in order.
 */
using Korvane.Game.Infrastructure.Update;
using Quillon;

namespace Korvane.Game.Tests.Update;

public sealed class UpdateServiceTests
{
    private readonly UpdateService _service = new();
    private readonly List<string> _calls = [];

    [Fact]
    public void Changes_during_a_pass_never_disturb_it()
    {
        var last = Item("last");
        var added = Item("added");
        var removed = Item("removed");
        Item? once = null;
        once = new Item(() =>
        {
            _calls.Add("once");
            // Removal counts at once, so removed no longer runs in this pass; added waits for the
            // next.
            _service.RemoveUpdatable(once!);
            _service.RemoveUpdatable(removed);
            _service.AddUpdatable(added);
        });
        foreach (var item in new[] { once, removed, last, last })
            _service.AddUpdatable(item);

        Assert.Equal("once last last", Pass());
        Assert.Equal("last last added", Pass());
        // Takes back one of the two registrations, so one call of last remains.
        _service.RemoveUpdatable(last);
        Assert.Equal("last added", Pass());
    }

    [Fact]
    public void After_a_fault_the_next_pass_begins_anew()
    {
        var isBroken = true;
        _service.AddUpdatable(Item("first"));
        _service.AddUpdatable(new Item(() =>
        {
            if (isBroken)
                throw new InvalidOperationException();
        }));
        _service.AddUpdatable(Item("last"));

        // The second item throws before last gets its turn; the next pass must start at first
        // again.
        Assert.Throws<InvalidOperationException>(Pass);
        isBroken = false;
        _calls.Clear();
        Assert.Equal("first last", Pass());
    }

    private Item Item(string name) => new(() => _calls.Add(name));

    private string Pass()
    {
        _calls.Clear();
        ((IUpdate)_service).Update(0);
        return string.Join(' ', _calls);
    }
}

internal sealed class Item(Action call) : IUpdatable
{
    public void BatchedUpdate() => call();
}
