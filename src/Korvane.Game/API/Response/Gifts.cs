// Only a server that several worlds share asks for these.
using System.Text.Json.Serialization;
using Korvane.Game.Meta.Gifts;

namespace Korvane.Game.API.Response;

public record struct UserRewardListWrapper([property: JsonPropertyName("data")] List<UserRewardResponse>? Rewards);

public record struct UserRewardResponse(uint Id, uint UserId, string? RewardId);

public class UserRewardCreateResponse : BaseResponse
{
    /// <summary>
    /// A nullable struct, so a missing reward is null and not a reward with Id 0; IsGranted relies
    /// on that.
    /// </summary>
    [JsonPropertyName("data")] public UserRewardResponse? Reward { get; set; }

    /// <summary>
    /// Worked out from Reward and kept out of the JSON.
    /// </summary>
    [JsonIgnore] public bool IsGranted => Reward is not null;
    /// <summary>
    /// True only for that exact code. After another error both flags are false, so neither is the
    /// opposite of the other.
    /// </summary>
    [JsonIgnore] public bool IsAlreadyGranted => Error == ApiErrorCodes.RewardAlreadyGranted;
}

public class GiftResponseWrapper
{
    public List<GiftResponse>? Data { get; set; }
}

public record struct GiftResponse
{
    public uint Id { get; set; }
    public EGiftType Type { get; set; }
    public string? Value { get; set; }
    public string? Metadata { get; set; }
}
