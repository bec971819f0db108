namespace Korvane.Game.Core.Minigames;

/// <summary>Games that the server starts by their kind. Sent over the network, hence the fixed numbers.</summary>
public enum EMinigameType : byte
{
    None = 0,
    Carry = 1,
    Farm = 2,
}
