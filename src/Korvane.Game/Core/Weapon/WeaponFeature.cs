using Autofac;
using Korvane.Game.Core.Weapon.System;
using Korvane.Game.Core.Weapon.UI;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.Core.Weapon;

/// <summary>Weapons in hands, and where a hit came from.</summary>
public sealed class WeaponFeature : Feature
{
    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<WeaponInteractionService>();
        builder.RegisterService<DamageIndicatorPresenter>();
    }
}
