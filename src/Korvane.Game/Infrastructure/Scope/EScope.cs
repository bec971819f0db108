/*
 * Tells configuration and view registration which scope they serve.
 */
namespace Korvane.Game.Infrastructure.Scope;

public enum EScope
{
    Project = 0,
    Game = 1,
    Menu = 2,
}
