namespace Korvane.Game.Core.Money;

/// <summary>How a payment ended. Sent over the network, hence the fixed numbers.</summary>
public enum EResult
{
    Success = 0,
    Failure = 1,
    NotEnoughMoney = 2,
    NoLicense = 3,
    Canceled = 4,
}
