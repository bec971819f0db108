/*
 * Plays through what becomes of a prisoner in handcuffs when somebody runs, leaves the game, is
 * led, put into a car or locked up. The constructor brings in an officer on duty as character 1
 * and a prisoner as character 2, and waits until the handcuffs are on, so each test starts from
 * there. Requests go out through the clients' own network providers, while results are read from
 * the synchronised data or from the server's services. Run and Seat stage the two longer scenes,
 * flight on foot and a seat in a car. After a disconnect or a restart the fields still hold the
 * old session, so tests go on with the Citizen that Enter returns.
 */
using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.RadialMenu.ButtonHandlers;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Core.Weapon.System;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction.Mechanics.Convoy;
using Korvane.LocalWorld.Fraction.Police;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Vehicles;

namespace Korvane.LocalWorld.Tests.Fraction;

public sealed class CustodyTests : IDisposable
{
    private readonly TestCity _city = new();
    private readonly Citizen _officer, _prisoner;
    private readonly NetworkPoliceFractionProvider _police;
    private readonly IPlayer _seen; // the prisoner, as the officer sees them

    public CustodyTests()
    {
        _officer = _city.Enter(1, isOwner: false);
        _city.Say("as 1 join police 2");
        _city.Say("as 1 shift");
        _prisoner = _city.Enter(2, isOwner: false);
        _city.Run(0.5);
        _police = Body(_officer).Get<NetworkPoliceFractionProvider>();
        _seen = _officer.Client.Objects[_prisoner.Client.LocalPlayer!.NetId].Object.Get<IPlayer>();
        // Server services are called inside Host.Enter, here and in the tests below, whereas the
        // city is run outside of it.
        using (_city.World.Host.Enter())
            _city.Resolve<Wanted>().Prove(_city.Resolve<WorldPlayers>().FindCharacter(2)!); // or nobody would be cuffed on Ferry Square
        _police.HandcuffsRequest(_seen);
        _city.RunUntil(() => IsCuffed);
    }

    /// <summary>
    /// Read from the prisoner's own client, so it turns true only after the server's change has
    /// arrived there. It speaks of the session the constructor opened, not of a later one.
    /// </summary>
    private bool IsCuffed => Body(_prisoner).Get<SyncDataFromServer>().IsHandcuffed;

    public void Dispose() => _city.Dispose();

    [Theory]
    [InlineData(false, true, 2, Label = "whoever runs stays in them, and is wanted for it")]
    [InlineData(true, false, 0, Label = "whoever is left behind is free")]
    public void Handcuffs_come_off_when_the_officer_goes_away(bool isOfficerGoing, bool staysCuffed, uint stars)
    {
        // Either one covers the same 90 metres, so the distance at the end is alike and only who
        // caused it differs. The 25 seconds afterwards give the world time to judge it.
        Run(isOfficerGoing ? _officer : _prisoner);
        _city.Run(25);
        Assert.Equal((staysCuffed, stars), (IsCuffed, Body(_prisoner).Get<NetworkWantedProvider>().WantedLevel));
    }

    [Theory]
    [InlineData(false, true, 2, Label = "whoever has run away stays in them")]
    [InlineData(true, false, 0, Label = "whose officer has gone meanwhile is free, and has done nothing")]
    public void Leaving_the_game_in_handcuffs_changes_nothing(bool isOfficerGoing, bool staysCuffed, uint stars)
    {
        // The two rows differ in when the distance arises. The prisoner runs before leaving and
        // has the two stars already; the officer goes while the prisoner is out of the game.
        if (!isOfficerGoing)
        {
            Run(_prisoner);
            _city.Run(25);
        }

        _prisoner.Client.Disconnect();
        // The character stays in the world for a while after the connection has gone. Entering
        // before it is removed would not test a return.
        _city.RunUntil(() => _city.Resolve<WorldPlayers>().FindCharacter(2) is null, 60);
        if (isOfficerGoing)
            Run(_officer);
        var back = Body(_city.Enter(2, isOwner: false));
        _city.Run(25);
        Assert.Equal((staysCuffed, stars), (back.Get<SyncDataFromServer>().IsHandcuffed, back.Get<NetworkWantedProvider>().WantedLevel));
    }

