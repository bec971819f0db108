/*
 * Asks the back end which client version this platform needs and compares it with the running one.
 * CheckAsync repeats the question while the answer is Unknown and stores the final result in
 * Status; AskAsync makes a single request and turns its failures into a status. RequiredVersion
 * and StoreUrl then supply what a player needs for an update.
 */
using Korvane.Game.API;
using Korvane.Game.API.NetAdapter;
using Korvane.Game.API.Response;
using Korvane.Game.Core.PlayerSpawn;
using Korvane.Game.Infrastructure.Bootstrap;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Network.Authentication;
using Quillon.Localization;
using Quillon.Tasks;

namespace Korvane.Game.Infrastructure.ClientVersioning;

public sealed class ClientVersionService(
    IClientNetAdapter netAdapter, ProjectConfig config, ServiceAddresses addresses, Texts texts, FrameTasks tasks) : IClientVersionService
{
    private const int RequestAttempts = 3;
    private const double RetryDelaySeconds = 3;

    public EClientVersionStatus Status { get; private set; }
    public string RequiredVersion { get; private set; } = "";

    /// <summary>Without a store the game's own site tells how to go on.</summary>
    public string StoreUrl
    {
        get
        {
            // Each platform other than macOS gets the Windows address.
            var store = PlatformMap.Current == EPlatform.MacOS ? config.Data.MacOSUpdateUrl : config.Data.WindowsUpdateUrl;
            return string.IsNullOrWhiteSpace(store) ? addresses.PageOf("update", texts.Culture) : store;
        }
    }

    public async Task<EClientVersionStatus> CheckAsync(CancellationToken token)
    {
        for (var attempt = 1; ; attempt++)
        {
            var status = await AskAsync(token);
            // Only Unknown is worth another try; Untrusted ends the check at once. Three attempts
            // mean two pauses, six seconds in all besides the requests.
            if (status != EClientVersionStatus.Unknown || attempt == RequestAttempts)
                return Status = status;

            await tasks.RealDelay(RetryDelaySeconds, token);
        }
    }

    private async Task<EClientVersionStatus> AskAsync(CancellationToken token)
    {
        try
        {
            // The token ends the waiting, not the request itself, which doesn't receive it.
            var versions = await netAdapter.GetClientVersionsAsync().WaitAsync(token);
            // A missing list, no entry for this platform and a blank minimum version all count as
            // no answer.
            if (versions?.Find(version => version.Platform == PlatformMap.Current && !string.IsNullOrWhiteSpace(version.MinVersion))
                is not { MinVersion: { } version, Stamp: var stamp })
                return EClientVersionStatus.Unknown;

            RequiredVersion = version;
            // A new enough version isn't sufficient: if the back end names a stamp, it must match
            // too. Without one, the version alone decides.
            return ClientVersion.Current >= ClientVersion.FromString(version) && (stamp is null || stamp == NetworkObjects.Stamp)
                ? EClientVersionStatus.Actual
                : EClientVersionStatus.Outdated;
        }
        catch (Exception e) when (!token.IsCancellationRequested)
        {
            // Cancellation by the caller passes the filter above and reaches them as an exception,
            // leaving Status unchanged.
            Log.Warning("The back end did not name the required version", e);
            return e is ApiTransportException { Error: EApiTransportError.Tls } ? EClientVersionStatus.Untrusted : EClientVersionStatus.Unknown;
        }
    }
}
