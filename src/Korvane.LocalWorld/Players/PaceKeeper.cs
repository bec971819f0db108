using System.Numerics;
using Korvane.Game.Core.Player.Network;
using Korvane.LocalWorld.Travel;
using Quillon;
using Quillon.Logging;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Players;

/// <summary>
/// Puts back whoever keeps moving faster than anybody can on foot. A single leap is no proof: clients move themselves into
/// rooms and across the city when they are told to.
/// </summary>
public sealed class PaceKeeper(WorldPlayers players, Travels travels) : IScopeStart, IUpdate
{
    private const float LookSeconds = 0.5f, FastestSpeed = 45; // metres a second, as of somebody whom a car has thrown
    private const int LooksForProof = 4;

    private float _seconds;

    public void OnScopeStart() => players.Entered += static player =>
    {
        var pace = player.Visit<Pace>();
        pace.Last = pace.Honest = player.Position;
    };

    public void Update(float delta)
    {
        if ((_seconds += delta) < LookSeconds)
            return;

        foreach (var player in players.All)
        {
            if (player.HasEntered)
                Look(player, player.Visit<Pace>());
        }

        _seconds = 0;
    }

    private void Look(WorldPlayer player, Pace pace)
    {
        var way = (player.Position - pace.Last) with { Y = 0 };
        pace.Last = player.Position;
        if (way.Length() <= FastestSpeed * _seconds || player.Get<SyncDataFromServer>().VehicleNetId != 0
            || player.Get<PossibilitySyncData>().HasPossibility(EPossibility.GodMode))
        {
            (pace.Honest, pace.FastLooks) = (player.Position, 0);
            return;
        }

        if (++pace.FastLooks < LooksForProof)
            return;

        if (!pace.IsReported)
            Log.Warning($"{player} moves at {way.Length() / _seconds:0} m/s on foot and is put back");
        (pace.IsReported, pace.FastLooks, pace.Last) = (true, 0, pace.Honest);
        travels.Put(player, pace.Honest);
    }

    private sealed class Pace
    {
        public Vector3 Last { get; set; }
        public Vector3 Honest { get; set; }
        public int FastLooks { get; set; }
        public bool IsReported { get; set; }
    }
}
