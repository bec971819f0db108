/*
 * Rents a farm field through the sign beside it, as a client does, and checks who has paid and who
 * is the tenant. AskAtSign brings a player to the sign and triggers it; agreeing to the price is a
 * separate step, so a test can put other things between the two.
 */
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

    /// <summary>
    /// Resolved at each use, so it is also right after a restart.
    /// </summary>
    private FarmField Field => _city.Resolve<FarmKeeper>().Fields[0];
    private IEnumerable<uint> Money => _city.Resolve<WorldPlayers>().All.Select(player => (uint)_city.Resolve<Purses>().Get(player.Holder));

    [Fact]
    public void Of_two_who_pay_for_a_field_in_the_same_moment_only_its_tenant_has_paid()
    {
        Citizen[] both = [_city.Enter(1), _city.Enter(2)];
        foreach (var player in _city.Resolve<WorldPlayers>().All)
            _city.Say($"as {player.OrderedId} money {Cash}");
        // Both have asked before either agrees, so two open offers compete for one field.
        foreach (var citizen in both)
            AskAtSign(citizen);
        foreach (var citizen in both)
            citizen.Agree(EBalanceType.Cash);
        _city.Run(2);
        Assert.True(Field.IsTaken);
        // Either may win, so the sums are sorted: one has paid the rent, the other nothing.
        Assert.Equal([Cash - FarmTable.RentPerHour, Cash], Money.Order());
    }

    [Fact]
    public void Whoever_has_paid_for_an_hour_gets_a_field_again_after_a_restart()
    {
        var ada = _city.Enter(1);
        // Just enough for one hour. After the restart the purse is empty, so the field can only
        // come from what was already paid.
        _city.Say($"money {FarmTable.RentPerHour}");
        AskAtSign(ada);
        ada.Agree(EBalanceType.Cash);
        _city.RunUntil(() => Field.IsTaken);
        Assert.Equal([0u], Money);

        _city.Restart();
        AskAtSign(_city.Enter(1));
        Assert.True(Field.IsTaken);
    }

    private void AskAtSign(Citizen citizen)
    {
        _city.RunUntil(() => _city.Resolve<FarmKeeper>().Fields.Count > 0);
        using (_city.World.Host.Enter())
            _city.Resolve<Travels>().Put(_city.Resolve<WorldPlayers>().FindObject(citizen.Client.LocalPlayer!.NetId)!, Field.Sign + Vector3.UnitX);
        NetworkTriggerPoint? sign = null;
        // The trigger can be used once the client has been sent it, some time after the player was
        // moved there.
        _city.RunUntil(() => (sign = citizen.Client.Objects.Values.Select(static seen => seen.Object.Find<NetworkTriggerPoint>())
            .FirstOrDefault(point => point?.Id == $"field_{Field.Farm.Id}_{Field.Index}")) is not null);
        sign!.CmdTriggered();
        _city.Run(1);
    }
}
