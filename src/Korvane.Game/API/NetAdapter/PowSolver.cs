using System.Globalization;
using Korvane.Game.API.Request.Data;
using Korvane.Game.API.Response;
using Korvane.Game.API.Routes;

namespace Korvane.Game.API.NetAdapter;

/// <summary>
/// Some seconds of processor time are the price of a login, which makes guessing passwords by the million too dear.
/// Without a challenge the request is sent without proof, and the back end decides.
/// </summary>
public sealed class PowSolver(Helper helper, Application app)
{
    public const string PurposeRegistration = "registration";
    public const string PurposeLogin = "login";
    public const int MaxDifficultyBits = 32;
    public const long NotSolved = -1;

    private const int MaxWorkers = 8;
    private static readonly TimeSpan SolveTimeout = TimeSpan.FromSeconds(120);

    public async Task<PowSolution> ResolvePowAsync(string purpose)
    {
        var fingerprint = app.DeviceId;
        var challenge = await AskForChallenge(new PowChallengeData(fingerprint, purpose));
        if (challenge is null or { HasError: true } || string.IsNullOrEmpty(challenge.ChallengeId))
            return default;

        using var quit = new CancellationTokenSource();
        app.Quitting += quit.Cancel;
        try
        {
            var nonce = await SolveAsync(challenge.Seed, challenge.Difficulty, quit.Token);
            return nonce == NotSolved
                ? default
                : new PowSolution(challenge.ChallengeId, nonce.ToString(CultureInfo.InvariantCulture), fingerprint);
        }
        finally
        {
            app.Quitting -= quit.Cancel;
        }
    }

    public static async Task<long> SolveAsync(string? seed, int difficultyBits, CancellationToken token)
    {
        if (string.IsNullOrEmpty(seed) || difficultyBits is < 1 or > MaxDifficultyBits)
            return NotSolved;

        var workers = Math.Clamp(Environment.ProcessorCount - 1, 1, MaxWorkers);
        var search = new PowSearch(seed, difficultyBits, workers, SolveTimeout, token);
        await Task.WhenAll(Enumerable.Range(0, workers).Select(first => Task.Run(() => search.Run(first))));
        return search.Nonce;
    }

    private async Task<PowChallengeResponse?> AskForChallenge(PowChallengeData data)
    {
        try
        {
            return await helper.SendRequestAsync<PowChallengeData, PowChallengeResponse>(
                HttpMethod.Post, Source.ApiEndpointAuthPowChallenge, data);
        }
        catch (ApiException e)
        {
            Log.Warning("There is no challenge, so the request goes without proof", e);
            return null;
        }
    }
}
