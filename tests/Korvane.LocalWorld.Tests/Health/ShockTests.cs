/*
 * Checks on Ada's client, by whether she may jump, how long a shock lasts and how it mixes with
 * being knocked out.
 */
using Korvane.Game.Core.Player.Network;

namespace Korvane.LocalWorld.Tests.Health;

public sealed class ShockTests : IDisposable
{
    private readonly TestCity _city = new();
    private readonly Citizen _ada;

    public ShockTests() => _ada = _city.Enter(1);

    public void Dispose() => _city.Dispose();

    [Fact]
    public void A_shock_paralyses_for_a_while()
    {
        _city.Say("shock 2");
        _city.Run(1.5);
        Assert.False(CanJump);

        // Said at 1.5 s, it lasts until 3.5 s. At 3 s the first would be long over, yet she still
        // cannot jump; at 4 s she can.
        _city.Say("shock 2"); // the second begins anew
        _city.Run(1.5);
        Assert.False(CanJump);
        _city.Run(1);
        Assert.True(CanJump);
    }

    [Fact]
    public void Being_knocked_out_ends_a_shock_but_gives_nothing_back()
    {
        _city.Say("shock 1");
        _city.Say("knock");
        // The shock would have ended after a second, but being knocked out forbids jumping too,
        // until she is revived.
        _city.Run(2);
        Assert.False(CanJump);

        _city.Say("revive");
        _city.Run(0.2);
        Assert.True(CanJump);
    }

    private bool CanJump => _ada.Client.LocalPlayer!.Object.Get<PossibilitySyncData>().HasPossibility(EPossibility.Jump);
}
