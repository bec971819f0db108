using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Weapons;

/// <summary>Weapons in hands, and what comes of shots.</summary>
public sealed class WeaponFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<Shots>();
        builder.RegisterService<WeaponKeeper>();
        builder.RegisterService<WeaponWords>();
    }
}
