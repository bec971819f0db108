/*
 * Runs AlternativeClothesView through the common steps of BaseViewProvider.
 */
using Korvane.Game.UI.Fraction;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class AlternativeFractionClothesViewProvider : BaseViewProvider<AlternativeClothesView>;
