/*
 * Checks the screen on which a driver tunes a car: when its values take effect, whom they affect
 * and when it goes away. The screen lives in the client, so opening it, moving its slider and
 * clicking are done with the client's host entered, while the yard's clock has to run for it to
 * appear or vanish.
 */
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.ControlConfig;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Korvane.LocalWorld.Vehicles;
using Quillon.Interface;

namespace Korvane.Scenarios.Driving;

public sealed class TuningTests : IDisposable
{
    private const uint Walnut = 3;

    private readonly Yard _yard = new();

    public void Dispose() => _yard.Dispose();

    [Fact]
    public void Changes_reach_the_car_and_no_other_when_the_screen_is_closed_by_its_button()
    {
        var parked = _yard.Park(Walnut, new(0, 0.3f, 0));
        var driver = _yard.Invite(new(-1.8f, 0, 0));
        var car = _yard.Find<Car>(driver, parked);
        _yard.Run(0.5);
        var before = car.Controller.Handling.Mass;
        // One more than before is enough to tell the new mass from the old one.
        var after = before + 1; // tests share the model's figures, and none of them feels a kilogram
        var tuning = driver.Resolve<CarControlsManager>();
        using (driver.Client.Host.Enter())
            tuning.Open(car);
        _yard.RunUntil(() => tuning.IsOpened);

        var view = driver.Resolve<IViewService>().GetViewProvider<CarControlsViewProvider>().View!;
        using (driver.Client.Host.Enter())
        {
            // The first slider has to be the one for the mass, and the first button the one that
            // applies and closes; another order in the view would break this.
            view.Object.FindAllInChildren<Slider>()[0].Value = after;
            // Moving the slider alone must not touch the car; only the button does that.
            Assert.Equal(before, car.Controller.Handling.Mass);
            view.Object.FindAllInChildren<Button>()[0].Click();
        }

        // No time has run since the click, so the car has its new mass at once, while closing the
        // screen may take a while.
        Assert.Equal(after, car.Controller.Handling.Mass);
        // The model's own figures must stay as they were, or each car of that model would change
        // with this one.
        Assert.NotEqual(after, ((ControlConfig)WorldVehicles.ConfigOf(Walnut).ControlConfig).Data.Mass);
        _yard.RunUntil(() => !tuning.IsOpened);
    }

    [Fact]
    public void The_screen_goes_with_the_driver_who_gets_out()
    {
        var parked = _yard.Park(Walnut, new(0, 0.3f, 0));
        var driver = _yard.Invite(new(-1.8f, 0, 0));
        _yard.Run(0.5);
        // The driver stands beside the car and gets in by key, as a player would, and not through
        // the yard's shortcut.
        driver.Key("f");
        _yard.RunUntil(() => driver.Vehicles.InVehicle);
        var tuning = driver.Resolve<CarControlsManager>();
        using (driver.Client.Host.Enter())
            tuning.Open(_yard.Find<Car>(driver, parked));
        _yard.RunUntil(() => tuning.IsOpened);

        using (driver.Client.Host.Enter())
            driver.Vehicles.GetOut();
        _yard.RunUntil(() => !driver.Vehicles.InVehicle);
        // Nothing here closes the screen, so it has to notice by itself that the driver is out.
        _yard.RunUntil(() => !tuning.IsOpened);
    }
}
