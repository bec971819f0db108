/*
 * Walks through the entries of the radial menus by key and checks that the list of them has no
 * gaps. Ways holds the paths by role; one test compares it with the configured rings, and the
 * others bring a visitor into a role and hand its paths to a RingTrial, which knows who acts, whom
 * it concerns and, where needed, which Car. Place, faction and company are arranged before each
 * trial, because a ring depends on them. The order of paths matters too, since an entry such as
 * the cuffs changes what the next one meets.
 */
using System.Numerics;
using Autofac;
using Korvane.Content.RadialMenu;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.RadialMenu.ButtonHandlers;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Meta.Quest;
using Korvane.Game.Meta.RealEstate;
using Korvane.Game.UI.RadialMenu;
using Korvane.LocalWorld.Vehicles;
using Quillon.Interface;
using Quillon.Maths;

namespace Korvane.Scenarios.Visiting;

/// <summary>Every entry of every ring, with keys alone. Whoever adds one says here how it is reached.</summary>
public sealed class RingEntryTests(ITestOutputHelper output)
{
    /// <summary>By what one is, stands before or sits in: the key that opens the ring, and an entry for each ring on the way. A star is one that the game makes up, such as a seat.</summary>
    private static readonly Dictionary<string, string[]> Ways = new()
    {
        ["anybody"] = ["tab _ringBag", "tab _ringPhone", "tab _ringQuests", "tab _ringDocuments", "tab _ringStuck", "tab _ringGestures _ringAllGestures", "tab _ringGestures *"],
        ["guest"] = ["tab _ringHouse"],
        ["media 5"] = ["tab _ringFaction", "tab _ringAdverts"],
        ["gang2 2"] = ["tab _ringCapture"],
        ["medic 5"] = ["tab _ringMedicCalls"],
        ["police 5"] = ["tab _ringTablet"],
        ["army 5"] = ["tab _ringGuardStart", "tab _ringGuardCancel"],
        ["guard, in the tests of duties"] = ["tab _ringReport", "tab _ringGuardLeave"],
        ["soldier beside a friend"] = ["x _ringShowDocuments", "x _ringFriend", "x _ringTrade _ringSwap", "x _ringTrade _ringCash100", "x _ringTrade _ringCash250",
            "x _ringTrade _ringCash500", "x _ringTrade _ringCash1000", "x _ringMask", "x _ringCuffs", "x _ringSearch", "x _ringOfficerCard", "x _ringConvoy", "x _ringConvoy", "x _ringUncuff"],
        ["medic beside a friend"] = ["x _ringMedic _ringPill", "x _ringFaction _ringInvite"],
        ["medic beside a colleague"] = ["x _ringFaction _ringDismiss"],
        ["medic beside a patient"] = ["x _ringRevive"],
        ["officer beside a friend"] = ["x _ringPolice _ringTicket", "x _ringPolice _ringMask", "x _ringPolice _ringLicence", "x _ringPolice _ringOfficerCard",
            "x _ringPolice _ringWanted", "x _ringPolice _ringClearWanted", "x _ringPolice _ringCuffs", "x _ringPolice _ringSearch", "x _ringPolice _ringArrest",
            "x _ringPolice _ringConvoy"],
        ["heir"] = ["e _ringBootOpen"],
        ["owner"] = ["x _ringPapers", "x _ringHood", "x _ringRepair", "x _ringRefuel", "x _ringBoot", "x _ringBootOpen", "x _ringSell", "x _ringLock"],
        ["anybody beside a lying car"] = ["x _ringUpright"],
        ["driver"] = ["x _ringLock", "x _ringLights", "x _ringHazard", "x _ringDrift", "x _ringPapers", "x _ringTaxi", "x _tuneTitle", "x _ringSeats * _ringSwap",
            "x _ringSeats * _ringCash100", "x _ringSeats * _ringCash250", "x _ringSeats * _ringCash500", "x _ringSeats * _ringCash1000", "x _ringSeats * _ringThrowOut"],
        ["officer at the wheel"] = ["x _ringSiren"],
        ["officer beside the car"] = ["x _ringShift"],
        ["officer with a prisoner"] = ["x _ringPolice _ringPutIn"],
        ["officer with two prisoners"] = ["x _ringPolice _ringTakeOut *"],
        ["officer who arrives"] = ["x _ringPolice _ringTakeOut"],
    };

    [Fact]
    public void No_entry_is_left_out()
    {
        // Drops the opening key and counts every entry on the way. "x _ringTrade _ringSwap" and "x
        // _ringSeats * _ringSwap" together count _ringSwap twice.
        var tried = Ways.Values.SelectMany(static ways => ways).SelectMany(static way => way.Split(' ').Skip(1)).CountBy(static entry => entry).ToDictionary();

        // What these two offer stands on other screens and rings, so no key opens them.
        var forgotten = Rings.Config.Configs
            .Where(static ring => ring.Key != typeof(FractionRadialMenuButtonsHandler) && ring.Key != typeof(SubDocsRadialMenuButtonsHandler))
            .SelectMany(static ring => ring.Value.Buttons.Concat(ring.Value.DynamicButtons)).CountBy(static button => button.LocalizationKey)
            .Where(entry => tried.GetValueOrDefault(entry.Key) < entry.Value).Select(static entry => entry.Key);
        // Numbers are compared, not just names: a key that stands on two rings must be tried
        // twice. One that is missing from Ways counts as 0, and 0 < 1 reports it. Trying an entry
        // more often than needed does no harm.
        Assert.Empty(forgotten);
    }

