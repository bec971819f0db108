using Korvane.Game.Core.Player.Props;

namespace Korvane.Game.Core.Player;

/// <summary>What a player holds in the hand, as the server says.</summary>
public sealed class HoldingService
{
    public event Action<EPlayerProp>? HandItemChanged;

    public EPlayerProp HandItem { get; private set; }
    public bool HasHandItem => HandItem != EPlayerProp.None;

    public void SetHandItem(EPlayerProp item)
    {
        if (item == HandItem)
            return;

        HandItem = item;
        HandItemChanged?.Invoke(item);
    }
}
