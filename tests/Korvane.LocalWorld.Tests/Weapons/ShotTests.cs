/*
 * Lets one player shoot at another and checks what the server makes of it. Ada holds the gun and
 * Bea is the target; the constructor stands them 8 m apart and arms Ada before each test. Shoot
 * sends a fire message and then hit messages, as a client would, with places and amounts that a
 * test can falsify. The city must run after each sending, because health is read from Bea's
 * client, while _believed collects the shots for which the server raised Fired.
 */
using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.Network.CarPhysics;
using Korvane.Game.Core.Weapon.System;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Vehicles;
using Korvane.LocalWorld.Weapons;
using Quillon.Network;

namespace Korvane.LocalWorld.Tests.Weapons;

public sealed class ShotTests : IDisposable
{
    private const uint Pebble = 201, Buzzer = 203, Kettle = 1;
    private const int Damage = 20, Clip = 12;

    /// <summary>
    /// BehindTheShop lies 51 m from Yard along X, which is nearer than the 75 m of the "far away"
    /// case, so that the house decides and not the range.
    /// </summary>
    private static readonly Vector2 Yard = new(-6326, -258), BehindTheShop = new(-6275, -258), Square = new(-2850, -1650);

    private readonly TestCity _city = new();
    private readonly Citizen _ada, _bea;
    private readonly List<ShootData> _believed = [];

    /// <summary>
    /// Both players must have entered before Stand can find their characters. The last run gives
    /// the weapon time to reach Ada's client before a test uses Gun.
    /// </summary>
    public ShotTests()
    {
        (_ada, _bea) = (_city.Enter(1), _city.Enter(2));
        using (_city.World.Host.Enter())
            _city.Resolve<Shots>().Fired += (_, _, shot) => _believed.Add(shot);
        Stand(1, Yard);
        Stand(2, Yard + new Vector2(0, -8));
        _city.Say($"weapon {Pebble}");
        _city.Run(0.3);
    }

    private NetworkWeaponSystem Gun => _ada.Client.LocalPlayer!.Object.Get<NetworkWeaponSystem>();
    private int Health => _bea.Client.LocalPlayer!.Object.Get<NetworkHealth>().CurrentHealth;

    public void Dispose() => _city.Dispose();

    /// <summary>
    /// Three hits follow a single fire message, yet only 20 of 100 is lost. The later hit has no
    /// fire message of its own and changes nothing.
    /// </summary>
    [Fact]
    public void Each_shot_hurts_once_wherever_the_client_says_it_came_from()
    {
        Shoot(hits: 3);
        _city.Run(0.5);
        Assert.Equal(100 - Damage, Health);

        Gun.SendHit(Hit(Damage)); // no shot before it
        _city.Run(0.5);
        Assert.Equal(100 - Damage, Health);
    }

    /// <summary>
    /// The claimed amount is held between 1 and the weapon's 20: 1000 becomes 20, 14 stays 14 and
    /// -50 becomes 1. At a height of 1.6 m, the head, the 20 is doubled to 40.
    /// </summary>
    [Theory]
    [InlineData(1000, 0.6f, Damage, Label = "a shot in the belly counts once")]
    [InlineData(1000, 1.6f, 2 * Damage, Label = "one in the head twice")]
    [InlineData(14, 0.6f, 14, Label = "one in the leg less")]
    [InlineData(-50, 0.6f, 1, Label = "and none heals")]
    public void A_weapon_is_as_strong_as_it_is(int claimed, float height, int loss)
    {
        Shoot(amount: claimed, height: height);
        _city.Run(0.5);
        Assert.Equal(100 - loss, Health);
    }

    [Fact]
    public void A_vest_is_worn_through_before_anybody_bleeds()
    {
        _city.Say("as 2 armor 30");
        _city.Run(0.3);
        // With 30 points of armour and 20 a shot, the first shot leaves 10 points and full health,
        // the second uses up those 10 and takes 10 of health, and the third takes all 20.
        foreach (var left in (int[])[100, 90, 70])
        {
            Shoot();
            _city.Run(0.5);
            Assert.Equal(left, Health);
        }

        Assert.DoesNotContain(EGeometry.Armor, _bea.Client.LocalPlayer!.Object.Get<CustomizationBehaviour>().Clothes);
    }

    [Theory]
    [InlineData("far away")]
    [InlineData("behind a house")]
    [InlineData("in a safe zone")]
    [InlineData("beside the shot")]
    public void Nobody_is_hit(string who)
    {
        // "beside the shot" needs no case, as both stay in the yard; there the shot itself ends 6
        // m from the place of the hit.
        switch (who)
        {
            case "far away":
                Stand(2, Yard + new Vector2(0, 75));
                break;
            case "behind a house":
                Stand(2, BehindTheShop);
                break;
            case "in a safe zone":
                Stand(1, Square);
                Stand(2, Square + new Vector2(4, 0));
                break;
        }

        Shoot(aside: who == "beside the shot" ? 6 : 0);
        _city.Run(0.5);
        Assert.Equal(100, Health);
    }

