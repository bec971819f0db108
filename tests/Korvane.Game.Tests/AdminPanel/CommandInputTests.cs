/*
 * Checks three static helpers behind the admin panel: the item search, the parser of ban lengths
 * and the label of a teleport place. Each theory passes plain values and compares what comes back,
 * so no host or scene is needed.
 */
using Korvane.Game.Core.Admin;
using Korvane.Game.Meta.AdminPanel;
using Korvane.Game.UI.AdminPanel;

namespace Korvane.Game.Tests.AdminPanel;

public sealed class CommandInputTests
{
    /// <summary>
    /// "soup" has to give 2, 3, 1, which is not the order of this list, so the ranking is tested
    /// along with the match.
    /// </summary>
    private static readonly SelectorEntry[] Items = [new(1, "Tomato soup"), new(2, "Soup"), new(3, "Soup spoon"), new(4, "Umbrella")];

    [Theory]
    [InlineData("soup", 2, 3, 1, Label = "the very name, its beginning, the rest")]
    [InlineData("unbrela", 4, Label = "two letters off")]
    [InlineData("helicopter")]
    public void Items_are_found_by_what_is_typed(string query, params int[] found) =>
        Assert.Equal(found, AdminGiveItemPresenter.Find(query, Items).Select(static entry => (int)entry.Id));

    [Theory]
    [InlineData(" 7 ", 7)]
    [InlineData("2.5", 2.5)]
    [InlineData("31", 31)]
    [InlineData("32", 0)]
    [InlineData("NaN", 0)]
    [InlineData("soon", 0)]
    public void A_ban_lasts_one_to_thirty_one_days(string text, float days)
    {
        // An expected 0 means a refusal: the parser has to return false and also leave 0 in
        // parsed.
        Assert.Equal(days > 0, AdminPunishmentLimits.TryParseBanDays(text, out var parsed));
        Assert.Equal(days, parsed);
    }

    [Theory]
    [InlineData("Bank {0}", 3, "Bank №3")]
    [InlineData("Bank {0}", 0, "Bank")]
    [InlineData("Bank", 2, "Bank №2")]
    public void A_place_has_its_number_where_its_name_wants_it(string name, int number, string shown) =>
        Assert.Equal(shown, AdminTeleportPresenter.Format(name, number));
}
