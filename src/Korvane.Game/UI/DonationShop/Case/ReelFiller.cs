using Quillon.Maths;

namespace Korvane.Game.UI.DonationShop.Case;

/// <summary>
/// Chooses what passes by on the reel. Each rarity takes its share however many prizes it has, and within a rarity each
/// prize is seen equally often, however many sizes of it there are.
/// </summary>
public sealed class ReelFiller
{
    private readonly (CaseLotView[] Lots, float Weight)[] _groups;
    private readonly float _total;

    public ReelFiller(IReadOnlyList<CaseLotView> lots)
    {
        var groups = lots.GroupBy(static lot => (lot.Lot.Type, lot.Lot.Value)).Select(static group => group.ToArray()).ToArray();
        var ofRarity = groups.CountBy(static group => group[0].Lot.Rarity).ToDictionary();
        _groups = [.. groups.Select(group => (group, group[0].ReelShare / ofRarity[group[0].Lot.Rarity]))];
        _total = _groups.Sum(static group => group.Weight);
    }

    public CaseLotView Pick(RandomSource random)
    {
        var rest = random.Value * _total;
        foreach (var (lots, weight) in _groups)
        {
            rest -= weight;
            if (rest <= 0)
                return random.Pick(lots);
        }

        return random.Pick(_groups[^1].Lots);
    }
}
