using Quillon.Desktop.Graphics;
using Quillon.Rendering;

namespace Quillon.Desktop.Rendering;

/// <summary>The pictures of each camera. They need much memory, so they go when it is switched off.</summary>
internal sealed class CameraTargets(GlDevice device) : IDisposable
{
    private readonly Dictionary<Camera, ViewTargets> _views = [];
    private readonly Dictionary<Camera, GlTarget> _pictures = [];

    public ViewTargets? Find(Camera camera) => _views.GetValueOrDefault(camera);

    public ViewTargets Get(Camera camera, int width, int height, int samples)
    {
        samples = Math.Clamp(samples, 1, device.MostSamples);
        if (Find(camera) is { } known && (known.Width, known.Height, known.Samples) == (width, height, samples))
            return known;

        Forget(camera);
        return _views[camera] = new(device, width, height, samples);
    }

    /// <summary>Takes the window's place for a camera that draws into a texture.</summary>
    public GlTarget PictureOf(Camera camera) => _pictures.TryGetValue(camera, out var picture)
        ? picture
        : _pictures[camera] = device.CreateTarget(device.CreateTexture(new(_views[camera].Width, _views[camera].Height)));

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
        if (_views.Remove(camera, out var view))
            view.Dispose();
        if (!_pictures.Remove(camera, out var picture))
            return;

        picture.Color!.Dispose();
        picture.Dispose();
    }
}
