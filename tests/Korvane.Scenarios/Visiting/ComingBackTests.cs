/*
 * Checks what a player finds on coming back to a world left earlier. Both tests lean on Visit: the
 * first leaves in one visit and returns in another over the same folder and data, the second
 * leaves and returns within one visit. News and choices have to survive the gap, and are read back
 * from the chat or the gesture service.
 */
using Korvane.Game.Core.AnimationPlaying;
using Korvane.Game.Core.ChatSystem.UI;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon.Interface;
using Quillon.Testing;

namespace Korvane.Scenarios.Visiting;

public sealed class ComingBackTests
{
    [Fact]
    public void All_that_happened_meanwhile_stays_in_the_chat()
    {
        using var world = new TempFolder();
        var (character, data) = Leave(world);
        using var visit = new Visit(folder: world, data: data);
        using (visit.World.Enter())
        {
            // Told after the departure and before Return, so the news has to wait for the
            // character.
            foreach (var key in (string[])["_carTowed", "_auctionLost"])
                visit.World.Scopes.Newest.Resolve<Tidings>().Tell(Holder.Character(character), ENotificationType.Warning, key);
        }

        visit.Return();
        visit.Run(1);
        var lines = string.Join('\n', visit.Host.Scenes.Find<ChatView>()!.Object.FindAllInChildren<Label>().Select(static line => line.Text));
        // A missing text has index -1, so a lost first line falls below 0 and a lost second line
        // makes the upper bound -1; only both, in this order, pass.
        Assert.InRange(lines.IndexOf(visit.Host.Texts.Get("_carTowed"), StringComparison.Ordinal), 0, lines.IndexOf(visit.Host.Texts.Get("_auctionLost"), StringComparison.Ordinal));
    }

    [Fact]
    public void A_new_favourite_gesture_is_kept_although_its_list_was_open_at_the_end()
    {
        using var visit = new Visit();
        visit.Enter();
        var gestures = visit.Get<AnimationPlayingService>();
        var (old, added) = (gestures.GetFavorites()[0].Id, gestures.FindAnimations("").First(gesture => !gestures.IsFavorite(gesture.Id)).Id);
        gestures.OpenAnimationWindow();
        visit.See("_emoteTitle");
        gestures.AddToFavorites(added);
        gestures.DeleteFromFavorites(old);
        visit.Run(0.2);
        visit.Say("drop Lunch");

        visit.Return();
        // Fetched anew, since the checks are about the state after the return.
        gestures = visit.Get<AnimationPlayingService>();
        visit.RunUntil(() => gestures.IsFavorite(added));
        Assert.False(gestures.IsFavorite(old));
    }

    private static (uint Character, string Data) Leave(TempFolder world)
    {
        using var visit = new Visit(folder: world);
        visit.Enter();
        return (visit.World.Scopes.Newest.Resolve<WorldPlayers>().All[0].CharacterId, visit.LeaveData());
    }
}
