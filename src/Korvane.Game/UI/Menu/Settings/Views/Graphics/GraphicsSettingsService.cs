using System.Globalization;
using Korvane.Game.Infrastructure.Save;
using Korvane.Game.UI.Menu.Settings.Configs;
using Quillon.Rendering;
using Quillon.Scopes;

namespace Korvane.Game.UI.Menu.Settings.Views.Graphics;

public sealed class GraphicsSettingsService(ISaveSettingsService settings, Host host)
    : IGraphicsSettingsService, ISavable, IScopeStart
{
    public EGraphicsStateType CurrentState { get; private set; } = EGraphicsStateType.Custom;

    /// <summary>Across the whole bay, if the machine can draw it.</summary>
    public float CameraFarClip => CurrentState == EGraphicsStateType.Low ? 3_000 : 8_000;

    public event Action<float>? CameraFarClipChanged;

    public void OnScopeStart()
    {
        if (settings.TryGetSettingsByType(nameof(GraphicsSettingsService), out var saved) && int.TryParse(saved, out var preset))
            ChangeGeneralGraphics(preset);
        settings.Register(this);
    }

    public void ChangeGeneralGraphics(int preset)
    {
        CurrentState = (EGraphicsStateType)preset;
        CameraFarClipChanged?.Invoke(CameraFarClip);
        if (!host.TryGet<RenderWorld>(out var world)) // nobody looks
            return;

        world.Quality = CurrentState switch
        {
            EGraphicsStateType.Low => QualitySettings.Low,
            EGraphicsStateType.Medium => QualitySettings.Medium,
            EGraphicsStateType.High => QualitySettings.High,
            EGraphicsStateType.Ultra => QualitySettings.Ultra,
            _ => world.Quality,
        };
    }

    public void ChangePostProcessingPreset(int preset)
    {
    }

    public string GetSettings() => ((int)CurrentState).ToString(CultureInfo.InvariantCulture);
}
