using System.Numerics;
using Korvane.Content.Interiors;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Meta.NPC;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.NPC;
using Korvane.LocalWorld.PublicRooms;
using Korvane.Plan;
using Quillon.Maths;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Demorgan;

/// <summary>Wilf Spoon sits in the cell for as long as a player does, and a guard reads behind the bars.</summary>
public sealed class CellMate(Hosts hosts, RoomLife life, Travels travels, WorldPlayers players, InteriorTemplates rooms) : IScopeStart
{
    private const uint Wilf = 21;
    private const float BenchHeight = 0.47f; // metres

    private readonly HashSet<WorldPlayer> _prisoners = [];
    private NetworkNpc? _seated; // null while nobody is in jail

    public void OnScopeStart()
    {
        travels.RoomLeft += Leave;
        players.Leaving += Leave;
    }

    /// <summary>All who are sentenced share a cell.</summary>
    internal void Join(WorldPlayer player)
    {
        if (!_prisoners.Add(player))
            return;

        var door = player.Get<NetworkCommonProvider>().CurrentInterior.SpawnPosition;
        life.Welcome(InteriorKind.Jail, door);
        var bench = rooms.SpotOf(InteriorKind.Jail, "cell 3");
        _seated ??= hosts.Seat(Wilf, "jail", door + bench.Position - Vector3.UnitY * (InteriorTemplates.Depth + BenchHeight), Rotations.FromEuler(0, bench.Yaw, 0));
    }

    private void Leave(WorldPlayer player)
    {
        if (!_prisoners.Remove(player) || _prisoners.Count > 0)
            return;

        hosts.Dismiss(_seated!);
        _seated = null;
    }
}
