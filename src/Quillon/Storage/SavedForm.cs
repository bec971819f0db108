using System.Text.Json;

namespace Quillon.Storage;

/// <summary>
/// The number at the beginning of a save that says which builds can read it. Raise it when older ones no longer could; saves
/// without a number are older than the first.
/// </summary>
public static class SavedForm
{
    public const string Name = "Form";

    /// <returns>0 without a number. What follows it may be damaged, or unknown to this build.</returns>
    /// <exception cref="NewerSaveException">It is higher than the newest that this build can read.</exception>
    public static int Check(string path, ReadOnlySpan<byte> json, int newest) =>
        Of(json) is var form && form <= newest ? form : throw new NewerSaveException(path);

    private static int Of(ReadOnlySpan<byte> json)
    {
        var reader = new Utf8JsonReader(json, isFinalBlock: false, default);
        try
        {
            return reader.Read() && reader.Read() && reader.TokenType == JsonTokenType.PropertyName && reader.ValueTextEquals(Name)
                && reader.Read() && reader.TokenType == JsonTokenType.Number && reader.TryGetInt32(out var form) ? form : 0;
        }
        catch (JsonException)
        {
            return 0;
        }
    }
}
