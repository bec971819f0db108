using Quillon.Rendering;
using Quillon.Tweens;

namespace Korvane.Game.UI.DonationShop.Case;

/// <summary>On the root of the scene in which a case falls and opens. Its camera looks instead of all others as long as it is there.</summary>
public sealed class CaseStage : Component
{
    private const float Height = 5, OpenSeconds = 0.9f; // metres, and how long the lid takes

    private readonly List<Camera> _suppressed = [];

    public required Camera Camera { get; init; }
    public required CameraShake Shake { get; init; }
    public required Transform Case { get; init; }

    /// <summary>Turns around its own left-to-right axis.</summary>
    public required Transform Lid { get; init; }

    /// <summary>How far, in degrees: up and over its back edge.</summary>
    public float LidAngle { get; init; } = -105;

    public void Drop(float seconds)
    {
        var ground = Case.LocalPosition;
        Case.LocalPosition = ground + Vector3.UnitY * Height;
        Case.MoveLocalTo(ground, seconds).With(Ease.InQuad);
    }

    public void Open(bool isAnimated)
    {
        var open = Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(LidAngle));
        if (isAnimated)
            Lid.TurnLocalTo(open, OpenSeconds).With(Ease.OutBack);
        else
            Lid.LocalRotation = open;
    }

    protected override void OnEnabled()
    {
        foreach (var other in Host.Get<RenderWorld>().Cameras)
        {
            if (other != Camera && other.Target is null)
                _suppressed.Add(other);
        }

        _suppressed.ForEach(static other => other.Enabled = false);
    }

    protected override void OnDisabled()
    {
        foreach (var other in _suppressed)
        {
            if (!other.IsDestroyed)
                other.Enabled = true;
        }

        _suppressed.Clear();
    }
}
