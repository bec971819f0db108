/*
 * Shows each fleet vehicle that isn't on joints twice, once by Front and once by Rear, in a day
 * and a night group. Show builds the body, sets its lamps and seats a driver, whom DriverOf gets
 * from PeopleExhibits.Pose and whose arms it ties to the grips. Vehicles are built only while a
 * group is enumerated.
 */
using Korvane.Content.People;
using Korvane.Content.People.Body;
using Korvane.Content.Vehicles;
using Quillon;
using Quillon.Animation;

namespace Korvane.Sheets;

/// <summary>Every model and livery with somebody at the wheel: from the front and from behind, by day and with its lamps on.</summary>
internal sealed class VehicleExhibits(PeopleExhibits people)
{
    private const float Front = 215, Rear = 32; // degrees

    private readonly VehicleBuilder _builder = new(new VehicleMeshes());

    public IEnumerable<(string Name, IEnumerable<Exhibit> Exhibits)> Sheets => [("vehicles", All(isNight: false)), ("vehicles-night", All(isNight: true))];

    private IEnumerable<Exhibit> All(bool isNight) =>
        from car in Fleet.All
        where !car.IsOnJoints
        from yaw in (float[])[Front, Rear]
        select Show(car, yaw, isNight);

    private Exhibit Show(FleetCar car, float yaw, bool isNight)
    {
        var body = _builder.Build(car.Model, car.Livery, plate: $"KV {car.Id:000}");
        var vehicle = body.Get<Vehicle>();
        vehicle.Lamps.On = isNight ? LampKinds.LowBeam | LampKinds.LeftIndicator | LampKinds.Beacon | LampKinds.TaxiSign : LampKinds.None;
        // As a child of the seat the driver turns with the body below.
        vehicle.Seats[0].Object.Add(DriverOf(car, vehicle));
        body.Transform.LocalEuler = new(0, yaw, 0);
        var things = new GameObject("Vehicle");
        things.Add(body);

        // Doubling the foremost corner takes the origin as the middle of the length. At least 1.6
        // of height leaves room for whoever sits on something low: a hull 2.2 long then gets 2.4
        // from its height, not 1.36 from its length.
        var (length, height) = (vehicle.Hull.Max(static corner => corner.Z) * 2, Math.Max(vehicle.Hull.Max(static corner => corner.Y), 1.6f));
        return new(things, new(0, height * 0.42f, 0), Math.Max(length * 0.62f, height * 1.5f)) { Pitch = 11, DayPart = isNight ? 0.8f : 0.42f };
    }

    private GameObject DriverOf(FleetCar car, Vehicle vehicle)
    {
        var driver = people.Pose(Crowd.Stranger(car.Id, isWoman: car.Id % 2 == 0) with { Size = 1 }, car.Model.Bike is null ? "drive" : "ride");
        var animator = driver.Get<SkeletonAnimator>();
        // Pairs the first grip with the left hand and the second with the right; Zip leaves out a
        // hand that has no grip.
        foreach (var (side, grip) in ((string[])[HumanRig.Prefix + "Left", HumanRig.Prefix + "Right"]).Zip(vehicle.Grips))
        {
            var arm = Limb.Arm(animator.Skeleton, side + "Arm", side + "ForeArm", side + "Hand");
            // With weight 0 the drive clip alone places the arms; on a bike the hands are pulled
            // fully to the grips.
            animator.Constraints.Add(new LimbConstraint(arm) { Target = grip, RotationWeight = 0, Weight = car.Model.Bike is null ? 0 : 1 });
        }

        return driver;
    }
}
