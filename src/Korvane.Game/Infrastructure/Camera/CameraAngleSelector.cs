namespace Korvane.Game.Infrastructure.Camera;

/// <summary>Tells how far something is from the middle of the picture.</summary>
public sealed class CameraAngleSelector(ICameraService camera)
{
    public bool IsActive => camera.Transform is not null;

    /// <summary>Degrees; 0 is straight ahead.</summary>
    public float GetAngleTo(Vector3 target)
    {
        if (camera.Transform is not { } eye)
            return 0;

        var way = target - eye.Position;
        var length = way.Length();
        return length < 1e-6f ? 0 : MathF.Acos(Math.Clamp(Vector3.Dot(eye.Forward, way) / length, -1, 1)) * (180 / MathF.PI);
    }
}
