using System.Runtime.InteropServices;
using Quillon.Desktop.Graphics;
using Quillon.Rendering;

namespace Quillon.Desktop.Rendering;

/// <summary>
/// The pictures of each camera. They need much memory, so they go when it is switched off. Those of the last size stay for
/// some seconds: a sharper picture that takes too long is soon given up again, and new memory would cost one more slow frame.
/// </summary>
internal sealed class CameraTargets(GlDevice device) : IDisposable
{
    private const int FramesKept = 300;

    private readonly Dictionary<Camera, (ViewTargets Present, ViewTargets? Last, int ChangedIn)> _views = [];
    private int _frame;

    public ViewTargets? Find(Camera camera) => _views.GetValueOrDefault(camera).Present;

    public ViewTargets Get(Camera camera, int width, int height, int samples)
    {
        samples = Math.Clamp(samples, 1, device.MostSamples);
        var (present, last, _) = _views.GetValueOrDefault(camera);
        if (Fits(present))
            return present;

        if (!Fits(last))
        {
            last?.Dispose();
            last = new(device, width, height, samples);
        }

        _views[camera] = (last!, present, _frame);
        return last!;

        bool Fits(ViewTargets? view) => view is not null && (view.Width, view.Height, view.Samples) == (width, height, samples);
    }

    public void ForgetUnused()
    {
        _frame++;
        foreach (var (camera, views) in _views)
        {
            if (!camera.IsOn)
                Forget(camera);
            else if (views.Last is not null && _frame - views.ChangedIn > FramesKept)
                ForgetLast(camera);
        }
    }

    public void Dispose()
    {
        foreach (var (camera, _) in _views)
            Forget(camera);
    }

    private void ForgetLast(Camera camera)
    {
        ref var views = ref CollectionsMarshal.GetValueRefOrNullRef(_views, camera);
        views.Last?.Dispose();
        views.Last = null;
    }

    private void Forget(Camera camera)
    {
        _views.Remove(camera, out var views);
        views.Present.Dispose();
        views.Last?.Dispose();
    }
}
