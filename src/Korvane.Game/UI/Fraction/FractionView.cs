/*
 * Lists the faction's members page by page, with search, rank changes, dismissal and leaving. A
 * load runs from MarkLoading to FillMembers or MarkLoadingFailed; scrolling near the end raises
 * NextPageRequested, which AppendMembers answers. _members backs the rows by index, while
 * _selected is matched by player id, so the choice survives reordering and reloading. The buttons
 * only raise events, and the dismissal popup takes the place of the page inside the same window.
 */
using System.Globalization;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.Tools;
using Korvane.Game.UI.ViewService;
using Quillon.Interface;

namespace Korvane.Game.UI.Fraction;

/// <summary>Everybody who belongs to the player's faction. What can be done with one of them stands below the list.</summary>
public sealed class FractionView : BaseView
{
    /// <summary>
    /// With a range of 1000, the next page is asked for from an offset of about 900.
    /// </summary>
    private const float NextPageTriggerThreshold = 0.1f; // of the way that is left to scroll
    private const int SearchLimit = 27;

    private readonly List<FractionMemberData> _members = [];
    private readonly ListView<FractionMemberUIElement> _list;
    private readonly SearchField _search;
    private readonly LoadingCircle _loading = new() { Place = Place.Center() };
    private readonly EmptyNote _nobody = new(MaterialIconKind.AccountSearch, "_factionNobody") { Visible = false };
    private readonly Label _online = new() { Role = TextRole.Strong }, _total = new() { Role = TextRole.Strong }, _removeText = new() { Wraps = true };
    private readonly TextInput _reason = new("_factionReason") { Limit = PlayerTextUtils.ShortTextMaxLength };
    private readonly Button _closeInventory, _openInventory, _vehicles, _leave;
    private readonly Widget _page, _removePopup, _ofSelected, _ofSelf;
    private FractionMemberData _selected, _removeTarget; // the player's id is 0 for nobody
    private bool _hasNextPage, _nextPageRequested;

    public FractionView()
    {
        FreesCursor = true;
        _search = new SearchField("_factionSearch", text => SearchChanged?.Invoke(text)) { Limit = SearchLimit };
        // Rows are bound by index, so _list.Count must not exceed _members.Count. The highlight
        // compares ids and not places, because the same member can stand elsewhere after a reload.
        _list = new ListView<FractionMemberUIElement>(() => new(Select), (row, index) => row.Initialize(_members[index], _members[index].PlayerId == _selected.PlayerId),
            FractionMemberUIElement.RowHeight, gap: 4) { FadeEdges = 12, Place = Place.Fill() };
        _list.Scrolled += AskForMore;
        // Each says how it is, and the click turns it.
        _closeInventory = new Button("_factionStoreShut", () => OpenInventoryStateChanged?.Invoke(true), Icons.Get(MaterialIconKind.Lock)) { Visible = false, IsAside = true };
        _openInventory = new Button("_factionStoreOpen", () => OpenInventoryStateChanged?.Invoke(false), Icons.Get(MaterialIconKind.LockOpenVariant)) { Visible = false, IsAside = true };
        _vehicles = new Button("_factionCars", () => SpawnVehicleRequested?.Invoke(), Icons.Get(MaterialIconKind.CarMultiple)) { Visible = false, IsAside = true };
        // These buttons read _selected at the click, so they send the data of the latest update.
        _ofSelected = new Row(gap: 10)
        {
            new Button("_factionRankUp", () => RankUpRequested?.Invoke(_selected), Icons.Get(MaterialIconKind.ChevronDoubleUp)) { ClicksOnce = true }.Growing(),
            new Button("_factionRankDown", () => RankDownRequested?.Invoke(_selected), Icons.Get(MaterialIconKind.ChevronDoubleDown)) { ClicksOnce = true }.Growing(),
            new Button("_factionDismiss", () => PlayerRemoveRequested?.Invoke(_selected), Icons.Get(MaterialIconKind.AccountRemove), Tone.Danger).Growing(),
        };
        _leave = new Button("_factionLeave", () => PlayerSelfRemoveRequested?.Invoke(), Icons.Get(MaterialIconKind.ExitRun), Tone.Danger) { IsAside = true };
        _ofSelf = new Row(gap: 10) { new Label("_factionChoose", TextRole.Caption) { Wraps = true, Grow = 1 }, _leave };
        _page = new Column(gap: 14)
        {
            new Row(gap: 8)
            {
                Pieces.Icon(MaterialIconKind.AccountCheck, 18, Palette.Good), _online, Pieces.Icon(MaterialIconKind.AccountGroup, 18, Palette.Dim), _total,
                new Panel().Growing(), _closeInventory, _openInventory, _vehicles,
            }.Sized(height: 38),
            new Panel { _list, _loading, _nobody }.Growing(),
            _ofSelected, _ofSelf,
        }.Growing();
        _reason.Submitted += _ => ConfirmRemoval();
        _removePopup = new Column(gap: 16)
        {
            _removeText, _reason,
            new Row(gap: 10)
            {
                new Button("_factionKeep", HideRemovePopup).Growing(),
                new Button("_factionDismiss", ConfirmRemoval, Icons.Get(MaterialIconKind.AccountRemove), Tone.Danger) { Shortcut = "enter" }.Growing(),
            },
        };
        Content = new Window("_factionTitle", Close, beside: _search) { _page, _removePopup }.Sized(720, 620);
        Add(Content);
        // Both calls set the starting visibility: the page without the popup, and the hint with
        // the leave button while nobody is chosen.
        HideRemovePopup();
        ShowSelection();
    }

