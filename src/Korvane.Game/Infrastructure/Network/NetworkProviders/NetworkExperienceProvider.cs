using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>Level, experience and the time to the next payday.</summary>
public interface INetworkExperienceProvider : INetworkProvider
{
    event Action<ExperienceData>? ExperienceChanged;

    ExperienceData Experience { get; }
}

public sealed partial class NetworkExperienceProvider : NetworkComponent, INetworkExperienceProvider
{
    public event Action<ExperienceData>? ExperienceChanged;

    [SyncVar(nameof(OnExperienceChanged))] public partial ExperienceData Experience { get; private set; }

    private void OnExperienceChanged(ExperienceData old, ExperienceData experience) => ExperienceChanged?.Invoke(experience);
}
