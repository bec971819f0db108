namespace Korvane.Game.Infrastructure.Validation;

/// <summary>Lets only digits and one point into a field, for amounts that are never below zero.</summary>
public static class NumberDotValidator
{
    public static void Validate(ref string text, ref int caret, char typed)
    {
        if (char.IsAsciiDigit(typed) || (typed == '.' && !text.Contains('.')))
            text = text.Insert(caret++, typed.ToString());
    }
}