    public event Action? CloseRequested;
    public event Action? SpawnVehicleRequested;
    public event Action<FractionMemberData>? RankUpRequested;
    public event Action<FractionMemberData>? RankDownRequested;
    public event Action<FractionMemberData>? PlayerRemoveRequested;
    public event Action<FractionMemberData, string>? PlayerRemoveConfirmed;
    public event Action? PlayerSelfRemoveRequested;
    public event Action? NextPageRequested;
    public event Action<bool>? OpenInventoryStateChanged;
    public event Action<string>? SearchChanged;

    /// <summary>Each time that it opens, not when something before it has closed.</summary>
    public override void Activate()
    {
        base.Activate();
        // Set silently, so that emptying the field does not start a search through SearchChanged.
        _search.SetSilently("");
        _selected = default;
    }

    public void SetSpawnVehicleAvailable(bool isAvailable) => _vehicles.Visible = isAvailable;

    public void ShowRemovePopup(FractionMemberData member)
    {
        // Kept apart from _selected, which a reload may clear or a click may change while the
        // question is open. The confirmation thus concerns the member who was asked about.
        _removeTarget = member;
        _removeText.SetKey("_factionDismissAsk", member.PlayerName ?? "");
        _reason.SetSilently("");
        (_page.Visible, _removePopup.Visible) = (false, true);
        // Focus comes after the popup has been made visible, so the player can type the reason at
        // once.
        _reason.Focus();
    }

    public void HideRemovePopup() => (_page.Visible, _removePopup.Visible) = (true, false);

    /// <summary>
    /// Empties the list for a new load but keeps _selected, so that FillMembers can find the same
    /// member again. The paging flags are dropped too, which stops scrolling from asking for a page
    /// of the former list.
    /// </summary>
    public void MarkLoading()
    {
        _members.Clear();
        (_list.Count, _loading.Visible, _nobody.Visible) = (0, true, false);
        (_hasNextPage, _nextPageRequested) = (false, false);
        _online.Text = "0";
        HideRemovePopup();
        // None hides both storage buttons until the state is set again.
        SetInventoryState(EFractionInventoryState.None);
        ShowSelection();
    }

    /// <summary>
    /// Clearing the request flag lets the next scroll ask again for a page that failed.
    /// _hasNextPage stays as it was, so a failed first load, where it is false, asks for nothing.
    /// </summary>
    public void MarkLoadingFailed() => (_loading.Visible, _nextPageRequested) = (false, false);

    /// <summary>
    /// Replaces the whole list with a first page. The chosen member is looked up in the new data by
    /// id, and the choice is dropped if they are not in it.
    /// </summary>
    public void FillMembers(IReadOnlyList<FractionMemberData> members, bool hasNextPage, uint onlineCount, uint totalCount)
    {
        var selected = _selected.PlayerId;
        _members.Clear();
        // Done before the rows are filled, since their highlight depends on _selected. The test
        // against 0 keeps an empty choice from matching anybody.
        _selected = members.FirstOrDefault(member => selected != 0 && member.PlayerId == selected);
        (_online.Text, _total.Text) = (onlineCount.ToString(CultureInfo.InvariantCulture), totalCount.ToString(CultureInfo.InvariantCulture));
        AppendMembers(members, hasNextPage);
        _nobody.Visible = members.Count == 0;
        // Must follow AppendMembers, because it looks for the chosen member in _members.
        ShowSelection();
    }

