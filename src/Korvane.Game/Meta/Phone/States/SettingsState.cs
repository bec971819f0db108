/*
 * Keeps flight mode and the block list in step between the settings pages, the phone provider and
 * the presenter. The pages talk to the state through a private mediator: they publish wishes, and
 * the state answers with the whole block list. The data stays in the state, so a page opened again
 * starts from the last known values.
 */
using Korvane.Game.Infrastructure;
using Korvane.Game.UI.Phone.ScreenView.Settings;

namespace Korvane.Game.Meta.Phone.States;

// What the settings' pages tell their state, and the other way round.
public readonly record struct AirModeChanged(bool IsOn);

public readonly record struct AddPlayerToBlackList(uint PlayerNumber);

/// <summary>
/// Takes the OrderedId of a BlockedUser, whereas adding takes a phone number.
/// </summary>
public readonly record struct RemovePlayerFromBlackList(uint OrderedId);

public readonly record struct ShowBlackList(BlockedUser[] Players);

/// <summary>Flight mode, and whose calls and messages don't come through. The server keeps both for as long as the player is there.</summary>
public sealed class SettingsState(BasePhoneStateContainer container) : BasePhoneState<SettingsView>(container)
{
    private readonly Mediator _mediator = new();
    private SettingsData _settingsData = new(false, []);

    public override void Enter()
    {
        base.Enter();
        ShowReturnButton(OnReturnPerformed);
        // Subscribed before the view gets the mediator, so nothing published from then on is
        // missed.
        _mediator.Subscribe<AirModeChanged>(OnAirModeChanged);
        _mediator.Subscribe<AddPlayerToBlackList>(OnAddPlayerToBlackList);
        _mediator.Subscribe<RemovePlayerFromBlackList>(OnRemovePlayerFromBlackList);
        Container.PhoneProvider.UserToBlackListAdded += OnUserToBlackListAdded;
        ScreenView.Initialize(_mediator, _settingsData);
    }

    public override void Exit()
    {
        base.Exit();
        HideReturnButton();
        _mediator.Unsubscribe<AirModeChanged>(OnAirModeChanged);
        _mediator.Unsubscribe<AddPlayerToBlackList>(OnAddPlayerToBlackList);
        _mediator.Unsubscribe<RemovePlayerFromBlackList>(OnRemovePlayerFromBlackList);
        Container.PhoneProvider.UserToBlackListAdded -= OnUserToBlackListAdded;
        ScreenView.Dispose();
    }

    private void OnAirModeChanged(AirModeChanged message)
    {
        // A changed copy with the same list of blocked users; the next Initialize shows the switch
        // as it was left.
        _settingsData = _settingsData with { AirModeIsOn = message.IsOn };
        Container.PhoneProvider.UpdateAirModeState(message.IsOn);
        // MessagesState reads this flag before it sends anything.
        Container.Presenter.IsInFlightMode = message.IsOn;
    }

    /// <summary>
    /// The list stays as it is until UserToBlackListAdded brings the answer, along with the user to
    /// show.
    /// </summary>
    private void OnAddPlayerToBlackList(AddPlayerToBlackList message) => Container.PhoneProvider.AddUserToBlackList(message.PlayerNumber);

    private void OnUserToBlackListAdded(bool isSuccess, BlockedUser user)
    {
        if (isSuccess)
            _settingsData.BlockedUsers.Add(user);
        // Published after a failure too, so the page gets an answer with the list unchanged.
        PublishBlackList();
    }

    private void OnRemovePlayerFromBlackList(RemovePlayerFromBlackList message)
    {
        Container.PhoneProvider.RemoveUserFromBlackList(message.OrderedId);
        // Unlike adding, this waits for no answer. With ids 4, 7 and 9, removing 7 finds index 1
        // and leaves 4 and 9; an unknown id gives -1 and removes nothing.
        if (_settingsData.BlockedUsers.FindIndex(user => user.OrderedId == message.OrderedId) is >= 0 and var at)
            _settingsData.BlockedUsers.RemoveAt(at);
        PublishBlackList();
    }

    /// <summary>
    /// Copied into an array, so the pages don't hold the list that is changed here.
    /// </summary>
    private void PublishBlackList() => _mediator.Publish(new ShowBlackList([.. _settingsData.BlockedUsers]));
}
