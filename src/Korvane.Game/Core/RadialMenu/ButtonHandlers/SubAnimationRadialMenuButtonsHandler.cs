using Korvane.Game.Core.AnimationPlaying;

namespace Korvane.Game.Core.RadialMenu.ButtonHandlers;

/// <summary>The gestures that the player likes best, and the way to all. A newcomer finds the first ones of the catalogue.</summary>
public sealed class SubAnimationRadialMenuButtonsHandler(AnimationPlayingService animations) : BaseRadialMenuButtonsHandler
{
    private const int Most = 7;

    public override IEnumerable<ButtonViewData> GetButtons()
    {
        var favorites = animations.GetFavorites();
        return (favorites.Count > 0 ? favorites : animations.FindAnimations("")).Take(Most).Select(gesture =>
            new ButtonViewData(MaterialIconKind.HumanHandsup, gesture.LocalizeKey) { Action = () => animations.PlayAnimation(gesture.Id) })
            .Prepend(new ButtonViewData(MaterialIconKind.ViewList, "_ringAllGestures") { Action = animations.OpenAnimationWindow });
    }
}
