/*
 * Spawns shared points, singly or from a table, and keeps one effect for each in _effects. A
 * report from a client runs through CmdTriggered, which looks up the effect, drops hidden points
 * and leaves the question of distance to ArrivalCheck. Which points are hidden is kept with each
 * player's detector, and is set at spawning, by console words or through SetHidden.
 */
using System.Numerics;
using Korvane.Game.Core.Data;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.Core.Triggers.TriggerPoint.Table;
using Korvane.Game.Infrastructure.Network;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon.Network;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Triggers;

/// <summary>Places in the city where something begins for whoever enters them or presses the key there.</summary>
public sealed class TriggerPointsManager(NetworkServer server, WorldPlayers players, ArrivalCheck arrivals, ConsoleWords words)
    : INetworkTriggerPointCommands, IScopeStart
{
    private readonly Dictionary<NetworkTriggerPoint, Action<WorldPlayer>> _effects = [];
    /// <summary>
    /// Ids from the tables spawned so far. The list is read whenever a player spawns, so a table
    /// has to be there before the player for its points to start out hidden.
    /// </summary>
    private readonly List<string> _hiddenAtFirst = [];

    public void OnScopeStart()
    {
        players.Spawning += player => _hiddenAtFirst.ForEach(id => SetHidden(player, id, true));
        words.Add("hide", "hide fair_Pies: that point no longer answers you", call => SetHidden(call.Player, call.Text(0), true));
        words.Add("unhide", "unhide fair_Pies: it answers again", call => SetHidden(call.Player, call.Text(0), false));
    }

    /// <param name="labelKey">What floats above it.</param>
    public NetworkTriggerPoint Add(string id, string labelKey, Vector3 position, Action<WorldPlayer> begin,
        float radius = 1.2f) => Spawn(Describe(id, labelKey, position, radius), begin);

    /// <summary>A line of a table.</summary>
    public static TriggerTable.Data Describe(string id, string labelKey, Vector3 position, float radius = 1.2f) => new(
        ENetworkObject.InteractionTriggerPoint, new(id), labelKey, [],
        new PointData(position, Quaternion.Identity), new(radius, 1, radius));

    /// <summary>For a feature that has spawned a kind of its own.</summary>
    public void Answer(NetworkTriggerPoint point, Action<WorldPlayer> begin) => _effects.Add(point, begin);

    /// <summary>Before it is spawned.</summary>
    public static void Describe(NetworkTriggerPoint point, string id, float radius) =>
        (point.Server.Id, point.Server.Scale) = (id, new(radius, 1, radius));

    /// <param name="begin">Is told the id of the point.</param>
    public void Spawn(TriggerTable table, Action<string, WorldPlayer> begin)
    {
        // Only noted here: these points are spawned like the others and keep their effects, so
        // unhiding one is enough to make it answer.
        _hiddenAtFirst.AddRange(table.HiddenTriggers.Select(static hidden => hidden.Id));
        foreach (var data in table.Triggers)
            Spawn(data, player => begin(data.Id, player));
    }

    /// <summary>
    /// An id is added only if it is not hidden yet, so hiding twice still takes a single removal to
    /// undo.
    /// </summary>
    public static void SetHidden(WorldPlayer player, string id, bool isHidden)
    {
        var detector = player.Get<NetworkTriggerPointDetector>();
        if (!isHidden)
            detector.HiddenTriggers.Remove(id);
        else if (!detector.IsTriggerHidden(id))
            detector.HiddenTriggers.Add(id);
    }

    /// <summary>
    /// Confirm runs the effect at once for a player within reach and otherwise gives them a short
    /// grace to arrive. With a radius of 1.2 the reach is 1.2 plus the offset.
    /// </summary>
    public void CmdTriggered(NetworkTriggerPoint point, ClientConnection sender)
    {
        var player = sender.Player();
        var reach = point.Scale.X + NetworkTriggerPoint.DistanceCheckOffset;
        if (_effects.TryGetValue(point, out var begin) && !player.Get<NetworkTriggerPointDetector>().IsTriggerHidden(point.Id))
            arrivals.Confirm(player, point.Transform.Position, reach, () => begin(player));
    }

    /// <summary>
    /// Both public ways to spawn end here, so a table's point and a single one are built and
    /// answered alike.
    /// </summary>
    private NetworkTriggerPoint Spawn(TriggerTable.Data data, Action<WorldPlayer> begin)
    {
        var point = server.Spawn((uint)data.Prefab, built =>
        {
            built.Object.Transform.SetPose(data.Point.Position, data.Point.Rotation);
            var made = built.Object.Get<NetworkTriggerPoint>();
            (made.Server.Id, made.Server.LabelLocalizeKey, made.Server.Scale) = (data.Id, data.LabelLocalizeKey, data.Scale);
            foreach (var parameter in data.LabelParams)
                made.LabelParams.Add(parameter);
        }).Object.Get<NetworkTriggerPoint>();
        // Add throws if the point has an effect already, so Answer is only for points that were
        // not spawned through here.
        _effects.Add(point, begin);
        return point;
    }
}
