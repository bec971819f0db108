using Korvane.Game.Core.Player;

namespace Korvane.Game.Core.Vehicle;

/// <summary>Moves the limbs of whoever sits on a seat: hands on the wheel, feet on the pegs.</summary>
public interface IVehiclePlayerAnimator
{
    void Enable(IPlayer player);
    void Disable(IPlayer player);
}
