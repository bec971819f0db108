/*
 * Tests when driving without the right licence brings a notice and when it makes the driver
 * wanted. Spawn makes a car, Sit seats the driver on the server, and Drive lets the car move for a
 * number of seconds, since time at the wheel of a standing car does not count. The wanted level is
 * read from the server, the notices from what the client has heard since the constructor. A car
 * must be sat in before Drive means anything.
 */
using System.Numerics;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.Network.CarPhysics;
using Korvane.Game.Core.Vehicle.Ownership;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.WrittenExam;
using Korvane.LocalWorld.Documents;
using Korvane.LocalWorld.Fraction.Police;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Quests;
using Korvane.LocalWorld.Vehicles;
using Korvane.LocalWorld.Vehicles.Ownership;

namespace Korvane.LocalWorld.Tests.Fraction;

public sealed class DrivingCheckTests : IDisposable
{
    private const uint Kettle = 1;

    private readonly TestCity _city = new() { ThrowsOnFault = false }; // these clients have no bodies to seat
    private readonly Citizen _ada;
    private readonly List<string> _notices;

    public DrivingCheckTests()
    {
        _ada = _city.Enter(1);
        _notices = _ada.HearNotices();
    }

    /// <summary>
    /// Looked up anew on each use, because leaving and entering again gives the character another
    /// WorldPlayer.
    /// </summary>
    private WorldPlayer Ada => _city.Resolve<WorldPlayers>().FindCharacter(1)!;

    public void Dispose() => _city.Dispose();

    [Theory]
    [InlineData("", ELicense.None, true)]
    [InlineData("", ELicense.DriverA, true, Label = "the licence for another kind")]
    [InlineData("", ELicense.DriverB, false)]
    [InlineData("join police 2", ELicense.None, true, Label = "a police car off duty")]
    [InlineData("join police 2, shift", ELicense.None, false, Label = "a police car on duty")]
    public void Whoever_drives_without_the_licence_is_told_and_wanted_a_minute_later(string before, ELicense licence, bool isWanted)
    {
        // An empty text gives no words at all, so those rows drive as an ordinary citizen in a car
        // of nobody's.
        foreach (var word in before.Split(", ", StringSplitOptions.RemoveEmptyEntries))
            _city.Say(word);
        In(() => _city.Resolve<Licences>().Give(Ada, licence));
        var car = Spawn(Kettle);
        // The rows with words are the police rows, and they get a police car. Words for anything
        // else would need another condition here.
        if (before.Length > 0)
            car.GiveTo(OwnerData.CreateFractionData((uint)EFraction.Police, 0));
        Sit(car);
        // Longer than a minute, but standing: the notice comes, the star does not.
        _city.Run(70);
        Assert.Equal(isWanted, _notices.Contains("_driveWithoutLicence"));
        Assert.Equal(0u, Wanted.LevelOf(Ada)); // it stands

        // 55 seconds stay below the minute, and 70 more make 125 in all. The level has to be 1
        // after that and the notice must still have come once.
        Drive(car, seconds: 55);
        Assert.Equal(0u, Wanted.LevelOf(Ada));
        Drive(car, seconds: 70);
        Assert.Equal(isWanted ? 1u : 0, Wanted.LevelOf(Ada));
        Assert.Equal(isWanted ? 1 : 0, _notices.Count(static notice => notice == "_driveWithoutLicence"));
    }

    [Fact]
    public void An_inherited_car_may_be_driven_until_the_driving_test()
    {
        _city.Say("quest kettle");
        var (garages, inherited) = (_city.Resolve<Garages>(), _city.Resolve<UnclesCar>());
        WorldVehicle? car = null;
        _city.RunUntil(() => inherited.Find(Ada) is not null, seconds: 20);
        // Find gives the place where the inherited car is to stand. The car itself is there only
        // after the player has come near, hence the wait that follows.
        In(() => _city.Resolve<Travels>().Put(Ada, inherited.Find(Ada)!.Value + Vector3.UnitX * 2));
        _city.RunUntil(() => (car = garages.FindStanding(garages.Of(Ada.Holder).First())) is not null);
        Sit(car!);
        // 65 seconds would be enough for a star in any other car without a licence.
        Drive(car!, seconds: 65);
        Assert.DoesNotContain("_driveWithoutLicence", _notices);

        var (exams, licences) = (_city.Resolve<Exams>(), _city.Resolve<Licences>());
        In(() => exams.Start(Ada, ELicenseExamType.Drive));
        _city.Run(60);
        In(() => exams.CmdOnFinished(null!, success: true, Ada.Connection));
        _city.RunUntil(() => licences.Has(Ada, ELicense.DriverB));
        // Passing the test ends the exception for good: with the licence revoked, the same car
        // brings a star after 65 seconds.
        In(() => licences.Revoke(Ada, ELicense.DriverB)); // by an officer
        Drive(car!, seconds: 65);
        Assert.Equal(1u, Wanted.LevelOf(Ada));
    }

    /// <summary>
    /// 40 seconds in the first car and 30 in the second make 70, which is over the minute if they
    /// are added up. After a pause of 310 seconds the count begins anew, and 30 are too few.
    /// </summary>
    [Theory]
    [InlineData(10, 1u, Label = "another vehicle brings no new minute")]
    [InlineData(10, 1u, true, Label = "nor does leaving the city")]
    [InlineData(310, 0u, Label = "five quiet ones do")]
    public void Whoever_changes_cars(int pause, uint stars, bool leaves = false)
    {
        var (first, second) = (Spawn(Kettle), Spawn(Kettle));
        Sit(first);
        Drive(first, seconds: 40);
        In(() => _city.Resolve<Seating>().PutOut(Ada));
        _city.Run(pause);
        if (leaves)
        {
            _ada.Client.Disconnect();
            _city.RunUntil(() => _city.Resolve<WorldPlayers>().FindCharacter(1) is null);
            _city.Enter(1);
        }

        Sit(second);
        Drive(second, seconds: 30);
        Assert.Equal(stars, Wanted.LevelOf(Ada));
    }

    private WorldVehicle Spawn(uint model)
    {
        // In runs the delegate before it returns, so the car is set by the time it is handed back.
        WorldVehicle car = null!;
        In(() => car = _city.Resolve<WorldVehicles>().Spawn(model, Ada.Position + Vector3.UnitX * 3, Quaternion.Identity));
        return car;
    }

    /// <summary>
    /// Does both halves on the server: TryKeep reserves the driver's seat, with null for no
    /// objection, and Follow reports getting in, which otherwise a client would do.
    /// </summary>
    private void Sit(WorldVehicle car) => In(() =>
    {
        Assert.Null(_city.Resolve<Seating>().TryKeep(Ada, car, car.Config.Layout.DriverSeat));
        _city.Resolve<Seating>().Follow(Ada, EVehicleSeatState.GotIn);
    });

    private void Drive(WorldVehicle car, int seconds)
    {
        for (; seconds > 0; seconds--)
        {
            // The speed is set again before each second, so that the car counts as moving
            // throughout. Its place does not matter here.
            In(() => car.Networked.Object.Get<CarInputSync>().Server.Velocity = new(0, 0, 10));
            _city.Run(1);
        }
    }

    private void In(Action act)
    {
        using (_city.World.Host.Enter())
            act();
    }
}
