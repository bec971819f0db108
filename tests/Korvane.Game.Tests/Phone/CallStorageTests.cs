/*
 * Checks how the call history survives in the preferences of a test host. Calls are written
 * through one CallStorage and read back through another on the same preferences, which must be
 * initialized first to load them. The tests cover the limit per character, the split by world and
 * text that cannot be parsed.
 */
using Korvane.Game.Meta.Phone.Services;
using Quillon.Testing;

namespace Korvane.Game.Tests.Phone;

public sealed class CallStorageTests : IDisposable
{
    private const string Key = "CallHistory";

    private readonly TestHost _test = new();

    public void Dispose() => _test.Dispose();

    [Fact]
    public void Each_character_keeps_the_last_twenty_calls()
    {
        var calls = new CallStorage(_test.Host.Preferences);
        // One call more than fits: number 1 drops out and 2 to 21 remain, which is Range(2, 20).
        for (uint number = 1; number <= 21; number++)
            calls.Add(7, new(number, 0, ECallType.Outcoming));
        // A second character has its own list, so this call pushes nothing out of the first.
        calls.Add(8, new(99, 0, ECallType.Missed));

        var later = new CallStorage(_test.Host.Preferences);
        later.Initialize();
        Assert.Equal(Enumerable.Range(2, 20), later.GetHistory(7).Select(static call => (int)call.Number));
        Assert.Equal(99u, Assert.Single(later.GetHistory(8)).Number);
        Assert.Empty(later.GetHistory(9));
    }

    [Fact]
    public void A_guest_of_two_worlds_has_a_phone_in_each()
    {
        new CallStorage(_test.Host.Preferences).Add(7, new(5, 0, ECallType.Incoming)); // by an older game, which had one for both
        // The order matters: the first world opened takes over the history stored without a world,
        // and the second finds nothing left.
        var (first, second) = (Open("Nina's"), Open("Tom's"));
        Assert.Equal(5u, Assert.Single(first.GetHistory(7)).Number);
        Assert.Empty(second.GetHistory(7));

        second.Add(7, new(6, 0, ECallType.Missed));
        Assert.Equal((5u, 6u), (Assert.Single(Open("Nina's").GetHistory(7)).Number, Assert.Single(Open("Tom's").GetHistory(7)).Number));

        CallStorage Open(string world)
        {
            var calls = new CallStorage(_test.Host.Preferences, world);
            calls.Initialize();
            return calls;
        }
    }

    [Fact]
    public void What_cannot_be_read_is_put_aside()
    {
        // JSON that breaks off in the middle, so Initialize cannot parse it.
        _test.Host.Preferences.Set(Key, "{\"7\":[");
        var calls = new CallStorage(_test.Host.Preferences);
        calls.Initialize();
        calls.Add(7, new(5, 0, ECallType.Incoming));
        Assert.Single(calls.GetHistory(7));
        // The broken text is kept word for word under a second key, while the new call is stored
        // as usual.
        Assert.Equal("{\"7\":[", _test.Host.Preferences.GetText(Key + "_unreadable"));
    }
}
