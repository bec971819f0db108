/*
 * Connects the game server with the VoiceServer, which does the actual passing on. Packets from
 * clients come in through Receive, and those for listeners go out through Send, while the
 * VoiceServer asks back here about names, rooms and muting. Update gives Elsa her turn each frame
 * and about once a second refreshes the players' voice dimensions and has the rooms reviewed.
 * Names tie it together: a player's voice name is made from the character id at spawning, and Find
 * searches by it later.
 */
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Meta.VoiceChat;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Inhabitants;
using Quillon;
using Quillon.Audio.Voice;
using Quillon.Network;
using Quillon.Scopes;

namespace Korvane.LocalWorld.VoiceChat;

/// <summary>Passes voices on to those who may hear them: people nearby, and the other end of a call.</summary>
public sealed class VoiceKeeper : IScopeStart, IUpdate, IDisposable
{
    private const float SecondsBetweenReviews = 1;

    private readonly NetworkServer _server;
    private readonly WorldPlayers _players;
    private readonly VoiceRoomAccess _access;
    private readonly Situations _situations;
    private readonly VoiceServer _voices;
    private readonly ElsaVoice _elsa;
    /// <summary>
    /// Handed to Wrap by reference and used again for each packet, so its contents last only until
    /// the next Send.
    /// </summary>
    private byte[] _packet = new byte[512];
    /// <summary>
    /// Starts at zero, so the first Update already reviews.
    /// </summary>
    private float _nextReview;
    private int _droppedBefore;

    public VoiceKeeper(NetworkServer server, WorldPlayers players, VoiceRoomAccess access, Situations situations, Townsfolk townsfolk, Clock clock)
    {
        (_server, _players, _access, _situations) = (server, players, access, situations);
        // Send uses _elsa, which is set only on the next line because Elsa needs the VoiceServer
        // herself.
        _voices = new VoiceServer(Send, new HostTimeProvider(clock)) { AcceptName = IsOwnName, AcceptRoom = MayEnter, IsMuted = IsMuted };
        _elsa = new ElsaVoice(_voices, townsfolk, clock);
    }

    public void OnScopeStart()
    {
        _server.Handle<VoicePacketMessage>(Receive);
        _server.Disconnected += Leave;
        _players.Spawning += static player =>
            player.Get<NetworkVoicePlayer>().Server.PlayerId = VoicePlayerName.FromCharacterId(player.CharacterId);
    }

    public void Dispose()
    {
        _server.Unhandle<VoicePacketMessage>();
        _server.Disconnected -= Leave;
    }

    public void Update(float delta)
    {
        _elsa.Speak();
        if ((_nextReview -= delta) > 0)
            return;

        _nextReview = SecondsBetweenReviews;
        // Dimensions are refreshed before the review, since MayEnter compares rooms with them.
        foreach (var player in _players.All)
            ApplyRoom(player);
        _voices.Review();
        _elsa.LookAround();
        // Dropped is a running total, so only the growth is logged: after 40 and then 55, the
        // warning says 15.
        if (_voices.Dropped == _droppedBefore)
            return;

        Log.Warning($"{_voices.Dropped - _droppedBefore} voice packets were dropped, since somebody sends too many");
        _droppedBefore = _voices.Dropped;
    }

    private void Receive(ClientConnection sender, VoicePacketMessage message)
    {
        // False means that the sender broke the rules, and costs the whole connection, not just
        // the packet.
        if (_voices.Receive(sender.Id, message.Packet.Bytes))
            return;

        Log.Warning($"{sender.Account} breaks the rules of the voice chat and has to go");
        _server.Disconnect(sender);
    }

    private void Leave(ClientConnection client) => _voices.Disconnect(client.Id);

    private void Send(int connection, ReadOnlySpan<byte> packet, bool reliable)
    {
        // Elsa has no client behind her number, so what she would receive goes straight to her
        // echo. A packet for a connection that has gone meanwhile is dropped.
        if (connection == ElsaVoice.Connection)
            _elsa.Hear(packet);
        else
            _server.FindConnection(connection)?.Send(VoicePackets.Wrap(packet, ref _packet), reliable ? Channel.Reliable : Channel.Unreliable);
    }

    private bool IsOwnName(int connection, string name) => connection == ElsaVoice.Connection ||
        _server.FindConnection(connection)?.Account is WorldPlayer player && VoicePlayerName.FromCharacterId(player.CharacterId) == name;

    /// <summary>
    /// A name that no spawned player bears counts as muted, and so does a player who may not write
    /// in the chat. Elsa is exempt.
    /// </summary>
    private bool IsMuted(string name) => name != ElsaVoice.Name && (Find(name) is not { } player || _situations.Check(player, EPossibility.ChatWrite) is not null);

    private bool MayEnter(string name, string room)
    {
        // In a restricted room the list of members alone decides, so two people on a call needn't
        // be near each other.
        if (_access.IsRestricted(room))
            return _access.IsAllowed(name, room);

        // Elsa may enter any unrestricted room. A player must be spawned, near the room and in its
        // dimension.
        return name == ElsaVoice.Name || Find(name) is { Object: not null } player && VoiceRoomName.IsNear(room, player.Position)
            && VoiceRoomName.HasDimension(room, VoiceRoomName.Normalize(player.Get<SyncDataFromServer>().VoiceDimension));
    }

    /// <summary>All rooms of one kind stand at the same place, so those behind different doors get a dimension each.</summary>
    private static void ApplyRoom(WorldPlayer player)
    {
        if (player.Object is null)
            return;

        var (room, state) = (player.Get<NetworkCommonProvider>().CurrentInterior, player.Get<SyncDataFromServer>());
        // Scene and rounded spawn point make the name: "Flat A" at X 12.4 and Z -7.6 gives
        // "Flat_A_12_-8". Outside any interior it is empty.
        var dimension = string.IsNullOrEmpty(room.SceneName) ? "" : $"{room.SceneName}_{room.SpawnPosition.X:0}_{room.SpawnPosition.Z:0}".Replace(' ', '_');
        if (state.VoiceDimension != dimension)
            state.Server.VoiceDimension = dimension;
    }

    private WorldPlayer? Find(string name)
    {
        for (var i = 0; i < _players.All.Count; i++) // for each packet, so nothing may be left behind
        {
            // Players without an object are passed over, as their voice name is read from it.
            if (_players.All[i] is { Object: not null } player && player.Get<NetworkVoicePlayer>().PlayerId == name)
                return player;
        }

        return null;
    }
}
