using Korvane.Game.Core.Player;

namespace Korvane.Game.Core.GameplayQuests.Rewards;

/// <summary>What a won task brings.</summary>
public interface IReward
{
    void GiveReward(IPlayer player);
}

/// <summary>A reward as configurations hold it.</summary>
public abstract record BaseRewardAsset
{
    public abstract IReward GetReward();
}
