using Korvane.Game.Core.Data;

namespace Korvane.Game.Meta.Shared;

/// <summary>One trigger of a feature's table.</summary>
public sealed record TriggerData(string Id, PointData Point, Vector3 Scale);

/// <summary>For features that have a single trigger.</summary>
public sealed record TriggerDataConfig(TriggerData Data);
