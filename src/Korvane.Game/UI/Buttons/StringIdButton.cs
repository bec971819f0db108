/*
 * Draws a captioned button that carries a string id and reports it when pressed. The owner sets id
 * and caption through Initialize and marks the choice through IsSelect, since a press by itself
 * selects nothing.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;
using Quillon.Interface.Drawing;

namespace Korvane.Game.UI.Buttons;

/// <summary>One of several categories. It speaks up already when it is pressed.</summary>
public sealed class StringIdButton : Control
{
    private readonly Label _caption = new() { Role = TextRole.Strong, Color = Palette.Dim };
    private string _id = "";

    public StringIdButton() : base(gap: 8, padding: new Edges(14, 9))
    {
        Add(_caption);
        // Reads the id at the moment of the press, so one set later through SetId is the one
        // reported.
        OnPress(() => Clicked?.Invoke(_id));
    }

    public event Action<string>? Clicked;

    public bool IsSelect
    {
        get;
        set
        {
            Set(ref field, value);
            _caption.Color = value ? Palette.Accent : Palette.Dim;
        }
    }

    /// <param name="caption">A ready text, not a key.</param>
    public void Initialize(string id, string caption) => (_id, _caption.Text) = (id, caption);

    public void SetId(string id) => _id = id;

    protected override void OnPaint(DrawList list) =>
        list.Box(Rect.Local, IsSelect ? Surfaces.CardChosen : Surfaces.Card, IsSelect ? Surfaces.CardChosen : Surfaces.CardHover, Glow);
}
