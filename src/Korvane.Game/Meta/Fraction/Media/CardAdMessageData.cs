namespace Korvane.Game.Meta.Fraction.Media;

public enum EAdStatus
{
    Waiting = 0,
    Editing = 1,
}

/// <summary>An advert on its way to the public.</summary>
public readonly record struct CardAdMessageData(int MessageId, string? OwnerName, string? OriginalText, EAdStatus Status);
