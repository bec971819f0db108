using Korvane.Game.Core.Player;

namespace Korvane.Game.Core.GameplayQuests.Conditions;

/// <summary>Something that a player has to be or to have.</summary>
public interface ICondition
{
    /// <summary>Says what is missing.</summary>
    string NotificationLocalizationKey { get; }

    bool IsAvailable(IPlayer player);
}
