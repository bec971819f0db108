/*
 * Names FarmCropSelectionView as the view to load, without changing how it closes.
 */
using Korvane.Game.UI.Farm;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class FarmCropSelectionViewProvider : BaseViewProvider<FarmCropSelectionView>;
