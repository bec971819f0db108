/*
 * Builds the catalogue of animations that can be played by id, along with the props and particle
 * effects that go with them. Props come from the street animations, from items that name a gesture
 * of their own, and from a few pairs set by hand; effects come from GestureEffects. All three
 * lists are joined by the animation id, so a renamed id must change in each.
 */
using Korvane.Content.Items;
using Korvane.Game.Core.Player.ScriptedAnimation;
using Korvane.Game.Infrastructure.AssetManagement;

namespace Korvane.Content.People.Players;

/// <summary>What features can ask people to do by name. The names are those of the clips.</summary>
public static class PlayerAnimations
{
    /// <summary>
    /// Filled once, when the class is first used; the item catalogue is read at that moment, and
    /// later changes to it add no bindings.
    /// </summary>
    public static ScriptedAnimationConfig Catalogue { get; } = new()
    {
        Animations =
        [
            .. WholeBody(
                "wave", "point", "thumbs_up", "salute", "shrug", "surrender", "facepalm", "clap", "dance_groove", "dance_disco",
                "dance_shuffle", "idle_arms_crossed", "idle_hands_on_hips", "sit_chair", "sit_ground", "handcuffed"),
            .. WholeBody("furniture_lie_down", "furniture_lying", "furniture_stand_up", "reanimation"),
            .. WholeBody("farm_dig", "farm_watering", "farm_harvest_ground", "farm_harvest_bush", "farm_harvest_tree", "graffiti", "cutter", "throw"),
            .. StreetAnimations.All,
            new("phone", FullBody: false), new("phone_call", FullBody: false),
        ],
        PropBindings =
        [
            .. StreetAnimations.Props,
            .. HandItems.OfCatalogue.Where(static item => item.Held!.Gesture is not null).Select(static item => With(item.Held!.Gesture!, HandItems.NameOf(item))),
            With("phone", HandItems.Phone), With("phone_call", HandItems.Phone), With("farm_dig", HandItems.Shovel),
        ],
        VfxBindings = [.. GestureEffects.Bindings],
    };

    private static AnimationPropBinding With(string animation, string item) => new(animation, AssetKeys.Of(item));

    /// <summary>
    /// Leaves FullBody at its default, unlike the two phone entries, which turn it off.
    /// </summary>
    private static IEnumerable<ScriptedAnimationInfo> WholeBody(params string[] ids) => ids.Select(static id => new ScriptedAnimationInfo(id));
}
