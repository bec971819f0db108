using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>What a player has achieved, and how far they are with the rest.</summary>
public interface INetworkAchievementProvider : INetworkProvider
{
    /// <summary>On the local player only, when there is something new.</summary>
    event Action? AchievementsChanged;

    /// <summary>A copy.</summary>
    List<AchievementData> GetAchievements();
}

public sealed partial class NetworkAchievementProvider : NetworkComponent, INetworkAchievementProvider
{
    public readonly SyncList<AchievementData> Achievements = new();

    public event Action? AchievementsChanged;

    public List<AchievementData> GetAchievements() => [.. Achievements];

    protected override void OnStartLocalPlayer() => Achievements.Changed += OnChanged;

    protected override void OnStopLocalPlayer() => Achievements.Changed -= OnChanged;

    private void OnChanged(SyncListOperation operation, int index, AchievementData old, AchievementData achievement)
    {
        if (operation is SyncListOperation.OP_ADD or SyncListOperation.OP_SET)
            AchievementsChanged?.Invoke();
    }
}
