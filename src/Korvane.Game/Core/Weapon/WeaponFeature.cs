/*
 * Plugs the weapon code into the game: it names the networked parts a player gets and registers
 * the services of the game scope. The services find each other through their constructors;
 * WeaponViewPresenter, for one, needs WeaponInteractionService, so dropping a registration also
 * breaks whatever asks for it.
 */
using Autofac;
using Korvane.Game.Core.Weapon.System;
using Korvane.Game.Core.Weapon.UI;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.Infrastructure.SurfaceDetector;
using Quillon.Scopes;

namespace Korvane.Game.Core.Weapon;

/// <summary>Weapons in hands, shots, what these leave behind, and where a hit came from.</summary>
public sealed class WeaponFeature : Feature
{
    public override IEnumerable<PlayerPart> PlayerParts => [PlayerPart.Of<NetworkWeaponSystem>(9), PlayerPart.Of<NetworkAim>(59)];

    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<SurfaceService>();
        builder.RegisterService<TrailService>();
        builder.RegisterService<WeaponInteractionService>();
        builder.RegisterService<ArmedPlayersService>();
        builder.RegisterService<WeaponViewPresenter>();
        builder.RegisterService<DamageIndicatorPresenter>();
    }
}
