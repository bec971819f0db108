using Korvane.Game.Core.Data;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.References;

namespace Korvane.Game.Core.Triggers.TriggerPoint.Table;

/// <summary>Points that a server sets up together.</summary>
/// <param name="HiddenTriggers">Those that count for nobody until the server says so.</param>
public sealed record TriggerTable(IReadOnlyList<TriggerTable.Data> Triggers, IReadOnlyList<TriggerIdReference> HiddenTriggers)
{
    /// <param name="Prefab">Says whether entering is enough or a press is needed.</param>
    public sealed record Data(
        ENetworkObject Prefab, TriggerIdReference IdRef, string LabelLocalizeKey, IReadOnlyList<string> LabelParams, PointData Point, Vector3 Scale)
    {
        public string Id => IdRef.Id;
    }
}

/// <summary>The stops of a way that each player goes alone.</summary>
public sealed record LocalTriggerTable(ETriggerType TriggerType, float TriggerRadius, IReadOnlyList<LocalTriggerTable.Data> Triggers)
{
    public sealed record Data(TriggerIdReference IdRef, PointData Point)
    {
        public string Id => IdRef.Id;
    }
}
