/*
 * Holds a ticket, as sent to the citizen, and the answer that comes back.
 */
using Korvane.Game.Core.Money;

namespace Korvane.Game.Meta.Fraction.Police;

/// <summary>
/// The officer is given by the short number, the citizen by the network id.
/// </summary>
public readonly record struct TicketInfo(
    string? Cause, uint Price, uint OfficerOrderedId, uint CitizenNetID, string? CitizenName);

public enum ETicketPaymentStatus
{
    Refuse = 0,
    Complete = 1,
}

/// <summary>A citizen's answer to a ticket.</summary>
public readonly record struct PaymentStatus(ETicketPaymentStatus Status, EBalanceType PaymentType);
