/*
 * Carries out a pending wish to spectate: it selects the wanted server in the lobby, picks a
 * character and hands it to the entrance. It tries when a wish arrives and again when the lobby
 * has loaded, because either can come first. The wish stays in the holder while it waits and is
 * cleared here only when it can't be fulfilled, together with a popup that gives the reason.
 */
using Korvane.Game.API.Response;
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.DeepLink;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.MainMenu.Hints;
using Quillon.Scopes;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>Takes somebody who has followed a link to the server that it names, with the character they usually play there.</summary>
public sealed class SpectateEntrance(
    SpectateIntentHolder intents, LobbyService lobby, LobbyEntrance entrance, ServerEntryService servers,
    AccountPersistentService account, HintService hints, ILoaderViewService loader) : IScopeStart, IDisposable
{
    public void OnScopeStart()
    {
        intents.Received += OnReceived;
        lobby.Loaded += TryHandlePendingSpectateIntent;
    }

    public void Dispose()
    {
        intents.Received -= OnReceived;
        lobby.Loaded -= TryHandlePendingSpectateIntent;
    }

    private void OnReceived(SpectateIntent _) => TryHandlePendingSpectateIntent();

    /// <summary>Before the lobby knows any servers the wish waits.</summary>
    private void TryHandlePendingSpectateIntent()
    {
        // Peeks instead of taking, so a wish that can't be handled yet is still there for the next
        // event. A confirmed one is left alone.
        if (!servers.IsConnecting && lobby.AreServersKnown && intents.TryPeek(out var intent, out var isConfirmed) && !isConfirmed)
            EnterAsync(intent).Forget();
    }

    private async Task EnterAsync(SpectateIntent intent)
    {
        if (lobby.Servers.FirstOrDefault(server => server.Id == intent.ServerId) is not { IsDisabled: false } wanted)
        {
            Forget(SpectateKeys.ServerUnavailable);
            return;
        }

        loader.Show();
        await lobby.SelectServerAsync(wanted);
        loader.Hide();
        // ServerData is a record, so this compares the contents and not the instance.
        if (lobby.SelectedServer != wanted)
            return; // the player has changed their mind

        var last = account.GetLastPlayerId(wanted.Id);
        // The connection is checked first, since an empty character list says nothing about the
        // account once the connection is lost.
        if (!lobby.IsConnected)
            Forget(ApiErrorKeys.ConnectionLost);
        else if (lobby.Characters.Count == 0)
            Forget(SpectateKeys.NoCharacter);
        else if (lobby.Characters.FirstOrDefault(character => character.Id == last || lobby.Characters.Count == 1) is { } character)
            entrance.Enter(character);
        else
            hints.CreateHintLocalizedPopup(ENotificationType.Log, SpectateKeys.SelectCharacter);
    }

    private void Forget(string reasonKey)
    {
        intents.Clear();
        hints.CreateHintLocalizedPopup(ENotificationType.Error, reasonKey);
    }
}
