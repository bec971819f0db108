namespace Korvane.Game.UI.Tools;

/// <summary>Keeps an object straight above another one, at its own height, and lets it look down on it. For a camera that draws a map from above.</summary>
public sealed class FollowToTargetTool : Component, ILateUpdate
{
    private Transform? _followTarget, _rotateTarget;

    public bool NeedRotate { get; init; } = true;

    /// <param name="rotateTarget">Whose heading points up.</param>
    public void Initialize(Transform followTarget, Transform? rotateTarget) =>
        (_followTarget, _rotateTarget) = (followTarget, rotateTarget);

    public void LateUpdate(float delta)
    {
        if (_followTarget is { Object.IsDestroyed: false } target)
            Transform.Position = target.Position with { Y = Transform.Position.Y };
        if (NeedRotate && _rotateTarget is { Object.IsDestroyed: false } heading)
            Transform.Euler = new Vector3(90, heading.Euler.Y, 0);
    }
}
