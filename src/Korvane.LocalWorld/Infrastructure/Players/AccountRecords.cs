using Korvane.Game.API.Response;
using Korvane.LocalWorld.Infrastructure.Storage;

namespace Korvane.LocalWorld.Infrastructure.Players;

/// <summary>The last number that an account or a character has got. Both keep records of their own.</summary>
internal sealed class AccountRecords
{
    public uint LastId { get; set; }

    // Older saves have everybody in these.
    public List<StoredAccount> Accounts { get; init; } = [];
    public List<PlayerResponseBase> Characters { get; init; } = [];

    public void MoveInto(WorldState state)
    {
        foreach (var account in Accounts)
            state.Of(Holder.Account(account.Id)).Set(account);
        foreach (var character in Characters)
            state.OfCharacter(character.Id).Set(character);
        Accounts.Clear();
        Characters.Clear();
    }
}

internal sealed class StoredAccount
{
    public uint Id { get; init; }
    public string Login { get; init; } = "";
    public string Email { get; init; } = "";
    public string Password { get; set; } = ""; // salt and slow hash, never the text
    public long HardCurrency { get; set; }

    /// <summary>In dollars, less what was passed on. Null until <see cref="Goods.GiftLimits"/> has counted what an older player owns.</summary>
    public decimal? Earned { get; set; }
}
