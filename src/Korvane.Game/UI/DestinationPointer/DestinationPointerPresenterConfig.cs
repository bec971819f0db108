using Korvane.Game.Infrastructure;

namespace Korvane.Game.UI.DestinationPointer;

public sealed record DestinationPointerPresenterConfig
{
    public IReadOnlyDictionary<EMeasurementLengthUnit, string> MeasurementUnitLocalizationKey { get; init; } =
        new Dictionary<EMeasurementLengthUnit, string> { [EMeasurementLengthUnit.M] = "_unitMetres", [EMeasurementLengthUnit.Km] = "_unitKilometres" };

    /// <summary>Canvas units that stay free at the edges of the screen.</summary>
    public float ScreenPadding { get; init; } = 60;
}
