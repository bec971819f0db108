/*
 * Stands between the network line and the presenters of papers. Requests go out through
 * INetworkDocumentsProvider; what comes back is turned into view data with localized texts and
 * announced by events. Papers shown by others raise ClosingCurrent first, the player's own do not.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.UI.Notification;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Documents;

/// <inheritdoc cref="IDocumentsService"/>
public sealed class DocumentsService(
    GameConfig<DocumentsServiceConfig> config, ILocalizationController texts, Own<IPlayer> own, Own<INetworkDocumentsProvider> documents,
    INotificationService notices)
    : IDocumentsService, IScopeStart
{
    public event Action? ClosingCurrent;
    public event Action<ProfileViewData>? DocumentsOpened;
    public event Action<OfficerCardViewData>? OfficerCardOpened;

    public void OnScopeStart()
    {
        documents.Follow(line => line.ShowStrangerDocs += OnShowStrangerDocuments, line => line.ShowStrangerDocs -= OnShowStrangerDocuments);
        documents.Follow(line => line.ShowOfficerCard += OnShowOfficerCard, line => line.ShowOfficerCard -= OnShowOfficerCard);
    }

    /// <summary>
    /// The event comes only with the answer, and without a network line nothing happens. A request
    /// replaced by a newer one is answered with a default profile, which passes through here as
    /// well.
    /// </summary>
    public void OpenOwnDocuments() => documents.Value?.RequestInfo(data => DocumentsOpened?.Invoke(ConvertInfo(data)));

    public void SendRequestShowDocs(IPlayer selectedPlayer, EDocsType type)
    {
        // Handcuffed players get a notice instead of a request. Without an own player the pattern
        // does not match, and the request goes out if there is a line.
        if (own.Value is { SyncDataFromServer.IsHandcuffed: true })
            notices.AddNotification(config.Value.YouHandcuffedNotify);
        else
            documents.Value?.RequestShowDocs(selectedPlayer.NetworkIdentity.NetId, type);
    }

    private void OnShowStrangerDocuments(NetworkProfileData data)
    {
        // Comes before DocumentsOpened, or DocsViewPresenter would keep a filled profile that is
        // open and drop this one.
        ClosingCurrent?.Invoke();
        DocumentsOpened?.Invoke(ConvertInfo(data));
    }

    private void OnShowOfficerCard(int fractionCode, string name, string rankNameKey)
    {
        ClosingCurrent?.Invoke();
        // The name is looked up here, but the rank goes on as a key.
        OfficerCardOpened?.Invoke(new(fractionCode, Read(name), rankNameKey));
    }

    /// <summary>
    /// A default profile has null strings and licenses; they become empty here, so the view data
    /// holds no nulls.
    /// </summary>
    private ProfileViewData ConvertInfo(NetworkProfileData data) => new()
    {
        Id = data.Id,
        Name = Read(data.Name ?? ""),
        Birthday = data.Birthday ?? "",
        IsWanted = data.IsWanted,
        Licenses = data.Licenses ?? [],
        Sex = Localize(config.Value.GetGenderLocalizeKey(data.Gender)),
        Workplace = Localize(config.Value.GetWorkplaceLocalizeKey(data.Workplace)),
        FamilyStatus = Localize(config.Value.GetFamilyLocalizeKey(data.FamilyStatus)),
        Citizenship = Localize(config.Value.GetCitizenshipLocalizeKey(data.Citizenship)),
    };

    /// <summary>Those who live here are called in the reader's language.</summary>
    private string Read(string name) => texts.GetLocalizedStringOrDefault(name, name);

    /// <summary>
    /// The config returns an empty key for a value it does not know; such a field stays blank and
    /// no text is looked up.
    /// </summary>
    private string Localize(string key) => string.IsNullOrWhiteSpace(key) ? "" : texts.GetFormattedLocalizedString(key);
}
