/*
 * Ties the colour picker's view to the view service, with hasty hiding.
 */
using Korvane.Game.UI.ViewService;

namespace Korvane.Game.UI.ColorPicker;

public sealed class ColorPickerViewProvider : BaseViewProvider<ColorPickerView>
{
    protected override EViewHideManner HideManner => EViewHideManner.Hasty;
}
