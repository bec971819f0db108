/*
 * Shows one character as a button with name, level, money and last visit. The constructor reads
 * these values once, so changed data needs a new item. After that CharacterSelectView calls
 * SetSelected to switch between the two looks, and compares Character to find the item that is
 * meant.
 */
using Korvane.Game.API.Response;
using Korvane.Game.Core.Money;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>One of the player's characters. A click chooses it, a second one plays.</summary>
public sealed class CharacterViewItem : Button
{
    /// <summary>
    /// Both looks are static because they do not depend on the character, so all items share them.
    /// </summary>
    private static readonly ButtonLook Resting = Cards.Look(isChosen: false);
    private static readonly ButtonLook Chosen = Cards.Look(isChosen: true);

    public CharacterViewItem(PlayerResponseBase character)
    {
        Character = character;
        Look = Resting;
        Justify = Justify.Start;
        Height = 62;
        Add(new Panel { Pieces.Icon(MaterialIconKind.AccountOutline, 22, Palette.Accent).At(Place.Center()) }
            .Painted(Surfaces.Round(Palette.Accent.WithAlpha(0.14f))).Sized(42, 42));
        Add(new Column(gap: 2)
        {
            new Label { Text = $"{character.FirstName} {character.LastName}", Role = TextRole.Title, Size = 17 },
            new Row(gap: 10)
            {
                Fact().Also(level => level.SetKey("_characterLevel", character.Lvl)),
                Fact().Also(money => money.Text = MoneyFormatter.Format(MoneyOf(character))),
                Fact().Also(seen => ShowLastSeen(seen, character.LastSeen)),
            },
        }.Growing());
    }

    public PlayerResponseBase Character { get; }

    public void SetSelected(bool isSelected) => Look = isSelected ? Chosen : Resting;

    private static Label Fact() => new() { Color = MenuPieces.Soft, Size = 12 };

    /// <summary>
    /// Missing balances, or a missing part of them, count as zero: cash of 500 without a bank
    /// amount gives 500.
    /// </summary>
    private static ulong MoneyOf(PlayerResponseBase character) =>
        (character.Balances?.Cash ?? 0) + (character.Balances?.Bank ?? 0);

    private static void ShowLastSeen(Label label, DateTime? lastSeen)
    {
        // No date means that the character has never been played. ToLocalTime treats a date of
        // unspecified kind as UTC.
        if (lastSeen?.ToLocalTime() is { } time)
            label.SetKey(LobbyKeys.CharacterLastLogin, new Written(time));
        else
            label.SetKey(LobbyKeys.CharacterNeverLogged);
    }

    /// <summary>Takes the form of the language that it is read in.</summary>
    private sealed record Written(DateTime Time) : IFormattable
    {
        /// <summary>
        /// The format passed in is ignored. "g" gives the short date and short time, and the
        /// culture decides their order and separators.
        /// </summary>
        public string ToString(string? format, IFormatProvider? culture) => Time.ToString("g", culture);
    }
}
