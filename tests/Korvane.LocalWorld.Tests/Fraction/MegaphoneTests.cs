/*
 * Lets one client in a local test city ask for the car megaphone and checks on the server whether
 * it is switched on. A case may first make the character a police officer on shift, then spawns a
 * car that may belong to the police and seats the player as its driver. The flag is read from the
 * server's player object, once after the request and once after getting out.
 */
using System.Numerics;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.Ownership;
using Korvane.Game.Meta.Fraction;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Vehicles;

namespace Korvane.LocalWorld.Tests.Fraction;

public sealed class MegaphoneTests : IDisposable
{
    private readonly TestCity _city = new() { ThrowsOnFault = false }; // these clients have no bodies to seat

    public void Dispose() => _city.Dispose();

    [Theory]
    [InlineData(true, true, true)]
    [InlineData(true, false, false, Label = "an officer in a car of their own")]
    [InlineData(false, true, false, Label = "somebody in a stolen one")]
    public void Only_officers_have_one_and_leave_it_in_the_car(bool isOfficer, bool isPoliceCar, bool isHeard)
    {
        var client = _city.Enter(1).Client;
        if (isOfficer)
        {
            _city.Say("join police 2");
            _city.Say("shift");
        }

        var (seating, player) = (_city.Resolve<Seating>(), _city.Resolve<WorldPlayers>().FindCharacter(1)!);
        using (_city.World.Host.Enter())
        {
            var car = _city.Resolve<WorldVehicles>().Spawn(2, player.Position + Vector3.UnitX * 3, Quaternion.Identity);
            if (isPoliceCar)
                car.GiveTo(OwnerData.CreateFractionData((uint)EFraction.Police, 0));
            // Null means that nothing speaks against the seat; it is kept before Follow reports
            // that the player got in.
            Assert.Null(seating.TryKeep(player, car, car.Config.Layout.Seats.First(static seat => seat.IsDriver)));
            seating.Follow(player, EVehicleSeatState.GotIn);
        }

        client.LocalPlayer!.Object.Get<NetworkCommonProvider>().EnableCarMegaphone(true);
        _city.Run(0.3);
        Assert.Equal(isHeard, player.Get<SyncDataFromServer>().IsCarMegaphoneEnabled);
        using (_city.World.Host.Enter())
            seating.Follow(player, EVehicleSeatState.GotOut);
        // No time runs after GotOut, so Follow itself has to clear the flag at once, whoever had
        // it on.
        Assert.False(player.Get<SyncDataFromServer>().IsCarMegaphoneEnabled);
    }
}
