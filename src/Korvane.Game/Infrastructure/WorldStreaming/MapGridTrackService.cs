using Korvane.Game.Core.Player;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Core.Triggers.TriggerZones;

namespace Korvane.Game.Infrastructure.WorldStreaming;

/// <summary>Somewhere the city stays as it is, whatever the player does inside.</summary>
public sealed class StableMapGridZone : TriggerZone
{
    public required Transform Target { get; init; }
    public Vector3 TargetPosition => Target.Position;
}

/// <summary>
/// Owns the point around which the city stands. It follows the player, rests while they are in a zone that pins it, and
/// runs ahead when they are moved far away.
/// </summary>
public sealed class MapGridTrackService
{
    private readonly GameObject _tracked = new("MapGridTracked");
    private IPlayer? _player; // null before the spawn

    public Transform Initialize(IPlayer player)
    {
        _player = player;
        player.MapGridTracked = _tracked.Transform;
        AttachToPlayer();
        var zones = player.LocalSystems.Get<ITriggerDetector>()!.GetHandler(typeof(StableMapGridZone));
        zones.Added += OnZoneEnter;
        zones.Removed += OnZoneExit;
        player.Destroying += OnPlayerDestroying;
        return _tracked.Transform;
    }

    public void AttachToPlayer()
    {
        _tracked.SetParent(_player!.Transform.Object);
        _tracked.Transform.ResetLocalPose(resetScale: true);
    }

    public void DetachFromPlayer() => _tracked.SetParent(null);

    public void SetPosition(Vector3 position)
    {
        DetachFromPlayer();
        _tracked.Transform.Position = position;
    }

    private void OnZoneEnter(ITriggerMarker zone) => SetPosition(((StableMapGridZone)zone).TargetPosition);

    private void OnZoneExit(ITriggerMarker zone) => AttachToPlayer();

    private void OnPlayerDestroying(IPlayer player)
    {
        player.Destroying -= OnPlayerDestroying;
        var zones = player.LocalSystems.Get<ITriggerDetector>()!.GetHandler(typeof(StableMapGridZone));
        zones.Added -= OnZoneEnter;
        zones.Removed -= OnZoneExit;
    }
}