    [Fact]
    public void All_about_oneself_answers()
    {
        using var visit = Begin();
        // The visitor stands in for the other person as well, since these rings concern nobody
        // else.
        var rings = new RingTrial(visit, visit, output.WriteLine);
        rings.Try(Ways["anybody"]);
        visit.Say("house 1");
        visit.Click("_homeLook");
        // The guest's entry is about the house one is in, so it is tried only after the visitor
        // has got inside.
        visit.RunUntil(() => visit.Get<RealEstateService>().IsInside);
        rings.Try(Ways["guest"]);

        GoTo(visit, "shop_1");
        // Each text serves both as the command's argument and as the key in Ways, so the two must
        // be spelt alike.
        foreach (var faction in (string[])["media 5", "gang2 2", "medic 5", "police 5", "army 5"])
        {
            Join(visit, faction);
            rings.Try(Ways[faction]);
        }
    }

    [Fact]
    public void All_about_somebody_else_answers()
    {
        using var visit = Begin();
        using var friend = new Visit(visit);
        friend.Enter();
        var rings = new RingTrial(visit, friend, output.WriteLine);
        Join(visit, "army 5");
        GoTo(visit, "shop_1"); // nobody innocent is cuffed on Ferry Square
        rings.Meet();
        rings.Try(Ways["soldier beside a friend"]);

        Join(visit, "medic 5");
        rings.Try(Ways["medic beside a friend"]);
        // Now that both are in the same faction, the ring has a colleague to dismiss instead of
        // somebody to invite.
        friend.Say("join medic 1");
        rings.Try(Ways["medic beside a colleague"]);
        friend.Say("knock");
        friend.RunUntil(() => friend.Player!.SyncDataFromServer.IsKnocked);
        rings.Try(Ways["medic beside a patient"]);
        // Gets the friend up by command whatever the trial has done, because the officer's entries
        // that follow are for somebody on their feet.
        friend.Say("revive");
        friend.RunUntil(() => !friend.Player!.SyncDataFromServer.IsKnocked);

        Join(visit, "police 5");
        rings.Meet();
        rings.Try(Ways["officer beside a friend"]);
    }

    [Fact]
    public void All_about_the_own_car_answers()
    {
        using var visit = Begin();
        using var friend = new Visit(visit);
        friend.Enter();
        var rings = new RingTrial(visit, friend, output.WriteLine);
        visit.Say("quest kettle");
        var owned = visit.Player!.NetworkProviders.Get<INetworkVehicleOwnershipProvider>()!;
        // Both lists arrive from the world in their own time, and the first parking place is read
        // right after this.
        visit.RunUntil(() => owned.VehiclesSyncData.Count > 0 && owned.ParkingLotSyncData.Count > 0);
        var lot = owned.ParkingLotSyncData[0].Point.Position;
        GoTo(visit, FormattableString.Invariant($"{lot.X:0.0} {lot.Z:0.0}"));
        // The marker is looked for only after the jump to the parking place, and its position is
        // needed for the run.
        visit.RunUntil(() => visit.Host.Scenes.Find<StartQuestCarTriggerMarker>() is not null);
        visit.RunTo(visit.Host.Scenes.Find<StartQuestCarTriggerMarker>()!.Transform.Position);
        visit.See("_questBoot");
        rings.Try(Ways["heir"]);

        // Other cars may stand about; the player's own is the one whose id is in the ownership
        // data.
        rings.Car = visit.Host.Scenes.FindAll<Car>().First(car => owned.TryGetVehicleSyncData(car.NetworkVehicle.Id, out _));
        rings.Try(Ways["owner"]);
        rings.Meet();
        // The visitor boards first and the friend second, as the driver's entries need the visitor
        // at the wheel and somebody in another seat.
        Board(visit, rings.Car);
        // Each client has its own object for the same car, so the friend's is found by the network
        // id they share.
        Board(friend, friend.Host.Scenes.FindAll<Car>().First(car => car.NetworkVehicle.NetId == rings.Car.NetworkVehicle.NetId));
        visit.Say("job taxi");
        visit.Read();
        visit.Hands.Key("x");
        visit.ChooseOnRing("_ringSeats");
        // The star stands for the seat, whose label the game makes up while running.
        visit.ChooseOnRing("*");
        var name = visit.Get<NicknamesService>().GetNicknameByOrderedId(friend.Player!.OrderedPlayerId, forChat: false);
        Assert.Contains(visit.Hands.Interface.Canvases.OfType<RadialMenuView>().Single().Object.FindAllInChildren<Label>(), label => label.Text == name); // who gets the money
        // Puts the ring away again, so that the trial starts with none open.
        visit.Hands.Key("x");
        rings.Try(Ways["driver"]);
    }

