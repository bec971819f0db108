namespace Korvane.Game.Core.Player.Actions.Parkour.Actions;

/// <summary>Sent over the network, hence the fixed numbers.</summary>
public enum EParkourType : byte
{
    None = 0,
    Vault = 1,
    GetUp = 2,
    ClimbUp = 3,
    Grab = 4,
}
