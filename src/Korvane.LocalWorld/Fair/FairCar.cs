using System.Numerics;
using Korvane.Content.Vehicles;
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Vehicles;
using Korvane.Plan;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Fair;

/// <summary>Lends each visitor one car. Who asks again gets a fresh one for the old one.</summary>
public sealed class FairCar(WorldVehicles vehicles, Loans loans, WorldPlayers players, CitySurvey city) : IScopeStart
{
    private const string Model = "Saffron";
    private const float Ahead = 9, AboveGround = 0.4f, Room = 4; // metres

    public void OnScopeStart() => players.Leaving += player =>
    {
        if (player.Visit<Visitor>().Car is { } car)
            vehicles.Remove(car);
    };

    /// <summary>It stands in the middle of the lane and looks towards its free end.</summary>
    public void Lend(WorldPlayer player, Booth booth)
    {
        if (player.Answer(loans.Check(player)) != EResult.Success)
            return;

        loans.TakeBack(player); // or it would be in the way
        var place = FairLane.MiddleAt(booth.Position.X + Ahead);
        while (vehicles.IsNear(place, Room))
            place.X += 2 * Room;

        var (position, rotation) = city.Plan.Terrain.PoseAt(place, Vector2.UnitX);
        var model = (uint)VehicleModels.All.First(static model => model.Name == Model).Id;
        player.Visit<Visitor>().Car = loans.Lend(player, model, new(position + Vector3.UnitY * AboveGround, rotation));
        player.Notify(ENotificationType.Success, "_fairCar");
    }

    private sealed class Visitor
    {
        public WorldVehicle? Car { get; set; } // null for who has had none yet
    }
}
