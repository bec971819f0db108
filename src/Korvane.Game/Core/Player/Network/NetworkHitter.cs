using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Core.Triggers.TriggerZones;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.UI.Notification;
using Quillon.Network;

namespace Korvane.Game.Core.Player.Network;

/// <summary>Reports the blows that the local player lands, and knows where none are allowed.</summary>
public interface INetworkHitter : INetworkSystem
{
    /// <summary>The server decides what comes of it.</summary>
    void SendMeleeHit(NetworkHitData hitData);

    void MeleeHit(NetworkHitData hitData);

    /// <summary>A bullet has met somebody.</summary>
    /// <param name="maxDistance">Metres.</param>
    void FirearmHit(WeaponInventoryItemConfig weapon, NetworkHitData hitData, float maxDistance);

    /// <summary>Ask before each hit. True when one of both stands in a safe zone; the player reads why.</summary>
    bool TryBlockBySafeZone(uint receiverNetId);

    /// <summary>The local player has come into a safe zone or left one; says whether there is still one around.</summary>
    event Action<bool>? SafeZoneChanged;
}

/// <inheritdoc cref="INetworkHitter"/>
public sealed partial class NetworkHitter : NetworkComponent, INetworkHitter
{
    private const string GroupName = "SafeZone";

    private readonly List<ITriggerMarker> _currentZones = [];
    private TriggersSpawner? _spawner; // the four are null for others
    private INotificationService? _notices;
    private GameConfig<SafeZonesConfig>? _config;
    private ITriggersHandler? _zones;

    public event Action<bool>? SafeZoneChanged;

    public void Construct(TriggersSpawner spawner, INotificationService notices, GameConfig<SafeZonesConfig> config)
    {
        (_spawner, _notices, _config) = (spawner, notices, config);
    }

    public void SendMeleeHit(NetworkHitData hitData) => CmdMeleeHit(hitData);

    [ServerOnly] public partial void MeleeHit(NetworkHitData hitData);
    [ServerOnly] public partial void FirearmHit(WeaponInventoryItemConfig weapon, NetworkHitData hitData, float maxDistance);

    public bool TryBlockBySafeZone(uint receiverNetId)
    {
        if (_config is null || NetworkObject.Client?.Objects.GetValueOrDefault(receiverNetId) is not { } receiver
            || (!_config.Value.Contains(Transform.Position) && !_config.Value.Contains(receiver.Transform.Position)))
            return false;

        _notices!.AddNotification(_config.Value.BlockedHitNotification);
        return true;
    }

    protected override void OnStartLocalPlayer()
    {
        if (_config is null || Object.Find<IPlayer>()?.LocalSystems.Get<ITriggerDetector>() is not { } detector)
            return; // a client without a body, as in tests of a server

        var group = _spawner!.CreateNewGroupZones(GroupName);
        _spawner.SpawnTriggerZonesAsync(group, _config.Value.Zones.Prefab, _config.Value.Zones.ZonesData).Forget();
        _zones = detector.GetHandler(typeof(SafeTriggerZone));
        _zones.Added += OnEntered;
        _zones.Removed += OnLeft;
    }

    protected override void OnStopLocalPlayer()
    {
        _zones?.Added -= OnEntered;
        _zones?.Removed -= OnLeft;
    }

    [Command] private partial void CmdMeleeHit(NetworkHitData hitData);

    private void OnEntered(ITriggerMarker zone)
    {
        _currentZones.Add(zone);
        SafeZoneChanged?.Invoke(true);
    }

    private void OnLeft(ITriggerMarker zone)
    {
        _currentZones.Remove(zone);
        SafeZoneChanged?.Invoke(_currentZones.Count > 0);
    }
}
