/*
 * Asks for a new name once two things hold, in either order: a request has arrived, and the player
 * is in the cell. Both events lead to TryShow, which opens the window or refreshes an open one. A
 * confirmed name is validated here first; only a valid one clears the request, hides the window
 * and is submitted.
 */
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Validation;
using Korvane.Game.Meta.Demorgan;
using Korvane.Game.UI;
using Korvane.Game.UI.Nickname;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Meta.Nickname;

/// <summary>In the cell of the staff a player chooses the new name that was asked for. The window stays until there is one.</summary>
public sealed class NicknameChangePresenter(
    IViewService views, Own<INetworkCommonProvider> common, ILocalizationController texts, INotificationService notices,
    StringValidator names, DemorganService jail)
    : Presenter<NicknameChangeView>(views.GetViewProvider<NicknameChangeViewProvider>())
{
    private string _adminNickname = "";
    /// <summary>
    /// True from a request until a valid name is confirmed, so entering the cell again brings the
    /// window back.
    /// </summary>
    private bool _hasRequest;

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        jail.Entered += TryShow;
        common.Follow(line => line.NicknameChangeRequested += OnRequested, line => line.NicknameChangeRequested -= OnRequested);
    }

    public override void Dispose()
    {
        base.Dispose();
        jail.Entered -= TryShow;
    }

    protected override void Attach(NicknameChangeView view)
    {
        view.Confirmed += OnConfirmed;
        Fill(view);
    }

    protected override void Detach(NicknameChangeView view) => view.Confirmed -= OnConfirmed;

    private void OnRequested(string adminNickname)
    {
        (_adminNickname, _hasRequest) = (adminNickname, true);
        TryShow();
    }

    private void TryShow()
    {
        if (!_hasRequest || !jail.IsEntered)
            return;

        // A further request while the window is open only renews the text, which then names the
        // newest requester.
        if (Screen.IsReady)
            Fill(View!);
        else
            Screen.Show();
    }

    /// <summary>
    /// Underscores in the name are shown as spaces, so Ann_Lee reads Ann Lee.
    /// </summary>
    private void Fill(NicknameChangeView view) =>
        view.SetDescription(texts.GetFormattedLocalizedString("_nicknameChangeRequestDescription", _adminNickname.Replace('_', ' ')));

    private void OnConfirmed(string firstName, string lastName)
    {
        // One fault is reported at a time: the last name is looked at only when the first name
        // passes, and the flag tells the view which of the two was refused.
        if (!names.ValidateName(firstName, out var error))
        {
            Refuse(error, isFirstName: true);
        }
        else if (!names.ValidateSecondName(lastName, out error))
        {
            Refuse(error, isFirstName: false);
        }
        else
        {
            _hasRequest = false;
            Screen.Hide();
            common.Value?.SubmitNewNickname(firstName.Trim(), lastName.Trim());
        }
    }

    private void Refuse(string error, bool isFirstName)
    {
        notices.AddNotification(new NotificationData(ENotificationType.Warning, error, isLocalized: true));
        View?.TakeKeys(isFirstName);
    }
}
