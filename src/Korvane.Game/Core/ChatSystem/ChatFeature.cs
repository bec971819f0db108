/*
 * Hooks the chat into the game: the player gets the network component, and the game's container
 * gets the presenter that shows the lines and the service that has them formatted.
 */
using Autofac;
using Korvane.Game.Core.ChatSystem.UI;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.Core.ChatSystem;

/// <summary>What people write to each other.</summary>
public sealed class ChatFeature : Feature
{
    public override IEnumerable<PlayerPart> PlayerParts => [PlayerPart.Of<ChatNetworkProvider>(16)];

    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<ChatPresenter>();
        builder.RegisterScopedService<ChatService>();
    }
}
