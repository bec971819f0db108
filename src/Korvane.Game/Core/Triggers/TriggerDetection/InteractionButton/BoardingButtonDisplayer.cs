using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton;

/// <summary>The button for getting in and out; its key follows it even while the screen is closed.</summary>
public sealed class BoardingButtonDisplayer : IInputButtonDisplayer
{
    private readonly SharedInputViewProvider _provider;
    private readonly Action<bool> _toggleInputAction;
    private bool _isActive;

    public BoardingButtonDisplayer(IViewService views, Action<bool> toggleInputAction)
    {
        (_provider, _toggleInputAction) = (views.GetViewProvider<SharedInputViewProvider>(), toggleInputAction);
        _provider.Ready += Apply;
        Apply();
    }

    /// <summary>Its key works, but something else matters more.</summary>
    public bool IsOutOfSight
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            Apply();
        }
    }

    public void DisplayButton(bool isActive)
    {
        _isActive = isActive;
        Apply();
        _toggleInputAction(isActive);
    }

    private void Apply() => _provider.View?.DisplayBoarding(_isActive && !IsOutOfSight);
}
