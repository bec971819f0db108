/*
 * Holds the display patterns for date and time and the prefix for ids, each with a default that an
 * initializer can replace.
 */
namespace Korvane.Game.Core.PlayerIndicators;

public sealed record PlayerIndicatorsServiceConfig
{
    public string DateFormat { get; init; } = "dd.MM";
    public string TimeFormat { get; init; } = "HH:mm";
    public string OrderedIdPrefix { get; init; } = "ID: ";
}
