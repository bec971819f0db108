/*
 * A button with an accent-coloured icon and a name that takes up the remaining width; Initialize
 * fills in both, and a null icon leaves the image without a picture.
 */
using Korvane.Game.UI.Design;
using Korvane.Game.UI.MainMenu;
using Quillon.Interface;

namespace Korvane.Game.UI.Spawn;

/// <summary>A place to begin as a plain button, for a list.</summary>
public sealed class SpawnUIElement : Button
{
    private readonly Image _iconImage = new(size: 24) { Tint = Palette.Accent };
    private readonly Label _nameText = new() { Role = TextRole.Strong, Grow = 1 };

    public SpawnUIElement()
    {
        Look = Cards.Look(isChosen: false);
        Add([_iconImage, _nameText]);
    }

    public void Initialize(string name, Picture? icon) => (_nameText.Text, _iconImage.Picture) = (name, icon);
}
