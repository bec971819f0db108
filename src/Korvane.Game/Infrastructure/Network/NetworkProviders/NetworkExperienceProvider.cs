using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>Level, experience and the time to the next payday.</summary>
public interface INetworkExperienceProvider : INetworkProvider
{
    event Action<ExperienceData>? ExperienceChanged;
    event Action<uint>? PaydayTimeRemainingChanged;

    ExperienceData Experience { get; }

    /// <summary>In seconds, as it was when the server last told it. Zero before.</summary>
    uint PaydayTimeRemaining { get; }
}

public sealed partial class NetworkExperienceProvider : NetworkComponent, INetworkExperienceProvider
{
    public event Action<ExperienceData>? ExperienceChanged;
    public event Action<uint>? PaydayTimeRemainingChanged;

    [SyncVar(nameof(OnExperienceChanged))] public partial ExperienceData Experience { get; private set; }
    [SyncVar(nameof(OnPaydayTimeRemainingChanged))] public partial uint PaydayTimeRemaining { get; private set; }

    private void OnExperienceChanged(ExperienceData old, ExperienceData experience) => ExperienceChanged?.Invoke(experience);

    private void OnPaydayTimeRemainingChanged(uint old, uint seconds) => PaydayTimeRemainingChanged?.Invoke(seconds);
}
