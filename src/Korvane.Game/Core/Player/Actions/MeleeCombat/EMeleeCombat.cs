/*
 * Numbers the kinds of melee combat, with None as the default value.
 */
namespace Korvane.Game.Core.Player.Actions.MeleeCombat;

public enum EMeleeCombat
{
    None = 0,
    Fists = 1,
    Bat = 2,
    Knife = 3,
}
