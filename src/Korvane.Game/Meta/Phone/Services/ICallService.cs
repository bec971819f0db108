using Quillon.Interface;

namespace Korvane.Game.Meta.Phone.Services;

/// <summary>The player's line: one call at a time.</summary>
public interface ICallService
{
    event Action<ECallState>? StateChanged;
    event Action<bool>? IsMutedChanged;
    event Action? HistoryChanged;
    event Action? IsInPhoneChanged;

    ECallState CallState { get; }

    /// <summary>The number at the other end; 0 for none.</summary>
    uint Target { get; }

    /// <summary>By the clock of this device.</summary>
    DateTimeOffset StartTime { get; }

    bool IsMuted { get; }

    /// <summary>The phone in the hand shows the call, and nothing else has to.</summary>
    bool IsInPhone { get; set; }

    ICallViewUpdater CallViewUpdater { get; }

    /// <summary>The oldest first.</summary>
    IReadOnlyCollection<CallData> History { get; }

    void RequestCall(uint number);

    /// <summary>Hangs up, or gives up.</summary>
    void Cancel();

    void ResponsePhoneCall(bool isAccepted);
    void SetMute(bool isMuted);
}

/// <summary>Keeps name and time up to date wherever a call is shown.</summary>
public interface ICallViewUpdater
{
    void AddView(ICallView view);
    void RemoveView(ICallView view);
}

public interface ICallView
{
    void SetTime(string time);
    void SetName(string name);
    void SetIcon(Picture? avatar);
}
