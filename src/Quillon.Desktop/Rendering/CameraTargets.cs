using Quillon.Desktop.Graphics;
using Quillon.Rendering;

namespace Quillon.Desktop.Rendering;

/// <summary>
/// The pictures of each camera. They need much memory, so they go when it is switched off. Those of the last size stay as
/// well: sharpness comes and goes with the spare time, and new memory would cost a frame.
/// </summary>
internal sealed class CameraTargets(GlDevice device) : IDisposable
{
    private readonly Dictionary<Camera, (ViewTargets Present, ViewTargets? Last)> _views = [];

    public ViewTargets? Find(Camera camera) => _views.GetValueOrDefault(camera).Present;

    public ViewTargets Get(Camera camera, int width, int height, int samples)
    {
        samples = Math.Clamp(samples, 1, device.MostSamples);
        var (present, last) = _views.GetValueOrDefault(camera);
        if (Fits(present))
            return present;

        if (!Fits(last))
        {
            last?.Dispose();
            last = new(device, width, height, samples);
        }

        _views[camera] = (last!, present);
        return last!;

        bool Fits(ViewTargets? view) => view is not null && (view.Width, view.Height, view.Samples) == (width, height, samples);
    }

    public void ForgetUnused()
    {
        foreach (var (camera, _) in _views)
        {
            if (!camera.IsOn)
                Forget(camera);
        }
    }

    public void Dispose()
    {
        foreach (var (camera, _) in _views)
            Forget(camera);
    }

    private void Forget(Camera camera)
    {
        _views.Remove(camera, out var views);
        views.Present.Dispose();
        views.Last?.Dispose();
    }
}
