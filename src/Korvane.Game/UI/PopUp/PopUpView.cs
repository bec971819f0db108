using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;

namespace Korvane.Game.UI.PopUp;

/// <summary>Holds the one question that is asked.</summary>
public sealed class PopUpView : BaseView
{
    private PopUp? _current;

    public void Show(PopUp popUp)
    {
        Clear();
        Add(_current = popUp);
        Host.PlaySound("event:/UI/Open");
    }

    /// <summary>The question goes without an answer.</summary>
    public void Clear()
    {
        _current?.Object.Destroy();
        _current = null;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Clear();
    }
}