    [Fact]
    public void Nobody_has_run_whose_officer_begins_at_the_station_after_the_world_was_killed()
    {
        using (_city.World.Host.Enter())
            _city.Resolve<WorldState>().Keep(_city.Resolve<WorldState>().All(HolderKind.Account)); // all else is promised with the handcuffs
        // A kill leaves out the orderly end, so the handcuffs have to come from what was stored
        // before. Both players must enter anew.
        _city.Restart(isKilled: true);
        var back = Body(_city.Enter(2, isOwner: false));
        _city.Enter(1, isOwner: false);
        // The number counts the order of entering, not the character: after the restart the
        // prisoner came first, so 2 is the officer.
        _city.Say("as 2 shift");
        // The handcuffs must first be back and come off afterwards. Checking only the end would
        // also pass if they had been lost with the kill.
        Assert.True(back.Get<SyncDataFromServer>().IsHandcuffed);
        _city.Run(25);
        Assert.Equal((false, 0u), (back.Get<SyncDataFromServer>().IsHandcuffed, back.Get<NetworkWantedProvider>().WantedLevel));
    }

    [Fact]
    public void Whoever_was_led_by_a_colleague_comes_back_to_them()
    {
        var colleague = _city.Enter(3, isOwner: false);
        _city.Say("as 3 join police 2");
        _city.Say("as 3 shift");
        _city.Run(0.5);
        // Every client has its own objects, so the colleague needs their own view of the prisoner;
        // _seen belongs to the first officer's client.
        Body(colleague).Get<NetworkPoliceFractionProvider>().ConvoyRequest(colleague.Client.Objects[_prisoner.Client.LocalPlayer!.NetId].Object.Get<IPlayer>());
        // The colleague must be leading before the first officer goes off duty, or nobody would be
        // left to answer for the prisoner.
        _city.RunUntil(() => Body(_prisoner).Get<SyncDataFromServer>().ConvoyData.State == EConvoyState.Convoyed);
        _city.Say("as 1 shift"); // who put them on goes home
        _prisoner.Client.Disconnect();
        _city.RunUntil(() => _city.Resolve<WorldPlayers>().FindCharacter(2) is null, 60);
        var heard = colleague.HearNotices();
        var back = Body(_city.Enter(2, isOwner: false));
        _city.Run(65);
        Assert.Equal((true, true), (back.Get<SyncDataFromServer>().IsHandcuffed, heard.Contains("_policeBack")));
    }

    [Fact]
    public void Two_officers_who_reach_for_the_handcuffs_at_once_want_the_same()
    {
        var colleague = _city.Enter(3, isOwner: false);
        _city.Say("as 3 join police 2");
        _city.Say("as 3 shift");
        _city.Run(0.5);
        // The prisoner starts in handcuffs. In the first round both requests mean "off", and the
        // result must be false; if each merely toggled, the second would put them on again. The
        // next round shows the same for "on".
        foreach (var isCuffed in (bool[])[false, true])
        {
            _police.HandcuffsRequest(_seen);
            Body(colleague).Get<NetworkPoliceFractionProvider>().HandcuffsRequest(colleague.Client.Objects[_prisoner.Client.LocalPlayer!.NetId].Object.Get<IPlayer>());
            _city.Run(1);
            Assert.Equal(isCuffed, IsCuffed);
        }
    }

    [Fact]
    public void A_cell_ends_handcuffs_for_good_and_nobody_gets_any_in_there()
    {
        _city.Say("prison 2 1 test");
        _city.RunUntil(() => !IsCuffed);
        // Tried while the prisoner sits in the cell. The release and the return to the game then
        // show that nothing was put on or kept for later.
        _city.Say("as 2 cuffs on");
        _city.Say("release 2");
        _city.Run(0.5);
        _prisoner.Client.Disconnect();
        _city.RunUntil(() => _city.Resolve<WorldPlayers>().FindCharacter(2) is null, 60);
        var back = _city.Enter(2, isOwner: false);
        Assert.False(Body(back).Get<SyncDataFromServer>().IsHandcuffed);
    }

