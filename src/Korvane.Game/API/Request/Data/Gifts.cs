// Only a server that several worlds share asks for these.
using Korvane.Game.Meta.Gifts;

namespace Korvane.Game.API.Request.Data;

public class PremiumDaysData
{
    public uint Days { get; set; }
}

public class UserRewardData
{
    public uint UserId { get; set; }
    public string? RewardId { get; set; }
}

public class GiftCreateData
{
    public EGiftType Type { get; set; }
    public string? Value { get; set; }
    public string? Metadata { get; set; }
}

public class GiftStatusData
{
    public EGiftStatus Status { get; set; }
}

public class DonateSpendData
{
    public uint PlayerId { get; set; }
    public long Amount { get; set; }
}

public class DonateCaseOpenData
{
    public bool UseStock { get; set; }
    public uint[]? LotIds { get; set; }
    public string? RequestId { get; set; }
}
