using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.Core.Minigames;

/// <summary>Small games of skill in the middle of work.</summary>
public sealed class MinigamesFeature : Feature
{
    public override IEnumerable<PlayerPart> PlayerParts => [PlayerPart.Of<NetworkMinigameProvider>(54)];

    public override void RegisterGame(ContainerBuilder builder) => builder.RegisterService<MinigamesService.MinigamesService>();
}