    /// <summary>Whoever is in the list already stays where they are.</summary>
    public void AppendMembers(IReadOnlyList<FractionMemberData> members, bool hasNextPage)
    {
        (_loading.Visible, _hasNextPage, _nextPageRequested) = (false, hasNextPage, false);
        // Only the new page is sorted, and it goes below what is there. Ranks 2, 5, 3 are added as
        // 5, 3, 2, even under a last row of rank 1.
        foreach (var member in SortMembersByRank(members))
        {
            // Pages can overlap when members move between requests. The known entry is kept
            // unchanged, and a member who appears twice within one page is also added once.
            if (!_members.Exists(known => known.PlayerId == member.PlayerId))
                _members.Add(member);
        }

        _list.Count = _members.Count;
    }

    /// <summary>Everybody keeps their place until the list is filled anew.</summary>
    public void UpdateMembers(IReadOnlyList<FractionMemberData> members)
    {
        foreach (var member in members)
        {
            // FindIndex gives -1 for somebody who is not loaded, and they are skipped rather than
            // added.
            if (_members.FindIndex(known => known.PlayerId == member.PlayerId) is var at and >= 0)
                _members[at] = member;
            // The choice has to be replaced along with the list entry, or the rank and dismissal
            // buttons would go on sending the old rank.
            if (member.PlayerId == _selected.PlayerId)
                _selected = member;
        }

        _list.Refresh();
    }

    /// <summary>
    /// Each state shows the button that leads out of it: Close shows the one whose click sends
    /// true, Open the one that sends false. Any other state shows neither.
    /// </summary>
    public void SetInventoryState(EFractionInventoryState state) =>
        (_closeInventory.Visible, _openInventory.Visible) = (state == EFractionInventoryState.Close, state == EFractionInventoryState.Open);

    /// <summary>The highest first; equals stay in their order.</summary>
    public static IEnumerable<FractionMemberData> SortMembersByRank(IEnumerable<FractionMemberData> members) => members.OrderByDescending(static member => member.Rank);

    private void Close()
    {
        // While the popup is open, closing the window only goes back to the list; the next time it
        // asks to leave the view.
        if (_removePopup.Visible)
            HideRemovePopup();
        else
            CloseRequested?.Invoke();
    }

    private void ConfirmRemoval()
    {
        // Hiding does not empty the reason, which is cleared when the popup is next shown, so it
        // can still be read below.
        HideRemovePopup();
        PlayerRemoveConfirmed?.Invoke(_removeTarget, _reason.Text);
    }

    private void Select(FractionMemberData member)
    {
        // Has to be worked out before _selected is overwritten, or it would always be true.
        var isAgain = member.PlayerId == _selected.PlayerId;
        _selected = member;
        _list.Refresh();
        ShowSelection();
        // Choosing the same row twice moves the focus to the first action: leaving for the
        // player's own row, promotion for another member.
        if (isAgain && Interface.Focus is FractionMemberUIElement) // keys would have to go down the whole list
            Interface.SetFocus(member.IsPlayerSelf ? _leave : _ofSelected.First());
    }

    /// <summary>Somebody who was chosen before a search came to its end stays so, and can be promoted as soon as they are found.</summary>
    private void ShowSelection()
    {
        // The actions need a member who is loaded and is not the player. In every other case, such
        // as an empty list or the player's own row, the hint with the leave button is shown
        // instead.
        _ofSelected.Visible = _members.Exists(member => member.PlayerId == _selected.PlayerId && !member.IsPlayerSelf);
        _ofSelf.Visible = !_ofSelected.Visible;
    }

    private void AskForMore()
    {
        // The last test compares the way left with a tenth of the whole. For a range of 1000,
        // offset 800 leaves 200, more than 100, and nothing is asked; offset 950 leaves 50 and
        // goes on.
        if (!_hasNextPage || _nextPageRequested || _list.Range.Y - _list.Offset.Y > _list.Range.Y * NextPageTriggerThreshold)
            return;

        // Raised before the event, so that further scrolling asks only once, and so that a handler
        // that answers at once through AppendMembers does not have its reset overwritten.
        _nextPageRequested = true;
        NextPageRequested?.Invoke();
    }
}
