/*
 * Solves a login riddle of ProofDesk with the game's PowSolver and hands the proof in twice: in
 * time it opens once, too late it doesn't open at all.
 */
using System.Globalization;
using Korvane.Game.API.NetAdapter;
using Korvane.LocalWorld.API.Accounts;
using Quillon;

namespace Korvane.LocalWorld.Tests.API;

public sealed class ProofDeskTests
{
    private static readonly AccountRules Rules = new();

    [Theory, InlineData(0, true), InlineData(1, false)]
    public async Task A_proof_opens_a_door_once_and_in_time(double lateSeconds, bool opens)
    {
        using var host = new Host(new HostOptions());
        var desk = new ProofDesk(host.Time, Rules);
        var riddle = desk.Ask(new("phone", PowSolver.PurposeLogin));
        var nonce = await PowSolver.SolveAsync(riddle.Seed, riddle.Difficulty, TestContext.Current.CancellationToken);
        var proof = new PowSolution(riddle.ChallengeId, nonce.ToString(CultureInfo.InvariantCulture), "phone");

        // With lateSeconds 1 the clock moves to one second past ProofSeconds.
        if (lateSeconds > 0)
            host.Frame(Rules.ProofSeconds + lateSeconds);
        Assert.Equal(opens, desk.Accepts(proof, PowSolver.PurposeLogin));
        // Refused in both cases: once used, or once expired.
        Assert.False(desk.Accepts(proof, PowSolver.PurposeLogin));
    }
}
