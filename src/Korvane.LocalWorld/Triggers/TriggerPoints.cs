/*
 * Spawns points that everybody shares and remembers what each one begins. A client's report
 * arrives in CmdTriggered, which checks the distance on the spot and ignores points that are
 * unknown or hidden from that player.
 */
using System.Numerics;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.Infrastructure.Network;
using Korvane.LocalWorld.Players;
using Quillon.Network;

namespace Korvane.LocalWorld.Triggers;

/// <summary>Places in the city where something begins for whoever enters them or presses the key there.</summary>
public sealed class TriggerPoints(NetworkServer server) : INetworkTriggerPointCommands
{
    private readonly Dictionary<NetworkTriggerPoint, Action<WorldPlayer>> _effects = [];

    /// <param name="labelKey">What floats above it.</param>
    public NetworkTriggerPoint Add(string id, string labelKey, Vector3 position, Action<WorldPlayer> begin,
        float radius = 1.2f, bool needsPress = true)
    {
        // The choice of object decides whether the point waits for the key or reacts to entering.
        var kind = needsPress ? ENetworkObject.InteractionTriggerPoint : ENetworkObject.TriggerPoint;
        var point = server.Spawn((uint)kind, built =>
        {
            // Place, id and size are set while the object is being built. The radius goes into X
            // and Z of the scale, and CmdTriggered reads it back from X: 1.2 gives a reach of 1.2
            // plus the offset.
            built.Object.Transform.Position = position;
            var state = built.Object.Get<NetworkTriggerPoint>().Server;
            (state.Id, state.LabelLocalizeKey, state.Scale) = (id, labelKey, new Vector3(radius, 1, radius));
        }).Object.Get<NetworkTriggerPoint>();
        _effects.Add(point, begin);
        return point;
    }

    public void CmdTriggered(NetworkTriggerPoint point, ClientConnection sender)
    {
        var player = sender.Player();
        var reach = point.Scale.X + NetworkTriggerPoint.DistanceCheckOffset;
        if (_effects.TryGetValue(point, out var begin) && Vector3.Distance(player.Position, point.Transform.Position) <= reach
            && !player.Get<NetworkTriggerPointDetector>().IsTriggerHidden(point.Id))
            begin(player);
    }
}
