/*
 * Defines handcuffs as one kept situation and offers two console commands: one puts them on or
 * takes them off, the other plays a whole escort. Both go through SetHandcuffs, so what is
 * forbidden and what is shown change together: Situations does the forbidding and calls back into
 * Show. The situation is added in the constructor, because Situations looks up kept names when
 * players spawn.
 */
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction.Mechanics.Convoy;
using Korvane.LocalWorld.Dressing;
using Korvane.LocalWorld.Console;
using Korvane.LocalWorld.Extras;
using Korvane.LocalWorld.Players;
using Korvane.LocalWorld.Possibilities;
using Korvane.LocalWorld.Travel;
using Quillon;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Police;

/// <summary>Puts people into handcuffs, and lets an officer lead them away.</summary>
public sealed class Arrests : IScopeStart
{
    private const float EscortMetres = 12, EscortSpeed = 1.5f, Beside = 0.8f;

    /// <summary>
    /// Situations hands these to Permissions under the situation's name, and also ends whatever the
    /// person is doing that needs one of them.
    /// </summary>
    private static readonly EPossibility[] NeedHands =
    [
        EPossibility.Jump, EPossibility.PhoneInteraction, EPossibility.PhoneCall, EPossibility.Fishing, EPossibility.Carry,
        EPossibility.Reanimation, EPossibility.MeleeCombat, EPossibility.WeaponHandle, EPossibility.VehicleGetIn,
        EPossibility.PlayActionAnimation, EPossibility.Farming, EPossibility.UseInventory,
    ];

    private readonly Situations _situations;
    private readonly Errands _errands;
    private readonly Travels _travels;
    private readonly ConsoleWords _words;
    private readonly FrameTasks _tasks;
    private readonly Situation _cuffs;

    public Arrests(Situations situations, Errands errands, Travels travels, ConsoleWords words, FrameTasks tasks)
    {
        (_situations, _errands, _travels, _words, _tasks) = (situations, errands, travels, words, tasks);
        // Being kept, the cuffs outlast a visit: they are forbidden again at the next spawn, and
        // Began shows them anew once the player has entered.
        _cuffs = situations.Add(new("handcuffs", "_inHandcuffs")
        {
            Forbids = NeedHands, IsKept = true, Began = static who => Show(who, true), Ended = static who => Show(who, false),
        });
    }

    public void OnScopeStart()
    {
        // Any word but exactly "on" takes them off.
        _words.Add("cuffs", "cuffs on, cuffs off: hands behind the back", call => SetHandcuffs(call.Player, call.Text(0) == "on"));
        _words.Add("escort", "escort: an officer leads somebody a few steps away", call => _tasks.Detach(EscortAsync(call.Player)));
    }

    public void SetHandcuffs(Person who, bool isOn)
    {
        if (isOn)
            _situations.Begin(who, _cuffs);
        else
            _situations.End(who, _cuffs);
    }

    private static void Show(Person who, bool isOn)
    {
        var state = who.Get<SyncDataFromServer>().Server;
        state.IsHandcuffed = isOn;
        state.ConvoyData = new ConvoyData(
            isOn ? EConvoyState.Handcuffed : EConvoyState.Idle, isOn ? EStartType.Start : EStartType.Stop, default, default);
    }

    /// <summary>
    /// Expects a player with a body. The officer is disposed of on every way out, since both he and
    /// the token source are held by using.
    /// </summary>
    private async Task EscortAsync(WorldPlayer player)
    {
        var body = player.Object!.Transform;
        using var officer = _errands.Call(body.Position - body.Right * Beside, body.Euler.Y);
        officer.Dress(Uniform.Police);
        SetHandcuffs(player, true);
        player.Get<NetworkPoliceFractionProvider>().Server.TargetSetInputSource(officer.NetId);

        using var escort = new CancellationTokenSource();
        _travels.Departing += LetGo;
        // Each step yields a bool instead of throwing when cancelled, and && skips the rest after
        // a false. The result is dropped, because the clearing up below is the same either way.
        _ = await _tasks.Delay(1, escort.Token).Quietly()
            && await officer.GoAsync([officer.Body.Position + body.Forward * EscortMetres], EscortSpeed, escort.Token).Quietly()
            && await _tasks.Delay(1, escort.Token).Quietly();
        // Before the token source is disposed of, or a later departure would cancel a dead one.
        _travels.Departing -= LetGo;
        // Whoever left during the walk has no body any more to set free.
        if (player.Object is not null)
        {
            player.Get<NetworkPoliceFractionProvider>().Server.TargetRemoveInputSource();
            SetHandcuffs(player, false);
        }

        // The way is found towards the officer and walked backwards. It takes no token from the
        // escort, which may be cancelled by now, and he should still walk off.
        await officer.GoAsync(_errands.FindWayTo(officer.Body.Position).Reverse(), EscortSpeed, CancellationToken.None);

        void LetGo(WorldPlayer who)
        {
            // Departing tells of other players too; only the one being led ends this escort.
            if (who == player)
                escort.Cancel();
        }
    }
}
