namespace Korvane.Content.Fraction;

public static class ModerationTexts
{
    /// <summary>Stands before and behind words that can't be published.</summary>
    public const string Mark = "¦";
}
