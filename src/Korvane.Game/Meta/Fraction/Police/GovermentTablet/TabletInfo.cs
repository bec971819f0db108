namespace Korvane.Game.Meta.Fraction.Police.GovermentTablet;

public sealed record TabletInfo(Call[]? Calls);

/// <summary>Whether this officer has taken the call.</summary>
public enum ECallStatus
{
    Opened = 0,
    Confirmed = 1,
}

/// <summary>Its texts are shown as the server has written them.</summary>
public sealed record Call(
    uint Id, string? Time, string? SenderName, string? AmountPerformers, string? Distance, string? TypeKey,
    ECallStatus Status, bool CanCompleteCall);
