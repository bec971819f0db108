using Korvane.Game.Core.Player;
using Quillon;
using Quillon.Animation;

namespace Korvane.Content.People.Players;

/// <summary>What can be seen of a player. It is made on workers, so somebody who comes into sight holds up no frame.</summary>
public sealed class PlayerSkin(PlayerWardrobe wardrobe, bool isWoman) : Component
{
    protected override void OnStarted() => Host.Tasks.Detach(DressAsync());

    private async Task DressAsync()
    {
        var number = Object.Get<IPlayer>().OrderedPlayerId;
        var mesh = await wardrobe.DressAsync(number, isWoman);
        if (IsDestroyed)
            return;

        var animator = Object.Get<SkeletonAnimator>();
        animator.Constraints.Add(new Gaze(() => Host.Time.ScaledTime, (int)number) { Weight = 1 });
        PersonBuilder.AddSkin(Object, animator, mesh);
    }
}
