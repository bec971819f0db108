using Korvane.Game.API;
using Korvane.Game.API.NetAdapter;
using Korvane.Game.API.Response;
using Korvane.Game.Core.PlayerSpawn;
using Korvane.Game.Infrastructure.Bootstrap;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Network.Authentication;
using Quillon.Tasks;

namespace Korvane.Game.Infrastructure.ClientVersioning;

public sealed class ClientVersionService(
    IClientNetAdapter netAdapter, ProjectConfig config, ServiceAddresses addresses, FrameTasks tasks) : IClientVersionService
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
            var store = PlatformMap.Current == EPlatform.MacOS ? config.Data.MacOSUpdateUrl : config.Data.WindowsUpdateUrl;
            return string.IsNullOrWhiteSpace(store) ? addresses.PageOf("update") : store;
        }
    }

    public async Task<EClientVersionStatus> CheckAsync(CancellationToken token)
    {
        for (var attempt = 1; attempt <= RequestAttempts; attempt++)
        {
            if (await FindRequirementAsync(token) is { MinVersion: { } version, Stamp: var stamp })
            {
                RequiredVersion = version;
                return Status = ClientVersion.Current >= ClientVersion.FromString(version) && (stamp is null || stamp == NetworkObjects.Stamp)
                    ? EClientVersionStatus.Actual
                    : EClientVersionStatus.Outdated;
            }

            if (attempt < RequestAttempts)
                await tasks.RealDelay(RetryDelaySeconds, token);
        }

        return Status = EClientVersionStatus.Unknown;
    }

    /// <summary>Names no version when there was no usable answer.</summary>
    private async Task<ClientVersionResponse> FindRequirementAsync(CancellationToken token)
    {
        try
        {
            var versions = await netAdapter.GetClientVersionsAsync().WaitAsync(token);
            return versions?.Find(version => version.Platform == PlatformMap.Current && !string.IsNullOrWhiteSpace(version.MinVersion)) ?? default;
        }
        catch (Exception e) when (!token.IsCancellationRequested)
        {
            Log.Warning("The back end did not name the required version", e);
            return default;
        }
    }
}
