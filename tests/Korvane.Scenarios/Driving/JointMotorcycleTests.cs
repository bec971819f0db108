/*
 * Rides the prototype motorcycle through a Course and watches its CustomMotoController: standing,
 * pulling away, leaning, braking and climbing a step. Each Drive goes on from where the last one
 * ended, and State puts the present figures into the message of a failed check.
 */
using Korvane.Content.Vehicles;
using Korvane.Game.Core.Vehicle.Moto.CustomMoto;

namespace Korvane.Scenarios.Driving;

/// <summary>The works' test rig, whose wheels are bodies of their own.</summary>
public sealed class JointMotorcycleTests : IDisposable
{
    private readonly Course _course = new(Fleet.Prototype.Id);

    private CustomMotoController Controller => _course.Vehicle.Object.Get<CustomMotoController>();

    public void Dispose() => _course.Dispose();

    [Fact]
    public void It_stands_rides_leans_into_a_bend_and_stops()
    {
        _course.Drive(default, 2);
        Assert.True(Controller.IsGrounded && _course.Tilt < 2 && _course.Speed < 0.5f, State);

        // Drive returns 10 if 50 km/h is never reached, which fails the range as well.
        Assert.InRange(_course.Drive(new(1, 0, 0), 10, () => _course.Speed > 50), 1.5f, 5);
        _course.Drive(new(0, 0, 1), 1.5f);
        // In a bend to the right Turned grows while the lean angle becomes negative.
        Assert.True(_course.Turned > 25 && Controller.CurrentLeanAngle is < -10 and > -35, State);

        _course.Drive(new(1, 0, 0), 2);
        _course.Drive(new(0, 1, 0), 6, () => _course.Speed < 3);
        _course.Drive(default, 2);
        Assert.True(_course.Tilt < 3 && _course.Speed < 0.5f && !Controller.IsCrashed, State);
    }

    [Theory]
    [InlineData(0.01f, false, Label = "a seam needs no help")]
    [InlineData(0.15f, true, Label = "a kerb")]
    public void It_is_lifted_onto_steps(float height, bool isLifted)
    {
        _course.Reach(25);
        _course.Build(ahead: 45, new(20, height, 80), height: height / 2);

        var wasLifted = false;
        // 0.01 s is less than one step, so each Drive runs a single sixtieth of a second and the
        // assist is looked at after every step, however briefly it works.
        for (var frame = 0; frame < 100; frame++)
        {
            _course.Drive(default, 0.01f);
            wasLifted |= Controller.IsStepAssistActive;
        }

        Assert.Equal(isLifted, wasLifted);
        Assert.True(_course.Speed > 10 && MathF.Abs(_course.Body.Position.Y - height) < 0.08f && !Controller.IsCrashed, State);
    }

    /// <summary>
    /// Turned covers the last Drive only, which in the step test is a single frame.
    /// </summary>
    private string State => $"{_course.Speed:0.0} km/h at {_course.Body.Position:0.00}, turned by {_course.Turned:0}°, leaning by {Controller.CurrentLeanAngle:0}°";
}
