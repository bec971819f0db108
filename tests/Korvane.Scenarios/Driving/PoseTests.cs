/*
 * Seats a driver in two different vehicles and measures the pose of the body in the vehicle's own
 * space, so that the limits hold wherever the vehicle stands.
 */
using System.Numerics;
using Korvane.Content.People.Body;
using Korvane.Game.Core.Vehicle;
using Quillon.Animation;

namespace Korvane.Scenarios.Driving;

public sealed class PoseTests : IDisposable
{
    private readonly Yard _yard = new();

    public void Dispose() => _yard.Dispose();

    [Theory]
    [InlineData(3u, 0.25f)]
    [InlineData(16u, 0.4f)]
    public void A_driver_sits_upright_with_both_hands_on_the_controls(uint model, float mostForward)
    {
        var driver = _yard.Invite(default);
        var vehicle = _yard.LetDrive<BaseVehicle>(driver, _yard.Park(model, new(2, 0.2f, 0)));
        _yard.Run(2);
        Vector3 At(string bone)
        {
            var body = driver.Client.LocalPlayer!.Object;
            var place = body.Get<SkeletonAnimator>().Body.PositionOf(HumanRig.Bone(bone));
            // The bone's place is relative to the body, so it goes through world space into that
            // of the vehicle, where X runs across, Y up and Z forward; Head.Z - Hips.Z is thus the
            // lean.
            return vehicle.Transform.ToLocalPoint(body.Transform.ToWorldPoint(place));
        }

        var (left, right) = (At("LeftHand"), At("RightHand"));
        Assert.InRange(right.X - left.X, 0.25f, 0.7f);
        Assert.Equal(left.Y, right.Y, 0.03f);
        Assert.InRange(At("Head").Y - At("Hips").Y, 0.45f, 0.65f);
        Assert.InRange(MathF.Abs(At("Head").Z - At("Hips").Z), 0, mostForward);
        Assert.InRange(left.Z - At("Head").Z, 0.2f, 0.65f);
    }
}
