/*
 * Draws the curtain: a backdrop, a front page with hint and progress bar and, for brief waits, a
 * dark panel over both. Reports only set goals in _progress; OnAnimate advances it by the frame
 * time and copies the result to bar and label. FadeAway is the last call a view gets, because it
 * destroys its own object when the fade ends.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.Infrastructure.Curtain;

/// <summary>Covers everything and takes every click until it has faded.</summary>
public sealed class CurtainView : Canvas
{
    private const int AboveAllScreens = 100;
    private const float DarkSeconds = 2, FadeSeconds = 0.5f;

    private readonly CurtainServiceConfig _config;
    private readonly CurtainProgress _progress;
    private readonly Backdrop _backdrop = new();
    private readonly Label _hint = new() { Role = TextRole.Title, Wraps = true, Weight = FontWeight.Medium };
    private readonly ProgressBar _bar = new(0, 4) { Grow = 1 };
    private readonly Label _percent = new() { Role = TextRole.Number, Width = 44, Height = 20, TextAlign = 1 };
    private readonly Panel? _dark; // over all that until somebody really waits; null where nothing flashes up
    /// <summary>
    /// Starts at -1 so that a first value of 0 counts as a change and is written.
    /// </summary>
    private int _shownPercent = -1;

    public CurtainView(CurtainServiceConfig config, Picture? background, bool isBrief = false)
    {
        _config = config;
        _progress = new(config.ProgressPoints, config.ProgressCatchUpDuration);
        _backdrop.Picture = background;
        Order = AboveAllScreens;
        CatchesPointer = true;
        Add(_backdrop.At(Place.Fill()));
        Add(new FrontPage(new Column(gap: 14)
        {
            new Label("_curtainHintTitle", TextRole.Strong) { Color = Palette.Accent },
            _hint,
            new Row(gap: 20) { _bar, _percent },
        }));
        if (!isBrief)
            return;

        // Added last, so it lies over the picture and the front page. It stays opaque for 2
        // seconds and is gone after 2.5, so a wait of 1 second shows nothing but darkness.
        Add(_dark = new Panel().Painted(new Surface { Fill = Palette.Night }).At(Place.Fill()));
        _dark.FadeTo(0, FadeSeconds).Delay(DarkSeconds);
    }

    internal Backdrop Backdrop => _backdrop;

    public void SetHint(string text) => _hint.Text = text;

    public void ReportProgress(float progress) => _progress.Report(progress);

    public void ReportProgressPoint(float target, float duration) => _progress.ReportPoint(new(target, duration));

    /// <summary>The bar fills up while the curtain fades.</summary>
    public void FadeAway()
    {
        // An alpha of exactly 1 means that the dark panel has not begun to fade. Once it has, the
        // page is already in sight and everything fades together.
        if (_dark is { Alpha: 1 })
        {
            foreach (var part in this)
                part.Visible = part == _dark; // what lies below would shine through
        }

        ReportProgressPoint(1, _config.FadeDuration);
        BlocksPointer = false;
        this.FadeTo(0, _config.FadeDuration).OnEnd(Object.Destroy);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Animate();
    }

    protected override bool OnAnimate(float delta)
    {
        _progress.Advance(delta);
        _bar.Value = _progress.Value;
        // The text is built only when the percent changes, not on each frame.
        if (_shownPercent != _progress.Percent)
        {
            _shownPercent = _progress.Percent;
            _percent.Text = $"{_shownPercent}%";
        }

        return true;
    }
}
