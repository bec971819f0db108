/*
 * Lays two images over each other: _shown holds the current picture, and _coming fades in above it
 * after the delay. When a fade ends, the new picture moves down to _shown, _coming gets the next
 * one, and FadeLater makes it transparent and starts again. This goes on until the panel is
 * disabled, which kills the fade.
 */
using Quillon.Interface;
using Quillon.Tweens;

namespace Korvane.Game.UI.Tools;

/// <summary>Pictures that take turns, each fading in over the one before.</summary>
public sealed class SmoothSwitchImages : Panel
{
    private readonly IReadOnlyList<Picture> _sprites;
    private readonly Image _shown, _coming;
    private int _index = -1;

    public SmoothSwitchImages(IReadOnlyList<Picture> sprites, Corners corners = default)
    {
        _sprites = sprites;
        Add(_shown = new Image { Fit = PictureFit.Cover, Corners = corners, Place = Place.Fill() });
        Add(_coming = new Image { Fit = PictureFit.Cover, Corners = corners, Place = Place.Fill(), Alpha = 0 });
    }

    /// <summary>Seconds of a change, and between two of them.</summary>
    public float SwitchDuration { get; init; } = 1;
    public float SwitchDelay { get; init; } = 3;

    public bool IsRandomChange { get; init; }

    protected override void OnEnabled()
    {
        if (_sprites.Count == 0)
            return;

        // Filled only when empty, so a panel shown again goes on with the pictures it had.
        _shown.Picture ??= Next();
        _coming.Picture ??= Next();
        FadeLater();
    }

    protected override void OnDisabled() => Host.Tweens.Kill(_coming);

    private void FadeLater()
    {
        _coming.Alpha = 0;
        _coming.FadeTo(1, SwitchDuration).With(Ease.Linear).Delay(SwitchDelay).OnEnd(() =>
        {
            (_shown.Picture, _coming.Picture) = (_coming.Picture, Next());
            FadeLater();
        });
    }

    /// <summary>
    /// In order, the start at -1 makes picture 0 the first.
    /// </summary>
    private Picture Next() => _sprites[_index = IsRandomChange ? Host.RandomFor(nameof(SmoothSwitchImages)).Range(0, _sprites.Count) : (_index + 1) % _sprites.Count];
}
