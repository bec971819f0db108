namespace Korvane.Game.Meta.Phone.States;

// What the bank's pages tell its state. Amounts are as they were typed.
public readonly record struct PhonePaymentClicked(string Value);

public readonly record struct HousePaymentClicked(string Value);

public readonly record struct BusinessPaymentClicked(string Value);

public readonly record struct TransferPaymentClicked(string Name, string Value);

/// <summary>Out of an app that has a way back of its own.</summary>
public readonly record struct ReturnToPhoneMenu;
