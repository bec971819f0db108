/*
 * Keeps one map marker for each nearby fighter while the local player's fight is tracked.
 * ShowTeams goes through the players already nearby and then follows the arrivals and departures;
 * StopTrack undoes all of it. GangService starts and stops the tracking and also reports single
 * fighters, so the same player can be added or removed by two ways, which the dictionary of
 * fighters makes harmless.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Players;
using Korvane.Game.UI.Map;
using Korvane.Game.UI.Map.Configs;
using Korvane.Game.UI.Map.MapMarkerTarget;

namespace Korvane.Game.Meta.Fraction.Gang;

/// <summary>Marks on the small map who fights for the same territory as the player, in the colours of the gangs.</summary>
public sealed class CaptureTeamsService
{
    private readonly MapSystem _map;
    private readonly NearbyPlayersService _nearby;
    private readonly GameConfig<GangsConfig> _config;
    private readonly Dictionary<IPlayer, IMapTarget> _fighters = [];
    private IPlayer? _player; // both are null before the spawn
    private INetworkGangFractionProvider? _gang;
    private bool _isTracking;

    public CaptureTeamsService(MapSystem map, ILocalPlayerProvider players, NearbyPlayersService nearby, GameConfig<GangsConfig> config)
    {
        (_map, _nearby, _config) = (map, nearby, config);
        // Until this callback has run, ShowTeams returns at once and PlayerInCapture is false.
        players.GetPlayerOnSpawned(player => (_player, _gang) = (player, GangOf(player)));
    }

    public event Action<IMapTarget>? MapTargetAdded;

    /// <summary>Whoever shows it takes it off the map for good.</summary>
    public event Action<IMapTarget>? MapTargetRemoved;

    public bool PlayerInCapture => _gang is { InCapture: true };

    public void ShowTeams()
    {
        // A second call would subscribe the handlers twice.
        if (_isTracking || _player is null)
            return;

        _isTracking = true;
        _player.LocalPlayerStopped += OnPlayerStopped;
        _nearby.PlayerAdded += OnPlayerAdded;
        _nearby.PlayerRemoved += RemoveRemotePlayer;
        // PlayerAdded tells only of later arrivals, so those already here are gone through by
        // hand.
        foreach (var player in _nearby.GetPlayers())
            OnPlayerAdded(player);
    }

    public void StopTrack()
    {
        _isTracking = false;
        _player?.LocalPlayerStopped -= OnPlayerStopped;
        _nearby.PlayerAdded -= OnPlayerAdded;
        _nearby.PlayerRemoved -= RemoveRemotePlayer;
        // Markers are taken off the map right here and MapTargetRemoved stays silent, unlike in
        // RemoveRemotePlayer, which leaves the marker to the listeners of that event.
        foreach (var (player, marker) in _fighters)
        {
            player.Destroying -= RemoveRemotePlayer;
            _map.RemoveMarker(marker);
        }

        _fighters.Clear();
    }

    /// <summary>Nobody is marked who has no part in this fight.</summary>
    public void AddRemotePlayer(IPlayer player)
    {
        // The local gang provider must be there; both callers make sure of it by checking
        // PlayerInCapture first.
        var (own, gang) = (_gang!.CaptureSides, GangOf(player)?.CaptureSides.PlayerFractionId);
        // With attackers 3 and defenders 5, a player of side 7 or of none is passed over. The
        // marker is created last, so that nobody who is refused leaves one behind.
        if (gang is not { } side || (side != own.AttackerFractionId && side != own.DefenderFractionId) || _fighters.ContainsKey(player)
            || _map.CreateTarget<CaptureGangMapTargetConfig>(player.Transform.Object) is not { } marker)
            return;

        player.Destroying += RemoveRemotePlayer;
        marker.SetColor(_config.Value.ColorOf(side));
        _fighters.Add(player, marker);
        MapTargetAdded?.Invoke(marker);
    }

    public void RemoveRemotePlayer(IPlayer player)
    {
        // Departure and destruction both lead here, and the second call finds nothing to remove.
        if (!_fighters.Remove(player, out var marker))
            return;

        player.Destroying -= RemoveRemotePlayer;
        MapTargetRemoved?.Invoke(marker);
    }

    private static INetworkGangFractionProvider? GangOf(IPlayer player) => player.NetworkProviders.Get<INetworkGangFractionProvider>();

    private void OnPlayerAdded(IPlayer player)
    {
        if (!player.IsLocalPlayer && PlayerInCapture && GangOf(player) is { InCapture: true })
            AddRemotePlayer(player);
    }

    private void OnPlayerStopped()
    {
        // Has to come before the fields are cleared, since it needs _player to unsubscribe.
        StopTrack();
        (_player, _gang) = (null, null);
    }
}
