/*
 * Shows a mark for each blow the player takes and keeps the marks turned as the camera turns. Play
 * takes a mark from the pool and starts it, BatchedUpdate turns those that are active, and Release
 * returns a mark once it reports Finished.
 */
using Korvane.Game.Infrastructure.Camera;
using Quillon.Collections;
using Quillon.Interface;

namespace Korvane.Game.UI.Effects;

public sealed class DamageIndicatorEffect : Panel, IDamageIndicatorEffect
{
    private readonly List<IDamageIndicator> _activeIndicators = [];
    private ICameraService _camera = null!; // Construct comes before the first blow
    private Pool<IDamageIndicator> _pool = null!; // Initialize fills it before the first blow

    public DamageIndicatorEffect() => Place = Place.Fill();

    public DamageIndicatorConfig Config { get; init; } = new();

    private float CameraYaw => _camera.Transform?.Euler.Y ?? 0;

    public void Construct(ICameraService camera) => _camera = camera;

    public void Initialize() =>
        _pool = new Pool<IDamageIndicator>(Create, destroyed: idle => ((DamageIndicator)idle).Object.Destroy(), maxSize: Config.MaxSize);

    public void BatchedUpdate()
    {
        // UpdateRotation must not finish a mark, because Release would then change this list
        // during the loop and foreach would throw.
        foreach (var indicator in _activeIndicators)
            indicator.UpdateRotation(CameraYaw);
    }

    public void Play(Vector3 hitDirection)
    {
        var indicator = _pool.Take();
        _activeIndicators.Add(indicator);
        indicator.Finished += Release;
        indicator.Show(hitDirection, CameraYaw, Config.Duration);
    }

    private IDamageIndicator Create()
    {
        var indicator = new DamageIndicator();
        Add(indicator);
        return indicator;
    }

    private void Release(IOneShotEffect effect)
    {
        // Play subscribes on each use, so without this a reused mark would call Release, and be
        // returned, more than once.
        effect.Finished -= Release;
        var indicator = (IDamageIndicator)effect;
        _activeIndicators.Remove(indicator);
        _pool.Return(indicator);
    }
}
