using Korvane.Game.Core.Money;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>Room for one more character.</summary>
public sealed class CharacterCreateItem : Button
{
    /// <param name="price">In the premium currency; only the paid slot shows it.</param>
    public CharacterCreateItem(string key, CharacterSlot slot, long price)
        : base(key, icon: Icons.Get(slot.IsOpen ? MaterialIconKind.Plus : MaterialIconKind.LockOutline))
    {
        (Look, Interactable, Height) = (Cards.Look(isChosen: false), slot.IsOpen, 44);
        if (slot.IsPaid)
            Add(Pieces.Pill(HardCurrencyFormatter.Format(price), Palette.Accent, isKey: false));
    }
}
