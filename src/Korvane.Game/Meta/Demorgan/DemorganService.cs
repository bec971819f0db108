/*
 * Follows two separate signals about the jail. The state on the network line shows, fills or hides
 * the screen through OnDemorganChanged, while InteriorEnter, called for the registered dimension,
 * clears other windows and brings the player into the room. IsEntered joins the two: EnterAsync
 * sets it, and an inactive state clears it. Update works out the remaining time from the server's
 * clock while there is a view.
 */
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.Dimension;
using Korvane.Game.Infrastructure.Interiors;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Utils;
using Korvane.Game.UI;
using Korvane.Game.UI.Demorgan;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Network;

namespace Korvane.Game.Meta.Demorgan;

/// <summary>The jail of the administrators: the room, and the clock that says how long it lasts.</summary>
public sealed class DemorganService(
    IViewService views, Own<INetworkCommonProvider> common, ScreenKeys keys, InteriorService interiors, RoomEntrance entrance, NetworkClient client)
    : Presenter<DemorganView>(views.GetViewProvider<DemorganViewProvider>()), IInteriorHandler, IUpdate
{
    /// <summary>
    /// The seconds last written to the view; null makes the next Update write them again, as a new
    /// view or a new term needs.
    /// </summary>
    private uint? _shownSeconds;

    /// <summary>The player has been put into the room.</summary>
    public event Action? Entered;

    public bool IsEntered { get; private set; }
    public bool KeepLoadedOnExit => false;

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        interiors.RegisterHandler(EDimensionType.Demorgan, this);
        common.Follow(line => line.DemorganChanged += OnDemorganChanged, line => line.DemorganChanged -= OnDemorganChanged);
        // Handles the state that the line holds already, so a term that is running shows without
        // waiting for a change.
        common.Follow(line => OnDemorganChanged(line.Demorgan));
    }

    public void SendToDemorgan(uint targetCharacterId, float durationSeconds, string reason) =>
        common.Value?.SendToDemorgan(targetCharacterId, durationSeconds, reason);

    public void ReleaseFromDemorgan(uint targetCharacterId) => common.Value?.ReleaseFromDemorgan(targetCharacterId);

    public void InteriorEnter(InteriorData data)
    {
        views.CloseWindows();
        keys.MakeRoom(); // the ring goes as well
        EnterAsync(data).Forget();
    }

    /// <summary>
    /// Nothing to undo here: IsEntered and the screen change back when the state turns inactive.
    /// </summary>
    public void InteriorExit()
    {
    }

    public void Update(float delta)
    {
        if (View is null || common.Value is null)
            return;

        // Rounded up, so 0 appears only when the time is over: an end at 100 and a server time of
        // 40.3 leave 59.7, shown as 60. Max keeps a past end from going below 0 before the cast to
        // uint.
        var left = (uint)Math.Ceiling(Math.Max(common.Value.Demorgan.EndNetworkTime - client.ServerTime, 0));
        if (left == _shownSeconds)
            return;

        _shownSeconds = left;
        View.SetTime(FormatUtils.TimerMinutesFormat(left));
    }

    protected override void Attach(DemorganView view) => Fill(view);

    protected override void Detach(DemorganView view) => _shownSeconds = null;

    private void OnDemorganChanged(DemorganState state)
    {
        if (!state.IsActive)
        {
            IsEntered = false;
            Screen.Hide();
            return;
        }

        // If the view is not there yet, Attach fills it later; one that is open already gets the
        // new name and reason here.
        Screen.Show();
        if (View is not null)
            Fill(View);
    }

    private void Fill(DemorganView view)
    {
        view.SetAdminName(common.Value!.Demorgan.AdminNickname ?? "");
        view.SetReason(common.Value.Demorgan.Reason ?? "");
        _shownSeconds = null;
    }

    private async Task EnterAsync(InteriorData data)
    {
        // The flag and the event wait for the entrance to finish, and if it throws, neither
        // happens.
        await entrance.EnterAsync<DemorganInterior>(data, static room => room.EnterPoint);
        IsEntered = true;
        Entered?.Invoke();
    }
}
