/*
 * Pairs the number a blocked row shows with the id that unblocks it.
 */
namespace Korvane.Game.UI.Phone.ScreenView.Settings;

public readonly record struct BlockedUser(uint OrderedId, uint Number);
