/*
 * Numbers the platforms explicitly; PlatformMap.Current yields MacOS on a Mac and Windows
 * everywhere else.
 */
namespace Korvane.Game.Core.PlayerSpawn;

public enum EPlatform
{
    Windows = 0,
    Android = 1,
    IOS = 2,
    MacOS = 3,
}
