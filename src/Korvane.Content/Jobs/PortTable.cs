/*
 * Sets up the porter job: which loads are handed out, where they are picked up and put down, and
 * in which player states the job goes on. Items come from the whole ItemCatalogue by kind, so a
 * new item of kind Load joins the job without a change here. PointsAt turns bare positions into
 * the trigger data that Config needs.
 */
using System.Numerics;
using Korvane.Content.Catalogue;
using Korvane.Game.Core.Data;
using Korvane.Game.Core.Jobs;
using Korvane.Game.Core.Jobs.CarryJobs;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.References;
using Korvane.Game.Meta.Shared;

namespace Korvane.Content.Jobs;

/// <summary>What is carried in the port, from the quay to the doors of the warehouses.</summary>
public static class PortTable
{
    /// <summary>
    /// Config turns these words into asset references; whatever registers the assets must use the
    /// same ones.
    /// </summary>
    public const string PickUp = "Job/PickUp", PutDown = "Job/PutDown", Game = "Minigame/Dropbox";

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
                StartPoints = [.. PointsAt(new(-1060, 4.19f, -2045), new(-1022, 4.24f, -2044), new(-1000, 4.19f, -2060), new(-992, 4.28f, -2040))],
                EndPoints = [.. PointsAt(new(-1076, 4.48f, -1969), new(-1048, 4.48f, -1976), new(-1023, 4.49f, -1980), new(-983, 4.49f, -1990))],
            },
        ],
    };

    /// <summary>
    /// Names each point by its index, "0" to "3" for four places, so start and end points share
    /// names and a name is unique only within its list.
    /// </summary>
    private static IEnumerable<TriggerData> PointsAt(params Vector3[] places) =>
        places.Select((place, i) => new TriggerData($"{i}", new PointData(place, Quaternion.Identity), Vector3.One));
}
