using Korvane.Game.UI.Design;
using Quillon.Interface;
using Quillon.Interface.Drawing;

namespace Korvane.Game.UI.Menu.Settings.Views;

/// <summary>What a setting is called and does. Its control is added at the right.</summary>
public sealed class SettingLine : Row
{
    private const float Margin = 14;

    public SettingLine(string key, bool hasInfo = true) : base(gap: 24)
    {
        GroundAlpha = 0; // its window is enough, while it is there
        var words = new Column(gap: 2) { new Label(key, TextRole.Strong) { Size = 15 } };
        if (hasInfo)
            words.Add(new Label($"{key}Info", TextRole.Caption) { Wraps = true });
        Add(words.Growing());
    }

    protected override void OnPaint(DrawList list)
    {
        if (GroundAlpha > 0)
            list.Box(Rect.Local.Grow(Margin), Surfaces.Notice);
    }
}
