/*
 * Draws a round button with an icon above a label, and passes each click on with the button's type
 * and station, so that one handler can serve several buttons. The two looks are built once and
 * shared by all instances; SetButtonSprite picks one of them and tints the icon to match. A click
 * doesn't change the selection by itself: whoever listens has to call SetButtonSprite.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.Core.Radio;

/// <summary>A round button of the radio: its picture, and below it its name.</summary>
public sealed class RadioStationButton : Button
{
    private const float Diameter = 100;

    private static readonly ButtonLook Unselected = LookOf(Surfaces.Chip, Surfaces.Chip with { Border = Palette.Ink.WithAlpha(0.4f) });
    private static readonly ButtonLook Selected = LookOf(
        Surfaces.Chip with { Fill = Color.FromHex("4A3A1C").WithAlpha(0.92f), Border = Palette.Accent, BorderWidth = 2 },
        Surfaces.Chip with { Fill = Color.FromHex("5C4822").WithAlpha(0.92f), Border = Palette.Accent, BorderWidth = 2 });

    private readonly Image _icon;

    public RadioStationButton(EFMButtonType type, MaterialIconKind icon, string nameKey, ERadioStationName station = ERadioStationName.None)
    {
        (Type, StationName, _icon) = (type, station, Pieces.Icon(icon, 26));
        (Width, Height) = (Diameter, Diameter);
        // The label is 100 - 18 = 82 wide, which keeps its text off the round edge.
        Add(new Column(gap: 5, items: Align.Center, justify: Justify.Center)
        {
            _icon,
            new Label(nameKey) { Size = 11.5f, Weight = FontWeight.Medium, Wraps = true, MaxLines = 2, TextAlign = 0.5f, Width = Diameter - 18 },
        });
        // Gives the button its first look. It has to come after _icon is assigned, because it
        // tints it.
        SetButtonSprite(false);
        Clicked += () => OnButtonClickEvent?.Invoke(Type, StationName);
    }

    public event Action<EFMButtonType, ERadioStationName>? OnButtonClickEvent;

    public EFMButtonType Type { get; }
    public ERadioStationName StationName { get; }

    public void SetButtonSprite(bool isSelected)
    {
        Look = isSelected ? Selected : Unselected;
        _icon.Tint = isSelected ? Palette.Accent : Palette.Ink;
    }

    private static ButtonLook LookOf(Surface normal, Surface hover)
    {
        (normal, hover) = (normal with { Corners = Corners.Round }, hover with { Corners = Corners.Round });
        return new(normal, hover, hover, normal) { Padding = default };
    }
}
