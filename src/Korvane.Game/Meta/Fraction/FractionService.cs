/*
 * Passes the wishes of the fraction panel and of other callers to the local player's network
 * provider, and fills the panel with what comes back. Attach hooks the view's events and asks for
 * the first page; scrolling, searching and removing lead to LoadMembers, and ShowMembers takes the
 * answer and prepares the next page. Page loads and single-member refreshes share one loading
 * flag, so only one of them is under way at a time. Typed text goes through the debounce timer
 * first, and the query of the list on show is kept apart from it.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.UI;
using Korvane.Game.UI.Fraction;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Timer = Korvane.Game.Infrastructure.Timer.Timer;

namespace Korvane.Game.Meta.Fraction;

/// <summary>Asks the server for all that members want, and leads their panel.</summary>
public sealed class FractionService(IViewService views, ILoaderViewService loader, ILocalPlayerProvider players)
    : Presenter<FractionView>(views.GetViewProvider<FractionViewProvider>()), IFractionService
{
    private const float SearchDebounceSeconds = 1;

    private readonly Timer _searchDebounce = new(SearchDebounceSeconds);
    private string _searchQuery = "", _appliedSearchQuery = ""; // as typed, and of the page that came last
    private uint _nextMembersPage = 1;
    private bool _hasNextMembersPage = true, _isMembersLoading, _isSearchRetryUsed;
    private uint? _membersTotalCount; // null until the open panel has heard of it

    /// <summary>
    /// Looked up anew at each use, so it is null while there is no local player; requests then do
    /// nothing and the yes-or-no questions answer false.
    /// </summary>
    private INetworkFractionProvider? Provider => players.Player?.NetworkProviders.Get<INetworkFractionProvider>();

    public void InvitePlayer(IPlayer player) => Provider?.InvitePlayer(player);
    public void RemovePlayer(IPlayer player) => Provider?.RemovePlayer(player.OrderedPlayerId);
    public void LeaveFraction() => Provider?.LeaveFraction();
    public bool IsPlayerInFraction() => Provider is { Fraction.HasFraction: true };
    public void RequestAvailableChangeRanks(Action<FractionRankData[]> callback) => Provider?.RequestFractionData(data => callback(data.Ranks ?? []));
    /// <summary>
    /// The index counts from 0 and the ranks from 1, so index 0 is sent as rank 1. No callback is
    /// given, so an open panel isn't refreshed by this.
    /// </summary>
    public void ChangePlayerRank(IPlayer player, uint rankIndex) => Provider?.ChangeRank(player.CharacterId, (int)rankIndex + 1, null);
    public void OpenFractionView() => Screen.Show();
    public bool IsPlayerHasFeature(EFractionFeature feature) => Provider?.HasFeature(feature) == true;
    public bool IsPlayerWorking() => players.Player is { } player && FractionPermissions.IsWorking(player);

    public override void Dispose()
    {
        base.Dispose();
        _searchDebounce.Stop();
    }

    protected override void Attach(FractionView view)
    {
        view.CloseRequested += Screen.Hide;
        view.SpawnVehicleRequested += RespawnVehicles;
        view.RankUpRequested += RankUp;
        view.RankDownRequested += RankDown;
        view.PlayerRemoveRequested += AskToRemove;
        view.PlayerRemoveConfirmed += Remove;
        view.PlayerSelfRemoveRequested += Leave;
        view.NextPageRequested += LoadNextPage;
        view.OpenInventoryStateChanged += ChangeInventoryState;
        view.SearchChanged += Search;
        // The timer outlives the view, so Detach must take this handler off, or a reopened panel
        // would run ApplySearch twice.
        _searchDebounce.Elapsed += ApplySearch;

        (_searchQuery, _appliedSearchQuery, _membersTotalCount, _isSearchRetryUsed) = ("", "", null, false);
        view.SetSpawnVehicleAvailable(players.Player is { } player && FractionPermissions.CanRespawnFractionVehicles(player));
        LoadMembers(reset: true);
    }

    protected override void Detach(FractionView view)
    {
        view.CloseRequested -= Screen.Hide;
        view.SpawnVehicleRequested -= RespawnVehicles;
        view.RankUpRequested -= RankUp;
        view.RankDownRequested -= RankDown;
        view.PlayerRemoveRequested -= AskToRemove;
        view.PlayerRemoveConfirmed -= Remove;
        view.PlayerSelfRemoveRequested -= Leave;
        view.NextPageRequested -= LoadNextPage;
        view.OpenInventoryStateChanged -= ChangeInventoryState;
        view.SearchChanged -= Search;
        _searchDebounce.Elapsed -= ApplySearch;
        _searchDebounce.Stop();
        // The panel may close while a search or a removal still waits for its answer with the
        // loader up.
        loader.Hide();
    }

    private void RespawnVehicles() => Provider?.RespawnFractionVehicles();
    /// <summary>
    /// The member is asked for again only in the callback, so the row gets its rank from the server
    /// and isn't counted up here.
    /// </summary>
    private void RankUp(FractionMemberData member) => Provider?.ChangeRank(member.PlayerId, member.Rank + 1, () => Refresh(member));
    private void RankDown(FractionMemberData member) => Provider?.ChangeRank(member.PlayerId, member.Rank - 1, () => Refresh(member));
    private void ChangeInventoryState(bool isOpen) => Provider?.ChangeInventoryState(isOpen, state => View?.SetInventoryState(state));
    private void LoadNextPage() => LoadMembers(reset: false);
    private void Reload() => LoadMembers(reset: true);

    /// <summary>Asks for this member alone, so that the list stays where it is.</summary>
    private void Refresh(FractionMemberData member)
    {
        // Dropped while a page or another refresh is loading; the row then keeps its old data
        // until it is loaded again.
        if (_isMembersLoading)
            return;

        _isMembersLoading = true;
        // The name serves as search text. Page number and applied query stay untouched, so
        // scrolling goes on where it was, and a failed answer becomes an empty list.
        Provider?.RequestFractionMembers(1, member.PlayerName ?? "", answer =>
        {
            _isMembersLoading = false;
            View?.UpdateMembers(answer?.Members ?? []);
        });
    }

    private void Leave()
    {
        Screen.Hide();
        LeaveFraction();
    }

    private void AskToRemove(FractionMemberData member)
    {
        loader.Show();
        // This only asks for leave and opens the popup; the removal itself waits for
        // PlayerRemoveConfirmed.
        Provider?.RequestCanRemovePlayer(member.PlayerId, canRemove =>
        {
            loader.Hide();
            if (canRemove)
                View?.ShowRemovePopup(member);
        });
    }

    private void Remove(FractionMemberData member, string reason)
    {
        loader.Show();
        Provider?.RemovePlayer(member.PlayerId, reason, () =>
        {
            loader.Hide();
            Reload();
        });
    }

    private void Search(string text)
    {
        // Blanks alone are ignored, but an empty text passes, so clearing the field brings back
        // the full list.
        if (text.Length > 0 && string.IsNullOrWhiteSpace(text))
            return;

        (_searchQuery, _isSearchRetryUsed) = (text, false);
        _searchDebounce.Start();
    }

    private void ApplySearch()
    {
        // Typing a letter and deleting it before the timer ends causes no request. A failed search
        // was never applied, so its retry passes here.
        if (!string.Equals(_searchQuery, _appliedSearchQuery, StringComparison.Ordinal))
            LoadMembers(reset: true, isSearch: true);
    }

    /// <summary>One page at a time. A search waits for its turn, everything else is asked again by whoever scrolls.</summary>
    private void LoadMembers(bool reset, bool isSearch = false)
    {
        if (Provider is not { } provider || View is not { } view)
            return;

        if (_isMembersLoading || (!reset && !_hasNextMembersPage))
        {
            // The text is still in _searchQuery, so starting the timer again is enough to bring
            // the search back later.
            if (isSearch)
                _searchDebounce.Start();
            return;
        }

        if (reset)
        {
            (_nextMembersPage, _hasNextMembersPage) = (1, true);
            view.MarkLoading();
        }

        if (isSearch)
            loader.Show();
        // A reset takes the typed text, a further page the text of the list on show: with "an"
        // listed and "ann" just typed, page 2 is still asked for "an", so the two results don't
        // mix.
        var (page, search) = (_nextMembersPage, reset ? _searchQuery : _appliedSearchQuery);
        _isMembersLoading = true;
        // Page and text travel with the request, since _searchQuery may have changed by the time
        // the answer comes.
        provider.RequestFractionMembers(page, search, answer => ShowMembers(answer, page, search, reset, isSearch));
    }

    private void ShowMembers(FractionMembersPageData? answer, uint page, string search, bool reset, bool isSearch)
    {
        // Cleared before anything else, on failure too, or no later page could be loaded.
        _isMembersLoading = false;
        if (isSearch)
            loader.Hide();
        if (answer is not { } data)
        {
            View?.MarkLoadingFailed();
            // The page number isn't advanced, so scrolling can ask for the same page again.
            _hasNextMembersPage = true;
            if (!isSearch || _isSearchRetryUsed)
                return;

            // One more try for each typed text, after another wait of the timer; Search gives the
            // try back when new text comes.
            _isSearchRetryUsed = true;
            _searchDebounce.Start();
            return;
        }

        _appliedSearchQuery = search;
        // A search sets the total only while none is known. With 120 from the full list, a search
        // that reports 3 leaves it at 120.
        if (reset && (_membersTotalCount is null || search.Length == 0))
            _membersTotalCount = data.TotalCount;
        if (reset)
            View?.FillMembers(data.Members ?? [], data.HasNextPage, data.OnlineCount, _membersTotalCount ?? 0);
        else
            View?.AppendMembers(data.Members ?? [], data.HasNextPage);
        View?.SetInventoryState(data.InventoryState);
        (_hasNextMembersPage, _nextMembersPage) = (data.HasNextPage, page + 1);
    }
}
