using Korvane.Game.Core.PlayerSpawn;
using Korvane.Game.UI.Menu.Settings.Configs;

namespace Korvane.Game.API.Response;

/// <param name="Stamp">Of the world's build. One that names none takes everybody whose version is high enough.</param>
public record struct ClientVersionResponse(EPlatform Platform, string? MinVersion, string? Stamp = null);

public record struct CdnSourceResponse(string? Url, int Priority);

public class DeviceGraphicsResponse
{
    public EGraphicsStateType Graphics { get; set; }
    public string? Shadows { get; set; }
}
