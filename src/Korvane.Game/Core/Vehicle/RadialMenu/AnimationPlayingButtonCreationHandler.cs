/*
 * Turns the player's favourite gestures into ring buttons, in the order in which the service gives
 * them, up to the configured count.
 */
using Korvane.Game.Core.AnimationPlaying;
using Korvane.Game.Core.RadialMenu;

namespace Korvane.Game.Core.Vehicle.RadialMenu;

public sealed record AnimationPlayingButtonCreationHandlerConfig()
    : BaseRadialMenuButtonCreationHandlerConfig(typeof(AnimationPlayingButtonCreationHandler))
{
    public int CountFavoritesInRadialMenu { get; init; } = 7;
    public MaterialIconKind Sprite { get; init; } = MaterialIconKind.HumanHandsup;
}

/// <summary>A button for each gesture that the player likes best.</summary>
public sealed class AnimationPlayingButtonCreationHandler(AnimationPlayingButtonCreationHandlerConfig config) : IRadialMenuButtonCreationHandler
{
    private AnimationPlayingService _animations = null!; // comes by injection

    public void Construct(AnimationPlayingService animations) => _animations = animations;

    /// <summary>
    /// Each button's Id is its place in the list from 0, so seven favourites get 0 to 6. Construct
    /// must have run before.
    /// </summary>
    public ButtonViewData[] Create() => [.. _animations.GetFavorites().Take(config.CountFavoritesInRadialMenu)
        .Select((gesture, place) => new ButtonViewData(place, config.Sprite, gesture.LocalizeKey))];
}
