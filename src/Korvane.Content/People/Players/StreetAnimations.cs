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

    /// <summary>Whoever does it has eyes for nothing else.</summary>
    public static bool IsAbsorbing(string animation) => animation is not ("" or "listen" or "wave" or "clap" or "hawk" or "sit_relaxed" or "sit_chair" or "sit_ground"
        or "idle_arms_crossed" or "idle_hands_on_hips" or "umbrella");

    /// <summary>What the face does along with an animation; null for nothing special.</summary>
    public static Mood? MoodOf(string animation) => animation switch
    {
        "talk" or "talk_big" or "sit_talk" or "hawk" or "hail" or "shrug" or "phone_call" => Mood.Speaking,
        "wave" or "clap" or "thumbs_up" or "dance_groove" or "dance_disco" or "dance_shuffle" or "photo" or "feed" => Mood.Glad,
        "laugh" => Mood.Laughing,
        "scold" => Mood.Angry,
        _ => null,
    };

    private static AnimationPropBinding With(string animation, string item) => new(animation, AssetKeys.Of(item));
}
