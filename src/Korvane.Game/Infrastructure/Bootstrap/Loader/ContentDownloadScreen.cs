/*
 * Shows the start-up as a status line, two figures in megabytes and a row of bars. Step chooses
 * the bar that SetSliderValue fills. SetCurrentProgress works out its fraction from the stored
 * total, so SetTotalProgress has to come first.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.Infrastructure.Bootstrap.Loader;

/// <summary>Says what the start-up is doing, with a bar for each of its steps.</summary>
public sealed class ContentDownloadScreen : Canvas
{
    private readonly ProgressBar[] _steps;
    private readonly Label _status = new() { Role = TextRole.Title };
    private readonly Label _current = new() { Role = TextRole.Number };
    private readonly Label _total = new() { Role = TextRole.Number, Color = Palette.Dim };
    private readonly Row _amounts;
    private float _totalMegabytes;
    /// <summary>
    /// No amount rounds to this at the start, so the first 0 is written too.
    /// </summary>
    private int _shownMegabytes = -1;

    public ContentDownloadScreen(Backdrop background, int steps, string version)
    {
        _steps = [.. Enumerable.Range(0, steps).Select(_ => new ProgressBar(0, 4) { Grow = 1 })];
        _amounts = new Row { _current, _total };
        Add(background);
        Add(new FrontPage(new Column(gap: 16)
        {
            new Row(gap: 20) { _status.Growing(), _amounts },
            new Row(gap: 6) { _steps },
            new Label { Text = version, Role = TextRole.Caption },
        }));
    }

    /// <summary>Steps before this one are done, and it begins with an empty bar.</summary>
    public int Step
    {
        get;
        set
        {
            field = value;
            // With four bars, a value of 2 fills bars 0 and 1 and empties 2 and 3.
            for (var i = 0; i < _steps.Length; i++)
                _steps[i].Value = i < value ? 1 : 0;
        }
    }

    public void StartDisplayDownload()
    {
        SetTotalProgress(0);
        SetCurrentProgress(0);
    }

    /// <summary>Less than a megabyte is not worth a number.</summary>
    public void SetTotalProgress(float megabytes, string suffix = "MB")
    {
        _totalMegabytes = megabytes;
        _total.Text = $"/{megabytes:F0}{suffix}";
        _amounts.Visible = megabytes >= 1;
    }

    public void SetCurrentProgress(float megabytes)
    {
        // A total of zero gives an empty bar instead of a division by zero.
        SetSliderValue(_totalMegabytes > 0 ? megabytes / _totalMegabytes : 0);
        var shown = (int)MathF.Round(megabytes);
        // The bar moves with each call, the text only when the rounded number changes: 10.2 and
        // 10.4 both show 10.
        if (shown == _shownMegabytes)
            return;

        _shownMegabytes = shown;
        _current.Text = $"{shown}";
    }

    /// <summary>
    /// Step is used as an index here, so it must lie within the bars.
    /// </summary>
    public void SetSliderValue(float fraction) => _steps[Step].Value = fraction;

    public void UpdateLoadingText(string text) => _status.Text = text;
}
