using Korvane.Game.Infrastructure.Localization;

namespace Korvane.Game.Meta.Phone;

/// <summary>A text from one phone to another.</summary>
/// <param name="Message">A localization key with parameters, if it is localized.</param>
public readonly record struct MessageData(
    uint Sender, uint Target, string Message, long Timestamp, bool IsLocalized, Parameter[]? MessageParams);
