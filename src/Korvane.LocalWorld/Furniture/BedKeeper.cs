/*
 * Lets players lie down on hospital beds and jail bunks, and heals them while they stay there. A
 * situation says whether somebody is lying down, and a Bed record on each player says where.
 * CmdRequestInteract sets both, CmdBreakInteraction ends the situation, and the healing timer
 * reads both until Dispose cancels it.
 */
using Korvane.Content.Scenes;
using Korvane.Content.Triggers;
using Korvane.Game.Core.Furniture;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.LocalWorld.Health;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.Plan;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Furniture;

/// <summary>Keeps who lies in which bed. Sleep in the sea wind heals.</summary>
public sealed class BedKeeper(WorldPlayers players, Situations situations, Bodies bodies, FrameTasks tasks)
    : INetworkLyingOnFurnitureProviderCommands, IScopeStart, IDisposable
{
    private const float Reach = 4, CellSize = 8, HalfBed = 1; // metres
    private const double HealSeconds = 2;
    private const int HealAmount = 2;

    private readonly Situation _inBed = situations.Add(new("in bed", "_lyingThere") { Needs = [EPossibility.Move] });
    private readonly CancellationTokenSource _end = new();

    public void OnScopeStart() => tasks.Every(HealSeconds, () =>
    {
        // The place is tested on each round, so somebody who has got out of reach of the bed is
        // not healed even while the situation lasts. Two points every two seconds make 60 a
        // minute.
        foreach (var player in players.All.Where(player => IsInBed(player) && CheckPlace(player, player.Visit<Bed>().Id) is null))
            bodies.Heal(player, HealAmount);
    }, _end.Token);

    /// <summary>The second press gets up again.</summary>
    public void CmdRequestInteract(NetworkLyingOnFurnitureProvider provider, uint bedId, ClientConnection sender)
    {
        var player = sender.Player();
        // Only tells the client to stand up; the situation ends when CmdBreakInteraction arrives.
        if (IsInBed(player))
        {
            provider.Server.TargetStandUp();
            return;
        }

        // The bed is checked first, so the situation never begins for one that is taken or too far
        // away.
        if (player.Answer(CheckBed(player, bedId) ?? situations.Begin(player, _inBed)) == EResult.Success)
        {
            player.Visit<Bed>().Id = bedId;
            provider.Server.TargetLieDown();
        }
        else
            provider.Server.TargetBreakInteraction();
    }

    public void CmdBreakInteraction(NetworkLyingOnFurnitureProvider provider, ClientConnection sender) => situations.End(sender.Player(), _inBed);

    public void Dispose() => _end.Cancel();

    /// <summary>
    /// The same id alone does not make a bed taken: all bunks share HospitalBeds.Bunk, so the other
    /// person must also be within CellSize.
    /// </summary>
    private Refusal? CheckBed(WorldPlayer player, uint bedId) =>
        CheckPlace(player, bedId) ?? (players.All.Any(other => (IsInBed(other) || HasFallenThere(other)) && other.Visit<Bed>().Id == bedId && player.CheckReach(other, CellSize) is null)
            ? new Refusal("_bedTaken") : null);

    /// <summary>
    /// A bunk is judged by the jail interior alone, without a position. Other ids must be in the
    /// furniture list, and the player within Reach of that bed.
    /// </summary>
    private static Refusal? CheckPlace(WorldPlayer player, uint bedId) =>
        bedId == HospitalBeds.Bunk ? player.Get<NetworkCommonProvider>().CurrentInterior.SceneName == InteriorScenes.KeyOf(InteriorKind.Jail) ? null : new("_tooFarAway")
        : HospitalBeds.Config.FurnitureList.TryGetZoneById(bedId, out var bed) ? player.CheckReach(bed.Point.Position, Reach) : new("_notAllowed");

    /// <summary>Whoever is knocked out in bed stays in it.</summary>
    private static bool HasFallenThere(WorldPlayer player) => player.Object is not null && player.Get<SyncDataFromServer>().IsKnocked
        && HospitalBeds.Config.FurnitureList.TryGetZoneById(player.Visit<Bed>().Id, out var bed) && player.CheckReach(bed.Point.Position, HalfBed) is null;

    private bool IsInBed(WorldPlayer player) => situations.Has(player, _inBed);

    private sealed class Bed
    {
        /// <summary>
        /// Keeps its last value after getting up, so it means something only together with IsInBed
        /// or a knockout.
        /// </summary>
        public uint Id { get; set; }
    }
}
