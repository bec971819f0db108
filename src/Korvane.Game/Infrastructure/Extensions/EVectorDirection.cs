/*
 * Names six axis directions, which GetVector turns into unit vectors.
 */
namespace Korvane.Game.Infrastructure.Extensions;

public enum EVectorDirection
{
    Left = 0,
    Right = 1,
    Up = 2,
    Down = 3,
    Forward = 4,
    Backward = 5,
}
