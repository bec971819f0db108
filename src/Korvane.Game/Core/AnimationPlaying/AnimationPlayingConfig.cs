using Korvane.Game.Core.GameplayQuests.Conditions;
using Korvane.Game.Core.Player.Network;

namespace Korvane.Game.Core.AnimationPlaying;

/// <param name="Id">Of the scripted animation.</param>
/// <param name="Condition">Null for everybody.</param>
public sealed record AnimationInfo(string Id, string LocalizeKey, BaseConditionAsset? Condition = null);

/// <summary>Both are empty for the history and the favourites.</summary>
public readonly record struct CategoryInfo(string CategoryId, string CategoryNameLocalizeKey);

public sealed record AnimationCategory(CategoryInfo Info, IReadOnlyList<AnimationInfo> Animations);

/// <summary>What players can do just so, in the order in which it is offered.</summary>
public sealed record AnimationPlayingConfig
{
    public EPossibility PermissionToPlayAnimation { get; init; } = EPossibility.PlayActionAnimation;
    public IReadOnlyList<AnimationCategory> Animations { get; init; } = [];

    public List<AnimationInfo> GetAllAnimations() => [.. Animations.SelectMany(static category => category.Animations)];
}
