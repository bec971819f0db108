using Korvane.Game.Core.PlayerSpawn;
using Korvane.Game.UI.Menu.Settings.Configs;

namespace Korvane.Game.API.Response;

public record struct ClientVersionResponse(EPlatform Platform, string? MinVersion);

public record struct CdnSourceResponse(string? Url, int Priority);

public class DeviceGraphicsResponse
{
    public EGraphicsStateType Graphics { get; set; }
    public string? Shadows { get; set; }
}
