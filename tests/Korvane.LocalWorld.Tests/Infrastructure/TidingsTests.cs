using Korvane.Game.Infrastructure.WorldStreaming;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Storage;

namespace Korvane.LocalWorld.Tests.Infrastructure;

public sealed class TidingsTests : IDisposable
{
    private readonly TestCity _city = new();

    public void Dispose() => _city.Dispose();

    [Fact]
    public void What_happened_meanwhile_is_told_once_on_coming_back()
    {
        _city.Enter(1).Client.Disconnect();
        _city.Run(60);
        using (_city.World.Host.Enter())
        {
            var tidings = _city.Resolve<Tidings>();
            tidings.Tell(Holder.Character(1), ENotificationType.Warning, "_homeDebtNotice", "$40");
            tidings.Tell(Holder.Character(1), ENotificationType.Warning, "_carTowed");
            tidings.Tell(Holder.Character(1), ENotificationType.Warning, "_homeDebtNotice", "$80");
        }

        _city.Restart();
        Assert.Equal(["_carTowed", "_homeDebtNotice"], Return());
        Assert.Empty(Return());
    }

    private List<string> Return()
    {
        var client = _city.Enter(1, hasLoaded: false);
        var heard = client.HearNotices();
        client.Client.Send(new PlayerWorldLoadedMessage());
        _city.Run(1);
        client.Client.Disconnect();
        _city.Run(60);
        return heard;
    }
}
