using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Korvane.Game.API.NetAdapter;
using Korvane.Game.API.Request.Data;
using Korvane.Game.API.Response;
using Korvane.Game.Infrastructure.Utils;
using Quillon;

namespace Korvane.LocalWorld.API.Accounts;

/// <summary>
/// Hands out riddles and checks their answers. Each one opens a single door, once. A riddle follows from its own name and from who
/// asked, so nothing is kept for those who only ask.
/// </summary>
internal sealed class ProofDesk(Clock time, AccountRules rules)
{
    private const int MostAnswered = 10_000; // whoever answers so many to use one again has worked more than for a new one

    private readonly byte[] _key = RandomNumberGenerator.GetBytes(32);
    private readonly RecentIdSet<string> _answered = new(MostAnswered);

    public PowChallengeResponse Ask(PowChallengeData request)
    {
        var id = string.Create(CultureInfo.InvariantCulture, $"{time.RealTime + rules.ProofSeconds:0}.{RandomNumberGenerator.GetHexString(24, lowercase: true)}");
        return new PowChallengeResponse
        {
            ChallengeId = id,
            Seed = SeedOf(id, request),
            Difficulty = rules.ProofDifficultyBits,
            ExpiresIn = (int)rules.ProofSeconds,
        };
    }

    public bool Accepts(PowSolution solution, string purpose)
    {
        if (!solution.IsSolved || EndOf(solution.ChallengeId!) < time.RealTime)
            return false;

        var seed = SeedOf(solution.ChallengeId!, new(solution.DeviceFingerprint, purpose));
        return PowSearch.MeetsDifficulty(SHA256.HashData(Encoding.UTF8.GetBytes(seed + solution.Nonce)), rules.ProofDifficultyBits) && _answered.Add(seed);
    }

    private string SeedOf(string id, PowChallengeData request) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(_key, Encoding.UTF8.GetBytes($"{request.Purpose}\n{id}\n{request.DeviceFingerprint}")));

    private static double EndOf(string id) =>
        double.TryParse(id.Split('.')[0], NumberStyles.None, CultureInfo.InvariantCulture, out var end) ? end : double.NegativeInfinity;
}
