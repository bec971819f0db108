using Korvane.Game.API.Response;

namespace Korvane.LocalWorld.Accounts;

/// <summary>Everybody who may come in, and their characters. Stored with the world.</summary>
internal sealed class AccountRecords
{
    public uint LastId { get; set; }
    public List<StoredAccount> Accounts { get; init; } = [];
    public List<PlayerResponseBase> Characters { get; init; } = [];
}

internal sealed class StoredAccount
{
    public uint Id { get; init; }
    public string Login { get; init; } = "";
    public string Email { get; init; } = "";
    public string Password { get; set; } = ""; // salt and slow hash, never the text
    public long HardCurrency { get; set; }
}
