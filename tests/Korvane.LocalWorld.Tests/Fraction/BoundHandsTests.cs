/*
 * Checks that handcuffs hold up a series of deeds and that the same deeds work once they are off.
 * One theory runs through them: GetReady puts the player where the deed is possible and returns it
 * as a delegate, which is called once in handcuffs and once without. Look condenses goods, money
 * and the state of a wall into one string, so a single comparison tells whether anything happened.
 * The constructor must have put the player into Gang2 and handed out both goods before GetReady
 * runs.
 */
using System.Numerics;
using Korvane.Content.Fraction;
using Korvane.Content.Traffic;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.RadialMenu.ButtonHandlers;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Fraction.Army;
using Korvane.Game.Meta.Fraction.Gang;
using Korvane.LocalWorld.Fraction;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Vehicles;
using Korvane.Plan;
using Quillon;
using Quillon.Network;

namespace Korvane.LocalWorld.Tests.Fraction;

/// <summary>What nobody does with their hands behind the back.</summary>
public sealed class BoundHandsTests : IDisposable
{
    private const uint SprayPaint = 309, PetrolCan = 301;

    private readonly TestCity _city = new();
    private readonly CityPlan _plan = SharedCity.GetPlanAsync().Result;
    private readonly Citizen _citizen;

    public BoundHandsTests()
    {
        _citizen = _city.Enter(1);
        _city.Say("join gang2 5");
        _city.Say($"give {SprayPaint} 1");
        _city.Say($"give {PetrolCan} 1");
    }

    private GameObject Body => _citizen.Client.LocalPlayer!.Object;

    public void Dispose() => _city.Dispose();

    [Theory]
    [InlineData("steal a crate")]
    [InlineData("open a can of paint")]
    [InlineData("mend a wall")]
    [InlineData("make a tool")]
    [InlineData("pour petrol into a car")]
    [InlineData("hand over a pill")]
    [InlineData("rent a parking place")]
    public void Whoever_wears_handcuffs_has_to_wait_until_they_are_off(string deed)
    {
        // Everything the deed needs is prepared before the handcuffs go on, because the
        // preparation itself moves the player and changes goods and money. Notices are collected
        // from here on.
        var (act, heard) = (GetReady(deed), _citizen.HearNotices());
        _city.Say("cuffs on");
        _city.Run(0.5);
        // Taken after the preparation and the handcuffs, so that any difference later on comes
        // from the deed alone.
        var before = Look();
        act();
        _city.Run(1);
        Assert.Equal(before, Look());
        Assert.Contains("_inHandcuffs", heard);

        _city.Say("cuffs off");
        _city.Run(0.5);
        // The very same delegate has to change something now. Without this second half the test
        // would also pass for a deed that was refused for another reason, such as a wrong place.
        act();
        _city.RunUntil(() => Look() != before);
    }

    /// <summary>At the place where it can be done.</summary>
    private Action GetReady(string deed)
    {
        switch (deed)
        {
            case "steal a crate":
                // Foot is where somebody stands to reach the crate, and the crate's Id is what the
                // request names.
                var (crate, foot, _) = CampPoints.Find(_plan, "steal").First();
                GoTo(foot);
                return () => Body.Get<NetworkGangFractionProvider>().RequestArmySteal(crate.Id, null);
            case "open a can of paint":
                // The player is in Gang2, so a wall which that gang holds already is passed over.
                var wall = Find<NetworkGraffiti>(static wall => wall.OwnerCode != EFraction.Gang2);
                GoTo(wall.Transform.Position + wall.Transform.Forward);
                // Find returns the server's object. The trigger has to be pulled on the client's
                // copy of it, which is looked up by the same NetId.
                return () => _citizen.Client.Objects[wall.NetId].Object.Get<NetworkGraffiti>().CmdTriggered();
            case "mend a wall":
                // The wall is cut first, so that there is a damage to mend and Look can see it
                // change.
                foreach (var word in (string[])["join army 2", "shift", "wall 0 cut"])
                    _city.Say(word);
                GoTo(CampPoints.Find(_plan, "wall").First().Foot);
                return () => Body.Get<NetworkArmyFractionProvider>().RequestRepairArmyWall(0);
            case "make a tool":
                GoTo(Find<NetworkTriggerPoint>(static point => point.Id == Workshops.PointStart + FactionTable.Find(EFraction.Gang2)!.Base.Id).Transform.Position);
                return () => Body.Get<NetworkFractionProvider>().WorkshopCreateRequest(EFraction.Gang2, isSelf: true, "tools", SprayPaint);
            case "hand over a pill":
                foreach (var word in (string[])["join medic", "shift", "give 53 1", "patient ill 2"])
                    _city.Say(word);
                _city.Run(1);
                // The player's own body carries this provider too and has to be left out, or the
                // pill would be offered to oneself.
                var patient = _citizen.Client.Host.Scenes.FindAll<NetworkMedicFractionProvider>().First(other => other.Object != Body);
                GoTo(patient.Transform.Position);
                return () => Body.Get<NetworkMedicFractionProvider>().SuggestPill(patient.Object.Get<IPlayer>());
            case "rent a parking place":
                // The rent shows in Look as money, so there has to be some to pay with.
                _city.Say("money 300");
                return () => _city.Say("park parking_1");
            default:
                // Takes in "pour petrol into a car", but also any deed that has no case of its
                // own: a mistyped name ends up here without an error.
                using (_city.World.Host.Enter())
                {
                    var car = _city.Resolve<WorldVehicles>().Spawn(2, Body.Transform.Position + Vector3.UnitX * 2, Quaternion.Identity);
                    car.Fuel = 1;
                    return () => Body.Get<NetworkVehicleInteractionProvider>().RequestOutsideAction(car.NetId, EVehicleOutsideRadialMenuButtonType.Refuel);
                }
        }
    }

    /// <summary>
    /// Searches the server's objects, not the client's, and lets the city run for up to 60 seconds
    /// until one fits. The component is therefore not null when RunUntil returns.
    /// </summary>
    private T Find<T>(Func<T, bool> isMeant) where T : NetworkComponent
    {
        T? found = null;
        _city.RunUntil(() => (found = _city.World.Host.Get<NetworkServer>().Objects.Values.Select(static seen => seen.Object.Find<T>())
            .FirstOrDefault(seen => seen is not null && isMeant(seen))) is not null, 60);
        return found!;
    }

    private void GoTo(Vector3 place)
    {
        using (_city.World.Host.Enter())
            _city.Resolve<Travels>().Put(_city.Resolve<WorldPlayers>().FindCharacter(1)!, place);
        _city.Run(0.5);
    }

    /// <summary>What they carry, and the garrison's wall.</summary>
    private string Look() => string.Join(' ', _city.Resolve<Stores>().Of(Holder.Character(1)).Data.Cells!.Where(static cell => !cell.IsEmpty).Select(static cell => $"{cell.Id}:{cell.Count}"))
        + $" ${_city.Resolve<Purses>().Get(Holder.Character(1))} {Find<NetworkArmyWall>(static _ => true).StateOf(0)}";
}
