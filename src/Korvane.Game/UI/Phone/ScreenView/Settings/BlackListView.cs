/*
 * Lists the blocked numbers and lets the player unblock one or enter another. The list and the
 * form share the page, and only one of them is visible at a time. Adding and removing only publish
 * a message; the rows change when a ShowBlackList message brings the new players. The page listens
 * for that only while it is shown, and Initialize has to give it the mediator before.
 */
using System.Globalization;
using Korvane.Game.Infrastructure;
using Korvane.Game.Meta.Phone.States;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Phone.ScreenView.Settings;

/// <summary>Numbers that can't reach the player, with a form for the next one.</summary>
public sealed class BlackListView : BaseSubView, ISettingsView
{
    private readonly ListView<PhoneRow> _blockedPlayersView;
    private readonly EmptyNote _noPlayersPlaceholder = new(MaterialIconKind.AccountCancelOutline, "_phoneNobodyBlocked");
    private readonly TextInput _playerIdInput = PhoneFields.Number("_phoneNumberField");
    private readonly Panel _list;
    private readonly Column _form;
    private Mediator _mediator = null!; // given before it is shown
    private SettingsData _settingsData;
    private BlockedUser[] _players = [];

    public BlackListView()
    {
        // BlockedUser.Number is a uint, and the largest one, 4294967295, has ten digits.
        _playerIdInput.Limit = 10;
        Add(_list = new Panel
        {
            (_blockedPlayersView = new ListView<PhoneRow>(CreateRow, ShowRow, PhoneRow.RowHeight)).At(Place.Fill(new Edges(0, 0, 0, 58))),
            _noPlayersPlaceholder,
            new Button("_phoneBlock", OnAddPlayerClicked, Icons.Get(MaterialIconKind.Plus)).At(Place.BottomEdge()),
        }.At(Place.Fill()));
        Add(_form = new Column(gap: 12)
        {
            _playerIdInput,
            new Button("_phoneBlock", OnConfirmClicked, tone: Tone.Accent) { Shortcut = "enter" },
            new Button("_phoneCancel", CloseForm, tone: Tone.Quiet) { Shortcut = "escape" },
        }.At(Place.TopEdge()));
        _playerIdInput.Submitted += _ => OnConfirmClicked();
        CloseForm();
    }

    public void Initialize(Mediator mediator, SettingsData data) => (_mediator, _settingsData) = (mediator, data);

    public override void Show()
    {
        // Show may be called on a page that is already open, and a second subscription would
        // handle each message twice. The check stands before base.Show so that it sees the state
        // from before.
        if (!IsShowed)
            _mediator.Subscribe<ShowBlackList>(OnShowBlackList);
        base.Show();
        // The rows get an array of their own, so later changes to the list in the settings don't
        // shift what they show.
        ShowBlockedUsers([.. _settingsData.BlockedUsers]);
    }

    public override void Hide()
    {
        // SettingsView hides every page at each switch, also one that isn't open and so has no
        // subscription to end.
        if (IsShowed)
            _mediator.Unsubscribe<ShowBlackList>(OnShowBlackList);
        base.Hide();
        CloseForm();
    }

    private void OnShowBlackList(ShowBlackList message) => ShowBlockedUsers(message.Players);

    private void ShowBlockedUsers(BlockedUser[] players)
    {
        _players = players;
        _noPlayersPlaceholder.Visible = players.Length == 0;
        _blockedPlayersView.Count = players.Length;
        _blockedPlayersView.Refresh();
        // This is how the form goes away after a number was sent: the new list arrives and takes
        // its place.
        CloseForm();
    }

    private PhoneRow CreateRow()
    {
        var unblock = new Button(Icons.Get(MaterialIconKind.Close), tone: Tone.Quiet) { ClicksOnce = true };
        var row = new PhoneRow(unblock);
        // The id is read at the click and not when the row is made, because ShowRow gives the same
        // row other players later. The cast needs the uint that ShowRow puts there.
        unblock.Clicked += () => _mediator.Publish(new RemovePlayerFromBlackList((uint)row.Subject!));
        return row;
    }

    private void ShowRow(PhoneRow row, int index)
    {
        row.ShowPerson(_players[index].Number.ToString(CultureInfo.InvariantCulture));
        // Unblocking goes by this id; the number is only shown.
        row.Subject = _players[index].OrderedId;
    }

    private void OnAddPlayerClicked()
    {
        (_list.Visible, _form.Visible) = (false, true);
        _playerIdInput.Focus();
    }

    /// <summary>The list comes back with the server's answer. What is no number leaves the form open.</summary>
    private void OnConfirmClicked()
    {
        // 0 stands for unreadable input, so nothing is published for it.
        if (PhoneFields.Read(_playerIdInput) is not 0 and var number)
            _mediator.Publish(new AddPlayerToBlackList(number));
    }

    private void CloseForm()
    {
        _playerIdInput.SetSilently("");
        (_list.Visible, _form.Visible) = (true, false);
    }
}
