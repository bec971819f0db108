/*
 * Remembers what was last asked of a button and paints it on the view of its screen, at once if
 * the view is there and otherwise when the provider reports Ready. The base class keeps the state
 * and decides when to paint, while the subclasses pass Display and ChangeIcon on to the methods of
 * their own view.
 */
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton;

/// <summary>A screen may open after its button was asked for, so the last wish is kept.</summary>
public abstract class ButtonDisplayer<TView> : IInteractionButtonDisplayer where TView : BaseView, new()
{
    private readonly BaseViewProvider<TView> _provider;
    private bool _isActive;
    private Type? _triggerType;

    protected ButtonDisplayer(BaseViewProvider<TView> provider)
    {
        _provider = provider;
        _provider.Ready += Apply;
        // Covers a view that is open already, whose button is hidden because _isActive is still
        // false. Display can thus run before the body of a subclass's constructor, so an override
        // must not need anything set there.
        Apply();
    }

    /// <summary>
    /// Set before Apply runs, so ChangeIcon can read the words that belong to the current type.
    /// </summary>
    protected string? OfferKey { get; private set; }

    public void DisplayButton(bool isActive, Type? triggerType, string? offerKey = null)
    {
        (_isActive, _triggerType, OfferKey) = (isActive, triggerType, offerKey);
        Apply();
    }

    protected abstract void Display(TView view, bool isActive);
    protected abstract void ChangeIcon(TView view, Type triggerType);

    private void Apply()
    {
        if (_provider.View is not { } view)
            return;

        Display(view, _isActive);
        // A hidden button keeps its last icon, and ChangeIcon is not called without a type.
        if (_isActive && _triggerType is not null)
            ChangeIcon(view, _triggerType);
    }
}

public sealed class InteractionButtonDisplayer(IViewService views)
    : ButtonDisplayer<ActionInputView>(views.GetViewProvider<ActionInputViewProvider>())
{
    protected override void Display(ActionInputView view, bool isActive) => view.DisplayInteraction(isActive);
    protected override void ChangeIcon(ActionInputView view, Type triggerType) => view.ChangeInteractionIcon(triggerType, OfferKey);
}

public sealed class SpecialInteractionButtonDisplayer(IViewService views)
    : ButtonDisplayer<SharedInputView>(views.GetViewProvider<SharedInputViewProvider>())
{
    protected override void Display(SharedInputView view, bool isActive) => view.DisplaySpecialInteraction(isActive);
    protected override void ChangeIcon(SharedInputView view, Type triggerType) => view.ChangeSpecialInteractionIcon(triggerType, OfferKey);
}

public sealed class VehicleInteractionButtonDisplayer(IViewService views)
    : ButtonDisplayer<VehicleView>(views.GetViewProvider<VehicleDriverViewProvider>())
{
    protected override void Display(VehicleView view, bool isActive) => view.DisplayInteractionButton(isActive);
    /// <summary>
    /// OfferKey is not passed on, so words given for a single marker do not reach this button.
    /// </summary>
    protected override void ChangeIcon(VehicleView view, Type triggerType) => view.ChangeInteractionIcon(triggerType);
}
