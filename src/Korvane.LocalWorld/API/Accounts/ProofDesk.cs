using System.Security.Cryptography;
using System.Text;
using Korvane.Game.API.NetAdapter;
using Korvane.Game.API.Request.Data;
using Korvane.Game.API.Response;
using Quillon;

namespace Korvane.LocalWorld.API.Accounts;

/// <summary>Hands out riddles and checks their answers. Each one opens a single door, once.</summary>
internal sealed class ProofDesk(Clock time, AccountRules rules)
{
    private readonly Dictionary<string, Riddle> _open = [];

    public PowChallengeResponse Ask(PowChallengeData request)
    {
        foreach (var old in _open.Where(riddle => riddle.Value.End < time.RealTime).ToArray())
            _open.Remove(old.Key);

        var id = RandomNumberGenerator.GetHexString(24, lowercase: true);
        var seed = RandomNumberGenerator.GetHexString(32, lowercase: true);
        _open.Add(id, new Riddle(seed, request, time.RealTime + rules.ProofSeconds));
        return new PowChallengeResponse
        {
            ChallengeId = id,
            Seed = seed,
            Difficulty = rules.ProofDifficultyBits,
            ExpiresIn = (int)rules.ProofSeconds,
        };
    }

    public bool Accepts(PowSolution solution, string purpose) =>
        solution.IsSolved
        && _open.Remove(solution.ChallengeId!, out var riddle)
        && riddle.End >= time.RealTime
        && riddle.Request == new PowChallengeData(solution.DeviceFingerprint, purpose)
        && PowSearch.MeetsDifficulty(
            SHA256.HashData(Encoding.UTF8.GetBytes(riddle.Seed + solution.Nonce)), rules.ProofDifficultyBits);

    private readonly record struct Riddle(string Seed, PowChallengeData Request, double End);
}
