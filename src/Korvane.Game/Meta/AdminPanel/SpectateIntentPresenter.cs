/*
 * Turns a followed spectate link into watching a player. A link that arrives in play, or still
 * waits in the holder when the player spawns, leads to a question; one already confirmed for this
 * server skips it. A yes on the right server runs the admin command, while a yes meant for another
 * server keeps the intent in the holder and disconnects, so that OnSpawned can take it up after
 * the next join. Asking and spectating share one cancellation source, so starting either one ends
 * the wait of the one before.
 */
using System.Globalization;
using Korvane.Game.Core.Admin;
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.DeepLink;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.Disconnect;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.WorldStreaming;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.PopUp;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.Game.Meta.AdminPanel;

/// <summary>Somebody of the staff has followed a link to a player: asks them, goes to the right server if need be, and watches.</summary>
public sealed class SpectateIntentPresenter(
    SpectateIntentHolder intents, AccountPersistentService account, ILocalPlayerProvider players, INotificationService notifications,
    DisconnectReasonHolder reasons, NetworkClient client, StreamingAssetManagerService streaming, IViewService views, PopUpService popUps, FrameTasks tasks)
    : IScopeStart, IDisposable
{
    private const float AdminLevelWaitSeconds = 10, PopUpWaitSeconds = 60;
    private const string TargetOfflineKey = "_notificationAdminTargetOffline", CommandFailedKey = "_notificationAdminCommandFailed";

    private readonly PopUpViewProvider _questions = views.GetViewProvider<PopUpViewProvider>();
    private CancellationTokenSource? _flow; // the newest link counts

    public void OnScopeStart()
    {
        intents.Received += OnReceived;
        // Covers links that came before there was a player; OnReceived leaves those alone.
        players.GetPlayerOnSpawned(_ => OnSpawned());
    }

    public void Dispose()
    {
        intents.Received -= OnReceived;
        _flow = _flow.CancelToNull();
    }

    private void OnReceived(SpectateIntent intent)
    {
        if (players.ContainsPlayer)
            Ask(intent);
    }

    private void OnSpawned()
    {
        if (!intents.TryPeek(out var intent, out var isConfirmed))
            return;

        // A confirmation counts only on the server it was meant for; anywhere else the player is
        // asked again.
        if (isConfirmed && IsHere(intent))
            Spectate(intent);
        else
            Ask(intent);
    }

    private bool IsHere(SpectateIntent intent) => intent.ServerId == account.CurrentServerId;

    private void Ask(SpectateIntent intent)
    {
        _flow = _flow.CancelToNew();
        tasks.Detach(AskAsync(intent, _flow.Token));
    }

    private async Task AskAsync(SpectateIntent intent, CancellationToken token)
    {
        // This wait can end by readiness, timeout or cancellation without throwing, so the lines
        // below find out which it was.
        await tasks.Until(() => _questions.IsReady, token: token).AsTask().Within(PopUpWaitSeconds, token).Quietly();
        if (token.IsCancellationRequested)
            return;

        if (!_questions.IsReady)
        {
            // The intent is dropped, or the next spawn would bring up the same question again.
            intents.Clear();
            Notify(CommandFailedKey);
            return;
        }

        var order = intent.OrderId.ToString(CultureInfo.InvariantCulture);
        popUps.ShowConfirm(IsHere(intent)
            ? new NetworkPopUpData(SpectateKeys.PopUpHeader, SpectateKeys.PopUpSameServer, order)
            : new NetworkPopUpData(SpectateKeys.PopUpHeader, SpectateKeys.PopUpOtherServer, intent.ServerId.ToString(CultureInfo.InvariantCulture), order),
            isYes => OnAnswered(isYes, intent));
    }

    private void OnAnswered(bool isYes, SpectateIntent intent)
    {
        // A refusal forgets the link for good, so no later spawn repeats it.
        if (!isYes)
        {
            intents.Clear();
        }
        else if (IsHere(intent))
        {
            Spectate(intent);
        }
        else
        {
            intents.Set(intent, isConfirmed: false); // the lobby goes on with it, and confirms it on the way in
            // The reason must stand before the connection ends, so that whoever reads it then
            // finds the player's own wish.
            reasons.Set(EDisconnectReason.UserRequested);
            client.Disconnect();
        }
    }

    private void Spectate(SpectateIntent intent)
    {
        // Cleared before the waiting starts, so each link is acted on once, even if the command
        // fails later.
        intents.Clear();
        _flow = _flow.CancelToNew();
        tasks.Detach(SpectateAsync(intent, _flow.Token));
    }

    private async Task SpectateAsync(SpectateIntent intent, CancellationToken token)
    {
        if (!await tasks.Until(() => streaming.IsWorldLoaded, token: token).Quietly())
            return; // nobody may watch others before their own city stands

        // Admin rights may arrive some time after the spawn, so they get ten seconds. The result
        // of the wait is not used; IsAdmin is asked again below, and a timeout ends in the failure
        // notice.
        await tasks.Until(() => players.Player.IsAdmin(), token: token).AsTask().Within(AdminLevelWaitSeconds, token).Quietly();
        // Cancelled means that a newer link has taken over or the scope has ended, so no error is
        // shown.
        if (token.IsCancellationRequested)
            return;

        // Order id 42 becomes "re 42"; the invariant culture keeps the player's language out of
        // the command.
        if (players.Player.IsAdmin())
            players.Player.GetAdminProvider()!.ExecuteConsoleCommand(string.Create(CultureInfo.InvariantCulture, $"re {intent.OrderId}"), Tell);
        else
            Notify(CommandFailedKey);
    }

    private void Tell(EAdminCommandResult result)
    {
        // Success stays silent, an absent target has its own message, and every other result
        // shares the general one.
        if (result != EAdminCommandResult.Success)
            Notify(result == EAdminCommandResult.TargetOffline ? TargetOfflineKey : SpectateKeys.Failed);
    }

    private void Notify(string key) => notifications.AddNotification(new NotificationData(ENotificationType.Error, key, isLocalized: true));
}
