/*
 * Draws a row of preset names at the top of the screen and highlights the current one. OnStarted
 * observes the service's CurrentState and passes it to Mark, which recolours the labels; the
 * observation is tied to the life token of the object.
 */
using Korvane.Game.UI.Design;
using Korvane.Game.UI.Menu.Settings.Configs;
using Quillon.Interface;

namespace Korvane.Game.UI.Menu.Settings.Views.Graphics;

/// <summary>The presets, with the one in use.</summary>
public sealed class GraphicsPresetBadge : Canvas
{
    private readonly IGraphicsSettingsService _settings;
    /// <summary>
    /// The names come in the order of their values, 0 to 4, so a label's index equals its preset's
    /// number, which Mark relies on. Custom has a label too.
    /// </summary>
    private readonly Label[] _presets =
        [.. Enum.GetNames<EGraphicsStateType>().Select(name => new Label($"_graphics{name}", TextRole.Strong))];

    public GraphicsPresetBadge(IGraphicsSettingsService settings)
    {
        _settings = settings;
        var row = new Row(gap: 26, padding: new Edges(24, 14));
        foreach (var preset in _presets)
            row.Add(preset);
        Add(row.Painted(Surfaces.Glass).At(Place.Top(32)));
    }

    protected override void OnStarted() =>
        Host.Tasks.Observe(() => _settings.CurrentState, Mark, Object.LifeToken);

    private void Mark(EGraphicsStateType current)
    {
        for (var i = 0; i < _presets.Length; i++)
            _presets[i].Color = i == (int)current ? Palette.Accent : Palette.Dim;
    }
}
