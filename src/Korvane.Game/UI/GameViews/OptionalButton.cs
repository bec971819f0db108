using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.GameViews;

/// <summary>A button of the HUD that shows only while some feature listens to it, so that none is ever dead.</summary>
public sealed class OptionalButton : Button
{
    private Action? _pressed;

    public OptionalButton(MaterialIconKind icon) : base(Icons.Get(icon))
    {
        Visible = false;
        Clicked += () => _pressed?.Invoke();
    }

    public event Action? Pressed
    {
        add => Visible = (_pressed += value) is not null;
        remove => Visible = (_pressed -= value) is not null;
    }
}
