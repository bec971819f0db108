using Korvane.Content.Items;
using Korvane.Game.Core.Player.ScriptedAnimation;
using Korvane.Game.Infrastructure.AssetManagement;

namespace Korvane.Content.People.Players;

/// <summary>What people do who have time: the part of <see cref="PlayerAnimations"/> that those who live here use.</summary>
public static class StreetAnimations
{
    private static readonly string[] Names =
    [
        "talk", "talk_big", "listen", "laugh", "scold", "hawk", "browse", "pay", "photo", "watch", "stretch", "feed", "write", "pockets", "hail",
        "idle_look", "sit_talk", "sit_relaxed", "sit_phone", "sit_read", "sit_drink",
    ];

    public static IEnumerable<ScriptedAnimationInfo> All =>
        [.. Names.Select(static name => new ScriptedAnimationInfo(name)), new("umbrella", FullBody: false)];

    public static IEnumerable<AnimationPropBinding> Props =>
    [
        With("photo", HandItems.Phone), With("sit_phone", HandItems.Phone), With("sit_read", HandItems.Book), With("sit_drink", HandItems.Cup),
        With("write", HandItems.Pad), With("umbrella", HandItems.Umbrella),
    ];

    /// <summary>Whoever does it has something to say.</summary>
    public static bool IsSpoken(string animation) =>
        animation is "talk" or "talk_big" or "sit_talk" or "scold" or "hawk" or "hail" or "laugh" or "shrug" or "phone_call";

    private static AnimationPropBinding With(string animation, string item) => new(animation, AssetKeys.Of(item));
}
