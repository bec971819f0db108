using Quillon.Input;

namespace Korvane.Game.Infrastructure.Input;

/// <summary>Works on foot and in a vehicle.</summary>
public interface ISharedInputMap : IInputMap
{
    event Action? RadialMenuPerformed;

    /// <summary>True to get in as the driver, or else as a passenger.</summary>
    event Action<bool>? BoardingPerformed;

    event Action? SpecialInteractionPerformed;
}

public sealed class SharedInputMap : BaseInputMap, ISharedInputMap
{
    public SharedInputMap(InputSystem input) : base(input["Shared"])
    {
        Hear("RadialMenu", _ => RadialMenuPerformed?.Invoke());
        Hear("BoardingDriver", _ => BoardingPerformed?.Invoke(true));
        Hear("BoardingPassenger", _ => BoardingPerformed?.Invoke(false));
        Hear("SpecialInteraction", _ => SpecialInteractionPerformed?.Invoke());
    }

    public event Action? RadialMenuPerformed;
    public event Action<bool>? BoardingPerformed;
    public event Action? SpecialInteractionPerformed;
}
