namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <param name="IsPaid">It costs premium currency.</param>
/// <param name="IsOpen">The paid one opens when the free ones are taken.</param>
public readonly record struct CharacterSlot(bool IsPaid, bool IsOpen);

/// <summary>Where an account has room for more characters on a server.</summary>
public static class CharacterSlots
{
    private const int FreeSlotsCount = 3;
    private const int TotalSlotsCount = 4;

    /// <summary>Whether the next character costs something.</summary>
    public static bool IsNextPaid(int characters) => characters >= FreeSlotsCount;

    public static IEnumerable<CharacterSlot> Beside(int characters)
    {
        for (var slot = characters; slot < TotalSlotsCount; slot++)
        {
            var isPaid = IsNextPaid(slot);
            yield return new CharacterSlot(isPaid, IsOpen: !isPaid || characters == FreeSlotsCount);
        }
    }
}
