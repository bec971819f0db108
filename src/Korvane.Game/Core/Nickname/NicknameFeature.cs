/*
 * Puts the name and friendship components on players, the latter as a private part, and registers
 * the services behind them: FriendshipService knows names, NicknamesService picks one,
 * NicknamesPresenter shows it.
 */
using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.Core.Nickname;

/// <summary>Names over heads, and who knows whom.</summary>
public sealed class NicknameFeature : Feature
{
    public override IEnumerable<PlayerPart> PlayerParts =>
    [
        PlayerPart.Of<NetworkNicknameProvider>(49), PlayerPart.Of<NetworkFriendshipProvider>(50, isPrivate: true),
    ];

    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterScopedService<FriendshipService>();
        builder.RegisterService<NicknamesService>();
        builder.RegisterService<NicknamesPresenter>();
    }
}
