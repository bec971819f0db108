using Korvane.Game.Meta.Phone;

namespace Korvane.Game.Core.Player;

public sealed class PhoneData
{
    public List<MessageData> Messages { get; } = [];
}
