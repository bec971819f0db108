using Korvane.Game.Infrastructure.Input;
using Korvane.Game.UI.GameViews;

namespace Korvane.Game.UI.ViewService;

/// <summary>Controls of the HUD: what they steer works as long as they are meant to be seen.</summary>
public abstract class InputViewProvider<TView, TMap> : BaseViewProvider<TView>
    where TView : BaseView, new() where TMap : class, IInputMap
{
    protected InputViewProvider()
    {
        ShowRequested += _ => Context.Input.ToggleInputMap<TMap>(true);
        HideRequested += _ => Context.Input.ToggleInputMap<TMap>(false);
    }

    public override void SetVisible(bool isDisplay)
    {
        base.SetVisible(isDisplay);
        Context.Input.ToggleInputMap<TMap>(isDisplay);
    }
}
