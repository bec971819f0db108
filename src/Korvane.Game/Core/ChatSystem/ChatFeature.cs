using Autofac;
using Korvane.Game.Core.ChatSystem.UI;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.Core.ChatSystem;

/// <summary>What people write to each other.</summary>
public sealed class ChatFeature : Feature
{
    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<ChatPresenter>();
        builder.RegisterScopedService<ChatService>();
    }
}
