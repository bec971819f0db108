using Quillon.Interface;

namespace Korvane.Game.UI.Buttons;

/// <summary>A button whose name changes and may come from a player, so it is shown letter by letter.</summary>
public sealed class SwitchingNameButton : Button
{
    private readonly Label _text = new() { Role = TextRole.Strong };

    public SwitchingNameButton() => Add(_text);

    public void SetName(string text) => _text.Text = text;
}
