/*
 * Gives pages that share a screen their common showing and hiding, done by switching Visible.
 */
using Quillon.Interface;

namespace Korvane.Game.UI.Phone.ScreenView;

/// <summary>A panel inside a screen, which comes and goes.</summary>
public abstract class BaseSubView : Panel
{
    /// <summary>
    /// Hidden and full size at first, so a screen can add several pages at once and show one.
    /// </summary>
    protected BaseSubView() => (Visible, Place) = (false, Place.Fill());

    public bool IsShowed => Visible;

    public virtual void Show() => Visible = true;

    public virtual void Show(float duration, Action? callback)
    {
    }

    public virtual void Hide() => Visible = false;

    public virtual void Hide(float duration, Action? callback)
    {
    }

    public virtual void Dispose()
    {
    }
}
