using System.Numerics;
using Korvane.Content.Farm;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.LocalWorld.Farm;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;

namespace Korvane.LocalWorld.Tests.Farm;

public sealed class FarmTests : IDisposable
{
    private const uint Cash = 1000;

    private readonly TestCity _city = new() { ThrowsOnFault = false }; // these clients show no questions

    public void Dispose() => _city.Dispose();

    [Fact]
    public void Of_two_who_pay_for_a_field_in_the_same_moment_only_its_tenant_has_paid()
    {
        Citizen[] both = [_city.Enter(1), _city.Enter(2)];
        _city.RunUntil(() => _city.Resolve<FarmKeeper>().Fields.Count > 0);
        var (field, players) = (_city.Resolve<FarmKeeper>().Fields[0], _city.Resolve<WorldPlayers>().All);
        for (var i = 0; i < both.Length; i++)
        {
            _city.Say($"as {players[i].OrderedId} money {Cash}");
            using (_city.World.Host.Enter())
                _city.Resolve<Travels>().Put(players[i], field.Sign + Vector3.UnitX);
        }

        var id = $"field_{field.Farm.Id}_{field.Index}";
        _city.RunUntil(() => both.All(citizen => SignOf(citizen) is not null));
        foreach (var citizen in both)
            SignOf(citizen)!.CmdTriggered();
        _city.Run(1);
        foreach (var citizen in both)
            citizen.Agree(EBalanceType.Cash);
        _city.Run(2);
        Assert.True(field.IsTaken);
        Assert.Equal([Cash - FarmTable.RentPerHour, Cash], players.Select(player => (uint)_city.Resolve<Purses>().Get(player.Holder)).Order());

        NetworkTriggerPoint? SignOf(Citizen citizen) =>
            citizen.Client.Objects.Values.Select(static seen => seen.Object.Find<NetworkTriggerPoint>()).FirstOrDefault(point => point?.Id == id);
    }
}
