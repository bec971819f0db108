using Quillon.Interface;

namespace Korvane.Game.UI.Menu.Settings.Views;

/// <summary>What a setting is called and does. Its control is added at the right.</summary>
public sealed class SettingLine : Row
{
    public SettingLine(string key, bool hasInfo = true) : base(gap: 24)
    {
        var words = new Column(gap: 2) { new Label(key, TextRole.Strong) { Size = 15 } };
        if (hasInfo)
            words.Add(new Label($"{key}Info", TextRole.Caption) { Wraps = true });
        Add(words.Growing());
    }
}
