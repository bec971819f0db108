/*
 * Each test gets its own TestCity with character 1 inside and plays the client's part: it moves
 * the body, presses trigger points and says commands, then lets the city run and looks at what
 * came back. A teleport needs an answer from the client, which Arrive gives by moving the body and
 * calling TeleportEnded. Arrive hangs on the provider of one particular client, so a test that
 * lets Ada enter again has to subscribe it again. The helpers at the end read what a client sees,
 * not the world's own state.
 */
using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.Game.Core.Data;
using Korvane.Game.Core.SkySystem;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Core.Triggers;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.Meta.ExitMarker;
using Korvane.LocalWorld.Fair;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.Plan;

namespace Korvane.LocalWorld.Tests;

/// <summary>What the world does with somebody who walks about and presses things.</summary>
public sealed class CityLifeTests : IDisposable
{
    private readonly TestCity _city = new();
    private Citizen _ada;

    public CityLifeTests()
    {
        // Has to come first, because Common is looked up on the local player of _ada.
        _ada = _city.Enter(1);
        // The client's half of a teleport, without screens and streaming.
        Common.TeleportStarted += Arrive;
    }

    /// <summary>
    /// Looked up at each use, so it follows _ada when she enters again. Handlers added to the
    /// earlier provider do not come along.
    /// </summary>
    private NetworkCommonProvider Common => Part<NetworkCommonProvider>();

    public void Dispose() => _city.Dispose();

    [Fact]
    public void A_door_leads_into_a_room_and_out_again()
    {
        WalkTo(DoorOf("shop_1") + new Vector3(30, 0, 0));
        var shop = FindPoint("door_shop_1");
        shop.CmdTriggered(); // from too far away
        _city.Run(0.3);
        Assert.True(string.IsNullOrEmpty(Common.CurrentInterior.SceneName));

        // Subscribed before the door is pressed, so that the trigger of the room is not missed.
        // Triggers with another id leave the variable as it was.
        TriggerNetworkData? wayOut = null;
        Part<NetworkTriggerPointDetector>().TriggerAdded += trigger => wayOut = trigger.Id == Doorways.WayOut ? trigger : wayOut;
        WalkTo(shop.Transform.Position);
        shop.CmdTriggered();
        _city.RunUntil(() => wayOut is not null && Common.CurrentInterior.SceneName is not null);
        Assert.Equal(("Interior Grocery", shop.Transform.Position), (Common.CurrentInterior.SceneName, Common.CurrentInterior.SpawnPosition));

        Common.RequestUnstuck(); // the way out stays
        _city.Run(1);
        WalkTo(wayOut!.Value.Position);
        // Moving the body by hand does not report the entry, so the test does it with the id of
        // the trigger.
        Part<NetworkTriggerPointDetector>().TriggerEntered(wayOut.Value.Id);
        _city.RunUntil(() => string.IsNullOrEmpty(Common.CurrentInterior.SceneName));
        Assert.Equal(shop.Transform.Position, _ada.Client.LocalPlayer!.Object.Transform.Position);
    }

    [Fact]
    public void The_pond_of_the_fair_takes_nobody_away_from_an_officer()
    {
        // The point has to be near enough to be pressed, otherwise the refusal would prove nothing
        // about the handcuffs.
        WalkTo(_city.Resolve<FairShows>().PlaceOf(BoothKind.Pond));
        var (pond, isSent) = (FindPoint("fair_Pond"), false);
        // Comes on top of Arrive, so the teleport is still carried out and confirmed while the
        // flag notes it.
        Common.TeleportStarted += (_, _) => isSent = true;
        _city.Say("cuffs on");
        pond.CmdTriggered();
        _city.Run(1);
        Assert.False(isSent);

        // The same press now works, which shows that only the handcuffs stood in its way.
        _city.Say("cuffs off");
        pond.CmdTriggered();
        _city.RunUntil(() => isSent);
    }

    [Fact]
    public void Jail_ends_by_itself_and_nobody_digs_a_way_out()
    {
        _city.Say("jail 5 Too loud");
        _city.RunUntil(() => Common.Demorgan.IsActive && Common.CurrentInterior.SceneName == "Interior Jail");
        Assert.Equal("Too loud", Common.Demorgan.Reason);

        Common.RequestUnstuck();
        _city.Run(1);
        Assert.Equal("Interior Jail", Common.CurrentInterior.SceneName);

        _ada.Client.Disconnect(); // that shortens nothing
        _city.Run(10);
        // The new client has a new provider, so Arrive must be added once more, or nobody would
        // answer the teleport into the cell.
        _ada = _city.Enter(1);
        Common.TeleportStarted += Arrive;
        // One second is all she gets here: the jail has to take her back at once.
        _city.RunUntil(() => Common.Demorgan.IsActive && Common.CurrentInterior.SceneName == "Interior Jail", seconds: 1);
        _city.RunUntil(() => !Common.Demorgan.IsActive && string.IsNullOrEmpty(Common.CurrentInterior.SceneName));
    }

