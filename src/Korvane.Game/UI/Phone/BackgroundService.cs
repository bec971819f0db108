using Quillon.Interface;

namespace Korvane.Game.UI.Phone;

/// <summary>The phone's wallpaper. A new one comes up softly over the one before.</summary>
public sealed class BackgroundService(Panel backgroundImage, Panel before)
{
    private const float FadeSeconds = 0.25f;

    private Fill? _sprite;

    public void SetSprite(Fill sprite)
    {
        if (_sprite == sprite)
            return;

        before.Surface = backgroundImage.Surface;
        backgroundImage.Surface = new Surface { Fill = sprite };
        _sprite = sprite;
        backgroundImage.Host.Tweens.Kill(backgroundImage);
        backgroundImage.Alpha = 0;
        backgroundImage.FadeTo(1, FadeSeconds);
    }
}
