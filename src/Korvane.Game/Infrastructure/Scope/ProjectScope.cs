/*
 * Composes the container that lasts for the whole run: start-up, accounts, content, localization,
 * network, saving, input, sound and the curtain. The config given to the constructor supplies the
 * ready-made settings and the asset references that some services need. The entry points of the
 * menu and the city ask for services registered here, such as ProjectScopeEntryPoint, so those
 * scopes must be able to resolve from this one, as from a parent. Registering creates no service
 * yet; that waits for the container to be built.
 */
using Autofac;
using Korvane.Game.API.NetAdapter;
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.Infrastructure.ClientVersioning;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Curtain;
using Korvane.Game.Infrastructure.DeepLink;
using Korvane.Game.Infrastructure.DeviceInfo;
using Korvane.Game.Infrastructure.Factory;
using Korvane.Game.Infrastructure.GameStateService;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.Infrastructure.Interfaces;
using Korvane.Game.Infrastructure.Loader;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Infrastructure.Network.CustomNetworkManager;
using Korvane.Game.Infrastructure.Network.Disconnect;
using Korvane.Game.Infrastructure.Save;
using Korvane.Game.Infrastructure.Scope.Configs;
using Korvane.Game.Infrastructure.Update;
using Korvane.Game.Infrastructure.Utils;
using Korvane.Game.Infrastructure.Validation;
using Korvane.Game.Infrastructure.WebView;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.Menu.Settings.Views.Graphics;
using Korvane.Game.UI.WebPages;
using Quillon.Scopes;

namespace Korvane.Game.Infrastructure.Scope;

/// <summary>Lives as long as the program.</summary>
public sealed class ProjectScope(ProjectScopeConfig container) : BaseScope
{
    protected override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<ProjectScopeEntryPoint>();
        // Means the static method below, not the one of a registrar: this scope lists its services
        // itself instead of going through IRegistrar.
        RegisterMessages(builder);
        RegisterServices(builder);
        // Runs after the scope's own services. Should a feature register the same service again,
        // Autofac would by default resolve the feature's.
        foreach (var feature in Features.All)
            feature.RegisterProject(builder);
        // The config service is resolved in a callback after the build, and gets those entry
        // points of this scope that are IProjectScopeInitializable, in their order.
        RegisterScopeInitializables<IProjectScopeInitializable>(builder, EScope.Project);
    }

    private static void RegisterMessages(ContainerBuilder builder)
    {
        builder.RegisterBroker<ApplicationQuitMessage>();
    }

    private void RegisterServices(ContainerBuilder builder)
    {
        builder.RegisterConfigs();
        // These two objects exist before the container does, so whoever asks gets the very objects
        // from the config.
        builder.RegisterInstance(container.Project);
        builder.RegisterInstance(container.Services);
        builder.RegisterService<StringValidator>();
        builder.RegisterService<AccountPersistentService>();
        builder.RegisterService<ClientNetAdapter>();
        builder.RegisterService<AccountService>();
        builder.RegisterService<EarlyLogin>();
        builder.RegisterService<ClientVersionService>();
        builder.RegisterService<CdnRouter>();
        builder.RegisterService<BundlesLoader>();
        builder.RegisterService<AudioBanks>();
        builder.RegisterService<AssetProvider>();
        // The reference goes to this service alone, matched to its constructor by type. The config
        // holds three values of type AssetReference, so registering them in the container by type
        // could not tell them apart.
        builder.RegisterService<LocalizationController>()
            .WithParameter(TypedParameter.From(container.LocalizationConfigRef));
        // The class is named like its namespace, which would be found first, so both are written
        // out; LodGroupService and GameStateService need the same.
        builder.RegisterService<ConfigService.ConfigService>()
            .WithParameter(TypedParameter.From(container.ConfigsContainerRef));
        builder.RegisterService<DisconnectReasonHolder>();
        builder.RegisterService<SpectateIntentHolder>();
        builder.RegisterService<DeepLinkService>();
        builder.RegisterService<BrowserPages>();
        builder.RegisterService<WebViewService>();
        // Gets its own reference in the same way. CombinedScope later looks at this service's
        // Instance to decide whether the client's services are registered at all.
        builder.RegisterService<NetworkManagerService>()
            .WithParameter(TypedParameter.From(container.CustomNetworkManagerRef));
        builder.RegisterScoped<NetworkPrefabsVisualFactory>();
        builder.RegisterScopedService<GameFactory>();
        builder.RegisterService<LodGroupService.LodGroupService>();
        builder.RegisterService<GraphicsAutoDetector>();
        builder.RegisterService<DeviceGraphicsService>();
        builder.RegisterService<ShaderUtils>();
        // Reads the stored settings in its OnScopeStart, so a lookup before that finds nothing.
        builder.RegisterService<SaveSettingsService>();
        // Belongs to the whole run, so its cache of loads carries over when the player moves
        // between menu and city.
        builder.RegisterService<SceneLoader>();
        builder.RegisterService<GameStateService.GameStateService>();
        builder.RegisterService<ReturnToMenuService>();
        builder.RegisterService<UpdateService>();
        builder.RegisterService<InputService>();
        builder.RegisterService<AudioService>();
        builder.RegisterService<AudioSnapshotService>();
        builder.RegisterService<InterfaceSounds>();
        builder.RegisterService<CurtainService>();
        builder.RegisterService<LoaderViewService>();
    }
}
