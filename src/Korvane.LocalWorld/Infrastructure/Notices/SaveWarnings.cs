using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Infrastructure.Notices;

/// <summary>Tells those who play for as long as the disk refuses what they have achieved, and once when it takes it again.</summary>
public sealed class SaveWarnings(WorldState state, WorldPlayers players) : IScopeStart
{
    private bool _hasFailed;

    public void OnScopeStart() => state.Saved += isWritten =>
    {
        if (isWritten && !_hasFailed)
            return;

        _hasFailed = !isWritten;
        foreach (var player in players.All.Where(static player => player.Object is not null))
            player.Notify(isWritten ? ENotificationType.Success : ENotificationType.Error, isWritten ? "_noticeSavedAgain" : "_noticeNotSaved");
    };
}
