using Quillon.Audio.Voice;
using VoiceComms = Quillon.Audio.Voice.VoiceChat;

namespace Korvane.Game.Meta.VoiceChat;

/// <summary>A room of the voice chat without places, such as a phone call. The server says who may enter it.</summary>
public interface IChanelService
{
    event Action<bool>? IsMutedChanged;

    /// <summary>The others don't hear this player, who still hears them.</summary>
    bool IsMuted { get; }

    /// <summary>Nothing happens while the player is in another one.</summary>
    void JoinPrivateChannel(string channelName);

    /// <summary>Whoever comes next is heard again.</summary>
    void LeavePrivateChannel();

    void SetMute(bool isMuted);
}

public sealed class ChanelService(VoiceComms comms) : IChanelService
{
    private VoiceLine? _line; // null outside a channel

    public event Action<bool>? IsMutedChanged;

    public bool IsMuted { get; private set; }

    public void JoinPrivateChannel(string channelName)
    {
        _line ??= comms.OpenLine(channelName);
        _line.IsMuted = IsMuted;
    }

    public void LeavePrivateChannel()
    {
        if (_line is null)
            return;

        comms.Close(_line);
        _line = null;
        SetMute(false);
    }

    public void SetMute(bool isMuted)
    {
        if (IsMuted == isMuted)
            return;

        IsMuted = isMuted;
        _line?.IsMuted = isMuted;
        IsMutedChanged?.Invoke(isMuted);
    }
}
