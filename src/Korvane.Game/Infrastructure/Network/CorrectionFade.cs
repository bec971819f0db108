using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network;

/// <summary>Spreads a jump between what was shown and what is right over a few frames.</summary>
internal sealed class CorrectionFade
{
    private Vector3 _position;
    private Quaternion _rotation = Quaternion.Identity;

    public void Reset() => (_position, _rotation) = (Vector3.Zero, Quaternion.Identity);

    /// <summary>Farther jumps are shown as they are.</summary>
    public void Begin(in TransformSnapshot shown, in TransformSnapshot right, float maxDistance)
    {
        Reset();
        if (Vector3.DistanceSquared(shown.Position, right.Position) > maxDistance * maxDistance)
            return;

        _position = shown.Position - right.Position;
        _rotation = shown.Rotation * Quaternion.Inverse(right.Rotation);
    }

    public TransformSnapshot Apply(in TransformSnapshot pose) => pose with
    {
        Position = pose.Position + _position,
        Rotation = _rotation * pose.Rotation,
    };

    /// <param name="seconds">Time constant; 0 ends it at once.</param>
    public void Fade(float delta, float seconds)
    {
        if (seconds <= 0)
        {
            Reset();
            return;
        }

        var part = Math.Clamp(1 - MathF.Exp(-delta / seconds), 0, 1);
        _position *= 1 - part;
        _rotation = Quaternion.Slerp(_rotation, Quaternion.Identity, part);
    }
}
