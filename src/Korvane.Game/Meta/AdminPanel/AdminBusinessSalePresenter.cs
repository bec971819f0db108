/*
 * Lets an admin name a business in words where the server wants its number. TryHandle takes the
 * line apart and requests the businesses, Choose looks for the one that is meant, and Send passes
 * on its number with the flag, if there is one. A name that fits several or none leads to the
 * selector instead. NameOf makes the names that are searched and shown.
 */
using System.Text.RegularExpressions;
using Korvane.Game.Core.Admin;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.UI.AdminPanel;
using Korvane.Game.UI.ViewService;

namespace Korvane.Game.Meta.AdminPanel;

/// <summary>"businesssale cafe 1" and "businessstock cafe": by part of the name.</summary>
public sealed partial class AdminBusinessSalePresenter(IViewService views, ILocalPlayerProvider players, ILocalizationController texts)
    : AdminChoicePresenter(views, players, texts, EAdminLevel.HeadAdmin)
{
    private const string SaleCommandId = "businesssale", StockCommandId = "businessstock";

    protected override bool TryHandle(string command, string[] arguments)
    {
        var isSale = command == SaleCommandId;
        // A sale has to end in 0 or 1; without that the line counts as not handled, just like a
        // foreign command.
        if (!isSale && command != StockCommandId || isSale && arguments is not [.., "0" or "1"])
            return false;

        // "businesssale cafe 1" gives the flag "1" and the query "cafe"; a stock command has no
        // flag, so all its words are the query.
        string[] flag = isSale ? [arguments[^1]] : [];
        var query = string.Join(' ', isSale ? arguments[..^1] : arguments);
        if (uint.TryParse(query, out _))
            return false; // the server takes plain numbers

        Admin?.RequestBusinesses(isSale, businesses => Choose(businesses, query, id => Send(command, [$"{id}", .. flag])));
        return true;
    }

    private void Choose(AdminBusinessInfo[] businesses, string query, Action<uint> execute)
    {
        // A whole localization key wins before display names are compared, so typing "_shop_3"
        // can't be held up by similar names.
        if (Array.FindIndex(businesses, business => query.Equals(business.NameKey, StringComparison.OrdinalIgnoreCase)) is var exact and >= 0)
        {
            execute(businesses[exact].Id);
            return;
        }

        var entries = Array.ConvertAll(businesses, business => new SelectorEntry(business.Id, NameOf(business)));
        var matches = Array.FindAll(entries, entry => Simplify(entry.Name).Contains(Simplify(query), StringComparison.Ordinal));
        // One match is sent without asking. Several are offered, and with none the full list is,
        // so a misspelt name still leads to a choice.
        if (matches is [var only])
            execute(only.Id);
        else
            Pick(matches.Length > 0 ? matches : entries, execute);
    }

    /// <summary>"_shop_3" is the third of all that "_shop" names.</summary>
    private string NameOf(AdminBusinessInfo business)
    {
        if (string.IsNullOrEmpty(business.NameKey))
            return $"{business.Id}";

        var whole = Texts.GetFormattedLocalizedString(business.NameKey);
        var split = business.NameKey.LastIndexOf('_');
        // A text for the whole key comes first. A key without an underscore past its first
        // character, such as "_shop", has no number to split off.
        if (!IsMissing(whole) || split <= 0)
            return IsMissing(whole) ? business.NameKey : whole;

        // For "_shop_3" the split is at 5, which leaves the key "_shop" and the number "#3". The
        // number is also given to the text as a parameter, and is appended only where the text
        // doesn't show it.
        var number = $"#{business.NameKey[(split + 1)..]}";
        var name = Texts.GetFormattedLocalizedString(business.NameKey[..split], number);
        return IsMissing(name) ? business.NameKey : name.Contains(number, StringComparison.Ordinal) ? name : $"{name} {number}";
    }

    private static bool IsMissing(string text) => text.StartsWith(MissingLocalizationPrefix, StringComparison.Ordinal);

    /// <summary>
    /// Makes "Cafe #3" into "cafe 3", so the number is found with or without its sign.
    /// </summary>
    private static string Simplify(string name) => Blanks().Replace(name, " ").Trim().ToLowerInvariant();

    [GeneratedRegex("[# ]+")]
    private static partial Regex Blanks();
}
