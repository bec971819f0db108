/*
 * The common frame of the popups: a shade, a centred box with title and close button, and a Body
 * that subclasses fill. Open is protected, so subclasses offer their own public one that first
 * takes in the data. Open and Close set Visible before raising Turned, so listeners see the new
 * state.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.AdminPanel;

/// <summary>Something that is asked or shown over the panel. Whoever switches the tab closes it.</summary>
public abstract class AdminPopup : Panel
{
    private readonly Label _title;

    protected AdminPopup(string titleKey, float width, float height = float.NaN)
    {
        (Visible, Place, CatchesPointer) = (false, Place.Fill(), true);
        Add(Pieces.Shade());
        Add(Body = new Column(gap: 14, padding: new Edges(24, 20))
        {
            new Row(gap: 16)
            {
                (_title = new Label(titleKey, TextRole.Heading) { MaxLines = 1, Grow = 1 }),
                new Button(Icons.Get(MaterialIconKind.Close), () => Cancel(), Tone.Quiet) { Shortcut = "escape" },
            },
        }.Painted(Surfaces.Solid).Sized(width, height).At(Place.Center()));
    }

    /// <summary>It has opened or closed.</summary>
    public event Action<bool>? Turned;

    protected Column Body { get; }

    protected void SetTitle(string key) => _title.SetKey(key);

    public virtual void Close()
    {
        // Keeps Turned from being raised for a popup that wasn't open.
        if (!Visible)
            return;

        Visible = false;
        Turned?.Invoke(false);
    }

    /// <summary>
    /// What the close button does; a subclass may override it to ask its owner instead.
    /// </summary>
    protected virtual void Cancel() => Close();

    protected void Open()
    {
        Visible = true;
        Turned?.Invoke(true);
    }
}
