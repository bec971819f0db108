using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.UI.Notification;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Documents;

/// <inheritdoc cref="IDocumentsService"/>
public sealed class DocumentsService(
    GameConfig<DocumentsServiceConfig> config, ILocalizationController texts, ILocalPlayerProvider players, INotificationService notices)
    : IDocumentsService, IScopeStart, IDisposable
{
    private IPlayer? _player; // both are null before the spawn
    private INetworkDocumentsProvider? _provider;

    public event Action? ClosingCurrent;
    public event Action<ProfileViewData>? DocumentsOpened;
    public event Action<OfficerCardViewData>? OfficerCardOpened;

    public void OnScopeStart() => players.GetPlayerOnSpawned(player =>
    {
        Dispose();
        (_player, _provider) = (player, player.NetworkProviders.Get<INetworkDocumentsProvider>());
        _provider!.ShowStrangerDocs += OnShowStrangerDocuments;
        _provider.ShowOfficerCard += OnShowOfficerCard;
    });

    public void Dispose()
    {
        _provider?.ShowStrangerDocs -= OnShowStrangerDocuments;
        _provider?.ShowOfficerCard -= OnShowOfficerCard;
        _provider = null;
    }

    public void OpenOwnDocuments() => _provider?.RequestInfo(data => DocumentsOpened?.Invoke(ConvertInfo(data)));

    public void SendRequestShowDocs(IPlayer selectedPlayer, EDocsType type)
    {
        if (_player is { SyncDataFromServer.IsHandcuffed: true })
            notices.AddNotification(config.Value.YouHandcuffedNotify);
        else
            _provider?.RequestShowDocs(selectedPlayer.NetworkIdentity.NetId, type);
    }

    private void OnShowStrangerDocuments(NetworkProfileData data)
    {
        ClosingCurrent?.Invoke();
        DocumentsOpened?.Invoke(ConvertInfo(data));
    }

    private void OnShowOfficerCard(int fractionCode, string name, string rankNameKey)
    {
        ClosingCurrent?.Invoke();
        OfficerCardOpened?.Invoke(new(fractionCode, name, rankNameKey));
    }

    private ProfileViewData ConvertInfo(NetworkProfileData data) => new()
    {
        Id = data.Id,
        Name = data.Name ?? "",
        Birthday = data.Birthday ?? "",
        IsWanted = data.IsWanted,
        Licenses = data.Licenses ?? [],
        Sex = Localize(config.Value.GetGenderLocalizeKey(data.Gender)),
        Workplace = Localize(config.Value.GetWorkplaceLocalizeKey(data.Workplace)),
        FamilyStatus = Localize(config.Value.GetFamilyLocalizeKey(data.FamilyStatus)),
        Citizenship = Localize(config.Value.GetCitizenshipLocalizeKey(data.Citizenship)),
    };

    private string Localize(string key) => string.IsNullOrWhiteSpace(key) ? "" : texts.GetFormattedLocalizedString(key);
}
