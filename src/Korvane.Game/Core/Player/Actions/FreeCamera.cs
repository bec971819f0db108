using Korvane.Game.Infrastructure.Camera;
using Quillon.Rendering;

namespace Korvane.Game.Core.Player.Actions;

/// <summary>The camera of those who fly: it circles around them and never lags behind.</summary>
public sealed class FreeCamera(ICameraService camera)
{
    private float _damping;

    private OrbitCamera Orbit => camera.GetCameraComponent<OrbitCamera>(ECameraType.Ragdoll);

    public void Take()
    {
        camera.SwitchTo(ECameraType.Ragdoll);
        (_damping, Orbit.Damping) = (Orbit.Damping, 0);
    }

    public void GiveBack()
    {
        Orbit.Damping = _damping;
        camera.SwitchTo(ECameraType.Player);
    }

    public void Follow(Transform target) => camera.SetFollowTarget(ECameraType.Ragdoll, target);
}
