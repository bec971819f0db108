/*
 * Holds the handling of each model to figures: stopping distance, turning, grip, kerbs, slopes,
 * jumps and rolling out. Each test makes a Course of its own and leads it through a chain of Drive
 * and Reach calls, where each manoeuvre starts from the speed and place that the last one left.
 * Drive resets Turned, MostTilt and MostHeight, so these tell only about the latest call, and a
 * manoeuvre is often split in two to leave its beginning out of the figure.
 */
using System.Numerics;
using Quillon.Physics.Vehicles;

namespace Korvane.Scenarios.Driving;

/// <summary>How driving feels, in figures. Whoever tunes a vehicle reads here what it promised.</summary>
public sealed class CourseTests
{
    private const uint Kettle = 1, Walnut = 3, Chestnut = 9, Saffron = 13, Cauldron = 14, Whisk = 15, Grater = 16, Skewer = 17;

    /// <summary>
    /// Metres, turning and handbrake angle are compared as ratios: 39 m with a tolerance of 0.12
    /// allows about 34.3 to 43.7 m. The bend is compared in gravities, 0.3 either way.
    /// </summary>
    [Theory]
    [InlineData(Kettle, 39, 42, 1.0f, 147)]
    [InlineData(Walnut, 38, 43, 1.1f, 147)]
    [InlineData(Saffron, 34, 40, 1.2f, 150)]
    [InlineData(Cauldron, 60, 40, 1.0f, 132)]
    [InlineData(Whisk, 24, 49, 1.2f, 171)]
    [InlineData(Grater, 33, 55, 2.0f, 171)]
    [InlineData(Skewer, 33, 45, 2.3f, 171)]
    public void It_stops_turns_and_slides_as_its_class_promises(
        uint model, float metresToStop, float degreesPerSecondAt50, float gravitiesInFastBend, float degreesByHandbrake)
    {
        using var course = new Course(model);
        var fast = model == Whisk ? 85 : 98;
        course.Reach(fast);
        var from = course.Body.Position;
        course.Drive(new CarInput { Brake = 1 }, 20, () => course.Speed < 2);
        Assert.Equal(1, Vector3.Distance(from, course.Body.Position) / metresToStop, 0.12f);

        course.Reach(50);
        // The first second brings it into the bend. Only the second one counts, and as it lasts
        // one second, Turned is already in degrees per second.
        course.Drive(new CarInput { Throttle = 0.3f, Steer = 1 }, 1);
        course.Drive(new CarInput { Throttle = 0.3f, Steer = 1 }, 1);
        Assert.Equal(1, course.Turned / degreesPerSecondAt50, 0.15f);

        course.Drive(new CarInput { Throttle = 0.5f }, 2);
        course.Reach(fast);
        course.Drive(new CarInput { Throttle = 0.5f, Steer = 1 }, 0.6f);
        course.Drive(new CarInput { Throttle = 0.5f, Steer = 1 }, 0.5f);
        // Sideways acceleration is turning rate times speed. With 10° in the half second at 90
        // km/h that is 20°/s or 0.349 rad/s, times 25 m/s, over 9.81: about 0.89.
        Assert.Equal(gravitiesInFastBend, course.Turned * 2 * MathF.PI / 180 * course.Speed / 3.6f / 9.81f, 0.3f);

        course.Drive(new CarInput { Throttle = 0.5f }, 2);
        Assert.InRange(course.Body.AngularVelocity.Length(), 0, 0.05f); // it runs straight again

        // Braking below 60 and then reaching it again gives each model nearly the same speed at
        // the handbrake.
        course.Drive(new CarInput { Brake = 1 }, 20, () => course.Speed < 60);
        course.Reach(60);
        course.Drive(new CarInput { Steer = 1 }, 0.2f);
        // The angle counts from the pull of the handbrake on, without the 0.2 s of steering
        // before. The run ends in the first frame beyond 170°, which is why the table goes no
        // higher than 171.
        course.Drive(new CarInput { Steer = 1, Handbrake = 1 }, 4, () => course.Speed < 5 || course.Turned > 170);
        Assert.Equal(1, course.Turned / degreesByHandbrake, 0.15f);
        course.Drive(new CarInput { Throttle = 1 }, 2.5f);
        Assert.True(course.Speed > 20 && course.MostTilt < 50, $"{course.Speed} km/h after it, tilted by {course.MostTilt}°");
    }

    [Theory]
    [InlineData(Walnut, 6)]
    [InlineData(Chestnut, 6)]
    [InlineData(Cauldron, 6)]
    [InlineData(Whisk, 12)]
    [InlineData(Grater, 12)]
    public void Kerbs_and_hills_are_part_of_the_way(uint model, float mostTilt)
    {
        using var course = new Course(model);
        course.Reach(35);
        // The box is 80 m long around a point 60 m ahead, so its edge comes after 20 m. Its centre
        // at 0.075 m puts the top at 0.15 m, the height at which the body must then ride.
        course.Build(ahead: 60, new(40, 0.15f, 80), height: 0.075f);
        course.Drive(new CarInput { Throttle = 0.4f }, 4);
        Assert.Equal(0.15f, course.Body.Position.Y, 0.06f);
        Assert.InRange(course.MostTilt, 0, mostTilt);
        Assert.InRange(MathF.Abs(course.Turned), 0, 3);
        Assert.True(course.Speed > 25, $"only {course.Speed} km/h are left");

        // The middle of the slope lies at ground height, so its nearer half is buried and it rises
        // out of the ground nearly 130 m ahead.
        course.Build(ahead: 130, new(60, 1, 300), pitch: -11);
        course.Drive(new CarInput { Throttle = 1 }, 30, () => course.Body.Position.Y > 10);
        Assert.True(course.Speed > 20 && course.Body.Position.Y > 10, $"{course.Speed} km/h at a height of {course.Body.Position.Y} m");

        course.Drive(new CarInput { Brake = 1 }, 10, () => course.Speed < 2);
        // Three seconds let it settle on the slope before the place is noted from which it may not
        // creep.
        course.Drive(default, 3);
        var stop = course.Body.Position;
        course.Drive(default, 4);
        Assert.InRange(Vector3.Distance(stop, course.Body.Position), 0, 0.1f); // nobody has to hold it
    }

    [Theory]
    [InlineData(Walnut)]
    [InlineData(Saffron)]
    [InlineData(Grater)]
    public void It_jumps_and_lands_on_its_wheels(uint model)
    {
        using var course = new Course(model);
        course.Reach(80);
        // The far end of the ramp is about 1.9 m high (0.75 + 6 · sin 9° + half the thickness), so
        // a height of 1.8 m can't be reached by driving past it.
        course.Build(ahead: 30, new(10, 0.4f, 12), pitch: -9, height: 0.75f);
        course.Drive(new CarInput { Throttle = 1 }, 5);
        Assert.InRange(course.MostHeight, 1.8f, 6);
        Assert.InRange(course.Tilt, 0, 6);
        Assert.True(course.Speed > 60, $"only {course.Speed} km/h are left");
    }

    [Theory]
    [InlineData(Kettle)]
    [InlineData(Saffron)]
    [InlineData(Cauldron)]
    [InlineData(Whisk)]
    public void Without_a_foot_on_the_pedals_it_soon_stands(uint model)
    {
        using var course = new Course(model);
        course.Reach(7);
        // Drive returns the seconds it took, or 20 if the speed never fell so low, which is out of
        // range too. The lower limit forbids stopping dead.
        Assert.InRange(course.Drive(default, 20, () => course.Speed < 0.3f), 0.8f, 5);
    }
}