    [Fact]
    public void Somebody_elses_car_is_put_on_its_wheels()
    {
        using var visit = Begin();
        var rings = new RingTrial(visit, visit, output.WriteLine);
        // Spawned 1.4 up and tilted by 115 degrees, so that it comes to lie instead of standing on
        // its wheels.
        using (visit.World.Enter())
            visit.World.Scopes.Newest.Resolve<WorldVehicles>().Spawn(2, visit.Player!.Position + visit.Player.Forward * 5 + Vector3.UnitY * 1.4f, Rotations.FromEuler(0, 30, 115));
        // Up.Y is 1 for a car on level wheels and about -0.42 at a tilt of 115 degrees. Below 0.4
        // means tilted by more than about 66 degrees.
        visit.RunUntil(() => visit.Host.Scenes.FindAll<Car>().Any(static car => car.Transform.Up.Y < 0.4f));
        rings.Car = visit.Host.Scenes.FindAll<Car>().First(static car => car.Transform.Up.Y < 0.4f);
        rings.Look(rings.Car);
        rings.Try(Ways["anybody beside a lying car"]);
        // At least 0.9 leaves room for a slope of about 26 degrees.
        Assert.InRange(rings.Car.Transform.Up.Y, 0.9f, 1);
    }

    [Fact]
    public void All_about_a_police_car_answers()
    {
        using var visit = Begin();
        using var friend = new Visit(visit);
        friend.Enter();
        var rings = new RingTrial(visit, friend, output.WriteLine);
        Join(visit, "police 5");
        visit.Say("drive 203");
        visit.RunUntil(() => visit.Get<IVehicleInteractionService>().InVehicle);
        visit.Say("fleet");
        rings.Car = (Car)visit.Get<IVehicleInteractionService>().Vehicle!;
        rings.Try(Ways["officer at the wheel"]);
        visit.Hands.Key("f");
        visit.RunUntil(() => visit.Get<IVehicleInteractionService>() is { InVehicle: false, IsInTransition: false });
        // These entries are for an officer on foot, hence the wait above until the getting out is
        // over.
        rings.Try(Ways["officer beside the car"]);

        using var second = new Visit(visit);
        second.Enter();
        Visit[] prisoners = [friend, second];
        foreach (var prisoner in prisoners)
        {
            // A trial is about one person, so each prisoner gets their own, with the same car.
            var each = new RingTrial(visit, prisoner, output.WriteLine) { Car = rings.Car };
            prisoner.Say("stars 1"); // or nobody would be cuffed so near to Ferry Square
            each.Meet();
            // Only these two of the officer's entries are used, in this order: the prisoner is
            // cuffed, then led, and only then can be put in.
            each.Try("x _ringPolice _ringCuffs");
            each.Try("x _ringPolice _ringConvoy");
            each.Look(rings.Car);
            each.Try(Ways["officer with a prisoner"]);
            // The next prisoner's turn comes only when this one sits, or the car wouldn't hold two
            // afterwards.
            visit.RunUntil(() => prisoner.Get<IVehicleInteractionService>() is { InVehicle: true, IsInTransition: false });
        }

        rings.Look(rings.Car);
        rings.Try(Ways["officer with two prisoners"]);
        // With two inside, the star picks which one gets out, and exactly one must remain. With
        // that one left, the entry needs no further choice.
        visit.RunUntil(() => prisoners.Count(static prisoner => prisoner.Get<IVehicleInteractionService>().InVehicle) == 1);
        rings.Look(rings.Car);
        rings.Try(Ways["officer who arrives"]);
        visit.RunUntil(() => !prisoners.Any(static prisoner => prisoner.Get<IVehicleInteractionService>().InVehicle));
    }

    /// <summary>
    /// The caller owns the visit and disposes of it. The four seconds let the arrival pass before
    /// anything is tried.
    /// </summary>
    private static Visit Begin()
    {
        var visit = new Visit();
        visit.Enter();
        visit.Run(4);
        return visit;
    }

    /// <summary>
    /// The place goes into the command as it is, so it may be a name such as "shop_1" or two
    /// coordinates with a space between.
    /// </summary>
    private static void GoTo(Visit visit, string place)
    {
        visit.Say($"tp {place}");
        visit.Run(1);
        visit.Read();
    }

    /// <summary>
    /// Joining alone doesn't put anybody on duty; the shift has to be started as well.
    /// </summary>
    private static void Join(Visit visit, string faction)
    {
        visit.Say($"join {faction}");
        visit.Say("shift");
        visit.Run(1);
    }

    private static void Board(Visit who, Car car)
    {
        // Runs to a point 2.2 from the car's middle, on the side where the player already is: from
        // 10 to its east, that is 2.2 to its east.
        who.RunTo(car.Transform.Position + Vector3.Normalize(who.Player!.Position - car.Transform.Position) * 2.2f);
        who.See("_offerBoard");
        who.Hands.Key("f");
        // Waits for the end of the getting in, so that the next key reaches somebody who is
        // seated.
        who.RunUntil(() => who.Get<IVehicleInteractionService>() is { InVehicle: true, IsInTransition: false });
    }
}
