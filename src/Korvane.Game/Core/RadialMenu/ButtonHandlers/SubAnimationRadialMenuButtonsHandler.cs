using Korvane.Game.Core.AnimationPlaying;

namespace Korvane.Game.Core.RadialMenu.ButtonHandlers;

/// <summary>The gestures that the player likes best; a newcomer finds the first ones of the catalogue.</summary>
public sealed class SubAnimationRadialMenuButtonsHandler(AnimationPlayingService animations) : BaseRadialMenuButtonsHandler
{
    private const int Most = 8;

    public override IEnumerable<ButtonViewData> GetButtons()
    {
        var favorites = animations.GetFavorites();
        return (favorites.Count > 0 ? favorites : animations.FindAnimations("")).Take(Most).Select(gesture =>
            new ButtonViewData(MaterialIconKind.HumanHandsup, gesture.LocalizeKey) { Action = () => animations.PlayAnimation(gesture.Id) });
    }
}
