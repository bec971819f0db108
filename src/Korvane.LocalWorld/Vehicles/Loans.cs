using Korvane.Game.Core.Data;
using Korvane.Game.Core.Vehicle.Ownership;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Vehicles;

/// <summary>What the city lends for nothing: for a test drive, a job, a round at the fair. Each player has one, or the streets would fill.</summary>
public sealed class Loans(WorldVehicles vehicles, WorldTime time) : IScopeStart
{
    private const string Loan = "loan";
    private const double SecondsBetween = 10;

    private readonly Dictionary<uint, WorldVehicle> _lent = []; // by character, who may leave and come back

    public void OnScopeStart() => vehicles.Removing += gone =>
    {
        foreach (var (character, vehicle) in _lent)
        {
            if (vehicle == gone)
                _lent.Remove(character);
        }
    };

    /// <summary>Why somebody still needs the last one. Set by the lorries.</summary>
    public Func<WorldPlayer, Refusal?> WhyKept { get; set; } = static _ => null;

    /// <summary>Null for who may have another one now.</summary>
    public Refusal? Check(WorldPlayer player) => WhyKept(player) ?? time.Check(player.Holder, Loan);

    /// <summary>The last one goes back, whoever sits in it.</summary>
    public WorldVehicle Lend(WorldPlayer player, uint modelId, PointData place, Color color = default)
    {
        TakeBack(player);
        time.Again(player.Holder, Loan, SecondsBetween);
        var vehicle = vehicles.Spawn(modelId, place.Position, place.Rotation, color, built => built.GiveTo(OwnerData.CreateRentData(player.CharacterId)));
        vehicle.AsksForLicence = false;
        return _lent[player.CharacterId] = vehicle;
    }

    public void TakeBack(WorldPlayer player)
    {
        if (_lent.TryGetValue(player.CharacterId, out var last))
            vehicles.Remove(last);
    }
}
