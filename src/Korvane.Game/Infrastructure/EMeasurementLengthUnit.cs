/*
 * Lists units of length under fixed numbers, with 0 for none.
 */
namespace Korvane.Game.Infrastructure;

public enum EMeasurementLengthUnit
{
    None = 0,
    Km = 1,
    M = 2,
}
