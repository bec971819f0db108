using Korvane.Game.Core.Player;

namespace Korvane.Game.Meta.Fraction.Mechanics.Wanted;

public abstract class WantedService
{
    public abstract void ShowWantedGive(IPlayer player);
    public abstract void ClearWanted(IPlayer player);
}
