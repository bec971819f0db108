/*
 * Sorts the emotes into categories for the player's choice; each animation id here is also listed
 * in the PlayerAnimations catalogue, so a renamed one has to change in both.
 */
using Korvane.Game.Core.AnimationPlaying;

namespace Korvane.Content.People.Players;

/// <summary>What players can do for fun, as they choose it.</summary>
public static class Emotes
{
    public static AnimationPlayingConfig Config { get; } = new()
    {
        Animations =
        [
            Category("greetings", "wave", "salute", "thumbs_up", "clap", "point"),
            Category("moods", "shrug", "facepalm", "surrender"),
            Category("dances", "dance_groove", "dance_disco", "dance_shuffle"),
            Category("poses", "idle_arms_crossed", "idle_hands_on_hips", "sit_ground"),
        ],
    };

    /// <summary>
    /// Categories and animations share this one key space, so "wave" becomes "_emote_wave" and an
    /// id used for both would give the same key twice.
    /// </summary>
    public static string KeyOf(string id) => $"_emote_{id}";

    private static AnimationCategory Category(string id, params string[] animations) =>
        new(new CategoryInfo(id, KeyOf(id)), [.. animations.Select(static animation => new AnimationInfo(animation, KeyOf(animation)))]);
}
