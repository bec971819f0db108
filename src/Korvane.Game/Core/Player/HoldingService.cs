using Korvane.Game.Core.Player.Props;

namespace Korvane.Game.Core.Player;

/// <summary>What a player holds in the hand, as the server says.</summary>
public sealed class HoldingService
{
    public event Action<EPlayerProp>? HandItemChanged;

    public bool HasHandItem => HandItem != EPlayerProp.None;

    public EPlayerProp HandItem
    {
        get;
        set
        {
            field = value;
            HandItemChanged?.Invoke(value);
        }
    }
}