    [Fact]
    public void Whoever_is_led_calls_for_no_help_and_whoever_leads_holds_no_weapon()
    {
        _city.Say("as 1 weapon 201");
        _city.RunUntil(() => Body(_officer).Get<NetworkWeaponSystem>().WeaponId != 0);
        _police.ConvoyRequest(_seen);
        _city.RunUntil(() => Body(_prisoner).Get<SyncDataFromServer>().ConvoyData.State == EConvoyState.Convoyed);
        // Both requests have to come to nothing: the prisoner stays led, and the weapon that was
        // in the officer's hands before stays away with id 0.
        Body(_prisoner).Get<NetworkCommonProvider>().RequestUnstuck();
        Body(_officer).Get<NetworkWeaponSystem>().SendSwitchWeapon();
        _city.Run(0.5);
        Assert.Equal((EConvoyState.Convoyed, 0u), (Body(_prisoner).Get<SyncDataFromServer>().ConvoyData.State, Body(_officer).Get<NetworkWeaponSystem>().WeaponId));

        // The same request a second time ends the leading. That the weapon can be drawn now shows
        // that leading was what prevented it.
        _police.ConvoyRequest(_seen);
        _city.Run(0.5);
        Body(_officer).Get<NetworkWeaponSystem>().SendSwitchWeapon();
        _city.RunUntil(() => Body(_officer).Get<NetworkWeaponSystem>().WeaponId != 0);
        _city.Say("as 1 knock"); // and nobody answers for the prisoner any more
        _city.RunUntil(() => !IsCuffed);
    }

    [Fact]
    public void An_officer_who_gets_into_a_car_lets_go_at_its_door()
    {
        _police.ConvoyRequest(_seen);
        _city.RunUntil(() => Body(_prisoner).Get<SyncDataFromServer>().ConvoyData.State == EConvoyState.Convoyed);
        var officer = _city.Resolve<WorldPlayers>().FindCharacter(1)!;
        using (_city.World.Host.Enter())
        {
            var car = _city.Resolve<WorldVehicles>().Spawn(2, officer.Position + Vector3.UnitX * 2, Quaternion.Identity);
            // TryKeep returns null when nothing speaks against the seat. It merely reserves it:
            // the officer has not got in yet, and the prisoner has to be let go at this point
            // already.
            Assert.Null(_city.Resolve<Seating>().TryKeep(officer, car, car.Config.Layout.DriverSeat));
        }

        _city.RunUntil(() => Body(_prisoner).Get<SyncDataFromServer>().ConvoyData.State == EConvoyState.Handcuffed);
    }

    /// <summary>
    /// Both words end the leading from outside, one through the prisoner and one through the
    /// officer. Only the second brings the officer a notice.
    /// </summary>
    [Theory]
    [InlineData("as 2 cuffs on", false)]
    [InlineData("as 1 dealer cars_1", true, Label = "an officer who goes where nobody comes along reads it")]
    public void Whoever_is_led_no_more_is_let_go_by_both(string word, bool isTold)
    {
        _police.ConvoyRequest(_seen);
        _city.RunUntil(() => Body(_prisoner).Get<SyncDataFromServer>().ConvoyData.State == EConvoyState.Convoyed);
        var heard = _officer.HearNotices();
        _city.Say(word);
        _city.Run(0.5);
        // Both ends are compared, because an officer left in Convoyed would still count as leading
        // somebody who is free to go.
        Assert.Equal((EConvoyState.Idle, EConvoyState.Handcuffed),
            (Body(_officer).Get<SyncDataFromServer>().ConvoyData.State, Body(_prisoner).Get<SyncDataFromServer>().ConvoyData.State));
        Assert.Equal(isTold, heard.Contains("_policeLetGo"));
    }

    [Fact]
    public void An_officer_is_told_when_the_prisoner_leaves_the_game()
    {
        _police.ConvoyRequest(_seen);
        _city.RunUntil(() => Body(_prisoner).Get<SyncDataFromServer>().ConvoyData.State == EConvoyState.Convoyed);
        var heard = _officer.HearNotices();
        _prisoner.Client.Disconnect();
        _city.RunUntil(() => heard.Contains("_policeGone"));
    }

    [Fact]
    public void Only_an_officer_gets_a_prisoner_out_of_a_car_that_nobody_has_a_key_to()
    {
        var friend = _city.Enter(3, isOwner: false);
        var (seating, prisoner) = (_city.Resolve<Seating>(), _city.Resolve<WorldPlayers>().FindCharacter(2)!);
        var (car, own) = (Seat(prisoner), Body(_prisoner).Get<NetworkVehicleInteractionProvider>());
        // Three ways out are tried that must fail: getting out oneself, asking to be unstuck, and
        // a friend who is no officer. The officer then sends the very request the friend sent, so
        // the difference lies in who asks.
        own.SendInteraction(EVehicleSeatState.GotOut);
        Body(_prisoner).Get<NetworkCommonProvider>().RequestUnstuck();
        Body(friend).Get<NetworkVehicleInteractionProvider>().RequestPutOutHandcuffed(car.NetId, prisoner.Object!.NetId);
        _city.Run(0.5);
        Assert.True(seating.IsSeated(prisoner));

        Body(_officer).Get<NetworkVehicleInteractionProvider>().RequestPutOutHandcuffed(car.NetId, prisoner.Object!.NetId);
        _city.RunUntil(() => !seating.IsSeated(prisoner));
        // Out of the car does not mean out of the handcuffs.
        Assert.True(_city.Resolve<Custody>().IsCuffed(prisoner));
    }

