/*
 * Plays police work through simulated clients: one Visit per player, commands for the set-up, keys
 * and clicks for what is tested. Begin puts an officer on duty beside a parked police car, Do
 * picks one entry of the police ring, and the tests then wait until the synced player data shows
 * the result. The steps build on one another: cuffs come before the convoy, and the convoy before
 * the arrest. A second Visit made from the first joins the same world, so that what one player
 * does can be checked on the other's client.
 */
using System.Numerics;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction.Mechanics.Convoy;
using Korvane.Game.Meta.Players;
using Korvane.Game.UI.Wanted;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon;
using Quillon.Interface;
using Quillon.Physics;

namespace Korvane.Scenarios.Visiting;

public sealed class PoliceTests
{
    [Fact]
    public void An_officer_has_a_suspect_in_hand_and_sends_him_to_jail()
    {
        using var officer = new Visit();
        officer.Enter();
        Begin(officer);
        officer.Say("suspect");
        Do(officer, "_ringCuffs");
        // SuspectOf is asked anew on each pass, and the pattern is false for null, so this waits
        // both for somebody to be near and for the cuffs.
        officer.RunUntil(() => SuspectOf(officer) is { SyncDataFromServer.IsHandcuffed: true });
        var suspect = SuspectOf(officer)!;

        Do(officer, "_ringSearch");
        officer.Click("_searchSeize");
        Do(officer, "_ringConvoy");
        officer.RunUntil(() => suspect.SyncDataFromServer.IsConvoyed);
        Walk(officer, 2);
        Assert.InRange(Vector3.Distance(suspect.Position, officer.Player!.Position), 0.3f, 0.9f);
        var wall = PutWallBefore(officer);
        officer.Run(1);
        // The dot product is how far the suspect stands ahead of the officer, negative when
        // behind. The wall's near face is at 0.55 - 0.05 = 0.5, so at most 0.3 means the suspect
        // was kept on the officer's side of it.
        Assert.InRange(Vector3.Dot(suspect.Position - officer.Player.Position, officer.Player.Forward), -0.7f, 0.3f);
        wall.Destroy();

        Do(officer, "_ringArrest");
        officer.Click("_arrestDo");
        // Both ends of the convoy must be settled, the suspect's and the officer's, before the
        // officer turns to the tablet.
        officer.RunUntil(() => suspect.SyncDataFromServer.IsArrested && !officer.Player!.SyncDataFromServer.IsConvoyer);

        officer.Hands.Key("tab");
        officer.ChooseOnRing("_ringTablet");
        officer.See("_tabletTitle");
        officer.Say("join none"); // and the shift is over
        officer.RunUntil(() => officer.Hands.Find("_tabletTitle") is null);
    }

    [Fact]
    public void Two_players_end_a_chase_in_a_cell()
    {
        using var officer = new Visit();
        officer.Enter();
        Begin(officer);
        using var thief = new Visit(officer);
        thief.Enter();
        var meeting = officer.Player!.Position + officer.Player.Forward * 6;
        // The invariant culture keeps a decimal point in the numbers; a decimal comma would change
        // what the command reads.
        thief.Say(FormattableString.Invariant($"tp {meeting.X} {meeting.Z}"));
        thief.RunUntil(() => Vector3.Distance(thief.Player!.Position, meeting) < 2);
        officer.RunTo(thief.Player!.Position);
        thief.Say("stars 1"); // nobody innocent is cuffed on Ferry Square

        Do(officer, "_ringWanted");
        officer.See("_wantedWho");
        officer.Read();
        // The parentheses make the number exact: id 1 finds "(1)" but not "(12)".
        officer.Hands.Click(officer.Host.Scenes.Find<WantedGiveView>()!.Object.FindAllInChildren<Label>().Find(label => label.Text.Contains($"({thief.Player.OrderedPlayerId})"))!);
        officer.Click("_lawGroup3");
        officer.Click("_law7");
        // The officer clicks, but the thief's own client is asked, so the level must have
        // travelled through the world.
        thief.RunUntil(() => thief.Player.NetworkProviders.Get<INetworkWantedProvider>()!.WantedLevel == 3);
        Do(officer, "_ringCuffs");
        thief.RunUntil(() => thief.Player.SyncDataFromServer.IsHandcuffed);
        Do(officer, "_ringConvoy");
        Walk(officer, 1);
        // Each position is read from its own player's client, and the upper limit leaves more room
        // than the 0.9 for the suspect.
        Assert.InRange(Vector3.Distance(thief.Player.Position, officer.Player.Position), 0.3f, 1.5f);

        Do(officer, "_ringSearch");
        officer.Click("_searchPapers");
        officer.Run(1);
        officer.Hands.Key("escape");
        Do(officer, "_ringArrest");
        officer.Click("_arrestDo");
        thief.See("_demorganTitle");
        Assert.Equal(EConvoyState.Arrested, thief.Player.SyncDataFromServer.ConvoyData.State);
        officer.Say($"release {thief.Player.OrderedPlayerId}");
        // Release has two parts: the convoy state goes back to idle, and the player is in no
        // interior scene any more.
        thief.RunUntil(() => thief.Player.SyncDataFromServer.ConvoyData.State == EConvoyState.Idle
            && string.IsNullOrEmpty(thief.Player.NetworkProviders.Get<INetworkCommonProvider>()!.CurrentInterior.SceneName));
    }

