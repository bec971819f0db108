using Autofac;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.API.NetAdapter;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.Factory;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.Infrastructure.Interfaces;
using Korvane.Game.Infrastructure.Save;
using Korvane.Game.Infrastructure.Scope.Configs;
using Korvane.Game.Infrastructure.Update;
using Korvane.Game.UI.Design;
using Quillon.Scopes;

namespace Korvane.Game.Infrastructure.Scope;

/// <summary>Lives as long as the program.</summary>
public sealed class ProjectScope(ProjectScopeConfig container) : BaseScope
{
    protected override void Register(ContainerBuilder builder)
    {
        RegisterServices(builder);
        RegisterScopeInitializables<IProjectScopeInitializable>(builder, EScope.Project);
    }

    private void RegisterServices(ContainerBuilder builder)
    {
        builder.RegisterService<SceneLoader>();
        builder.RegisterService<ReturnToMenuService>();
        builder.RegisterService<UpdateService>();
        builder.RegisterService<InputService>();
        builder.RegisterService<InterfaceSounds>();
        builder.RegisterScopedService<GameFactory>();
        builder.RegisterScoped<NetworkPrefabsVisualFactory>();
        builder.RegisterService<ConfigService.ConfigService>()
            .WithParameter(TypedParameter.From(container.ConfigsContainerRef));
        builder.RegisterScoped<LodGroupService.LodGroupService>();
        builder.RegisterInstance(container.Services);
        builder.RegisterService<AccountPersistentService>();
        builder.RegisterService<ClientNetAdapter>();
        builder.RegisterService<AccountService>();
        builder.RegisterService<SaveSettingsService>();
        builder.RegisterService<VehicleConfigService>();
    }
}
