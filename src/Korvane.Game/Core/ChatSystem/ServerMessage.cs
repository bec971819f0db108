/*
 * Defines the channels of the chat and the message that the formatters turn into a line; its text
 * is a localization key with parameters, and a null or empty key gives no text.
 */
using Korvane.Game.Infrastructure.Localization;

namespace Korvane.Game.Core.ChatSystem;

public enum EChatType : byte
{
    None = 0,
    LongDistance = 1,
    MeAction = 2,
    DoSituationDescription = 3,
    TryDoAction = 4,
    ShortDistance = 5,
    BMetaCommunication = 6,
    Fraction = 7,
    Family = 8,
    Department = 9,
    Advertisements = 10,
    Log = 11,
    Default = 12,
    FractionNonRp = 13,
}

/// <summary>A line of the chat; its time is UTC.</summary>
public sealed record ServerMessage(EChatType Type, DateTime Time, string? LocalizationKey, Parameter[]? Params);
