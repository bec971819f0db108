namespace Korvane.Game.Infrastructure.Localization;

/// <summary>A text that may be needed before the texts have arrived.</summary>
public readonly record struct LocalizedText(string Key, string Fallback);
