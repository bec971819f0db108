using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction.Mechanics.Convoy;
using Korvane.LocalWorld.Dressing;
using Korvane.LocalWorld.Console;
using Korvane.LocalWorld.Extras;
using Korvane.LocalWorld.Players;
using Korvane.LocalWorld.Possibilities;
using Quillon;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Police;

/// <summary>Puts people into handcuffs, and lets an officer lead them away.</summary>
public sealed class Arrests(Permissions permissions, Errands errands, ConsoleWords words, FrameTasks tasks) : IScopeStart
{
    private const string Reason = "handcuffs";
    private const float EscortMetres = 12, EscortSpeed = 1.5f, Beside = 0.8f;

    private static readonly EPossibility[] NeedHands =
    [
        EPossibility.Jump, EPossibility.PhoneInteraction, EPossibility.PhoneCall, EPossibility.Fishing, EPossibility.Carry,
        EPossibility.Reanimation, EPossibility.MeleeCombat, EPossibility.WeaponHandle, EPossibility.VehicleGetIn,
        EPossibility.PlayActionAnimation, EPossibility.Farming, EPossibility.UseInventory,
    ];

    public void OnScopeStart()
    {
        words.Add("cuffs", "cuffs on, cuffs off: hands behind the back", call => SetHandcuffs(call.Player, call.Text(0) == "on"));
        words.Add("escort", "escort: an officer leads somebody a few steps away", call => tasks.Detach(EscortAsync(call.Player)));
    }

    public void SetHandcuffs(WorldPlayer player, bool isOn)
    {
        var state = player.Get<SyncDataFromServer>().Server;
        state.IsHandcuffed = isOn;
        state.ConvoyData = new ConvoyData(
            isOn ? EConvoyState.Handcuffed : EConvoyState.Idle, isOn ? EStartType.Start : EStartType.Stop, default, default);
        if (isOn)
            permissions.Forbid(player, Reason, NeedHands);
        else
            permissions.Allow(player, Reason, NeedHands);
    }

    private async Task EscortAsync(WorldPlayer player)
    {
        var body = player.Object!.Transform;
        using var officer = errands.Call(body.Position - body.Right * Beside, body.Euler.Y);
        officer.Dress(Uniform.Police);
        SetHandcuffs(player, true);
        player.Get<NetworkPoliceFractionProvider>().Server.TargetSetInputSource(officer.NetId);

        await tasks.Delay(1);
        await officer.GoAsync([officer.Body.Position + body.Forward * EscortMetres], EscortSpeed, CancellationToken.None);
        await tasks.Delay(1);
        if (player.Object is not null)
        {
            player.Get<NetworkPoliceFractionProvider>().Server.TargetRemoveInputSource();
            SetHandcuffs(player, false);
        }

        await officer.GoAsync(errands.FindWayTo(officer.Body.Position).Reverse(), EscortSpeed, CancellationToken.None);
    }
}