    [Fact]
    public void A_car_that_is_stuck_in_a_square_comes_to_the_kerb_with_its_driver()
    {
        // Starts 12 beside the fountain. The plan is flat, so its Y is the Z of the world.
        WalkTo(new(FerrySquare.Fountain.X + 12, 4, FerrySquare.Fountain.Y));
        PointData? goal = null;
        var isDriver = false;
        Common.TeleportStarted += (target, withVehicle) => (goal, isDriver) = (target, withVehicle);
        _city.Say("drive saffron");
        _city.Run(1);

        Common.RequestUnstuck();
        _city.RunUntil(() => goal is not null);

        Assert.True(isDriver);
        // Measured on the ground, without the height. The car began 12 from the fountain, so a
        // distance of at least 30 proves that it was brought outward, and 300 keeps it in the
        // neighbourhood.
        Assert.InRange(Vector2.Distance(new(goal!.Value.Position.X, goal.Value.Position.Z), FerrySquare.Fountain), 30, 300);
    }

    [Fact]
    public void Everybody_sees_the_same_sun_and_where_somebody_left()
    {
        var tom = _city.Enter(2);
        _city.Say("time 0.75");
        _city.Run(1.5);
        Assert.All([_ada, tom], citizen => Assert.Equal(0.75f, Find<SkySystem>(citizen).Time, 0.01f));

        var known = _city.Resolve<ICharacterBook>().Find(2)!;
        // An impossible old date, so that whatever is written on leaving can be told from it.
        known.LastSeen = DateTime.UnixEpoch;
        tom.Client.Disconnect();
        _city.RunUntil(IsMarked);
        Assert.Equal("2", Find<NetworkExitMarker>(_ada).LabelParams[0]);
        Assert.NotEqual(DateTime.UnixEpoch, known.LastSeen); // it counts until they left

        _city.Enter(2);
        _city.RunUntil(() => !IsMarked());

        // Asks only what Ada's client sees, so it serves for the marker's coming as well as for
        // its going.
        bool IsMarked() => _ada.Client.Objects.Values.Any(static seen => seen.Object.Find<NetworkExitMarker>() is not null);
    }

    [Fact]
    public void A_clock_that_stands_tells_a_time_only_when_somebody_sets_it()
    {
        var (sky, told) = (Find<SkySystem>(_ada), new List<float>());
        _city.Run(0.5);
        // The short run after this lets times already under way arrive before the list starts to
        // count.
        sky.CmdSetAutomaticTime(false);
        _city.Run(0.1);
        sky.TimeChanged += told.Add;
        _city.Run(3);
        Assert.Empty(told);

        sky.CmdSetTime(0.25f);
        _city.Run(0.5);
        Assert.Equal([0.25f], told);
        sky.CmdSetAutomaticTime(true);
        _city.Run(3);
        // The list already holds the 0.25 from above, so three seconds of the running clock may
        // add two to four times.
        Assert.InRange(told.Count, 3, 5);
    }

    /// <summary>The date is saved, and no word takes it back.</summary>
    [Theory]
    [InlineData("day 1e12")]
    [InlineData("day -1e12")]
    public void A_mistyped_speed_takes_nobody_to_the_last_year_there_is(string word)
    {
        _city.Say(word);
        _city.Run(1);
        _city.Say("day 60");
        var before = _city.Resolve<CityClock>().Now;
        _city.Run(1);
        // At speed 60 one second of running moves the city's clock by about 60 seconds. A clock
        // already pushed to the end of the calendar could not do that.
        Assert.Equal(60, (_city.Resolve<CityClock>().Now - before).TotalSeconds, tolerance: 5);
    }

    /// <summary>
    /// Takes the first match in what this client sees and throws when there is none, so the object
    /// must have arrived before.
    /// </summary>
    private static T Find<T>(Citizen citizen) where T : class =>
        citizen.Client.Objects.Values.Select(seen => seen.Object.Find<T>()).First(found => found is not null)!;

    private static Vector3 DoorOf(string place) => SharedCity.GetPlanAsync().Result.StepOf(Places.Named(place));

    private T Part<T>() where T : class => _ada.Client.LocalPlayer!.Object.FindInChildren<T>()!;

    /// <summary>
    /// Waits until the client sees a point with this id, so whoever calls it should have walked
    /// near enough first.
    /// </summary>
    private NetworkTriggerPoint FindPoint(string id)
    {
        NetworkTriggerPoint? point = null;
        _city.RunUntil(() => (point = _ada.Client.Objects.Values.Select(seen => seen.Object.Find<NetworkTriggerPoint>())
            .FirstOrDefault(found => found?.Id == id)) is not null);
        return point!;
    }

    /// <summary>
    /// Sets the position in one step, then gives the world a second to notice it before the next
    /// press.
    /// </summary>
    private void WalkTo(Vector3 place)
    {
        _ada.Client.LocalPlayer!.Object.Transform.Position = place;
        _city.Run(1);
    }

    /// <summary>
    /// The body is put in place before the end is reported. Only the body moves; a vehicle that
    /// should come along is not moved here.
    /// </summary>
    private void Arrive(PointData goal, bool withVehicle)
    {
        _ada.Client.LocalPlayer!.Object.Transform.SetPose(goal.Position, goal.Rotation);
        Common.TeleportEnded();
    }
}