    /// <summary>The shooter still sees the car where it was.</summary>
    [Theory]
    [InlineData(9, Damage, Label = "a moment ago")]
    [InlineData(30, 0, Label = "long ago")]
    [InlineData(-12, Damage, -72, Label = "a moment ago, and is out of range by now")]
    public void Whoever_drives_fast_is_hit_where_they_were(float behind, int loss, float away = 0)
    {
        // At 30 m/s a claim 9 m off is 0.3 seconds old and one 30 m off a whole second. With away
        // at -72 Bea stands about 72.4 m from the shooter, but the claimed place, 12 m along X, is
        // only about 60.5 m off.
        Stand(2, Yard + new Vector2(away, -8));
        using (_city.World.Host.Enter())
        {
            var (bea, seating) = (_city.Resolve<WorldPlayers>().FindCharacter(2)!, _city.Resolve<Seating>());
            var car = _city.Resolve<WorldVehicles>().Spawn(Kettle, bea.Position, Quaternion.Identity);
            seating.TryKeep(bea, car, car.Config.Layout.DriverSeat);
            seating.Follow(bea, EVehicleSeatState.GotIn);
            car.Networked.Object.Get<CarInputSync>().Server.Velocity = new(30, 0, 0);
        }

        Shoot(behind: behind);
        _city.Run(0.5);
        Assert.Equal(100 - loss, Health);
    }

    [Fact]
    public void A_clip_is_empty_some_time_and_no_weapon_fires_faster_than_it_can()
    {
        // Forty messages at once may yield four shots at most. The twenty after them come slowly
        // enough to be accepted until the clip of 12 is empty, and the rest are refused, so the
        // total is 12 however many the burst gave.
        for (var i = 0; i < 40; i++)
            Gun.SendFire(ShotAt(0, 1));
        _city.Run(0.1);
        Assert.InRange(_believed.Count, 1, 4);

        for (var i = 0; i < 20; i++)
        {
            Gun.SendFire(ShotAt(0, 1));
            _city.Run(0.25);
        }

        Assert.Equal(Clip, _believed.Count);
    }

    [Fact]
    public void A_slow_and_lossy_line_loses_no_shot()
    {
        _city.Link = new LinkFaults { DelaySeconds = 0.15, JitterSeconds = 0.03, Loss = 0.05 };
        for (var i = 0; i < 4; i++)
        {
            Shoot();
            _city.Run(0.2);
        }

        // The last messages may still be under way or need sending again, so the line gets two
        // more seconds before counting.
        _city.Run(2);
        Assert.Equal((4, 100 - 4 * Damage), (_believed.Count, Health));
    }

    [Fact]
    public void Too_many_shots_knock_out_and_a_stun_pistol_throws_down()
    {
        _city.Say($"weapon {Buzzer}");
        _city.Run(0.2);
        Shoot(amount: 5);
        _city.Run(0.5);
        Assert.False(_bea.Client.LocalPlayer!.Object.Get<PossibilitySyncData>().HasPossibility(EPossibility.Jump));

        _city.Say("weapon off");
        _city.Run(4);
        _city.Say($"weapon {Pebble}");
        // Five shots of 20 add up to the full 100 of health. The wait comes before each shot, so
        // that the pistol has arrived before the first one.
        for (var i = 0; i < 5; i++)
        {
            _city.Run(0.3);
            Shoot();
        }

        _city.RunUntil(() => _bea.Client.LocalPlayer!.Object.Get<SyncDataFromServer>().IsKnocked);
    }

    /// <param name="aside">Metres between where the bullet ended and who is said to be hit.</param>
    /// <param name="behind">Metres between there and where they are.</param>
    private void Shoot(int amount = Damage, float height = 1, float aside = 0, int hits = 1, float behind = 0)
    {
        // The shot ends at aside - behind and the hit lies at -behind, so the two are always aside
        // metres apart. With behind at 9 and aside at 0, both are 9 m from Bea and agree with each
        // other.
        Gun.SendFire(ShotAt(aside - behind, height));
        for (var i = 0; i < hits; i++)
            Gun.SendHit(Hit(amount, height, behind));
    }

    private ShootData ShotAt(float aside, float height) => new(
        Gun.Transform.Position + Vector3.UnitY * 1.4f, _bea.Client.LocalPlayer!.Transform.Position + new Vector3(aside, height, 0));

    private NetworkHitData Hit(int amount, float height = 1, float behind = 0) => new(0, _bea.Client.LocalPlayer!.NetId, EHitAction.Damage, EHitType.Firearm, amount,
        _bea.Client.LocalPlayer!.Transform.Position + new Vector3(-behind, height, 0), Vector3.UnitZ);

    /// <summary>
    /// Teleports on the server and then lets the city run outside the host's scope, because ShotAt
    /// and Hit read positions from the clients, which learn of the new place only by then.
    /// </summary>
    private void Stand(uint character, Vector2 place)
    {
        using (_city.World.Host.Enter())
        {
            _city.Resolve<WorldPlayers>().FindCharacter(character)!.Get<TrackedNetworkTransform>()
                .ServerTeleport(SharedCity.GetPlanAsync().Result.ArrivalAt(place));
        }

        _city.Run(0.5);
    }
}
