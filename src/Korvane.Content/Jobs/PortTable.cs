using System.Numerics;
using Korvane.Content.Catalogue;
using Korvane.Content.Delivery;
using Korvane.Content.Storage;
using Korvane.Game.Core.Data;
using Korvane.Game.Core.Jobs;
using Korvane.Game.Core.Jobs.CarryJobs;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.References;
using Korvane.Game.Meta.Shared;
using Quillon.Assets;

namespace Korvane.Content.Jobs;

/// <summary>What is carried in the port, from the quay to the doors of the warehouses.</summary>
public static class PortTable
{
    public const string PickUp = "Job/PickUp", PutDown = "Job/PutDown", Game = "Minigame/Dropbox";

    private const float Quay = 4.17f, Doors = 4.49f; // metres above the sea

    public static CarryJobsConfig Config { get; } = new()
    {
        GroupName = "Porter",
        StartTriggerPoint = AssetKeys.Of(PickUp),
        EndTriggerPoint = AssetKeys.Of(PutDown),
        CompatibleStates = [.. new CarryJobsConfig().CompatibleStates, typeof(JumpState), typeof(FallState), typeof(LandingState)], // a hop over a rope costs no load
        JobsInfo =
        [
            new(EJobType.Port)
            {
                MinigamePrefab = AssetKeys.Of(Game),
                Items = [.. ItemCatalogue.All.Where(static item => item.Kind == ItemKind.Load).Select(static item => new ItemIdReference((uint)item.Id))],
                RandomSelectStartPoint = true,
                RandomSelectEndPoint = true,
                StartPoints = [.. PointsAt(Quay, new(-1060, -2050), new(-1030, -2060), new(-1000, -2070), new(-970, -2082))],
                EndPoints = [.. PointsAt(Doors, new(-1072, -1964), new(-1039, -1976), new(-1005, -1980), new(-965, -1993))],
            },
        ],
    };

    private static IEnumerable<TriggerData> PointsAt(float height, params Vector2[] places) =>
        places.Select((place, i) => new TriggerData($"{i}", new PointData(new(place.X, height, place.Y), Quaternion.Identity), Vector3.One));
}