    [Fact]
    public void Escape_refuses_no_ticket_that_has_come_up_over_the_phone()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Read();
        visit.Hands.Key("p");
        visit.Run(1);
        // The ticket is sent from the world's side, inside its own scope, to the one player there
        // is.
        using (visit.World.Enter())
            visit.World.Scopes.Newest.Resolve<WorldPlayers>().All[0].Get<NetworkPoliceFractionProvider>().NotifyCitizenAboutTicket(new("Whistling", 200, 0, 0, ""));
        visit.RunUntil(() => visit.Reads("Whistling"));
        visit.Read();
        visit.Hands.Key("escape");
        visit.Run(1);
        Assert.True(visit.Reads("Whistling"));

        visit.Click("_ticketRefuse");
        visit.Run(1);
        visit.Hands.Key("escape");
        visit.Run(1);
        // With the ticket refused, escape works again, and afterwards nothing on the screen holds
        // the keys.
        Assert.Null(visit.Hands.Interface.KeyOwner);
    }

    /// <summary>On duty, beside a car of the police.</summary>
    private static void Begin(Visit officer)
    {
        officer.Say("join police 5");
        officer.Say("shift");
        // Noted before the drive, because the car is brought back to this spot, rounded to whole
        // units: 12.6 becomes 13.
        var place = officer.Player!.Position;
        officer.Say("drive 203");
        officer.RunUntil(() => officer.Get<IVehicleInteractionService>().InVehicle);
        officer.Say("fleet");
        officer.Say(FormattableString.Invariant($"tp {place.X:0} {place.Z:0} car"));
        officer.Read();
        officer.Hands.Key("f");
        // Being out of the car isn't enough: the next key has to wait until the getting out has
        // ended too.
        officer.RunUntil(() => officer.Get<IVehicleInteractionService>() is { InVehicle: false, IsInTransition: false });
    }

    /// <summary>By the ring about whoever stands there.</summary>
    private static void Do(Visit officer, string key)
    {
        officer.Read();
        // Without this offer there is nobody in reach for the ring to be about, so it has to show
        // before x is pressed.
        officer.See("_offerPerson");
        officer.Hands.Key("x");
        officer.Click("_ringPolice");
        officer.Click(key);
        officer.Read();
    }

    /// <summary>
    /// Stands a thin wall across the player's way, turned as they are, in that client's scene
    /// alone. The caller destroys it.
    /// </summary>
    private static GameObject PutWallBefore(Visit who)
    {
        var wall = new GameObject("wall") { Layer = Layers.Map };
        wall.Add(new BoxCollider { Size = new(4, 4, 0.1f) });
        wall.Transform.SetPose(who.Player!.Position + who.Player.Forward * 0.55f, who.Player.Transform.Rotation);
        who.Host.Scenes.Active.Add(wall);
        return wall;
    }

    /// <summary>
    /// Holds the key down for the given time, then lets go and runs one second more, so that
    /// positions are measured at rest. A key left down would walk on through the following steps.
    /// </summary>
    private static void Walk(Visit who, double seconds)
    {
        who.Hands.Input.State.Key("w", true, default);
        who.Run(seconds);
        who.Hands.Input.State.Key("w", false, default);
        who.Run(1);
    }

    /// <summary>
    /// The nearest player whom the officer's client knows of, or null when nobody is near.
    /// </summary>
    private static IPlayer? SuspectOf(Visit officer) => officer.Get<NearbyPlayersService>().GetPlayers()
        .OrderBy(other => Vector3.Distance(other.Position, officer.Player!.Position)).FirstOrDefault();
}