    [Fact]
    public void Whoever_is_locked_up_while_an_officer_opens_the_car_stays_in_the_cell()
    {
        _police.ConvoyRequest(_seen);
        _city.RunUntil(() => Body(_prisoner).Get<SyncDataFromServer>().ConvoyData.State == EConvoyState.Convoyed);
        var (officer, prisoner) = (_city.Resolve<WorldPlayers>().FindCharacter(1)!, _city.Resolve<WorldPlayers>().FindCharacter(2)!);
        WorldVehicle car;
        using (_city.World.Host.Enter())
            car = _city.Resolve<WorldVehicles>().Spawn(2, officer.Position + Vector3.UnitX * 2, Quaternion.Identity);
        _city.Run(0.3);
        Body(_officer).Get<NetworkVehicleInteractionProvider>().RequestPoliceAction(car.NetId, EVehiclePoliceRadialMenuButtonType.PutIn);
        // The state falls from Convoyed to Handcuffed once the officer has begun to put the
        // prisoner in. The cell has to come in just then, so the waiting must not be longer.
        _city.RunUntil(() => Body(_prisoner).Get<SyncDataFromServer>().ConvoyData.State == EConvoyState.Handcuffed);
        _city.Say("prison 2 1 test");
        _city.Run(1);
        Assert.False(_city.Resolve<Seating>().TryGetRide(prisoner, out _, out _));
    }

    [Fact]
    public void Nobody_is_wanted_for_being_driven_away()
    {
        var prisoner = _city.Resolve<WorldPlayers>().FindCharacter(2)!;
        var car = Seat(prisoner);
        // The car is moved on the server, and the prisoner sits in it. Those 90 metres are as many
        // as Run covers, where they bring two stars.
        using (_city.World.Host.Enter())
            car.Networked.Object.Transform.Position += Vector3.UnitZ * 90;
        _city.Run(25);
        Assert.Equal((true, 0u), (IsCuffed, Body(_prisoner).Get<NetworkWantedProvider>().WantedLevel));
        // Proves that the prisoner really was carried off; a car that stayed where it was would
        // pass the check above as well.
        Assert.True(Vector3.Distance(prisoner.Position, _city.Resolve<WorldPlayers>().FindCharacter(1)!.Position) > 80);
    }

    /// <summary>Out of the other one's sight.</summary>
    private void Run(Citizen who)
    {
        // Steps of 0.7 metres every tenth of a second make 7 metres a second. The loop takes 129
        // steps, which is 90.3 metres in about 13 seconds. One jump would be no run, and the
        // height follows the land so that the body stays just above it.
        const float Sprint = 7;
        var (body, land) = (Body(who).Transform, SharedCity.GetPlanAsync().Result.Terrain);
        for (var metres = 0f; metres < 90; metres += Sprint / 10)
        {
            var place = body.Position + Vector3.UnitZ * (Sprint / 10);
            body.Position = place with { Y = land.LandAt(new(place.X, place.Z)) + 0.2f };
            _city.Run(0.1);
        }
    }

    /// <summary>Beside the driver of a car that nobody has a key to.</summary>
    private WorldVehicle Seat(WorldPlayer prisoner)
    {
        // Needs a city in which the prisoner is in handcuffs and near enough to the spawned car.
        // The server assigns the seat, then the prisoner's client reports GotIn, and the method
        // returns when the server counts them as seated.
        var seating = _city.Resolve<Seating>();
        WorldVehicle car;
        using (_city.World.Host.Enter())
        {
            car = _city.Resolve<WorldVehicles>().Spawn(2, prisoner.Position + Vector3.UnitX * 3, Quaternion.Identity);
            Assert.True(seating.TryPutIn(prisoner, car, seating.FindPassengerSeat(car, prisoner)!.Value));
        }

        _city.Run(0.3);
        Body(_prisoner).Get<NetworkVehicleInteractionProvider>().SendInteraction(EVehicleSeatState.GotIn);
        _city.RunUntil(() => seating.IsSeated(prisoner));
        return car;
    }

    private static Quillon.GameObject Body(Citizen who) => who.Client.LocalPlayer!.Object;
}
