namespace Korvane.Game.Meta.Gifts;

/// <summary>The type says how value and metadata are read.</summary>
public readonly record struct GiftData(uint Id, EGiftType Type, string? Value, string? Metadata);
