using Korvane.Game.Infrastructure.Data;
using Quillon.Physics.Joints;
using Quillon.Tweens;

namespace Korvane.Game.Infrastructure.Extensions;

/// <summary>For joints that are tuned by a table.</summary>
public static class JointDriveExtensions
{
    public static JointMuscle CreateJointDrive(this JointDriveData data) => new(data.Spring, data.Damper, data.MaximumForce);
}

/// <summary>For things on a joint that turn by themselves, such as a barrier.</summary>
public static class JointExtensions
{
    private const double SettleSeconds = 0.25;

    /// <summary>Turns what hangs on the joint, waits until it has settled, and then calls back unless it was cancelled.</summary>
    public static void SlerpTargetRotationAsync(this BallJoint joint, Quaternion from, Quaternion to, float startTime,
        float duration, Ease ease, Action completed, CancellationToken token) =>
        joint.Host.Tasks.Detach(RunAsync(joint, from, to, startTime, duration, ease, completed, token));

    private static async Task RunAsync(BallJoint joint, Quaternion from, Quaternion to, float elapsed,
        float duration, Ease ease, Action completed, CancellationToken token)
    {
        var host = joint.Host;
        while (elapsed < duration && !token.IsCancellationRequested)
        {
            elapsed += host.Time.Delta;
            joint.TargetRotation = Quaternion.Slerp(from, to, ease.At(elapsed / duration));
            if (!await host.Tasks.NextFrame(token: token).Quietly())
                return;
        }

        if (token.IsCancellationRequested)
            return;

        joint.TargetRotation = to;
        if (await host.Tasks.Delay(SettleSeconds, token).Quietly())
            completed();
    }
}
