using Korvane.Game.API.Request.Data;
using Korvane.Game.Core.Nickname;

namespace Korvane.Game.Core.Vehicle.VehicleSystem;

/// <summary>Somebody whom the owner of a vehicle has given a key.</summary>
public readonly record struct CoOwnerData(uint Id, string? FirstName, string? LastName, string? Nickname)
{
    public CoOwnerData(AccessedPlayerResponse player) : this(player.Id, player.FirstName, player.LastName) { }

    public CoOwnerData(uint id, string? firstName, string? lastName)
        : this(id, firstName, lastName, NicknameUtils.FormatNickname(firstName ?? "", lastName ?? "")) { }

    /// <summary>A name of one word has neither a first nor a last one.</summary>
    public CoOwnerData(uint id, string nickname) : this(id, null, null, nickname)
    {
        NicknameUtils.TryParseNickname(nickname, out var first, out var last);
        (FirstName, LastName) = (first, last);
    }

    public bool IsDefault => Id == 0 && (FirstName, LastName) is (null, null) or ("", "");

    public static CoOwnerData[]? FromResponse(AccessedPlayerResponse[]? players) =>
        players is null ? null : Array.ConvertAll(players, static player => new CoOwnerData(player));
}
