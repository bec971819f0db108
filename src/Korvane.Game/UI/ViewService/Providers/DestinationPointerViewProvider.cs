/*
 * Makes DestinationPointerView available to the view service by provider type.
 */
using Korvane.Game.UI.DestinationPointer;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class DestinationPointerViewProvider : BaseViewProvider<DestinationPointerView>;
