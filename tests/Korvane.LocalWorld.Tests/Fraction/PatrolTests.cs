/*
 * Exercises the police patrol from first sight of a wanted player to handcuffs, ticket or cell.
 * Each test builds its own TestCity, lets one or two characters enter, summons a patrol or an
 * arrest, and then lets seconds of the world pass with Run or RunUntil. Results are read in two
 * places: as notices and provider state on the client, and as the server's own objects. Where a
 * test reaches into the server to seat, hurt or charge somebody, it does so inside a
 * World.Host.Enter() scope, which has to end before the city runs on.
 */
using System.Numerics;
using Korvane.Content.Texts;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction.Police;
using Korvane.LocalWorld.Fraction.Police;
using Korvane.LocalWorld.Health;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.Vehicles;
using Quillon.Network;

namespace Korvane.LocalWorld.Tests.Fraction;

public sealed class PatrolTests
{
    [Fact]
    public void An_officer_waits_beside_a_car_until_its_driver_gets_out()
    {
        using var city = new TestCity { ThrowsOnFault = false }; // these clients have no bodies to seat
        var heard = city.Enter(1).HearNotices();
        var (seating, player) = (city.Resolve<Seating>(), city.Resolve<WorldPlayers>().FindCharacter(1)!);
        WorldVehicle car;
        // TryKeep answers null when the seat is granted, and only then does Follow report the
        // player as sitting in it. The car stands 2 m from the player.
        using (city.World.Host.Enter())
        {
            car = city.Resolve<WorldVehicles>().Spawn(2, player.Position + Vector3.UnitX * 2, Quaternion.Identity);
            Assert.Null(seating.TryKeep(player, car, car.Config.Layout.Seats.First(static seat => seat.IsDriver)));
            seating.Follow(player, EVehicleSeatState.GotIn);
        }

        city.Say("patrol 3");
        city.RunUntil(() => heard.Contains("_policeWaits"), 60);
        // Another minute of waiting must not count as losing sight of somebody who just sits
        // there.
        city.Run(60);
        Assert.DoesNotContain("_policeLost", heard);

        // Single holds because this city has one other body driven by client data, the officer. A
        // second officer or a passer-by would make it throw. The Transform is kept rather than a
        // position, so later reads show where the officer is at that moment.
        var officer = city.World.Host.Get<NetworkServer>().Objects.Values.Single(one => one.Object.Find<SyncDataFromClient>() is not null && one != player.Object).Object.Transform;
        // The car is put right on top of the officer, who then has two seconds to step out of it.
        // At least 1 m from its middle means clear of the spot, at most 4 m means still waiting
        // beside it.
        car.Networked.Object.Transform.Position = officer.Position;
        city.Run(2);
        Assert.InRange(Vector3.Distance(officer.Position, car.Position), 1, 4);

        // Out on the far side: the officer walks round the car.
        var nearest = float.MaxValue;
        using (city.World.Host.Enter())
        {
            seating.Follow(player, EVehicleSeatState.GotOut);
            // Officer, car and player stand in one line along X at 0, 1.5 and 3 m, so the straight
            // way to the player leads through the middle of the car.
            car.Networked.Object.Transform.Position = officer.Position + Vector3.UnitX * 1.5f;
            player.Object!.Object.Transform.Position = officer.Position + Vector3.UnitX * 3;
        }

        city.RunUntil(() =>
        {
            // The smallest distance is gathered on every check until the cuffs close. Somebody
            // walking through the car would bring it near 0, while somebody walking round it stays
            // farther away than half its width.
            nearest = Math.Min(nearest, Vector3.Distance(officer.Position, car.Position));
            return heard.Contains("_policeCuffed");
        }, 30);
        Assert.True(nearest > car.Config.LocalBounds.Scale.X / 2, $"an officer was {nearest} m from the middle of the car");
    }

    [Fact]
    public void A_ticket_is_only_for_what_it_was_written_for()
    {
        using var city = new TestCity();
        var ada = city.Enter(1);
        var (player, line) = (city.Resolve<WorldPlayers>().FindCharacter(1)!, ada.Client.LocalPlayer!.Object.Get<NetworkPoliceFractionProvider>());
        var isOpen = false;
        line.NotifyTicket += _ => isOpen = true;
        city.Say("money 5000");
        city.Say("patrol 2");
        city.RunUntil(() => isOpen, 60);

        // The level rises to 5 after the ticket for two stars is already open. Paying it takes off
        // those two and no more, 5 - 2 = 3, instead of clearing everything.
        using (city.World.Host.Enter())
            city.Resolve<Wanted>().Set(player, 5);
        line.SetTicketPaymentStatus(new(ETicketPaymentStatus.Complete, EBalanceType.Cash));
        city.RunUntil(() => Wanted.LevelOf(player) == 3);
    }

