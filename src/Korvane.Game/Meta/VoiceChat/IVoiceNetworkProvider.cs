namespace Korvane.Game.Meta.VoiceChat;

/// <summary>What the server says about calls.</summary>
public interface IVoiceNetworkProvider
{
    /// <summary>With the name of the private channel, and the number of the other one.</summary>
    event Action<string, uint>? CallStarted;

    event Action? CallStopped;

    void StartCall(string channelName, uint number);
    void StopCall();
}
