namespace Korvane.Game.Infrastructure.Network.Disconnect;

/// <summary>What a server adds to its reason: plain text, or a localization key with its arguments.</summary>
public readonly record struct DisconnectDetails(string? Value, string[]? Arguments = null, bool IsLocalizationKey = false)
{
    public const string LocalizedPrefix = "\u0001loc";
    public const char Separator = '\u001F';

    public bool IsEmpty => string.IsNullOrWhiteSpace(Value);

    /// <summary>Nothing is escaped: keep the separator out of the arguments.</summary>
    public static string Encode(string key, params string[]? arguments) =>
        string.Join(Separator, [LocalizedPrefix, key, .. arguments ?? []]);

    public static DisconnectDetails Decode(string? raw)
    {
        if (raw is null || !raw.StartsWith(LocalizedPrefix, StringComparison.Ordinal))
            return new DisconnectDetails(raw);

        return raw.Split(Separator) is [_, var key, .. var arguments]
            ? new DisconnectDetails(key, arguments, IsLocalizationKey: true)
            : new DisconnectDetails(raw);
    }
}
