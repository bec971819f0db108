using Quillon.Tasks;

namespace Korvane.Game.UI.Map.PathService;

/// <summary>False where the ground isn't loaded.</summary>
internal delegate bool GroundHeightProbe(Vector3 place, out Vector3 ground);

/// <summary>What a route sees of the world.</summary>
/// <param name="FindWalks">Null at the wheel, where only streets count.</param>
internal sealed record PathSurroundings(MapPathServiceConfig Config, NavmeshSampler Ways, GroundHeightProbe ProbeGround, Func<Vector3> FindPlayer,
    FrameTasks Tasks, Clock Time, Func<IMapWays?>? FindWalks = null);

internal enum TargetHeightState
{
    /// <summary>Its ground isn't loaded yet.</summary>
    Unknown,

    /// <summary>Seen from the sky, which may have been a roof.</summary>
    Presumed,

    Confirmed,
}
