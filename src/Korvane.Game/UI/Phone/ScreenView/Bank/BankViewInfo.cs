/*
 * Names the bank's pages and the messages they send, and translates between a page and the kind of
 * transaction it pays for. BankViewInfo carries the Mediator and the enabled types to the pages.
 */
using Korvane.Game.Infrastructure;
using Korvane.Game.Meta.Phone.States;

namespace Korvane.Game.UI.Phone.ScreenView.Bank;

/// <summary>The pages of the bank.</summary>
public enum EBankView
{
    Menu = 0,
    House = 1,
    Business = 2,
    Phone = 3,
    Transfer = 4,
}

public readonly record struct ShowSubView(EBankView Type);

/// <summary>The player wants to pay for something that they don't have.</summary>
public readonly record struct UnknownTransaction(ETransactionType Type);

/// <summary>What the character can pay for now, and where its page is.</summary>
public sealed class BankViewInfo(Mediator mediator, List<ETransactionType> enabledTransactionTypes)
{
    /// <summary>
    /// Menu has no entry, as nothing is paid there.
    /// </summary>
    private static readonly OrderedDictionary<ETransactionType, EBankView> TransactionViews = new()
    {
        [ETransactionType.House] = EBankView.House,
        [ETransactionType.Business] = EBankView.Business,
        [ETransactionType.Phone] = EBankView.Phone,
        [ETransactionType.Transfer] = EBankView.Transfer,
    };

    public Mediator Mediator => mediator;

    /// <summary>
    /// The list is kept, not copied, so a later change to it by its owner counts from the next
    /// question on.
    /// </summary>
    public bool IsEnabledTransactionContains(ETransactionType type) => enabledTransactionTypes.Contains(type);

    public ETransactionType GetTransactionType(EBankView viewType)
    {
        // Searches the map backwards: House gives ETransactionType.House, while Menu matches
        // nothing and gives None.
        foreach (var (type, view) in TransactionViews)
        {
            if (view == viewType)
                return type;
        }

        return ETransactionType.None;
    }

    /// <summary>
    /// Throws KeyNotFoundException for a type outside the map, None included.
    /// </summary>
    public EBankView GetViewType(ETransactionType type) => TransactionViews[type];

    public bool IsMenuButtonEnabled(EBankView viewType) => IsEnabledTransactionContains(GetTransactionType(viewType));
}
