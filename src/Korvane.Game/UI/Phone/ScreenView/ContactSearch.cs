/*
 * Filters contacts by one text: what parses as a whole number is looked for inside their numbers,
 * anything else inside their names, ignoring case.
 */
using System.Globalization;
using Korvane.Game.Meta.Phone.Services;

namespace Korvane.Game.UI.Phone.ScreenView;

/// <summary>Finds people by a part of their number, or of their name.</summary>
public static class ContactSearch
{
    public static ContactData[] Find(ContactData[] contacts, string text) => TryReadNumber(text, out var digits)
        ? Array.FindAll(contacts, contact => contact.Number.ToString(CultureInfo.InvariantCulture).Contains(digits, StringComparison.Ordinal))
        : Array.FindAll(contacts, contact => contact.Name.Contains(text, StringComparison.OrdinalIgnoreCase));

    /// <summary>Without zeros in front.</summary>
    public static bool TryReadNumber(string text, out string digits)
    {
        // "007" gives 7 and so "7"; text that is no number, or too large for an int, gives false
        // and "0".
        var isNumber = int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number);
        digits = number.ToString(CultureInfo.InvariantCulture);
        return isNumber;
    }
}
