/*
 * Has BaseViewProvider load DialogView on Show and close it on Hide.
 */
using Korvane.Game.UI.NPC;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class DialogViewProvider : BaseViewProvider<DialogView>;
