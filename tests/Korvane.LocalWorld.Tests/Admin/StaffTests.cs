using System.Numerics;
using Korvane.Game.Core.Admin;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Players;
using Korvane.LocalWorld.Possibilities;

namespace Korvane.LocalWorld.Tests.Admin;

public sealed class StaffTests : IDisposable
{
    private readonly TestCity _city = new();
    private readonly Citizen _ada;

    public StaffTests() => _ada = _city.Enter(1);

    public void Dispose() => _city.Dispose();

    [Theory]
    [InlineData(EAdminLevel.HeadAdmin, "money 5", true)]
    [InlineData(EAdminLevel.HeadAdmin, "spectate 77", false, Label = "nobody has that number")]
    [InlineData(EAdminLevel.Moderator, "fly", true)]
    [InlineData(EAdminLevel.Moderator, "money 5", false)]
    [InlineData(EAdminLevel.None, "fly", false)]
    public void The_level_decides_which_words_count(EAdminLevel level, string line, bool isDone)
    {
        Appoint(level);
        EAdminCommandResult? result = null;
        using (_ada.Client.Host.Enter())
            _ada.Client.LocalPlayer!.Object.Get<NetworkAdminProvider>().ExecuteConsoleCommand(line, answer => result = answer);
        _city.RunUntil(() => result is not null);

        Assert.Equal(isDone ? EAdminCommandResult.Success : EAdminCommandResult.Failure, result);
    }

    [Fact]
    public void Only_the_own_client_learns_the_level()
    {
        var tom = _city.Enter(2);
        Assert.Equal(EAdminLevel.HeadAdmin, _ada.Client.LocalPlayer!.Object.Get<NetworkAdminProvider>().Level);
        Assert.False(tom.Client.Objects[_ada.Client.LocalPlayer.NetId].Object.Get<NetworkAdminProvider>().IsAdmin);
    }

    [Theory]
    [InlineData(EAdminLevel.None, 8, false, Label = "a sprinter")]
    [InlineData(EAdminLevel.None, 100, true, Label = "faster than anybody")]
    [InlineData(EAdminLevel.Moderator, 100, false, Label = "staff may fly")]
    public void Whoever_outruns_cars_is_put_back(EAdminLevel level, float speed, bool isPutBack)
    {
        Appoint(level);
        var body = _ada.Client.LocalPlayer!.Transform;
        var start = body.Position;
        for (var i = 0; i < 30; i++)
        {
            body.Position += Vector3.UnitX * (speed / 10);
            _city.Run(0.1);
        }

        Assert.Equal(isPutBack, body.Position.X - start.X < speed * 2);
    }

    private void Appoint(EAdminLevel level)
    {
        var ada = _city.Resolve<WorldPlayers>().All[0];
        ada.AdminLevel = level;
        if (level == EAdminLevel.None)
            _city.Resolve<Permissions>().Withdraw(ada, "administrator", EPossibility.GodMode, EPossibility.Spectate);
    }
}
