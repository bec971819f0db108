/*
 * Turns each authentication request into either an accepted player or a dismissal with a reason.
 * The scope start wires up two entries: the authenticator leads to AnswerAsync, and the message of
 * a lost connection leads to Leave. AnswerAsync admits the character, checks for bans and other
 * grounds for refusal, waits for an earlier connection of the same character to go, and only then
 * adds the player and accepts. Leave takes back what an answer has put into the shared set of
 * askers and the list of players.
 */
using Korvane.Game.API.Response;
using Korvane.Game.Core.Admin;
using Korvane.Game.Infrastructure.Factory;
using Korvane.Game.Infrastructure.Network.Authentication;
using Korvane.Game.Infrastructure.Network.Disconnect;
using Korvane.LocalWorld.Admin;
using Korvane.LocalWorld.Demorgan;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon;
using Quillon.Messaging;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.API.Connections;

/// <summary>Lets people in who can prove who they are, and keeps the list of those who are here.</summary>
public sealed class ConnectionKeeper(
    ServerAuthenticator authenticator, ICharacterBook characters, WorldPlayers players, NetworkServer server,
    FrameTasks tasks, Clock time, WorldFaults faults, PenaltyBook penalties, Ranks ranks, LocalWorldOptions options, ISubscriber<PlayerDisconnectedMessage> disconnections)
    : IScopeStart, IDisposable
{
    /// <summary>The local world is the first and only one in its own list of servers.</summary>
    public const int ServerId = 1;

    /// <summary>
    /// An entry stays after the answer, accepted or not, and goes only in Leave, so one connection
    /// gets at most one answer.
    /// </summary>
    private readonly HashSet<ClientConnection> _asking = [];
    private IDisposable? _subscription;

    public void OnScopeStart()
    {
        _subscription = disconnections.Subscribe(message => Leave(message.Conn));
        authenticator.Bind(static _ => { }, (client, request) =>
        {
            if (_asking.Add(client)) // else it has asked before
                tasks.Detach(AnswerAsync(client, request));
        });
    }

    public void Dispose() => _subscription?.Dispose();

    private async Task AnswerAsync(ClientConnection client, AuthRequestMessage request)
    {
        if (faults.AcceptDelaySeconds > 0)
            await tasks.RealDelay(faults.AcceptDelaySeconds);

        if (faults.SendsRubbish)
        {
            client.Send(new RubbishMessage());
            return;
        }

        // With many worlds a character is admitted to the server it is stored under, and an
        // unknown one falls back to the first.
        var serverId = faults.HasManyWorlds ? characters.Find(request.PlayerId)?.ServerId ?? ServerId : ServerId;
        var character = characters.Admit(request.Token ?? "", request.PlayerId, serverId);
        // The owner of the world may do everything there, and could shut themselves out for good.
        if (character is not null && !characters.IsOwner(request.Token!) && penalties.FindBan(character.Id) is { } ban)
        {
            server.Dismiss(client, EDisconnectReason.Banned, ban);
            return;
        }

        // When Refuse gives null, both the token and the character are known to be present. The
        // null-forgiving marks further down rely on that.
        if (Refuse(request, character) is { } reason)
        {
            server.Dismiss(client, reason);
            return;
        }

        // Somebody whose line broke comes back before the old one has timed out.
        if (players.FindCharacter(request.PlayerId) is { } earlier)
        {
            server.Dismiss(earlier.Connection, EDisconnectReason.AlreadyOnline);
            // The dismissed connection reaches Leave through its disconnect message, and Leave
            // removes the player. Adding the new one before that would put the same character in
            // the list twice.
            await tasks.Until(() => players.FindCharacter(request.PlayerId) is null);
        }

        // The client may have gone during the waits above. Its Leave would then have run already,
        // and a player added now would stay in the list with nobody to remove it.
        if (!client.IsOpen)
            return;

        var player = players.Add(client, request.PlayerId, $"{character!.FirstName} {character.LastName}");
        player.AdminLevel = characters.IsOwner(request.Token!) ? EAdminLevel.HeadAdmin : ranks.GrantedTo(player.CharacterId);
        character.LastSeen = time.UtcNow;
        Log.Message($"{player} has come from {client.Address}");
        options.Announce?.Invoke($"{player.Nickname} is here: {player.OrderedId}, or {Subjects.CharacterSign}{player.CharacterId} for good");
        characters.ReportOnline(ServerId, players.All.Count);
        // This comes last, so that the player is listed and has its admin level before the client
        // is let on.
        authenticator.Accept(client, request.PlayerId);
    }

    private EDisconnectReason? Refuse(in AuthRequestMessage request, PlayerResponseBase? character)
    {
        if (faults.Refusal is { } refusal)
            return refusal;
        if (request.ProtocolVersion != AuthProtocol.Version || request.ClientVersion < ClientVersion.FromString(faults.MinimumVersion))
            return EDisconnectReason.VersionMismatch;
        // A missing token gives a null length, which the pattern catches together with empty and
        // overlong ones.
        if (request.Token?.Length is null or 0 or > AuthProtocol.MaxTokenLength || character is null)
            return EDisconnectReason.AuthFailed;

        if (character.Ban)
            return EDisconnectReason.Banned;

        // Somebody who returns takes the place of their own earlier connection, so a full world
        // still lets them in. With 10 of 10 places taken, a newcomer gets ServerFull and a
        // returning player passes.
        var isBack = players.FindCharacter(request.PlayerId) is not null;
        return players.All.Count >= options.MostPlayers && !isBack ? EDisconnectReason.ServerFull : null;
    }

    private void Leave(ClientConnection client)
    {
        // This happens before the look-up, because a client that was refused has an entry here but
        // no player.
        _asking.Remove(client);
        if (players.Find(client) is not { } player)
            return;

        characters.Find(player.CharacterId)?.LastSeen = time.UtcNow; // until now, not when they came
        // The removal goes before the report, so that the count no longer includes the one who
        // left.
        players.Remove(player);
        Log.Message($"{player} has left");
        characters.ReportOnline(ServerId, players.All.Count);
    }
}
