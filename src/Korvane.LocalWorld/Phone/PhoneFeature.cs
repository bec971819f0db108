/*
 * Registers the phone's services: PhoneKeeper takes what clients ask and passes it to Exchange for
 * calls and Post for messages, with PhoneLines for the numbers.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Phone;

/// <summary>Numbers, messages and calls.</summary>
public sealed class PhoneFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<PhoneLines>();
        builder.RegisterService<Post>();
        builder.RegisterService<Exchange>();
        builder.RegisterService<PhoneKeeper>();
    }
}
