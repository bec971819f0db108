using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player;
using Quillon.Audio.Voice;

namespace Korvane.Game.Meta.VoiceChat;

/// <summary>The voice of somebody nearby. It comes from their mouth, and carries farther through the megaphone of a car.</summary>
public sealed class MegaphoneVoiceService : IDisposable
{
    private readonly VoiceServiceConfig _near;
    private readonly MegaphoneVoiceServiceConfig _far;
    private RemoteVoice? _voice; // null while they are not in the voice chat

    public MegaphoneVoiceService(IPlayer player, VoiceServiceConfig near, MegaphoneVoiceServiceConfig far)
    {
        (Player, _near, _far) = (player, near, far);
        player.SyncDataFromServer.CarMegaphoneStateChanged += Apply;
    }

    public IPlayer Player { get; }
    public bool IsOn => Player.SyncDataFromServer.IsCarMegaphoneEnabled;

    public void Dispose()
    {
        Player.SyncDataFromServer.CarMegaphoneStateChanged -= Apply;
        Apply(false);
    }

    public void Take(RemoteVoice voice)
    {
        _voice = voice;
        voice.Playback.Attach(Player.NetworkProviders.Get<INetworkNicknameProvider>()!.FollowTransform);
        Apply(IsOn);
    }

    private void Apply(bool isOn)
    {
        _voice?.Space = isOn ? new(_far.MinDistance, _far.MaxDistance) : new(_near.MinDistance, _near.MaxDistance);
        if (_near.BusPaths.TryGetValue(isOn ? EVoiceSource.CarMegaphone : EVoiceSource.Default, out var bus))
            _voice?.Playback.SetBus(bus);
    }
}
