/*
 * Runs the knockdown on the local player's machine, between the server's messages and the death
 * screen. Once the world has loaded it asks for the player, and Attach links the network provider,
 * the action state machine and the screen by events. A knock enters the ragdoll state if that is
 * allowed and opens the screen; a revival closes it and chooses how the player gets up. What the
 * player picks on the screen is only sent on as a command, and the seconds left come back as an
 * event.
 */
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.Interfaces;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.WorldStreaming;
using Korvane.Game.UI.DeathScreen;

namespace Korvane.Game.Core.Player.Actions.Death;

/// <summary>Lays the local player down when the server says so, shows what can be done about it, and gets them up again.</summary>
public sealed class ClientDeathService(DeathScreenPresenter screen, IVehicleInteractionService vehicles, ILocalPlayerProvider players,
    GameConfig<DeathConfig> config, StreamingAssetManagerService streaming, INicknamesService? nicknames = null)
    : IGameScopeInitializable, IDisposable
{
    private IPlayer? _player; // null until the city has loaded, like the provider
    private INetworkDeathProvider? _provider;
    private bool _isDown;

    public void Initialize() => streaming.WorldLoaded += OnWorldLoaded;

    public void Dispose()
    {
        streaming.WorldLoaded -= OnWorldLoaded;
        screen.PassedOut -= OnPassedOut;
        screen.AmbulanceCalled -= OnCallAmbulance;
        screen.Returned -= AskLeftTime;
        _provider?.Knocked -= OnKnocked;
        _provider?.LeftTimeSet -= screen.SetLeftTime;
        _provider?.Revived -= OnRevived;
        _player?.ActionStateMachine?.Changed -= OnActionChanged;
    }

    private void OnWorldLoaded()
    {
        streaming.WorldLoaded -= OnWorldLoaded;
        players.GetPlayerOnSpawned(Attach);
        // Goes on only if Attach has already run inside the call above; otherwise _player is still
        // null. The player's own number is then passed as the instigator, so that NameOf names
        // nobody.
        if (_player is not { SyncDataFromServer.IsKnocked: true })
            return;

        // They left the game like this.
        OnKnocked(Vector3.Zero, _player.OrderedPlayerId, config.Value.TimeToPassOut, EHitType.None);
        if (_player.Ragdoll.Enabled)
            _player.Ragdoll.LayDown();
        // OnKnocked has just given the screen the full time, 60 seconds by default, so the server
        // is asked for what is really left.
        AskLeftTime();
    }

    private void Attach(IPlayer player)
    {
        _player = player;
        _provider = player.NetworkProviders.Get<INetworkDeathProvider>();
        _provider?.Knocked += OnKnocked;
        _provider?.LeftTimeSet += screen.SetLeftTime;
        _provider?.Revived += OnRevived;
        player.ActionStateMachine?.Changed += OnActionChanged;
        screen.PassedOut += OnPassedOut;
        screen.AmbulanceCalled += OnCallAmbulance;
        screen.Returned += AskLeftTime;
    }

    private void OnKnocked(Vector3 impulse, uint instigator, int timeToPassOut, EHitType hitType)
    {
        var player = _player!;
        // In a vehicle the push that was sent is replaced by one away from the vehicle's middle:
        // 1.2 metres to the side, times the default 50, gives 60.
        if (vehicles is { InVehicle: true, Vehicle: { } vehicle })
            impulse = (player.Position - vehicle.Transform.Position).X0Z() * config.Value.ForceMultiplier;

        // The screen opens even if the body can't fall, as in deep water.
        if (player.ActionStateMachine!.CanEnter<RagdollState>())
            player.ActionStateMachine.Enter<RagdollState, RagdollStateData>(
                new RagdollStateData(false, false, EActiveRagdollAnimation.None, impulse, UseSetVelocity: false));
        screen.Initialize(config.Value.AmbulanceCallExtraTime, timeToPassOut, NameOf(instigator), hitType);
        screen.LoadView();
        // Set after the ragdoll is entered, so that a change raised by a first fall doesn't load
        // the screen again through OnActionChanged.
        _isDown = true;
    }

    /// <summary>Whoever is taken elsewhere falls down anew there, which covers the screen.</summary>
    private void OnActionChanged(Type state)
    {
        if (!_isDown || state != typeof(RagdollState))
            return;

        screen.LoadView();
        AskLeftTime();
    }

    private void OnRevived(bool instantly)
    {
        // Cleared before any state changes, so that a later ragdoll doesn't bring the screen back.
        _isDown = false;
        screen.UnloadView();
        var actions = _player!.ActionStateMachine!;
        // An instant revival leaves the ragdoll without asking CanEnter and touches no other
        // state. In the default transitions only the ragdoll leads to StandUp, so whoever never
        // fell keeps the state they are in.
        if (instantly && actions.CurrentStateIs(typeof(RagdollState)))
            actions.Enter<IdleState>();
        else if (!instantly && actions.CanEnter<StandUpState>())
            actions.Enter<StandUpState>();
    }

    /// <summary>Nobody is blamed for what players do to themselves.</summary>
    private string NameOf(uint instigator)
    {
        var mention = instigator == 0 || instigator == _player!.OrderedPlayerId ? "" : NicknameUtils.ToMention(instigator);
        return nicknames?.ReplaceMentionNicknames(mention, forChat: true) ?? mention;
    }

    private void AskLeftTime() => _provider!.RequestLeftTime();
    private void OnPassedOut() => _provider!.PassedOut();
    private void OnCallAmbulance() => _provider!.CallAmbulance();
}
