/*
 * Passes advert requests to the media provider and its events on to listeners, and decides whether
 * the moderation screen may open. OnScopeStart follows the faction: when its features include
 * Media, Connect hooks up the provider's events and spawns the office zones, and otherwise
 * Disconnect takes both away. The zones set _isPlayerInZone, which OpenModerationView checks.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Core.Triggers.TriggerZones;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.UI.Notification;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Fraction.Media;

/// <summary>Stands between the editors' screen and the server, and lets nobody edit outside the office.</summary>
public sealed class MediaFractionService(
    GameConfig<MediaFractionServiceConfig> config, Own<IPlayer> own, Own<INetworkMediaFractionProvider> media,
    Own<INetworkFractionProvider> fraction, TriggersSpawner spawner, INotificationService notices)
    : IMediaFractionService, IScopeStart, IDisposable
{
    /// <summary>
    /// Doubles as the mark that the service is connected, so a repeated Connect or Disconnect does
    /// nothing.
    /// </summary>
    private int? _triggerZoneId; // null while the player is no reporter
    private bool _isPlayerInZone;

    /// <summary>
    /// Null while there is no own player or it has no trigger detector; looked up anew at each use.
    /// </summary>
    private ITriggersHandler? Zones => own.Value?.LocalSystems.Get<ITriggerDetector>()?.GetHandler(typeof(MediaOfficeTriggerMarker));

    public event Action? ViewOpened;
    public event Action<int, EAdStatus>? AdStatusChanged;
    public event Action<CardAdMessageData>? AdAdded;
    public event Action<int>? AdRemoved;
    public event Action<string>? BanWordsFound;

    public void OnScopeStart()
    {
        fraction.Follow(line => line.FractionInfoChanged += OnFractionChanged, line => line.FractionInfoChanged -= OnFractionChanged);
        fraction.Follow(line => OnFractionChanged(line.Fraction)); // whoever was a member before hears of no change
    }

    /// <summary>
    /// Needed even if the player is still a member, or the office zones and the handlers would
    /// outlive the service.
    /// </summary>
    public void Dispose() => Disconnect();

    /// <summary>
    /// With no provider this call and those below are skipped, and then the callback doesn't run.
    /// </summary>
    public void RequestCards(Action<CardAdMessageData[]?> callback) => media.Value?.RequestCards(callback);
    public void RequestTakeAdMessageToEdit(int id, Action<bool, string> callback) => media.Value?.RequestTakeAdEdit(id, callback);
    public void RequestCancelEdition(Action<bool> callback) => media.Value?.RequestCancelAdEdit(callback);
    public void RequestPublicAdMessage(string editText, Action<bool> callback) => media.Value?.RequestPublicAdMessage(editText, callback);
    public void DenyAdMessage(int id) => media.Value?.DenyAdMessage(id);
    public void SendReport(string reportMessage) => media.Value?.SendReport(reportMessage);

    public void OpenModerationView()
    {
        // The place is checked before the right, so somebody outside the office hears about the
        // office whatever their rank. Without an own player the comparison with true fails, which
        // counts as having no right.
        if (!_isPlayerInZone)
            notices.AddNotification(config.Value.NotInOfficeNotification);
        else if (own.Value?.Possibility.HasPossibility(config.Value.PossibilityToEditAd) != true)
            notices.AddNotification(config.Value.NotEnoughRankToEditNotification);
        else
            ViewOpened?.Invoke();
    }

    private void OnFractionChanged(FractionInfo fraction)
    {
        // Features may be null, which counts as having none.
        if (fraction.HasFraction && fraction.Features?.Contains(EFractionFeature.Media) == true)
            Connect();
        else
            Disconnect();
    }

    private void Connect()
    {
        // Faction news can come again while the feature stays. A second pass would subscribe
        // twice, so that each advert was announced twice, and would overwrite the id of the first
        // zone group, which Disconnect needs to remove it.
        if (_triggerZoneId is not null)
            return;

        media.Value?.MessageStatusChanged += OnStatusChanged;
        media.Value?.MessageAdded += OnAdded;
        media.Value?.MessageRemoved += OnRemoved;
        media.Value?.BanWordsFound += OnBanWordsFound;
        // Subscribed before the zones are spawned, so that an entry is heard even if the player
        // already stands in the office.
        Zones?.Added += OnZoneEntered;
        Zones?.Removed += OnZoneLeft;
        var (group, table) = (spawner.CreateNewGroupZones(config.Value.TriggersParentName), config.Value.TriggerZonesTable);
        _triggerZoneId = group;
        spawner.SpawnTriggerZones(group, table.Prefab, table.ZonesData);
    }

    private void Disconnect()
    {
        if (_triggerZoneId is not { } group)
            return;

        // Cleared at the start, so that a further call, such as Dispose after the faction was
        // left, returns above.
        _triggerZoneId = null;
        spawner.RemoveTriggersGroup(group); // first, so that whoever stands in one is told that they have left
        // Set here as well, so that the flag is false even if no handler has reported the leaving.
        _isPlayerInZone = false;
        Zones?.Added -= OnZoneEntered;
        Zones?.Removed -= OnZoneLeft;
        media.Value?.MessageStatusChanged -= OnStatusChanged;
        media.Value?.MessageAdded -= OnAdded;
        media.Value?.MessageRemoved -= OnRemoved;
        media.Value?.BanWordsFound -= OnBanWordsFound;
    }

    private void OnZoneEntered(ITriggerMarker zone) => _isPlayerInZone = true;
    private void OnZoneLeft(ITriggerMarker zone) => _isPlayerInZone = false;
    private void OnStatusChanged(int id, EAdStatus status) => AdStatusChanged?.Invoke(id, status);
    private void OnAdded(CardAdMessageData card) => AdAdded?.Invoke(card);
    private void OnRemoved(int id) => AdRemoved?.Invoke(id);
    private void OnBanWordsFound(string text) => BanWordsFound?.Invoke(text);
}
