/*
 * Keeps people in a cell for a limited time. Send writes the sentence into the player's network
 * state, moves them in and starts a timer; Release, called by that timer or from outside, clears
 * the state and lets them out. Both go through EndTerm, and an entry in _terms is what marks
 * somebody as a prisoner.
 */
using System.Numerics;
using Korvane.Content.City;
using Korvane.Content.Interiors;
using Korvane.Content.Scenes;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.Dimension;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.LocalWorld.Players;
using Quillon;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Travel;

/// <summary>Where administrators send people to think. The door opens by itself when the time is over.</summary>
public sealed class Jail(WorldPlayers players, Travels travels, FrameTasks tasks, Clock time) : IScopeStart
{
    private const float LongestSeconds = 24 * 3600;
    private const int ReasonMaxLength = 120;

    // Everybody comes out on the steps of the Watch House.
    private static readonly Vector2 Steps = Places.Named("police_1").Position;

    private readonly Dictionary<WorldPlayer, CancellationTokenSource> _terms = [];

    /// <summary>
    /// Whoever leaves only loses the timer: their sentence is not cleared and nobody is led out.
    /// </summary>
    public void OnScopeStart() => players.Leaving += player => EndTerm(player);

    /// <param name="door">Where they come out instead.</param>
    public void Send(WorldPlayer player, float seconds, string adminNickname, string reason, Vector3? door = null)
    {
        // NaN needs the test of its own, as it would slip past the comparison with zero.
        if (!player.HasEntered || !float.IsFinite(seconds) || seconds <= 0)
            return;

        // Stops the timer of an earlier term, which would otherwise open the door before the new
        // one is over.
        EndTerm(player);
        // Capped before both uses, so the end that is shown and the timer agree: 100000 seconds
        // become 86400.
        seconds = Math.Min(seconds, LongestSeconds);
        var provider = player.Get<NetworkCommonProvider>();
        provider.Server.Demorgan = new(true, time.RealTime + seconds, adminNickname, PlayerTextUtils.Sanitize(reason, ReasonMaxLength));
        if (string.IsNullOrEmpty(provider.CurrentInterior.SceneName))
            travels.EnterRoom(player, InteriorScenes.KeyOf(InteriorKind.Jail), EDimensionType.Demorgan, door ?? travels.FindStreet(Steps));
        var term = _terms[player] = new();
        tasks.Detach(ReleaseLaterAsync(player, seconds, term.Token));
    }

    public void Release(WorldPlayer player)
    {
        // The entry is gone after the first call, so a second release changes nothing.
        if (!EndTerm(player))
            return;

        player.Get<NetworkCommonProvider>().Server.Demorgan = default;
        travels.LeaveRoom(player);
    }

    private async Task ReleaseLaterAsync(WorldPlayer player, float seconds, CancellationToken token)
    {
        if (await tasks.RealDelay(seconds, token).Quietly())
            Release(player);
    }

    private bool EndTerm(WorldPlayer player)
    {
        var isPrisoner = _terms.Remove(player, out var term);
        term.CancelAndDispose();
        return isPrisoner;
    }
}
