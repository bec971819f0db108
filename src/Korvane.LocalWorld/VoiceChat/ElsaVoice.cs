using System.Numerics;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Meta.VoiceChat;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Inhabitants;
using Quillon;
using Quillon.Audio.Voice;

namespace Korvane.LocalWorld.VoiceChat;

/// <summary>Elsa says again what is said near her, so whoever is alone can hear how they sound.</summary>
internal sealed class ElsaVoice(VoiceServer voices, Townsfolk townsfolk, Clock clock) : IDisposable
{
    /// <summary>No client has such a number.</summary>
    public const int Connection = -1;
    public const string Name = "neighbour_elsa";

    private const float Step = 5; // metres, after which she listens around anew

    private static readonly VoiceServiceConfig Rooms = new();

    private Resident? _elsa; // null while she is not out
    private VoiceEcho? _echo;
    private Vector3 _place;

    public void Hear(ReadOnlySpan<byte> packet) => _echo?.Hear(packet, clock.RealTime);

    /// <summary>Each frame.</summary>
    public void Speak()
    {
        if (_echo is null || _elsa?.Object?.Object.Get<SyncDataFromClient>() is not { } shown)
            return;

        var isSpeaking = _echo.Update(clock.RealTime);
        if (shown.IsMicrophoneEnabled != isSpeaking)
            shown.IsMicrophoneEnabled = isSpeaking;
    }

    /// <summary>Now and then, since she walks about.</summary>
    public void LookAround()
    {
        var elsa = townsfolk.Find(Neighbour.Elsa);
        if (elsa != _elsa)
            Follow(elsa);
        if (elsa is null || Vector3.Distance(elsa.Position, _place) < Step)
            return;

        _place = elsa.Position;
        _echo!.MoveTo(_place);
    }

    public void Dispose()
    {
        _echo?.Dispose();
        _echo = null;
    }

    private void Follow(Resident? elsa)
    {
        Dispose();
        if ((_elsa = elsa) is null)
            return;

        elsa!.Get<NetworkVoicePlayer>().Server.PlayerId = Name;
        _place = elsa.Position;
        _echo = new VoiceEcho(voices, Connection, Name, _place, VoiceRoomName.ForDimension(Rooms.ProximityRoomName, null), Rooms.ProximityRange);
    }
}
