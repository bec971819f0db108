/*
 * Checks the order and the removal list of favourite animations. Create builds a list whose filter
 * turns down the id "hidden", so the tests can tell places in the whole list from places the
 * player sees.
 */
using Korvane.Game.Core.AnimationPlaying;

namespace Korvane.Game.Tests.Player;

public sealed class FavoriteAnimationTests
{
    /// <summary>
    /// Each case starts from "a hidden b c". Moving b up swaps it with a, the next visible one, and
    /// the hidden entry between them keeps its index: "b hidden a c". At the edge, or with an
    /// unknown id, the order stays.
    /// </summary>
    [Theory]
    [InlineData("b", -1, "b hidden a c", Label = "changes places with the next one that is seen")]
    [InlineData("b", 1, "a hidden c b", Label = "or with the one below")]
    [InlineData("a", -1, "a hidden b c", Label = "the first stays the first")]
    [InlineData("nobody", 1, "a hidden b c", Label = "an unknown one moves nobody")]
    public void Moving(string id, int direction, string order)
    {
        var favorites = Create("a", "hidden", "b", "c");
        favorites.Move(id, direction);
        Assert.Equal(order, string.Join(' ', favorites.All.Select(static animation => animation.Id)));
    }

    [Fact]
    public void What_comes_back_is_no_longer_removed()
    {
        var favorites = Create("a", "b");
        favorites.Remove(favorites.All[0]);
        Assert.Equal("a", Assert.Single(favorites.Removed));

        // Adding takes the id off the removal list and puts the animation in front of b.
        favorites.Add(new AnimationInfo("a", ""));
        Assert.Empty(favorites.Removed);
        Assert.Equal("a", favorites.All[0].Id);
    }

    private static FavoriteAnimations Create(params string[] ids)
    {
        // The filter does not drop the entry: All still contains it.
        var favorites = new FavoriteAnimations(static animation => animation.Id != "hidden");
        favorites.Set(ids.Select(static id => new AnimationInfo(id, "")));
        return favorites;
    }
}
