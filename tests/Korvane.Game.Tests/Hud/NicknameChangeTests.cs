/*
 * Fills in the form for a new name with the keyboard alone: Enter leads from the first name to the
 * last and then confirms.
 */
using Korvane.Game.UI.Nickname;
using Quillon.Interface;
using Quillon.Testing;

namespace Korvane.Game.Tests.Hud;

public sealed class NicknameChangeTests : IDisposable
{
    private readonly TestHost _test = new();

    public void Dispose() => _test.Dispose();

    [Fact]
    public void The_form_is_filled_by_keys_alone_also_after_a_refusal()
    {
        var player = new TestPlayer(_test.Host);
        var view = new NicknameChangeView();
        _test.Scene.Add(new Canvas { view });
        var names = new List<string>();
        view.Confirmed += (first, last) => names.Add($"{first} {last}");
        view.Activate();

        player.Type("Ada");
        player.Key("enter");
        player.Type("L");
        player.Key("enter");
        // The test plays the refusal itself by giving the keys back to the last name. The text
        // typed before is kept, so "ark" makes "L" into "Lark".
        view.TakeKeys(isFirstName: false); // too short
        player.Type("ark");
        player.Key("enter");
        Assert.Equal(["Ada L", "Ada Lark"], names);
    }
}
