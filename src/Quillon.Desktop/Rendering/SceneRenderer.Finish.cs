using Quillon.Desktop.Graphics;
using Quillon.Rendering;
using Quillon.Rendering.World;

namespace Quillon.Desktop.Rendering;

/// <summary>
/// Before its last touches can look at a picture, a software driver lets the main thread wait until all of it is coloured. So
/// the next frame begins first.
/// </summary>
public sealed partial class SceneRenderer
{
    /// <summary>All of a view but its last touches.</summary>
    private readonly record struct Unfinished(Camera Camera, ViewTargets Targets, (int X, int Y, int Width, int Height) Area, FrameUniforms Frame);

    /// <summary>A view whose shadows and lamps are drawn already.</summary>
    private readonly record struct Beginning(int Frame, ViewTargets Targets, ViewPoint View);

    private Unfinished? _unfinished;
    private Beginning? _begun;

    /// <summary>What <see cref="Draw"/> leaves in the window waits for <see cref="FinishLast"/>, where a single camera fills it.</summary>
    public bool FinishesLater { get; set; }

    public bool IsUnfinished => _unfinished is not null;

    private Beginning? Begun => _begun?.Frame == _host.Time.FrameCount ? _begun : null;

    /// <summary>Call it when the next frame's world is ready, but not yet its screens.</summary>
    /// <param name="paintScreens">Over the picture.</param>
    public void FinishLast(Action paintScreens)
    {
        if (_unfinished is not { } last)
            return;

        if (FinishesLater && last.Camera.IsOn && IsAlone(last.Camera))
            Begin(last.Camera);
        _uniforms.Use(last.Frame);
        Finish(last, screen: null);
        paintScreens();
        Times.End("screens");
        _unfinished = null;
    }

    /// <summary>No other picture is wanted, which would need shadows of its own.</summary>
    private bool IsAlone(Camera camera)
    {
        foreach (var other in _world.Cameras)
        {
            if (other != camera && other.Target is not { IsWanted: false })
                return false;
        }

        return true;
    }

    private void Begin(Camera camera)
    {
        BeginFrame();
        var targets = TargetsOf(camera);
        _begun = new(_host.Time.FrameCount, targets, DrawLight(camera, targets));
    }

    private void Finish(in Unfinished view, GlTarget? screen)
    {
        var (targets, quality) = (view.Targets, _world.Quality);
        var occlusion = quality.AmbientOcclusion ? _post.DrawOcclusion(targets, isFine: quality.SoftShadows) : null;
        if (occlusion is not null)
            _decals.DrawSpots(targets, occlusion);
        Times.End("occlusion");
        _post.Finish(targets, occlusion?.Color, screen, view.Area, _world.GradedEffects, quality);
        Times.End("finish");
    }
}
