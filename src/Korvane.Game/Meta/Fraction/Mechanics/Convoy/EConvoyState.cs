namespace Korvane.Game.Meta.Fraction.Mechanics.Convoy;

/// <summary>A player's part when somebody is led away. Sent over the network, hence the fixed numbers.</summary>
public enum EConvoyState
{
    Idle = 0,
    Handcuffed = 1,
    Convoyer = 3,
    Convoyed = 4,
    Arrested = 5,
}
