/*
 * Checks single vehicles as one client sees them: how fast they gather speed, who drives after a
 * change of vehicles, and how new and used cars look. The tests work on the client's copy that the
 * yard hands out, and compare it with the model's data or with a car built directly, without a
 * network.
 */
using System.Numerics;
using Korvane.Content.Vehicles;
using Korvane.Game.Core.Vehicle;
using Korvane.LocalWorld.Vehicles;
using Quillon;
using Quillon.Physics.Vehicles;
using Quillon.Rendering;

namespace Korvane.Scenarios.Driving;

public sealed class YardTests : IDisposable
{
    private readonly Yard _yard = new();

    public void Dispose() => _yard.Dispose();

    [Fact]
    public void Every_vehicle_gathers_speed_as_its_papers_say()
    {
        var driver = _yard.Invite(default);
        foreach (var model in VehicleModels.All)
        {
            // Each model has a track of its own, 20 m from that of the next id, so the vehicles
            // left behind don't stand in the way. The driver is moved straight from one into the
            // next.
            var vehicle = _yard.LetDrive<BaseVehicle>(driver, _yard.Park((uint)model.Id, new Vector3(20 * model.Id, 0.1f, -4_000)));
            driver.Input = new CarInput(1, 0, 0);
            var start = driver.Client.Host.Time.RealTime;
            // Slow models never reach 100 km/h, so they are timed to 95 % of their top speed: for
            // 80 km/h the goal is 76.
            var goal = Math.Min(100, model.TopSpeed * 0.95f);
            _yard.RunUntil(() => vehicle.Rigidbody.Velocity.Length() * 3.6f >= goal, 40);
            // Time taken over time promised: 10.5 s instead of 10 gives 1.05 and passes, 10.8 s
            // gives 1.08 and fails.
            var share = (driver.Client.Host.Time.RealTime - start) / model.Acceleration;
            Assert.True(share is > 0.93 and < 1.07, $"{model.Name} takes {share:0.00} times as long");
            // The throttle must be let go here, or the next vehicle would gather speed during the
            // half second that LetDrive runs, before the clock is started.
            driver.Input = default;
        }
    }

    [Fact]
    public void Who_falls_out_of_one_vehicle_while_being_put_into_another_drives_that()
    {
        const uint Kettle = 1, Skewer = 17;
        var driver = _yard.Invite(default);
        _yard.LetDrive<BaseVehicle>(driver, _yard.Park(Kettle, new(5, 0.1f, 0)));
        var next = _yard.Park(Skewer, new(15, 0.1f, 0));
        _yard.Find<BaseVehicle>(driver, next);
        // Only the client breaks off, and no time runs before it is seated again, so the server
        // still takes the driver to be in the first vehicle when the second seat is given.
        using (driver.Client.Host.Enter())
            driver.Vehicles.BreakInteraction();
        _yard.LetDrive<BaseVehicle>(driver, next);
        Assert.Equal(driver.Client.LocalPlayer!.NetId, next.Streaming.StreamerId);
    }

    [Theory]
    [InlineData(7, Label = "a Mustard")]
    [InlineData(8, Label = "a Ginger")]
    public void A_new_car_is_the_one_from_the_showroom_and_used_ones_are_made_over(uint model)
    {
        var driver = _yard.Invite(default);
        var shown = LookOf(new VehicleBuilder(new()).Build(VehicleModels.Get((int)model)));

        // A car parked without any preparation must look just like the one from the builder.
        Assert.Equal(shown, LookOf(_yard.Find<Car>(driver, _yard.Park(model, new(5, 0.1f, 0))).Object));

        var used = new HashSet<string>();
        using (_yard.Server.Host.Enter())
        {
            for (var i = 2; i < 8; i++)
                used.Add(LookOf(_yard.Find<Car>(driver, _yard.World.Resolve<WorldVehicles>().Spawn(model, new(i * 5, 0.1f, 0), Quaternion.Identity, prepare: WorldVehicles.MakeUsed)).Object));
        }

        // Six cars are made over by chance, so up to two may repeat a look; fewer than four
        // different ones would mean that hardly anything varies.
        Assert.InRange(used.Count, 4, 6);

        // A look is the set of mesh names with their rim colours. Sorting and dropping repeats
        // makes it independent of the order of the parts, and hidden parts count as well.
        static string LookOf(GameObject car) => string.Join(", ", car.FindAllInChildren<MeshRenderer>(includeInactive: true)
            .Select(static part => $"{part.Mesh!.Name} {part.Materials[(int)VehicleSlot.Rim].BaseColor}").Distinct().Order());
    }
}
