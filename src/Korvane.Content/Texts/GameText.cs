namespace Korvane.Content.Texts;

/// <summary>A text that players read, in all languages of the game.</summary>
public sealed record GameText(string Key, string English, string Russian);
