using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Chat;

/// <summary>What people write to each other.</summary>
public sealed class ChatFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder) => builder.RegisterService<ChatKeeper>();
}
