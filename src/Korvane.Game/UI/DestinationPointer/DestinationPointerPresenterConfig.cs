namespace Korvane.Game.UI.DestinationPointer;

public sealed record DestinationPointerPresenterConfig
{
    public string MetresLocalizationKey { get; init; } = "_unitMetres";
    public string KilometresLocalizationKey { get; init; } = "_unitKilometres";

    /// <summary>Canvas units that stay free at the edges of the screen.</summary>
    public float ScreenPadding { get; init; } = 60;
}
