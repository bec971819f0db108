using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.GameViews;

/// <summary>A button of the HUD that shows only while some feature listens to it, so that none is ever dead.</summary>
public sealed class OptionalButton : Button
{
    private static readonly Surface Lit = Surfaces.Chip with { Border = Palette.Ink.WithAlpha(0.4f) };
    private static readonly ButtonLook Chip = new KorvaneTheme().For(Tone.Normal) with { Normal = Surfaces.Chip, Hover = Lit, Pressed = Lit };

    private readonly MaterialIconKind _icon;
    private Action? _pressed;

    public OptionalButton(MaterialIconKind icon) : base(Icons.Get(icon))
    {
        _icon = icon;
        (Visible, Look) = (false, Chip);
        Clicked += () => _pressed?.Invoke();
    }

    public event Action? Pressed
    {
        add => Visible = (_pressed += value) is not null;
        remove => Visible = (_pressed -= value) is not null;
    }

    /// <summary>With those who listen now.</summary>
    public OptionalButton CreateCopy()
    {
        var copy = new OptionalButton(_icon) { Width = Width, Height = Height };
        copy.Pressed += _pressed;
        return copy;
    }
}
