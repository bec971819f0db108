using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.Core.PlayerIndicators;

/// <summary>Health, hunger, cash and weapon in the corner, and the keys that need no screen.</summary>
public sealed class PlayerIndicatorsFeature : Feature
{
    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<PlayerIndicatorsService>();
        builder.RegisterService<StandaloneHotkeysService>();
    }
}
