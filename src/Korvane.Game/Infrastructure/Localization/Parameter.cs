namespace Korvane.Game.Infrastructure.Localization;

/// <summary>One value in a text of the server: a text key, or the text itself.</summary>
public sealed record Parameter(bool IsLocalized, string Value);
