/*
 * Splits the presses of the animation ring in two. The id -1 goes through the base class to the
 * registered action that opens the window; any other id closes the ring and is passed on as the
 * favourite to play.
 */
using Korvane.Game.Core.AnimationPlaying;

namespace Korvane.Game.Core.RadialMenu.ButtonHandlers;

/// <summary>The gestures that the player likes best, and the way to all.</summary>
public sealed class SubAnimationRadialMenuButtonsHandler(AnimationPlayingService animations) : BaseRadialMenuButtonsHandler
{
    public override void Handle(int id)
    {
        if (id == (int)EAnimationRadialButton.Animation)
        {
            base.Handle(id);
            return;
        }

        Menus.UnloadMenu();
        animations.PlayFavoriteAnimation(id);
    }

    protected override void AddActions() =>
        Add<AnimationPlayingService>(EAnimationRadialButton.Animation, static animations => animations.OpenAnimationWindow());
}
