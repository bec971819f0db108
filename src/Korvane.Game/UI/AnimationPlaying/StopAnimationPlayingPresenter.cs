/*
 * Shows a screen for as long as a gesture runs and lets the player end it there. The service's
 * start and stop events show and hide the screen. The button and the cancel key only ask the
 * service to stop; they don't hide the screen themselves, that follows from AnimationStopped.
 */
using Korvane.Game.Core.AnimationPlaying;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Interface;

namespace Korvane.Game.UI.AnimationPlaying;

/// <summary>While a gesture is going on, a key or a click ends it.</summary>
public sealed class StopAnimationPlayingPresenter(
    AnimationPlayingService service, IViewService views, IInputService input, InterfaceSystem screens)
    : Presenter<StopAnimationPlayingView>(views.GetViewProvider<StopAnimationPlayingViewProvider>())
{
    private readonly IUIInputMap _keys = input.GetInputMap<IUIInputMap>();

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        service.AnimationStarted += Screen.Show;
        service.AnimationStopped += Screen.Hide;
    }

    public override void Dispose()
    {
        service.AnimationStarted -= Screen.Show;
        service.AnimationStopped -= Screen.Hide;
        base.Dispose();
    }

    protected override void Attach(StopAnimationPlayingView view)
    {
        view.StopAnimationButtonClicked += service.StopAnimation;
        // Listens to the key only while the view is attached, so cancel does nothing here when no
        // gesture screen is up.
        _keys.CancelPerformed += OnCancel;
    }

    protected override void Detach(StopAnimationPlayingView view)
    {
        view.StopAnimationButtonClicked -= service.StopAnimation;
        _keys.CancelPerformed -= OnCancel;
    }

    private void OnCancel()
    {
        // While something on the interface owns the keys, the press is left to it and the gesture
        // goes on.
        if (screens.KeyOwner is null)
            service.StopAnimation();
    }
}
