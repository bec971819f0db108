/*
 * Offers a benchmark on a panel whose button hides it and starts a BenchmarkController. While that
 * runs, each step it reports is parsed into a graphics preset and applied at once. When it reports
 * its end, the settings are saved and the panel comes back with the preset then in force.
 */
using Korvane.Game;
using Korvane.Game.Infrastructure.Bootstrap.Benchmark;
using Korvane.Game.Infrastructure.Save;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.Menu.Settings.Configs;
using Korvane.Game.UI.Menu.Settings.Views.Graphics;
using Quillon;
using Quillon.Interface;

namespace Korvane.Measuring;

/// <summary>Starts the benchmark, applies what it asks for and keeps its result for the game.</summary>
internal sealed class BenchmarkPanel : Canvas
{
    private readonly GameObject _benchmark = new("Benchmark");
    private readonly Label _result = new("", TextRole.Title) { Color = Palette.Accent };
    private readonly Column _results;
    private readonly Column _panel;

    public BenchmarkPanel(IGraphicsSettingsService graphics, ISaveSettingsService settings, BenchmarkConfig config)
    {
        var controller = _benchmark.Add(new BenchmarkController(config));
        // The step must name a member of EGraphicsStateType, case included, or Enum.Parse throws;
        // the service gets its number.
        controller.OnBenchmarkStep += preset => graphics.ChangeGeneralGraphics((int)Enum.Parse<EGraphicsStateType>(preset));
        controller.OnBenchmarkEnd += () =>
        {
            Host.Preferences.Set(Constants.PlayerPrefsNames.DeviceGraphicsDetected, 1); // or the game's first start would choose anew
            settings.SaveSettings();
            ShowResult(graphics.CurrentState);
        };
        _results = new Column(gap: 4) { new Label("_benchmarkResult", TextRole.Caption), _result };
        _results.Visible = false;
        Add(_panel = new Column(gap: 18, padding: 32)
        {
            new Label("_benchmarkTitle", TextRole.Heading),
            new Label("_benchmarkHint") { Color = Palette.Dim, Wraps = true },
            _results,
            new Button("_benchmarkStart", () =>
            {
                // Still null while this lambda is created, but set by the time a click runs it.
                _panel!.Visible = false;
                controller.StartBenchmark();
            }, tone: Tone.Accent),
        }.Painted(Surfaces.Glass).At(Place.Center()).Sized(460));
    }

    protected override void OnStarted() => Object.Scene!.Add(_benchmark);

    private void ShowResult(EGraphicsStateType preset)
    {
        // The key contains the member's name, so renaming a preset changes which text is looked
        // up.
        _result.SetKey($"_graphics{preset}");
        _results.Visible = _panel.Visible = true;
    }
}
