namespace Korvane.Game.Core.AnimationPlaying;

/// <summary>The gestures that a player likes best, in the player's order. Some may be hidden at the moment.</summary>
/// <param name="isShown">The player may do it now.</param>
public sealed class FavoriteAnimations(Func<AnimationInfo, bool> isShown)
{
    private readonly List<AnimationInfo> _all = [];
    private readonly List<string> _removed = [];

    public IReadOnlyList<AnimationInfo> All => _all;

    /// <summary>Since the game began, without those that came back.</summary>
    public IReadOnlyList<string> Removed => _removed;

    public bool Contains(string id) => IndexOf(id) >= 0;

    public void Set(IEnumerable<AnimationInfo> favorites)
    {
        _all.Clear();
        _all.AddRange(favorites);
    }

    public void Add(AnimationInfo animation)
    {
        _all.Insert(0, animation);
        _removed.Remove(animation.Id);
    }

    public void Remove(AnimationInfo animation)
    {
        _all.Remove(animation);
        _removed.Add(animation.Id);
    }

    /// <summary>Changes places with the next one that the player sees; hidden ones in between stay.</summary>
    /// <param name="direction">−1 is up, 1 is down.</param>
    public void Move(string id, int direction)
    {
        var from = IndexOf(id);
        if (from < 0)
            return;

        for (var to = from + direction; to >= 0 && to < _all.Count; to += direction)
        {
            if (!isShown(_all[to]))
                continue;

            (_all[from], _all[to]) = (_all[to], _all[from]);
            return;
        }
    }

    private int IndexOf(string id) => _all.FindIndex(animation => animation.Id == id);
}
