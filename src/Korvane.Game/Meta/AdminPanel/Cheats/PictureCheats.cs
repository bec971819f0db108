using Korvane.Game.Infrastructure.Camera;
using Quillon.Rendering;

namespace Korvane.Game.Meta.AdminPanel.Cheats;

/// <summary>How far and how finely this machine draws, until the graphics settings are applied again.</summary>
/// <param name="world">Null where nobody looks.</param>
public sealed class PictureCheats(SceneManager scenes, RenderWorld? world = null)
{
    private const float MostDetail = 10;
    private const int MostSamples = 8;

    /// <summary>Of every way to look at the game.</summary>
    public void ApplyFarClip(float metres)
    {
        if (scenes.Find<StateDriveCameraBehaviour>() is not { } rig)
            return;

        foreach (var camera in rig.Cameras.Values)
            camera.Far = metres;
        world?.MainCamera?.Far = metres;
    }

    public void ApplyLodBias(float bias) => Change(quality => quality with { DetailBias = Math.Clamp(bias, 0, MostDetail) });

    public void ApplyAntiAliasing(int samples) => Change(quality => quality with { Samples = Math.Clamp(samples, 1, MostSamples) });

    /// <summary>Without a budget all textures stay as fine as they are.</summary>
    public void ApplyMipMap(bool isActive, float megabytes) =>
        Change(quality => quality with { TextureBudget = isActive ? (int)Math.Clamp(megabytes, 1, int.MaxValue / 2) : int.MaxValue });

    public void SetCulling(bool isOn) => Change(quality => quality with { OcclusionCulling = isOn });

    public void ApplyFog(float start, float end)
    {
        if (world?.Fog is { } fog)
            (fog.Kind, fog.Start, fog.End) = (FogKind.Linear, start, end);
    }

    public void ToggleFog()
    {
        if (world?.Fog is { } fog)
            fog.Enabled = !fog.Enabled;
    }

    private void Change(Func<QualitySettings, QualitySettings> change)
    {
        if (world is not null)
            world.Quality = change(world.Quality);
    }
}
