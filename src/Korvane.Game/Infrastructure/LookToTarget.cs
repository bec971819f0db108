namespace Korvane.Game.Infrastructure;

/// <summary>Turns towards a point, but never leans. For arrows and signs that point the way in the world.</summary>
public sealed class LookToTarget : Component, IUpdate
{
    private Vector3 _target;

    public void Activate(Vector3 target)
    {
        _target = target;
        Object.Active = true;
    }

    public void Deactivate() => Object.Active = false;

    public void Update(float delta) => Transform.LookAt(_target with { Y = Transform.Position.Y });
}
