/*
 * Numbers a player's job, as synced over the network; zero is none.
 */
namespace Korvane.Game.Core.Jobs;

public enum EJobType : byte
{
    None = 0,
    Port = 1,
    Taxi = 2,
    Truck = 3,
}
