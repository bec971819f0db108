/*
 * Carries the reason for an arrest to the server; either part may be null.
 */
namespace Korvane.Game.Meta.Fraction.Mechanics.Arrest;

public sealed record ArrestInfo(string? Article, string? Comment);
