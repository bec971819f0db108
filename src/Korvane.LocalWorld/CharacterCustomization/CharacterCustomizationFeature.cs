using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.CharacterCustomization;

/// <summary>What people wear, and where they get it.</summary>
public sealed class CharacterCustomizationFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<Outfits>();
        builder.RegisterService<Tailors>();
        builder.RegisterService<FaceShop>();
    }
}
