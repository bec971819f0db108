/*
 * Looks towards the sun from the player at intervals and fades the contrast of the picture to
 * match. Update does nothing until a player has spawned. The result of the last look is kept in
 * _isCastBlocked, and it sets the priority of the contrast volume at once, while the contrast
 * itself moves a little each frame.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Camera.PostFX.Volume;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Quillon.Maths;
using Quillon.Physics;
using Quillon.Rendering;

namespace Korvane.Game.Infrastructure.Camera.PostFX.ExposureEffect;

/// <summary>Gives the picture more contrast while the player stands in the shade of something large, or under a roof.</summary>
public sealed class ExposureEffectController : IUpdate
{
    private readonly Host _host;
    private readonly IVolumeManager _volumeManager;
    private readonly GameConfig<ExposureEffectConfig> _config;
    private Transform? _transform; // null before the player has spawned
    private float _currentCastTime;
    private float _endValue;
    private bool _isCastBlocked;

    public ExposureEffectController(Host host, GameConfig<ExposureEffectConfig> config, ILocalPlayerProvider players, IVolumeManager volumeManager)
    {
        (_host, _config) = (host, config);
        _volumeManager = volumeManager;
        players.GetPlayerOnSpawned(OnLocalPlayerSpawned);
    }

    public void OnLocalPlayerSpawned(IPlayer player) => _transform = player.Transform;

    public void Update(float delta)
    {
        if (_transform is null)
            return;

        _currentCastTime += delta;
        if (_currentCastTime >= _config.Value.MaxCastTime)
        {
            _currentCastTime = 0;
            _isCastBlocked = IsInShade(_transform.Position + Vector3.UnitY * _config.Value.CastYOffset);
            _volumeManager.SetVolumePriority(VolumeService.VolumeTypes.Contrast, _isCastBlocked ? 1 : 0);
        }

        // A fade comes to its end before the next begins, or the picture would flicker under trees and bridges.
        var contrast = _volumeManager.CurrentContrastValue;
        // The exact comparison relies on MoveTowards landing on the end value itself. If the
        // player leaves the shade halfway through a fade, the contrast still rises to its maximum
        // and only then returns to 0.
        if (contrast == _endValue)
            _endValue = _isCastBlocked ? _volumeManager.MaxContrastValue : 0;
        _volumeManager.SetContrastValue(Smooth.MoveTowards(contrast, _endValue, _config.Value.PostExposureSpeed * delta), _endValue);
    }

    /// <summary>
    /// A sun below the limit never counts as blocked. A surface facing straight down counts at any
    /// size, as a flat ceiling does; anything else needs a long enough diagonal. With a limit of
    /// 15, a box of 10 by 10 by 3 metres measures about 14.5 and is ignored, while 12 by 10 by 3
    /// gives about 15.9 and counts.
    /// </summary>
    private bool IsInShade(Vector3 position)
    {
        var sun = _host.Get<RenderWorld>().Sky.SunDirection;
        return sun.Y >= _config.Value.MaxSunAngle
            && _host.Get<PhysicsWorld>().Ray(position, sun, out var hit, _config.Value.MaxCastDistance, LayerMask.World)
            && (hit.Normal == -Vector3.UnitY || hit.PartBounds.Size.Length() >= _config.Value.MinMeshSize);
    }
}
