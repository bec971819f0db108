using Quillon.Network;

namespace Korvane.Game.Core.SkySystem;

/// <summary>The time of day, the same for everybody. Only head administrators can change it.</summary>
public sealed partial class SkySystem : NetworkComponent
{
    public event Action<float>? TimeChanged;

    /// <summary>The part of the day that has passed, 0..1.</summary>
    [SyncVar(nameof(OnTimeChanged))] public partial float Time { get; private set; }

    [Command(RequiresOwner = false)] public partial void CmdSetTime(float time);
    [Command(RequiresOwner = false)] public partial void CmdSetAutomaticTime(bool isAutomatic);

    /// <summary>How many times faster than on our clocks the day goes.</summary>
    [Command(RequiresOwner = false)] public partial void CmdSetTimeStep(int stepMultiplier);

    [Command(RequiresOwner = false)] public partial void CmdRequestOnline();

    [TargetRpc] private void TargetResponseOnline(ClientConnection? target, int online) => Log.Message($"Online: {online}");

    private void OnTimeChanged(float previous, float time) => TimeChanged?.Invoke(time);
}
