/*
 * Registers the phone's services with the game's container and adds the network phone provider to
 * the player's parts, so that the hand, the screen, calls, contacts, messages and saved settings
 * are wired together here and find each other through their constructor parameters.
 */
using Autofac;
using Korvane.Game.Core.Phone;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.Meta.Phone.Services;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Phone;

public sealed class PhoneFeature : Feature
{
    public override IEnumerable<PlayerPart> PlayerParts => [PlayerPart.Of<NetworkPhoneProvider>(55, isPrivate: true)];

    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<ContactsService>();
        builder.RegisterService<DialogsService>();
        builder.RegisterService<CallService>();
        builder.RegisterService<CallPresenter>();
        builder.RegisterService<CallSounds>();
        builder.RegisterService<CallPose>();
        builder.RegisterService<PhonePresenter>();
        builder.RegisterService<PhoneService>();
        builder.RegisterService<PhoneSaveService>();
        builder.RegisterService<MessageNotificationService>();
    }
}
