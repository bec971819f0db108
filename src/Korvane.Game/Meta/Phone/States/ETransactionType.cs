namespace Korvane.Game.Meta.Phone.States;

/// <summary>What is paid for by phone. Sent over the network, hence the fixed numbers.</summary>
public enum ETransactionType
{
    House = 0,
    Apartment = 1,
    Business = 2,
    Phone = 3,
    Transfer = 4,
    None = 5,
}
