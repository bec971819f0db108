using Quillon.Interface;

namespace Korvane.Game.UI.Buttons;

/// <summary>A button of a list that says which one it is. It forgets its listeners when it leaves the screen.</summary>
public abstract class BaseButtonUI : Panel
{
    protected BaseButtonUI(Button button)
    {
        button.Clicked += OnButtonClicked;
        Add(button.At(Place.Fill()));
    }

    public event Action<BaseButtonUI>? Clicked;

    protected virtual void OnButtonClicked() => Clicked?.Invoke(this);

    protected override void OnDisabled() => Clicked = null;
}
