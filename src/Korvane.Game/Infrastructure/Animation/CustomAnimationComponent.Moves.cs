/*
 * Leads the body along a path while a clip plays. Each Start method wraps its path in a function
 * of the clip's normalized time and hands it to Follow, which stops the running path and starts
 * FollowAsync; that loop sets the pose once per frame. The shared _moving source keeps one path
 * active at a time, and StopMove, which also runs when the component is destroyed, cancels it.
 */
using Quillon.Maths;

namespace Korvane.Game.Infrastructure.Animation;

// Ways along the clip that plays when they begin. They end when it starts anew, or when another way begins. Both ends
// may move: a seat does.
public sealed partial class CustomAnimationComponent
{
    private CancellationTokenSource? _moving;

    public void StartLerpMove(Transform start, Transform end) => Follow(FramePhase.BeforeLateUpdate, time =>
        Transform.SetPose(Vector3.Lerp(start.Position, end.Position, Math.Clamp(time, 0, 1)),
            Blend(YawOf(start.Rotation), end.Rotation, time)));

    public void StartLerpEasingMove(Transform start, Transform end, AnimationEasingCurves curves, bool fixStartRotation,
        bool fixEndRotation) => Follow(FramePhase.BeforeLateUpdate, time =>
    {
        // YawOf keeps only the heading, so a fixed end makes the body upright there even when the
        // seat tilts.
        var from = fixStartRotation ? YawOf(start.Rotation) : start.Rotation;
        var to = fixEndRotation ? YawOf(end.Rotation) : end.Rotation;
        // A curve may overshoot: 1.05 becomes 1, so the body stays between both points.
        var way = Math.Clamp(curves.PositionCurve.At(time), 0, 1);
        Transform.SetPose(Vector3.Lerp(start.Position, end.Position, way), Blend(from, to, curves.RotationCurve.At(time)));
    });

    /// <param name="asChild">Stays with a start that moves; otherwise the body straightens up on its way.</param>
    public void StartCurvesMove(Quaternion fromRotation, Transform start, AnimationCurves curves, bool asChild)
    {
        var (position, rotation) = (start.Position, start.Rotation);
        Follow(FramePhase.AfterUpdate, time =>
        {
            // Without asChild, the start pose captured at the call stays in use for the whole
            // path.
            if (asChild)
                (position, rotation) = (start.Position, start.Rotation);
            var seconds = curves.GetCurveTime(time);
            var offset = new Vector3(curves.XCurve.At(seconds), 0, curves.ZCurve.At(seconds));
            Transform.SetPose(position + Vector3.Transform(offset, fromRotation),
                (asChild ? rotation : Blend(rotation, YawOf(rotation), time))
                * Rotations.FromEuler(0, curves.RotationCurve.At(seconds), 0));
        });
    }

    public void StopMove()
    {
        _moving?.Cancel();
        _moving?.Dispose();
        _moving = null;
    }

    private void Follow(FramePhase phase, Action<float> place)
    {
        StopMove();
        _moving = new CancellationTokenSource();
        FollowAsync(phase, place, _moving.Token).Forget();
    }

    private async Task FollowAsync(FramePhase phase, Action<float> place, CancellationToken token)
    {
        var last = 0f;
        // The clip is picked once. If its time goes from 0.9 to 0.1, it has started anew and the
        // loop ends before placing the body again; with no clip, nothing is placed.
        for (var clip = BaseLayer.Current; clip is not null && clip.NormalizedTime >= last;)
        {
            last = clip.NormalizedTime;
            place(last);
            if (!await Host.Tasks.NextFrame(phase, token).Quietly())
                return;
        }
    }

    private static Quaternion YawOf(Quaternion rotation) => Rotations.FromEuler(0, Rotations.ToEuler(rotation).Y, 0);
    private static Quaternion Blend(Quaternion from, Quaternion to, float share) => Quaternion.Lerp(from, to, Math.Clamp(share, 0, 1));
}