    [Fact]
    public void An_officer_waits_until_nobody_strikes_the_wanted_any_more()
    {
        using var city = new TestCity();
        var heard = city.Enter(1).HearNotices();
        var player = city.Resolve<WorldPlayers>().FindCharacter(1)!;
        city.Say("patrol 3");
        // Thirty blows of 1 point, a second apart, keep the fight going without knocking the
        // player out. Once they stop, the cuffs have to follow within ten seconds.
        for (var second = 0; second < 30; second++)
        {
            using (city.World.Host.Enter())
                city.Resolve<Bodies>().Hurt(player, new NetworkHitData(uint.MaxValue, player.Object!.NetId, EHitAction.Damage, EHitType.Melee, 1, player.Position, Vector3.UnitZ));
            city.Run(1);
        }

        Assert.DoesNotContain("_policeCuffed", heard);
        city.RunUntil(() => heard.Contains("_policeCuffed"), 10);
    }

    [Fact]
    public void Whoever_leaves_the_city_at_the_sight_of_handcuffs_is_fetched_when_they_are_back()
    {
        using var city = new TestCity(isInhabited: true);
        var ada = city.Enter(1);
        var heard = ada.HearNotices();
        city.Say("patrol 3");
        city.RunUntil(() => heard.Contains("_policeCuffed"), 60);
        ada.Client.Disconnect();
        city.Run(3); // the officer would have led them away by now
        // The provider has to come from the client of the second entry, as the body of the first
        // one went with its connection.
        var common = city.Enter(1).Client.LocalPlayer!.Object.Get<NetworkCommonProvider>();
        city.RunUntil(() => common.Demorgan.IsActive, 60);
    }

    /// <summary>
    /// The two delays put the takeover at different stages of the patrol's work: half a second
    /// after the cuffs, and four seconds later when the prisoner is already being led.
    /// </summary>
    [Theory]
    [InlineData(0.5, Label = "at once")]
    [InlineData(4, Label = "on the way")]
    public void A_prisoner_whom_a_player_takes_over_from_the_patrol_is_theirs(double after)
    {
        using var city = new TestCity();
        var heard = city.Enter(1).HearNotices();
        city.Enter(2, isOwner: false);
        var (players, custody) = (city.Resolve<WorldPlayers>(), city.Resolve<Custody>());
        var (prisoner, officer) = (players.FindCharacter(1)!, players.FindCharacter(2)!);
        city.Say($"as {officer.OrderedId} join police 2");
        city.Say($"as {officer.OrderedId} shift");
        city.Say("patrol 3");
        city.RunUntil(() => heard.Contains("_policeCuffed"), 60);
        city.Run(after);
        // Null means that nothing speaks against leading the prisoner, although the patrol had
        // them first.
        using (city.World.Host.Enter())
            Assert.Null(custody.Lead(officer, prisoner));

        // Twenty seconds would be enough for the patrol to finish. That the prisoner is not
        // arrested and is still led by the player shows that it has let go.
        city.Run(20);
        Assert.Equal((false, prisoner), (prisoner.Get<SyncDataFromServer>().IsArrested, custody.LedBy(officer)));
    }

    [Fact]
    public void The_sign_in_a_cell_names_an_officer_who_lives_here_in_all_languages()
    {
        using var city = new TestCity();
        var common = city.Enter(1).Client.LocalPlayer!.Object.Get<NetworkCommonProvider>();
        city.Say("stars 2");
        Person officer;
        using (city.World.Host.Enter())
        {
            officer = city.Resolve<Townsfolk>().Find(city.Resolve<Townsfolk>().Invite().NetId)!;
            // The task is dropped on purpose, since the arrest goes on while the city runs and is
            // noticed on the client when Demorgan becomes active.
            _ = city.Resolve<Arrests>().ArrestAsync(officer, city.Resolve<WorldPlayers>().FindCharacter(1)!, "");
        }

        city.RunUntil(() => common.Demorgan.IsActive);
        // The sign carries a text key and not a name, so the key is looked up among all game texts
        // and its English wording compared with the officer's nickname.
        Assert.Contains(GameTexts.All, text => text.Key == common.Demorgan.AdminNickname && text.English == officer.Nickname);
    }

    [Fact]
    public void Nobody_is_lost_from_sight_who_lies_knocked_out()
    {
        using var city = new TestCity();
        var heard = city.Enter(1).HearNotices();
        var player = city.Resolve<WorldPlayers>().FindCharacter(1)!;
        city.Say("patrol 3");
        city.Run(1);
        using (city.World.Host.Enter())
            city.Resolve<Bodies>().Hurt(player, new NetworkHitData(uint.MaxValue, player.Object!.NetId, EHitAction.Damage, EHitType.Melee, 1000, default, Vector3.UnitZ));
        city.Run(20);

        Assert.True(player.Get<SyncDataFromServer>().IsKnocked);
        Assert.DoesNotContain("_policeLost", heard);
    }
}
