using System.Numerics;
using Korvane.Game.Infrastructure.Network.Disconnect;

namespace Korvane.LocalWorld.Tests;

public sealed class TwoCitizensTests : IDisposable
{
    private readonly TestCity _city = new();

    public void Dispose() => _city.Dispose();

    [Fact]
    public void Two_people_see_each_other_walk_until_one_is_sent_home()
    {
        var ada = _city.Enter(1);
        var tom = _city.Enter(2);
        var shownAda = tom.Client.Objects[ada.Client.LocalPlayer!.NetId].Object.Transform;

        for (var i = 0; i < 100; i++)
        {
            ada.Client.LocalPlayer.Object.Transform.Position += new Vector3(0.03f, 0, 0);
            _city.Run(0.02);
        }

        _city.Run(1);
        Assert.True(Vector3.Distance(ada.Client.LocalPlayer.Object.Transform.Position, shownAda.Position) < 0.05f);

        _city.Say("drop Mind the gulls");
        _city.RunUntil(() => !ada.Client.IsActive);
        Assert.True(ada.Reason.TryConsume(out var reason, out var details));
        Assert.Equal((EDisconnectReason.Kicked, "Mind the gulls"), (reason, details.Value));
        _city.Run(0.5);
        Assert.Single(tom.Client.Objects.Values, static seen => seen.Object.Name == "Player");
    }
}
