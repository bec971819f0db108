using Korvane.Content.CharacterCustomization;
using Korvane.Game;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Infrastructure.Network.CustomNetworkManager;
using Korvane.Game.Infrastructure.Scope.Configs;
using Korvane.Game.UI.Shared;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.Delivery;

/// <summary>Lets a host read the game's content, built by code or delivered in bundles.</summary>
public static class GameContent
{
    /// <summary>What the project scope has to be built with.</summary>
    public static ProjectScopeConfig References { get; } = new()
    {
        LocalizationConfigRef = AssetKeys.Of<LocalizationConfig>(),
        ConfigsContainerRef = AssetKeys.Of<ConfigsContainer>(),
        CustomNetworkManagerRef = AssetKeys.Of<CustomNetworkManager>(),
    };

    public static void AddTo(Host host)
    {
        GameTemplates.AddTo(host.Assets, DeliveredStock.Of(host));
        ItemIconAssets.AddTo(host);
        host.Add<IPortraitPainter>(new PortraitPainter(host.Tasks));
        host.Assets.Foresee(GameBundles.VersionOf(), GameData.Find);
        var readers = host.Assets.Readers;
        readers.DataClasses.Add(typeof(Constants).Assembly);
        readers.Json.Converters.Add(new IconNumberConverter());
        readers.Add(stream =>
        {
            var bytes = new byte[stream.Length];
            stream.ReadExactly(bytes);
            return Decode(host, bytes);
        });
    }

    /// <summary>A host that shows nothing has no decoder and needs no pixels.</summary>
    public static Texture Decode(Host host, byte[] picture) =>
        host.TryGet<IImageDecoder>(out var decoder) ? decoder.DecodeKeepingFile("Picture", picture) : new Texture("Picture", 1, 1);
}
