namespace Korvane.Game.Core.Player.Props;

/// <summary>Sent over the network, hence the fixed numbers.</summary>
public enum EPlayerProp : byte
{
    None = 0,
    WateringCan = 1,
}
