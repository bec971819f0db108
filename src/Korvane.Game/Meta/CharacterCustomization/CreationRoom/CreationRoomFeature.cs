/*
 * Registers what the creation room needs in the menu: CreationRoomService takes PreviewMessages in
 * its constructor, so it can't be resolved unless that is registered too.
 */
using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.UI.CreationRoom;
using Quillon.Scopes;

namespace Korvane.Game.Meta.CharacterCustomization.CreationRoom;

/// <summary>Where newcomers choose their looks.</summary>
public sealed class CreationRoomFeature : Feature
{
    public override void RegisterMenu(ContainerBuilder builder)
    {
        builder.RegisterService<SkinCreateDraft>();
        builder.RegisterService<PreviewMessages>();
        builder.RegisterService<CreationRoomService>();
        builder.RegisterService<CreationRoomPresenter>();
    }
}
